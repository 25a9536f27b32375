namespace Vantor.Foundation;

/// <summary>
/// The real roots of polynomials, in closed form. Coefficient k belongs to the k-th power, and the last must not be 0. Each
/// solver answers how many roots it wrote, unsorted; the list needs room for as many as the degree.
/// </summary>
public static class Equations
{
    public const double M_PI = Math.PI;

    /// <summary>What is nearer to 0 counts as 0.</summary>
    public const double EQN_EPS = 1e-9;

    public static int SolveQuadric(IList<double> coefficients, IList<double> roots)
    {
        var middle = -coefficients[1] / (2 * coefficients[2]);
        var discriminant = middle * middle - coefficients[0] / coefficients[2];
        if (IsZero(discriminant))
            return Write(roots, 0, middle);
        if (discriminant < 0)
            return 0;

        var spread = Math.Sqrt(discriminant);
        return Write(roots, middle, spread, -spread);
    }

    public static int SolveCubic(IList<double> coefficients, IList<double> roots)
    {
        var (a, b, c) = (coefficients[2] / coefficients[3], coefficients[1] / coefficients[3], coefficients[0] / coefficients[3]);
        // With x = y + shift it reads y³ + 3py + 2q.
        var shift = -a / 3;
        var p = (b - a * a / 3) / 3;
        var q = (2 * a * a * a / 27 - a * b / 3 + c) / 2;
        var discriminant = q * q + p * p * p;
        if (IsZero(discriminant))
            return IsZero(q) ? Write(roots, shift, 0) : Write(roots, shift, 2 * Math.Cbrt(-q), Math.Cbrt(q));

        if (discriminant < 0)
        {
            var angle = Math.Acos(-q / Math.Sqrt(-p * p * p)) / 3;
            var radius = 2 * Math.Sqrt(-p);
            return Write(roots, shift, radius * Math.Cos(angle), -radius * Math.Cos(angle + M_PI / 3), -radius * Math.Cos(angle - M_PI / 3));
        }

        var root = Math.Sqrt(discriminant);
        return Write(roots, shift, Math.Cbrt(root - q) - Math.Cbrt(root + q));
    }

    public static int SolveQuartic(IList<double> coefficients, IList<double> roots)
    {
        var leading = coefficients[4];
        var (a, b, c, d) = (coefficients[3] / leading, coefficients[2] / leading, coefficients[1] / leading, coefficients[0] / leading);
        // With x = y - a/4 it reads y⁴ + py² + qy + r.
        var square = a * a;
        var p = b - 3 * square / 8;
        var q = square * a / 8 - a * b / 2 + c;
        var r = square * b / 16 - 3 * square * square / 256 - a * c / 4 + d;

        int count;
        if (IsZero(r))
        {
            count = SolveCubic([q, p, 0, 1], roots);
            roots[count++] = 0;
        }
        else
            count = SolveAsTwoQuadrics(p, q, r, roots);

        for (var i = 0; i < count; i++)
            roots[i] -= a / 4;
        return count;
    }

    // The largest root of the resolvent cubic splits y⁴ + py² + qy + r into two factors.
    private static int SolveAsTwoQuadrics(double p, double q, double r, IList<double> roots)
    {
        var found = SolveCubic([r * p / 2 - q * q / 8, -r, -p / 2, 1], roots);
        var z = found == 2 ? Math.Max(roots[0], roots[1]) : roots[0];
        var (u, v) = (RootOf(z * z - r), RootOf(2 * z - p));
        if (double.IsNaN(u) || double.IsNaN(v))
            return 0;

        if (q < 0)
            v = -v;
        var count = SolveQuadric([z - u, v, 1], roots);
        return count + SolveQuadric([z + u, -v, 1], new OffsetList<double>(roots) + count);
    }

    private static double RootOf(double x) => IsZero(x) ? 0 : Math.Sqrt(x);

    private static bool IsZero(double x) => Math.Abs(x) < EQN_EPS;

    private static int Write(IList<double> roots, double shift, params ReadOnlySpan<double> values)
    {
        for (var i = 0; i < values.Length; i++)
            roots[i] = values[i] + shift;
        return values.Length;
    }
}
