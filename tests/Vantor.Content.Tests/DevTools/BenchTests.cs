using System.Numerics;
using Vantor.DevTools;
using Vantor.Engine;
using Vantor.Player;
using Vantor.Session;
using Vantor.Weapons;

namespace Vantor.Content.Tests.DevTools;

public sealed class BenchTests
{
    [Fact]
    public void The_bullet_bench_measures_the_drop_that_it_foresees()
    {
        using var run = new DeveloperRun("Gallery bullet bench");
        var bench = Scenes.Find<BulletTweaker>()!;
        run.Hold(Key.J, 1);
        Assert.Equal(20, bench.Distance);

        run.Press(Key.Alpha0);
        run.Hold(Key.J, 3);
        run.Press(Key.Mouse0);
        run.Seconds(0.5);
        run.Press(Key.Mouse0);
        run.Seconds(0.5);
        Assert.Equal(80, bench.Target.Distance, tolerance: 0.2f);
        var seconds = 80f / 532;
        Assert.Equal(46.69f / 2 * seconds * seconds, bench.Target.Drop, tolerance: 0.01f);
        Assert.Contains(FormattableString.Invariant($"Bullet Drop: {bench.Target.Drop:0.000} m  >> RPM: 240"), run.Texts);
        Assert.Equal(seconds, Scenes.Find<PlayerController>()!.GunSelection.ActiveWeapon!.FiringScript.LastBulletTime, tolerance: 0.001f);
        Assert.Contains("Ground Time: 300.00 ms", run.Texts);

        var mark = bench.Target.Transform[0].Children[^1].Position;
        var path = bench.Get<Line>()!.Points;
        var (before, after) = (path.Last(point => point.Z < mark.Z), path.First(point => point.Z >= mark.Z));
        Assert.Equal(mark.Y, float.Lerp(before.Y, after.Y, (mark.Z - before.Z) / (after.Z - before.Z)), tolerance: 0.02f);

        Assert.Equal(bench.Target.Transform[0].ChildCount, bench.Target.mirrorTarget!.ChildCount);
        run.Press(Key.Tab);
        Assert.Equal((0, 0), (bench.Target.Transform[0].ChildCount, bench.Target.mirrorTarget.ChildCount));
    }

    [Fact]
    public void The_bullet_benchs_keys_keep_their_limits_and_place_the_player()
    {
        using var run = new DeveloperRun("Gallery bullet bench");
        var (bench, player) = (Scenes.Find<BulletTweaker>()!, Scenes.Find<PlayerController>()!);
        run.Press(Key.Alpha0);
        run.Hold(Key.K, 1);
        bench.BulletSpeed = 10;
        run.Hold(Key.B, 1);
        Assert.Equal((5, 5), (bench.Distance, bench.BulletSpeed));

        run.Press(Key.X);
        run.Hold(Key.G, 1);
        Assert.Equal(-0.2f, player.GunSelection.ActiveWeapon!.FiringScript.Gravity!.Value.Y, tolerance: 0.001f);

        run.Input.MoveMouse(new Vector2(300, 200));
        run.Press(Key.Alpha4);
        Assert.Equal(new Vector3(0.5f, 0, 3), player.Transform.Position with { Y = 0 });
        Assert.Equal(1, Camera.Main!.Transform.Forward.Z, tolerance: 1e-5f);
    }

    [Fact]
    public void The_mortar_hits_what_is_in_reach_and_holds_still_for_what_is_not()
    {
        using var run = new DeveloperRun("Gallery ballistics");
        var bench = Scenes.Find<ProjectileBallistics>()!;
        bench.targetObj.Position = new Vector3(12, 3, 20);
        run.Seconds(2.1);
        var shell = Scenes.FindAll<ProjectileBullet>()[^1];
        run.Until(() => shell.Hit.Collider.IsAlive());
        Assert.Same(bench.targetObj, shell.Hit.Collider.Transform);
        Assert.InRange(Vector3.Distance(shell.Hit.Point, bench.targetObj.Position), 0, 0.3f);

        var aim = bench.gunObj.Forward;
        run.Press(Key.I);
        Assert.Equal(aim, bench.gunObj.Forward);
    }

    [Fact]
    public void The_sniper_fires_once_a_press_and_marks_the_hit_on_the_copy()
    {
        using var run = new DeveloperRun("Gallery sniper");
        var sniper = Scenes.Find<SniperController>()!;
        for (var notch = 0; notch < 14; notch++)
        {
            run.Input.TurnWheel(Vector2.UnitY);
            run.Frame();
        }
        Assert.Equal(5, sniper.mainCamera.FieldOfView);

        run.Hold(Key.F, 1);
        var marks = new List<SceneObject>(Scenes.Active.Roots.Where(static root => root.Name.StartsWith("Hit marker", StringComparison.Ordinal)));
        Assert.Equal(2, marks.Count);
        var below = 0.35f - 9.81f / 2 * (300f / 850) * (300f / 850);
        Assert.Equal(below, sniper.LastHit!.Value.Y, tolerance: 0.01f);
        Assert.Equal(1.3f + below * 1.6f / 2.4f, marks[1].Transform.Position.Y, tolerance: 0.01f);
    }

    [Fact]
    public void The_test_session_runs_from_the_first_shot_to_Z_over_five_ranges()
    {
        using var run = new DeveloperRun("Gallery test session");
        var target = Scenes.Find<HitTrackerTarget>()!;
        foreach (var (key, distance) in ((Key, float)[])[(Key.O, 5), (Key.I, 10), (Key.I, 20), (Key.I, 30), (Key.I, 50), (Key.I, 50), (Key.O, 30)])
        {
            run.Press(key);
            Assert.Equal(distance, target.Transform.Position.Z);
        }
        run.Hold(Key.Mouse0, 0.3);
        run.Hold(Key.Mouse0, 0.3);
        Assert.Equal((GameController.GameStatus.STARTED, 0), (run.Session.Status, run.Session.Score));
        Assert.NotEqual(0, target.Transform[0].ChildCount);
        // The beam counts by its 16 units a second.
        Assert.Single(run.LogLines, static line => line.StartsWith("CalculateDamagePerSeconds >> weapon Beam nr4: Damage Per Hour = 11.77", StringComparison.Ordinal));

        run.Press(Key.Z);
        Assert.Equal(GameController.GameStatus.ENDED, run.Session.Status);
    }
}
