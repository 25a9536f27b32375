using Vantor.Game.Runtime;

namespace Vantor.Frontend;

/// <summary>Opens the message popup for whoever calls for it, and tells the caller when it has closed.</summary>
public sealed class MessageErrorPopUpController : Component
{
    [Authored] internal MessageErrorPopUpView _view = null!;
    [Authored] internal UIElement _self = null!;
    private Action? _onPopUpClosed;

    /// <summary>Begins to listen. Called when the popup has registered with the menu, for then it goes to sleep.</summary>
    public void OnRegister() => Bus.Listen<ErrorMessage.ErrorPopupData>(EventNames.SHOW_ERROR_POPUP, this, ShowErrorPopUp);

    private void ShowErrorPopUp(ErrorMessage.ErrorPopupData message)
    {
        _onPopUpClosed = message.PopupClosed;
        MenuController.Instance.OrNone()?.PushPopupElement(_self.ID);
        _view.UpdateLayout(message);
    }

    protected override void OnDisabled() => _onPopUpClosed?.Invoke();
}
