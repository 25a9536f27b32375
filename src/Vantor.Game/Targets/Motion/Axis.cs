namespace Vantor.Core;

public static class Axis
{
    /// <summary>The world axis on which an object stays where it is.</summary>
    public enum AxisLock { None, X, Y, Z }
}
