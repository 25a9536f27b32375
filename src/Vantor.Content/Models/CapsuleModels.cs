using System.Numerics;
using Vantor.Engine;

namespace Vantor.Content.Models;

/// <summary>
/// Capsules that can be stretched: their ends follow two joints and keep their roundness, whatever lies between. The places of
/// each end are measured from its own tip.
/// </summary>
internal static class CapsuleModels
{
    private const int Top = 0, Bottom = 1, Middle = 2;
    private const int Segments = 28, DomeSteps = 9;

    private static readonly Finish _shell = new(Color.White, Gloss: 0.2f, Tint: 1);
    private static readonly Finish _groove = new(Color.Parse("#6A7094"), Gloss: 0.3f, Tint: 1);

    /// <summary>A plain one, of radius 1.</summary>
    public static readonly Asset<Mesh> Plain = new(() => Build("Capsule", radius: 1, []));

    /// <summary>A target with a dark belt, so that one sees where its middle is.</summary>
    public static readonly Asset<Mesh> Target = new(() => Build("Capsule target", radius: 1 / 2.35f, [(0.050f, 0.94f), (-0.050f, 0.94f)]));

    /// <summary>Shoulders and a waist: it passes for a person at a glance.</summary>
    public static readonly Asset<Mesh> Bot = new(() => Build("Bot target", radius: 1 / 2.35f, [(0.22f, 1), (0.20f, 0.80f), (-0.06f, 0.72f), (-0.08f, 0.86f)]));

    /// <param name="belt">Heights and widths of the rings that follow the middle joint.</param>
    private static Mesh Build(string name, float radius, ReadOnlySpan<(float Height, float Width)> belt)
    {
        var rows = new List<Row>();
        for (var step = 0; step <= DomeSteps; step++)
        {
            var (sine, cosine) = MathF.SinCos(MathF.PI / 2 * step / DomeSteps);
            rows.Add(new Row(Top, radius * (cosine - 1), radius * sine, cosine, _shell));
        }
        foreach (var (height, width) in belt) rows.Add(new Row(Middle, height, radius * width, 0, width < 1 ? _groove : _shell));
        for (var step = DomeSteps; step >= 0; step--)
        {
            var (sine, cosine) = MathF.SinCos(MathF.PI / 2 * step / DomeSteps);
            rows.Add(new Row(Bottom, radius * (1 - cosine), radius * sine, -cosine, _shell));
        }

        var vertices = new List<Vector3>();
        var normals = new List<Vector3>();
        var indices = new List<int>();
        foreach (var row in rows)
            for (var segment = 0; segment < Segments; segment++)
            {
                var (sine, cosine) = MathF.SinCos(MathF.Tau * segment / Segments);
                vertices.Add(new Vector3(cosine * row.Radius, row.Height, sine * row.Radius));
                normals.Add(Vector3.Normalize(new(cosine * MathF.Sqrt(1 - row.Slope * row.Slope), row.Slope, sine * MathF.Sqrt(1 - row.Slope * row.Slope))));
            }
        // Put together by hand: only once the joints are in place do the rings follow one another downward.
        for (var row = 0; row + 1 < rows.Count; row++)
            for (var segment = 0; segment < Segments; segment++)
            {
                var (left, right) = (row * Segments + segment, row * Segments + (segment + 1) % Segments);
                indices.AddRange([left, right, right + Segments, left, right + Segments, left + Segments]);
            }
        return new Mesh
        {
            Name = name,
            Vertices = [.. vertices],
            Normals = [.. normals],
            Indices = [.. indices],
            Finishes = [.. rows.SelectMany(static row => Enumerable.Repeat(row.Finish, Segments))],
            Joints = [.. rows.SelectMany(static row => Enumerable.Repeat((byte)row.Joint, Segments))],
        };
    }

    private readonly record struct Row(int Joint, float Height, float Radius, float Slope, Finish Finish);
}
