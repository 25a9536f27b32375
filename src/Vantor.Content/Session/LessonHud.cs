/*
 * Builds two displays round the crosshair, each on a canvas of its own: a count that pops and
 * fades, and a pair of arrows with three lines of text. Either method makes the widgets first and
 * then hands them to the component that drives them. What comes back differs: the combo returns
 * its tracker, the directions return the indicator itself.
 */
using System.Numerics;
using Vantor.Content.Look;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Session;

namespace Vantor.Content.Session;

/// <summary>What only some levels show round the crosshair.</summary>
internal static class LessonHud
{
    /// <summary>
    /// Idle keeps the count invisible until Start. Add replays the swelling from 1.25 down to 1 at
    /// full opacity, and Ended stays opaque for 0.3 seconds before it fades out by 0.6.
    /// </summary>
    private static readonly Asset<AnimationGraph> _comboMotion = new(() => new AnimationGraph()
        .Add("Idle", new Clip(0.01f).Move(Channel.Opacity, (0, 0)))
        .Add("Begun", new Clip(0.18f).Move(Channel.Opacity, (0, 0), (0.06f, 1)).Move(Channel.Scale, (0, 1.4f), (0.18f, 1)))
        .Add("Grown", new Clip(0.18f).Move(Channel.Opacity, (0, 1)).Move(Channel.Scale, (0, 1.25f), (0.18f, 1)))
        .Add("Ended", new Clip(0.6f).Move(Channel.Scale, (0, 1)).Move("", Channel.Opacity, Easing.InOut, (0, 1), (0.3f, 1), (0.6f, 0)))
        .On("Start", to: "Begun").On("Add", to: "Grown").On("Stop", to: "Ended"));

    /// <summary>
    /// The same stroke twice: 2.5 wide over 4 wide leaves a rim of 0.75 on either side.
    /// </summary>
    private static readonly Asset<Sprite> _arrow = new(() => new LineDrawing(24).Lines("M8 4l8 8-8 8", 4, Palette.Page.WithAlpha(0.5f)).Lines("M8 4l8 8-8 8", 2.5f));

    /// <summary>Counts kills in a row, for levels that reward them.</summary>
    public static ComboTracker AddCombo(SceneBuilder scene)
    {
        var count = scene.Canvas("Combo").Label("", Styles.Large with { Weight = FontWeight.Bold }).Centre(36, 26).Named("Count");
        // Pivoting on the left edge keeps the number's beginning in place when it gains a digit.
        count.Rect.Pivot = new Vector2(0, 0.5f);
        count.HasShadow = true;
        count.HudElement(UIElementID.ComboDisplay);
        var tracker = scene.Add<ComboTracker>("Combo tracker");
        var animator = count.Object.Add<Animator>(a => a.Graph = _comboMotion);
        count.Object.Add<ComboDisplay>(display =>
        {
            (display._comboTracker, display._countText, display._animator) = (tracker, count, animator);
        });
        return tracker;
    }

    /// <summary>Tells which way a target went and how well the player followed, for lessons in strafing.</summary>
    public static UIDirectionIndicator AddDirections(SceneBuilder scene)
    {
        var area = scene.Canvas("Directions").Child("Directions");
        var left = area.Image(_arrow, 64).Centre(-210).Named("Left");
        // The drawing points right, so the left arrow is the same one mirrored.
        left.Transform.LocalScale = new Vector3(-1, 1, 1);
        var right = area.Image(_arrow, 64).Centre(210).Named("Right");

        // Above the target, where there is only sky behind them.
        var title = Text("Title", Styles.Headline, -176);
        var mode = Text("Mode", Styles.Title, -134);
        var score = Text("Score", Styles.Title, -100);
        return area.Object.Add<UIDirectionIndicator>(indicator =>
        {
            (indicator._leftCanvas, indicator._rightCanvas) = (left, right);
            (indicator._titleCanvas, indicator._modeCanvas, indicator._scoreCanvas) = (title, mode, score);
            indicator._scoreColors = [Palette.Loss, Palette.Text3, Palette.Text2, Palette.Go];
        });

        // Offsets count downwards: -176 puts the title highest, then the mode at -134 and the
        // score at -100.
        Label Text(string name, TextStyle style, float down)
        {
            var label = area.Label("", style).Centre(0, down).Named(name);
            label.HasShadow = true;
            return label;
        }
    }
}
