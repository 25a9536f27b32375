using Vantor.Content.Modes;
using Vantor.Engine;
using Vantor.Online;
using Vantor.Records;
using Vantor.Services;

namespace Vantor.Content.Levels;

/// <summary>The records that menus and sessions share.</summary>
internal static class SharedRecords
{
    public static readonly Asset<MobileGameRunTimeScriptableObject> RunTime = new(() => new());

    /// <summary>Until the backend has answered, the player has what a new account has.</summary>
    public static readonly Asset<MobileUserRecordScriptableObject> Player = new(() =>
        new(TrainingModes.All, UsualOffers.ToUnlockedPairs(TrainingModes.All)) { TimeLockedModeLockTime = 15 * 60 });

    public static readonly Asset<MobileExpenseRecordScriptableObject> Prices = new(() => new(TrainingModes.All) { ModePrices = UsualOffers.ToPrices() });

    private static IEnumerable<GameMode> UsualOffers => TrainingModes.All.Value.GetPairsByCode().Keys.Select(new Economy().Describe);

    /// <summary>Carries settings and results between the menu and the levels, from the start of a run to its end.</summary>
    public static void Add() => new SceneObject("Run-time record").Add<MobileScriptableObjectHolder>(holder =>
    {
        holder._mobileGameManagerScriptableObject = RunTime;
        holder._mobilePresets = TrainingModes.All;
    }).Object.KeepAcrossLoads();
}
