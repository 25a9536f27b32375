/*
 * Replaces the records of requested weapons with those of a lesson, taken from a provider in the
 * scene. NamedWeaponFactory calls ProcessesWeaponInfo before it picks the template and
 * ProcessesWeapon on the copy, then raises ProcessCount, so both calls see the same preset.
 * GetWeaponInfoOverrides gives the lesson's records without building weapons.
 */
using Vantor.Parameters;

namespace Vantor.Weapons;

/// <summary>Builds a lesson's weapons from the scene's provider.</summary>
public sealed class FundamentalAcademyWeaponFactoryProcessor : AcademyWeaponFactoryProcessor
{
    private FundamentalAcademyWeaponProvider? _provider;

    public bool HasProvider => _provider.IsAlive();

    /// <summary>
    /// One entry without a weapon preset rules out the whole list. An empty list passes, which is
    /// why GetWeaponInfoOverrides checks the length too. Ask only once HasProvider is true.
    /// </summary>
    private bool IsUsable => _provider!.WeaponPresets.All(static entry => entry.GunFunctionality is not null);

    /// <summary>
    /// Null once more weapons have been made than there are presets; the record then stays as
    /// requested.
    /// </summary>
    private FundamentalAcademyWeaponProvider.FundamentalAcademyWeapon? Current =>
        ProcessCount < _provider!.WeaponPresets.Length ? _provider.WeaponPresets[ProcessCount] : null;

    public void CheckProvider()
    {
        if (!HasProvider) _provider = Scenes.Find<FundamentalAcademyWeaponProvider>();
    }

    public override void ProcessesWeaponInfo(ref SingletonParameters.WeaponInfo info)
    {
        CheckProvider();
        if (HasProvider && IsUsable && Current is { } entry) info = entry.GunFunctionality!.PrimaryWeaponInfo;
    }

    public override void ProcessesWeapon(GunFunctionality weapon, SingletonParameters.WeaponInfo info)
    {
        CheckProvider();
        // Without a provider the weapon takes the record as it is; with an unusable one it keeps
        // its template's records untouched.
        if (!HasProvider) weapon.Parameters = info;
        else if (IsUsable) ApplyProvider(weapon, _provider!);
        else return;

        foreach (var own in (ReadOnlySpan<SingletonParameters.WeaponInfo>)[weapon.Parameters, weapon.PrimaryInfo, weapon.SecondaryInfo])
            own.attachment.scopeSensitivity = info.attachment.scopeSensitivity;
    }

    /// <summary>The records that the lesson's weapons will have, with the player's own scope settings.</summary>
    public List<SingletonParameters.WeaponInfo>? GetWeaponInfoOverrides()
    {
        CheckProvider();
        if (!HasProvider || !IsUsable || _provider!.WeaponPresets.Length == 0) return null;
        var requested = SingletonParameters.Weapons;
        var overrides = new List<SingletonParameters.WeaponInfo>();
        foreach (var entry in _provider.WeaponPresets)
        {
            var info = entry.GunFunctionality!.PrimaryWeaponInfo;
            // With fewer requested records than presets, all presets take the scope settings of
            // the first; otherwise they pair up by position. One record for two presets gives 0
            // and 0, two give 0 and 1. At least one record is needed.
            var own = requested[requested.Count < _provider.WeaponPresets.Length ? 0 : overrides.Count].attachment;
            info.attachment.scopeFOV = own.scopeFOV;
            info.attachment.scopeSensitivity = own.scopeSensitivity;
            overrides.Add(info);
        }
        return overrides;
    }

    private void ApplyProvider(GunFunctionality weapon, FundamentalAcademyWeaponProvider provider)
    {
        var level = SingletonParameters.Level;
        level.unboundDamage = provider.useUnboundDamage;
        level.withAmmo = provider.withAmmo;
        level.bulletRegenPerKill = provider.bulletRegenPerKill;
        level.bulletRegenTime = provider.bulletRegenTime;
        weapon.View.DisableShell = provider.disableBulletShells;
        if (Current is { } entry)
        {
            // Must precede ApplyPreset, which copies the primary record into the weapon; set
            // later, the settings would miss it.
            if (entry.overridePlayerSettings) entry.GunFunctionality!.PrimaryWeaponInfo.playerSettings = entry.playerSettings;
            entry.GunFunctionality!.ApplyPreset(weapon);
            entry.RecoilBehaviour?.ApplyPreset(weapon);
        }
        weapon.InitFromWeaponParameters(isModeSwitch: false);
    }
}
