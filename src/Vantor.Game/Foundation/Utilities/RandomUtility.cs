namespace Vantor.Foundation;

public static class RandomUtility
{
    /// <summary>-1 with the given probability, else 1.</summary>
    public static int Invert(float chance) => chance < GameRandom.Value ? 1 : -1;
}
