using System.Numerics;
using Vantor.Engine;
using static Vantor.Content.Places.Paintwork;

namespace Vantor.Content.Places;

/// <summary>A wall of flat bays between shallow posts, on a dark plinth and under a dark cornice. Each bay has its own lamps.</summary>
/// <param name="Shade">Its colour where no lamp reaches.</param>
/// <param name="Lit">Its colour right at a lamp.</param>
internal sealed record BayWall(float Foot, float Top, Color Shade, Color Lit)
{
    private static readonly Color _lamp = new(0.49f, 0.54f, 0.69f);

    /// <summary>Where a bay is cut, from a lamp on and in reaches of its light.</summary>
    private static readonly float[] _fromLamp = [0, 0.2f, 0.45f, 0.8f, 1.3f, 2.1f];

    public float Plinth { get; init; } = 1;
    public float Cornice { get; init; } = 0.8f;
    public float PostWidth { get; init; } = 0.8f;

    /// <summary>Strength of the lamps under the cornice and on the plinth, 0 to 1.</summary>
    public float FromAbove { get; init; } = 1;
    public float FromBelow { get; init; }

    /// <summary>How far up or down their light goes.</summary>
    public float Reach { get; init; } = 4;

    private Color Dark => Tone(0.78f);

    /// <summary>Closes it round the middle, just outside a circle. The middle of a bay is straight ahead.</summary>
    /// <returns>The distance of its corners.</returns>
    public float AddRound(Paintwork paint, float radius, int bays)
    {
        var corner = radius / MathF.Cos(MathF.PI / bays);
        Add(paint, [.. Steps(bays).Select(turn => Around(turn + 0.5f / bays, corner, 0))]);
        return corner;
    }

    /// <param name="corners">Where posts stand, at any height.</param>
    public void Add(Paintwork paint, Vector3[] corners)
    {
        var (low, high) = (Foot + Plinth, Top - Cornice);
        for (var i = 0; i + 1 < corners.Length; i++)
        {
            var (from, to) = (corners[i], corners[i + 1]);
            var margin = Vector3.Normalize(to - from) * PostWidth;
            var (left, right) = (from + margin, to - margin);
            AddBay(paint, left, right);
            paint.AddFace(Dark, At(from, Foot), At(to, Foot), At(to, low), At(from, low));
            paint.AddFace(Dark, At(from, high), At(to, high), At(to, Top), At(from, Top));
            AddEdge(low, FromBelow);
            AddEdge(high, FromAbove);

            var after = i + 2 < corners.Length ? corners[i + 2] : to == corners[0] ? corners[1] : to + margin;
            if (i == 0 && corners[^1] != from) AddPost(paint, from - margin, from, left);
            AddPost(paint, right, to, to + Vector3.Normalize(after - to) * PostWidth);

            void AddEdge(float height, float lamp)
            {
                paint.AddOutline(Color.Lerp(Shade, Lit, 0.3f), At(left, height), At(right, height));
                if (lamp <= 0) return;
                paint.AddLight(_lamp * (0.5f + 0.5f * lamp), Reach * 0.012f, At(Vector3.Lerp(left, right, 0.36f), height), At(Vector3.Lerp(left, right, 0.64f), height));
            }
        }
        paint.AddOutline(Color.Lerp(Shade, Lit, 0.7f), [.. corners.Select(corner => At(corner, Top))]);
        paint.AddOutline(Color.Lerp(Shade, Lit, 0.4f), [.. corners.Select(corner => At(corner, Foot))]);
    }

    private static Vector3 At(Vector3 place, float height) => place with { Y = height };

    private void AddBay(Paintwork paint, Vector3 left, Vector3 right)
    {
        var (low, high) = (Foot + Plinth, Top - Cornice);
        var cuts = new SortedSet<float> { low, high };
        var room = FromAbove > 0 && FromBelow > 0 ? (high - low) / 2 : high - low;
        foreach (var away in _fromLamp.Select(share => share * Reach).Where(away => away < room))
        {
            if (FromAbove > 0) cuts.Add(high - away);
            if (FromBelow > 0) cuts.Add(low + away);
        }
        paint.AddSurface([-1, -0.62f, -0.28f, 0, 0.28f, 0.62f, 1], [.. cuts], (aside, height) =>
        {
            var light = FromAbove * Pool(aside, (high - height) / Reach) + FromBelow * Pool(aside, (height - low) / Reach);
            return (At(Vector3.Lerp(left, right, (aside + 1) / 2), height), Color.Lerp(Tone(1 - 0.05f * aside * aside), Lit, light));
        });
    }

    /// <summary>A cone of light that widens as it fades.</summary>
    private static float Pool(float aside, float away) => MathF.Exp(-away * 1.3f) * (0.2f + 0.8f * Falloff(aside, 0.72f + 0.6f * away));

    /// <summary>Its flanks slope, so that it hides nothing of a bay from an eye that looks along the wall.</summary>
    private void AddPost(Paintwork paint, Vector3 before, Vector3 corner, Vector3 after)
    {
        var inwards = Vector3.Normalize(Vector3.Cross(after - before, Vector3.UnitY)) * (PostWidth * 0.3f);
        if (Vector3.Dot(inwards, paint.Eye - corner) < 0) inwards = -inwards;
        Vector3[] plan = [before, Vector3.Lerp(before, corner, 0.45f) + inwards, Vector3.Lerp(after, corner, 0.45f) + inwards, after];
        Color[] tones = [Tone(1.04f), Tone(0.92f), Tone(0.82f)];
        for (var i = 0; i < plan.Length; i++)
        {
            if (i < tones.Length) paint.AddFace(tones[i], At(plan[i], Foot), At(plan[i + 1], Foot), At(plan[i + 1], Top), At(plan[i], Top));
            paint.AddOutline(tones[Math.Min(i, tones.Length - 1)], At(plan[i], Foot), At(plan[i], Top));
        }
    }

    private Color Tone(float factor) => (Shade * factor).WithAlpha(1);
}
