/*
 * Fills the message popup from one ErrorPopupData: icon, ring and texts first, then a row with one
 * button for each answer. The buttons are pooled in _buttons, where the answer at index i uses the
 * button at index i. The important answer's button is then moved to the end of the row and gets
 * the default focus, and the opening animation is triggered last.
 */
using Vantor.Game.Runtime;
using Vantor.Localization;
using Vantor.Scripts.UI;
using Vantor.UI;

namespace Vantor.Frontend;

/// <summary>Lays out a message with as many buttons as it has answers.</summary>
public sealed class MessageErrorPopUpView : Component
{
    [Authored] internal Image? _icon;
    [Authored] internal Sprite? _infoSprite;
    [Authored] internal Sprite? _errorSprite;

    /// <summary>Round the icon; errors light one segment.</summary>
    [Authored] internal BrokenRing? _ring;

    [Authored] internal Label _title = null!;
    [Authored] internal Label _message = null!;
    [Authored] internal Row _buttonLayoutGroup = null!;

    /// <summary>Sleeps, and is copied when a message has more answers than any before.</summary>
    [Authored] internal Button _buttonTemplate = null!;

    [Authored] internal Animator? _animator;
    private readonly List<Button> _buttons = [];

    public void UpdateLayout(ErrorMessage.ErrorPopupData message)
    {
        if (_icon.IsAlive() && _infoSprite is not null && _errorSprite is not null)
            _icon.Sprite = message.IsError ? _errorSprite : _infoSprite;
        if (_ring.IsAlive()) _ring.Lit = message.IsError ? 1 : 0;
        PageTexts.Show(_title, message.Title);
        PageTexts.Show(_message, message.Message);

        _buttonLayoutGroup.Object.SetActive(message.Buttons.Length > 0);
        // The loop below touches only as many buttons as there are answers, so the rest must be
        // hidden first: when one answer follows three, the second and third button stay hidden.
        foreach (var button in _buttons) button.Object.SetActive(false);
        for (var i = 0; i < message.Buttons.Length; i++)
        {
            // The pool grows by one at a time, so i never passes Count: with one button and three
            // answers, copies are added at i = 1 and i = 2.
            if (i == _buttons.Count) _buttons.Add(_buttonTemplate.Object.Copy(_buttonLayoutGroup.Object).Get<Button>()!);
            Show(_buttons[i], message.Buttons[i]);
        }
        // In whatever order the answers were given, the main one stands at the right and has the focus.
        var main = _buttons.ElementAtOrDefault(Array.FindIndex(message.Buttons, static answer => answer.IsImportant));
        // False sorts before true and the sort is stable, so the main button is moved last and the
        // others keep their order: A, B, C with A important becomes B, C, A. Without an important
        // answer FindIndex gives -1, main is null and the pool's order stands.
        foreach (var button in _buttons.OrderBy(button => button == main)) button.Transform.SiblingIndex = _buttonLayoutGroup.Transform.ChildCount - 1;
        if (Get<ControllerUIEventManager>() is { } focus)
        {
            focus.DefaultFocus = main.IsAlive() ? main.Object : _buttonLayoutGroup.Object;
            focus.SetDefault();
        }
        if (_animator.IsAlive()) _animator.SetTrigger("Opening");
    }

    private static void Show(Button button, ButtonData data)
    {
        button.Object.Name = data.Text;
        // The button may have served an earlier message, whose action would otherwise run along
        // with the new one.
        button.Clicked.RemoveAll();
        if (data.OnButtonPressed is { } action) button.Clicked.Add(action);
        if (button.GetInChildren<Label>(includeInactive: true) is { } label) PageTexts.Show(label, data.Text);
        if (button.Get<ErrorMessagePopUpButtonState>() is { } look) look.IsImportant = data.IsImportant;
        button.Object.SetActive(true);
    }
}
