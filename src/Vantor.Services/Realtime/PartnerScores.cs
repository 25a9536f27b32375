namespace Vantor.Services;

/// <summary>What a session comes to, and how long it takes.</summary>
public readonly record struct Performance(double Score, double Seconds);

/// <summary>What players of three strengths reach in one mode at one difficulty.</summary>
public sealed record PartnerScores(Performance Weak, Performance Usual, Performance Strong)
{
    /// <summary>The rating of the usual player. The weak one has none, the strong one twice as much.</summary>
    public const int UsualRating = 200;

    /// <summary>Between the three, and beyond them no further than the nearest.</summary>
    public Performance At(double rating)
    {
        var (other, share) = (rating < UsualRating ? Weak : Strong, Math.Min(1, Math.Abs(rating - UsualRating) / UsualRating));
        return new(double.Lerp(Usual.Score, other.Score, share), double.Lerp(Usual.Seconds, other.Seconds, share));
    }
}
