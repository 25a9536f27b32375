using System.Numerics;
using Vantor.Content.Look;
using Vantor.Engine;

namespace Vantor.Content.Modes;

/// <summary>The figures, about 1 across, each as its corners in the order of shooting; and the colours they are shown in.</summary>
internal static class Figures
{
    public static readonly Color Due = Palette.Target, Next = Color.Parse("#A9B2DC"), Waiting = Color.Parse("#4A527C");
    public static readonly Color Hit = Palette.GoPressed, Missed = Color.Parse("#8E2440"), Outline = Palette.Text3;

    public static readonly Vector3[] Pentagon = Regular(5);

    /// <summary>In the order in which the lesson counts them.</summary>
    public static readonly (string Name, Vector3[] Corners)[] All =
    [
        ("Triangle", Flat((0, 0.433f), (0.5f, -0.433f), (-0.5f, -0.433f))),
        ("Square", Box(0.5f)),
        ("Parallelogram", Flat((-0.25f, 0.33f), (0.5f, 0.33f), (0.25f, -0.33f), (-0.5f, -0.33f))),
        ("Pentagon", Pentagon),
        ("Hexagon", Regular(6)),
        ("Star", Regular(5, step: 2)),
        ("Crossed square", Crossed(Box(0.5f))),
        ("Rectangle", Box(0.32f)),
        ("Crossed rectangle", Crossed(Box(0.32f))),
        ("Trapezium", Flat((-0.26f, 0.33f), (0.26f, 0.33f), (0.5f, -0.33f), (-0.5f, -0.33f))),
        ("Dodecagon", Regular(12)),
    ];

    private static Vector3[] Flat(params (float X, float Y)[] corners) => [.. corners.Select(static corner => new Vector3(corner.X, corner.Y, 0))];

    private static Vector3[] Box(float halfHeight) => Flat((-0.5f, halfHeight), (0.5f, halfHeight), (0.5f, -halfHeight), (-0.5f, -halfHeight));

    private static Vector3[] Crossed(Vector3[] box) => [box[0], box[1], box[3], box[2]];

    /// <param name="step">2 leaves out every other corner on the way round.</param>
    private static Vector3[] Regular(int corners, int step = 1) =>
        [.. Enumerable.Range(0, corners).Select(i => MathF.SinCos(MathF.Tau * i * step / corners)).Select(static at => new Vector3(at.Sin, at.Cos, 0) / 2)];
}
