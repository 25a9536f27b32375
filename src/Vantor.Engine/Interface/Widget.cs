namespace Vantor.Engine;

/// <summary>Base of every widget: a component that lives on an object of the interface.</summary>
public abstract class Widget : Component
{
    private LayoutRect? _rect;

    /// <summary>Where the object stands and how large it is.</summary>
    public LayoutRect Rect => _rect ??= this as LayoutRect ?? LayoutRect.Of(Object) ?? Object.Add<LayoutRect>();

    protected override void OnCreated() => _ = Rect;
}
