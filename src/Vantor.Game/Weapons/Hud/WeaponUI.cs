/*
 * Keeps the weapon display in step with the weapon in hand. SetCurrentWeapon remembers the weapon,
 * sets what stays fixed for it (sprite, name, kind of ammo display) and ends in
 * UpdateCurrentWeapon, which reads the ammo afresh. That method has to be called again when the
 * ammo changes, because OnUpdate polls nothing but the visibility setting. The second place holds
 * just a sprite; its weapon is not remembered.
 */
using Vantor.Parameters;

namespace Vantor.Weapons;

/// <summary>Shows the weapon in hand with what is left in its magazine, and the other weapon beside it.</summary>
public sealed class WeaponUI : Component
{
    /// <summary>The sprite of a weapon model.</summary>
    public sealed record WeaponSprite(int GunCode, Sprite Sprite);

    private static readonly Color _thresholdColor = Color.Parse("#E62447");
    private const float WarningThreshold = 0.15f;

    [Authored] internal List<WeaponSprite> _gunSprites = [];
    [Authored] internal SceneObject _hud2Parent = null!;
    [Authored] internal Image _primaryGunSprite = null!;
    [Authored] internal Label _primaryGunName = null!;
    [Authored] internal SceneObject _primaryGunWithAmmo = null!;
    [Authored] internal SceneObject? _primaryGunInfiniteAmmo;
    [Authored] internal Label _primaryGunCurrentAmmo = null!, _primaryGunMaxAmmo = null!;
    [Authored] internal AmmoTicks? _ammoTicks;
    [Authored] internal SceneObject _secondaryGun = null!;
    [Authored] internal Image _secondaryGunSprite = null!;
    [Authored] internal Animator? _animator;
    private GunFunctionality? _currentWeapon;
    private bool _inactiveWeaponEnabled = true;

    /// <summary>Whether there is a second weapon to show.</summary>
    public bool InactiveWeaponEnabled
    {
        get => _inactiveWeaponEnabled;
        set
        {
            _inactiveWeaponEnabled = value;
            _secondaryGun.SetActive(value);
        }
    }

    protected override void OnCreated() => FollowVisibility();

    protected override void OnUpdate() => FollowVisibility();

    /// <summary>Shows a weapon as the one in hand, if wanted putting the former one into the second place.</summary>
    public void SetCurrentWeapon(GunFunctionality weapon, bool movesFormer)
    {
        // Has to come before the field is overwritten, or the new weapon would land in both
        // places. A former weapon that is no longer alive leaves the second sprite as it was.
        if (movesFormer && _currentWeapon.IsAlive()) SetPreviousWeapon(_currentWeapon);
        _currentWeapon = weapon;
        var withAmmo = SingletonParameters.Level.withAmmo;
        _primaryGunInfiniteAmmo.OrNone()?.SetActive(!withAmmo);
        if (_ammoTicks.IsAlive()) _ammoTicks.Enabled = withAmmo;
        ShowSprite(_primaryGunSprite, weapon);
        _primaryGunName.Text = weapon.Parameters.name;
        UpdateCurrentWeapon();
    }

    public void SetPreviousWeapon(GunFunctionality? weapon)
    {
        if (weapon.IsAlive()) ShowSprite(_secondaryGunSprite, weapon);
    }

    /// <summary>Shows the rounds left; few of them in red.</summary>
    public void UpdateCurrentWeapon()
    {
        if (!_currentWeapon.IsAlive()) return;
        var (ammo, magazine) = (_currentWeapon.CurrentAmmo, _currentWeapon.Parameters.currentAmmo);
        // A magazine of zero hides the counter even in a level with ammo.
        _primaryGunWithAmmo.SetActive(SingletonParameters.Level.withAmmo && magazine > 0);
        _primaryGunCurrentAmmo.SetNumber(ammo, "#0");
        _primaryGunMaxAmmo.SetNumber(magazine, "#0");
        // The threshold itself counts as low, and without ammo in the level nothing does, so the
        // text stays white.
        var isLow = SingletonParameters.Level.withAmmo && ammo <= GetWarningThreshold(magazine);
        _primaryGunCurrentAmmo.Color = isLow ? _thresholdColor : Color.White;
        if (_ammoTicks.IsAlive())
        {
            _ammoTicks.Show(ammo, magazine);
            _ammoTicks.Color = _primaryGunCurrentAmmo.Color;
        }
        var isSemiAuto = _currentWeapon.Parameters.triggerMode.Contains("semi", StringComparison.OrdinalIgnoreCase);
        // The trigger is set from the Idle state alone, so updates that arrive while another state
        // plays do not ask for a further ping.
        if (isLow && isSemiAuto && _animator.IsAlive() && _animator.IsInState("Idle")) _animator.SetTrigger("Ping");
    }

    /// <summary>
    /// Small magazines get fixed steps, because 15 percent of them would round to one or none: 5
    /// rounds warn at 1, 8 at 2. From 11 up the share is rounded: 11 gives 1.65 and so 2, 25 gives
    /// 3.75 and so 4.
    /// </summary>
    internal static int GetWarningThreshold(int magazine) => magazine switch
    {
        >= 11 => (int)MathF.Round(magazine * WarningThreshold),
        >= 6 => 2,
        _ => 1,
    };

    private void FollowVisibility() => _hud2Parent.SetActive(SettingsUtils.GunVisibilityState != 2);

    private void ShowSprite(Image place, GunFunctionality weapon)
    {
        // A model without an entry clears and disables the image, so the sprite of the weapon
        // shown before does not linger.
        var entry = _gunSprites.Find(entry => entry.GunCode == weapon.Parameters.modelID);
        place.Sprite = entry?.Sprite;
        place.Enabled = entry is not null;
    }
}
