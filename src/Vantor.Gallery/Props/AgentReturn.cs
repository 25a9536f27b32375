/*
 * Keeps one agent coming back to a fixed place by cycling it through an object pool. Once started
 * it spawns on the next frame; Spawn sets the agent up and hooks its death to Retire, and Retire
 * waits 1.2 seconds, returns the body and calls Spawn again. Current holds the agent while it
 * lives.
 */
using System.Numerics;
using Vantor.Agents;
using Vantor.Damage;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Game;
using Vantor.Parameters;

namespace Vantor.Gallery;

/// <summary>Does for one agent what a lesson would: takes it from its pool to where this stands, and again a moment after each death.</summary>
internal sealed class AgentReturn : Component
{
    private const float Pause = 1.2f;

    [Authored] internal SceneObject _template = null!;
    [Authored] internal SingletonParameters.TargetInfo _info = new();
    [Authored] internal Transform? _wall; // for wall targets
    [Authored] internal HumanoidFeedbackSpawner? _ghosts; // for people who leave none themselves
    [Authored] internal Action<Blackboard>? _instruct; // writes what its graph needs beyond the record
    [Authored] internal float _lifeTime; // seconds; 0: until it is killed
    private GenericObjectPool.ObjectPool<SceneObject> _pool = null!;
    private Step? _timeOut;

    /// <summary>None between two lives.</summary>
    public SceneObject? Current { get; private set; }

    protected override void OnStarted()
    {
        _pool = GenericObjectPool.ObjectPool<SceneObject>.GetPool(_template, refillCount: 1)!;
        this.InvokeNextFrame(Spawn);
    }

    protected override void OnDestroyed() => GenericObjectPool.ObjectPool<SceneObject>.ReleasePool(_pool);

    private void Spawn()
    {
        var item = _pool.Get(Transform.Position);
        item.Transform.Rotation = Transform.Rotation;
        Current = item;
        _instruct?.Invoke(item.Get<Blackboard>()!);
        if (_lifeTime > 0) _timeOut = this.InvokeDelayed(item.Get<IKillable>()!.Kill, _lifeTime);
        if (item.TryGet<NewAgent>(out var spawned))
        {
            spawned.Init(_info);
            spawned.BlackBoard!.SetStrafing(_info);
            // AddOnce, since the pooled body can be used again: a handler left from an earlier
            // life would retire it twice.
            spawned.OnAgentDeath.AddOnce(damage => Retire(item, damage));
            spawned.ResetValues();
            return;
        }

        var agent = item.Get<Agent>()!;
        if (agent is WallAgent target) target.Init(_info, SingletonParameters.Level, _wall!);
        else agent.Init(_info);
        if (agent is FlickingHumanoid runner)
        {
            runner.SetBlackboardValue("Main Run Direction", Vector3.UnitX);
            runner.SetBlackboardValue("Secondary Run Direction", -Vector3.UnitX);
        }
        agent.Death.AddOnce(damage => Retire(item, damage));
        agent.Paused = false;
        agent.Reset();
    }

    private void Retire(SceneObject agent, DamageInfo damage)
    {
        Current = null;
        // Otherwise the timer could strike the next life: with a life time of 5 and a death at 3,
        // the agent is back at 4.2 and would be killed at 5.
        _timeOut?.Stop();
        // Done while the body is still where it died, before the pool has it back.
        _ghosts.OrNone()?.SpawnHumanoidDummy(agent.Transform, damage);
        this.InvokeDelayed(() =>
        {
            // Returned before Spawn, so that the pool can hand out this same body again.
            _pool.Return(agent);
            Spawn();
        }, Pause);
    }
}
