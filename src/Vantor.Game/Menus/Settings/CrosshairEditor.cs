using Vantor.Weapons;

namespace Vantor.Menus;

/// <summary>
/// The settings page on which the player shapes the crosshair: a folding section for each of its parts, one colour for all.
/// Every change shows at once and is stored at once.
/// </summary>
public sealed class CrosshairEditor : Component
{
    /// <summary>The controls of one part. Parts sized by one factor have a scale, parts made of lines the other three.</summary>
    public sealed record Tab(Toggle IsActive, SliderSetting Opacity, SliderSetting? Scale, SliderSetting? Width, SliderSetting? InnerEnd, SliderSetting? OuterEnd);

    [Authored] internal CrosshairManager _crosshairManager = null!;
    [Authored] internal ColorPicker _colorPicker = null!;
    [Authored] internal Transform _crosshair = null!; // the preview
    [Authored] internal Tab[] _tabs = []; // in the order of the manager's settings
    private readonly List<CrosshairComponent> _crosshairComponents = [];
    private Color _mainColor;
    private bool _isWired;

    /// <summary>Shows the stored crosshair; to be called whenever the page opens.</summary>
    public void InitEditor()
    {
        _crosshairManager.MobileInitialize();
        if (!_isWired) Wire();
        ShowSettings();
    }

    public void ResetSettings()
    {
        if (!_isWired) Wire();
        for (var i = 0; i < _tabs.Length; i++)
        {
            var (settings, defaults) = (_crosshairManager.CrosshairSettings[i], _crosshairManager.CrosshairDefaults[i]);
            settings.CopyLook(defaults);
            settings.Opacity = defaults.MainColor.A; // as for a crosshair that was never stored
            _crosshairComponents[i].SaveBoolPlayerPref();
            _crosshairComponents[i].SaveColorPlayerPref();
            _crosshairComponents[i].SaveVectorPlayerPref();
        }
        ShowSettings();
    }

    private void Wire()
    {
        _isWired = true;
        _crosshair.Object.GetAllInChildren(_crosshairComponents, includeInactive: true);
        for (var i = 0; i < _tabs.Length; i++)
        {
            var (tab, part) = (_tabs[i], _crosshairComponents[i]);
            // The same record, so that the manager knows every change.
            part.Settings = _crosshairManager.CrosshairSettings[i];
            tab.IsActive.Changed.Add(isOn =>
            {
                part.IsActive = isOn;
                part.SaveBoolPlayerPref();
            });
            Wire(tab.Opacity, opacity => part.Opacity = opacity, part.SaveColorPlayerPref);
            Wire(tab.Scale, part.SliderScale, part.SaveVectorPlayerPref);
            Wire(tab.Width, part.SliderWidth, part.SaveVectorPlayerPref);
            Wire(tab.InnerEnd, inner => SetInnerEnd(tab, part, inner), part.SaveVectorPlayerPref);
            Wire(tab.OuterEnd, outer => SetOuterEnd(tab, part, outer), part.SaveVectorPlayerPref);
        }
        _colorPicker.Changed.Add(color =>
        {
            if (color == _mainColor) return; // shown, not chosen
            _mainColor = color;
            foreach (var part in _crosshairComponents)
            {
                part.MainColor = color;
                part.SaveColorPlayerPref();
            }
        });
    }

    private static void Wire(SliderSetting? row, Action<float> apply, Action save)
    {
        if (!row.IsAlive()) return;
        row.Moved.Add(() => Change(row.Value));

        void Change(float value)
        {
            apply(value);
            save();
            Show(row, value);
        }
    }

    // Each end pushes the other along: a line never turns inside out.
    private static void SetInnerEnd(Tab tab, CrosshairComponent part, float inner)
    {
        part.SliderInnerRange(inner);
        if (part.Settings.LineRange.Y >= inner) return;
        part.SliderOuterRange(inner);
        Show(tab.OuterEnd, inner);
    }

    private static void SetOuterEnd(Tab tab, CrosshairComponent part, float outer)
    {
        part.SliderOuterRange(outer);
        if (part.Settings.LineRange.X <= outer) return;
        part.SliderInnerRange(outer);
        Show(tab.InnerEnd, outer);
    }

    private void ShowSettings()
    {
        var mainColor = _crosshairManager.CrosshairSettings[0].MainColor;
        _mainColor = mainColor;
        _colorPicker.StartColor = _colorPicker.Color = mainColor;
        for (var i = 0; i < _tabs.Length; i++)
        {
            var (tab, part) = (_tabs[i], _crosshairComponents[i]);
            part.MainColor = mainColor;
            part.UpdateImage();
            tab.IsActive.SetSilently(part.IsActive);
            Show(tab.Opacity, part.Opacity);
            Show(tab.Scale, part.Settings.Scale);
            Show(tab.Width, part.Settings.LineWidth);
            Show(tab.InnerEnd, part.Settings.LineRange.X);
            Show(tab.OuterEnd, part.Settings.LineRange.Y);
        }
    }

    private static void Show(SliderSetting? row, float value)
    {
        if (row.IsAlive()) row.Value = value;
    }
}
