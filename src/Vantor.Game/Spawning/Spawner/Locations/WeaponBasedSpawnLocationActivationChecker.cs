using Vantor.Player;
using Vantor.Weapons;

namespace Vantor.Game.Spawner;

/// <summary>Switches the location on its object on and off.</summary>
public interface ISpawnLocationActivationChecker
{
    event Action? OnActivationChanged;

    bool IsActive { get; }
}

/// <summary>Keeps its location active while the player holds a weapon of one of its sets.</summary>
public class WeaponBasedSpawnLocationActivationChecker : Component, ISpawnLocationActivationChecker
{
    [Authored] internal List<WeaponSet?> _weaponSets = [];

    private PlayerController? _player;

    /// <summary>Raised after every check, changed or not.</summary>
    public event Action? OnActivationChanged;

    public bool IsActive { get; private set; }

    public void CheckForActivationChanges(string? weaponCode)
    {
        IsActive = weaponCode is not null && _weaponSets.Exists(set => set?.Contains(weaponCode) == true);
        OnActivationChanged?.Invoke();
    }

    protected override void OnStarted() => StartStep(AwaitPlayer());

    protected override void OnDestroyed() => _player.OrNone()?.GunSelection.OnFinishWeaponSwitch.Remove(OnWeaponSwitched);

    /// <summary>Whether there is a player by now, with a weapon in hand.</summary>
    protected bool FindArmedPlayer()
    {
        _player = _player.OrNone() ?? Scenes.Find<PlayerController>();
        return _player.IsAlive() && _player.GunSelection.ActiveWeapon.IsAlive();
    }

    protected void FollowPlayer()
    {
        var weapons = _player!.GunSelection;
        weapons.OnFinishWeaponSwitch.Add(OnWeaponSwitched);
        OnWeaponSwitched(null, weapons.ActiveWeapon);
    }

    private IEnumerator<Wait> AwaitPlayer()
    {
        while (!FindArmedPlayer()) yield return Wait.Frame;
        FollowPlayer();
    }

    private void OnWeaponSwitched(GunFunctionality? previous, GunFunctionality? weapon) => CheckForActivationChanges(weapon.OrNone()?.Parameters.code);
}
