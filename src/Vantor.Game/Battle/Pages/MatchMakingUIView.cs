/*
 * Drives the screen on which a player waits for an opponent. The setters for name, rating and best
 * score pass their values straight to one of the two cards, while ShowSearching switches the rest
 * between searching and found. No state is kept here: the active flags of the scene objects
 * themselves tell which of the two is showing.
 */
namespace Vantor.Battle;

/// <summary>The two players' cards, and what shows while one of them is still empty.</summary>
public sealed class MatchMakingUIView : Component
{
    [Authored] internal BattleModePlayerElement _localPlayerElement = null!;
    [Authored] internal BattleModePlayerElement _otherPlayerElement = null!;
    [Authored] internal SceneObject _spinner = null!;
    [Authored] internal SceneObject _titleObject = null!;
    [Authored] internal SceneObject _cancelButton = null!;

    /// <summary>Takes their place when the search is over.</summary>
    [Authored] internal SceneObject? _foundObject;

    [Authored] internal AudioClip? _foundSound;

    public bool SpinnerEnabled { get => _spinner.ActiveSelf; set => _spinner.SetActive(value); }
    public bool TitleEnabled { get => _titleObject.ActiveSelf; set => _titleObject.SetActive(value); }
    public bool CancelButtonEnabled { get => _cancelButton.ActiveSelf; set => _cancelButton.SetActive(value); }

    public void ShowSearching(bool isSearching)
    {
        // Must run before the next line, while the spinner still shows the previous state: the
        // sound marks the change from searching to found, and a second ShowSearching(false) stays
        // silent.
        if (SpinnerEnabled && !isSearching) Interface.Current.Sounds.Play(_foundSound);
        SpinnerEnabled = TitleEnabled = CancelButtonEnabled = isSearching;
        _foundObject.OrNone()?.SetActive(!isSearching);
    }

    public void SetLocalPlayerName(string? name) => _localPlayerElement.SetName(name);

    public void SetLocalPlayerRating(int rating, int? change = null) => _localPlayerElement.SetRankAndChange(rating, change);

    public void SetLocalPlayerBestScore(int score) => _localPlayerElement.SetBestScore(score);

    public void SetOtherPlayerName(string? name) => _otherPlayerElement.SetName(name);

    public void SetOtherPlayerRating(int rating, int? change = null) => _otherPlayerElement.SetRankAndChange(rating, change);

    public void SetOtherPlayerBestScore(int score) => _otherPlayerElement.SetBestScore(score);

    /// <summary>
    /// Resets the two cards alone; spinner, title, cancel button and found object stay as
    /// ShowSearching left them.
    /// </summary>
    public void Reset()
    {
        _localPlayerElement.Reset();
        _otherPlayerElement.Reset();
    }
}
