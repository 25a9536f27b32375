using Vantor.Frontend;
using Vantor.Game.Runtime;

namespace Vantor.Menus;

/// <summary>Whether levels come as downloaded content, which a device with little memory may not bear.</summary>
public sealed class MobileMenuActionUseContentBundles : ToggleEntry
{
    /// <summary>Megabytes; a device needs more than this.</summary>
    [Authored] internal int _deviceMemNeeded = 1024;

    [Authored] internal bool _useGraphicsMemorySize;

    protected override bool Stored => SettingsUtils.UsingContentBundleScenesExists ? SettingsUtils.UsingContentBundleScenes == 1 : Default;
    protected override bool Default => SettingsUtils.DeviceMemorySize(_useGraphicsMemorySize) > _deviceMemNeeded;

    public void ToggleContentBundles(bool isOn) => ToggleContentBundles(isOn ? 1 : 0);

    /// <summary>The player's own choice, which alone is questioned.</summary>
    public void ToggleContentBundles(int state)
    {
        if (state == 1 && !Default && MobileMainMenuController.Instance.IsAlive()) memTest();
        else Set(state == 1);
    }

    /// <summary>Warns, whatever the device has, and stores the answer.</summary>
    public void memTest(int? memory = null) => ErrorMessage.Show(false, "Graphics Warning!",
        "Because your device has 1GB of RAM or less, you might encounter issues running the game at the High Graphics setting. Are you sure you want to switch to High Graphics?",
        null, new ButtonData("Yes", () => Set(true), IsImportant: true), new ButtonData("Cancel", () => Set(false)));

    protected override void Set(bool value)
    {
        _widget.IsSupported = MobileMainMenuController.Instance.IsAlive();
        if (!_widget.IsSupported) return;
        _widget.IsToggled = value;
        SettingsUtils.UsingContentBundleScenes = value ? 1 : 0;
    }
}
