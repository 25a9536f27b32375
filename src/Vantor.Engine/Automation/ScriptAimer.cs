using System.Numerics;

namespace Vantor.Engine;

/// <summary>
/// Turns the view toward the nearest live target by moving the mouse, as a player would: it moves by what is left
/// to go and learns from every move how far a count turns the view, so that any sensitivity will do.
/// </summary>
internal sealed class ScriptAimer(Run run)
{
    private const float Tolerance = 0.05f;

    private Vector2 _degreesPerCount = new(0.065f);
    private Vector2 _moved;
    private Vector2 _lastView;
    private Vector2? _lastTarget;

    /// <summary>Why the last move did not end on a target.</summary>
    public string Trouble { get; private set; } = "";

    /// <summary>Moves the mouse for this frame; answers true when the view points at the target.</summary>
    public bool Move()
    {
        var eye = Scenes.FindByTag(Camera.MainTag);
        if (!eye.IsAlive())
        {
            Trouble = "there is no main camera.";
            return false;
        }
        if (run.Game.FindTarget?.Invoke() is not { } target)
        {
            Trouble = "there is no live target.";
            return false;
        }
        Trouble = "the view does not follow the mouse to the target.";

        var view = AnglesOf(eye.Transform.Forward);
        var wanted = AnglesOf(target - eye.Transform.Position);
        Learn(Between(_lastView, view));
        // A moving target will have moved on by the time the view has turned.
        var drift = _lastTarget is { } last ? Between(last, wanted) : default;
        _lastView = view;
        _lastTarget = wanted;
        _moved = (Between(view, wanted) + drift) / _degreesPerCount;
        run.Input.MoveMouse(_moved);
        return Between(view, wanted).Length() < Tolerance;
    }

    private void Learn(Vector2 turned)
    {
        if (MathF.Abs(_moved.X) > 1 && MathF.Abs(turned.X) > 0.01f) _degreesPerCount.X = turned.X / _moved.X;
        if (MathF.Abs(_moved.Y) > 1 && MathF.Abs(turned.Y) > 0.01f) _degreesPerCount.Y = turned.Y / _moved.Y;
    }

    /// <summary>Degrees to the right and up.</summary>
    private static Vector2 AnglesOf(Vector3 direction) => new(
        MathF.Atan2(direction.X, direction.Z) * Maths.RadiansToDegrees,
        MathF.Atan2(direction.Y, new Vector2(direction.X, direction.Z).Length()) * Maths.RadiansToDegrees);

    private static Vector2 Between(Vector2 from, Vector2 to) => new(Maths.DeltaAngle(from.X, to.X), to.Y - from.Y);
}
