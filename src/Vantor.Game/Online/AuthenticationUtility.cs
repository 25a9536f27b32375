namespace Vantor.Online;

/// <summary>Who plays on this machine.</summary>
public static class AuthenticationUtility
{
    private const string UserIdName = "userId";

    /// <summary>The stored identifier, made and stored when there is none; none when that fails.</summary>
    public static string? GetUserID()
    {
        var stored = PersistentString.LoadString(UserIdName)?.Value;
        if (!string.IsNullOrWhiteSpace(stored)) return stored;
        var created = new PersistentString(UserIdName, Guid.NewGuid().ToString());
        return created.Save() ? created.Value : null;
    }
}
