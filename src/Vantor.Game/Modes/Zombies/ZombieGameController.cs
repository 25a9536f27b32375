using Vantor.Damage;
using Vantor.Localization;
using Vantor.Session;
using Vantor.Targets;

namespace Vantor.Modes;

/// <summary>
/// Zombies of three kinds come in waves, each larger and closer together than the last, until the player's health is used up.
/// After the authored waves every further one grows by the same amount.
/// </summary>
public sealed class ZombieGameController : ModeController
{
    public const string Type1Name = "zombie_type1", Type2Name = "zombie_type2", Type3Name = "zombie_type3";

    private const float AnnouncementSeconds = 3;

    [Authored] internal CountdownUIWavesLocalizedStringHolder _countdownWavesLocalizedStrings = null!;
    [Authored] internal Transform _towerTransform = null!;
    [Authored] internal Label? _scoreText;
    [Authored] internal Zombie EnemyNormal = null!, EnemyHulk = null!, EnemyTank = null!;
    [Authored] internal float ZombieType1Health = 100, ZombieType2Health = 200, ZombieType3Health = 400;
    [Authored] internal ZombieRounds _zombieRounds = new();
    [Authored] internal Transform SpawnPointsParent = null!; // itself a spawn point, like all below it
    [Authored] internal string _statsTitle = "ZOMBIES REMAINING";
    [Authored] internal HealthBarUI _playerHealthBarUI = null!;
    [Authored] internal float _playerMaxHealth = 100;

    private readonly List<Transform> _spawnPoints = [];
    private SceneObject PlayerController = null!;
    private int _zombiesLeftType1, _zombiesLeftType2, _zombiesLeftType3; // still to be placed
    private float _timeBetweenSpawns = 1.5f;
    private double _nextSpawnTime;
    private int _nrOfWaves = 1, _waveIndex, _endlessRoundCounter;
    private bool _doOnce; // the wave is over, and the next frame starts another

    /// <summary>Of this wave, placed or not.</summary>
    public int EnemiesLeft { get; private set; } = 8;

    /// <summary>The current wave, counted from 1.</summary>
    public int NumberOfWaves => _nrOfWaves;

    private int ZombiesToPlace => _zombiesLeftType1 + _zombiesLeftType2 + _zombiesLeftType3;

    public void InitializeParameters() =>
        (EnemyNormal.Health.MaxHealth, EnemyHulk.Health.MaxHealth, EnemyTank.Health.MaxHealth) =
        (ZombieType1Health, ZombieType2Health, ZombieType3Health);

    /// <summary>Announces a wave and places its first zombie. A round without any is skipped.</summary>
    public void InitiateWave(bool isFirstWave, ZombieRoundData round, float timeBetweenSpawns)
    {
        (_zombiesLeftType1, _zombiesLeftType2, _zombiesLeftType3) = (round.Type1, round.Type2, round.Type3);
        EnemiesLeft = ZombiesToPlace; // there is no fourth kind to wait for
        StatsUI.Show(StatKeys.ZombiesRemaining, EnemiesLeft);
        _timeBetweenSpawns = MathF.Max(timeBetweenSpawns, _zombieRounds.MinSpawnTime);
        _nrOfWaves = _waveIndex + 1;
        _doOnce = EnemiesLeft < 1;
        if (_doOnce) return;

        if (_countdownUI.IsAlive()) _countdownUI.Countdown(AnnouncementSeconds, _countdownWavesLocalizedStrings.GetReadyForWave, showCounter: false);
        _nextSpawnTime = Time.Now + _timeBetweenSpawns;
        InitiateNextZombie();
    }

    /// <summary>Places one of the wave's zombies: each kind is as likely as there are of it still to come.</summary>
    public void InitiateNextZombie()
    {
        if (ZombiesToPlace < 1) return;
        var drawn = GameRandom.Range(0, ZombiesToPlace);
        if (drawn < _zombiesLeftType1) Place(EnemyNormal, Type1Name, killValue: 50, ref _zombiesLeftType1);
        else if (drawn < _zombiesLeftType1 + _zombiesLeftType2) Place(EnemyHulk, Type2Name, killValue: 50, ref _zombiesLeftType2);
        else Place(EnemyTank, Type3Name, killValue: 75, ref _zombiesLeftType3);
    }

    public void OpenGameOverMenu() => StartStep(EndGameAfterSeconds(0));

    protected override void OnCreated()
    {
        base.OnCreated();
        StartAtFirstShot();
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        PlayerController = Scenes.FindByTag(Tags.Player) ?? throw new InvalidGameStateException("The zombies have no player to go for.");
        var health = PlayerController.Get<Health>()!;
        health.CurrentHealth = health.MaxHealth = _playerMaxHealth;
        health.OnHealthDepleted.Add(OpenGameOverMenu);
        health.OnHealthChanged.Add(_playerHealthBarUI.OnHealthChanged);

        AddSpawnPoints(SpawnPointsParent);
        InitializeParameters();
        StatsUI.AddNumber(_statsTitle, StatKeys.ZombiesRemaining, EnemiesLeft, StatsUI.StatLocation.MainCenter);
        StatsUI.AddScore();
    }

    protected override void StartGame()
    {
        if (Status != GameStatus.NOT_STARTED) return;
        base.StartGame();
        ListenToShots(OnTargetHit, OnTargetMiss);
        Status = GameStatus.STARTED;
        InitiateWave(isFirstWave: true, CurrentRound(), _zombieRounds.MaxSpawnTime);
    }

    protected override void OnUpdate()
    {
        if (Status != GameStatus.STARTED) return;
        NextRound();
        if (ZombiesToPlace < 1 || Time.Now < _nextSpawnTime) return;
        _nextSpawnTime += _timeBetweenSpawns;
        InitiateNextZombie();
    }

    protected override void GameStatsToJSONObject(JsonWriter json)
    {
        base.GameStatsToJSONObject(json);
        json.Key(StatKeys.Score).Value(Score);
        json.WriteAccuracy(_statsTracker, withCritical: true);
    }

    private void AddSpawnPoints(Transform point)
    {
        _spawnPoints.Add(point);
        foreach (var child in point) AddSpawnPoints(child);
    }

    private void Place(Zombie template, string name, int killValue, ref int left)
    {
        left--;
        var zombie = template.Copy(_spawnPoints.GetRandomElement().Position, Quaternion.Identity);
        (zombie.Object.Name, zombie.BaseKillValue) = (name, killValue);
        zombie.OnAgentDeath.AddOnce(() => OnZombieDeath(zombie));

        var blackboard = zombie.Require<Blackboard>();
        blackboard.Set("TowerTransform", _towerTransform);
        blackboard.Set("PlayerTransform", PlayerController.Transform);
    }

    private void OnZombieDeath(Zombie zombie)
    {
        if (Status != GameStatus.STARTED) return;
        EnemiesLeft--;
        Score += zombie.ActualKillValue;
        if (_scoreText.IsAlive()) _scoreText.SetNumber((int)MathF.Round(Score), "0");
        StatsUI.Show(StatKeys.ZombiesRemaining, EnemiesLeft);
        _doOnce = EnemiesLeft < 1;
    }

    private void NextRound()
    {
        if (!_doOnce) return;
        _waveIndex++;
        var round = CurrentRound();
        InitiateWave(isFirstWave: false, round, _timeBetweenSpawns - round.SpawnTimeReduction);
    }

    private ZombieRoundData CurrentRound()
    {
        var (rounds, growth) = (_zombieRounds.Rounds, _zombieRounds.EndlessData);
        if (_waveIndex < rounds.Count) return rounds[_waveIndex];

        _endlessRoundCounter = _waveIndex - rounds.Count + 1;
        var last = rounds.Count > 0 ? rounds[^1] : new() { Type1 = 0 };
        return new()
        {
            SpawnTimeReduction = growth.SpawnTimeReduction,
            Type1 = last.Type1 + _endlessRoundCounter * growth.Type1,
            Type2 = last.Type2 + _endlessRoundCounter * growth.Type2,
            Type3 = last.Type3 + _endlessRoundCounter * growth.Type3,
            Type4 = last.Type4 + _endlessRoundCounter * growth.Type4,
        };
    }

    // The zombies' blows are hits on the bus, too.
    private void OnTargetHit(DamageInfo hit)
    {
        if (hit.Source.IsPlayer()) RegisterHit(hit);
    }

    private void OnTargetMiss(MissInfo miss) => _statsTracker.RegisterMiss();

    /// <summary>How many zombies of each kind make a wave.</summary>
    public sealed class ZombieRoundData
    {
        private static readonly PerRun<int> _count = new(() => 0);

        /// <summary>A serial number among all records.</summary>
        public int Wave = ++_count.Reference;

        /// <summary>Seconds by which the spawns of this wave are closer together than those of the last.</summary>
        public float SpawnTimeReduction = 0.05f;
        public int Type1 = 1, Type2, Type3;

        /// <summary>No kind of zombie answers to it.</summary>
        public int Type4;

        public int TotalSpawns => Type1 + Type2 + Type3 + Type4;
    }

    public sealed class ZombieRounds
    {
        /// <summary>Seconds between spawns in the first wave, and at the least.</summary>
        public float MaxSpawnTime = 1.5f, MinSpawnTime = 0.75f;
        public List<ZombieRoundData> Rounds = [];

        /// <summary>What each wave after the last round has more than the one before.</summary>
        public ZombieRoundData EndlessData = new();
    }
}
