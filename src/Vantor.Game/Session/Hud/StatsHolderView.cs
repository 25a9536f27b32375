using Vantor.Localization;
using Vantor.Records;

namespace Vantor.Session;

/// <summary>
/// Shows one statistic: title, value with its unit, and a placeholder, icon or spinner while there is no value. A change
/// can be shown first for a moment; the value then follows.
/// </summary>
public sealed class StatsHolderView : Component
{
    [Authored] internal TypeOfTitle _typeOfTitle;
    [Authored] internal StatsUiSettings _statsSettings = new();
    [Authored] internal LocalizeMultiLangStringEvent? _titleLocalizer;
    [Authored] internal Image? _titleIcon;
    [Authored] internal List<Sprite> _iconSprites = []; // plain number, time, percentage, custom
    [Authored] internal bool _useCustomSprite;
    [Authored] internal Label? _valueText;
    [Authored] internal Label? _suffixText;
    [Authored] internal Image? _overrideIcon;
    [Authored] internal BrokenRing? _spinner;
    [Authored] internal Label? _animationValueText; // the change
    [Authored] internal float _animationTime; // seconds until the value follows its change; 0 for at once
    [Authored] internal float _animationFadeTime; // seconds in which the change fades after that
    [Authored] internal string? _gainSign; // the statistic's own prefix without one
    [Authored] internal Color _gainColor = Color.White;
    [Authored] internal Color _lossColor = Color.White;
    private bool _titleNeedUpdate = true;
    private bool _doesAnimationUpdateViewComponents;
    private float? _activeValue;
    private float _animationTimer = float.PositiveInfinity;

    public enum TypeOfTitle
    {
        Text,
        Icon,
        None,
    }

    public StatsUiSettings StatsSettings => _statsSettings;

    public string Title
    {
        get => _statsSettings.Title;
        set
        {
            _statsSettings.Title = value;
            ShowTitle();
        }
    }

    /// <summary>Pushes a value. The one last pushed changes nothing.</summary>
    public void UpdateStat(float? value, bool instantUpdate, bool updateView)
    {
        if (value == _activeValue) return;
        _activeValue = value;
        if (instantUpdate || _animationTime <= 0)
            ApplyValue(updateView);
        else
            ShowChange(updateView);
    }

    /// <summary>Shows another statistic.</summary>
    public void InitializeSettings(StatsUiSettings settings)
    {
        _statsSettings = settings;
        _activeValue = settings.Value;
        _titleNeedUpdate = true;
        ApplyValue(updateView: true);
    }

    public void StopAnimationAndSetStat()
    {
        _animationTimer = float.PositiveInfinity;
        if (_animationValueText.IsAlive()) _animationValueText.Object.SetActive(false);
        ApplyValue(updateView: false);
    }

    /// <summary>The view that was authored for a part of a cell, or else the one on the part's own object.</summary>
    internal static StatsHolderView For(Component part, StatsHolderView? authored)
    {
        var view = authored.OrNone() ?? part.Get<StatsHolderView>();
        if (!view.IsAlive()) Log.Error("StatsHolderController >> Failed to find view!");
        return view!;
    }

    protected override void OnCreated() => Bus.Listen<int>(EventNames.ON_END_GAME, this, _ => StopAnimationAndSetStat());

    protected override void OnEnabled() => StopAnimationAndSetStat();

    protected override void OnUpdate()
    {
        if (_animationTimer > _animationTime + _animationFadeTime) return;
        var wasShowingChange = _animationTimer < _animationTime;
        _animationTimer += Time.Delta;
        if (wasShowingChange && _animationTimer >= _animationTime) ApplyValue(_doesAnimationUpdateViewComponents);
        if (!_animationValueText.IsAlive()) return;
        var left = 1 - Maths.InverseLerp(_animationTime, _animationTime + _animationFadeTime, _animationTimer);
        _animationValueText.Rect.Opacity = left;
        if (left <= 0) _animationValueText.Object.SetActive(false);
    }

    private void ShowChange(bool updateView)
    {
        // Further changes add up until the value has followed.
        if (_animationTimer >= _animationTime) _animationTimer = 0;
        _doesAnimationUpdateViewComponents = updateView;
        if (!_animationValueText.IsAlive()) return;

        var change = _activeValue - _statsSettings.Value;
        var isLoss = change is null or < 0;
        Span<char> text = stackalloc char[StatisticText.Longest];
        _animationValueText.SetText(StatisticText.Write(text, _statsSettings, _activeValue > 0 ? MathF.Abs(change!.Value) : 0, isLoss ? "-" : _gainSign));
        _animationValueText.Color = isLoss ? _lossColor : _gainColor;
        _animationValueText.Rect.Opacity = 1;
        _animationValueText.Object.SetActive(true);
    }

    private void ApplyValue(bool updateView)
    {
        _statsSettings.Value = _activeValue ?? -1;
        _statsSettings.HasValue = _activeValue >= 0;
        if (updateView) SetAllStatsViewComponents();
        if (_suffixText.IsAlive()) ShowSuffix(_suffixText, _statsSettings is { HasValue: true, UseSuffix: true } ? _statsSettings.SuffixString : "");
        if (!_valueText.IsAlive()) return;
        Span<char> text = stackalloc char[StatisticText.Longest];
        _valueText.SetText(StatisticText.Write(text, _statsSettings, _activeValue));
    }

    /// <summary>The unit stands apart as the layout has it, and takes no room when there is none.</summary>
    private static void ShowSuffix(Label label, string suffix)
    {
        label.SetText(suffix.AsSpan().TrimStart());
        label.Object.SetActive(suffix.Length > 0);
    }

    private void SetAllStatsViewComponents()
    {
        if (_titleNeedUpdate) ShowTitle();

        var settings = _statsSettings;
        settings.SetValueTextFormat();
        var showsValue = settings.HasValue ? !settings.IsWaiting : !settings.UseOverrideIcon;
        if (_valueText.IsAlive()) _valueText.Object.SetActive(showsValue);
        if (_spinner.IsAlive()) _spinner.Object.SetActive(!showsValue && settings.IsWaiting);
        if (_overrideIcon.IsAlive()) _overrideIcon.Object.SetActive(!showsValue && !settings.IsWaiting && settings.UseOverrideIcon);
    }

    private void ShowTitle()
    {
        _titleNeedUpdate = false;
        if (_titleLocalizer.IsAlive())
        {
            _titleLocalizer.Show(_statsSettings.TitleReference, _statsSettings.Title);
            _titleLocalizer.Object.SetActive(_typeOfTitle == TypeOfTitle.Text);
        }
        if (!_titleIcon.IsAlive()) return;
        var kind = (int)_statsSettings.StatType;
        if (!_useCustomSprite) _titleIcon.Sprite = kind < _iconSprites.Count ? _iconSprites[kind] : null;
        _titleIcon.Object.SetActive(_typeOfTitle == TypeOfTitle.Icon && _titleIcon.Sprite is not null);
    }
}
