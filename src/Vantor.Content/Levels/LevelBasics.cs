using System.Numerics;
using Vantor.Content.Modes;
using Vantor.Content.Pages;
using Vantor.Content.Player;
using Vantor.Content.Session;
using Vantor.Content.Weapons;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Game.Spawner;
using Vantor.Localization;
using Vantor.Parameters;
using Vantor.Session;
using Vantor.Targets;
using Vantor.UI;

namespace Vantor.Content.Levels;

/// <summary>What all levels have in common: everything but the place, the mode and its targets.</summary>
internal static class LevelBasics
{
    private static readonly Asset<CountdownUIStandardLocalizedStringHolder> _countdownTexts = new(() => new()
    {
        _shootToStart = PageBuilding.Text("countDown_shootToStart"),
        _trainingEnded = PageBuilding.Text("countDown_trainingEnded"),
    });

    /// <summary>Adds the player, the HUD, the pause page and what they need to the level of a mode. Call it first.</summary>
    /// <param name="feet">Where the player stands.</param>
    /// <param name="direction">Where the player looks.</param>
    public static void Add(SceneBuilder scene, Vector3 feet, Vector3 direction)
    {
        var (mode, difficulty) = TrainingModes.AskedOf(scene);
        Add(scene, mode.Presets, difficulty, feet, direction);
    }

    /// <summary>The same for a level that belongs to no mode.</summary>
    /// <param name="presets">Its requests, in the order of the difficulties.</param>
    /// <param name="addPause">Adds another kind of pause than the players'.</param>
    public static void Add(SceneBuilder scene, RequestParametersPreset[] presets, Vector3 feet, Vector3 direction, Action<SceneBuilder>? addPause = null) =>
        Add(scene, presets, TrainingModes.DifficultyOf(scene.Variant), feet, direction, addPause);

    private static void Add(
        SceneBuilder scene, RequestParametersPreset[] presets, Utils.Difficulties? asked, Vector3 feet, Vector3 direction, Action<SceneBuilder>? addPause = null)
    {
        scene.Add<RequestOfScene>("Request", request => (request._presets, request._asked) = (presets, asked));
        scene.AddMenuController();
        scene.Add<AudioMixerManager>("Sound mixer");
        scene.Add<ScreenStateController>("Screen state");
        scene.AddPlayer(feet, direction);
        scene.Add<ActiveTargetDetector>("Active target");
        scene.AddHitEffects();
        scene.AddAimHud();
        SessionHud.Add(scene);
        (addPause ?? PausePage.Add)(scene);
        scene.Canvas("Popups", order: 20).MessagePopup(timeScale: 0);
        FrameRatePopups.Add(scene);
        scene.AddDeveloperTools();
    }

    /// <summary>Adds the controller of the level's mode.</summary>
    public static T AddSession<T>(this SceneBuilder scene, Action<T> setup) where T : GameController, new() => scene.Add<T>("Session", session =>
    {
        session._countdownStandardLocalizedStrings = _countdownTexts;
        session._gameModeInstructionsInfoList = [.. TrainingModes.Definitions.Select(static mode => mode.Instructions)];
        session._instructsInLessons = true;
        setup(session);
        session.AddCheatCodes();
    });

    /// <summary>The sound with which a session's targets appear.</summary>
    public static void AddSpawnSound(this GameController session, AudioClip sound) =>
        session.Object.Add<SpawnInstanceData>(data => data._spawnInstance = new SpawnInstanceSceneObject { _spawnSound = sound });

    /// <summary>The controller of pages and popups. The first one serves the whole run; those of later scenes give way to it.</summary>
    public static void AddMenuController(this SceneBuilder scene)
    {
        scene.Add<MenuController>("Pages", menu =>
        {
            menu._popupBackground = menu.Object.Child("Popup background").Add<UIElement>(background => background._autoRegister = false);
            menu.Object.Add<ControllerUIManager>();
        });
        scene.Add<PageTexts>("Page texts");
    }
}
