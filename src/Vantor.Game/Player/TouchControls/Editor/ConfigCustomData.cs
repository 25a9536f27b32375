namespace Vantor.Player;

/// <summary>One layout as the player arranged it.</summary>
public sealed class ConfigCustomData
{
    public MobileControllerConfig.ContollerConfigs Config;
    public List<ControllerCustomizeData> List = [];

    public ControllerCustomizeData? GetControllerData(KeyAction action) => List.Find(control => control.Action == action);
}
