using System.Numerics;
using Vantor.Content.Look;
using Vantor.Engine;
using Vantor.Modes;
using Vantor.Session;

namespace Vantor.Content.Modes;

/// <summary>The cards of an assessment's levels: large between the levels, and in play a small plate at the top left.</summary>
internal static class AssessmentBoard
{
    private const float CardHeight = 20, SmallWidth = 136, LargeWidth = 250, LargeScale = 1.8f;
    private const string Cards = "Board/Cards";

    /// <summary>Above a half the cards stand in the middle, with their names.</summary>
    private static readonly Channel _focus = new(1, static (item, value) =>
    {
        var (cards, isLarge) = (item.Get<Image>()!, value > 0.5f);
        (isLarge ? cards.Centre(0, -40) : cards.TopLeft(40, 24)).Width(isLarge ? LargeWidth : SmallWidth);
        item.Transform.LocalScale = new Vector3(isLarge ? LargeScale : 1);
        foreach (var card in item.GetAllInChildren<AssessmentSubLevelHUD>()) card._modeText.Object.SetActive(isLarge);
    });

    private static readonly Asset<AnimationGraph> _board = new(() => new AnimationGraph().Bools("focus")
        .Add("Between levels", new Clip(0.5f).Move(Cards, _focus, (0, 1)).Move("Board", Channel.Opacity, (0, 0), (0.15f, 0), (0.5f, 1)))
        .Add("In play", new Clip(0.5f).Move(Cards, _focus, (0, 0)).Move("Board/Title", Channel.Opacity, (0, 0)))
        .When(static board => !board.GetBool("focus"), to: "In play", from: "Between levels")
        .When(static board => board.GetBool("focus"), to: "Between levels", from: "In play"));

    private static readonly Asset<AnimationGraph> _card = new(() => new AnimationGraph().Bools("Highlight", "Post")
        .Add("To come", new Clip(0.01f).Move(Channel.Opacity, (0, 0.45f)).Move("Dot", Channel.Opacity, (0, 0)))
        .Add("Current", new Clip(0.01f))
        .Add("Played", new Clip(0.01f).Move(Channel.Opacity, (0, 0.85f)).Move("Dot", Channel.Opacity, (0, 0)))
        .When(static card => card.GetBool("Highlight"), to: "Current", from: "To come", blend: 0.14f)
        .When(static card => card.GetBool("Post"), to: "Played", from: "Current", blend: 0.14f));

    private static readonly Asset<AnimationGraph> _status = new(() => new AnimationGraph().Bools("FadeIn", "FadeOut")
        .Add("Gone", new Clip(0.01f).Move(Channel.Opacity, (0, 0)))
        .Add("Shown", new Clip(0.5f).Move(Channel.Opacity, (0, 0), (0.15f, 0), (0.5f, 1)))
        .When(static status => status.GetBool("FadeIn"), to: "Shown", from: "Gone")
        .When(static status => status.GetBool("FadeOut"), to: "Gone", from: "Shown", blend: 0.12f));

    public static void Add(Canvas canvas, AssessmentController run)
    {
        var board = canvas.Child("Board");
        run._assessmentCanvas = board.Transform;
        run._assessmentTitle = board.Label("", Styles.Headline).Centre(0, -156).Named("Title");
        run._assessmentModesCanvas = board.HudPlate().AsColumn(padding: (12, 6)).Named("Cards").Transform;
        run._cardTemplate = AddCard(canvas);
        canvas.Object.Add<Animator>(static animator => animator.Graph = _board);

        var summary = board.Column(gap: 4).Centre(0, 104).Named("Summary").Hidden();
        summary.Align = Alignment.Center;
        (run._assessmentSummaryCanvas, run._assessmentTotalScoreCounter) = (summary.Object, Counts(summary.Label("", Styles.Score), seconds: 0.6f));
        summary.Label("Total", Styles.Lead);

        var status = canvas.Row(gap: 12).Bottom(64).Named("Status");
        status.Child("UploadSpinner").Size(24, 24).Ring(24, 4, 1, 3).Centre().ComesIn(Motions.Waiting);
        run._assessmentLoading = status.Label("Next level", Styles.Lead).Named("UploadText");
        run._assessmentLoadingAnimator = status.Object.Add<Animator>(static animator => animator.Graph = _status);
    }

    private static AssessmentSubLevelHUD AddCard(Widget parent)
    {
        var row = parent.Row(gap: 6).Height(CardHeight).Named("Card").Hidden();
        row.Dot(6);
        var index = row.Label("", Styles.Caption);
        var mode = row.Label("", Styles.CaptionStrong);
        row.Space();
        var score = row.Label("", Styles.CaptionStrong);
        row.Object.Add<Animator>(static animator => animator.Graph = _card);
        return row.Object.Add<AssessmentSubLevelHUD>(card =>
            (card._indexText, card._modeText, card._scoreText, card._scoreCounter) = (index, mode, score, Counts(score, seconds: 0.25f)));
    }

    private static NumberCounter Counts(Label number, float seconds) =>
        number.Object.Add<NumberCounter>(counter => (counter._numberText, counter._animationTime, counter._stringFormat) = (number, seconds, "### ##0"));
}
