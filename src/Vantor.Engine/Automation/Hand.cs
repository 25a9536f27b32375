namespace Vantor.Engine;

/// <summary>How well a scripted player plays.</summary>
/// <param name="Reaction">Seconds from a thing showing to the hand's answer.</param>
/// <param name="Error">Standard deviation of its aim on each axis, in degrees.</param>
public sealed record Hand(float Reaction, float Error)
{
    public static Hand Weak { get; } = new(0.4f, 1);
    public static Hand Usual { get; } = new(0.25f, 0.4f);
    public static Hand Strong { get; } = new(0.16f, 0.1f);

    /// <summary>It corrects each aim before it clicks, and misjudges what moves.</summary>
    public bool IsBeginner { get; init; }

    /// <summary>How many times as long as usual it takes to turn to a target.</summary>
    public float Slowness { get; init; } = 1;

    /// <summary>Degrees by which its first move to a target goes too far; below 0 it falls short.</summary>
    public float Overshoot { get; init; }

    /// <summary>Seconds for which it holds an automatic weapon's trigger down after a kill, its aim still on the place; without end, it never lets go.</summary>
    public float FollowThrough { get; init; }

    /// <summary>It pursues at the speed that it saw a reaction ago, and makes up for what that costs by short flicks.</summary>
    public bool CatchesUp { get; init; }
}

/// <summary>Plays the game in a player's place, for the script verb <c>autoplay</c>.</summary>
public interface IAutoplayer
{
    /// <summary>It has found something to play.</summary>
    bool HasBegun { get; }

    /// <summary>Makes the input of the next frame; answers true when the play is over.</summary>
    bool Play();

    /// <summary>Lets go of all keys.</summary>
    void Release();
}
