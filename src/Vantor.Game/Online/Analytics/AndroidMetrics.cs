/*
 * Forwards static properties to one Values object held through PerRun, whose factory makes it with
 * its fields at 0. Setting one figure leaves the others alone; DensityDPI, for one, is not derived
 * from Density.
 */
namespace Vantor.Online;

/// <summary>The display metrics of a phone. On a desktop they stay 0 until somebody sets them.</summary>
public static class AndroidMetrics
{
    private static readonly PerRun<Values> _values = new(() => new());

    public static float Density { get => _values.Value.Density; set => _values.Value.Density = value; }
    public static int DensityDPI { get => _values.Value.DensityDPI; set => _values.Value.DensityDPI = value; }
    public static int HeightPixels { get => _values.Value.HeightPixels; set => _values.Value.HeightPixels = value; }
    public static int WidthPixels { get => _values.Value.WidthPixels; set => _values.Value.WidthPixels = value; }
    public static float ScaledDensity { get => _values.Value.ScaledDensity; set => _values.Value.ScaledDensity = value; }
    public static float XDPI { get => _values.Value.XDPI; set => _values.Value.XDPI = value; }
    public static float YDPI { get => _values.Value.YDPI; set => _values.Value.YDPI = value; }

    /// <summary>
    /// A class, so that the setters write into the object PerRun holds; a struct handed out by
    /// value could not be changed that way.
    /// </summary>
    private sealed class Values
    {
        public float Density, ScaledDensity, XDPI, YDPI;
        public int DensityDPI, HeightPixels, WidthPixels;
    }
}
