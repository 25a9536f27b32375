/*
 * Builds each requested weapon once, on creation, and adds it to the GunOwner on the same object,
 * without which it throws. In the mode of GAME_MODE_VALORANT the named factory goes first; the
 * plain factory and then a default model step in when no weapon results. Scope and spread pattern
 * are fitted before the weapon is added.
 */
using Vantor.Parameters;

namespace Vantor.Weapons;

/// <summary>Fills the inventory beside it with the weapons of the request, each with its scope.</summary>
public sealed class GunLoader : Component
{
    private const string GAME_MODE_VALORANT = "a-game-valorant";
    internal const string VALORANT_FACTORY_NAME = "Valorant";

    [Authored] internal string _suffix = "";

    protected override void OnCreated()
    {
        if (!TryGet<GunOwner>(out var owner)) throw new ArgumentNullException(nameof(GunOwner), $"{Object.Name} has no GunOwner.");
        var plain = new WeaponFactory(_suffix);
        var named = SingletonParameters.Level.game_mode.Contains(GAME_MODE_VALORANT, StringComparison.OrdinalIgnoreCase)
            ? new NamedWeaponFactory(VALORANT_FACTORY_NAME, "", new AcademyWeaponFactoryProcessor())
            : null;
        foreach (var info in SingletonParameters.Weapons)
        {
            var weapon = named?.CreateWeapon(info);
            if (!weapon.IsAlive()) weapon = plain.CreateWeapon(info) ?? CreateFallback(info);
            if (!weapon.IsAlive()) continue;
            // Templates of the named factory bring their own records, so there the weapon's record
            // names the scope. A weapon from the plain factory holds the requested record anyway.
            AttachScope(weapon, named is null ? info : weapon.Parameters);
            SetPattern(weapon, weapon.Parameters.spreadPatternID);
            owner.AddGun(weapon);
        }
    }

    // A record may come from anywhere; an unknown model must not leave the player without a weapon.
    private static GunFunctionality? CreateFallback(SingletonParameters.WeaponInfo info)
    {
        // A fresh record supplies the default model number. Only the template changes: the weapon
        // still gets the requested record, unknown model number included. If this template is
        // missing too, the loop skips the weapon.
        var model = new SingletonParameters.WeaponInfo().modelID;
        Log.Error($"GunLoader >> There is no weapon model {info.modelID}; model {model} takes its place.");
        return WeaponFactory.Create($"PF_Gun_{model}", info);
    }

    private static void AttachScope(GunFunctionality weapon, SingletonParameters.WeaponInfo info)
    {
        var model = info.attachment.modelID;
        // Negative numbers skip the factory, which would throw on them. So -1 logs an error, while
        // 0 is looked up like others but stays silent when nothing is found.
        if ((model < 0 ? null : ScopeFactory.CreateScope(info.attachment, info.modelID)) is not { } scope)
        {
            if (model != 0) Log.Error($"GunLoader >> There is no scope {model}; the weapon keeps its own sight.");
            return;
        }
        if (weapon.HasScope) weapon.DetachScope().Object.Destroy();
        weapon.SetScope(scope);
    }

    private static void SetPattern(GunFunctionality weapon, string pattern)
    {
        // A record without a pattern, or a weapon without GunFiring, is passed over silently; only
        // a named pattern that cannot be found is logged.
        if (pattern.Length == 0 || weapon.Get<GunFiring>() is not { } firing) return;
        if (new SpreadPatternFactory().CreatePattern(weapon.Parameters) is { } found) firing.SpreadPattern = found;
        else Log.Error($"GunLoader >> There is no spread pattern \"{pattern}\"; the weapon keeps its own.");
    }
}
