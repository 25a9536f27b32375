/*
 * Runs the rounds of a strafing drill on a two-platform bridge, from staging to scoring. OnStarted
 * prepares the pool, the bridge and the listeners; then a coroutine picks a target's data,
 * searches for a place and calls Stage, which leaves the scene paused. The field
 * _shotFiredCallback decides what a trigger pull does: StartGame at first, ContinueGame later,
 * nothing while it is null. OnUpdate looks for falls before Pause covers the screen, puts the
 * player back and arms the trigger again. A target's death goes through OnTargetDeath to
 * OnRoundEnded, which starts the coroutine of the next round or of the end.
 */
using Vantor.Damage;
using Vantor.Parameters;
using Vantor.Player;
using Vantor.Session;
using Vantor.Spawning;
using Vantor.Targets;
using static Vantor.Parameters.SingletonParameters;

namespace Vantor.Modes;

/// <summary>
/// The player and a strafing target stand on the two platforms of a <see cref="BridgeManager"/>. A round scores the kill time and
/// how soon the player answers the target's turns; in the variant "sa-sky-mom" the weapon is empty and only the answers count.
/// </summary>
/// <remarks>
/// <code>
/// state     on                                  next
/// between   the next round is staged            waiting
/// waiting   a trigger pull                      running
/// running   the target dies, expires or falls   between, or the end; the round of a fallen one is played again
/// any       the player falls                    covered, put back and cleared; then waiting, or between as before
/// </code>
/// </remarks>
public sealed partial class AcademyStrafeSkyfallGameController : ModeController
{
    private const string MovementOnlyName = "sa-sky-mom";
    private const float LeastLifeTime = 15, FirstRoundDelay = 0.1f, RoundDelay = 2, EndDelay = 1.5f, CoverDelay = 0.5f;
    private const int TriesInAFrame = 5;

    private static readonly Vector3 _wrongwayOffset = new(0, 2.5f, -25);

    [Authored] internal BridgeManager? _bridge; // none: that of the "LevelActor"
    [Authored] internal BridgeAgent _targetPrefab = null!;
    [Authored] internal CompositeForwardSpawnPositionHelper _compositeFowardSpawnPosition = null!;
    [Authored] internal ForwardSpawnPositionHelper _fowardSpawnPosition = null!;
    [Authored] internal Vector3 targetSpawnOffset = new(0, 0.25f, 0);
    [Authored] internal Vector3 _PlatformDimension = new(5, 0.5f, 6); // the level gives the width
    [Authored] internal Transform? _wrongway;
    [Authored] internal ScreenFader? _screenFader; // none: the HUD's
    [Authored] internal float _fadeTime = 0.5f;
    /// <summary>
    /// A fall counts from this far below zero: with 4, at a height of -4 or less, for the player
    /// and the target alike.
    /// </summary>
    [Authored] internal float _fallheight = 4;
    /// <summary>
    /// Added up for each fall of the player while a target lives, so two falls in a round at 5000
    /// cost 10000.
    /// </summary>
    [Authored] internal int _fallPenalty = 5000;
    [Authored] internal float _minCorrectionTime = 0.25f, _maxCorrectionTime = 1.5f;
    [Authored] internal bool _lockPlayerToPlatform = true; // until the level says
    [Authored] internal bool _matchTargetSpeed = true;
    [Authored] internal AudioClip? _goSound, _fallSound, _timeOutSound;
    [Authored] internal float _goVolume = 0.5f, _fallVolume = 1;

    private readonly WeightedIndexDistributor _targetDistributor = new();
    private GenericObjectPool.ObjectPool<BridgeAgent>? _agentPool;
    private BridgeAgent? _activeTarget;
    /// <summary>
    /// Kept after the round, because a target that fell is staged again with the same data.
    /// </summary>
    private TargetInfo _activeTargetInfo = null!;
    /// <summary>
    /// Whoever ends the wait has to clear it, or the next shot of the running round would start it
    /// over.
    /// </summary>
    private Action? _shotFiredCallback;
    private int _targetsRemaining, _roundPenalty;
    private float _targetsSpeed, _targetSpeedUpTime, currentLerpTime;
    private bool _pausingScene, _playerFell, _targetFell, _targetSlowed, _movementOnlyScore;

    public bool LockPlayerToPlatform => _lockPlayerToPlatform;
    public BridgeManager Bridge => _bridge!;

    /// <summary>None between two rounds.</summary>
    public BridgeAgent? ActiveTarget => _activeTarget;

    /// <summary>A round stands ready, and the next trigger pull sets it going.</summary>
    public bool IsWaitingForShot => _activeTarget.IsAlive() && _shotFiredCallback is not null;

    private PlayerMovement Movement => Player!.MovementController;

    /// <summary>
    /// The order matters: ScoreMovementOnly replaces ScoreBaseTime, so the lower limit is applied
    /// after it, and the bridge has to be found before SetupLevel uses it.
    /// </summary>
    protected override void OnStarted()
    {
        base.OnStarted();
        _agentPool = GenericObjectPool.ObjectPool<BridgeAgent>.GetPool(_targetPrefab, refillCount: 1, startingCapacity: 1);
        if (GameModeName == MovementOnlyName) ScoreMovementOnly();
        // A shorter time is raised to the least one: 10 seconds become 15, while 60 stay 60.
        ScoreBaseTime = MathF.Max(ScoreBaseTime, LeastLifeTime);
        if (!_bridge.IsAlive()) _bridge = Scenes.FindByTag(Tags.LevelActor)!.Get<BridgeManager>()!;
        if (!_screenFader.IsAlive()) _screenFader = Hud.Find<ScreenFader>(UIElementID.ScreenFader);

        _shotFiredCallback = StartGame;
        // The field is read at each pull, so swapping the callback is enough and no listener has
        // to be added or removed.
        Bus.Listen<int>(EventNames.WEAPON_TRIGGERD, this, _ => _shotFiredCallback?.Invoke());
        Bus.Listen<int>(EventNames.ON_AI_STATE_END, this, _ => OnTargetStateEnd());
        _targetDistributor.FillWithTargets(Draws);
        SetupLevel();
        InitializeStats();
    }

    /// <summary>
    /// PlayerFall comes before Pause, so the fade is asked for in the frame of the fall, and before
    /// TargetSpeedLerp, which would otherwise set a target moving again that has just been stopped.
    /// </summary>
    protected override void OnUpdate()
    {
        _switchTimer.Tick(Time.Delta);
        _dirTimer.Tick(Time.Delta);
        DirectionIndication();
        TargetFall();
        PlayerFall();
        Pause();
        TargetSpeedLerp();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        GenericObjectPool.ObjectPool<BridgeAgent>.ReleasePool(_agentPool);
    }

    /// <summary>
    /// The first pull may come before a target is staged. The game then starts without a round, and
    /// Pause arms ContinueGame once the target is there.
    /// </summary>
    protected override void StartGame()
    {
        _shotFiredCallback = null;
        if (Status != GameStatus.NOT_STARTED) return;
        base.StartGame();
        ListenToShots(OnShotHit, OnShotMiss);
        if (_activeTarget.IsAlive()) ContinueGame();
        EnableGameHUD();
    }

    /// <summary>
    /// The level gives its time in milliseconds, so 60000 becomes 60 seconds. Ammunition is set to
    /// zero in the parameters and also on the weapon in hand.
    /// </summary>
    private void ScoreMovementOnly()
    {
        (_movementOnlyScore, ScoreBaseTime) = (true, Level.timeAlive / 1000);
        Level.withAmmo = true; // else no weapon is ever empty
        var weapon = Player!.GunSelection.ActiveWeapon!;
        (weapon.Parameters.rateOfFire, weapon.Parameters.currentAmmo) = (0, 0);
        weapon.CurrentAmmo = 0;
    }

    private void SetupLevel()
    {
        Level.playerMovementSpeedOverwrite = _matchTargetSpeed;
        ListBridgeModes();
        Bridge.LockPlayerToPlatform = _lockPlayerToPlatform;
        Bridge.ResetBridge(_PlatformDimension);
        // After the bridge's LockPlayerToPlatform, whose setter writes this same lock and would
        // release the player if the setting is off.
        Movement.IsLocked = true;
        PutPlayer(Bridge.PlayerPlatformPosition);
        // The distributor was filled with the same number, and a replayed round draws nothing from
        // it, so the counter and the draws stay in step.
        _targetsRemaining = Draws;
        _compositeFowardSpawnPosition.SetParameters(new(Instance.Parameters, Player!), _fowardSpawnPosition);
        StartStep(SpawnTargetAfterSeconds(FirstRoundDelay));
    }

    private void SetActiveTargetInfo(TargetInfo info)
    {
        _activeTargetInfo = info;
        _PlatformDimension.X = Level.objectDimensionX;
        (_lockPlayerToPlatform, _showDirectionIndicator) = (Level.lockPlayer, Level.targetShowDirectionIndicator);
        _targetSpeedUpTime = Level.trainingTime;

        var weapon = Player!.GunSelection.ActiveWeapon!;
        var own = weapon.Parameters.playerSettings;
        // A target speed of zero means the player's own sideways speed with this weapon, the
        // scoped one while they aim.
        _targetsSpeed = info.targetMoveSpeed != 0 ? info.targetMoveSpeed : weapon.ADSActive ? own.walkSpeedLeftRight_scoped : own.walkSpeedLeftRight;
    }

    private IEnumerator<Wait> SpawnTargetAfterSeconds(float seconds)
    {
        // The flag is read here and cleared just below, so one fall replays one round. Otherwise
        // the next target is drawn.
        SetActiveTargetInfo(_targetFell ? _activeTargetInfo : _targetDistributor.PopTarget());
        (_targetFell, _roundPenalty) = (false, 0);

        Vector3? position = null;
        while (position is null)
        {
            // After five failed tries the search goes on in the next frame, so a hard search
            // doesn't hold up a single one. The number of frames has no limit.
            for (var i = 0; i < TriesInAFrame && position is null; i++) position = _compositeFowardSpawnPosition.GetSpawnPosition();
            yield return Wait.Frame;
        }
        // The delay begins once a place is found, so the time of the search comes on top of it.
        yield return Wait.Seconds(seconds);
        Stage(position.Value);
    }

    private void Stage(Vector3 position)
    {
        // The player stands opposite, mirrored across z = 0: a target at (2, 1, 10) puts them at
        // (2, 1, -10), and the wrong-way object, placed from there, at (2, 3.5, -35).
        PutPlayer(position with { Z = -position.Z });
        if (_wrongway.IsAlive()) _wrongway.Position = Player!.Transform.Position + _wrongwayOffset;
        Bridge.BuildBridge(position, _PlatformDimension);

        var target = _activeTarget = _agentPool!.Get(position + targetSpawnOffset);
        target.Transform.Rotation = Quaternion.Identity;
        (target.MovementOnlyScore, target.MinCorrectionTime, target.MaxCorrectionTime) = (_movementOnlyScore, _minCorrectionTime, _maxCorrectionTime);
        target.OnAgentDeath.AddOnce(OnTargetDeath);
        MonitorTracking(target);
        target.OnInitMove.Remove(HudDirectionIndication); // the pool hands the same one out again
        target.OnInitMove.Add(HudDirectionIndication);
        // Has to follow BuildBridge, which uncouples the bridge and sets its mode to NONE.
        Bridge.SetTarget(target.Transform, DrawBridgeMode());
        target.Init(_activeTargetInfo);
        target.SetBlackboardValue("WallDistance", WallDistance);
        target.Reset();

        PlayAtPlayer(_goSound, _goVolume, AudioMixerType.Player);
        // The level may have changed the setting since the last round. The setter also writes the
        // movement lock, so PauseGame comes after it to hold the player until the round begins.
        Bridge.LockPlayerToPlatform = _lockPlayerToPlatform;
        PauseGame();
        ShowBridgeMode();
    }

    private void PauseGame()
    {
        _pausingScene = Movement.IsLocked = true;
        if (_activeTarget.IsAlive()) PauseTarget(_activeTarget);
    }

    /// <summary>
    /// An open correction is dropped, so a turn from before the pause isn't held against the player
    /// afterwards. The motor is stopped directly, since SetSpeed could also overwrite the player's
    /// speeds.
    /// </summary>
    private static void PauseTarget(BridgeAgent target)
    {
        target.Paused = target.IsInvincible = true;
        target.Motor!.Speed = 0;
        target.DropCorrection();
    }

    /// <summary>
    /// Takes at most one step a frame and waits while a fade runs. After a fall the steps are fade
    /// out, put back under cover, fade in, arm the trigger; without one only the last is left.
    /// Before the game has started nothing is armed here, as StartGame is still waiting for its
    /// pull.
    /// </summary>
    private void Pause()
    {
        if (!_pausingScene || _screenFader!.IsFading) return;
        if (_screenFader.IsFaded)
        {
            // Recenter moves the platforms, so the player's place is read after it. Between rounds
            // it is skipped, and the player returns to their platform where it stands.
            if (_activeTarget.IsAlive()) Bridge.Recenter();
            PutPlayer(Bridge.PlayerPlatformPosition);
            _playerFell = false;
            _screenFader.ToggleFade(fadeOut: false, _fadeTime);
        }
        else if (_playerFell) _screenFader.ToggleFade(fadeOut: true, _fadeTime, CoverDelay);
        else if (_activeTarget.IsAlive() && _shotFiredCallback is null && Status == GameStatus.STARTED)
        {
            ShowCountdownText(_countdownStandardLocalizedStrings?.ShootToStart);
            _shotFiredCallback = ContinueGame;
            ShowBridgeMode();
        }
    }

    /// <summary>
    /// Needs a living target: StartGame checks for one, Pause arms this only when there is one, and
    /// OnTargetDeath clears the callback.
    /// </summary>
    private void ContinueGame()
    {
        _shotFiredCallback = null;
        _pausingScene = Movement.IsLocked = false;
        HideCountdownText();
        ShowGo();
        PlayAtPlayer(_goSound, _goVolume, AudioMixerType.Events);
        ContinueTarget(_activeTarget!);
    }

    private void ContinueTarget(BridgeAgent target)
    {
        target.Paused = target.IsInvincible = false;
        if (_targetSpeedUpTime > 0) LerpTarget(target);
        else SetSpeed(target, _targetsSpeed);
    }

    /// <summary>
    /// A round that is paused during the speed-up begins it again from zero.
    /// </summary>
    private void LerpTarget(BridgeAgent target)
    {
        (currentLerpTime, _targetSlowed) = (0, true);
        SetSpeed(target, 0);
    }

    /// <summary>
    /// Raises the speed in a straight line: with a full speed of 6 and a speed-up time of 3
    /// seconds, it is 2 after one second. The time is capped, so the last step gives exactly the
    /// full speed and switches the motion detector back on.
    /// </summary>
    private void TargetSpeedLerp()
    {
        if (_activeTarget is not { } target || _pausingScene || !_targetSlowed) return;
        currentLerpTime = MathF.Min(currentLerpTime + Time.Delta, _targetSpeedUpTime);
        _targetSlowed = currentLerpTime < _targetSpeedUpTime;
        target.TargetMotionDetector.IsDetecting = !_targetSlowed;
        SetSpeed(target, _targetsSpeed * currentLerpTime / _targetSpeedUpTime);
    }

    /// <summary>The player's movement takes its speeds from the weapon in every frame.</summary>
    private void SetSpeed(BridgeAgent target, float speed)
    {
        target.Motor!.Speed = speed;
        // With the overwrite on, all stances, crouched or aiming too, get the target's speed, so
        // none has an advantage; during a speed-up the player is just as slow. SetupLevel sets
        // this from _matchTargetSpeed.
        if (!Level.playerMovementSpeedOverwrite) return;
        var own = Player!.GunSelection.ActiveWeapon!.Parameters.playerSettings;
        own.walkSpeedForward = own.walkSpeedBackward = own.walkSpeedLeftRight = own.crouchSpeed = own.runSpeed = speed;
        own.walkSpeedForward_scoped = own.walkSpeedBackward_scoped = own.walkSpeedLeftRight_scoped = own.crouchSpeed_scoped = own.runSpeed_scoped = speed;
    }

    private void TargetFall()
    {
        if (!_activeTarget.IsAlive() || _activeTarget.Transform.Position.Y > -_fallheight) return;
        _targetFell = true;
        // OnRoundEnded takes one off again: 3 left become 4, then 3, and a fall in the last round
        // doesn't end the game. This and the flag have to be set before KillTarget ends the round.
        _targetsRemaining++;
        _activeTarget.KillTarget();
    }

    private void PlayerFall()
    {
        // The flag makes one fall count once, though the player stays below the limit until Pause
        // puts them back.
        if (_playerFell || Player!.Transform.Position.Y > -_fallheight) return;
        _playerFell = true;
        // A pull during the fade must not resume the round. Before the game has started the
        // callback stays, because Pause would not arm StartGame again.
        if (Status == GameStatus.STARTED) _shotFiredCallback = null;
        if (_activeTarget.IsAlive()) _roundPenalty += _fallPenalty;
        PlayAtPlayer(_fallSound, _fallVolume, AudioMixerType.Player);
        Bus.Send(EventNames.DISPLAY_FULLSCREEN_DAMAGE, 0);
        PauseGame();
    }

    private void OnTargetDeath()
    {
        var target = _activeTarget!;
        // Without shots to fire, the player has done well to last this long.
        if (!_movementOnlyScore && target.KillTimer.CurrentTime >= ScoreBaseTime) PlayAtPlayer(_timeOutSound, volume: 1, AudioMixerType.Events);
        // Has to come before CountRound, which is handed the target, and before the pool takes the
        // target back.
        target.Score -= _roundPenalty;
        CountRound(target);
        _agentPool!.Return(target);
        (_activeTarget, _shotFiredCallback) = (null, null);
        OnRoundEnded();
    }

    private void OnRoundEnded()
    {
        Movement.IsLocked = true;
        Bridge.SwitchMode(BridgeMode.NONE); // or the platform would glide on from under feet that can't follow
        StatsUI.Show(StatKeys.TargetsRemaining, --_targetsRemaining);
        StartStep(_targetsRemaining < 1 ? EndGameAfterSeconds(EndDelay) : SpawnTargetAfterSeconds(RoundDelay));
    }

    /// <summary>
    /// The velocity is cleared as well, so that the speed of a fall isn't carried over to the new
    /// place.
    /// </summary>
    private void PutPlayer(Vector3 feet)
    {
        Player!.Transform.Position = feet;
        Movement.OverrideVelocity = Vector3.Zero;
    }

    /// <summary>
    /// A clip that isn't set plays nothing, and without a mixer manager the sound is played with no
    /// group.
    /// </summary>
    private void PlayAtPlayer(AudioClip? clip, float volume, AudioMixerType channel)
    {
        if (clip is null) return;
        var group = AudioMixerManager.Instance.OrNone()?.GetAudioMixerGroup(channel);
        AudioSourceExtension.PlayClipAtPoint(clip, Player!.Transform.Position, volume, spatialBlend: 0.25f, pitch: 1, mixerGroup: group);
    }
}
