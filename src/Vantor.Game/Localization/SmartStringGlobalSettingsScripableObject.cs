/*
 * Builds the rich-text tags that make hints stand out, from an authored colour and two sizes. The
 * properties give opening and closing tags apart, so a text can wrap its own words, while the
 * SetTextHintColor overloads return a finished string by way of the same tag builders. Nothing is
 * cached, so a changed field shows at the next read.
 */
namespace Vantor.Localization;

/// <summary>The rich text with which hints stand out. Texts of the tables insert its members by name.</summary>
public sealed class SmartStringGlobalSettingsScripableObject : IAsset
{
    [Authored] internal string _fullScreenKeyText = "[F]";
    [Authored] internal float _defaultHintSize = 32;
    [Authored] internal float _biggerHintSize = 80;
    [Authored] internal Color _defaultHintColor = Color.FromBytes(255, 93, 77, 255);

    public string HintColorStart => HintColorStartWithColor(_defaultHintColor);
    public string HintColorEnd => "</color>";
    public string HintSizeStart => HintSizeStartWithSize(_defaultHintSize);
    public string HintSizeEnd => "</size>";
    public string FullScreenKey => SetTextHintColor(_fullScreenKeyText, _biggerHintSize);

    public string HintColorStartWithColor(Color color) => $"<color=#{color.ToHex()}>";

    /// <summary>
    /// The invariant culture keeps the decimal point: 32.5 must not become 32,5 inside a tag.
    /// </summary>
    public string HintSizeStartWithSize(float size) => FormattableString.Invariant($"<size={size}>");

    public string SetTextHintColor(string text) => SetTextHintColor(text, _defaultHintColor);

    public string SetTextHintColor(string text, Color color) => HintColorStartWithColor(color) + text + HintColorEnd;

    public string SetTextHintColor(string text, float size) => SetTextHintColor(text, size, _defaultHintColor);

    /// <summary>
    /// Colour sits inside size, so its closing tag comes first.
    /// </summary>
    public string SetTextHintColor(string text, float size, Color color) => HintSizeStartWithSize(size) + SetTextHintColor(text, color) + HintSizeEnd;
}

/// <summary>Base of the components whose members fill places in texts.</summary>
public class SmartStringVariable : Component
{
    [Authored] internal SmartStringGlobalSettingsScripableObject _globalDataValueScripableObject = null!;
}
