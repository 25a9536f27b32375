/*
 * Checks how a Walker moves over floors, steps, slopes, walls and lifts, mostly at 30, 60 and 240
 * frames a second, because the result must not depend on the frame rate. Each test sets up a
 * Course, adds boxes and calls Walk, which runs a frame, adds gravity and moves the walker, over
 * and over. The vertical speed lives in the course and not in the walker, so it carries over from
 * one Walk to the next. Expected places follow from the box sizes: the walker rests 0.01 above the
 * ground and stops 0.51 before a wall.
 */
using System.Numerics;

namespace Vantor.Engine.Tests;

public sealed class WalkerTests
{
    /// <summary>Walks forward under gravity and takes over the real vertical speed on the ground, as the game's movers do.</summary>
    private sealed class Course : IDisposable
    {
        private readonly Playground _ground;
        private readonly float _frame;
        /// <summary>
        /// Vertical speed in units per second, negative when falling. In the air only gravity and
        /// Jump change it; meeting a ceiling does not.
        /// </summary>
        private float _fall;

        public Course(float framesPerSecond)
        {
            _ground = new Playground(framesPerSecond);
            _frame = 1 / framesPerSecond;
            _ground.Floor();
            // The centre is at half the height, which puts the feet at the object's own position.
            // Place.Y is therefore the height of the feet.
            Walker = _ground.Add<Walker>(new Vector3(0, 0.01f, 0), walker => (walker.Height, walker.Center) = (1.8f, new Vector3(0, 0.9f, 0)));
        }

        public Walker Walker { get; }
        public Vector3 Place => Walker.Transform.Position;

        public void Dispose() => _ground.Dispose();

        public BoxCollider Box(Vector3 center, Vector3 size, Quaternion? rotation = null) => _ground.Box(center, size, rotation);

        /// <summary>
        /// Rounds the number of frames, since seconds / _frame can land just below a whole number:
        /// 2 seconds at 60 frames a second are 120 moves. The check runs after each move, before
        /// the next frame begins.
        /// </summary>
        public void Walk(Vector3 velocity, float seconds, Action? check = null)
        {
            for (var i = 0; i < MathF.Round(seconds / _frame); i++)
            {
                _ground.Frame();
                _fall -= 9.81f * _frame;
                Walker.Move((velocity + new Vector3(0, _fall, 0)) * _frame);
                // On the ground the real speed replaces the accumulated fall, which would
                // otherwise grow without end. The exception is a walker that was falling and yet
                // went up, as on a step: taking that rise over would throw it into the air like a
                // jump.
                if (Walker.IsGrounded && !(_fall < 0 && Walker.Velocity.Y > 0.1f))
                    _fall = Walker.Velocity.Y;
                check?.Invoke();
            }
        }

        /// <summary>
        /// Runs a frame without gravity or a move of the walker.
        /// </summary>
        public void Frame() => _ground.Frame();

        /// <summary>
        /// Takes effect with the next Walk, whose first frame already takes gravity off: 6 becomes
        /// about 5.84 at 60 frames a second.
        /// </summary>
        public void Jump(float speed) => _fall = speed;
    }

    public static TheoryData<float> FrameRates => [30, 60, 240];

    [Theory, MemberData(nameof(FrameRates))]
    public void Flat_ground_gives_no_vertical_speed_at_all(float framesPerSecond)
    {
        using var course = new Course(framesPerSecond);
        course.Walk(new Vector3(3, 0, 4), 2, () =>
        {
            Assert.Equal(0, course.Walker.Velocity.Y);
            Assert.Equal(5, course.Walker.Velocity.Length(), 1e-3f);
            Assert.True(course.Walker.IsGrounded);
        });
        Assert.Equal(0, Vector3.Distance(new Vector3(6, 0.01f, 8), course.Place), 1e-3f);
    }

    /// <summary>
    /// The front faces are at z = 2, 3, 4, 5 and 6, and each top is one height above the last, so a
    /// climber ends at 5 * height. One that cannot climb stays at the first face, at 2 - 0.51 =
    /// 1.49.
    /// </summary>
    [Theory, MemberData(nameof(FrameRates))]
    public void Steps_of_30_centimetres_are_climbed_and_of_40_are_not(float framesPerSecond)
    {
        foreach (var (height, climbs) in new[] { (0.1f, true), (0.3f, true), (0.4f, false) })
        {
            using var course = new Course(framesPerSecond);
            for (var i = 0; i < 5; i++)
                course.Box(new Vector3(0, height * (i + 0.5f), 12 + i), new Vector3(4, height, 20));
            course.Walk(new Vector3(0, 0, 4.5f), 3);
            if (climbs)
                Assert.Equal(5 * height, course.Place.Y, 0.02f);
            else
                Assert.Equal(new Vector3(0, 0.01f, 1.49f), course.Place, new Near(0.02f));
        }
    }

    [Theory, MemberData(nameof(FrameRates))]
    public void Slopes_of_44_degrees_are_climbed_at_full_speed_and_of_46_are_not(float framesPerSecond)
    {
        foreach (var (angle, climbs) in new[] { (20f, true), (44f, true), (46f, false), (70f, false) })
        {
            using var course = new Course(framesPerSecond);
            // The slope begins at z = 3.
            var along = Vector3.Transform(Vector3.UnitZ, Rotation.Euler(-angle, 0, 0));
            var up = Vector3.Transform(Vector3.UnitY, Rotation.Euler(-angle, 0, 0));
            // Half the length along the slope and half the thickness below it bring the lower edge
            // of the top face exactly to z = 3 at floor height.
            course.Box(new Vector3(0, 0, 3) + along * 20 - up * 0.5f, new Vector3(10, 1, 40), Rotation.Euler(-angle, 0, 0));
            course.Walk(new Vector3(0, 0, 4.5f), 3);
            if (climbs)
                Assert.Equal(13.5f, course.Place.Z, 0.05f);
            else
                Assert.True(course.Place.Y < 0.3f && course.Place.Z < 3.2f, $"{angle}: {course.Place}");
        }
    }

    /// <summary>
    /// The faces are at z = 4.5 and x = 7.5. The first walk is held at z = 3.99 but still covers
    /// its full 3 * 2 = 6 in x; the second ends in the corner at x = 6.99, with no speed left.
    /// </summary>
    [Theory, MemberData(nameof(FrameRates))]
    public void Walls_are_slid_along_and_corners_hold(float framesPerSecond)
    {
        using var course = new Course(framesPerSecond);
        course.Box(new Vector3(0, 2, 5), new Vector3(20, 4, 1));
        course.Box(new Vector3(8, 2, 0), new Vector3(1, 4, 20));
        course.Walk(new Vector3(3, 0, 3), 2);
        Assert.Equal(new Vector3(6, 0.01f, 3.99f), course.Place, new Near(0.02f));
        Assert.Equal(new Vector3(3, 0, 0), course.Walker.Velocity, new Near(1e-3f));
        course.Walk(new Vector3(3, 0, 3), 2);
        Assert.Equal(new Vector3(6.99f, 0.01f, 3.99f), course.Place, new Near(0.02f));
        Assert.Equal(Vector3.Zero, course.Walker.Velocity, new Near(1e-3f));
    }

    /// <summary>
    /// The ceiling's underside is at 2.5, so a walker of 1.8 can lift its feet by 0.7 at most.
    /// Unhindered, a jump at 6 would reach about 1.8.
    /// </summary>
    [Theory, MemberData(nameof(FrameRates))]
    public void A_jump_ends_at_the_ceiling_and_is_not_raised_by_a_step(float framesPerSecond)
    {
        using var course = new Course(framesPerSecond);
        course.Box(new Vector3(0, 3, 0), new Vector3(4, 1, 4));
        course.Box(new Vector3(0, 0.15f, 12), new Vector3(4, 0.3f, 20));
        course.Jump(6);
        var hit = false;
        course.Walk(Vector3.Zero, 0.3f, () =>
        {
            // Collected over all moves, because the ceiling need not be touched in the last one.
            hit |= course.Walker.HitCeiling;
            Assert.True(course.Place.Y < 0.7f);
        });
        Assert.True(hit);

        // Brings the walker to about z = 1.35, just before the step's face at z = 2, so that the
        // jump meets the step.
        course.Walk(new Vector3(0, 0, 4.5f), 0.3f);
        course.Jump(3);
        var highest = 0f;
        course.Walk(new Vector3(0, 0, 4.5f), 1.5f, () => highest = MathF.Max(highest, course.Place.Y));
        Assert.InRange(highest, 0.3f, 0.8f);
        // The step's top at 0.3 and the usual gap of 0.01.
        Assert.Equal(0.31f, course.Place.Y, 1e-3f);
    }

    [Theory, MemberData(nameof(FrameRates))]
    public void A_lift_carries_the_walker_up_and_down(float framesPerSecond)
    {
        using var course = new Course(framesPerSecond);
        var lift = course.Box(new Vector3(0, 0, 0), new Vector3(3, 0.2f, 3)).Transform;
        course.Walk(Vector3.Zero, 0.5f);
        var time = 0f;
        // The lift follows 1 - cos(time): up to 2 after about 3.1 seconds and almost down again
        // after 6, at no more than 1 unit a second. It is moved after the check, so the walker has
        // a frame and a move to follow before it is compared. The lift's top is 0.1 above its
        // centre.
        course.Walk(Vector3.Zero, 6, () =>
        {
            Assert.InRange(course.Place.Y - lift.Position.Y, 0.09f, 0.2f);
            time += 1 / framesPerSecond;
            lift.Position = new Vector3(0, 1 - MathF.Cos(time), 0);
        });
    }

    /// <summary>
    /// The box hangs 1.3 above the floor from z = 3 on. At 1.8 the walker stops at 2.49; at 1.2 it
    /// fits below and gets 3 * 0.5 = 1.5 further.
    /// </summary>
    [Fact]
    public void Size_changes_at_once_and_a_frame_of_no_length_changes_no_velocity()
    {
        using var course = new Course(60);
        course.Box(new Vector3(0, 2.3f, 5), new Vector3(4, 2, 4));
        course.Walk(new Vector3(0, 0, 3), 2);
        Assert.Equal(2.49f, course.Place.Z, 0.02f);
        course.Walker.Height = 1.2f;
        course.Walker.Center = new Vector3(0, 0.6f, 0);
        course.Walk(new Vector3(0, 0, 3), 0.5f);
        Assert.Equal(4, course.Place.Z, 0.05f);

        // A frame now lasts no time, so a speed worked out as way over time would be 0 / 0. The
        // last speed has to stay.
        Time.Scale = 0;
        course.Frame();
        course.Walker.Move(Vector3.Zero);
        Assert.Equal(new Vector3(0, 0, 3), course.Walker.Velocity, new Near(1e-3f));
    }

    /// <summary>
    /// Between the platform's top at 2 and the ceiling's underside at 3.25 there is room for 1.2
    /// but not for 1.8. Growing there must not press the walker down through the platform.
    /// </summary>
    [Fact]
    public void Standing_up_under_a_ceiling_breaks_no_floor()
    {
        using var course = new Course(60);
        course.Box(new Vector3(0, 1.95f, 0), new Vector3(4, 0.1f, 8));
        course.Box(new Vector3(0, 3.5f, 0), new Vector3(4, 0.5f, 2));
        course.Walker.Height = 1.2f;
        course.Walker.Center = new Vector3(0, 0.6f, 0);
        course.Walker.Transform.Position = new Vector3(0, 2.01f, 0);
        course.Walk(Vector3.Zero, 0.2f);
        course.Walker.Height = 1.8f;
        course.Walker.Center = new Vector3(0, 0.9f, 0);
        course.Walk(Vector3.Zero, 0.5f);
        Assert.Equal(new Vector3(0, 2.01f, 0), course.Place, new Near(1e-3f));
        course.Walk(new Vector3(0, 0, 3), 0.6f);
        Assert.Equal(2.01f, course.Place.Y, 1e-3f);
        // 3 * 0.6 = 1.8 is the full way, so the ceiling it is stuck in must not hold it back.
        Assert.InRange(course.Place.Z, 1.8f, 2.5f);
    }

    [Fact]
    public void What_is_run_into_is_told()
    {
        using var course = new Course(60);
        var wall = course.Box(new Vector3(0, 2, 3), new Vector3(4, 4, 1));
        var listener = course.Walker.Object.Add<HitListener>();
        course.Walk(new Vector3(0, 0, 3), 1.5f);
        Assert.Contains(listener.Hits, hit => hit.Collider == wall && hit.Normal == -Vector3.UnitZ);
        // The second collider is the floor, which is told as well. Distinct is needed because the
        // same collider can be hit in many frames.
        Assert.Equal(2, listener.Hits.Select(hit => hit.Collider).Distinct().Count());
    }

    private sealed class HitListener : Component
    {
        public List<ControllerHit> Hits { get; } = [];

        protected override void OnControllerHit(ControllerHit hit) => Hits.Add(hit);
    }
}
