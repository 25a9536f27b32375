namespace Vantor.Targets;

/// <summary>
/// Times the answer to a target's turn. It is certain once the aim has come some way back, and it began when the aim stopped keeping
/// pace with the old run: a target takes a while to turn round, and so does a hand that follows it closely. Both are judged by the
/// way that the aim has gone, not by its speed in one frame, which a trembling hand reverses all the time.
/// </summary>
internal sealed class TurnWatch
{
    /// <summary>The share of the target's old speed that counts as keeping pace.</summary>
    private const float Pace = 0.6f;

    /// <summary>Metres, at the target's distance: about the breadth of a person.</summary>
    private const float WayBack = 0.4f;

    /// <summary>Seconds after which a turn counts as ignored.</summary>
    private const float Patience = 1.5f;

    private float _oldSpeed, _waited, _way, _farthest, _bestLead, _keptPaceUntil;

    /// <param name="oldSpeed">At which the target crossed the view until now, in metres a second to the right.</param>
    public void Begin(float oldSpeed)
    {
        _oldSpeed = oldSpeed;
        _waited = _way = _farthest = _bestLead = _keptPaceUntil = 0;
    }

    public void Cancel() => _oldSpeed = 0;

    /// <param name="step">Metres that the aim went to the right in this frame.</param>
    /// <returns>
    /// In the frame in which the answer is certain: seconds from the turn until it began, and since then. An aim that never kept pace
    /// was not following, and has no answer.
    /// </returns>
    public (float Reaction, float Since)? Follow(float step, float seconds)
    {
        if (_oldSpeed == 0) return null;
        _waited += seconds;
        _way += step * MathF.Sign(_oldSpeed);
        _farthest = MathF.Max(_farthest, _way);
        var lead = _way - Pace * MathF.Abs(_oldSpeed) * _waited;
        if (lead > _bestLead) (_bestLead, _keptPaceUntil) = (lead, _waited);

        var hasTurned = _farthest - _way >= WayBack;
        if (hasTurned || _waited > Patience) Cancel();
        return hasTurned && _keptPaceUntil > 0 ? (_keptPaceUntil, _waited - _keptPaceUntil) : null;
    }
}
