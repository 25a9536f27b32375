using Vantor.Agents;
using Vantor.Content.Models;
using Vantor.Content.Weapons;
using Vantor.Damage;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Parameters;
using Vantor.Weapons;

namespace Vantor.Content.Agents;

/// <summary>Armed people who wait for the player, then aim and shoot. Their origin is at the feet.</summary>
internal static class DefenderTemplates
{
    private const float Height = 1.8f;

    /// <summary>The legs are the gait's business, and the kick of a shot the weapon's own.</summary>
    private static readonly Asset<AnimationGraph> _arms = new(() => new AnimationGraph()
        .Floats("MovementSpeed", "Horizontal", "Vertical", "RateOfFire", "ReloadTime")
        .Bools("InAir", "Crouching", "LockTransitions")
        .Integers("GunCode")
        .Triggers("Jump", "Fire")
        .Add("Ready")
        .Add("Reloading", behaviour: static () => new LoweredWeaponState())
        .Add("Switching", new Clip(0.4f), behaviour: static () => new WeaponSwitchState())
        .On("Reload", "Reloading", from: "Ready")
        .On("ReloadDone", "Ready", from: "Reloading")
        .On("Switch", "Switching")
        .After("Switching", "Ready"));

    /// <summary>Stands in plain view with a rifle, and opens fire when it sees the player.</summary>
    public static readonly Asset<Humanoid> Rifleman = Make<ForwardSpawnCondition>("Rifleman", WeaponRecords.Rifle);

    /// <summary>Fires seldom, and hardly misses from near by.</summary>
    public static readonly Asset<Humanoid> Shotgunner = Make<ForwardSpawnCondition>("Shotgunner", WeaponRecords.Shotgun);

    public static readonly Asset<Humanoid> Sniper = Make<ForwardSpawnCondition>("Sniper", WeaponRecords.Marksman);

    /// <summary>The same three for an ambush: they are not there until the player has gone by.</summary>
    public static readonly Asset<Humanoid> HiddenRifleman = Hidden("Hidden rifleman", WeaponRecords.Rifle),
        HiddenShotgunner = Hidden("Hidden shotgunner", WeaponRecords.Shotgun),
        HiddenSniper = Hidden("Hidden sniper", WeaponRecords.Marksman);

    /// <typeparam name="TCondition">What it waits for.</typeparam>
    /// <param name="finish">Sets the condition's values and whatever else only this kind has.</param>
    public static Asset<Humanoid> Make<TCondition>(string name, Func<SingletonParameters.WeaponInfo> weapon, Action<TCondition, FigureParts>? finish = null)
        where TCondition : PlayerSightCondition, new() => new(() => Template.Make<Humanoid>(name, (item, defender) =>
    {
        item.AddMind(CombatGraphs.Defender);
        item.Get<Blackboard>()!.Set(AgentEncounter.ENCOUNTER_PAUSED_VARIABLE, false);
        item.Add<Damageable>(d => d._health = item.Add<Health>());
        var motor = item.AddWalking(Height);

        var figure = new FigureParts(item, People.Opponent, Height);
        figure.Head.Get<DamageableComponent>()!._isWeak = true;
        defender.OnDamageReceived.Bind(figure.Flash, static (flash, damage) => flash.OnDamageReceived(damage));
        item.AddGhost(defender.OnAgentDeath);

        var aim = figure.EyeLevel.Child("Aim").Transform;
        item.Add<HumanoidBipedalView>(view =>
        {
            (view._motor, view._hipsScaleTransform, view.aimOrigin, view._aimOrigin) = (motor, figure.Gait.Transform, aim, aim);
            view._owner = item.AddWeapon(weapon(), aim, figure.Figure.Object.Child("Weapons").Transform);
            view._aimIk = figure.Gait.Object.Add<ArmAiming>(arms => arms.Joints = figure.Gait.Joints);
            view._animator = item.Add<Animator>(animator => animator.Graph = _arms);
        });

        var eye = figure.EyeLevel.Child("Sight").Add<Camera>(camera => (camera.Enabled, camera.FieldOfView) = (false, 100));
        var condition = item.Add<TCondition>(c => (c._camera, c._environmentLayerMask) = (eye, GameLayers.SolidMask));
        finish?.Invoke(condition, figure);
    }));

    private static Asset<Humanoid> Hidden(string name, Func<SingletonParameters.WeaponInfo> weapon) => Make<BackwardSpawnCondition>(
        name, weapon, static (condition, _) => (condition._minActivationDistance, condition._maxActivationDistance) = (6, 14));

    private static GunOwner AddWeapon(this SceneObject item, SingletonParameters.WeaponInfo weapon, Transform aim, Transform hands)
    {
        item.Add<GunSelection>(inventory => inventory._gunParent = hands);
        var owner = item.Add<GunOwner>(o =>
            (o._aimOrigin, o._hitMask, o._normalMask, o._weaponRenderLayer) = (aim, Layers.Mask(GameLayers.Player), GameLayers.SolidMask, Layers.Default));
        weapon.autoReload = true;
        item.Add<AuthoredGunLoader>(loader => loader._weapons = [weapon]);
        return owner;
    }
}
