using System.Globalization;
using Vantor.Localization;
using Vantor.Records;

namespace Vantor.Session;

/// <summary>
/// One statistic in the menus: title, value and unit, and how far it is from the player's best. Without a value there is a
/// placeholder or an icon, and a turning ring while one is on its way.
/// </summary>
public sealed partial class StatsHolder : Component
{
    /// <summary>Decimals that are smaller than this stand apart by a space, not by a point.</summary>
    public const float DECIMAL_DOT_THRESHOLD = 0.6666f;

    [Authored] internal StatsUiSettings _statsSettings = new();
    [Authored] internal bool _manualControlHasValue; // the owner says whether there is a value; not the value itself
    [Authored] internal float _countTime; // seconds in which a new value counts up; a click ends it
    [Authored] internal bool _hideTitle;
    [Authored] internal LocalizeMultiLangStringEvent? _titleLocalizer;
    [Authored] internal Widget? _figure; // holds value and unit, so that a table can move them
    [Authored] internal Label? _valueText;
    [Authored] internal Label? _suffixText;
    [Authored] internal float _prefixScale = 0.666f; // of the value's size
    [Authored] internal float _suffixScale = 0.666f; // the same for the decimals
    [Authored] internal Animator? _statsAnimator;
    [Authored] internal Widget? _overrideIcon;
    [Authored] internal Widget? _spinner;
    [Authored] internal Image? _background;
    [Authored] internal Color _defaultColor = Color.White;
    [Authored] internal Color _highlightColor = Color.Red;
    [Authored] internal Label? _differenceText;
    [Authored] internal Color _gainColor = Color.White;
    [Authored] internal Color _lossColor = Color.White;
    [Authored] internal Color _sameColor = Color.White;
    private bool _isHeightLight;
    private float _counted = 1; // share of the value that is shown

    /// <summary>Shows another statistic.</summary>
    public StatsUiSettings Settings
    {
        get => _statsSettings;
        set
        {
            _statsSettings = value;
            ShowTitle();
            StatType = value.StatType;
        }
    }

    public Label? ValueText => _valueText;

    public string Title
    {
        get => _statsSettings.Title;
        set
        {
            _statsSettings.Title = value;
            ShowTitle();
        }
    }

    public float? Value
    {
        get => _statsSettings.Value;
        set
        {
            _statsSettings.Value = value ?? 0;
            if (!_manualControlHasValue) _statsSettings.HasValue = value is not null;
            _counted = _countTime > 0 ? 0 : 1;
            ShowState();
        }
    }

    public bool HasValue
    {
        get => _statsSettings.HasValue;
        set
        {
            _statsSettings.HasValue = value;
            ShowState();
        }
    }

    /// <summary>The value is on its way.</summary>
    public bool IsWaiting
    {
        get => _statsSettings.IsWaiting;
        set
        {
            _statsSettings.IsWaiting = value;
            ShowState();
        }
    }

    /// <summary>Without a value, an icon shows in place of the placeholder.</summary>
    public bool UseOverrideIcon
    {
        get => _statsSettings.UseOverrideIcon;
        set
        {
            _statsSettings.UseOverrideIcon = value;
            ShowState();
        }
    }

    /// <summary>Shown in place of a missing value.</summary>
    public string OverrideText
    {
        get => _statsSettings.OverrideText;
        set
        {
            _statsSettings.OverrideText = value;
            ShowState();
        }
    }

    public bool IsHeightLight
    {
        get => _isHeightLight;
        set
        {
            _isHeightLight = value;
            if (_background.IsAlive()) _background.Color = value ? _highlightColor : _defaultColor;
        }
    }

    public Color HighlightColor
    {
        get => _highlightColor;
        set => (_highlightColor, IsHeightLight) = (value, _isHeightLight);
    }

    public Color DefaultColor
    {
        get => _defaultColor;
        set => (_defaultColor, IsHeightLight) = (value, _isHeightLight);
    }

    // Duration and missed distance are better when they are smaller.
    private bool IsLessBetter =>
        _statsSettings.StatType == StatsUiSettings.StatistickType.Time || VariableKey.EndsWith("shootPercentage", StringComparison.Ordinal);

    /// <summary>Shows how far the value is from an earlier one, or nothing when either is missing.</summary>
    public void Compare(float? earlier)
    {
        if (!_differenceText.IsAlive()) return;
        var isKnown = earlier >= 0 && _statsSettings is { HasValue: true, Value: >= 0 };
        _differenceText.Object.SetActive(isKnown);
        if (!isKnown) return;

        // Between the figures as the player reads them, or the three would not add up.
        var difference = (float)(StatisticText.Cut(_statsSettings, _statsSettings.Value) - StatisticText.Cut(_statsSettings, earlier!.Value));
        var written = StatisticText.WriteCut(stackalloc char[StatisticText.Longest], MathF.Abs(difference), Precision);
        var isSame = written.IndexOfAnyInRange('1', '9') < 0;
        _differenceText.Text = isSame ? "0" : $"{(difference < 0 ? '−' : '+')}{written}";
        _differenceText.Color = isSame ? _sameColor : _statsSettings.Value < earlier == IsLessBetter ? _gainColor : _lossColor;
    }

    /// <summary>Plays the animation of a gain for 1 and of a loss for -1.</summary>
    public void TriggerStatUpdateAnimation(int scoreSign)
    {
        if (_statsAnimator.IsAlive() && scoreSign is 1 or -1) _statsAnimator.SetTrigger(scoreSign > 0 ? "Add" : "Minus");
    }

    protected override void OnCreated()
    {
        _titleLocalizer = this.AuthoredOrChild(_titleLocalizer, "Title");
        _valueText = this.AuthoredOrChild(_valueText, "Stat");
        _spinner = this.AuthoredOrChild(_spinner, "Spinner");
        IsHeightLight = _isHeightLight;
        Settings = _statsSettings;
    }

    protected override void OnUpdate()
    {
        if (_counted >= 1) return;
        _counted = Mouse.WentDown(MouseButton.Left) ? 1 : MathF.Min(1, _counted + Time.UnscaledDelta / _countTime);
        ShowValue();
    }

    private static void Switch(Widget? widget, bool isShown)
    {
        if (widget.IsAlive()) widget.Object.SetActive(isShown);
    }

    private void ShowTitle()
    {
        if (!_titleLocalizer.IsAlive()) return;
        _titleLocalizer.Show(_statsSettings.TitleReference, _statsSettings.Title);
        _titleLocalizer.Object.SetActive(!_hideTitle);
    }

    private void ShowState()
    {
        var settings = _statsSettings;
        var hasValue = settings is { HasValue: true, Value: >= 0 };
        var showsIcon = !hasValue && settings is { IsWaiting: false, UseOverrideIcon: true };
        var showsText = !settings.IsWaiting && !showsIcon;
        Switch(_spinner, settings.IsWaiting);
        Switch(_overrideIcon, showsIcon);
        Switch(_valueText, showsText);
        Switch(_suffixText, showsText && hasValue && settings.UseSuffix);
        if (_suffixText.IsAlive()) _suffixText.SetText(settings.SuffixString.AsSpan().TrimStart());
        ShowValue();
    }

    private void ShowValue()
    {
        if (!_valueText.IsAlive()) return;
        if (_statsSettings is not { HasValue: true, Value: >= 0 })
        {
            _valueText.Text = UseOverrideIcon ? "N/A" : OverrideText;
            return;
        }

        var value = StatisticText.Shown(_statsSettings, _statsSettings.Value) * (1 - MathF.Pow(1 - _counted, 3));
        var number = StatisticText.WriteCut(stackalloc char[StatisticText.Longest], value, Precision);
        var point = number.IndexOf('.');
        var size = _valueText.FontSize;
        Span<char> text = stackalloc char[3 * StatisticText.Longest + PrefixString.Length];
        var length = 0;
        if (UsePrefix && PrefixString.Length > 0)
            text.TryWrite(CultureInfo.InvariantCulture, $"<size={size * _prefixScale:0.##}>{PrefixString}</size> ", out length);
        var rest = text[length..];
        var separator = _suffixScale >= DECIMAL_DOT_THRESHOLD ? '.' : ' ';
        int written;
        if (point < 0) rest.TryWrite($"{number}", out written);
        else rest.TryWrite(CultureInfo.InvariantCulture, $"{number[..point]}<size={size * _suffixScale:0.##}>{separator}{number[(point + 1)..]}</size>", out written);
        _valueText.SetText(text[..(length + written)]);
    }
}
