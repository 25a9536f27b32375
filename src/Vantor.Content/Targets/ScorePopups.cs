using System.Numerics;
using Vantor.Content.Look;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Player;
using Vantor.Targets;

namespace Vantor.Content.Targets;

/// <summary>The points that rise from a kill and fade: small and brief, so that they never hide the next target.</summary>
internal static class ScorePopups
{
    private const float LifeTime = 0.7f;

    /// <summary>Metres in a unit at the scaler's reference distance, where it is about one unit of the HUD.</summary>
    private const float UnitSize = 0.016f;

    private static readonly Asset<Gradient> _bonus = new(() => Gradient.Between(Palette.Text2, Palette.GoHover));

    private static readonly Asset<AnimationGraph> _rise = new(() => new AnimationGraph().Add("Rising", new Clip(LifeTime)
        .Move("", Channel.Opacity, Easing.Linear, (0, 1), (0.4f, 1), (LifeTime, 0))
        .Move(Channel.Up, (0, 0), (LifeTime, 18))));

    /// <summary>A head in a ring of sights.</summary>
    private static readonly Asset<Sprite> _headshot = new(() =>
    {
        const string Sign = "M5 12A7 7 0 1 0 19 12A7 7 0 1 0 5 12M12 2V7M12 17V22M2 12H7M17 12H22M12 11.9V12.1";
        return new LineDrawing(24).Lines(Sign, 4, Palette.Page.WithAlpha(0.75f)).Lines(Sign, 2, Palette.GoHover);
    });

    /// <summary>The sleeping template, below the object whose score it shows.</summary>
    public static ScoreDisplay AddScorePopup(this SceneObject item)
    {
        var popup = item.Child("Score popup");
        popup.SetActive(false);
        popup.Layer = Layers.Default;
        var canvas = popup.Add<Canvas>(c => c.IsInWorld = true).Size(160, 72);
        canvas.Rect.Pivot = new Vector2(0.5f, 0);
        popup.Transform.LocalScale = new Vector3(UnitSize);

        var score = AddText(canvas, Styles.Large).Bottom(16);
        var head = canvas.Image(_headshot, 24).Bottom(40).Hidden();
        var bonusLine = canvas.Child("Bonus").Hidden();
        var bonus = AddText(bonusLine, Styles.CaptionStrong).Bottom();
        foreach (var line in (Widget[])[score, head, bonusLine]) line.Object.Add<Animator>(animator => animator.Graph = _rise);

        popup.Add<TextToCamera>();
        popup.Add<ScreenSizeScaler>();
        popup.Add<waitAndDestroy>(remover => remover.WaitTime = LifeTime);
        return popup.Add<ScoreDisplay>(display =>
        {
            (display._scoreMesh, display._bonusMesh, display._gradient) = (score, bonus, _bonus);
            (display._headTranform, display._bonusTransfrom) = (head.Transform, bonusLine.Transform);
        });
    }

    private static Label AddText(Widget parent, TextStyle style)
    {
        var text = parent.Label("", style);
        (text.HasShadow, text.Wraps) = (true, false);
        return text;
    }
}
