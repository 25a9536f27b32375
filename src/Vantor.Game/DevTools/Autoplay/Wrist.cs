namespace Vantor.DevTools;

/// <summary>
/// The scripted player's aim: a smooth flick to where the target seems to be, then the trigger, or a pursuit that wavers.
/// All of it is a function of time, so the frame rate only decides how finely it is sampled. Angles are degrees right and up.
/// </summary>
internal sealed class Wrist(Hand hand, RandomGenerator random)
{
    /// <summary>A flick takes this many seconds for each doubling of its length, counted from <see cref="ShortFlick"/> degrees.</summary>
    private const float Pace = 0.065f, ShortFlick = 1.5f;

    /// <summary>Seconds after which the error of a pursuit is a new one.</summary>
    private const float Waver = 0.3f;

    /// <summary>Seconds that a flick takes which catches up in a pursuit, and those between two of them.</summary>
    private const float CatchUp = 0.1f, SoonestCatchUp = 0.2f, LatestCatchUp = 0.4f;

    /// <summary>A click's outcome is expected, and so seen in this share of a reaction.</summary>
    private const float Check = 0.4f;

    /// <summary>The share of its way since it was seen by which a beginner misjudges where a target is now; a standard deviation.</summary>
    private const float Misjudgement = 0.35f;

    private const float SteepestPitch = 84;

    /// <summary>Degrees by which something else must turn the view for the hand to start over.</summary>
    private const float Jolt = 3;

    private Sighting? _target;
    private double _noticedAt; // tells the target from a later one in the same sighting
    private double _began, _lands, _errorSince, _freeAt, _letsGoAt;
    private float _errorLasts = Waver;
    private Vector2 _way, _error, _nextError, _left, _lag; // the last is what a late pursuit has to catch up
    private bool _isFlicking, _isStill, _isHolding, _hasLooked;

    /// <summary>Moves for one frame.</summary>
    /// <param name="canFire">The weapon would answer a click.</param>
    /// <returns>The turn of the view, and whether the trigger is down after it.</returns>
    public (Vector2 Turn, bool Fires) Move(Eyes eyes, Transform eye, double now, float frame, bool canFire)
    {
        // What is due happens in the frame nearest to it, not in the next: no frame rate makes the hand slower.
        var due = now + frame / 2;
        if (due < _freeAt) return (default, due < _letsGoAt);
        var view = AnglesOf(eye.Forward);
        if (_target is not null && (!eyes.IsThere(_target) || _target.NoticedAt != _noticedAt)) Drop(now - frame);
        if (due < _freeAt) return (default, due < _letsGoAt);

        var best = eyes.Choose(eye, due);
        var isFirstTry = best is not null && (_target is null || best.Cue.Order < _target.Cue.Order);
        if (isFirstTry) (_target, _noticedAt) = (best, best!.NoticedAt);
        if (_target is null) return (default, due < _letsGoAt);

        var goal = AnglesOf(_target.Guess(now) - eye.Position);
        if (hand.CatchesUp && _target.Cue.Action != AimAction.Click)
        {
            var known = AnglesOf(_target.Recall(now) - eye.Position);
            (goal, _lag) = (known, Between(known, goal));
        }
        if (isFirstTry || !_isFlicking || Between(_left, view).Length() > Jolt)
            Flick(view, goal, eye, Math.Clamp(Math.Max(_noticedAt, _freeAt), now - frame / 2, due), isFirstTry);

        var action = _target.Cue.Action;
        var hasLanded = due >= _lands;
        var share = hasLanded ? 1 : Maths.Clamp01((float)((now - _began) / (_lands - _began)));
        var aim = _isStill ? view : goal + (action == AimAction.Click ? _error : ErrorAt(now)) - _way * (1 - Eased(share));
        _left = aim with { Y = Math.Clamp(aim.Y, -SteepestPitch, SteepestPitch) };

        var looks = hand.IsBeginner && hasLanded && action == AimAction.Click && !_hasLooked;
        var fires = hasLanded && !looks && (action == AimAction.Hold || action == AimAction.Click && canFire);
        _isHolding = fires && action == AimAction.Hold;
        if (looks || fires && action == AimAction.Click)
            (_hasLooked, _isFlicking, _freeAt) = (looks, false, Math.Max(Math.Max(_lands, now - frame / 2) + Check * hand.Reaction, now + 1.51 * frame));
        return (_isStill ? default : Between(view, _left), fires || due < _letsGoAt);
    }

    private void Drop(double goneAt)
    {
        // After a click the hand has already waited for the outcome.
        if (_isFlicking && _target!.Cue.Action != AimAction.Look) _freeAt = goneAt + Check * hand.Reaction;
        if (_isHolding) _letsGoAt = goneAt + hand.FollowThrough;
        if (_isHolding && float.IsFinite(hand.FollowThrough)) _freeAt = Math.Max(_freeAt, _letsGoAt);
        (_target, _isFlicking, _isHolding, _hasLooked, _lag) = (null, false, false, false, default);
    }

    private void Flick(Vector2 view, Vector2 goal, Transform eye, double start, bool isFirstTry)
    {
        var cue = _target!.Cue;
        var way = Between(view, goal);
        var size = MathF.Atan2(cue.Radius, Vector3.Distance(cue.Point, eye.Position)) * Maths.RadiansToDegrees;
        // Nobody moves for a thing that appears right under the crosshair.
        _isStill = float.IsInfinity(cue.Radius) || isFirstTry && cue.Action == AimAction.Click && way.Length() < size / 2;
        (_error, _nextError) = (DrawError(), DrawError());
        if (hand.IsBeginner && cue.Action == AimAction.Click)
            _error += Between(AnglesOf(_target.Recall(start) - eye.Position), goal) * Draw(Misjudgement).X;
        if (isFirstTry) _error += Maths.Normalize(way) * hand.Overshoot;
        _way = way + _error;
        _began = start;
        _errorSince = _lands = start + (_isStill ? 0 : hand.Slowness * Pace * MathF.Log2(1 + _way.Length() / ShortFlick));
        _isFlicking = true;
    }

    /// <summary>Goes from one error to the next in a way that keeps the deviation the same at every moment.</summary>
    private Vector2 ErrorAt(double now)
    {
        for (; now - _errorSince >= _errorLasts; _errorSince += _errorLasts)
        {
            (_error, _nextError) = (_nextError, DrawError());
            if (hand.CatchesUp) _errorLasts = random.Range(SoonestCatchUp, LatestCatchUp);
        }
        if (hand.CatchesUp) return Vector2.Lerp(_error, _nextError, Eased(Maths.Clamp01((float)(now - _errorSince) / CatchUp)));
        var (sin, cos) = MathF.SinCos(Maths.Clamp01((float)(now - _errorSince) / Waver) * MathF.PI / 2);
        return _error * cos + _nextError * sin;
    }

    private Vector2 DrawError() => _lag + Draw(hand.Error);

    private Vector2 Draw(float deviation)
    {
        var length = deviation * MathF.Sqrt(-2 * MathF.Log(MathF.Max(random.Value, 1e-6f)));
        var (sin, cos) = MathF.SinCos(random.Value * MathF.Tau);
        return new Vector2(cos, sin) * length;
    }

    /// <summary>The motion of least jerk, which is how arms move.</summary>
    private static float Eased(float t) => t * t * t * (10 - 15 * t + 6 * t * t);

    private static Vector2 AnglesOf(Vector3 direction) => new Vector2(
        MathF.Atan2(direction.X, direction.Z),
        MathF.Atan2(direction.Y, direction.Flattened().Length())) * Maths.RadiansToDegrees;

    private static Vector2 Between(Vector2 from, Vector2 to) => new(Maths.DeltaAngle(from.X, to.X), to.Y - from.Y);
}
