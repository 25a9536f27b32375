using System.Runtime.InteropServices;

namespace Vantor.Targets;

/// <summary>
/// Times the answers to a target's turns. An answer is certain once the aim has come some way back; a moment later, with all of it
/// in the <see cref="PursuitTrace"/>, it is timed. A feint may begin before the turn before it has had its answer.
/// </summary>
internal sealed class TurnWatch
{
    /// <summary>Metres, at the target's distance: about the breadth of a person.</summary>
    private const float WayBack = 0.4f;

    // In samples: what is looked at before a turn and after its answer, the limits of a reaction, and when a turn counts as ignored.
    private const int Margin = Second / 5, Quickest = Second / 20, Slowest = Second * 3 / 4, Patience = Second * 5 / 4;
    private const int Second = PursuitTrace.SamplesPerSecond;

    /// <summary>Samples before a turn in which an aim that follows has gone along with the target.</summary>
    private const int RunUp = Second / 2;

    private readonly PursuitTrace _trace = new();
    private readonly List<Turn> _turns = new(8);

    public void Clear()
    {
        _trace.Clear();
        _turns.Clear();
    }

    /// <param name="oldDirection">In which the target crossed the view until now: 1 to the right, -1 to the left.</param>
    public void Begin(int oldDirection) => _turns.Add(new Turn { BeganAt = _trace.Now, OldDirection = oldDirection });

    /// <summary>The metres that the target and the aim went to the right in this frame.</summary>
    public void Follow(float targetStep, float aimStep, float seconds)
    {
        _trace.Add(targetStep, aimStep, seconds);
        foreach (ref var turn in CollectionsMarshal.AsSpan(_turns))
        {
            turn.Way += aimStep * turn.OldDirection;
            turn.Farthest = MathF.Max(turn.Farthest, turn.Way);
            if (turn.Farthest - turn.Way >= WayBack) turn.AnsweredAt ??= _trace.Now;
        }
    }

    /// <summary>Hands out each answer once: the seconds from its turn until it began, and since then.</summary>
    /// <param name="atAnyRate">Also one whose reaction is not certain.</param>
    /// <param name="isOver">Nothing more will be seen of the target.</param>
    public (float Reaction, float Since)? TakeAnswer(bool atAnyRate, bool isOver = false)
    {
        while (_turns is [var turn, ..])
        {
            var age = _trace.Now - turn.BeganAt;
            if (!isOver && _trace.Now < (turn.AnsweredAt + Margin ?? turn.BeganAt + Patience)) break;
            _turns.RemoveAt(0);

            // An aim that never went the old way was not following, and one that is back at once had set off before the turn.
            if (turn.AnsweredAt is not { } answeredAt || turn.Farthest == 0 || answeredAt - turn.BeganAt < 2 * Quickest) continue;
            if (age > Patience + 2 * Margin) continue;
            var mayGuess = atAnyRate && _trace.WentAlong(turn.OldDirection, turn.BeganAt - RunUp, turn.BeganAt);
            if (_trace.FindDelay(turn.BeganAt - Margin, Quickest, Math.Min(age - 1, Slowest), mayGuess) is { } delay)
                return ((float)delay / Second, (float)(age - delay) / Second);
        }
        return null;
    }

    private struct Turn
    {
        public int BeganAt, OldDirection;
        public int? AnsweredAt;

        /// <summary>Metres that the aim has gone in the old direction since.</summary>
        public float Way, Farthest;
    }
}
