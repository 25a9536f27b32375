/*
 * Holds recoil data and passes it from a lesson's preset to a weapon. ApplyPreset finds or adds a
 * RecoilProvider and stores the shared firing info and the pattern group on it. It has no further
 * effect on the view, since that provider always returns a null Offset and removes itself on
 * creation.
 */
namespace Vantor.Weapons;

public sealed class RecoilPattern : UnitCirclePattern;

/// <summary>A weapon's recoil patterns, and how high they reach in each stance, from the hip and through the sight.</summary>
public struct RecoilPatternGroup
{
    public RecoilPattern[] Patterns;
    public float ReturnSpeed;
    public Vector2 IdleRecoilHeight, WalkRecoilHeight, SprintRecoilHeight, CrouchIdleRecoilHeight, CrouchWalkRecoilHeight;
    public Vector2 IdleRecoilHeight_scoped, WalkRecoilHeight_scoped, SprintRecoilHeight_scoped, CrouchIdleRecoilHeight_scoped, CrouchWalkRecoilHeight_scoped;

    /// <summary>
    /// Replaces all ten heights at once and leaves Patterns and ReturnSpeed alone. As this is a
    /// struct, a call on the value of a property such as PrimaryRecoilGroup changes a temporary
    /// copy; change a variable and assign it back.
    /// </summary>
    public void UpdateHeightModifiers(
        Vector2 idle, Vector2 walk, Vector2 sprint, Vector2 crouchIdle, Vector2 crouchWalk,
        Vector2 idleScoped, Vector2 walkScoped, Vector2 sprintScoped, Vector2 crouchIdleScoped, Vector2 crouchWalkScoped)
    {
        (IdleRecoilHeight, IdleRecoilHeight_scoped) = (idle, idleScoped);
        (WalkRecoilHeight, WalkRecoilHeight_scoped) = (walk, walkScoped);
        (SprintRecoilHeight, SprintRecoilHeight_scoped) = (sprint, sprintScoped);
        (CrouchIdleRecoilHeight, CrouchIdleRecoilHeight_scoped) = (crouchIdle, crouchIdleScoped);
        (CrouchWalkRecoilHeight, CrouchWalkRecoilHeight_scoped) = (crouchWalk, crouchWalkScoped);
    }
}

/// <summary>The spread and recoil of the moment, for displays to share.</summary>
public sealed class WeaponFiringInfoScriptableObject : IAsset
{
    public static readonly Asset<WeaponFiringInfoScriptableObject> Shared = new(() => new());

    public SpreadInfo Spread { get; set; } = new(-1, 0);
    public Vector2? Recoil { get; set; }
}

/// <summary>Hands a lesson's recoil patterns to a weapon.</summary>
public sealed class FundamentalAcademyRecoilPreset : FundamentalAcademyParametersPreset<GunFunctionality>
{
    public WeaponFiringInfoScriptableObject? WeaponFiringInfoScriptableObject;
    public RecoilPatternGroup RecoilPatternGroup;

    /// <summary>
    /// Fills the reference only while it is null, so an assigned one stays. ApplyPreset does not
    /// call this and passes on whatever the field holds, null included.
    /// </summary>
    public void GetReferences() => WeaponFiringInfoScriptableObject ??= Weapons.WeaponFiringInfoScriptableObject.Shared;

    public override void ApplyPreset(GunFunctionality weapon)
    {
        var provider = weapon.Get<RecoilProvider>() ?? weapon.Object.Add<RecoilProvider>();
        (provider.WeaponFiringInfoObject, provider.PrimaryRecoilGroup) = (WeaponFiringInfoScriptableObject, RecoilPatternGroup);
    }
}
