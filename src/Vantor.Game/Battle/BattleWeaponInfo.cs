using Vantor.Online;
using static Vantor.Parameters.SingletonParameters;

namespace Vantor.Battle;

/// <summary>A figure of a weapon that the locker compares between levels.</summary>
public sealed class BattleWeaponUpgradable
{
    /// <summary>The name of a numeric field of <see cref="WeaponInfo"/>.</summary>
    public string Variable = "";

    public string Display = "";
    [NotStored] public LocalizedString Localized = new();

    public float ValueIn(WeaponInfo weapon) => Convert.ToSingle(typeof(WeaponInfo).GetField(Variable)!.GetValue(weapon), null);
}

/// <summary>The weapon that one mode is fought with, at each of its levels.</summary>
public sealed class BattleWeaponInfo : IBattleWeapon
{
    public const string PreviewPrefix = "SPR_Gun_";

    private const int CostPerLevel = 250;

    public string DisplayName = "A PewPewPewer";
    [NotStored] public Sprite? Preview;
    public int ModelID;
    public string GameModeName = "Game Mode";
    [NotStored] public LocalizedString? GameModeStringRef;

    /// <summary>The mode's short code.</summary>
    public string GameModeCode = "skill-mode";

    public Utils.GameModeIndexPair GameModeCodeIndexPair = new();

    /// <summary>As far as it has been upgraded, from 1.</summary>
    public int Level = 1;

    public int MaxLevels = 10;
    public List<WeaponInfo> LevelParameters = [];

    /// <summary>Leaving level n costs entry n, counted from 0.</summary>
    public List<int> LevelCosts = [];

    /// <summary>Empty in a mode where the weapon makes no difference.</summary>
    public List<BattleWeaponUpgradable> UpgradableList = [];

    string IBattleWeapon.GameModeCode => GameModeCode;
    string IBattleWeapon.GameModeName => GameModeName;
    string IBattleWeapon.DisplayName => DisplayName;

    /// <summary>A copy.</summary>
    public WeaponInfo GetCurrentLevelWeaponParameters() => LevelParameters[Math.Clamp(Level - 1, 0, LevelParameters.Count - 1)].DeepCopy();

    public void ApplyModelInfoToParameters()
    {
        foreach (var level in LevelParameters) (level.modelID, level.name, level.code) = (ModelID, DisplayName, DisplayName.ToLowerInvariant());
    }

    public void UpdatePreview() => Preview = Sprite.Find(PreviewPrefix + ModelID);

    /// <summary>The lists are shared from then on.</summary>
    public void SetBattleWeaponInfo(BattleWeaponInfo other)
    {
        (DisplayName, Preview, ModelID, Level, MaxLevels) = (other.DisplayName, other.Preview, other.ModelID, other.Level, other.MaxLevels);
        (GameModeName, GameModeStringRef, GameModeCode, GameModeCodeIndexPair) = (other.GameModeName, other.GameModeStringRef, other.GameModeCode, other.GameModeCodeIndexPair);
        (LevelParameters, LevelCosts, UpgradableList) = (other.LevelParameters, other.LevelCosts, other.UpgradableList);
    }

    public string GetJSON() => Json.Write(this, indented: true);

    /// <summary>Makes every level a copy of the template, at the usual prices.</summary>
    public void ResetListToDefaultElements(WeaponInfo template)
    {
        LevelParameters.Insert(0, template);
        ResetListToDefaultElements();
    }

    /// <summary>Makes every level a copy of the first, at the usual prices.</summary>
    public void ResetListToDefaultElements()
    {
        if (LevelParameters is not [var first, ..]) return;
        LevelParameters.Clear();
        LevelCosts.Clear();
        for (var level = 1; level <= MaxLevels; level++)
        {
            LevelParameters.Add(first.DeepCopy());
            LevelCosts.Add(CostPerLevel * level);
        }
    }
}
