namespace Vantor.Services;

/// <summary>How a session goes.</summary>
/// <param name="Score">What it comes to.</param>
/// <param name="From">Seconds from its start until the score first changes.</param>
/// <param name="Until">Seconds to its end.</param>
public readonly record struct Performance(double Score, double From, double Until);

/// <summary>What players of three strengths reach in one mode at one difficulty.</summary>
/// <param name="Initial">The score at the start: above 0 in a mode where time costs points.</param>
/// <param name="Step">Every score is a multiple of it away from that: what a hit gives, where all give the same.</param>
/// <param name="Weak">At a rating of 0.</param>
/// <param name="Usual">At <see cref="UsualRating"/>.</param>
/// <param name="Strong">At <see cref="StrongRating"/>.</param>
public sealed record PartnerScores(double Initial, int Step, Performance Weak, Performance Usual, Performance Strong)
{
    public const int UsualRating = 300, StrongRating = 2 * UsualRating;

    /// <summary>Between the three. It may be below the weak player, but never above the strong one, who may have all there is.</summary>
    public Performance At(double rating)
    {
        var (other, share) = (rating < UsualRating ? Weak : Strong, Math.Abs(Math.Min(rating, StrongRating) - UsualRating) / UsualRating);
        var score = Math.Max(Weak.Score / 2, double.Lerp(Usual.Score, other.Score, share));
        // Where time costs points, a bad day takes longer too.
        var within = Initial > Usual.Score ? (Usual.Score - score) / (Usual.Score - other.Score) : Math.Min(share, 1);
        return new(score, double.Lerp(Usual.From, other.From, within), double.Lerp(Usual.Until, other.Until, within));
    }
}
