using Vantor.Battle;
using Vantor.Content.Levels;
using Vantor.Content.Modes;
using Vantor.Engine;
using Vantor.Online;

namespace Vantor.Content.Battle;

/// <summary>What the pages and the levels of a battle share, and who leads it.</summary>
internal static class BattleRecords
{
    public static readonly Asset<BattleModePlayData> Play = new(() => new());

    public static readonly Asset<MobileBattleModeScriptableObject> Data = new(() =>
        new(SharedRecords.RunTime, TrainingModes.All, SharedRecords.Player, SharedRecords.Prices) { BattleWeaponInfoList = [.. Modes.Select(BattleWeapons.Of)] });

    public static IEnumerable<ModeDefinition> Modes => TrainingModes.Definitions.Where(static mode => mode.AvailableInBattle);

    /// <summary>There from the start of a run to its end. The backend's client comes first.</summary>
    public static void AddManager()
    {
        Run.Current.Install(new RealtimeClient());
        LocalRealtime.PartnerScores = PartnerTable.Read;
        PlayFabGameManager.Instance.ExpenseDataUpdated.Add(Data.Value.LoadExpenseData);
        new SceneObject("Battle manager").Add<BattleModeManager>(manager =>
        {
            (manager._playData, manager._battleModeData, manager._battleModeSceneObjects) = (Play, Data, BattleHud.Objects);
            (manager._userRecord, manager._mobileRunTimeData) = (SharedRecords.Player, SharedRecords.RunTime);
        });
    }
}
