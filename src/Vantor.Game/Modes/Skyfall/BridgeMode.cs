namespace Vantor.Modes;

/// <summary>How the player's platform answers the moves of the target.</summary>
public enum BridgeMode
{
    /// <summary>It slides sideways with the target.</summary>
    MIRROR,

    /// <summary>The bridge pivots, so that it goes the other way.</summary>
    ANTIMIRROR,

    /// <summary>Both platforms stand still.</summary>
    NONE,
}
