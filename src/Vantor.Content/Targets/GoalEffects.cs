using System.Numerics;
using Vantor.Content.Look;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Player;
using Vantor.Targets;

namespace Vantor.Content.Targets;

/// <summary>What tells a keeper about a ball: a ring that closes as it nears the goal, green sparks for a save and red ones for a goal.</summary>
internal static class GoalEffects
{
    private const float RingSize = 64; // units of its canvas
    private const float RingAcross = 1.6f; // sizes of the ball

    private static readonly Asset<Sprite> _ring = new(() => new LineDrawing(RingSize).Lines("M3 32A29 29 0 1 0 61 32A29 29 0 1 0 3 32", 4));

    private static readonly Asset<Gradient> _urgency = new(() => new Gradient(
        (0, Color.White.WithAlpha(0.45f)), (0.6f, Color.White.WithAlpha(0.8f)), (0.9f, Palette.Loss)));

    private static readonly ParticleStyle _sparks = new()
    {
        Burst = 28, Lifetime = (0.16f, 0.42f), Speed = (1.6f, 6), Size = (0.05f, 0.11f), Radius = 0.25f, Drag = 5, Stretch = 0.035f, Gravity = 2,
    };

    private static readonly Asset<SceneObject> _save = Burst("Save", _sparks, Palette.GoHover);
    private static readonly Asset<SceneObject> _goal = Burst("Goal", _sparks with { Burst = 40, Speed = (1, 4), Lifetime = (0.3f, 0.6f) }, Palette.Loss);

    public static void AddGoalEffects(this SceneObject item, GoalTarget target)
    {
        var main = item.Child("Distance ring");
        main.SetActive(false);
        var canvas = main.Add<Canvas>(c => c.IsInWorld = true).Size(RingSize, RingSize);
        canvas.Rect.Pivot = new Vector2(0.5f);
        main.Transform.LocalScale = new Vector3(RingAcross / RingSize);
        main.Add<TextToCamera>();
        var ring = canvas.Image(_ring, RingSize).Centre();
        target._distanceProgress = main.Add<ProgressBar>(bar =>
            (bar._image, bar._fillMethod, bar.Origin360, bar._colorGradient) = (ring, FillMethod.Radial360, Origin360.Top, _urgency));

        (target._useVersionTWO, target._mainEffect, target._hitEffect, target._missEffect) = (true, main, _save, _goal);
        target._missWallSound = Sounds.Shield;
    }

    private static Asset<SceneObject> Burst(string name, ParticleStyle style, Color color) => new(() => Template.Make(name, item =>
        item.Add<ParticleEffect>(effect => (effect.Style, effect.StartColor, effect.StopAction) = (style, color, ParticleStopAction.Destroy))));
}
