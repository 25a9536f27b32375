using Vantor.Player;

namespace Vantor.Menus;

/// <summary>Limits the frame rate to a fixed one or to the display's. The debug action and the key 1 switch between the two.</summary>
public sealed class FPSLocker : Component
{
    [Authored] internal bool _lockAtStart = true;

    /// <summary>Holds from the next <see cref="UpdateFPSLock"/> on.</summary>
    [field: Authored] public int TargetFPS { get; set; } = 60;

    /// <inheritdoc cref="TargetFPS"/>
    [field: Authored] public bool LockFPS { get; set; }

    public void UpdateFPSLock()
    {
        if (LockFPS) Run.Current.FrameRate.Limit = TargetFPS;
        else Run.Current.FrameRate.MatchDisplay();
    }

    protected override void OnStarted()
    {
        if (_lockAtStart) UpdateFPSLock();
    }

    protected override void OnUpdate()
    {
        if (!InputMaster.Instance.GetInputReleased(KeyAction.debug) && !(Keyboard.WentDown(Key.Alpha1) && !Keyboard.TakesText)) return;
        LockFPS = !LockFPS;
        UpdateFPSLock();
    }
}
