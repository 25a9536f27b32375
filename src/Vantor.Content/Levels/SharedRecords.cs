using Vantor.Content.Modes;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Online;
using Vantor.Records;

namespace Vantor.Content.Levels;

/// <summary>The records that menus and sessions share.</summary>
internal static class SharedRecords
{
    public static readonly Asset<MobileGameRunTimeScriptableObject> RunTime = new(() => new());

    /// <summary>Until there is a backend that sells anything, everybody has every mode.</summary>
    public static readonly Asset<MobileUserRecordScriptableObject> Player = new(() => new(TrainingModes.All, [.. AllModes().Select(Unlocked)]));

    public static readonly Asset<MobileExpenseRecordScriptableObject> Prices = new(() => new(TrainingModes.All)
    {
        ModePrices = [.. AllModes().Select(pair => new CurrencyExchange { Name = TrainingModes.All.Value.GetGameCodeFromGameIndexPair(pair) })],
    });

    /// <summary>Carries settings and results between the menu and the levels, from the start of a run to its end.</summary>
    public static void Add() => new SceneObject("Run-time record").Add<MobileScriptableObjectHolder>(holder =>
    {
        holder._mobileGameManagerScriptableObject = RunTime;
        holder._mobilePresets = TrainingModes.All;
    }).Object.KeepAcrossLoads();

    private static IEnumerable<Utils.GameModeIndexPair> AllModes() =>
        from skill in Enum.GetValues<Utils.TrainingSkills>()
        from mode in Enumerable.Range(0, TrainingModes.All.Value.GetPresetLevelDataArray(skill)!.Length)
        select new Utils.GameModeIndexPair(mode, skill);

    private static Utils.GameModeIndexPair Unlocked(Utils.GameModeIndexPair pair)
    {
        foreach (var difficulty in Enum.GetValues<Utils.Difficulties>()) pair.AvailableDifficulties[difficulty] = true;
        return pair;
    }
}
