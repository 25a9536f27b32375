namespace Vantor.Online;

/// <summary>The id under which this device posts results. It is shown on the screen and opens nothing.</summary>
public static class AuthenticationUtility
{
    public const string USER_ID_NAME = "userId";

    private static readonly PerRun<string?> _userId = new(() => PersistentString.LoadString(USER_ID_NAME)?.Value);

    /// <summary>The stored identifier, made and stored when there is none; none when that fails.</summary>
    public static string? GetUserID() => Guid.TryParse(_userId.Value, out var id) ? id.ToString() : GenerateNewUserID()?.Value;

    /// <summary>None when it can't be stored.</summary>
    public static PersistentString? GenerateNewUserID()
    {
        var created = new PersistentString(USER_ID_NAME, Guid.NewGuid().ToString());
        if (!created.Save()) return null;
        _userId.Value = created.Value;
        return created;
    }

    public static void ResetUserID() => GenerateNewUserID();

    /// <summary>The usual hash of a text differs from one start to the next.</summary>
    internal static int StableHash(string text) => text.Aggregate(17, static (hash, letter) => unchecked(hash * 31 + letter));
}
