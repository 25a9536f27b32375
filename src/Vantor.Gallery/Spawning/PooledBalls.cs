/*
 * Makes the ball templates that the gallery's spawners copy. All share AddBody, which gives size,
 * looks, one point of health, a burst and a Damageable; they differ in what the death of that
 * Damageable is bound to. Large and Small ask for their release and can sway, Earlier goes through
 * KillOnClick, and Plain has nothing bound here and is handed out as its Health.
 */
using System.Numerics;
using Vantor.Content.Look;
using Vantor.Content.Targets;
using Vantor.Damage;
using Vantor.Engine;
using Vantor.Game.Spawner;
using Vantor.Game.SpawnSystem;

namespace Vantor.Gallery;

/// <summary>Targets that outlive their death, in a pool.</summary>
internal static class PooledBalls
{
    /// <summary>Metres to each side; a place may override it.</summary>
    public const string Reach = "Reach";

    private static readonly ParticleStyle _burst = new()
    {
        Burst = 26, Lifetime = (0.16f, 0.42f), Speed = (1.6f, 6.5f), Size = (0.05f, 0.12f), Radius = 0.3f, Drag = 5, Stretch = 0.035f, Gravity = 2,
    };

    /// <summary>
    /// One graph serves both released balls; the reach is looked up by key on the blackboard of the
    /// ball.
    /// </summary>
    private static readonly BehaviourGraph _swaying = new("Sway", static v => new Sway { Reach = v[Reach] });

    public static readonly Asset<SceneObject> Large = new(() => Released("Large ball", 0.7f));
    public static readonly Asset<SceneObject> Small = new(() => Released("Small ball", 0.45f));

    public static readonly Asset<SceneObject> Earlier = new(() => Template.Make("Earlier ball", static ball =>
        AddBody(ball, 0.7f).Death.Bind(ball.Add<KillOnClick>(), static click => click.Kill())));

    public static readonly Asset<Health> Plain = new(() => Template.Make("Plain ball", static ball => AddBody(ball, 0.45f)).Get<Health>()!);

    private static SceneObject Released(string name, float size) => Template.Make(name, ball =>
    {
        AddBody(ball, size).Death.Bind(ball.Add<Spawnable>(), static spawnable => spawnable.RequestRelease());
        // With a reach of 0 the ball stays where it was put, until a place sets another value.
        ball.Add<Blackboard>().Set(Reach, 0f);
        ball.Add<GraphOwner>().Graph = _swaying;
    });

    private static Damageable AddBody(SceneObject ball, float size)
    {
        ball.Transform.LocalScale = new Vector3(size);
        ball.AddBall();
        var burst = ball.AddBurst("Burst", _burst, Palette.Target);
        // Before anything puts the ball away, or the burst would go off in the pool.
        ball.Add<Health>(health => health._maxHealth = 1).OnHealthDepleted.Bind(burst, Burst);
        return ball.AddDamageable();
    }

    /// <summary>
    /// Plays a copy and leaves the template on the ball for its next life. The copy destroys itself
    /// when it stops, so bursts don't pile up.
    /// </summary>
    private static void Burst(ParticleEffect template)
    {
        var burst = template.Copy(template.Transform.Position, Quaternion.Identity);
        burst.StopAction = ParticleStopAction.Destroy;
        burst.Object.SetActive(true);
        burst.Play();
    }

    private sealed class Sway : ActionTask<Transform>
    {
        private Vector3 _middle;
        private float _age;

        public Parameter<float> Reach { get; init; } = 0f;

        /// <summary>
        /// The middle is taken anew at each start, so a ball that comes back elsewhere sways round
        /// its new place.
        /// </summary>
        protected override void OnExecute() => (_middle, _age) = (Agent.Position, 0);

        /// <summary>
        /// The position is always worked out from the middle, so errors don't add up. One sway
        /// takes pi, about 3.14 seconds; with a reach of 1.2 the ball is 1.2 to the side after 0.79
        /// seconds.
        /// </summary>
        protected override void OnUpdate() => Agent.Position = _middle + Vector3.UnitX * (Reach.Value * MathF.Sin(2 * (_age += Time.Delta)));
    }
}
