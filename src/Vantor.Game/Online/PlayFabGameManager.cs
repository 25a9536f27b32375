namespace Vantor.Online;

/// <summary>Asks the backend for what changes the player's gold and unlocks. Every answer comes on a later frame.</summary>
public sealed class PlayFabGameManager : SingletonMono<PlayFabGameManager>
{
    protected override bool DontDestroyOnLoadSetting => true;

    /// <summary>Asks for a mode at its selected difficulty, paid with gold. There is no backend yet, so it fails.</summary>
    public void RequestUnlockGameMode(Utils.GameModeIndexPair mode, Action? onSuccess, Action? onError) =>
        this.InvokeNextFrame(() => onError?.Invoke());
}
