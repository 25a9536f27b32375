/*
 * Compares two polylines by length or by how far their segments turn from the first line's opening
 * direction, and keeps the result in Value. The constructor picks one of three static measures,
 * each of which subtracts the first line's figure from the second's, so a positive result means
 * that the second is longer or strays more. The two direction measures share Deviation, which
 * rates a single segment.
 */
using System.Globalization;
using System.Text;

namespace Vantor.Foundation;

/// <summary>How differently two polylines run, as one number.</summary>
public sealed class LineComparison
{
    public LineComparison(IReadOnlyList<Vector3> first, IReadOnlyList<Vector3> second, ComparisonType type)
    {
        // Value stays 0 here, the same as for lines that do not differ. The static measures lack
        // this check, and the direction ones read first[1], so direct callers must pass at least
        // two points per line.
        if (first.Count < 2 || second.Count < 2)
            return;

        Value = type switch
        {
            ComparisonType.Length => GetLengthDifference(first, second),
            ComparisonType.DotAverageDeviation => GetAvgDotDeviation(first, second),
            ComparisonType.DotMax => GetDotMax(first, second),
            _ => 0,
        };
    }

    public enum ComparisonType
    {
        Length = 0,
        DotAverageDeviation = 1,
        DotMax = 2,
    }

    public float Value { get; }

    public static float GetLengthDifference(IReadOnlyList<Vector3> first, IReadOnlyList<Vector3> second) => second.Distance() - first.Distance();

    /// <summary>
    /// How much more the second line's segments deviate on average from the direction in which the first one sets out:
    /// 0 for the same direction, 0.5 at right angles, 1 for the opposite one.
    /// </summary>
    public static float GetAvgDotDeviation(IReadOnlyList<Vector3> first, IReadOnlyList<Vector3> second)
    {
        var reference = Maths.Normalize(first[1] - first[0]);
        Log.Info(Describe(first, second, reference));
        // The first line starts at segment 1 because segment 0 is the reference itself and
        // deviates by 0. It still counts in the divisor: two segments with a right angle between
        // them average 0.5 / 2 = 0.25.
        return AverageDeviation(second, reference, 0) - AverageDeviation(first, reference, 1);
    }

    /// <summary>The same for the segment of each line that deviates most.</summary>
    public static float GetDotMax(IReadOnlyList<Vector3> first, IReadOnlyList<Vector3> second)
    {
        var reference = Maths.Normalize(first[1] - first[0]);
        var firstMost = 0f;
        for (var i = 1; i < first.Count - 1; i++)
            firstMost = MathF.Max(firstMost, Deviation(first, i, reference));

        var secondMost = 0f;
        for (var i = 0; i < second.Count - 1; i++)
        {
            // A repeated point makes a segment without a direction to compare.
            if (second[i] != second[i + 1])
                secondMost = MathF.Max(secondMost, Deviation(second, i, reference));
        }

        return secondMost - firstMost;
    }

    private static string Describe(IReadOnlyList<Vector3> first, IReadOnlyList<Vector3> second, Vector3 reference)
    {
        var text = new StringBuilder("---- First ----");
        AddPoint(first[0]);
        AddPoint(first[1]);
        text.Append("\n---- Second ----");
        for (var i = 0; i < second.Count; i++)
        {
            AddPoint(second[i]);
            if (i + 1 < second.Count && second[i] != second[i + 1])
                text.Append(CultureInfo.InvariantCulture, $"\nd: {Deviation(second, i, reference)}");
        }

        return text.ToString();

        // The invariant culture keeps the decimal sign a point, as commas already separate the
        // coordinates.
        void AddPoint(Vector3 point) => text.Append(CultureInfo.InvariantCulture, $"\n{point.X}, {point.Y}");
    }

    private static float AverageDeviation(IReadOnlyList<Vector3> line, Vector3 reference, int start)
    {
        var sum = 0f;
        for (var i = start; i < line.Count - 1; i++)
        {
            // A point that stands still adds what was usual so far.
            sum += line[i] == line[i + 1] ? sum / (i + 1) : Deviation(line, i, reference);
        }

        return sum / (line.Count - 1);
    }

    /// <summary>
    /// The dot product of unit vectors is the cosine of their angle, so 60 degrees gives (1 - 0.5)
    /// / 2 = 0.25. The segment index must stay below Count - 1.
    /// </summary>
    private static float Deviation(IReadOnlyList<Vector3> line, int segment, Vector3 reference) =>
        (1 - Vector3.Dot(Maths.Normalize(line[segment + 1] - line[segment]), reference)) / 2;
}
