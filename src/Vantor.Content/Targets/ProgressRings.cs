using System.Numerics;
using Vantor.Content.Look;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Player;

namespace Vantor.Content.Targets;

internal static class ProgressRings
{
    private const float RingSize = 64; // units of its canvas
    private const float RingAcross = 1.6f; // sizes of the ball

    private static readonly Asset<Sprite> _ring = new(() => new LineDrawing(RingSize).Lines("M3 32A29 29 0 1 0 61 32A29 29 0 1 0 3 32", 4));

    /// <summary>Makes a child of a ball a ring round it, which faces the player and fills from the top.</summary>
    public static ProgressBar AddProgressRing(this SceneObject item, Gradient colors)
    {
        var canvas = item.Add<Canvas>(c => c.IsInWorld = true).Size(RingSize, RingSize);
        canvas.Rect.Pivot = new Vector2(0.5f);
        item.Transform.LocalScale = new Vector3(RingAcross / RingSize);
        item.Add<TextToCamera>();
        var ring = canvas.Image(_ring, RingSize).Centre();
        return item.Add<ProgressBar>(bar => (bar._image, bar._fillMethod, bar.Origin360, bar._colorGradient) = (ring, FillMethod.Radial360, Origin360.Top, colors));
    }
}
