/*
 * Places the player when the component is created: finds the spawn point, copies the prefab that
 * matches the game's point of view, then passes the health, crouch speed, locks and saved look and
 * aim settings to its controllers. Both controllers stay in fields, so the setters can be called
 * later and do nothing while their controller is absent. Locks and constraints are applied at
 * once, or on ON_END_START_COOLDOWN when the level holds the player until then.
 */
using Vantor.Parameters;

namespace Vantor.Player;

/// <summary>Puts the player into a level: the character of the point of view asked for, with the level's conditions.</summary>
[ExecutionOrder(-50)]
public sealed class LoadCharacter : Component
{
    [Authored] internal CharacterControllerType[] _controllers = [];
    [Authored] internal bool _infiniteHealth;
    [Authored] internal bool _isCameraLocked;
    [Authored] internal bool _isPlayerLocked;
    [Authored] internal bool _lockPlayerUntilEndStartCooldown;
    [Authored] internal PlayerMovement.ConstraintOptions _playerConstraints;
    [Authored] internal float _startingHealth = 100;
    private CameraController? _cameraController;
    private PlayerController? _playerController;

    /// <summary>
    /// Throws when nothing in the scene is tagged Respawn, so a level without a spawn point fails
    /// before a character is copied.
    /// </summary>
    public static Transform GetSpawnPoint()
    {
        var point = Scenes.FindByTag(Tags.Respawn) ?? throw new InvalidOperationException("No spawn point found in scene!");
        return point.Transform;
    }

    public void SetInvertedCamera(bool inverted) => _cameraController.OrNone()?.SetInverted(inverted);

    public void SetAdsToggle(bool toggle)
    {
        if (_playerController.IsAlive()) _playerController.ToggleAds = toggle;
    }

    /// <summary>Applies the level's locks on looking and moving.</summary>
    public void HandlePlayerConstraints()
    {
        // Needs both controllers: with one gone, neither the camera lock nor the movement is
        // touched.
        if (!_cameraController.IsAlive() || !_playerController.IsAlive()) return;
        _cameraController.Locked = _isCameraLocked;
        var movement = _playerController.MovementController;
        // The full lock takes precedence: while _isPlayerLocked is set, _playerConstraints is not
        // applied.
        if (_isPlayerLocked) movement.IsLocked = true;
        else movement.PlayerConstraints = _playerConstraints;
    }

    protected override void OnCreated()
    {
        if (!Enabled) return;
        var spawnPoint = GetSpawnPoint();
        var character = FindCharacter(SingletonParameters.Game.pov).Copy(spawnPoint.Position, spawnPoint.Rotation);
        // Reached only after a successful copy. The setters do not look at Enabled, so they still
        // work afterwards.
        Enabled = false;

        _cameraController = character.GetInChildren<CameraController>()!;
        _cameraController.HeightMatchingSpeed = SingletonParameters.Level.crouchSpeed;
        _playerController = character.GetInChildren<PlayerController>()!;
        var health = _playerController.Health;
        health.InfiniteHP = _infiniteHealth;
        health.MaxHealth = _startingHealth;
        health.CurrentHealth = _startingHealth;

        if (_lockPlayerUntilEndStartCooldown)
        {
            _playerController.MovementController.IsLocked = true;
            // The level's camera lock waits for this event too, because HandlePlayerConstraints
            // sets it; until then only movement is locked here.
            Bus.Listen<bool>(EventNames.ON_END_START_COOLDOWN, this, OnEndStartCooldown);
        }
        else
        {
            HandlePlayerConstraints();
        }
        // Must come after both fields are filled, since the setters quietly skip a missing
        // controller. Only a stored 1 turns an option on.
        SetInvertedCamera(SettingsUtils.InvertedMouse == 1);
        SetAdsToggle(SettingsUtils.AdsToggle == 1);
    }

    private void OnEndStartCooldown(bool hasEnded)
    {
        HandlePlayerConstraints();
        // One event is enough: the handler removes itself, so a later one does not apply the
        // constraints again.
        Bus.Unlisten<bool>(EventNames.ON_END_START_COOLDOWN, OnEndStartCooldown);
    }

    private SceneObject FindCharacter(string pointOfView)
    {
        // The first match wins and case is ignored, so "First" finds an entry named "first".
        foreach (var type in _controllers)
            if (type.ParameterName.Equals(pointOfView, StringComparison.OrdinalIgnoreCase)) return type.Prefab;
        throw new InvalidOperationException($"{Object.Path} has no character for the point of view \"{pointOfView}\".");
    }

    /// <summary>The character template for one point of view, built only when it is asked for.</summary>
    public readonly record struct CharacterControllerType(string ParameterName, Asset<SceneObject> Prefab);
}
