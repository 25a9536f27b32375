/*
 * Fills the page after a battle and keeps its message box and buttons in step with one state.
 * Initialize writes names, scores, result and reason, then sets the Default state. Later changes
 * go through SetButtonState, which picks a message, shows or hides the box and enables the
 * buttons. Initialize also keeps the opponent's plain name, from which each state change builds
 * the coloured one, so it has to run before a state whose message names the opponent.
 */
using Vantor.Localization;
using Vantor.Online;
using Vantor.Services;

namespace Vantor.Battle;

/// <summary>The texts and the two buttons of the page after a battle.</summary>
public sealed class BattleModeEndScreenView : Component
{
    [Authored] internal VantorColorPalette _color = null!;
    [Authored] internal Label _localPlayerName = null!, _localPlayerScore = null!, _otherPlayerName = null!, _otherPlayerScore = null!;
    [Authored] internal LocalizeMultiLangStringEvent _resultText = null!, _modeName = null!, _modeDifficulty = null!;
    [Authored] internal LocalizedString _victoryString = new(), _drawString = new(), _defeatString = new();
    [Authored] internal LocalizedString _rematchRequestedString = new(), _requestingRematchString = new(), _otherLeftString = new();
    [Authored] internal SceneObject _textBox = null!;
    [Authored] internal LocalizeMultiLangStringEvent _textBoxStringEvent = null!;
    [Authored] internal BattleModeButtonView _rematchButtonView = null!, _newBattleButtonView = null!;

    /// <summary>Says how the result came about.</summary>
    [Authored] internal Label? _reasonText;

    [Authored] internal Image? _modePicture;

    private string _otherName = "";
    private ButtonStates _buttonState;

    /// <summary>
    /// Default shows no box, and the others have a message each. Only OtherLeft disables the
    /// rematch button, and only RequestingRematch the button for a new battle.
    /// </summary>
    public enum ButtonStates
    {
        Default,
        RematchRequested,
        RequestingRematch,
        OtherLeft,
    }

    /// <summary>The opponent's name in colour, for the texts of the box.</summary>
    public string OtherPlayer { get; private set; } = "";

    public ButtonStates ButtonState { get => _buttonState; set => SetButtonState(value); }

    /// <summary>
    /// Takes the result as the caller decided it and does not compare scores for it. A null
    /// nickname becomes empty text, and a disconnected opponent's score reads "-". An undefined
    /// result throws after names and scores have been written.
    /// </summary>
    public void Initialize(BattleModePlayData.PlayerData local, BattleModePlayData.PlayerData other, BattleResult result)
    {
        PlayerNames.Show(_localPlayerName, local.Nickname ?? "");
        PlayerNames.Show(_otherPlayerName, _otherName = other.Nickname ?? "");
        (_localPlayerScore.Text, _otherPlayerScore.Text) = (Utils.ToFigure(local.Score), other.Disconnected ? "-" : Utils.ToFigure(other.Score));
        var (text, color) = result switch
        {
            BattleResult.Victory => (_victoryString, _color.Mobile.PositiveTextColor),
            BattleResult.Defeat => (_defeatString, _color.Mobile.NegativeTextColor),
            BattleResult.Draw => (_drawString, _color.Mobile.NeutralTextColor),
            _ => throw new ArgumentOutOfRangeException(nameof(result), result, null),
        };
        _resultText.Show(text);
        _resultText.Get<Label>()!.Color = color;
        if (_reasonText.IsAlive()) PageTexts.Show(_reasonText, ReasonOf(local, other));
        SetButtonState(ButtonStates.Default);
    }

    /// <summary>Nothing, for a battle that ended before its mode was drawn.</summary>
    public void SetLevelData(LocalizedString? modeName, LocalizedString? difficulty, Sprite? picture = null)
    {
        _modeName.Show(modeName);
        _modeDifficulty.Show(difficulty);
        _modePicture.OrNone()?.Sprite = picture;
        // Hidden when there is no picture, so that no empty image is left standing.
        _modePicture.OrNone()?.Object.SetActive(picture is not null);
    }

    public void SetButtonState(ButtonStates state)
    {
        // Chosen first, so that an undefined state throws before the field or the page has
        // changed.
        var message = state switch
        {
            ButtonStates.Default => null,
            ButtonStates.RematchRequested => _rematchRequestedString,
            ButtonStates.RequestingRematch => _requestingRematchString,
            ButtonStates.OtherLeft => _otherLeftString,
            _ => throw new ArgumentOutOfRangeException(nameof(state), state, null),
        };
        _buttonState = state;
        var red = _color.Mobile.RedColor.WithAlpha(1);
        // Rebuilt before the message is shown, because the view passes itself as the message's
        // argument and the text can read OtherPlayer from it. Each part is written as two hex
        // digits: bytes of 255, 64 and 64 give FF4040, followed by a fixed FF for full opacity.
        OtherPlayer = $"<color=#{Color.Byte(red.R):X2}{Color.Byte(red.G):X2}{Color.Byte(red.B):X2}FF>{_otherName}</color>";
        message?.Arguments = [this];
        _textBox.SetActive(message is not null);
        _textBoxStringEvent.Show(message);

        // A rematch that is asked for leads the page.
        _newBattleButtonView._battleButton.Rect.Opacity = state == ButtonStates.RematchRequested ? 0.3f : 1;
        (_rematchButtonView.Enabled, _newBattleButtonView.Enabled) = (state != ButtonStates.OtherLeft, state != ButtonStates.RequestingRematch);
    }

    /// <summary>
    /// Goes by surrender, then disconnection, then score, so a score is mentioned only if both
    /// stayed to the end. Equal scores are caught before the last case, which therefore never has a
    /// difference of 0: 12 to 9 gives 3 ahead, 9 to 12 gives 3 behind.
    /// </summary>
    private static string ReasonOf(BattleModePlayData.PlayerData local, BattleModePlayData.PlayerData other) =>
        local.Surrendered ? "You surrendered"
        : other.Surrendered ? "Your opponent surrendered"
        : other.Disconnected ? "Your opponent left"
        : local.Score == other.Score ? "Not a point between you"
        : PageTexts.Format(local.Score > other.Score ? "{0} ahead" : "{0} behind", Utils.ToFigure(Math.Abs(local.Score - other.Score)));
}
