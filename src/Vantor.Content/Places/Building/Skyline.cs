using System.Numerics;
using Vantor.Engine;
using static Vantor.Content.Places.Paintwork;

namespace Vantor.Content.Places;

/// <summary>A city in three rings of towers that rise out of the haze, each ring paler than the one before it.</summary>
/// <param name="Stone">Colour of the nearest.</param>
/// <param name="Low">The lowest roofs and the highest, in degrees above the horizon.</param>
internal sealed record Skyline(Outdoors Land, Color Stone, float Low, float High)
{
    /// <summary>Outlines are drawn a little nearer than they are: the rings lie far enough apart for none to show through a tower.</summary>
    private static readonly (float Distance, int Towers, float Haze)[] _rings = [(100, 18, 0.1f), (155, 30, 0.42f), (310, 40, 0.72f)];

    private static readonly Color _window = new(0.50f, 0.56f, 0.76f);

    /// <summary>How much lower and further off it is straight ahead, where the targets are, 0 to 1.</summary>
    public float Dip { get; init; }

    /// <summary>Up to so many degrees above the horizon something else stands before it, and it is left out.</summary>
    public float? HiddenBelow { get; init; }

    public int Seed { get; init; }

    public void Add(Paintwork paint)
    {
        var random = new Random(Seed);
        // From far to near, as their outlines have to cover one another.
        foreach (var (distance, towers, haze) in _rings.Reverse())
            for (var i = 0; i < towers; i++)
            {
                var (turn, chance) = ((i + 0.3f + 0.4f * random.NextSingle()) / towers, random.NextSingle());
                var ahead = Falloff(MathF.Min(turn, 1 - turn), 0.085f);
                var isNearest = distance == _rings[0].Distance;
                var rise = Maths.Lerp(Low, High, (isNearest ? 0.35f + 0.65f * chance : chance * (1.05f - 0.7f * haze)) * (1 - Dip * ahead));
                if (Dip * ahead > 0.2f + haze) continue;

                var foot = Around(turn, distance, Land.Level);
                var roof = HeightAt(rise, distance);
                var side = MathF.Tau * distance / towers * (isNearest ? 0.24f : haze * 0.62f + 0.14f) * (0.85f + 0.4f * random.NextSingle());
                var twist = (random.Next(2) == 0 ? 0.3f : MathF.PI / 2 - 0.55f) + 0.25f * random.NextSingle();
                AddTower(paint, new(foot, side, MathF.Tau * turn + twist, haze, Land.SkyBehind(foot with { Y = MathF.Min(roof, Land.Eye.Y) })), roof, random);
            }
    }

    private void AddTower(Paintwork paint, Plot plot, float roof, Random random)
    {
        // It comes out of the haze some way under the horizon, or under its own roof.
        var distance = plot.Foot.Length();
        var clear = MathF.Min(roof, Land.Eye.Y + distance * 0.05f);
        var lost = MathF.Max(Land.Level, clear - distance * 0.22f);
        float[] heights = HiddenBelow is { } hidden ? [HeightAt(hidden, distance), roof] : [.. Steps(2, lost, clear), roof];
        AddStorey(paint, plot, heights, (lost, clear));
        if (plot.IsFar) return;

        var top = roof;
        if (roof > Land.Eye.Y + plot.Side / 3 && random.Next(5) < 3)
            AddStorey(paint, plot with { Side = plot.Side * 0.6f }, [roof, top += plot.Side * (0.2f + 0.3f * random.NextSingle())], (lost, clear));
        if (top > roof && random.Next(2) == 0) paint.AddOutline(ColorOf(plot, isLit: false), plot.Foot with { Y = top }, plot.Foot with { Y = top + plot.Side * 0.55f });

        // Floors in which the light is still on.
        var (left, near, right) = plot.Corners;
        var wide = Vector3.Distance(left, Land.Eye) < Vector3.Distance(right, Land.Eye) ? left : right;
        for (var (floor, lit) = (roof - 1.6f, 0); floor > Maths.Lerp(lost, clear, 0.55f) && lit < 3; floor -= 1.5f)
        {
            if (random.Next(5) > 1) continue;
            var from = 0.12f + 0.25f * random.Next(2);
            paint.AddOutline(_window * ((0.10f + 0.14f * random.NextSingle()) * (1 - plot.Haze)),
                Vector3.Lerp(near, wide, from) with { Y = floor }, Vector3.Lerp(near, wide, from + 0.26f + 0.25f * random.Next(2)) with { Y = floor });
            lit++;
        }
    }

    /// <summary>The two walls that face the middle, and the roof if it is seen from above. Of a far tower there is only the silhouette.</summary>
    /// <param name="haze">The heights at which nothing is seen of a tower, and all.</param>
    private void AddStorey(Paintwork paint, Plot plot, float[] heights, (float Lost, float Clear) haze)
    {
        var (left, near, right) = plot.Corners;
        var roof = heights[^1];
        if (plot.IsFar) near = right;
        foreach (var end in plot.IsFar ? [left] : (Vector3[])[left, right])
        {
            var color = ColorOf(plot, isLit: end == left == Vector3.Cross(plot.Foot, Land.Sky.SunDirection).Y < 0);
            paint.AddSurface([0, 1], heights, (across, height) => (Vector3.Lerp(near, end, across) with { Y = height }, At(Vector3.Lerp(near, end, across), height)));
            paint.AddOutline(color, near with { Y = roof }, end with { Y = roof });
            if (plot.IsFar) return;
            AddEdge(end);
            if (end == left && plot.Haze == _rings[0].Haze) AddEdge(near);

            Color At(Vector3 place, float height)
            {
                var share = Maths.InverseLerp(haze.Lost, haze.Clear, height);
                return Color.Lerp(Land.Behind(place with { Y = height }), color, share * (2 - share));
            }

            // Further down it is too faint for steps to show.
            void AddEdge(Vector3 place)
            {
                var from = MathF.Max(heights[0], Maths.Lerp(haze.Lost, haze.Clear, 0.3f));
                paint.AddOutline(Color.Lerp(color, At(place, from), 0.35f), place with { Y = from }, place with { Y = roof });
            }
        }
        if (roof >= Land.Eye.Y) return;
        Vector3[] lid = [.. ((Vector3[])[left, left + right - near, right, near]).Select(corner => corner with { Y = roof })];
        paint.AddFace(ColorOf(plot, isLit: true), lid);
        paint.AddOutline(ColorOf(plot, isLit: true), lid[..3]);
    }

    private float HeightAt(float degrees, float distance) => Land.Eye.Y + distance * MathF.Tan(degrees * Maths.DegreesToRadians);

    private Color ColorOf(Plot plot, bool isLit) => Color.Lerp(Stone, plot.Veil, plot.Haze + (isLit && !plot.IsFar ? 0.2f * (1 - plot.Haze) : 0));

    /// <summary>The square that a tower stands on, with one corner towards the middle.</summary>
    /// <param name="Haze">How much of the veil's colour it takes on.</param>
    private readonly record struct Plot(Vector3 Foot, float Side, float Heading, float Haze, Color Veil)
    {
        public bool IsFar => Haze == _rings[^1].Haze;

        public (Vector3 Left, Vector3 Near, Vector3 Right) Corners
        {
            get
            {
                var (sine, cosine) = MathF.SinCos(Heading);
                var (ahead, aside) = (new Vector3(sine, 0, cosine) * (Side / 2), new Vector3(cosine, 0, -sine) * (Side / 2));
                return (Foot - ahead - aside, Foot - ahead + aside, Foot + ahead + aside);
            }
        }
    }
}
