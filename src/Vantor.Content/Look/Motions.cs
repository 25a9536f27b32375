using Vantor.Engine;

namespace Vantor.Content.Look;

/// <summary>How things come into view. None of it ever holds up the player's input.</summary>
public static class Motions
{
    public static readonly Asset<AnimationGraph> Page = new(() => new AnimationGraph().Add("Opening", new Clip(0.16f)
        .Move(Channel.Opacity, (0, 0), (0.16f, 1))
        .Move(Channel.Up, (0, -12), (0.16f, 0))));

    public static readonly Asset<AnimationGraph> Popup = new(() => new AnimationGraph().Add("Opening", new Clip(0.18f)
        .Move(Channel.Opacity, (0, 0), (0.18f, 1))
        .Move(Channel.Scale, (0, 0.96f), (0.18f, 1)))
        .On("Opening", to: "Opening"));

    /// <summary>For what only shows when something takes its time: longer than a usual start or load does on a busy machine.</summary>
    public static readonly Asset<AnimationGraph> Late = new(() => new AnimationGraph().Add("Opening", new Clip(0.55f)
        .Move(Channel.Opacity, (0, 0), (0.4f, 0), (0.55f, 1))));

    /// <summary>Swells when gold comes, and shrinks when some goes.</summary>
    public static readonly Asset<AnimationGraph> Purse = new(() => new AnimationGraph().Triggers("Gain", "Spend").Add("Still")
        .Add("Gain", new Clip(0.4f).Move(Channel.Scale, (0, 1), (0.1f, 1.12f), (0.4f, 1))).On("Gain", to: "Gain").After("Gain", to: "Still")
        .Add("Spend", new Clip(0.3f).Move(Channel.Scale, (0, 1), (0.08f, 0.92f), (0.3f, 1))).On("Spend", to: "Spend").After("Spend", to: "Still"));

    /// <summary>The loading ring: the only thing that moves for ever.</summary>
    public static readonly Asset<AnimationGraph> Waiting = new(() => new AnimationGraph().Add("Turning",
        new Clip(1.2f, loops: true).Move("", Channel.Turn, Easing.Linear, (0, 0), (1.2f, 360))));

    /// <summary>Plays a graph on the widget from the start whenever it is switched on, also while the game stands still.</summary>
    public static T ComesIn<T>(this T widget, AnimationGraph graph) where T : Widget
    {
        widget.Object.Add<Animator>(animator => (animator.Graph, animator.IgnoresTimeScale) = (graph, true));
        return widget;
    }
}
