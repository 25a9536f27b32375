namespace Vantor.Foundation;

/// <summary>The layers of the game, beside the engine's own in <see cref="Layers"/>, and the masks that many queries share.</summary>
public static class GameLayers
{
    /// <summary>The player's body, hands and weapons.</summary>
    public const int Player = 8;

    /// <summary>What a camera of its own draws over the world.</summary>
    public const int Weapon = 9;

    /// <summary>Walls, ceilings and props.</summary>
    public const int Scenery = 10;

    /// <summary>The zones around targets that notice a shot going by.</summary>
    public const int NearMiss = 11;

    public const int Trigger = 12;

    /// <summary>The ground of the environment, platforms included.</summary>
    public const int Floor = 13;

    public const int EditorOnly = 14;

    /// <summary>Whoever has none of it below them is out of bounds.</summary>
    public const int InvisibleFloor = 15;

    public const int Target = 16;

    /// <summary>The root of a target that walks. Shots go through its capsule and meet the body inside.</summary>
    public const int TargetController = 19;

    /// <summary>Keeps targets away; shots go through it.</summary>
    public const int TargetBlocker = 20;

    /// <summary>What stops players, cameras and shots.</summary>
    public const int SolidMask = 1 << Layers.Default | 1 << Scenery | 1 << Floor;

    /// <summary>All that belongs to a target.</summary>
    public const int TargetMask = 1 << Target | 1 << TargetController;

    /// <summary>For <see cref="GameDefinition.Layers"/>.</summary>
    public static IReadOnlyDictionary<int, string> Names { get; } = new Dictionary<int, string>
    {
        [Player] = nameof(Player),
        [Weapon] = nameof(Weapon),
        [Scenery] = nameof(Scenery),
        [NearMiss] = nameof(NearMiss),
        [Trigger] = nameof(Trigger),
        [Floor] = nameof(Floor),
        [EditorOnly] = nameof(EditorOnly),
        [InvisibleFloor] = nameof(InvisibleFloor),
        [Target] = nameof(Target),
        [TargetController] = nameof(TargetController),
        [TargetBlocker] = nameof(TargetBlocker),
    };
}
