namespace Vantor.Engine;

/// <summary>Lets the gamepad's shoulder buttons lead through a group of toggles, such as the tabs of a page.</summary>
public sealed class ShoulderSwitch : Widget
{
    private bool _wasSuspended;

    protected override void OnUpdate()
    {
        // A press that was asked for by something else may end that in this very frame.
        var isSuspended = Focus.IsSuspended || _wasSuspended;
        _wasSuspended = Focus.IsSuspended;
        if (isSuspended || Gamepads.Current is not { } gamepad || !Interface.Current.Shown.IsReachable(Rect)) return;

        var way = (gamepad.WentDown(GamepadButton.RightShoulder) ? 1 : 0) - (gamepad.WentDown(GamepadButton.LeftShoulder) ? 1 : 0);
        if (way == 0 || Get<ToggleGroup>() is not { } group) return;
        group.Index = Math.Clamp(group.Index + way, 0, group.Members.Count - 1);
        // It begins anew on what the other tab shows.
        Focus.Selected = null;
    }
}
