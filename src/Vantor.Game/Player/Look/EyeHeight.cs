namespace Vantor.Player;

/// <summary>How high the eyes are: they follow the body into a crouch and the feet up a step, neither at once.</summary>
internal sealed class EyeHeight(PlayerMovement movement)
{
    private const float HighestStep = 0.35f, StepFollowing = 14;

    private float _height = movement.CurrentCharacterHeight;
    private float _lag;
    private Vector3 _lastFeet = movement.Transform.Position;

    /// <summary>Metres above the feet.</summary>
    public float Value => _height - _lag;

    public void FollowBody(float speed) => _height = Maths.Lerp(_height, movement.CurrentCharacterHeight, 1 - MathF.Exp(-speed * Time.Delta));

    public void FollowFeet()
    {
        var feet = movement.Transform.Position;
        var way = feet - _lastFeet;
        _lastFeet = feet;
        // What rises no faster than the steepest slope is no step, and neither is a jump.
        var rise = MathF.Abs(way.Y) - way.Flattened().Length();
        if (rise is > 0.02f and < HighestStep && movement.IsGrounded && movement.MoveVelocity.Y <= 0) _lag += MathF.CopySign(rise, way.Y);
        _lag *= MathF.Exp(-StepFollowing * Time.Delta);
    }
}
