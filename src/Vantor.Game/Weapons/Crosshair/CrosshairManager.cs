/*
 * Builds the crosshair in force by laying the stored preferences over the authored defaults, entry
 * by entry. MobileInitialize fills the settings list, and may be called again to reread the store;
 * the CrosshairSettings getter calls it while the list is empty. Index i of one list belongs to
 * index i of the other.
 */
using System.Globalization;

namespace Vantor.Weapons;

/// <summary>Knows the player's crosshair: reads it from the settings store, with defaults for what is missing or unreadable.</summary>
public sealed partial class CrosshairManager : Component
{
    [Authored] internal List<CrosshairComponentSettings> _crosshairDefaults = [];
    private readonly List<CrosshairComponentSettings> _crosshairSettings = [];

    /// <summary>The crosshair in force, one entry for each default.</summary>
    public IReadOnlyList<CrosshairComponentSettings> CrosshairSettings
    {
        get
        {
            if (_crosshairSettings.Count == 0) MobileInitialize();
            return _crosshairSettings;
        }
    }

    public IReadOnlyList<CrosshairComponentSettings> CrosshairDefaults => _crosshairDefaults;

    /// <summary>Reads the store.</summary>
    public void MobileInitialize()
    {
        // Whoever needs to know whether a picture was stored must ask before this call, as
        // Initialize does.
        Preferences.Delete(PictureKey);
        for (var i = 0; i < _crosshairDefaults.Count; i++)
        {
            // Entries that exist are overwritten in place, so references handed out earlier show
            // the new values.
            if (i == _crosshairSettings.Count)
                _crosshairSettings.Add(new CrosshairComponentSettings { CrosshairComponentType = _crosshairDefaults[i].CrosshairComponentType });
            Read(_crosshairSettings[i], _crosshairDefaults[i]);
        }
    }

    private static void Read(CrosshairComponentSettings settings, CrosshairComponentSettings defaults)
    {
        settings.CopyLook(defaults);
        var type = defaults.CrosshairComponentType;
        settings.IsActive = Preferences.GetInt(CrosshairComponent.EnabledKey(type), defaults.IsActive ? 1 : 0) == 1;

        // The opacity is stored as the colour's alpha, so it is taken out here and the colour kept
        // opaque.
        if (!Color.TryParse(Preferences.GetText(CrosshairComponent.ColorKey(type), ""), out var color)) color = defaults.MainColor;
        settings.Opacity = color.A;
        settings.MainColor = color.WithAlpha(1);

        // "(3.0, 5.0, 30.0)" gives scale and width 3 and lines from 5 to 30; unreadable text
        // leaves the default size.
        if (!TryReadSize(Preferences.GetText(CrosshairComponent.SizeKey(type), ""), out var size)) return;
        settings.Scale = settings.LineWidth = size.X;
        settings.LineRange = new Vector2(size.Y, size.Z);
    }

    private static bool TryReadSize(string text, out Vector3 size)
    {
        size = default;
        var parts = text.Trim('(', ')').Split(',');
        for (var i = 0; i < 3; i++)
        {
            if (parts.Length != 3 || !float.TryParse(parts[i], NumberStyles.Float, CultureInfo.InvariantCulture, out var value)
                || !float.IsFinite(value)) return false;
            size[i] = value;
        }
        return true;
    }
}
