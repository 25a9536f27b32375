using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>On Windows the game has no console of its own, so that a click opens none; started from one, it writes there.</summary>
internal static partial class ParentConsole
{
    private const uint ParentProcess = uint.MaxValue;

    /// <summary>Must come before the first use of <see cref="Console"/>. Does nothing when there is none.</summary>
    public static void Attach()
    {
        if (OperatingSystem.IsWindows()) _ = AttachConsole(ParentProcess);
    }

    [LibraryImport("kernel32.dll")]
    private static partial int AttachConsole(uint process);
}
