namespace Vantor.Menus;

/// <summary>The names that a battle rating goes by.</summary>
public static class RankContent
{
    public enum Ranks
    {
        UnRanked,
        Beginner_I,
        Beginner_II,
        Beginner_III,
        Advanced_I,
        Advanced_II,
        Advanced_III,
        Expert_I,
        Expert_II,
        Expert_III,
        Master_I,
        Master_II,
        Master_III,
        Legend,
        Boss,
        BigBoss,
    }

    public enum Bracket
    {
        UnRanked,
        Beginner,
        Advanced,
        Expert,
        Master,
        Legend,
    }

    /// <summary>As players read it, in English.</summary>
    public static string NameOf(Ranks rank) => rank.ToString().Replace('_', ' ');

    /// <param name="Sprite">The icon.</param>
    /// <param name="Threshold">The lowest and the highest rating; both belong to it.</param>
    /// <param name="Position">Its place on a progress bar.</param>
    public record RankInfo(Sprite Sprite, (int X, int Y) Threshold, int Position)
    {
        public bool Holds(int rating) => rating >= Threshold.X && rating <= Threshold.Y;
    }

    public sealed record BracketInfo(Sprite Sprite, (int X, int Y) Threshold, int Position) : RankInfo(Sprite, Threshold, Position);
}
