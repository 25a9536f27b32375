using System.Numerics;
using Vantor.Agents;
using Vantor.Content;
using Vantor.Content.Agents;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Modes;
using Vantor.Parameters;

namespace Vantor.Bench;

/// <summary>The strafing person as the lessons use it: tree, motor, gait, hit shapes, shadow and health bar.</summary>
internal sealed class PeopleBenchmarks : BenchmarkSet
{
    private static readonly SingletonParameters.TargetInfo _record = new() { jumpEnabled = true, targetCrouchEnabled = true };

    public PeopleBenchmarks()
    {
        Add("frame with 50 strafing people", static _ =>
        {
            var (yard, pool) = MakeYard();
            for (var i = 0; i < 50; i++) TakeOut(pool, new(i % 2 * 30 - 15, PersonTemplates.Height, 6 + i));
            for (var i = 0; i < 600; i++) yard.Frame();
            return yard.Frame;
        });
        Add("frame with 50 strafing people who circle the player", static _ =>
        {
            var (yard, pool) = MakeYard();
            for (var i = 0; i < 50; i++)
            {
                var place = Vector3.Transform(new Vector3(0, PersonTemplates.Height, 6 + i), Rotation.Euler(0, i * 137, 0));
                TakeOut(pool, place).InitRadiusParameters(_record, place, Camera.Main!.Transform, 6 + i, 6 + i);
            }
            for (var i = 0; i < 600; i++) yard.Frame();
            return yard.Frame;
        });
        Add("frame of the zombies' level with none of them", static _ => MakeGraveyard(0).Frame);
        Add("frame of the zombies' level with 30 round the player", static _ => MakeGraveyard(30).Frame);
        Add("pooled person taken out, set up and put back", static _ =>
        {
            var (yard, pool) = MakeYard();
            return () =>
            {
                using var _ = yard.Enter();
                pool.Return(TakeOut(pool, new(0, PersonTemplates.Height, 6)));
            };
        });
    }

    private static (Run Yard, GenericObjectPool.ObjectPool<TrackingHumanoid> Pool) MakeYard()
    {
        var yard = new Run(new RunOptions { Game = Catalogue.Korvex, Seed = 1, FixedFrameTime = 1 / 144f });
        new SceneObject("Floor") { Layer = GameLayers.Floor }.Add<BoxCollider>(box => (box.Center, box.Size) = (new(0, -0.5f, 0), new(999, 1, 999)));
        new SceneObject("Eye") { Tag = Tags.MainCamera }.Add<Camera>().Transform.Position = new(0, 1.65f, 0);
        return (yard, GenericObjectPool.ObjectPool<TrackingHumanoid>.GetPool(PersonTemplates.Strafing, refillCount: 1)!);
    }

    private static Run MakeGraveyard(int zombies)
    {
        var run = new Run(new RunOptions { Game = Catalogue.Korvex, Seed = 1, FixedFrameTime = 1 / 144f });
        Scenes.Load("mob-zombie-waves-1");
        for (var i = 0; i < 10; i++) run.Frame();
        var waves = Scenes.Find<ZombieGameController>()!;
        waves.Player!.Health.InfiniteHP = true;
        waves.InitiateWave(isFirstWave: true, new() { Type1 = zombies }, timeBetweenSpawns: 1);
        for (var i = 0; i < 2000; i++)
        {
            waves.InitiateNextZombie();
            run.Frame();
        }
        return run;
    }

    private static TrackingHumanoid TakeOut(GenericObjectPool.ObjectPool<TrackingHumanoid> pool, Vector3 place)
    {
        var person = pool.Get(place);
        person.Init(_record);
        person.Reset();
        return person;
    }
}
