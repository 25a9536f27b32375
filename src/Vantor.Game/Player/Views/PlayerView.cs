/*
 * Links the player's weapon to camera recoil, weapon display and reload events. SetOwner must come
 * before the start, which reads the owner's inventory and subscribes to its weapon switches. A
 * switch unbinds the old weapon, waits, and tells the inventory that the time is up; the handler
 * for the finished switch then binds the new weapon. Each update refreshes the view state before
 * the visibility that subclasses derive from it.
 */
using Vantor.Damage;
using Vantor.Parameters;
using Vantor.Records;
using Vantor.Weapons;

namespace Vantor.Player;

/// <summary>Everything that the player sees and hears of their own character.</summary>
public abstract class PlayerView : Component
{
    private const float SwitchTime = 0.3f;

    [Authored] internal CameraController _cameraController = null!;
    [Authored] internal RaycastRectangle _raycastRect = null!;
    [Authored] internal Transform? aimOrigin;
    [Authored] internal TargetIndicator? _targetIndicator;
    [Authored] internal Collider? _targetBlocker; // keeps targets off the player
    [Authored] internal float _adsSpeed = 5;
    private protected PlayerController _owner = null!;
    private protected ScopeSpriteUI? _scopeSpriteUI;
    private protected WeaponUI? _weaponUI;
    /// <summary>
    /// The weapon whose events are subscribed to; null from the start of a switch until its finish,
    /// so shots in between cause no recoil here.
    /// </summary>
    private GunFunctionality? _boundWeapon;
    private float _mostOpacity = 1;

    public CameraController CameraController => _cameraController;
    public Transform? AimOrigin => aimOrigin;
    public TargetIndicator? TargetIndicator => _targetIndicator;

    /// <summary>Share of the way to full aim in a second.</summary>
    public float AdsSpeed => _adsSpeed;

    /// <summary>The player looks through the sight.</summary>
    public virtual bool Scoping { get; set; }

    /// <summary>0 to 1: character and weapon hide no more than this, whatever the level says. It holds at once.</summary>
    public float MostOpacity
    {
        get => _mostOpacity;
        set
        {
            _mostOpacity = value;
            // Applied here as well, so that a change does not wait for the next update.
            ApplyOpacity();
        }
    }

    public bool TargetBlockerEnabled
    {
        // Without a living blocker this reads false, and writing does nothing.
        get => _targetBlocker.IsAlive() && _targetBlocker.Enabled;
        set
        {
            if (_targetBlocker.IsAlive()) _targetBlocker.Enabled = value;
        }
    }

    private protected PlayerMovement Movement => _owner.MovementController;

    /// <summary>
    /// The level states a percentage; the clamp keeps values outside 0 to 100 from leaving the
    /// range 0 to 1.
    /// </summary>
    private protected static float OpacityOfLevel => Maths.Clamp01(SingletonParameters.Level.weaponOpacity / 100);

    /// <summary>0 shows the weapon, 1 and 2 hide it.</summary>
    private protected int ViewState { get; private set; }

    public virtual void SetOwner(PlayerController owner) => _owner = owner;

    /// <summary>Shows the sight's own crosshair or hides it.</summary>
    public virtual void ToggleScopeMaterial(bool enable)
    {
    }

    /// <summary>Kicks the view up; quick weapons kick less with each shot, aimed ones half as much.</summary>
    public void ApplySimpleRecoil(GunFunctionality weapon)
    {
        // A rate of 75 gives a kick of 2 from the hip and 1 when aimed; a rate of 0 gives none,
        // which also avoids dividing by it. The level's enableRecoil is checked in OnWeaponFired,
        // not here, so a direct call kicks regardless.
        var rateOfFire = weapon.Parameters.rateOfFire;
        if (rateOfFire > 0) _cameraController.DoRecoil((weapon.ADSActive ? 75 : 150) / rateOfFire);
    }

    /// <summary>Kicks the view to the left by x and up by y.</summary>
    public void ApplyDirectionalRecoil(Vector2 degrees) => _cameraController.DoRecoil(degrees);

    protected override void OnStarted()
    {
        // Inactive objects are searched too, since these displays may be hidden at the start.
        // Either may be missing, hence the IsAlive checks wherever they are used.
        _scopeSpriteUI = Scenes.Find<ScopeSpriteUI>(includeInactive: true);
        _weaponUI = Scenes.Find<WeaponUI>(includeInactive: true);
        var inventory = _owner.GunSelection;
        inventory.OnStartWeaponSwitch.Add(OnStartWeaponSwitch);
        inventory.OnFinishWeaponSwitch.Add(OnFinishWeaponSwitch);
        if (_targetIndicator.IsAlive()) _targetIndicator.Active = SingletonParameters.Level.showTargetPositionIndicator;
        _raycastRect.Top = Movement.Top;
        _raycastRect.Bottom = Movement.Bottom;
        // With empty hands the weapon display is left alone; the first finished switch binds a
        // weapon and fills it.
        if (inventory.ActiveWeapon is not { } weapon) return;
        BindWeapon(weapon);
        if (!_weaponUI.IsAlive()) return;
        _weaponUI.SetCurrentWeapon(weapon, movesFormer: false);
        _weaponUI.InactiveWeaponEnabled = inventory.Weapons.Count > 1;
        _weaponUI.SetPreviousWeapon(inventory.PreviousWeapon);
    }

    protected override void OnUpdate()
    {
        // Must be read before SetHUDVisibility, whose override in the first person view decides by
        // it.
        ViewState = SettingsUtils.GunVisibilityState;
        SetHUDVisibility();
        // Passed on each frame, while top and bottom are handed over once at the start.
        _raycastRect.Width = Movement.Width;
    }

    protected abstract void ApplyOpacity();

    protected virtual void SetHUDVisibility() => _cameraController.HideCrosshairOnADS = !MobileScriptableObjectHolder.Settings.ShowADSCrosshair;

    protected virtual void OnWeaponFired(ShotInfo shot)
    {
        // Leaves when no weapon is bound and also for continuous fire, which gets neither the
        // scope animation nor the recoil.
        if (_boundWeapon is not { isContinuousFire: false } weapon) return;
        if (_scopeSpriteUI.IsAlive() && _scopeSpriteUI.IsActive) _scopeSpriteUI.PlayFireAnimation();
        if (SingletonParameters.Level.enableRecoil) ApplySimpleRecoil(weapon);
    }

    protected virtual void OnWeaponFireEnded() { }

    protected virtual void OnWeaponEnable() { }

    protected virtual void OnWeaponDisable() { }

    protected virtual void OnWeaponReloadStart() => SendReload(EventNames.ON_RELOAD_START, 0);

    protected virtual void OnWeaponReloadProgress(float share) => SendReload(EventNames.ON_RELOAD_UPDATE, share);

    protected virtual void OnWeaponReloadEnd() => SendReload(EventNames.ON_RELOAD_END, 1);

    protected virtual void OnStartWeaponSwitch(GunFunctionality former, GunFunctionality next)
    {
        // Sent whether or not a reload was running, so that listeners are not left with one half
        // done. The weapon's own end event could no longer arrive after the unbinding.
        OnWeaponReloadEnd();
        UnbindWeapon();
        former.View.Animator.OrNone()?.SetTrigger("Switch");
        StartStep(FinishSwitch());
    }

    protected virtual void OnFinishWeaponSwitch(GunFunctionality former, GunFunctionality weapon)
    {
        // Binding comes before the check of the display, for recoil and reload events are needed
        // without one too.
        BindWeapon(weapon);
        if (!_weaponUI.IsAlive()) return;
        _weaponUI.SetCurrentWeapon(weapon, movesFormer: false);
        _weaponUI.SetPreviousWeapon(former);
    }

    /// <summary>
    /// Holds the inventory's switch open for SwitchTime, then reports back to it; the new weapon is
    /// bound by OnFinishWeaponSwitch, not here.
    /// </summary>
    private IEnumerator<Wait> FinishSwitch()
    {
        yield return Wait.Seconds(SwitchTime);
        _owner.GunSelection.OnWeaponSwitchFinished();
    }

    private void BindWeapon(GunFunctionality weapon)
    {
        // Drops the former weapon first, so that binding the same one twice does not make its
        // handlers run twice.
        UnbindWeapon();
        _boundWeapon = weapon;
        weapon.OnFire.Add(OnWeaponFired);
        weapon.OnFireEnded.Add(OnWeaponFireEnded);
        weapon.OnActivated.Add(OnWeaponEnable);
        weapon.OnDeactivated.Add(OnWeaponDisable);
        weapon.OnReloadStart.Add(OnWeaponReloadStart);
        weapon.OnReloadProgress.Add(OnWeaponReloadProgress);
        weapon.OnReloadFinished.Add(OnWeaponReloadEnd);
        weapon.OnAmmoChanged.Add(OnAmmoChanged);
    }

    private void UnbindWeapon()
    {
        // Does nothing when no weapon is bound, so it may be called repeatedly. Each handler added
        // in BindWeapon needs its removal here, or a weapon put away would still drive this view.
        if (_boundWeapon is not { } weapon) return;
        _boundWeapon = null;
        weapon.OnFire.Remove(OnWeaponFired);
        weapon.OnFireEnded.Remove(OnWeaponFireEnded);
        weapon.OnActivated.Remove(OnWeaponEnable);
        weapon.OnDeactivated.Remove(OnWeaponDisable);
        weapon.OnReloadStart.Remove(OnWeaponReloadStart);
        weapon.OnReloadProgress.Remove(OnWeaponReloadProgress);
        weapon.OnReloadFinished.Remove(OnWeaponReloadEnd);
        weapon.OnAmmoChanged.Remove(OnAmmoChanged);
    }

    private void OnAmmoChanged()
    {
        if (_weaponUI.IsAlive()) _weaponUI.UpdateCurrentWeapon();
    }

    private void SendReload([Payload<ReloadEventInfo>] string name, float share)
    {
        // Goes by the inventory's active weapon, not the bound one, and sends nothing if there is
        // none. The flag is turned round: true means that the reload may be shown.
        if (_owner.GunSelection.ActiveWeapon is { } weapon) Bus.Send(name, new ReloadEventInfo(share, !weapon.DisableReloadUI));
    }
}
