using Vantor.Menus;
using Vantor.Online;
using Vantor.Records;
using static Vantor.Parameters.SingletonParameters;

namespace Vantor.Battle;

/// <summary>What a battle may be fought with: the modes that the player has, and one weapon for each mode.</summary>
public sealed class MobileBattleModeScriptableObject(
    MobileGameRunTimeScriptableObject runTimeData, MobileGamePresetsScriptableObject presetsData,
    MobileUserRecordScriptableObject userRecord, MobileExpenseRecordScriptableObject expenseRecord) : IAsset
{
    public List<BattleWeaponInfo> BattleWeaponInfoList { get; init; } = [];

    public static void SaveWeaponInfo(BattleWeaponInfo weapon) =>
        new PersistentString("BW_" + Utils.RemoveSpecialCharacters(weapon.GameModeCode), weapon.GetJSON(), PersistentString.ExtensionType.JSON).Save();

    /// <summary>Takes over the levels that were bought, and what the next ones cost.</summary>
    public void LoadExpenseData()
    {
        SyncWeaponLevels();
        foreach (var exchange in expenseRecord.WeaponExchanges)
        {
            foreach (var weapon in BattleWeaponInfoList.Where(weapon => weapon.GameModeCodeIndexPair == exchange.GameMode)) weapon.LevelCosts = [.. exchange.Values];
        }
    }

    /// <summary>A weapon that the player's record doesn't know keeps its level.</summary>
    public void SyncWeaponLevels()
    {
        foreach (var weapon in BattleWeaponInfoList)
            weapon.Level = userRecord.PurchasedWeaponPurchasedLevels.Find(bought => bought.GameModeCode == weapon.GameModeCode)?.Level ?? weapon.Level;
    }

    public void ApplyModelInfoToParameters() => BattleWeaponInfoList.ForEach(static weapon => weapon.ApplyModelInfoToParameters());

    public Utils.GameModeIndexPair[] GetAllUnlockedBattleGameModeIndexPairs() => [.. userRecord.PurchasedGameModes.Where(pair => ModeOf(pair).AvailableInBattleMode)];

    public TrainingModeData[] GetAllUnlockedBattleGameMode() => Array.ConvertAll(GetAllUnlockedBattleGameModeIndexPairs(), ModeOf);

    public string[] GetAllUnlockedBattleGameModeSceneNames() => Array.ConvertAll(GetAllUnlockedBattleGameMode(), static mode => mode.Scene);

    /// <summary>None stands for a mode that has no weapon.</summary>
    public BattleWeaponInfo?[] GetAllUnlockedGameModeWeapons() => [.. userRecord.PurchasedGameModes.Select(GetBattleWeaponInfo)];

    /// <summary>A copy of the preset's request.</summary>
    public RequestParameters? GetBattleGameModeParameters(Utils.GameModeIndexPair pair, int difficulty)
    {
        if (ModeOf(pair) is { AvailableInBattleMode: true } mode) return mode.ParametersPreset[difficulty].Parameters.DeepCopy();
        Log.Error($"Trying to access Unavailable game mode >> Skill {pair.Skill}, Index {pair.ModeIndex}, Difficulty {difficulty} || Available {false}");
        return null;
    }

    public TrainingModeData? GetBattleGameModeTrainingData(Utils.GameModeIndexPair pair)
    {
        if (ModeOf(pair) is { AvailableInBattleMode: true } mode) return mode;
        Log.Error($"Trying to access Unavailable Training Data >> Skill {pair.Skill}, Index {pair.ModeIndex} || Available {false}");
        return null;
    }

    public BattleWeaponInfo? GetBattleWeaponInfo(Utils.GameModeIndexPair pair) => BattleWeaponInfoList.Find(weapon => weapon.GameModeCodeIndexPair == pair);

    /// <summary>A copy, at the level that was bought.</summary>
    public WeaponInfo GetBattleWeaponParameters(Utils.GameModeIndexPair pair) => GetBattleWeaponInfo(pair)!.GetCurrentLevelWeaponParameters();

    /// <summary>The record itself, by its place in the list.</summary>
    public WeaponInfo GetBattleWeaponParameters(Utils.GameModeIndexPair pair, int level) => GetBattleWeaponInfo(pair)!.LevelParameters[level];

    /// <summary>The mode's request with the player's weapon, view and aim, and with ammunition.</summary>
    public RequestParameters GetBattleReadyGameModeParameters(Utils.GameModeIndexPair pair, int difficulty)
    {
        SyncWeaponLevels();
        var request = GetBattleGameModeParameters(pair, difficulty) ?? throw new ArgumentException($"{pair} is no mode for battles.", nameof(pair));
        var weapon = GetBattleWeaponParameters(pair);
        request.weapons = request.weapons.ConvertAll(_ => weapon);

        var level = request.levelInfo;
        (level.triggerModeOverwrite, level.clipSizeOverwrite, level.reloadTimeOverwrite) = (weapon.triggerMode, weapon.currentAmmo, weapon.reloadTime);
        (level.hasAdsOverwrite, level.playerAccelerationOverwrite, level.withAmmo) = (weapon.attachment.hasAds, weapon.playerSettings.acceleration, true);
        runTimeData.RunTimeSettingsData.CopyTo(request);
        Hud.Find<MobileMenuGameSettingsController>(UIElementID.MobileMenuSettings)?.ApplySetting();
        return request;
    }

    private TrainingModeData ModeOf(Utils.GameModeIndexPair pair) => presetsData.GetPresetLevelData(pair.Skill, pair.ModeIndex);
}

public static class BattleHolderExtensions
{
    extension(MobileScriptableObjectHolder holder)
    {
        public MobileBattleModeScriptableObject? MobileBattleWeapons => BattleModeManager.Instance.OrNone()?._battleModeData;
    }
}
