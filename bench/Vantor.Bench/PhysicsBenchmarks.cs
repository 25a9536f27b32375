/*
 * Times physics queries, a walking character and whole simulation steps on the bare engine. The
 * query cases share Among200, which surrounds the origin with colliders and hands each call the
 * next of its prepared directions. The other cases build their own scene and return an action that
 * moves something or runs a frame. The lists and the direction counter belong to the instance, so
 * they carry over from one case to the next.
 */
using System.Numerics;
using Vantor.Engine;

namespace Vantor.Bench;

internal sealed class PhysicsBenchmarks : BenchmarkSet
{
    /// <summary>
    /// Handed to the query in every call, so that the benchmark makes no new list each time.
    /// </summary>
    private readonly List<RayHit> _hits = [];
    private readonly List<Collider> _found = [];
    private Vector3[] _directions = [];
    private int _next;

    public PhysicsBenchmarks()
    {
        Add("ray among 200 colliders, nearest", _ => Among200(way => Physics.Raycast(Vector3.Zero, way, out var _)));
        Add("ray among 200 colliders, all hits", _ => Among200(way => Physics.RaycastAll(Vector3.Zero, way, _hits)));
        Add("sphere sweep of 30 m among 200 colliders", _ => Among200(way => Physics.SphereCast(Vector3.Zero, 0.3f, way, out var _, 30)));
        // An upright capsule, 10 m out in the direction of the call, makes a short move like a
        // walker's step.
        Add("capsule sweep of 0.2 m among 200 colliders", _ => Among200(way =>
            Physics.CapsuleCast(way * 10, way * 10 + Vector3.UnitY, 0.4f, way, out var _, 0.2f)));
        Add("sphere overlap among 200 colliders", _ => Among200(way => Physics.OverlapSphere(way * 10, 1, _found)));
        Add("moving one of 200 colliders, then a ray", _ =>
        {
            // This box comes on top of the 200 that Among200 adds. Each call puts it 20 m out
            // along the very ray that follows, so the ray has to deal with its new place.
            var moved = new SceneObject("Moved").Add<BoxCollider>().Transform;
            return Among200(way =>
            {
                moved.Position = way * 20;
                Physics.Raycast(Vector3.Zero, way, out var _);
            });
        });
        Add("walker, one move among 155 boxes", WalkAmongBoxes);
        Add("step of 60 balls in a pipe", BallsInPipe);
        Add("step of 100 targets moved by code", MovedTargets);
    }

    /// <summary>Colliders of every kind all around, and rays to all sides.</summary>
    private Action Among200(Action<Vector3> ask)
    {
        for (var i = 0; i < 200; i++)
        {
            var item = new SceneObject("Collider");
            // At 8 m or more the origin, where the rays start, stays free: a box of 1 x 2 x 3
            // reaches less than 1.9 m from its centre.
            item.Transform.Position = Direction() * GameRandom.Range(8f, 40f);
            item.Transform.Rotation = Rotation.Euler(GameRandom.Range(0f, 360f), GameRandom.Range(0f, 360f), 0);
            switch (i % 4)
            {
                case 0: item.Add<SphereCollider>(); break;
                case 1: item.Add<CapsuleCollider>(); break;
                // Both remaining cases end here, which makes 50 spheres, 50 capsules and 100
                // boxes.
                default: item.Add<BoxCollider>(box => box.Size = new Vector3(1, 2, 3)); break;
            }
        }
        _directions = new Vector3[1024];
        for (var i = 0; i < _directions.Length; i++)
            _directions[i] = Direction();
        // The directions are drawn beforehand to keep random numbers out of the timing. The mask
        // works as a remainder because the length, 1024, is a power of two: 1024 gives 0 again,
        // and a negative counter still gives 0 to 1023. A new length needs a new mask.
        return () => ask(_directions[_next++ & 1023]);
    }

    private static Vector3 Direction() => Vector3.Normalize(GameRandom.OnUnitSphere);

    private static Action WalkAmongBoxes(Run run)
    {
        AddBox(new Vector3(0, -0.5f, 0), new Vector3(100, 1, 100));
        // With the floor these make 155. Their centres are at 0.1 and their heights 0.1 to 2, so
        // the tops lie between 0.15 and 1.1: some are low steps, others walls.
        for (var i = 0; i < 154; i++)
            AddBox(new Vector3(GameRandom.Range(-20f, 20f), 0.1f, GameRandom.Range(-20f, 20f)), new Vector3(1.5f, GameRandom.Range(0.1f, 2f), 1.5f));
        var walker = new SceneObject("Walker").Add<Walker>();
        run.Frame();
        var angle = 0f;
        return () =>
        {
            // Steps of 0.075 m that turn by 0.01 radians make a circle of 7.5 m radius, closed
            // after about 628 calls. Unobstructed, it stays within the 20 m over which the boxes
            // are strewn. The slight downward part presses the walker to the ground.
            var (sin, cos) = MathF.SinCos(angle += 0.01f);
            walker.Move(new Vector3(sin * 0.075f, -0.003f, cos * 0.075f));
        };
    }

    private static Action BallsInPipe(Run run)
    {
        const int Sides = 128;
        var vertices = new Vector3[Sides * 2];
        var indices = new int[Sides * 6];
        for (var i = 0; i < Sides; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Sides);
            // Each side has its bottom vertex at an even index and its top vertex at the odd one
            // after it. The pipe begins at -1, below the floor's top at 0, so there is no gap to
            // slip through.
            vertices[i * 2] = new Vector3(sin * 10, -1, cos * 10);
            vertices[i * 2 + 1] = new Vector3(sin * 10, 40, cos * 10);
            // The last side joins up with vertex pair 0, which closes the ring.
            var next = (i + 1) % Sides;
            ReadOnlySpan<int> faces = [i * 2, i * 2 + 1, next * 2 + 1, i * 2, next * 2 + 1, next * 2];
            faces.CopyTo(indices.AsSpan(i * 6));
        }
        new SceneObject("Pipe").Add<MeshCollider>(pipe => pipe.Mesh = new Mesh { Vertices = vertices, Indices = indices });
        AddBox(new Vector3(0, -0.5f, 0), new Vector3(100, 1, 100));
        var rubber = new SurfaceMaterial { Bounciness = 1 };
        for (var i = 0; i < 60; i++)
        {
            var ball = new SceneObject("Ball");
            // Integer divisions make layers of 8 by 4, spaced 1.5 m apart: ball 37 is at x = 2.5,
            // y = 2.5, z = -3. The furthest is about 6.3 m from the axis, well inside the radius
            // of 10.
            ball.Transform.Position = new Vector3(i % 8 * 1.5f - 5, 1 + i / 32 * 1.5f, i / 8 % 4 * 1.5f - 3);
            ball.Add<SphereCollider>(sphere => sphere.Surface = rubber);
            ball.Add<Body>().Velocity = new Vector3(GameRandom.Range(-10f, 10f), 0, GameRandom.Range(-10f, 10f));
        }
        return run.Frame;
    }

    private static Action MovedTargets(Run run)
    {
        AddBox(new Vector3(0, -0.5f, 0), new Vector3(100, 1, 100));
        var targets = new Transform[100];
        for (var i = 0; i < targets.Length; i++)
        {
            var target = new SceneObject("Target");
            target.Add<SphereCollider>();
            targets[i] = target.Transform;
        }
        var time = 0f;
        return () =>
        {
            time += 0.02f;
            for (var i = 0; i < targets.Length; i++)
                targets[i].Position = new Vector3(i % 10 * 3 + MathF.Sin(time), 2, i / 10 * 3);
            run.Frame();
        };
    }

    private static void AddBox(Vector3 center, Vector3 size)
    {
        var item = new SceneObject("Box");
        item.Transform.Position = center;
        item.Add<BoxCollider>(box => box.Size = size);
    }
}
