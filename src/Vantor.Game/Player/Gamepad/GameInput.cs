using System.Collections;

namespace Vantor.Player;

/// <summary>The gamepad's actions in play, and those of every device in menus. One map is on at a time.</summary>
public sealed partial class GameInput : IEnumerable<InputAction>
{
    public PlayerActions Player { get; } = new(DescribePlayer());

    /// <summary>Menus follow the focus and read none of it; while it is on, the player stands still.</summary>
    public UIActions UI { get; } = new(DescribeUI());

    public ControlScheme KeyboardMouseScheme { get; } = new("Keyboard&Mouse", "<Keyboard>", "<Mouse>");
    public ControlScheme GamepadScheme { get; } = new("Gamepad", "<Gamepad>");
    public ControlScheme TouchScheme { get; } = new("Touch", "<Touchscreen>");
    public ControlScheme JoystickScheme { get; } = new("Joystick", "<Joystick>");
    public ControlScheme XRScheme { get; } = new("XR", "<XRController>");

    public IEnumerable<ControlScheme> controlSchemes => [KeyboardMouseScheme, GamepadScheme, TouchScheme, JoystickScheme, XRScheme];
    public IEnumerable<ActionBinding> bindings => this.SelectMany(static action => action.Bindings);

    /// <summary>Devices that are used together. Bindings name the scheme as their group.</summary>
    public sealed record ControlScheme(string Name, params string[] Devices);

    public void Enable() => Player.Map.IsEnabled = UI.Map.IsEnabled = true;

    public void Disable() => Player.Map.IsEnabled = UI.Map.IsEnabled = false;

    /// <param name="nameOrId">"Fire", "Player/Fire" or the action's identifier.</param>
    public InputAction? FindAction(string nameOrId, bool throwIfNotFound = false) =>
        this.FirstOrDefault(action => nameOrId == action.Name || nameOrId == action.Id || nameOrId == $"{action.Map.Name}/{action.Name}")
        ?? (throwIfNotFound ? throw new ArgumentException($"There is no action \"{nameOrId}\".", nameof(nameOrId)) : null);

    /// <summary>Finds the first binding with the mask's identifier, control and one of its groups; what the mask leaves empty fits all.</summary>
    /// <returns>Its index among the action's bindings, or -1.</returns>
    public int FindBinding(ActionBinding mask, out InputAction? action)
    {
        foreach (var candidate in this)
            for (var i = 0; i < candidate.Bindings.Count; i++)
            {
                if (!Fits(candidate.Bindings[i], mask)) continue;
                action = candidate;
                return i;
            }
        action = null;
        return -1;
    }

    public IEnumerator<InputAction> GetEnumerator() => Player.Map.Actions.Concat(UI.Map.Actions).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private static bool Fits(ActionBinding binding, ActionBinding mask) =>
        (mask.Id.Length == 0 || mask.Id == binding.Id)
        && (mask.Path.Length == 0 || mask.Path == binding.EffectivePath)
        && (mask.Groups.Length == 0 || GroupsOf(mask).Intersect(GroupsOf(binding)).Any());

    private static string[] GroupsOf(ActionBinding binding) => binding.Groups.Split(';', StringSplitOptions.RemoveEmptyEntries);
}
