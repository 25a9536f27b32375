using Vantor.Frontend;
using Vantor.Records;

namespace Vantor.Battle;

/// <summary>The page before a battle: first the search, then the draw of the mode. There is no way back from it but "Cancel".</summary>
public sealed class BattleModeMenuController : Component
{
    [Authored] internal MatchMakingUIView _matchMakingPanel = null!;
    [Authored] internal SceneObject _modeSelectionPanel = null!;

    /// <summary>What stands in the place of the selection until there is one.</summary>
    [Authored] internal SceneObject? _searchStage;

    protected override void OnEnabled()
    {
        MobileScriptableObjectHolder.Instance.OrNone()?.MobileBattleWeapons?.SyncWeaponLevels();
        MobileMainMenuController.PushBackButtonLock();
        ShowSelection(false);
        BattleModeManager.Instance!.MatchMakingFinished += OnMatchMakingFinished;
    }

    protected override void OnDisabled()
    {
        MobileMainMenuController.PopBackButtonLock();
        ShowSelection(false);
        BattleModeManager.Instance.OrNone()?.MatchMakingFinished -= OnMatchMakingFinished;
    }

    private void OnMatchMakingFinished()
    {
        _matchMakingPanel.ShowSearching(false);
        ShowSelection(true);
    }

    private void ShowSelection(bool isShown)
    {
        _matchMakingPanel.Object.SetActive(!isShown);
        _searchStage.OrNone()?.SetActive(!isShown);
        _modeSelectionPanel.SetActive(isShown);
    }
}
