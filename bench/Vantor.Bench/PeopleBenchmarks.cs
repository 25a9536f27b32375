/*
 * Measures frames with many pooled people or zombies, and the round trip of one person through the
 * pool. Crowd and Graveyard first simulate seconds of play untimed, so that measuring begins with
 * a scene in full motion, and then return the bare frame as the call to time. MakeYard has to come
 * before anyone is placed, because the circling people need the main camera it creates.
 */
using System.Numerics;
using Vantor.Agents;
using Vantor.Content.Agents;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Modes;
using Vantor.Parameters;
using Pool = Vantor.Foundation.GenericObjectPool.ObjectPool<Vantor.Agents.TrackingHumanoid>;

namespace Vantor.Bench;

/// <summary>The strafing person as the lessons use it: tree, motor, gait, hit shapes, shadow and health bar.</summary>
internal sealed class PeopleBenchmarks : BenchmarkSet
{
    private const int People = 50, Rate = 144;

    private static readonly SingletonParameters.TargetInfo _record = new() { jumpEnabled = true, targetCrouchEnabled = true };

    public PeopleBenchmarks()
    {
        // Even numbers stand at x = -15 and odd ones at 15, each a metre further out: person 0 at
        // z = 6, person 49 at z = 55.
        AddInGame($"frame with {People} strafing people", Rate, static run =>
            Crowd(run, static (pool, i) => TakeOut(pool, new(i % 2 * 30 - 15, PersonTemplates.Height, 6 + i))));
        AddInGame($"frame with {People} strafing people who circle the player", Rate, static run => Crowd(run, static (pool, i) =>
        {
            // Each person is turned 137 degrees further than the one before, which spreads them
            // round the camera. The distance 6 + i is passed on as both last arguments, so it
            // agrees with where the person stands: person 2 is 8 m out at 274 degrees.
            var place = Vector3.Transform(new Vector3(0, PersonTemplates.Height, 6 + i), Rotation.Euler(0, i * 137, 0));
            var person = TakeOut(pool, place);
            person.InitRadiusParameters(_record, place, Camera.Main!.Transform, 6 + i, 6 + i);
            return person;
        }));
        AddInGame("frame of the zombies' level with none of them", Rate, static run => Graveyard(run, 0));
        AddInGame("frame of the zombies' level with 30 round the player", Rate, static run => Graveyard(run, 30));
        AddInGame("pooled person taken out, set up and put back", Rate, static _ =>
        {
            var pool = MakeYard();
            // The person goes back within the same call, so the pool has it again for the next
            // one.
            return () => pool.Return(TakeOut(pool, new(0, PersonTemplates.Height, 6)));
        });
    }

    private static Pool MakeYard()
    {
        new SceneObject("Floor") { Layer = GameLayers.Floor }.Add<BoxCollider>(box => (box.Center, box.Size) = (new(0, -0.5f, 0), new(999, 1, 999)));
        new SceneObject("Eye") { Tag = Tags.MainCamera }.Add<Camera>().Transform.Position = new(0, 1.65f, 0);
        return Pool.GetPool(PersonTemplates.Strafing, refillCount: 1)!;
    }

    private static Action Crowd(Run run, Func<Pool, int, TrackingHumanoid> place)
    {
        var pool = MakeYard();
        Transform[] people = [.. Enumerable.Range(0, People).Select(i => place(pool, i).Transform)];
        var ways = new float[People];
        // Four seconds of game time, 576 frames. The steps are summed frame by frame, as somebody
        // who strafes to and fro may end up close to the start.
        for (var frame = 0; frame < 4 * Rate; frame++)
        {
            var before = Array.ConvertAll(people, static person => person.Position);
            run.Frame();
            for (var i = 0; i < People; i++) ways[i] += (people[i].Position - before[i]).Flattened().Length();
        }
        // People who stand still would make the frame look cheap, so the benchmark fails unless
        // each has covered at least 4 m.
        if (ways.Min() < 4) throw new InvalidOperationException("Not all of them strafe.");
        return run.Frame;
    }

    private static Action Graveyard(Run run, int zombies)
    {
        Load(run, "mob-zombie-waves-1", frames: 10);
        var waves = Scenes.Find<ZombieGameController>()!;
        // The player has to outlast the whole run-up and every measured frame among the zombies.
        waves.Player!.Health.InfiniteHP = true;
        waves.InitiateWave(isFirstWave: true, new() { Type1 = zombies }, timeBetweenSpawns: 1);
        // These 2000 frames are about 14 seconds at this rate. They also run when no zombies are
        // asked for, so both cases are measured at the same point of play.
        for (var i = 0; i < 2000; i++)
        {
            waves.InitiateNextZombie();
            run.Frame();
        }
        return run.Frame;
    }

    /// <summary>
    /// Init and Reset run at each taking out, so they are part of the pooled person's measured
    /// cost.
    /// </summary>
    private static TrackingHumanoid TakeOut(Pool pool, Vector3 place)
    {
        var person = pool.Get(place);
        person.Init(_record);
        person.Reset();
        return person;
    }
}
