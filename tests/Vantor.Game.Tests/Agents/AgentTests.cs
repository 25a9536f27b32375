/*
 * Checks how an agent takes damage and how its melee attack deals it. The first test drives
 * Agent.Damage directly and records the order of its events. The second builds a reach of triggers
 * around the agent and sends the attack event over the Bus, as an animation would.
 */
using System.Numerics;
using Vantor.Damage;
using Vantor.Foundation.Tests;
using Vantor.Targets;

namespace Vantor.Agents.Tests;

public sealed class AgentTests
{
    [Theory]
    [InlineData(false, false, "hit damage hit damage death record")]
    [InlineData(true, false, "")]
    [InlineData(false, true, "hit damage hit damage hit damage")]
    public void Damage_is_told_in_order_and_kills_once(bool isInvincible, bool isInfinite, string events)
    {
        using var stage = new Stage();
        var agent = AddAgent();
        agent.Init(new() { targetHP = 100, canBeInvincible = isInvincible, infiniteHP = isInfinite });
        var heard = new List<string>();
        agent.OnHit.Add(() => heard.Add("hit"));
        agent.OnDamageReceived.Add(_ => heard.Add("damage"));
        agent.OnAgentDeath.Add(() => heard.Add("death"));
        agent.Death.Add(_ => heard.Add("record"));

        // Three blows of 60 meet 100 health: the first leaves 40, the second kills, and the third
        // must tell nothing. Infinite health reports all three, invincibility none.
        for (var i = 0; i < 3; i++) agent.Damage(new DamageInfo(60, null, null, default, default, null, DamageInfo.DamageEffectType.PIERCING));
        Assert.Equal(events, string.Join(' ', heard));
        // The behaviour tree must stop with death and run on otherwise.
        Assert.Equal(agent.IsAlive, agent.BehaviourTreeOwner.IsRunning);

        // Init also has to revive a dead agent, with the new full health.
        agent.Init(new() { targetHP = 70 });
        Assert.Equal(70, agent.Health.CurrentHealth);
    }

    [Fact]
    public void A_blow_strikes_each_receiver_once_and_only_at_its_own_animators_moment()
    {
        using var stage = new Stage();
        var agent = AddAgent();
        var graph = new AnimationGraph().Add("Idle");
        // Both animators share one graph, so an event can be told apart only by the animator that
        // sent it.
        var (own, other) = (agent.Object.Add<Animator>(a => a.Graph = graph), new SceneObject().Add<Animator>(a => a.Graph = graph));
        agent.View = agent.Object.Add<BareView>(view => view.Animator = own);
        var reach = agent.Object.Child("Reach");
        reach.Add<SphereCollider>(ball => (ball.Radius, ball.IsTrigger) = (2, true));
        agent.Object.Add<SimpleMeleeBehaviour>(melee => melee._objectTracker = reach.Add<TriggerObjectTracker>(static tracker => tracker._layerMask = ~0));
        // Enabling twice shows whether the melee listens twice, which would strike the victim two
        // times for one event.
        agent.Object.SetActive(false); // as in a pool
        agent.Object.SetActive(true);

        var victim = new SceneObject("Victim");
        // Two colliders on one object lie within the reach of radius 2 at distance 1, yet the
        // victim may be struck only once.
        victim.Add<SphereCollider>();
        victim.Add<BoxCollider>();
        var health = victim.Add<Damageable>().Health;
        victim.Transform.Position = Vector3.UnitZ;
        // Gives the physics some frames to report the overlap to the tracker.
        stage.Frames(3);
        var hits = 0;
        Bus.Listen<DamageInfo>(EventNames.ON_HIT, _ => hits++);

        // Comes from the other animator and must do nothing; only the next event may count.
        Bus.Send(EventNames.OnSimpleMeleeAttack, new AnimationStateEventInfo(other, default));
        Bus.Send(EventNames.OnSimpleMeleeAttack, new AnimationStateEventInfo(own, default));
        Assert.Equal((1, 990), (hits, health.CurrentHealth));
    }

    private static Agent AddAgent()
    {
        var item = new SceneObject("Agent");
        item.Add<GraphOwner>();
        return item.Add<Agent>(agent => agent.Health = item.Add<Health>());
    }

    /// <summary>
    /// The agent needs a view to hold its animator; nothing is shown, so the overrides stay empty.
    /// </summary>
    private sealed class BareView : AgentView
    {
        public override void Init()
        {
        }

        public override void SetVisibility(bool visible)
        {
        }
    }
}
