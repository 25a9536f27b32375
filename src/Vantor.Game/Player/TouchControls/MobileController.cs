namespace Vantor.Player;

/// <summary>Builds and draws the touch controls of the layout in use.</summary>
public sealed class MobileController : Component
{
    private static readonly PerRun<MobileController?> _instance = new(() => null);

    public static MobileController? Instance
    {
        get
        {
            if (!_instance.Value.IsAlive()) _instance.Value = Scenes.Find<MobileController>();
            return _instance.Value;
        }
    }

    public MobileControllerConfig.ContollerConfigs CurrentConfig { get; set; }
    public bool IsRightHanded { get; set; } = true;
    public bool HideAllControllers { get; set; }

    /// <summary>Hides and pauses the controls for a page, or shows them for play or for the editor.</summary>
    public void ToggleController(bool isPaused, bool isEditMode)
    {
        HideAllControllers = isPaused;
        InputMaster.Instance.Pause = isPaused;
        InputMaster.Instance.IsEditMode = isEditMode;
    }
}
