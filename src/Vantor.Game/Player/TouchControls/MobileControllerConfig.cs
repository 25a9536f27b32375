namespace Vantor.Player;

/// <summary>One layout of touch controls, for the right hand; the left one gets it mirrored.</summary>
public class MobileControllerConfig : Component
{
    [Authored] internal List<MobileInputConfig> _mobileInputConfigs = []; // first offered a touch first
    [Authored] internal bool _isRightHanded = true;
    [Authored] internal LayoutRect _HandednessGroup = null!;

    public enum ContollerConfigs { SplitScreen, TapToShoot }

    public IReadOnlyList<MobileInputConfig> MobileInputConfigs => _mobileInputConfigs;

    public virtual bool IsRightHanded
    {
        get => _isRightHanded;
        set
        {
            _isRightHanded = value;
            _HandednessGroup.Transform.LocalScale = new Vector3(value ? 1 : -1, 1, 1);
        }
    }

    public MobileInputConfig? Find(KeyAction action)
    {
        foreach (var config in _mobileInputConfigs)
            if (config.Action == action) return config;
        return null;
    }
}

/// <summary>One thumb walks on its half of the screen, the other looks.</summary>
public sealed class MobileSplitScreenControllerConfig : MobileControllerConfig;

/// <summary>The looking thumb fires with a tap.</summary>
public sealed class MobileTapToShootControllerConfig : MobileControllerConfig;
