namespace Vantor.Player;

/// <summary>
/// Tells the device layer which keys and buttons fire, so that a shot takes the aim of its moment whatever the player
/// has bound it to.
/// </summary>
internal static class FireTriggers
{
    public static void Update()
    {
        var triggers = new List<Control> { KeyBindingManager.GetKeyCode(KeyAction.primaryfire), KeyBindingManager.GetKeyCode(KeyAction.primaryfire2) };
        if (ControllerInputManager.Exists && ControllerInputManager.Instance.InputReader is { } pad)
            foreach (var binding in pad.GameInputs.Player.Fire.Bindings) triggers.Add(binding.Control);
        Run.Current.Input.SetTriggers([.. triggers]);
    }
}
