/*
 * Keeps a player's name, scores, rating and rating change and shows them on a card, several parts
 * of which may be missing. The setters store a value and draw it at once, and on enabling
 * UpdateView sets colour and label by player type and draws the stored figures again. Rating and
 * change go through SetRankAndChange together. ApplyChangeToRank then counts the change into the
 * rating on the display alone, leaving the stored values as they were.
 */
using System.Globalization;
using Vantor.Localization;
using Vantor.Menus;
using Vantor.Online;
using Vantor.Session;

namespace Vantor.Battle;

/// <summary>A player's card. A figure below 0 is not known, and its part stays hidden.</summary>
public sealed class BattleModePlayerElement : Component
{
    private const string DefaultName = "Player Name";

    [Authored] internal MobileUtils.BattleModePlayerType _type;
    [Authored] internal LocalizeMultiLangStringEvent _labelText = null!;
    [Authored] internal Label _nameText = null!;
    [Authored] internal Label? _scoreText;
    [Authored] internal Graphic? _scoreIcon;
    [Authored] internal SceneObject? _bestScoreObject;
    [Authored] internal Label? _bestScoreText;
    [Authored] internal Graphic? _bestScoreIcon;
    [Authored] internal SceneObject _eloObject = null!;
    [Authored] internal Graphic? _eloIcon;
    [Authored] internal Label? _rankText;
    [Authored] internal Label? _changeText;
    [Authored] internal NumberCounter? _rankNumberCounter;
    [Authored] internal NumberCounter? _changeNumberCounter;
    [Authored] internal LocalizedString _playerStringRef = new();
    [Authored] internal LocalizedString _opponentStringRef = new();
    [Authored] internal ColorSettingScriptableObject _colorSetting = null!;

    /// <summary>Lies over the portrait while there is nobody.</summary>
    [Authored] internal SceneObject? _emptySeat;

    private string _name = DefaultName;
    private int _score = -1, _bestScore = -1, _eloRank = -1;
    /// <summary>
    /// Null means that there is no change to show and hides its text, while 0 is shown as +0 in the
    /// neutral colour.
    /// </summary>
    private int? _eloRankChange;

    /// <summary>Raised with the rating that the card stands for, also once a change is applied.</summary>
    [field: Authored] public IntEvent RatingShown { get; } = new();

    public MobileUtils.BattleModePlayerType Type => _type;
    public string Name { get => _name; set => SetName(value); }
    public int Score { get => _score; set => SetScore(value); }
    public int BestScore { get => _bestScore; set => SetBestScore(value); }
    public int EloRank { get => _eloRank; set => SetRank(value); }
    public int? EloRankChange { get => _eloRankChange; set => SetRankChange(value); }

    /// <summary>What the rating can really move by: it ends at 0.</summary>
    private int PossibleChange => Math.Max(_eloRankChange ?? 0, -Math.Max(_eloRank, 0));

    /// <summary>
    /// A rating below 0 reads as 0. Above 9999 a space parts the thousands: 12345 becomes "12 345",
    /// while 9999 stays "9999".
    /// </summary>
    public static string GetEloRatingString(int rating) => Math.Max(rating, 0).ToString(rating > 9999 ? "### ##0" : "#####0", CultureInfo.InvariantCulture);

    public void SetName(string? name) => PlayerNames.Show(_nameText, _name = name ?? "");

    /// <summary>
    /// The label's own object serves as the part to hide, whereas the best score has a separate
    /// object for that.
    /// </summary>
    public void SetScore(int score) => ShowScore(_scoreText, _scoreText.OrNone()?.Object, _score = score);

    public void SetBestScore(int score) => ShowScore(_bestScoreText, _bestScoreObject, _bestScore = score);

    public void SetRank(int rank) => SetRankAndChange(rank, _eloRankChange);

    public void SetRankChange(int? change) => SetRankAndChange(_eloRank, change);

    public void SetRankAndChange(int rank, int? change)
    {
        (_eloRank, _eloRankChange) = (rank, change);
        // Stands before the return below, so that a card without rating labels also shows whether
        // its seat is taken.
        _emptySeat.OrNone()?.SetActive(rank < 0);
        // Unless both labels are there, nothing more is drawn and RatingShown is not raised,
        // though the values are already stored.
        if (!_rankText.IsAlive() || !_changeText.IsAlive()) return;

        _eloObject.SetActive(rank >= 0);
        _changeText.Object.SetActive(change is not null);
        if (_rankNumberCounter.IsAlive() && _changeNumberCounter.IsAlive())
        {
            // Set without counting, as the figures from which ApplyChangeToRank starts to count.
            _rankNumberCounter.SetNumber(Math.Max(rank, 0), count: false);
            _changeNumberCounter.SetNumber(PossibleChange, count: false);
        }
        _rankText.Text = GetEloRatingString(rank);
        // The sign is written apart from the absolute value, because GetEloRatingString would turn
        // a negative number into 0.
        _changeText.Text = (change < 0 ? "-" : "+") + GetEloRatingString(Math.Abs(change ?? 0));
        _changeText.Color = change > 0 ? _colorSetting.PositiveColor : change < 0 ? _colorSetting.NegativeColor : _colorSetting.NeutralColor;
        if (rank >= 0) RatingShown.Raise(rank);
    }

    /// <summary>Lets the change count over into the rating, once.</summary>
    public void ApplyChangeToRank()
    {
        if (!_rankNumberCounter.IsAlive() || !_changeNumberCounter.IsAlive() || PossibleChange == 0) return;
        // With a rating of 10 and a change of -16, PossibleChange is -10, so the rating counts
        // down to 0 and not to -6. As _eloRank is not altered, a second call ends on the same
        // figure instead of adding the change again.
        _rankNumberCounter.SetNumber(_eloRank + PossibleChange, count: true);
        _changeNumberCounter.SetNumber(0, count: true);
        RatingShown.Raise(_eloRank + PossibleChange);
    }

    /// <summary>
    /// Puts back the name and the score; best score, rating and change keep their values and are
    /// only drawn again.
    /// </summary>
    public void Reset()
    {
        UpdateView();
        (Name, Score) = (DefaultName, -1);
    }

    protected override void OnEnabled() => UpdateView();

    /// <summary>
    /// A score of 0 is a real one and is shown; only below 0 is the text emptied and the part
    /// hidden. Either argument may be missing.
    /// </summary>
    private static void ShowScore(Label? text, SceneObject? part, int score)
    {
        text.OrNone()?.Text = score < 0 ? "" : Utils.ToFigure(score);
        part.OrNone()?.SetActive(score >= 0);
    }

    /// <summary>
    /// Ends by assigning the stored figures to their own properties, because the setters do the
    /// drawing. The name is not drawn again here.
    /// </summary>
    private void UpdateView()
    {
        var (color, label) = _type switch
        {
            MobileUtils.BattleModePlayerType.Player => (_colorSetting.PlayerColor, _playerStringRef),
            MobileUtils.BattleModePlayerType.Opponent => (_colorSetting.OpponentColor, _opponentStringRef),
            _ => throw new ArgumentOutOfRangeException(nameof(Type), _type, null),
        };
        foreach (var icon in (ReadOnlySpan<Graphic?>)[_scoreIcon, _bestScoreIcon, _eloIcon]) icon.OrNone()?.Color = color;
        _labelText.Show(label);
        (Score, BestScore, EloRank) = (_score, _bestScore, _eloRank);
    }
}
