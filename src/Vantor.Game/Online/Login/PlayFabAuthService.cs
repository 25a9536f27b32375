using System.Runtime.InteropServices;
using Vantor.Services;

namespace Vantor.Online;

/// <summary>Stored as its number.</summary>
public enum AuthenticationType
{
    None,

    /// <summary>By the device's secret; the only one that the game itself starts.</summary>
    Silent,
    UsernameAndPassword,
    EmailAndPassword,
    RegisterPlayFabAccount,
    Steam,
    Facebook,
    Google,
}

/// <summary>Logs in to the backend, and tells everybody how it went.</summary>
public static partial class PlayFabAuthService
{
    private const string Tag = "[PLAYFAB AUTH SERVICE]: ";
    private const int TriesForProfile = 3;
    private const float SecondsBetweenTries = 1;

    public static void Authenticate(AuthenticationType type)
    {
        if (IsAuthenticating) return;
        AuthenticationType = type;
        Authenticate();
    }

    /// <summary>Starts the login of the stored type.</summary>
    public static void Authenticate()
    {
        // Each login sets it again; a type that has none must not block the next.
        IsAuthenticating = false;
        switch (AuthenticationType)
        {
            case AuthenticationType.Silent: SilentlyAuthenticate(); break;
            case AuthenticationType.EmailAndPassword: AuthenticateEmailPassword(); break;
            case AuthenticationType.RegisterPlayFabAccount: AddAccountAndPassword(); break;
            case AuthenticationType.Google: AuthenticateGooglePlayGames(); break;
            case AuthenticationType.None or AuthenticationType.UsernameAndPassword or AuthenticationType.Steam or AuthenticationType.Facebook: break;
            case var unknown: throw new ArgumentException($"{unknown} is no kind of login.");
        }
    }

    /// <summary>Signs in again for a ticket that has run out, unless somebody has, and then goes on, signed in or not.</summary>
    internal static void Renew(string? ticket, Action onEnd)
    {
        if (SessionTicket == ticket && !IsAuthenticating)
        {
            SessionTicket = null;
            Authenticate();
        }
        AfterLogin(onEnd);
    }

    /// <summary>Goes on at once, or when the login that is under way has ended, also in another scene.</summary>
    internal static void AfterLogin(Action action)
    {
        MonoHook.Instance.StartStep(Await());

        IEnumerator<Wait> Await()
        {
            while (IsAuthenticating) yield return Wait.Frame;
            action();
        }
    }

    /// <param name="callback">Gets the answer, or none, in place of the events.</param>
    public static void SilentlyAuthenticate(Action<LoginResult?>? callback = null)
    {
        if (DeviceSecret.ForLogin is { } secret) LogIn(BackendCalls.DeviceLogin(Options, secret, DeviceFacts.Model, RuntimeInformation.OSDescription), callback);
        else OnLoginErrorHandler(new BackendError(BackendErrorCode.Unreachable, $"\"{DeviceSecret.FileName}\" can't be read"), callback);
    }

    public static void AuthenticateEmailPassword()
    {
        if (RememberMe && RememberMeId is { Length: > 0 } id)
        {
            LogIn(BackendCalls.CustomIdLogin(Options, id));
        }
        else if (Email.Length > 0 || Password.Length > 0)
        {
            IsAuthenticating = true;
            BackendClient.Send(BackendCalls.EmailLogin(Options, Email, Password), static login =>
            {
                Take(login);
                AnnouncePasswordLogin(login);
            }, static error => OnLoginErrorHandler(error));
        }
    }

    /// <summary>Gives the device's account an e-mail address and a password.</summary>
    public static void AddAccountAndPassword() => SilentlyAuthenticate(static login =>
    {
        if (login is null)
        {
            Now.LoginError?.Invoke(new BackendError(BackendErrorCode.DeviceLoginFailed, "Silent Authentication by Device failed"));
            return;
        }
        BackendClient.Send(BackendCalls.AddPassword(Username.Length > 0 ? Username : login.PlayerId, Email, Password), _ =>
        {
            if (Now.LoginSuccess is null) return;
            AuthenticationType = AuthenticationType.EmailAndPassword;
            AnnouncePasswordLogin(login);
        }, static error => OnLoginErrorHandler(error));
    });

    public static void AuthenticateGooglePlayGames() => LogIn(BackendCalls.ThirdPartyLogin(Options, AuthTicket));

    public static void LinkGooglePlayGames() => BackendClient.Send(BackendCalls.LinkThirdParty(AuthTicket),
        static _ => Log.Info($"{Tag}Successfully linked account with Google Play"), static error => OnLoginErrorHandler(error));

    public static void UnlinkSilentAuth() => SilentlyAuthenticate(static login =>
    {
        if (login is not null) BackendClient.Send(BackendCalls.UnlinkDevice(DeviceSecret.ForLogin!), null, null);
    });

    /// <summary>Asks for what proves to the realtime service who is connecting. A failure counts as a lost login.</summary>
    /// <param name="callback">Gets the token and the player's id.</param>
    public static void RequestPhotonToken(Action<string, string> callback, Action? onError = null) =>
        BackendClient.Send(BackendCalls.RealtimeToken(), token => callback(token, PlayFabId), error =>
        {
            OnLoginErrorHandler(error);
            onError?.Invoke();
        });

    private static LoginOptions Options => new(InfoRequestParams, DeviceFacts.Country);

    private static void LogIn(BackendCall<LoginResult> call, Action<LoginResult?>? callback = null, int tries = 1)
    {
        IsAuthenticating = true;
        BackendClient.Send(call, login =>
        {
            if (login.Payload?.Profile is not null) OnLoginSuccessHandler(login, callback);
            else if (tries < TriesForProfile) MonoHook.Instance.InvokeDelayed(() => LogIn(call, callback, tries + 1), SecondsBetweenTries, realtime: true);
            else OnLoginErrorHandler(new BackendError(BackendErrorCode.UnreadableAnswer, "the answer holds no profile"), callback);
        }, error => OnLoginErrorHandler(error, callback));
    }

    private static void OnLoginSuccessHandler(LoginResult login, Action<LoginResult?>? callback)
    {
        Log.Info($"{Tag}Logged in successful.");
        Take(login);
        if (callback is not null) callback(login);
        else Now.LoginSuccess?.Invoke(login);
    }

    private static void OnLoginErrorHandler(BackendError error, Action<LoginResult?>? callback = null)
    {
        // The login is tried again every few seconds; once is enough for the log.
        if (error != Now.LastError) BackendClient.LogFailure(error, $"{Tag}Error during authentication, report: {error.Report()}.");
        Now.LastError = error;
        IsLoggedIn = IsAuthenticating = false;
        if (callback is not null) callback(null);
        else Now.LoginError?.Invoke(error);
    }

    private static void Take(LoginResult login)
    {
        (PlayFabId, SessionTicket, Now.LastError) = (login.PlayerId, login.SessionTicket, null);
        (IsLoggedIn, IsAuthenticating) = (true, false);
        AccountTrouble.NoteLogin(login.PlayerId);
    }

    private static void AnnouncePasswordLogin(LoginResult login)
    {
        if (RememberMe)
        {
            RememberMeId = null;
            AuthenticationType = AuthenticationType.EmailAndPassword;
            BackendClient.Send(BackendCalls.LinkCustomId(RememberMeId, ForceLink ?? false), null, null);
        }
        Now.LoginSuccess?.Invoke(login);
    }
}
