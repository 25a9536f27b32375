using Vantor.Engine;

namespace Vantor.Player;

/// <summary>The object that asks keyboard, mouse, gamepad and touch screen; there from the start of a run to its end.</summary>
static class InputDevices
{
    public static void Add()
    {
        var keyboard = new SceneObject("Keyboard").Add<KeyBindingManager>();
        var devices = new SceneObject("Input").Child("Devices", input =>
        {
            // First asked first. The gyroscope stays out: it turns whatever is asked for, and the camera reads it itself.
            var touch = input.Add<MobileInputManager>();
            var gamepad = input.Add<ControllerInputManager>();
            input.Add<GyroManager>();
            var movement = input.Add<KeyboardMovement>();
            input.Add<InputMaster>(master => master._inputComponents = [touch, gamepad, movement, keyboard]);
        });
        keyboard.Object.KeepAcrossLoads();
        devices.KeepAcrossLoads();
    }
}
