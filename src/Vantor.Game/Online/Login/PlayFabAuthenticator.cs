using Vantor.Records;
using Vantor.Services;

namespace Vantor.Online;

/// <summary>
/// Signs the player in once the policy has been accepted, and keeps them so: while the menu shows it tries again after a
/// failure, and reads the records anew when an answer was lost.
/// </summary>
public sealed class PlayFabAuthenticator : Component
{
    private const float SecondsBetweenTries = 2;

    [Authored] internal MobileGameRunTimeScriptableObject _runTimeData = null!;
    [Authored] internal PayloadParts _infoRequestParams = PayloadParts.All;

    /// <summary>For developers: <see cref="HandlePlayerPrefs"/> forgets the login.</summary>
    [Authored] internal bool _clearPlayerPrefs;

    private bool _isWanted;
    private bool _isInMenu;
    private double _nextTry;

    public void EventCallback(bool isPolicyAccepted)
    {
        Log.Info($"PLAYFAB AUTHENTICATION: On Policy Request callback value: {isPolicyAccepted}");
        if (isPolicyAccepted) AuthenticatePlayFab();
    }

    public void AuthenticatePlayFab()
    {
        _isWanted = true;
        if (PlayFabAuthService.IsLoggedIn || PlayFabAuthService.IsAuthenticating) return;
        _nextTry = Time.UnscaledNow + SecondsBetweenTries;
        PlayFabAuthService.InfoRequestParams = _infoRequestParams;
        PlayFabAuthService.Authenticate(AuthenticationType.Silent);
    }

    internal void HandlePlayerPrefs()
    {
        if (!_clearPlayerPrefs) return;
        PlayFabAuthService.UnlinkSilentAuth();
        PlayFabAuthService.ClearRememberMe();
        PlayFabAuthService.AuthenticationType = AuthenticationType.None;
    }

    protected override void OnCreated()
    {
        Bus.Listen<bool>(EventNames.ON_POLICY_REQUEST, EventCallback);
        Scenes.LoadCompleted.Add(OnSceneLoaded);
    }

    protected override void OnDestroyed()
    {
        Bus.Unlisten<bool>(EventNames.ON_POLICY_REQUEST, EventCallback);
        Scenes.LoadCompleted.Remove(OnSceneLoaded);
    }

    protected override void OnUpdate()
    {
        if (!_isWanted || !_isInMenu || Time.UnscaledNow < _nextTry) return;
        _nextTry = Time.UnscaledNow + SecondsBetweenTries;
        if (!PlayFabAuthService.IsLoggedIn) AuthenticatePlayFab();
        else if (BackendClient.HasMissedAnswer && !BackendClient.IsBusy) PlayFabGameManager.Instance.RequestGetAllData();
    }

    private void OnSceneLoaded(Scene scene)
    {
        _isInMenu = Scenes.Active.Name == MobileScriptableObjectHolder.MenuScene;
        // A run that begins with a level has no menu to ask for it.
        if (!_isInMenu && _runTimeData.AcceptedPolicy) AuthenticatePlayFab();
    }
}
