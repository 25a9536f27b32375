using Vantor.Engine;
using Vantor.Player;

namespace Vantor.Content.Player;

/// <summary>The object that asks keyboard, mouse, gamepad and touch screen; there from the start of a run to its end.</summary>
internal static class InputDevices
{
    public static void Add()
    {
        var keyboard = new SceneObject("Keyboard").Add<KeyBindingManager>();
        keyboard.Object.Add<KeyBindingSettings>();
        var input = new SceneObject("Input");
        input.Child("Devices", devices =>
        {
            // First asked first. The gyroscope stays out: it turns whatever is asked for, and the camera reads it itself.
            var touch = devices.Add<MobileInputManager>(SetUpTouch);
            var gamepad = devices.Add<ControllerInputManager>(SetUpGamepad);
            devices.Add<ControllerBindingManager>(bindings =>
                (bindings._inputReader, bindings._bindingSetting) = (GamepadSettings.Reader, GamepadSettings.Bindings));
            devices.Add<GyroManager>();
            var movement = devices.Add<KeyboardMovement>();
            devices.Add<InputMaster>(master => master._inputComponents = [touch, gamepad, movement, keyboard]);
        });
        TouchControls.Add(input);
        keyboard.Object.KeepAcrossLoads();
        input.KeepAcrossLoads();
    }

    private static void SetUpTouch(MobileInputManager touch)
    {
        touch._directionAcceleration = 1.4f;
        touch._speedAccelerationCurve = Curve.Linear((300, 0), (3000, 0.5f));
        // By distance too, a drag begins at the pace that it has without acceleration.
        touch._distanceGraphMin = touch._pixelSpeed;
        touch._distanceAccelerationCurve = Curve.Linear((0, 0), (1, 0.25f));
    }

    private static void SetUpGamepad(ControllerInputManager gamepad)
    {
        gamepad._inputReader = GamepadSettings.Reader;
        // Nearly at rest where the dead zone ends, for fine aim, and as fast as a straight line at full deflection.
        gamepad._accelerationCurve = Curve.Linear((0, 0), (0.125f, 0.01f), (0.3f, 0.1f), (0.6f, 0.42f), (0.925f, 0.925f), (1, 1));
        gamepad._xFlipSetting = GamepadSettings.FlipX;
        gamepad._yFlipSetting = GamepadSettings.FlipY;
        gamepad._xAccelerationSetting = GamepadSettings.GainX;
        gamepad._yAccelerationSetting = GamepadSettings.GainY;
        gamepad._xAdsAccelerationSetting = GamepadSettings.AimedGainX;
        gamepad._yAdsAccelerationSetting = GamepadSettings.AimedGainY;
        gamepad._stickDeadzoneMinSetting = GamepadSettings.DeadZone;
        gamepad._stickDeadzoneMaxSetting = GamepadSettings.FullDeflection;
    }
}
