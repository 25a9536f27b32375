namespace Vantor.Player;

/// <summary>Turns the view as the player turns the gamepad in their hands.</summary>
public sealed class GyroManager : SingletonMono<GyroManager>, IInputs
{
    private bool _isWanted = true; // a run may begin with a level; the camera asks only if the player's settings say so

    public bool IsGyroSupported => GetGyroscope() is not null;
    public bool IsGyroEnabled => _isWanted && IsGyroSupported;
    public InputMaster.InputManagerType InputType => InputMaster.InputManagerType.None;
    public bool Pause { get; set; }
    public bool IsEditMode { get; set; }

    /// <summary>Takes away the gyroscope's drift. A gamepad, unlike a phone, doesn't do so by itself.</summary>
    public bool UseUnBiased { get; set; } = true;

    protected override bool DontDestroyOnLoadSetting => true;

    /// <summary>
    /// Switches the gyroscope and answers whether it is on now. A gamepad that is plugged in later is used as was wished.
    /// </summary>
    public bool EnableGyro(bool enable)
    {
        _isWanted = enable;
        return IsGyroEnabled;
    }

    /// <summary>The gamepad in use, if it has a gyroscope.</summary>
    public Gamepad? GetGyroscope() => Gamepads.Current is { HasGyroscope: true } gamepad ? gamepad : null;

    public Quaternion GetRotation() => GetGyroscope()?.Attitude ?? Quaternion.Identity;

    /// <summary>Radians a second to the right and up.</summary>
    public Vector2 GetGyroDirection()
    {
        if (!_isWanted || GetGyroscope() is not { } gamepad) return default;
        var rate = UseUnBiased ? gamepad.UnbiasedRotationRate : gamepad.RotationRate;
        return new Vector2(-rate.Y, rate.X);
    }

    public bool GetAnyInput() => false;
    public Vector2 GetInputDirection(KeyAction action) => GetGyroDirection();
    public bool GetInput(KeyAction action) => false;
    public bool GetInputPressed(KeyAction action) => false;
    public bool GetInputHold(KeyAction action, bool isStationary) => false;
    public bool GetInputReleased(KeyAction action) => false;
}
