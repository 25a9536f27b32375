using Vantor.Parameters;
using Vantor.Records;

namespace Vantor.Online;

/// <summary>
/// What modes and weapons cost and what adverts pay, as the backend said last. A copy is kept, so that prices show before it
/// answers again.
/// </summary>
public sealed class MobileExpenseRecordScriptableObject(MobileGamePresetsScriptableObject presets) : IAsset
{
    public const string EXPENSE_RECORD_MODE_PRICES = "ExpenseRecord_Mode_Prices";
    public const string EXPENSE_RECORD_WEAPON_PRICES = "ExpenseRecord_Weapon_Prices";
    public const string EXPENSE_RECORD_REWARDS = "ExpenseRecord_Rewards";

    public List<CurrencyExchange> ModePrices { get; set; } = [];
    public List<AdvertPlacementData> AdvertRewards { get; set; } = [];
    public List<WeaponExchange> WeaponExchanges { get; private set; } = [];

    /// <summary>What drawing another battle mode costs.</summary>
    public int BattleModeRerollCost { get; set; } = 50;

    /// <summary>The skill that the first word of a price means: its name, or its word in game codes.</summary>
    public static Utils.TrainingSkills GetTrainingSkills(string word) =>
        Enum.TryParse<Utils.TrainingSkills>(word, ignoreCase: true, out var skill) && Enum.IsDefined(skill) && !char.IsAsciiDigit(word[0])
            ? skill
            : GameModeUtility.GetTrainingSkillsFromCode(word);

    /// <summary>Takes over what was stored; what was not keeps its value.</summary>
    public void LoadLocalData()
    {
        ModePrices = Load<CurrencyExchangeListObject>(EXPENSE_RECORD_MODE_PRICES)?.Object ?? ModePrices;
        WeaponExchanges = Load<WeaponExchangeListObject>(EXPENSE_RECORD_WEAPON_PRICES)?.Object ?? WeaponExchanges;
        AdvertRewards = Load<AdvertPlacementDataListObject>(EXPENSE_RECORD_REWARDS)?.Object ?? AdvertRewards;
    }

    public void SaveLocalData()
    {
        ProtectedSettings.Write(EXPENSE_RECORD_MODE_PRICES, Json.Write(new CurrencyExchangeListObject(ModePrices)));
        ProtectedSettings.Write(EXPENSE_RECORD_WEAPON_PRICES, Json.Write(new WeaponExchangeListObject(WeaponExchanges)));
        ProtectedSettings.Write(EXPENSE_RECORD_REWARDS, Json.Write(new AdvertPlacementDataListObject(AdvertRewards)));
    }

    /// <summary>The prices of a skill's modes, each with the mode it belongs to.</summary>
    public GameModeExchange[] GetAllGameModeExchangesFromSkill(Utils.TrainingSkills skill)
    {
        var modes = presets.GetPresetLevelDataArray(skill) ?? [];
        var found = new List<GameModeExchange>();
        foreach (var price in ModePrices)
        {
            var (word, name) = Split(price.Name);
            if (GetTrainingSkills(word) != skill) continue;
            for (var i = 0; i < modes.Length; i++)
            {
                if (Split(GameModeUtility.GetGameModeName(modes[i].GameCode) ?? "").Name != name) continue;
                found.Add(new GameModeExchange { GameMode = new Utils.GameModeIndexPair(i, skill), Values = price.Values });
            }
        }
        return [.. found];
    }

    /// <summary>What each skill costs: its first mode at the easiest.</summary>
    public SkillExchange[] GetAllTrainingSkillsExchanges()
    {
        var skills = ModePrices.Select(price => GetTrainingSkills(Split(price.Name).Word)).Distinct();
        return
        [
            .. skills.SelectMany(GetAllGameModeExchangesFromSkill).Where(price => price.GameMode.ModeIndex == 0).Select(price => new SkillExchange
            {
                Skill = price.GameMode.Skill,
                Value = price.Values.GetValueOrDefault(Utils.Difficulties.Easy),
            }),
        ];
    }

    private static (string Word, string Name) Split(string name) =>
        name.IndexOf('-') is var hyphen and >= 0 ? (name[..hyphen], name[(hyphen + 1)..]) : (name, "");

    private static T? Load<T>(string key) where T : class
    {
        var stored = ProtectedSettings.Read<T>(key);
        if (stored is null) Log.Info("No Saved Data found!");
        return stored;
    }
}
