namespace Vantor.Player;

/// <summary>One layout of touch controls.</summary>
public class MobileControllerConfig : Component
{
    public enum ContollerConfigs { SplitScreen, TapToShoot }
}
