namespace Vantor.Player;

/// <summary>Icons of what the areas of a layout are for. They change sides with the player's hand.</summary>
public sealed class CustomControllerZones : Component
{
    [Authored] internal MobileControllerConfig.ContollerConfigs _config;
    [Authored] internal bool _isRighthanded = true;
    [Authored] internal List<LayoutRect> _zones = [];

    public MobileControllerConfig.ContollerConfigs Config => _config;

    public bool IsRighthanded
    {
        get => _isRighthanded;
        set
        {
            _isRighthanded = value;
            var side = new Vector3(value ? 1 : -1, 1, 1);
            Transform.LocalScale = side;
            // What stands in a zone is mirrored twice and so still reads the right way round.
            foreach (var zone in _zones) zone.Transform[0].LocalScale = side;
        }
    }
}
