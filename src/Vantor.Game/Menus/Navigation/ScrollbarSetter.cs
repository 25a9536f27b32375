namespace Vantor.UI;

/// <summary>Puts a scroll bar back to one place whenever it comes or goes.</summary>
public sealed class ScrollbarSetter : Component
{
    [Authored] internal bool _allowOnValidate;
    [Authored] internal float _initialValue = 1;
    [Authored] internal ScrollBar? _scrollbar;

    public void SetScroillbar()
    {
        _scrollbar = _scrollbar.OrNone() ?? Get<ScrollBar>()!;
        _scrollbar.Value = _initialValue;
        // Laying out may move the bar again.
        Interface.UpdateLayout();
        _scrollbar.Value = _initialValue;
    }

    protected override void Validate()
    {
        if (_allowOnValidate) SetScroillbar();
    }

    protected override void OnCreated() => SetScroillbar();

    protected override void OnEnabled() => SetScroillbar();

    protected override void OnDisabled() => SetScroillbar();
}
