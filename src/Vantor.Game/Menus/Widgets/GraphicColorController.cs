namespace Vantor.Menus;

/// <summary>Colours a graphic by what the pointer does, as a button colours its own.</summary>
public sealed class GraphicColorController : Component, IPointerTarget
{
    [Authored] internal Graphic _graphic = null!;
    [Authored] internal StateColors _colors = StateColors.Default;

    public void OnHoverEnter() => _graphic.Color = _colors.Highlighted;

    public void OnPressed() => _graphic.Color = _colors.Pressed;

    public void OnHoverExit() => _graphic.Color = _colors.Normal;

    bool IPointerTarget.OnPointer(in PointerEvent e)
    {
        if (e.Kind == PointerEventKind.Enter) OnHoverEnter();
        else if (e.Kind == PointerEventKind.Press) OnPressed();
        else if (e.Kind == PointerEventKind.Exit) OnHoverExit();
        return false;
    }

    protected override void OnEnabled() => OnHoverExit();

    protected override void OnDisabled() => OnHoverExit();
}
