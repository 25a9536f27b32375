/*
 * OnStarted runs these steps in order: statistics, player, load time, then instructions. They
 * leave StatsUI, Player, GameMode, GameModeName, the countdown and the instructions panel behind
 * for the rest of the class to use. HUD parts and the player are looked up once and may be
 * missing, so each use checks that they are alive. RegenerateBullets is the exception to the
 * sequence: it runs later, from hit events.
 */
using Vantor.Damage;
using Vantor.Parameters;
using Vantor.Player;
using Vantor.Records;
using Vantor.Weapons;

namespace Vantor.Session;

// What the controller does once, when its scene starts.
public abstract partial class GameController
{
    /// <summary>
    /// Null without a holder, which ShowLoadTime takes as nothing to do and OnStarted as a session
    /// that may be paused.
    /// </summary>
    private static MobileGameRunTimeScriptableObject? RunTimeData => MobileScriptableObjectHolder.Instance.OrNone()?.MobileGameRunTimeData;

    // Found anew, for one that was loaded beside another scene is not the singleton's instance until somebody asks for it.
    private static void AllowPause(bool isAllowed) => Scenes.Find<ScreenStateController>()?.AllowPause = isAllowed;

    private static void ShowLoadTime()
    {
        if (RunTimeData is not { } data) return;
        // Paused before the counter is looked up, so timing stops even on a HUD without one.
        data.LoadTimer.Pause();
        var counter = Hud.Find<FPSCounter>(UIElementID.FPSCounter);
        if (!counter.IsAlive()) return;
        counter.Show = data.RunTimeSettingsData.ShowFrameCounter;
        // A level that was opened by its name was not timed.
        if (data.LoadTimer.CurrentTime <= 0) counter.ShowLoadTime = false;
        // Seconds become whole milliseconds: 1.2346 is shown as 1235.
        counter.LoadTime = MathF.Round(data.LoadTimer.CurrentTime * 1000);
    }

    private void PrepareStatistics()
    {
        StatsUI = Hud.Find<StatsUI>(UIElementID.StatsUI);
        if (StatsUI.IsAlive())
        {
            // Must come before the providers are initialized, for they are told to add themselves
            // to this list.
            StatsUI.ClearAllStats();
            StatsUI.SkipUiAnimations = _skipStatsUiAnimations;
        }

        // AddStatsProvider skips one that is already listed, so it is not initialized twice.
        if (_scoreProvider is not null) AddStatsProvider(_scoreProvider);
        var score = _statsProviders.FindIndex(static provider => provider is ScoreProvider);
        // Initialization follows list order, and this puts the score first: [A, B, Score] becomes
        // [Score, A, B]. At 0 it is there already, and -1 means there is none.
        if (score > 0)
        {
            var provider = _statsProviders[score];
            _statsProviders.RemoveAt(score);
            _statsProviders.Insert(0, provider);
        }
        foreach (var provider in _statsProviders)
        {
            // One failing provider is logged and the others still get their turn. It stays listed,
            // so CleanUpStats disposes it too.
            try
            {
                provider.Initialize(addToStatsUI: true);
            }
            catch (Exception error)
            {
                Log.Error($"Couldn't initialize stats provider {provider}.\nError: {error}");
            }
        }
    }

    private void PreparePlayer()
    {
        // The flag is read only here, so changing it later neither adds nor removes the listener.
        if (_implementBulletRegenPerKill) Bus.Listen<DamageInfo>(EventNames.ON_HIT, this, RegenerateBullets);
        if (!Object.TryGet<BulletRegenComponent>(out _)) Object.Add<BulletRegenComponent>();
        var player = Scenes.FindByTag(Tags.Player);
        if (player.IsAlive())
        {
            Player = player.Get<PlayerController>();
            player.Add<WeaponActivator>();
        }
        if (Hud.Find<CrosshairView>(UIElementID.Crosshair) is { } crosshair && crosshair.ScopeSpriteUI.IsAlive())
            crosshair.ScopeSpriteUI.UpdateScopeSprite(useDefault: !MobileScriptableObjectHolder.Settings.ShowADSCrosshair);
    }

    private void ShowInstructions()
    {
        _countdownUI = Hud.Find<CountdownUI>(UIElementID.CountdownUI);
        if (_countdownUI.IsAlive() && _countdownStandardLocalizedStrings is not null) _countdownUI.ShowText(_countdownStandardLocalizedStrings.ShootToStart);

        var level = SingletonParameters.Level;
        GameMode = GameModeUtility.GetGameModeTypeEnum(level.game_mode);
        GameModeName = GameModeUtility.GetGameModeName(level.game_mode) ?? "";
        _instructionsCanvas = Hud.Find<InstructionsUI>(UIElementID.InstructionsPanel);
        if (!_instructionsCanvas.IsAlive()) return;

        // The override beats the level's name, but a matching entry below replaces both title and
        // subtitle. An empty string in that entry hides its line.
        _instructionsCanvas.Title = string.IsNullOrWhiteSpace(_gameModeTitleOverride) ? level.name : _gameModeTitleOverride;
        if (!string.IsNullOrWhiteSpace(_gameModeSubTitleOverride)) _instructionsCanvas.SubTitle = _gameModeSubTitleOverride;
        var instructions = _gameModeInstructionsInfoList.Find(info => info.GameModeName.Equals(GameModeName, StringComparison.OrdinalIgnoreCase));
        if (instructions is not null)
        {
            _instructionsCanvas.TitleStringRef = instructions.TitlelocalizedString;
            _instructionsCanvas.SubTitleStringRef = instructions.SubitlelocalizedString;
        }
        var isLesson = GameMode is GameModeUtility.GameModes.Academy or GameModeUtility.GameModes.Assessment;
        if (isLesson && !_instructsInLessons) Hud.SetActive(UIElementID.InstructionsPanel, false);
    }

    /// <summary>Kills give rounds and energy back, when the level says so.</summary>
    private void RegenerateBullets(DamageInfo hit)
    {
        // Read at each hit, so it follows level parameters applied after the start. With 3, a
        // lethal hit turns 5 rounds into 8 and adds 3 energy.
        var rounds = SingletonParameters.Level.bulletRegenPerKill;
        if (!hit.IsLethal || hit.EffectType == DamageInfo.DamageEffectType.ENVIRONMENT || rounds <= 0 || !Player.IsAlive()) return;
        var weapon = Player.GunSelection.ActiveWeapon;
        if (!weapon.IsAlive()) return;
        weapon.CurrentAmmo += rounds;
        weapon.CurrentEnergy += rounds;
    }
}
