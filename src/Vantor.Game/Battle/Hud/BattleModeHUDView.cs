using System.Globalization;
using Vantor.Localization;
using Vantor.Online;
using Vantor.Player;
using Vantor.Records;
using Vantor.Session;
using static Vantor.Records.StatsUiSettings;

namespace Vantor.Battle;

/// <summary>Both scores, the level's main figure between them, and a bar that leans towards who leads.</summary>
public sealed class BattleModeHUDView : Component
{
    [Authored] internal Slider _slider = null!;
    [Authored] internal Label _countDown = null!;
    [Authored] internal LocalizeMultiLangStringEvent _info = null!;

    /// <summary>Holds the line and the countdown.</summary>
    [Authored] internal SceneObject _infoObject = null!;

    [Authored] internal ColorPaletteManager _paletteManager = null!;

    /// <summary>What takes the player's colour.</summary>
    [Authored] internal Graphic[] _localPlayerGraphics = [];

    [Authored] internal StatsHolderController _localPlayerStatsHolder = null!, _otherPlayerStatsHolder = null!, _centerStatsHolder = null!;
    [Authored] internal LayoutRect _surrendeRectTransform = null!;
    [Authored] internal SceneObject _surrenderKey = null!;

    /// <summary>The player's gains show for a moment before they count.</summary>
    public bool UseAnimation { get; set; }

    public static float GetNormalizedSliderValue(int left, int right)
    {
        (left, right) = (Math.Max(left, 0), Math.Max(right, 0));
        return left == right ? 0.5f : right < left ? 1 - right / (2f * left) : left / (2f * right);
    }

    public void Initialize(string localName, string otherName, bool isTime)
    {
        _slider.Value = 0.5f;
        _localPlayerStatsHolder.UpdateStat(ScoreOf(localName));
        _otherPlayerStatsHolder.UpdateStat(ScoreOf(otherName));
        _centerStatsHolder.UpdateStat(isTime
            ? new StatsUiSettings("Time remaining", StatKeys.TimeRemaining, 0, 0, StatistickType.Time, TimeUnitType.None)
            : new StatsUiSettings("Targets Remaining", StatKeys.TargetsRemaining, 0, 0, StatistickType.Default, ProcentileType.None));
        foreach (var graphic in _localPlayerGraphics) graphic.Color = _paletteManager.ActiveColorPalette.Mobile.WhiteColor;
    }

    /// <summary>For a finger it lies where the pause button would.</summary>
    public void PlaceSurrenderButton()
    {
        if (!Touches.AreUsedLast || MobileInputManager.Instance.GetAssignedInput(KeyAction.options) is not { } pause) return;
        _surrenderKey.SetActive(false);
        // It is wider, and grows away from the control beside it.
        _surrendeRectTransform.Pivot = new Vector2(0, 0.5f);
        _surrendeRectTransform.ScreenPosition = pause.Zone.ScreenPosition with { X = pause.Rect.X };
    }

    public void UpdatePlayerScores(int local, int other)
    {
        _localPlayerStatsHolder.UpdateStat(local, instantUpdate: !UseAnimation, updateView: false);
        _otherPlayerStatsHolder.UpdateStat(other, instantUpdate: false, updateView: false);
        _slider.Value = GetNormalizedSliderValue(local, other);
    }

    public void SetCenterValue(float value) => _centerStatsHolder.UpdateStat(value, instantUpdate: true, updateView: false);

    public void SetCenterValue(string text)
    {
        if (float.TryParse(text, CultureInfo.InvariantCulture, out var value)) SetCenterValue(value);
    }

    public void ShowInfoText(LocalizedString text)
    {
        _infoObject.SetActive(true);
        _info.Show(text);
    }

    public void HideInfoText() => _infoObject.SetActive(false);

    public void StartCountdown(double seconds)
    {
        _countDown.Object.SetActive(true);
        SetCountdownValue(seconds);
    }

    public void SetCountdownValue(double seconds) => _countDown.SetNumber(TimeSpan.FromSeconds(Math.Ceiling(seconds)), @"mm\:ss");

    public void EndCountDown() => _countDown.Object.SetActive(false);

    private static StatsUiSettings ScoreOf(string name) => new(true, PlayerNames.ForLabel(name), "", 0, 0, false, "", false, "");
}
