using Vantor.Damage;
using Vantor.Player;
using Vantor.Session;
using Vantor.Spawning;
using Vantor.Targets;
using SpawnEvent = Vantor.Engine.Signal<Vantor.Foundation.TransformStruct>;
using SpawnInstanceData = Vantor.Game.Spawner.SpawnInstanceData;

namespace Vantor.Modes;

/// <summary>
/// The player stands in a goal, and balls of six kinds fly at it on waves. The further out one is shot, the more it is worth;
/// one in the net costs points. For each that is decided the next comes, until the level's are used up.
/// </summary>
public sealed class AcademyGoalKeeperGameController : ModeController
{
    private const float RespawnDelay = 0.01f, EndDelay = 1; // seconds

    /// <summary>Seconds into the countdown's sound at which play begins.</summary>
    private const float CountdownClipEnd = 8;

    private const float HighestFlight = 100_000;
    private const int DrawsPerTarget = 3;

    [Authored] internal float _initalSpawnDelay = 0.1f; // between the balls of the first volley
    [Authored] internal TrapezoidalDiscSpawnHelper _trapezoidalDiscSpawnHelper = null!;
    [Authored] internal AimPositionTracker _aimPositionTracker = null!;
    [Authored] internal bool _playerMovementLocked = true;
    [Authored] internal bool _overridePlayerSpawnPosition = true;
    [Authored] internal float _spawnDelay; // from making a ball to its flight
    [Authored] internal float _dummyTime; // how long before its flight it is announced
    [Authored] internal bool _applyScorePenalties = true;
    [Authored] internal float _sizeOfTargetsGreen, _sizeOfTargetsBlue, _sizeOfTargetsOrange; // 0 keeps the template's
    [Authored] internal float _sizeOfTargetsYellow, _sizeOfTargetsRed, _sizeOfTargetsMagenta;
    [Authored] internal GoalTarget _greenPrefab = null!, _bluePrefab = null!, _orangePrefab = null!;
    [Authored] internal GoalTarget _yellowPrefab = null!, _redPrefab = null!, _magentaPrefab = null!;
    [Authored] internal bool _useSpawnParticales;
    [Authored] internal ParticleEffect? _spawnParticle;
    [Authored] internal Transform? _goalTracker, _floor, _goal; // none: found by their tags
    [Authored] internal Transform _spawnPoint = null!;
    [Authored] internal float _distanceToGoalLine = 4;
    [Authored] internal ComboTracker? _comboTracker;
    [Authored] internal bool _useVersionTWO; // with sounds of its own for the countdown
    [Authored] internal AudioClip? _countDownClip, _countDownDoneClip;
    [Authored] internal AudioSource _audioSource = null!;

    private readonly List<GoalTarget> _activeTargets = [];

    // One entry in each for every colour in play.
    private readonly List<WeightedGoalTarget> _weightedGoalTargets = [];
    private readonly List<int> _remainingTargets = [];
    private readonly List<Vector3> _weightedTargetSizes = [];

    private Collider _goalCollider = null!;
    private SpawnInstanceData? _spawnInstanceData;
    private int _targetsPerCycle;
    private int _maxSpawnableTargets; // not made yet
    private int _unrequestedTargets; // of those, the ones that no step is about to make

    /// <summary>A ball has been made, still hidden.</summary>
    [field: Authored] public SpawnEvent OnPreSpawnEvent { get; } = new();

    /// <summary>It is about to show.</summary>
    [field: Authored] public SpawnEvent OnSpawnEvent { get; } = new();

    public bool PlayerMovementLocked
    {
        get => _playerMovementLocked;
        set
        {
            _playerMovementLocked = value;
            if (!Player.IsAlive()) Player = Scenes.FindByTag(Tags.Player)?.Get<PlayerController>();
            if (Player.IsAlive()) Player.MovementController.IsLocked = value;
        }
    }

    /// <summary>The balls that have been made and are not decided yet, hidden ones too.</summary>
    public IReadOnlyList<GoalTarget> ActiveTargets => _activeTargets;

    public int TargetsRemaining => _maxSpawnableTargets + _activeTargets.Count;

    private bool CountsShots => _statsProviders.Count == 0;

    protected override void OnCreated()
    {
        StartAtFirstShot();
        Bus.Listen<bool>(EventNames.TOGGLE_PAUSE, this, isPaused =>
        {
            if (!_useVersionTWO) return;
            if (isPaused) _audioSource.Pause();
            else _audioSource.Resume();
        });
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        _spawnInstanceData = Get<SpawnInstanceData>();
        PlayerMovementLocked = _playerMovementLocked;
        if (!_goalTracker.IsAlive()) _goalTracker = Scenes.FindByTag(Tags.MissVisualisation)!.Transform;
        if (!_floor.IsAlive()) _floor = Scenes.FindByTag(Tags.Floor)!.Transform;
        if (!_goal.IsAlive()) _goal = Scenes.FindByTag(Tags.Goal)!.Transform;
        _goalCollider = _goal.Object.Get<Collider>()!;
        SetupLevel(_goal);

        StatsUI.AddNumber("Targets Remaining", StatKeys.TargetsRemaining, TargetsRemaining, StatsUI.StatLocation.MainCenter);
        if (CountsShots) StatsUI.AddAccuracy();
        if (_scoreProvider is null) StatsUI.AddScore();
    }

    protected override void StartGame()
    {
        if (Status != GameStatus.NOT_STARTED) return;
        base.StartGame();
        ListenToShots(OnShotHit, _ => OnShotMiss());
        _targetsPerCycle = Math.Min(_targetsPerCycle, _maxSpawnableTargets);
        Status = GameStatus.STARTED;
        if (_useVersionTWO) _countdownUI.OrNone()?._gameStartCounterView.Mute();
        PlayCountdownSound(_countDownClip, CountdownClipEnd - CountdownInSeconds);
        StartCountdown(CountdownInSeconds);
        StartStep(InitalSpawnCicle(_targetsPerCycle, CountdownInSeconds));
    }

    protected override void OnLateUpdate()
    {
        for (var i = 0; i < _activeTargets.Count; i++)
            for (var j = 0; j < i; j++)
                _activeTargets[i].KeepOutOf(_activeTargets[j]);
    }

    protected override void GameStatsToJSONObject(JsonWriter json)
    {
        base.GameStatsToJSONObject(json);
        if (_scoreProvider is null) json.Key(StatKeys.Score).Value(Score);
        if (CountsShots) json.WriteShots(_statsTracker);
    }

    private void SetupLevel(Transform goal)
    {
        goal.Position += _spawnPoint.Forward * _distanceToGoalLine;
        if (_overridePlayerSpawnPosition) Player!.Transform.Position = goal.Position;
        if (Scenes.Find<GoalkeeperParametersProvider>() is { } provider) TakeFrom(provider);

        _targetsPerCycle = TargetsAtOnce;
        AddColor(_greenPrefab, Level.numberOfTargetsGreen, _sizeOfTargetsGreen);
        AddColor(_bluePrefab, Level.numberOfTargetsBlue, _sizeOfTargetsBlue);
        AddColor(_orangePrefab, Level.numberOfTargetsOrange, _sizeOfTargetsOrange);
        AddColor(_yellowPrefab, Level.numberOfTargetsYellow, _sizeOfTargetsYellow);
        AddColor(_redPrefab, Level.numberOfTargetsRed, _sizeOfTargetsRed);
        AddColor(_magentaPrefab, Level.numberOfTargetsMagenta, _sizeOfTargetsMagenta);
        _unrequestedTargets = _maxSpawnableTargets = _remainingTargets.Sum();

        _trapezoidalDiscSpawnHelper.UseWeightDistribution = true;
        _trapezoidalDiscSpawnHelper.UpdateWeightDistribution(DrawsPerTarget * _maxSpawnableTargets);
    }

    private void TakeFrom(GoalkeeperParametersProvider provider)
    {
        provider.ApplyParameters();
        _applyScorePenalties = provider.ApplyScorePenalties;
        (_sizeOfTargetsGreen, _sizeOfTargetsBlue) = (provider.SizeOfTargetsGreen, provider.SizeOfTargetsBlue);
        (_sizeOfTargetsOrange, _sizeOfTargetsYellow) = (provider.SizeOfTargetsOrange, provider.SizeOfTargetsYellow);
        (_sizeOfTargetsRed, _sizeOfTargetsMagenta) = (provider.SizeOfTargetsRed, provider.SizeOfTargetsMagenta);
    }

    private void AddColor(GoalTarget template, int count, float size)
    {
        if (count <= 0) return;
        _weightedGoalTargets.Add(new(template, count));
        _remainingTargets.Add(count);
        _weightedTargetSizes.Add(size > 0 ? new Vector3(size) : template.Transform.Scale);
    }

    private void PlayCountdownSound(AudioClip? clip, float from)
    {
        if (!_useVersionTWO) return;
        _audioSource.Stop();
        _audioSource.Clip = clip;
        _audioSource.PlayFrom(from);
    }

    private IEnumerator<Wait> InitalSpawnCicle(int spawnCount, float seconds)
    {
        _unrequestedTargets -= spawnCount;
        yield return Wait.Seconds(seconds);
        PlayCountdownSound(_countDownDoneClip, 0);
        EndIfAllDecided();
        for (var i = 0; i < spawnCount; i++)
        {
            if (i > 0) yield return Wait.Seconds(_initalSpawnDelay);
            StartStep(SpawnTargets(1));
        }
    }

    private IEnumerator<Wait> SpawnAfterSeconds(int spawnCount, float seconds)
    {
        _unrequestedTargets -= spawnCount;
        yield return Wait.Seconds(seconds);
        StartStep(SpawnTargets(spawnCount));
    }

    /// <summary>Makes balls that have been counted off as requested, so there is room for each and a colour left.</summary>
    private IEnumerator<Wait> SpawnTargets(int count)
    {
        while (count > 0)
        {
            var place = _trapezoidalDiscSpawnHelper.DrawFromBags(DrawsPerTarget * _maxSpawnableTargets);
            yield return Wait.Frame;
            if (place is not { } position) continue;
            CreateTarget(DrawColor(), position);
            count--;
        }
    }

    private int DrawColor()
    {
        var left = Enumerable.Range(0, _remainingTargets.Count).Where(color => _remainingTargets[color] > 0).ToList();
        return left[Utils.GetRandomWeightedListIndex(left, color => _weightedGoalTargets[color].Weight)];
    }

    private void CreateTarget(int color, Vector3 position)
    {
        var target = _weightedGoalTargets[color].Object.Copy(position, Quaternion.Identity);
        target.Object.SetActive(false);
        target.Object.Name = $"Goaltarget_{TargetsRemaining}";
        target.OnTargetIsHit.Add(OnTargetDeath);
        target.OnTargetReached.Add(OnTargetDeath);
        _activeTargets.Add(target);
        _remainingTargets[color]--;
        _maxSpawnableTargets--;

        var place = new TransformStruct(position, Vector3.Zero, _weightedTargetSizes[color], isLocal: false);
        OnPreSpawnEvent.Raise(place);
        StartStep(BringIn(color, target, place));
    }

    /// <summary>The player turns while a ball waits. One that would by then start behind the weapon or the HUD is announced anew elsewhere.</summary>
    private IEnumerator<Wait> BringIn(int color, GoalTarget target, TransformStruct place)
    {
        var notice = MathF.Min(_dummyTime, _spawnDelay);
        yield return Wait.Seconds(_spawnDelay - notice);
        do
        {
            while (!_trapezoidalDiscSpawnHelper.IsInSight(place.Position))
            {
                if (_trapezoidalDiscSpawnHelper.DrawFromBags(DrawsPerTarget * TargetsRemaining) is { } other)
                    place = new(other, Vector3.Zero, place.Scale, isLocal: false);
                else yield return Wait.Frame;
            }
            Announce(place);
            yield return Wait.Seconds(notice);
        }
        while (!_trapezoidalDiscSpawnHelper.IsInSight(place.Position));
        InstantiateTarget(color, place.Position, target);
    }

    private void Announce(TransformStruct place)
    {
        OnSpawnEvent.Raise(place);
        _spawnInstanceData.OrNone()?.PlaySpawnSound(place.Position);
    }

    private void InstantiateTarget(int targetTypeIndex, Vector3 spawnPosition, GoalTarget target)
    {
        target.Transform.Position = spawnPosition;
        Utils.SetGlobalScale(target.Transform, _weightedTargetSizes[targetTypeIndex]); // first, for it keeps half its height off the floor
        target.Object.SetActive(true);
        target.Init(Utils.RandomPointInsideCollider(_goalCollider), _floor!.Position.Y, HighestFlight);
        if (_useSpawnParticales && _spawnParticle.IsAlive()) PlaySpawnEffect(_spawnParticle, target);
        Bus.Send(EventNames.ON_OBJECT_SPAWNED, 0);
        StatsUI.Show(StatKeys.TargetsRemaining, TargetsRemaining);
    }

    private static void PlaySpawnEffect(ParticleEffect template, GoalTarget target)
    {
        var effect = template.Copy(target.Transform.Position, Quaternion.Identity);
        Utils.SetGlobalScale(effect.Transform, target.Transform.LocalScale);
        effect.StartColor = target.EditorColor;
        effect.Object.SetActive(true);
        if (!effect.PlaysOnStart) effect.Play();
    }

    private void OnShotHit(DamageInfo hit)
    {
        if (!hit.Source.IsPlayer()) return;
        _statsTracker.CountHit(_aimPositionTracker);
        if (CountsShots) StatsUI.ShowAccuracy(_statsTracker);
    }

    private void OnShotMiss()
    {
        _statsTracker.CountMiss(_aimPositionTracker, Utils.GetClosestTargetToViewDirection(_activeTargets, Eye.Transform));
        if (CountsShots) StatsUI.ShowAccuracy(_statsTracker);
    }

    /// <summary>A ball was shot, or is in the net.</summary>
    private void OnTargetDeath(GoalTarget target)
    {
        if (!_activeTargets.Remove(target))
        {
            Log.Error($"Goalkeeper >> {target.Object.Name} not inside active target list?");
            return;
        }
        target.OnTargetIsHit.Remove(OnTargetDeath);
        target.OnTargetReached.Remove(OnTargetDeath);
        Bus.Send(EventNames.ON_OBJECT_RELEASED, 0);
        if (_activeTargets.Count == 0) Bus.Send(EventNames.ON_ALL_OBJECTS_RELEASED, 0);

        var isGoal = target.Score < 1;
        if (isGoal) Concede(target);
        if (_scoreProvider is null && (!isGoal || _applyScorePenalties)) Score += target.Score;
        StatsUI.Show(StatKeys.TargetsRemaining, TargetsRemaining);
        if (_unrequestedTargets > 0) StartStep(SpawnAfterSeconds(1, RespawnDelay));
        EndIfAllDecided();
    }

    /// <summary>Tells the player by a blow without damage, which the HUD shows from the side where the ball went in.</summary>
    private void Concede(GoalTarget target)
    {
        var (player, marker) = (Player!.Transform, _goalTracker!);
        var alongGoal = _goal!.Right;
        marker.Position = player.Position + alongGoal * Vector3.Dot(target.Transform.Position - player.Position, alongGoal);
        Bus.Send(EventNames.ON_HIT, new DamageInfo(0, player, marker, marker.Position, player.Forward, null, DamageInfo.DamageEffectType.PIERCING));
        _comboTracker.OrNone()?.EndCombo();
    }

    private void EndIfAllDecided()
    {
        if (TargetsRemaining == 0) StartStep(EndGameAfterSeconds(EndDelay));
    }

    /// <summary>A colour's template, weighted by how many of it the level has.</summary>
    public sealed class WeightedGoalTarget(GoalTarget template, float weight) : WeightedObject<GoalTarget>(template, weight);
}
