using System.Numerics;

namespace Vantor.Engine;

/// <summary>A property of an object that a clip can animate, and its value while no clip does.</summary>
public sealed record Channel(float Rest, Action<SceneObject, float> Apply)
{
    // ---- widgets of the interface; none of these disturbs the layout ----
    public static Channel Opacity { get; } = new(1, static (item, value) => Widget(item).Opacity = value);
    public static Channel Right { get; } = new(0, static (item, value) => Widget(item).Shift = Widget(item).Shift with { X = value });
    public static Channel Up { get; } = new(0, static (item, value) => Widget(item).Shift = Widget(item).Shift with { Y = value });
    public static Channel FillAmount { get; } = new(1, static (item, value) => item.Get<Image>()!.FillAmount = value);

    /// <summary>Segments of a broken ring.</summary>
    public static Channel Lit { get; } = new(0, static (item, value) => item.Get<BrokenRing>()!.Lit = value);

    // ---- any object ----
    public static Channel Scale { get; } = new(1, static (item, value) => item.Transform.LocalScale = new Vector3(value));

    /// <summary>Degrees clockwise on the screen.</summary>
    public static Channel Turn { get; } = new(0, static (item, value) => item.Transform.LocalEulerAngles = new Vector3(0, 0, -value));

    /// <summary>On above a half, off below.</summary>
    public static Channel Active { get; } = new(1, static (item, value) => item.SetActive(value > 0.5f));

    private static LayoutRect Widget(SceneObject item) => LayoutRect.Of(item)!;
}

/// <summary>How a value runs from one key to the next.</summary>
public enum Easing
{
    /// <summary>Quick off the mark, then settling: the game's usual way to move.</summary>
    Out,
    Linear,
    InOut,
    /// <summary>Stays until the next key.</summary>
    Step,
}
