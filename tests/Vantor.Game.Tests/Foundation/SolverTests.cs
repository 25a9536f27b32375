/*
 * Checks the polynomial solvers in two ways: chosen equations whose roots must come in an exact
 * order, and quartics multiplied out from known roots. The two solver classes take their
 * coefficients in opposite order, which matters when adding cases.
 */
namespace Vantor.Foundation.Tests;

public sealed class SolverTests
{
    /// <summary>
    /// Coefficients start with the constant: { 2, -3, 1 } is 2 - 3x + x², with roots 2 and 1. A
    /// double root is listed once.
    /// </summary>
    [Theory]
    [InlineData(new double[] { 2, -3, 1 }, new double[] { 2, 1 })]
    [InlineData(new double[] { 1, -2, 1 }, new double[] { 1 })]
    [InlineData(new double[] { 1, 0, 1 }, new double[0])]
    [InlineData(new double[] { -12, 22, -12, 2 }, new double[] { 3, 2, 1 })]
    [InlineData(new double[] { 2, -3, 0, 1 }, new double[] { -2, 1 })]
    [InlineData(new double[] { 0, 0, 0, 1 }, new double[] { 0 })]
    [InlineData(new double[] { 2, 3, 0, 1 }, new[] { -0.596 })]
    [InlineData(new double[] { 4, 0, -5, 0, 1 }, new double[] { -1, -2, 2, 1 })]
    [InlineData(new double[] { 0, -1, 0, 0, 1 }, new double[] { 1, 0 })]
    [InlineData(new double[] { 1, 0, 0, 0, 1 }, new double[0])]
    public void Real_roots_come_in_a_fixed_order(double[] coefficients, double[] expected)
    {
        var roots = new double[coefficients.Length - 1];
        var count = roots.Length switch
        {
            2 => Equations.SolveQuadric(coefficients, roots),
            3 => Equations.SolveCubic(coefficients, roots),
            _ => Equations.SolveQuartic(coefficients, roots),
        };
        Assert.Equal(expected, roots[..count].Select(root => Math.Round(root, 3)));
    }

    [Fact]
    public void Every_quartic_with_two_whole_roots_or_four_gives_them_back()
    {
        // Starting b at a keeps each pair sorted. The second factor adds two roots (4 and 5), a
        // double root (4), or none, since 1 - 4 * 3 is negative.
        for (var a = -3; a <= 3; a++)
            for (var b = a; b <= 3; b++)
                foreach (var (sum, product, more) in new (double, double, double[])[] { (9, 20, [4, 5]), (8, 16, [4]), (1, 3, []) })
                {
                    // (x² - (a + b)x + ab) (x² - sum x + product)
                    var (s, p) = (a + b, a * b);
                    var count = MathUtility.SolveQuartic(
                        1, -s - sum, p + product + s * sum, -s * product - p * sum, p * product, out var s0, out var s1, out var s2, out var s3);
                    double[] roots = [s0, s1, s2, s3];
                    // Rounding and Distinct merge double roots that differ slightly; adding 0
                    // turns negative zero into zero.
                    Assert.Equal(new double[] { a, b }.Concat(more).Distinct(), roots[..count].Select(root => Math.Round(root, 2) + 0).Distinct().Order());
                    Assert.All(roots[count..], root => Assert.True(double.IsNaN(root)));
                }
    }
}
