/*
 * Checks the drawn body of a person against its colliders and its movement. Most tests put one
 * person without a will into an AgentYard and drive its motor by hand, so that each frame is
 * known. RunJumpAndCrouch gives two of them the same course and calls back after each frame, where
 * the test measures. The garbage test instead runs whole levels with their own agents.
 */
using System.Numerics;
using Vantor.Agents;
using Vantor.Content.Models;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Levels.Tests;
using Vantor.Parameters;

namespace Vantor.Content.Agents.Tests;

public sealed class FigureTests
{
    private const int Drawn = 30; // a layer for the drawn triangles, where rays can find them

    [Theory]
    [InlineData(0.225f, 0.32f, 0.035f)]
    [InlineData(0.3f, 0.4f, 0.05f)]
    public void What_is_seen_is_what_is_hit(float headRadius, float bodyRadius, float tolerance)
    {
        using var yard = new AgentYard();
        (SingletonParameters.Level.humanoidHeadRadius, SingletonParameters.Level.humanoidRadius) = (headRadius, bodyRadius);
        var person = yard.Stand(PersonTemplates.Strafing.Value);
        var shapes = person.GetInChildren<Figure>()!.GetAllInChildren<Collider>();
        // Each drawn mesh gets a collider of its own with the same tag on the Drawn layer, so one
        // ray against each of two layers compares what is seen with what is hit.
        var drawn = person.GetInChildren<Gait>()!.GetAllInChildren<MeshRenderer>()
            .Select(renderer => (Renderer: renderer, Solid: new SceneObject { Tag = renderer.Object.Tag, Layer = Drawn }.Add<MeshCollider>())).ToArray();
        foreach (var (_, solid) in drawn) solid.IsQueryOnly = true;
        var (headRays, frame) = (0, 0);

        RunJumpAndCrouch(yard, person, 60, () =>
        {
            // Only each eleventh frame is examined, starting with the first, because one pass
            // casts two rays at each of roughly 95 by 83 points.
            if (frame++ % 11 != 0) return;
            foreach (var (renderer, solid) in drawn) solid.Mesh = Posed(renderer);
            var feet = person.Transform.Position - new Vector3(0, PersonTemplates.Height, 0);
            for (var x = -0.8f; x < 0.8f; x += 0.017f)
                for (var y = 0f; y < 1.9f; y += 0.023f) Compare(feet + new Vector3(x, y, 0) - yard.Eye.Position);
        });
        // Without enough rays on the head, the checks in Compare could pass without testing it.
        Assert.True(headRays > 2000);

        // A ray that sees the head must hit the head. Elsewhere the outlines may differ a little:
        // a seen point that is missed must lie within 2.5 cm of a collider, and a hit point that
        // is not seen within the tolerance of a drawn part.
        void Compare(Vector3 way)
        {
            var isSeen = Physics.Raycast(yard.Eye.Position, way, out var seen, mask: Layers.Mask(Drawn));
            var isHit = Physics.Raycast(yard.Eye.Position, way, out var hit, mask: Layers.Mask(GameLayers.Target));
            if (isSeen && seen.Collider.Object.Tag == Tags.EnemyHead)
            {
                headRays++;
                Assert.True(isHit && hit.Collider.Object.Tag == Tags.EnemyHead, $"Frame {frame}: the head is seen at {seen.Point - AgentYard.HeadOf(person)} from its middle, but {hit.Collider} is hit.");
            }
            else if (isSeen && !isHit) Assert.InRange(shapes.Min(shape => Vector3.Distance(shape.ClosestPoint(seen.Point), seen.Point)), 0, 0.025f);
            else if (isHit && !isSeen) Assert.InRange(drawn.Min(part => Vector3.Distance(part.Solid.ClosestPoint(hit.Point), hit.Point)), 0, tolerance);
        }
    }

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(240)]
    public void Feet_on_the_ground_stay_where_they_are_and_the_face_keeps_to_the_player(int rate)
    {
        using var yard = new AgentYard(rate);
        var person = yard.Stand(PersonTemplates.Strafing.Value, new() { targetGroundAcceleration = 14 });
        var joints = person.GetInChildren<Gait>()!.Joints;
        Transform[] feet = [joints[(int)PersonPart.LeftFoot], joints[(int)PersonPart.RightFoot]];
        var head = joints[(int)PersonPart.Head];
        var before = feet.Select(static foot => foot.Position).ToArray();
        // A foot counts as standing when it is less than half a millimetre above the left foot's
        // height at rest.
        var (ground, slid, standing, headBefore) = (before[0].Y + 0.0005f, 0f, 0f, head.Position - person.Transform.Position);

        RunJumpAndCrouch(yard, person, rate, () =>
        {
            for (var i = 0; i < 2; i++)
            {
                var now = feet[i].Position;
                Assert.True(now.Y > ground - 0.02f, "A foot is in the floor.");
                // Both the last frame and this one must be on the ground, so landing and lifting
                // off don't count as sliding. The time adds up over both feet: 60 standing frames
                // of one foot at 60 per second add 1 s.
                if (now.Y < ground && before[i].Y < ground) (slid, standing) = (slid + Vector3.Distance(now, before[i]), standing + 1f / rate);
                before[i] = now;
            }
            Assert.InRange(Maths.Angle(head.Forward.Flattened(), (yard.Eye.Position - head.Position).Flattened()), 0, 4);
            // What players follow with the eye never jerks.
            var headNow = head.Position - person.Transform.Position;
            // Multiplying by the rate turns the step into a speed, so one limit serves all rates:
            // 6.5 m/s allows about 0.11 m per frame at 60.
            Assert.InRange(Vector3.Distance(headNow, headBefore) * rate, 0, 6.5f);
            headBefore = headNow;
        });

        // This comes before the division below, which would mean nothing if the feet had hardly
        // stood.
        Assert.True(standing > 2, $"The feet stood for {standing} s only.");
        Assert.InRange(slid / standing, 0, 0.03f);
    }

    [Fact]
    public void A_runner_leans_into_its_way()
    {
        using var yard = new AgentYard();
        var person = yard.Stand(PersonTemplates.Strafing.Value, new() { targetGroundAcceleration = 50 });
        foreach (var side in new[] { 1, -1 })
        {
            for (var i = 0; i < 40; i++)
            {
                person.Motor!.Move(Vector3.UnitX * side);
                yard.Frame();
            }
            // Multiplying by the side makes the lean positive in both directions: the head must be
            // 4 to 16 cm ahead of the body.
            Assert.InRange((AgentYard.HeadOf(person).X - person.Transform.Position.X) * side, 0.04f, 0.16f);
        }
    }

    [Theory]
    [InlineData("Gallery people")]
    [InlineData("Gallery wall targets")]
    public void Moving_agents_leave_no_garbage(string level)
    {
        using var play = new Play(level);
        // The first seconds let allocations made only at the start pass before the measurement.
        play.Seconds(6);
        foreach (var shooter in Scenes.FindAll<HumanoidBipedalView>()) shooter.Object.SetActive(false); // shots allocate their records
        Assert.Equal(0, Garbage.Of(() => play.Frames(90)));
    }

    /// <summary>Runs right, turns, jumps, runs on crouched, comes forward and stops.</summary>
    private static void RunJumpAndCrouch(AgentYard yard, TrackingHumanoid person, int rate, Action afterFrame)
    {
        var motor = (CharacterControllerMotor)person.Motor!;
        motor.JumpHeight = 1;
        Go(Vector3.UnitX, 1);
        Go(-Vector3.UnitX, 1.5f);
        Assert.True(motor.Jump());
        Go(-Vector3.UnitX, 1.1f);
        motor.SetCrouch(true);
        Go(Vector3.UnitX, 2);
        Assert.InRange(AgentYard.HeadOf(person).Y, 0.95f, 1.2f);
        motor.SetCrouch(false);
        Go(Vector3.UnitZ, 0.8f);
        Go(Vector3.Zero, 1.2f);

        // The frame count scales with the rate, so the course takes the same time at each rate.
        // The order is move, frame, then measurement.
        void Go(Vector3 direction, float seconds)
        {
            for (var i = 0; i < seconds * rate; i++)
            {
                motor.Move(direction);
                yard.Frame();
                afterFrame();
            }
        }
    }

    /// <summary>
    /// Puts each vertex into world space through the single joint it belongs to, or through the
    /// renderer's own transform when there are no joints.
    /// </summary>
    private static Mesh Posed(MeshRenderer renderer) => new()
    {
        Vertices = [.. renderer.Mesh!.Vertices.Select((vertex, i) =>
            (renderer.Joints.Length == 0 ? renderer.Transform : renderer.Joints[renderer.Mesh.Joints[i]]).TransformPoint(vertex))],
        Indices = renderer.Mesh.Indices,
    };
}
