using Vantor.Weapons;

namespace Vantor.Session;

/// <summary>Makes shots free of ammunition as long as no session runs.</summary>
public sealed class WeaponActivator : Component
{
    private GunSelection? _gunSelection;
    private GameController? _gameController;

    public GameController? GameController
    {
        get => _gameController.IsAlive() ? _gameController : _gameController = Scenes.Find<GameController>();
        set => _gameController = value;
    }

    protected override void OnCreated()
    {
        if (TryGet(out _gunSelection)) return;
        Log.Error($"WeaponActivator >> There is no GunSelection on {Object.Name}.");
        Enabled = false;
    }

    protected override void OnUpdate()
    {
        if (_gunSelection!.ActiveWeapon is { } weapon)
            weapon.FakeFire = GameController is { } session && session.Status != GameController.GameStatus.STARTED;
    }
}
