namespace Vantor.Engine;

public enum ControlState { Normal, Highlighted, Pressed, Selected, Disabled }

/// <summary>How a control shows its state on its target graphic.</summary>
public enum Transition { None, Tint }

/// <summary>The colours that a control lays over a graphic in each of its states.</summary>
public record struct StateColors(
    Color Normal, Color Highlighted, Color Pressed, Color Selected, Color Disabled,
    float Multiplier = 1, float Fade = 0.08f)
{
    /// <summary>A little darker when hovered, half gone when disabled.</summary>
    public static StateColors Default => new(
        Color.White, new Color(0.96f, 0.96f, 0.96f), new Color(0.78f, 0.78f, 0.78f), Color.White,
        new Color(0.78f, 0.78f, 0.78f, 0.5f));

    public static StateColors All(Color color) => new(color, color, color, color, color);

    public readonly Color Of(ControlState state)
    {
        var color = state switch
        {
            ControlState.Highlighted => Highlighted,
            ControlState.Pressed => Pressed,
            ControlState.Selected => Selected,
            ControlState.Disabled => Disabled,
            _ => Normal,
        };
        return Multiplier == 1 ? color : (color * Multiplier) with { A = color.A };
    }
}

/// <summary>A further graphic of a control with colours of its own, such as its text.</summary>
internal sealed record StateTint(Graphic Graphic, StateColors Colors);
