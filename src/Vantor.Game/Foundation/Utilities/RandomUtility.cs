namespace Vantor.Foundation;

public static class RandomUtility
{
    private const string Digits = "0123456789";
    private const string Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz";

    public static string GetRandomNumberString(int length) => GetRandomString(length, Digits);

    public static string GetRandomAlphanumericString(int length) => GetRandomString(length, Letters + Digits);

    public static string GetRandomString(int length, ReadOnlySpan<char> characters)
    {
        var text = new char[length];
        for (var i = 0; i < length; i++)
            text[i] = characters[Chance.Range(0, characters.Length)];
        return new string(text);
    }

    /// <summary>-1 with the given probability, else 1.</summary>
    public static int Invert(float chance) => chance < Chance.Value ? 1 : -1;
}
