namespace Vantor.Spawning;

/// <summary>The views by which a level lays out its targets.</summary>
public static class SpawnTypes
{
    /// <summary>The game's field of view; any unknown text means the same.</summary>
    public const string Hip = "Hip";

    /// <summary>That of the scope of the weapon in hand.</summary>
    public const string Scope = "Scope";

    /// <summary>That of the camera at this moment.</summary>
    public const string Dynamic = "Dynamic";

    /// <summary>A sampler for the hip and one for the scope, side by side.</summary>
    public const string Combined = "Combined";
}
