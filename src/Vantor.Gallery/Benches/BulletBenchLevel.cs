/*
 * Lets the player fire the ballistic rifle down the long lane at a still and a swaying target. The
 * request with the weapon is added first, then menu, sound, lane, player and HUD. A tweaker on the
 * bench ties both trackers to the frame rate locker and shares its object with the path line.
 */
using System.Numerics;
using Vantor.Content.Levels;
using Vantor.Content.Look;
using Vantor.Content.Player;
using Vantor.Content.Weapons;
using Vantor.DevTools;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Menus;
using Vantor.Parameters;

namespace Vantor.Gallery;

/// <summary>The player's own rifle with bullets that drop, and all that can be measured of them.</summary>
internal sealed class BulletBenchLevel : Level
{
    public override string Name => "Gallery bullet bench";

    protected override void Build(SceneBuilder scene)
    {
        scene.Add<SingletonParameters>("Request", request =>
        {
            request._parameters.weapons = [BenchProps.BallisticRifle()];
            request._parameters.levelInfo.withAmmo = false;
        });
        scene.AddMenuController();
        scene.Add<AudioMixerManager>("Mixer");
        LongRange.Add(scene);
        scene.AddPlayer(feet: default, direction: Vector3.UnitZ);
        scene.AddAimHud();

        // Hits on this target, 20 metres out, are copied to the face 5 metres away, where they can
        // be read.
        var target = scene.AddTracker("Target", new(0, 1.65f, 20), size: 1.6f, scene.AddFace("Mirror", new(2.8f, 0, 5), 1));
        // It starts at the origin and has no mirror; the tweaker gets it as its moving target.
        var swaying = scene.AddTracker("Swaying target", default, size: 0.5f);
        scene.Add("Bench", bench =>
        {
            bench.AddPath(Palette.Go, 0, 0.05f);
            // The aim line needs a child object, as the bench itself already carries the bullet's
            // path.
            bench.Child("Aim line").AddPath(Palette.Gold, 0.0006f, 0.25f);
            var locker = bench.Add<FPSLocker>();
            bench.Add<BulletTweaker>(tweaker => (tweaker._target, tweaker._targetMoving, tweaker._fpsLocker) = (target, swaying, locker));
        });
        if (!Run.Current.Options.IsDeveloper) scene.Canvas("Hint").Label("The read-out needs --developer.", Styles.Lead).TopLeft(20, 20);
    }
}
