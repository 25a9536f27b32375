namespace Vantor.Services;

/// <summary>What a session comes to, and the seconds from its start to its first points and to its end.</summary>
public readonly record struct Performance(double Score, double From, double Until);

/// <summary>What players of three strengths reach in one mode at one difficulty.</summary>
public sealed record PartnerScores(Performance Weak, Performance Usual, Performance Strong)
{
    /// <summary>The rating of the usual player. The weak one has none, the strong one twice as much.</summary>
    public const int UsualRating = 300;

    /// <summary>Between the three, and beyond them no further than the nearest.</summary>
    public Performance At(double rating)
    {
        var (other, share) = (rating < UsualRating ? Weak : Strong, Math.Min(1, Math.Abs(rating - UsualRating) / UsualRating));
        return new(double.Lerp(Usual.Score, other.Score, share), double.Lerp(Usual.From, other.From, share), double.Lerp(Usual.Until, other.Until, share));
    }
}
