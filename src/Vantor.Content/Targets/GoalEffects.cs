using Vantor.Content.Look;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Targets;

namespace Vantor.Content.Targets;

/// <summary>What tells a keeper about a ball: a ring that closes as it nears the goal, green sparks for a save and red ones for a goal.</summary>
internal static class GoalEffects
{
    private static readonly Asset<Gradient> _urgency = new(() => new Gradient(
        (0, Color.White.WithAlpha(0.45f)), (0.6f, Color.White.WithAlpha(0.8f)), (0.9f, Palette.Loss)));

    private static readonly ParticleStyle _sparks = new()
    {
        Burst = 28, Lifetime = (0.16f, 0.42f), Speed = (1.6f, 6), Size = (0.05f, 0.11f), Radius = 0.25f, Drag = 5, Stretch = 0.035f, Gravity = 2,
    };

    private static readonly Asset<SceneObject> _save = Burst("Save", _sparks, Palette.GoHover);
    private static readonly Asset<SceneObject> _goal = Burst("Goal", _sparks with { Burst = 40, Speed = (1, 4), Lifetime = (0.3f, 0.6f) }, Palette.Loss);

    /// <summary>A ball that flies to a goal on a wave.</summary>
    public static void AddGoalBall(this SceneObject item, GoalTarget target, WaveFunction wave)
    {
        item.AddSphere(target);
        item.Get<Collider>()!.IsTrigger = true; // or it would shove the keeper aside
        item.Add<Streak>(streak => (streak.Source, streak.Seconds) = (target._renderer, 0.2f));
        target._HelixicalMove = item.Add<MoveHelixicalWave>(move => move._waveFunction = wave);

        var main = item.Child("Distance ring");
        main.SetActive(false);
        target._distanceProgress = main.AddProgressRing(_urgency);
        (target._useVersionTWO, target._mainEffect, target._hitEffect, target._missEffect) = (true, main, _save, _goal);
        target._missWallSound = Sounds.Shield;
    }

    private static Asset<SceneObject> Burst(string name, ParticleStyle style, Color color) => new(() => Template.Make(name, item =>
        item.Add<ParticleEffect>(effect => (effect.Style, effect.StartColor, effect.StopAction) = (style, color, ParticleStopAction.Destroy))));
}
