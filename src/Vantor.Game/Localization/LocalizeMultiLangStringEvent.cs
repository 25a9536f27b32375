using System.Text.RegularExpressions;

namespace Vantor.Localization;

/// <summary>
/// Shows a text of the tables on a label, in the player's language, and again whenever language or values change. Arabic
/// is joined and turned round for the label first.
/// </summary>
public class LocalizeMultiLangStringEvent : Component
{
    [Authored] internal LocalizedString m_StringReference = new();
    [Authored] internal List<Component> m_FormatArguments = [];
    [Authored] internal StringEvent m_UpdateString = new();
    [Authored] internal bool _allowArabic = true;
    [Authored] internal Label? _textLabel;
    [Authored] internal bool _swapAnchor;
    [Authored] internal TextAlign _textLabelLeftAnchor = TextAlign.Left;
    [Authored] internal TextAlign _textLabelRightAnchor = TextAlign.Right;
    [Authored] internal float _wordMargin;
    [Authored] internal bool _useReverseLineOrder;
    [Authored] internal bool _useTashkeel = true;
    [Authored] internal bool _translateNumbers;
    private LocalizedString? _heard;
    private bool _hasCharacterSpacing;
    private float _characterSpacing;

    public LocalizedString StringReference
    {
        get => m_StringReference;
        set
        {
            m_StringReference = value;
            // Not before its own turn to be enabled: hidden again by then, it would never be told to stop listening.
            if (_heard is not null) RegisterChangeHandler();
        }
    }

    public StringEvent OnUpdateString { get => m_UpdateString; set => m_UpdateString = value; }

    /// <summary>How long a rebuilt line may be, measured by the longest one.</summary>
    public float WordMargin => Maths.Clamp01((100 - _wordMargin) / 100);

    /// <summary>Lets a label show a text of the tables from now on.</summary>
    public static LocalizeMultiLangStringEvent Add(Label label, LocalizedString text) => label.Object.Add<LocalizeMultiLangStringEvent>(localizer =>
    {
        localizer.m_StringReference = text;
        localizer._textLabel = label;
        localizer.m_UpdateString.Bind(label, static (label, text) => label.Text = text);
    });

    protected override void OnEnabled() => RegisterChangeHandler();

    protected override void OnDisabled() => ClearChangeHandler();

    /// <summary>Shows a text of the tables from now on, or one that is no table's.</summary>
    public void Show(LocalizedString? text, string plain = "")
    {
        Enabled = text is { IsEmpty: false };
        if (Enabled) StringReference = text!;
        else if (_textLabel.IsAlive()) _textLabel.Text = plain;
    }

    /// <summary>For values in the text that have changed: shows it afresh on the next frame.</summary>
    public void RefreshString()
    {
        if (!IsActiveAndEnabled) return;
        this.InvokeNextFrame(() =>
        {
            if (IsActiveAndEnabled) m_StringReference.Refresh();
        });
    }

    public void RegisterChangeHandler()
    {
        if (!_textLabel.IsAlive()) _textLabel = Get<Label>();
        if (!_textLabel.IsAlive())
        {
            Log.Error($"LocalizeMultiLangStringEvent >> {Object.Path} has no text label, and none is set.");
            return;
        }
        ClearChangeHandler();
        _hasCharacterSpacing = _textLabel.CharacterSpacing != 0;
        if (_hasCharacterSpacing) _characterSpacing = _textLabel.CharacterSpacing;
        if (m_FormatArguments.Count > 0) m_StringReference.Arguments = m_FormatArguments;
        _heard = m_StringReference;
        _heard.Listen(UpdateString);
    }

    public void ClearChangeHandler()
    {
        if (_heard is null) return;
        _heard.Unlisten(UpdateString);
        _heard = null;
        // Arabic has taken the letters' spacing away; whoever registers next must find it.
        if (_hasCharacterSpacing && _textLabel.IsAlive()) _textLabel.CharacterSpacing = _characterSpacing;
    }

    protected virtual void UpdateString(string value)
    {
        if (IsDestroyed || !Object.ActiveInHierarchy || !_textLabel.IsAlive()) return;
        if (value.Contains('\\')) value = Regex.Unescape(value);
        var isArabic = LocalizationUtils.ContainsArabicCharacters(value) && Locales.Selected.Name.ToLowerInvariant().Contains("ar");
        if (_swapAnchor) _textLabel.Align = isArabic ? _textLabelRightAnchor : _textLabelLeftAnchor;
        if (_hasCharacterSpacing) _textLabel.CharacterSpacing = isArabic ? 0 : _characterSpacing;
        // The label breaks turned lines from their end, unless they are rebuilt here.
        _textLabel.IsRightToLeft = isArabic && _allowArabic && !_useReverseLineOrder;
        m_UpdateString.Raise(value);
        if (!isArabic || !_allowArabic) return;

        Interface.UpdateLayout();
        var shaped = ArabicShaping.Shape(value, _useTashkeel, _translateNumbers);
        if (_useReverseLineOrder) shaped = FixArabicLineOrder(shaped, _textLabel, WordMargin);
        m_UpdateString.Raise(shaped);
    }

    /// <summary>
    /// Breaks a turned text into lines from its end, where reading begins, about as long as those the label made of the
    /// text before it was turned.
    /// </summary>
    public static string FixArabicLineOrder(string text, Label label, float margin)
    {
        var lines = EnumerateLines(label).ToList();
        if (lines.Count < 2) return text;
        var limit = (int)(lines.Max(line => line.Length) * margin);
        var words = text.Split(' ').ToList();
        var result = new List<string>();
        while (words.Count > 0)
        {
            var line = "";
            while (words.Count > 0)
            {
                var longer = words[^1] + " " + line;
                // A word that fits no line has one to itself; the first word never stands alone.
                if (longer.Length > limit && line.Length > 0 && words.Count > 1) break;
                words.RemoveAt(words.Count - 1);
                line = longer;
                if (longer.Length > limit) break;
            }
            result.Add(line);
        }
        return string.Join('\n', result);
    }

    /// <summary>The label's text as it stands in its lines.</summary>
    public static IEnumerable<string> EnumerateLines(Label label)
    {
        var text = label.PlainText;
        for (var i = 0; i < label.LineCount; i++)
        {
            var line = label.GetLine(i);
            yield return text.Substring(line.First, line.Count);
        }
    }

    public static int CountNumberOfWords(string text) => text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).Length;
}
