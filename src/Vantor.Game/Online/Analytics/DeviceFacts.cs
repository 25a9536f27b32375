using System.Globalization;
using System.Runtime.InteropServices;

namespace Vantor.Online;

/// <summary>What the services are told of this machine. Nothing here names it or its user.</summary>
internal static class DeviceFacts
{
    public static string Platform => OperatingSystem.IsWindows() ? "WINDOWS" : OperatingSystem.IsMacOS() ? "MACOS" : "LINUX";
    public static string Model => $"PC ({RuntimeInformation.OSArchitecture})";
    public static string Processor => FormattableString.Invariant($"{RuntimeInformation.ProcessArchitecture}, {Environment.ProcessorCount} threads");
    public static int MemoryMegabytes => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    /// <summary>None in a run that draws nothing.</summary>
    public static string? GraphicsDevice => Run.Current.Find<Drawing>()?.Display.Renderer;

    /// <summary>The two letters of the system's region setting; empty when it has none.</summary>
    public static string Country => FindRegion(CultureInfo.CurrentCulture.Name)?.TwoLetterISORegionName ?? "";

    /// <param name="name">A country's code or a culture's name.</param>
    public static RegionInfo? FindRegion(string? name)
    {
        // Asking costs an exception, and the usual cases without a region are known.
        if (name is null or "" or "ZZ") return null;
        try
        {
            return new RegionInfo(name);
        }
        catch (ArgumentException)
        {
            return null;
        }
    }
}
