/*
 * Builds the sphere tower with flicking play and hands LevelBasics.Add its own AddPause, so the
 * pause is put together here. AddPause joins the pause frame to a MobileMenu, and the settings
 * open and close through that component.
 */
using System.Numerics;
using Vantor.Content.Levels;
using Vantor.Content.Modes;
using Vantor.Content.Pages;
using Vantor.Content.Places;
using Vantor.Engine;
using Vantor.Frontend;

namespace Vantor.Gallery;

/// <summary>Quick Spheres with the pause of older levels.</summary>
internal sealed class OlderPauseLevel : Level
{
    public override string Name => "Older pause";

    public override SceneryModel Place => SphereTower.Model;

    protected override void Build(SceneBuilder scene)
    {
        LevelBasics.Add(scene, QuickSpheres.Mode.Presets, feet: default, direction: Vector3.UnitZ, AddPause);
        SphereTower.Add(scene);
        FlickingLevel.AddPlay(scene);
    }

    private static void AddPause(SceneBuilder scene)
    {
        var (page, pause) = PausePage.AddFrame(scene);
        var panel = page.Child("Menu");
        var companion = page.Object.Add<MobileMenu>(made => (made._pauseMenu, made.Menu) = (pause, panel.Object));
        PausePage.AddEntries(panel, pause).Calls(companion, static companion => companion.OpenSettings());
        // Comes last because the two refer to each other: the page's close calls the companion,
        // and the companion needs the page to open.
        companion.Settings = InGameSettingsPage.Add(scene.Canvas("Settings", order: 11), timeScale: 0, companion, static companion => companion.CloseSettings());
    }
}
