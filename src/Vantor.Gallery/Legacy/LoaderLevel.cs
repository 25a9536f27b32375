/*
 * Shows a loading page with a menu of ways to start a level: one scene or two, at once or after a
 * download. Each loading entry goes through Choice, which registers packages if a download is
 * wanted, then sets the parameters and starts the shared LandingSceneLoader. The two nested levels
 * are the halves of the pair: one brings the scenery, the other the player and the play.
 */
using System.Numerics;
using Vantor.Content.Levels;
using Vantor.Content.Look;
using Vantor.Content.Modes;
using Vantor.Content.Pages;
using Vantor.Content.Places;
using Vantor.Engine;
using Vantor.Frontend;
using Vantor.Parameters;

namespace Vantor.Gallery;

/// <summary>Loads Quick Spheres in each of the ways that a loading page knows.</summary>
internal sealed class LoaderLevel : Level
{
    /// <summary>
    /// The first two are also the Name of the nested levels, and Pair joins them with a dot. The
    /// dot must agree with LandingSceneLoader.SEPARATOR, or Download would not split the pair into
    /// two packages.
    /// </summary>
    private const string Environment = "Loader environment", Logic = "Loader logic", Pair = Environment + "." + Logic;
    /// <summary>
    /// 12 × 1,048,576 = 12,582,912, or 12 MiB when counted in bytes.
    /// </summary>
    private const long DownloadSize = 12 << 20;

    public override string Name => "Loader";

    protected override void Build(SceneBuilder scene)
    {
        scene.AddMenuController();
        var restart = scene.Add<GameRestart>("Restart");
        var canvas = scene.Canvas("Loading page", order: 50);
        var page = canvas.Page("Loader");
        page.Logo().TopLeft(72, 40);
        var logger = page.StatusLine();
        logger.Get<Label>()!.BottomLeft(72, 48);
        // The override is switched on here, but its scene is filled in only when Choice.Load runs.
        var loader = canvas.Object.Add<LandingSceneLoader>(made => (made._loadingPage, made._logger, made.useOverride) = (canvas.Transform, logger, true));
        scene.Add<LaunchManager>("Launch", launch => (launch._logger, launch._sceneLoader) = (logger, loader));

        var entries = page.Column(gap: 20).TopLeft(72, 176);
        entries.Align = Alignment.Start;
        entries.MenuDot().Floating();
        // Sits on the column's own object, so that deactivating that object in Load takes the
        // entries away.
        var choice = entries.Object.Add<Choice>(made => made._loader = loader);
        entries.MenuEntry("One scene").Calls(choice, static choice => choice.Load("Older pause"));
        entries.MenuEntry("One scene, downloaded").Calls(choice, static choice => choice.Download("S_Flicking"));
        entries.MenuEntry("Two scenes").Calls(choice, static choice => choice.Load(Pair));
        entries.MenuEntry("Two scenes, downloaded").Calls(choice, static choice => choice.Download(Pair));
        entries.MenuEntry("An interrupted download").Calls(choice, static choice => choice.Download(Pair, failures: 1));
        entries.MenuEntry("Restart the game").Calls(restart, static restart => restart.Restart());
    }

    private sealed class Choice : Component
    {
        [Authored] internal LandingSceneLoader _loader = null!;

        public void Download(string level, int failures = 0)
        {
            // For Pair this adds two packages: the environment with the full size and the logic
            // with 0. Both get the same number of failures. They must be in the catalogue before
            // Load starts.
            foreach (var scene in level.Split(LandingSceneLoader.SEPARATOR))
                LevelCatalogue.Current.Add(new LevelPackage(scene) { Size = scene == Logic ? 0 : DownloadSize, Failures = failures });
            Load(level);
        }

        public void Load(string level)
        {
            // Takes the first preset, so the mode must have at least one. It is set before loading
            // begins, so the new scene finds it in place.
            SingletonParameters.Instance.SetParametersFromPreset(QuickSpheres.Mode.Presets[0]);
            // Hides the menu against a second choice. The loader is on the canvas object, not on
            // this one, and so is not switched off with it.
            Object.SetActive(false);
            _loader.overrideScene = level;
            _loader.LoadScene();
        }
    }

    private sealed class EnvironmentLevel : Level
    {
        public override string Name => Environment;

        public override SceneryModel Place => SphereTower.Model;

        protected override void Build(SceneBuilder scene) => SphereTower.Add(scene);
    }

    /// <summary>
    /// Names no Place of its own, since the scenery comes from the environment level loaded beside
    /// it.
    /// </summary>
    private sealed class LogicLevel : Level
    {
        public override string Name => Logic;

        protected override void Build(SceneBuilder scene)
        {
            LevelBasics.Add(scene, QuickSpheres.Mode.Presets, feet: default, direction: Vector3.UnitZ);
            FlickingLevel.AddPlay(scene);
        }
    }
}
