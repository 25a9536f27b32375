using Vantor.Localization;
using Vantor.Services;
using static Vantor.Records.MobileGameRunTimeScriptableObject;

namespace Vantor.Session;

/// <summary>
/// The broken ring round a score. It is lit as far as the score is ahead of other players or, where they are not known, of
/// the player's own best; a first result has nothing to be measured by. The ring may be left out; the words alone remain.
/// </summary>
public sealed class ScoreRing : Component
{
    private const float FillTime = 0.6f;

    [Authored] internal BrokenRing? _ring;
    [Authored] internal Image? _end; // the dot where the light ends
    [Authored] internal SceneObject? _newBest;
    [Authored] internal LocalizeMultiLangStringEvent _standing = null!;
    [Authored] internal Label? _note;
    [Authored] internal LocalizedString _betterThan = new(); // {0} percent
    [Authored] internal LocalizedString _best = new(); // {0} points
    [Authored] internal LocalizedString _formerBest = new(); // {0} points, now beaten
    [Authored] internal LocalizedString _first = new();
    private float _share;
    private float _shown;

    /// <param name="best">The best score before this one; 0 when there is none.</param>
    /// <param name="answer">What the statistics service says about the score.</param>
    /// <param name="note">Why it says nothing.</param>
    public void Show(string gameCode, int score, int best, MobileScoreData? answer, string? note)
    {
        var ahead = answer is { user.score: > 0, HasPercentile: true } ? 100 - answer.percentile : 0;
        var isBest = GameCodes.Beats(gameCode, score, best);
        if (_newBest.IsAlive()) _newBest.SetActive(best > 0 && isBest);
        _share = ahead > 0 ? ahead / 100f : best <= 0 ? 0 : isBest ? 1 : GameCodes.Counts(gameCode, score) ? (float)Math.Min(score, best) / Math.Max(score, best) : 0;
        _shown = 0;
        if (ahead > 0) Write(_standing, _betterThan, $"{ahead}", isShown: true);
        else if (best <= 0) Write(_standing, _first, "", isShown: isBest && !_first.IsEmpty);
        else Write(_standing, isBest ? _formerBest : _best, Utils.ToFigure(best), isShown: true);
        if (_note.IsAlive())
        {
            _note.Object.SetActive(note is not null);
            PageTexts.Show(_note, note ?? "");
        }
        Draw();
    }

    protected override void OnUpdate()
    {
        if (_shown >= 1) return;
        _shown = Mouse.WentDown(MouseButton.Left) ? 1 : MathF.Min(1, _shown + Time.UnscaledDelta / FillTime);
        Draw();
    }

    private static void Write(LocalizeMultiLangStringEvent? line, LocalizedString text, string figure, bool isShown)
    {
        if (!line.IsAlive()) return;
        line.Object.SetActive(isShown);
        text.Arguments = [figure];
        if (isShown) line.Show(text);
    }

    private void Draw()
    {
        if (!_ring.IsAlive() || !_end.IsAlive()) return;
        var lit = _share * (1 - MathF.Pow(1 - _shown, 3));
        _ring.Lit = lit * _ring.Segments;
        _end.Object.SetActive(lit is > 0 and < 1);
        var (sine, cosine) = MathF.SinCos(lit * MathF.Tau);
        _end.Rect.Offset = new Vector2(sine, cosine) * (_ring.Rect.Size.X - _ring.Thickness) / 2;
    }
}
