using Vantor.Localization;

namespace Vantor.Menus;

/// <summary>One of the day's timed gifts.</summary>
public sealed class FreeGoldCard : Component
{
    [Authored] internal Label _valueText = null!, _overlayText = null!;
    [Authored] internal SceneObject _nextUpUnderlay = null!, _claimedOverLay = null!, _waitTimeOverlay = null!;
    [Authored] internal Sprite _freeIcon = null!;
    [Authored] internal Image _borderImage = null!, _overlayIcon = null!;

    public enum FreeGoldCardState
    {
        None,
        NextUp,
        Claimed,
        Waiting,
    }

    public int Value
    {
        get;
        set
        {
            field = value;
            PageTexts.Show(_valueText, PageTexts.Format("+{0} Gold", Utils.ToFigure(value)));
        }
    }

    public FreeGoldCardState CurrentState
    {
        get;
        set => field = Show(value);
    }

    private FreeGoldCardState Show(FreeGoldCardState state)
    {
        if (!Enum.IsDefined(state)) throw new ArgumentOutOfRangeException(nameof(state), state, null);
        _borderImage.FrameColor = new Color(0.09f, 0.6f, 0.47f, 1);
        _overlayText.Color = new Color(0.08f, 0.72f, 0.57f, 1);
        _overlayIcon.Sprite = _freeIcon;
        _nextUpUnderlay.SetActive(state == FreeGoldCardState.NextUp);
        _claimedOverLay.SetActive(state == FreeGoldCardState.Claimed);
        _waitTimeOverlay.SetActive(state == FreeGoldCardState.Waiting);
        return state;
    }
}
