/*
 * Gathers the levels, templates, sprites, texts and hooks of the game into the one definition that
 * the engine is given. Setup holds SetUp as a delegate, so building the definition starts none of
 * the services; they start when the engine calls it.
 */
using Vantor.Content.Battle;
using Vantor.Content.Levels;
using Vantor.Content.Modes;
using Vantor.Content.Pages;
using Vantor.Content.Player;
using Vantor.Content.Targets;
using Vantor.Content.Views;
using Vantor.Content.Weapons;
using Vantor.DevTools;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Online;
using Vantor.Targets;

namespace Vantor.Content;

/// <summary>Everything that is made for Korvex and asked for by name.</summary>
public static class Catalogue
{
    /// <summary>
    /// Built once, on first use of the class. The thumbnails of FirstLook stand in a lambda and are
    /// only asked for when it runs. Templates are gathered by name into a dictionary, so two with
    /// the same name throw here.
    /// </summary>
    public static GameDefinition Korvex { get; } = new()
    {
        Setup = SetUp,
        Levels =
        [
            new LandingLevel(), new HomeView(), new CrosshairBackdrop(),
            new PortraitView(),
            new WeaponView(), .. TrainingModes.Levels,
        ],
        Aliases = TrainingModes.LevelsByCode,
        FirstLook = new(
            [.. TrainingModes.Definitions.Select(static mode => mode.Codes.First())],
            static () => [HomePage.View, CrosshairBackdrop.Thumbnail, PortraitView.Player, PortraitView.Opponent, .. TrainingModes.Thumbnails]),
        WarmUp = new([.. TrainingModes.Definitions.Select(static mode => mode.Codes.Last())], Seconds: 8, """
            0    autoplay 160 0.4 7
            +0.1 mouse move 200 60
            +0.1 fire
            +0.3 key R tap
            """),
        Autoplayer = static hand => new Autoplayer(hand),
        FindTarget = LiveTargets.NearestToView,
        Sprites = WeaponView.Pictures,
        Templates = new Dictionary<string, Asset<SceneObject>>([.. Guns.Templates, .. CapsuleTemplates.All, .. DeveloperTools.Skies]),
        Locales = Texts.Locales,
        Layers = GameLayers.Names,
    };

    /// <summary>
    /// Needs Run.Current and Interface.Current to exist already, since the last lines write to
    /// both.
    /// </summary>
    private static void SetUp()
    {
        MonoHook.StaticInitialize();
        // Two classes are called Spawner, one in each namespace, and each has its own static state
        // to prepare; hence the long names.
        Game.Spawner.Spawner.StaticSpawnerInitialize();
        Game.SpawnSystem.Spawner.StaticSpawnerInitialize();
        InputDevices.Add();
        SignInEvents.Keep();
        SharedRecords.Add();
        DownloadableLevels.Add();
        PlayerSettings.Apply();
        OnlineClients.Add();
        BattleRecords.AddManager();
        Run.Current.Audio.Master = AudioMixerManager.GameMixer.Value.Master;
        // The group is looked up by the name of the enum member, so renaming Menu means renaming
        // the group in the mixer too.
        Interface.Current.Sounds.Group = AudioMixerManager.GameMixer.Value.Find(nameof(AudioMixerType.Menu));
        Interface.Current.Sounds.Usual = Sounds.Click;
    }
}
