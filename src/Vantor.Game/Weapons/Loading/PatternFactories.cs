using Vantor.Parameters;

namespace Vantor.Weapons;

/// <summary>Finds the template of a pattern that a weapon's record names. Patterns are shared, not copied.</summary>
public abstract class UnitCirclePatternFactory<T> where T : UnitCirclePattern
{
    public virtual T? CreatePattern(SingletonParameters.WeaponInfo info) => Template.Find(WeaponInfoToPatternName(info))?.Get<T>();

    public abstract string WeaponInfoToPatternName(SingletonParameters.WeaponInfo info);
}

public sealed class SpreadPatternFactory : UnitCirclePatternFactory<SpreadPattern>
{
    public const string PREFAB_PREFIX = "PF_SpreadPattern_";

    public override string WeaponInfoToPatternName(SingletonParameters.WeaponInfo info) => PREFAB_PREFIX + info.spreadPatternID;
}

/// <summary>Finds none, for no record names a recoil pattern.</summary>
public sealed class RecoilPatternFactory : UnitCirclePatternFactory<RecoilPattern>
{
    public const string PREFAB_PREFIX = "PF_RecoilPattern_";

    public override string WeaponInfoToPatternName(SingletonParameters.WeaponInfo info) => "";
}
