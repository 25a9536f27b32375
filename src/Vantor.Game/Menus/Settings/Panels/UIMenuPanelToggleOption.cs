/*
 * Colours the image and text of each button by whether its position matches the chosen index. It
 * keeps no choice of its own, so callers must pass the index or state each time it changes.
 */
namespace Vantor.Menus;

/// <summary>Lights the chosen one of a few buttons.</summary>
public sealed class UIMenuPanelToggleOption : Component
{
    [Authored] internal List<Button> _options = [];
    [Authored] internal Color _activeTextColor = new(0.94f, 0.19f, 0.33f, 1), _activeImageColor = new(0.94f, 0.19f, 0.33f, 0.15f);
    [Authored] internal Color _inActiveTextColor = Color.White, _inActiveImageColor = Color.White.WithAlpha(0);

    /// <summary>"On" is the second button, not the first.</summary>
    [Authored] internal bool _invertBoolConversion;

    /// <summary>
    /// Normally true gives index 0 and false gives 1; with the inversion set, true gives 1 and
    /// false gives 0.
    /// </summary>
    public void UpdateActiveOption(bool isOn) => UpdateActiveOption(isOn == _invertBoolConversion ? 1 : 0);

    /// <summary>
    /// An index outside the list leaves every button in the inactive colours.
    /// </summary>
    public void UpdateActiveOption(int index)
    {
        foreach (var (i, option) in _options.Index())
        {
            if (option.Get<Image>() is { } image) image.Color = i == index ? _activeImageColor : _inActiveImageColor;
            // Only the button's first child is searched for the text; a button without children or
            // without a label there is passed over.
            if (option.Transform.FirstOrDefault()?.Object.Get<Label>() is { } text) text.Color = i == index ? _activeTextColor : _inActiveTextColor;
        }
    }
}
