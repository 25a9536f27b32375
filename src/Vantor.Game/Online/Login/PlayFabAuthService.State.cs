using System.Diagnostics.CodeAnalysis;
using Vantor.Records;
using Vantor.Services;

namespace Vantor.Online;

// What the service knows in this run, and what it keeps for the next.
public static partial class PlayFabAuthService
{
    public const string LOGIN_REMEMBER_KEY = "PlayFabLoginRemember";
    public const string PLAYFAB_AUTH_TYPE_KEY = "PlayFabAuthType";
    public const string PLAYFAB_REMEMBER_ME_ID_KEY = "PlayFabIdPassGuid";

    private static readonly PerRun<State> _state = new(() => new State());

    public delegate void LoginSuccessEvent(LoginResult login);

    public delegate void LoginErrorEvent(BackendError error);

    public static event LoginSuccessEvent? OnLoginSuccess
    {
        add => Now.LoginSuccess += value;
        remove => Now.LoginSuccess -= value;
    }

    public static event LoginErrorEvent? OnLoginError
    {
        add => Now.LoginError += value;
        remove => Now.LoginError -= value;
    }

    public static string Email { get => Now.Email; set => Now.Email = value; }
    public static string Username { get => Now.Username; set => Now.Username = value; }
    public static string Password { get => Now.Password; set => Now.Password = value; }

    /// <summary>The authorisation code of a third party's account.</summary>
    public static string AuthTicket { get => Now.AuthTicket; set => Now.AuthTicket = value; }

    /// <summary>What a login's answer is to hold. One without the profile counts as failed.</summary>
    public static PayloadParts InfoRequestParams { get => Now.Parts; set => Now.Parts = value; }

    /// <summary>The player's id at the backend; empty before the first login.</summary>
    public static string PlayFabId { get => Now.PlayerId; set => Now.PlayerId = value; }

    public static string? SessionTicket { get => BackendClient.Ticket; set => BackendClient.Ticket = value; }
    public static bool IsLoggedIn { get => Now.IsLoggedIn && SessionTicket is not null; set => Now.IsLoggedIn = value; }
    public static bool IsAuthenticating { get => Now.IsAuthenticating; set => Now.IsAuthenticating = value; }

    /// <summary>A custom id is linked even when another account has it.</summary>
    public static bool? ForceLink { get => Now.ForceLink; set => Now.ForceLink = value; }

    public static bool RememberMe
    {
        get => Preferences.GetInt(ServerRecords.KeyOf(LOGIN_REMEMBER_KEY)) != 0;
        set => Preferences.SetInt(ServerRecords.KeyOf(LOGIN_REMEMBER_KEY), value ? 1 : 0);
    }

    public static AuthenticationType AuthenticationType
    {
        get => (AuthenticationType)Preferences.GetInt(ServerRecords.KeyOf(PLAYFAB_AUTH_TYPE_KEY));
        set => Preferences.SetInt(ServerRecords.KeyOf(PLAYFAB_AUTH_TYPE_KEY), (int)value);
    }

    /// <summary>The custom id of a remembered login, stored under the device's key. Setting none makes a new one.</summary>
    [AllowNull]
    public static string RememberMeId
    {
        get
        {
            var stored = Preferences.GetText(ServerRecords.KeyOf(PLAYFAB_REMEMBER_ME_ID_KEY));
            // Earlier versions stored it as it is.
            if (Guid.TryParse(stored, out _)) return RememberMeId = stored;
            return DeviceSecret.Unprotect(stored) ?? "";
        }
        set => Preferences.SetText(ServerRecords.KeyOf(PLAYFAB_REMEMBER_ME_ID_KEY), DeviceSecret.Protect(value.IsNullOrEmpty() ? Guid.NewGuid().ToString() : value));
    }

    private static State Now => _state.Value;

    public static void ClearRememberMe()
    {
        Preferences.Delete(ServerRecords.KeyOf(LOGIN_REMEMBER_KEY));
        Preferences.Delete(ServerRecords.KeyOf(PLAYFAB_AUTH_TYPE_KEY));
        Preferences.Delete(ServerRecords.KeyOf(PLAYFAB_REMEMBER_ME_ID_KEY));
    }

    private sealed class State
    {
        public LoginSuccessEvent? LoginSuccess;
        public LoginErrorEvent? LoginError;
        public BackendError? LastError;
        public string Email = "", Username = "", Password = "", AuthTicket = "", PlayerId = "";
        public PayloadParts Parts = PayloadParts.All;
        public bool IsLoggedIn, IsAuthenticating;
        public bool? ForceLink;
    }
}
