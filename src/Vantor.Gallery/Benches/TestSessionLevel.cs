/*
 * Starts a session that carries five weapons and scores nothing, for trying them on one movable
 * target. The preset feeds the basics, which set up the player; the lane, tracker and mover
 * follow. The session then gets an accuracy statistic and, at its start, triggers the damage
 * calculation. The read-out draws on the mover for the distance and on the tracker for the hits.
 */
using System.Numerics;
using Vantor.Content.Levels;
using Vantor.Content.Weapons;
using Vantor.DevTools;
using Vantor.Engine;
using Vantor.Parameters;
using Vantor.Session;
using static Vantor.Parameters.SingletonParameters;

namespace Vantor.Gallery;

/// <summary>A session without rules: each weapon, and a target at 5, 10, 20, 30 or 50 metres. Its start logs the weapons' damage.</summary>
internal sealed class TestSessionLevel : Level
{
    private static readonly Asset<RequestParametersPreset[]> _presets = new(() =>
    [
        new RequestParametersPreset
        {
            // The scene text repeats this level's Name, so a rename has to touch both.
            Parameters = new RequestParameters
            {
                weapons = [WeaponRecords.Pistol(), WeaponRecords.Rifle(), WeaponRecords.Shotgun(), WeaponRecords.Beam(), BenchProps.BallisticRifle()],
                levelInfo = new LevelInfo { game_mode = "qp-click-practice-1", name = "Test session", scene = "Gallery test session" },
            },
        },
    ]);

    public override string Name => "Gallery test session";

    protected override void Build(SceneBuilder scene)
    {
        LevelBasics.Add(scene, _presets, feet: default, direction: Vector3.UnitZ);
        LongRange.Add(scene);
        // The z of 0 is only a start value, since the mover sets the target's distance along z.
        // The mirror stays at 5 metres, so marks can be read when the target is far off.
        var target = scene.AddTracker("Target", new(0, 1.65f, 0), size: 1.2f, scene.AddFace("Mirror", new(-2.6f, 0, 5), 1));
        var mover = scene.Add<ShootingRangeObjectMover>("Mover", m => (m._object, m._direction) = (target.Transform, Vector3.UnitZ));

        var accuracy = new AverageAccuracyStatisticProvider { _showInHUD = true, _hudLocation = StatsUI.StatLocation.RightCenter };
        var session = scene.AddSession<DummyGameController>(session =>
            (session._gameModeSubTitleOverride, session._statsProviders) = ("Nothing scores here.", [accuracy]));
        // Bound to the start event, not called here, so that it runs once the session is under
        // way.
        session.OnStartGame.Bind(session.Object.Add<CalculateDamagePerSeconds>(), static log => log.Calculate());
        scene.AddReadOut("I, O: farther, nearer\nTab: clear the marks\nZ: end the session", () =>
            $"Distance: {mover.CurrentDistance} m\nFrom the middle: {target.DistanceFromCenter:0.00} m\nDrop: {target.Drop:0.000} m");
    }
}
