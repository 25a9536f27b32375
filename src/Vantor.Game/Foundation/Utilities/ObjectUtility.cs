/*
 * Exchanges the values of two variables in place, through a tuple.
 */
namespace Vantor.Foundation;

public static class ObjectUtility
{
    public static void SwapFields<T>(ref T a, ref T b) => (a, b) = (b, a);
}
