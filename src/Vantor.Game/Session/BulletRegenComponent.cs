using Vantor.Parameters;
using Vantor.Weapons;

namespace Vantor.Session;

/// <summary>Refills the weapon in the player's hand, round by round, while a session runs.</summary>
public sealed class BulletRegenComponent : Component
{
    [Authored] internal bool _overrideRefillTime; // keep the interval set here, whatever the level says
    [Authored] internal float _ammoRefillTime; // seconds; 0 is off
    [Authored] internal GameController? _gameController; // none: the one beside it
    private GunSelection? _inventory;
    private double _timeAtLastAmmoRefill;

    public float AmmoRefillTime => _ammoRefillTime;
    public double TimeAtLastAmmoRefill => _timeAtLastAmmoRefill;

    protected override void OnStarted()
    {
        if (!_gameController.IsAlive()) _gameController = Get<GameController>();
        if (!_overrideRefillTime) SetBulletTimeRegen(SingletonParameters.Level.bulletRegenTime);
    }

    /// <summary>Takes refills a second.</summary>
    public void SetBulletTimeRegen(float rate) => _ammoRefillTime = rate > 0 ? 1 / rate : 0;

    protected override void OnUpdate()
    {
        if (_ammoRefillTime <= 0 || !_gameController.IsAlive() || _gameController.Status != GameController.GameStatus.STARTED) return;
        if (Time.Now - _timeAtLastAmmoRefill <= _ammoRefillTime) return;
        if (!_inventory.IsAlive()) _inventory = Scenes.FindByTag(Tags.Player)?.Get<GunSelection>();
        if (!_inventory.IsAlive() || _inventory.ActiveWeapon is not { } weapon) return;
        weapon.CurrentAmmo++;
        weapon.CurrentEnergy++;
        _timeAtLastAmmoRefill = Time.Now;
    }
}
