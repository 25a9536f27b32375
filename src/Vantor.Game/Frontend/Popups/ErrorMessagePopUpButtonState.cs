/*
 * Switches a button between two authored sets of visuals. Setting IsImportant to a new value
 * stores it and lets ApplyState write the matching ButtonState: objects on and off, then the
 * button's transition, target and colours, then the label's colour. Validate finds the button that
 * all this is written to.
 */
namespace Vantor.Scripts.UI;

/// <summary>Gives a button one of two looks: the usual one, or that of the answer most players will want.</summary>
public sealed class ErrorMessagePopUpButtonState : Component
{
    /// <summary>The one on the same object, unless set.</summary>
    [Authored] internal Button _button = null!;

    [Authored] internal ButtonState _defaultState = new();
    [Authored] internal ButtonState _importantState = new();
    [Authored] internal bool _isImportant;

    public bool IsImportant
    {
        get => _isImportant;
        set
        {
            // An equal value applies nothing, so the look set up beforehand stands until the first
            // real change.
            if (_isImportant == value) return;
            _isImportant = value;
            ApplyState();
        }
    }

    public void ToggleState() => IsImportant = !_isImportant;

    protected override void Validate()
    {
        _button = _button.OrNone() ?? Get<Button>()!;
        if (!_button.IsAlive()) Log.Error("ButtonMultiState >> Failed to find Button!");
    }

    private void ApplyState()
    {
        var state = _isImportant ? _importantState : _defaultState;
        // Enabling goes first, so an object in both lists ends up hidden. One in neither list
        // keeps its state: what one look shows, the other must list as disabled.
        foreach (var item in state.EnabledGraphics) item.SetActive(true);
        foreach (var item in state.DisabledGraphics) item.SetActive(false);
        _button.Transition = state.Transition;
        _button.Target = state.TargetGraphic;
        _button.Colors = state.Colors;
        if (_button.GetInChildren<Label>(includeInactive: true) is { } label) label.Color = state.TextColor;
    }

    public sealed class ButtonState
    {
        public List<SceneObject> EnabledGraphics = [];
        public List<SceneObject> DisabledGraphics = [];
        public Transition Transition = Transition.Tint;
        public Graphic? TargetGraphic;
        public StateColors Colors = StateColors.Default;
        public Color TextColor = Color.White;
    }
}
