/*
 * Tests a WallAgent's hit outline, shield, timed life and movement in front of a wall frame. The
 * test framework makes a new instance for each test, so the yard, the wall and the target are not
 * shared between tests. Spawn starts a life on the one target, and tests call it repeatedly to
 * show that nothing carries over from the life before; ShootAt then hits or misses it at an
 * offset. The bouncing test uses a Play of its own instead, with the targets of a gallery level.
 */
using System.Numerics;
using Vantor.Agents;
using Vantor.Engine;
using Vantor.Gallery;
using Vantor.Levels.Tests;
using static Vantor.Parameters.SingletonParameters;

namespace Vantor.Content.Agents.Tests;

public sealed class WallAgentTests : IDisposable
{
    /// <summary>
    /// Fields are initialised in this order, so the yard exists before the wall and the target are
    /// made.
    /// </summary>
    private readonly AgentYard _yard = new();
    private readonly Transform _wall = new SceneObject("Wall").Transform;
    private readonly WallAgent _target = WallTemplates.Target.Value.Copy();

    public WallAgentTests()
    {
        _wall.Position = _yard.Eye.Position + new Vector3(0, 0, 10);
        _wall.Object.AddWallFrame(new(6, 3));
    }

    public void Dispose() => _yard.Dispose();

    [Theory]
    [InlineData(0, 0.37f, 0.33f, 0.39f)]
    [InlineData(1, 0.39f, 0.27f, 0.41f)]
    [InlineData(2, 0.39f, 0.27f, 0.41f)]
    public void Each_shape_is_hit_within_its_outline_however_often_it_is_used(int shape, float edge, float corner, float outside)
    {
        // The shape is spawned, swapped for the next one at another size, and spawned again;
        // (shape + 1) % 3 takes shape 2 back to 0. The sensor must return to the same place, so no
        // offset may add up between lives.
        Spawn(new() { targetShapeID = shape, sphereSizeInput = 0.8f, targetMoveSpeed = 0 });
        var sensor = _target.CollisionComponent.Transform.Position;
        Spawn(new() { targetShapeID = (shape + 1) % 3, sphereSizeInput = 2, targetMoveSpeed = 0 });
        Spawn(new() { targetShapeID = shape, sphereSizeInput = 0.8f, targetMoveSpeed = 0 });
        Assert.InRange(Vector3.Distance(sensor, _target.CollisionComponent.Transform.Position), 0, 0.001f);

        Assert.Same(_target.Transform, ShootAt(edge, 0)!.Target!.Parent!.Parent!.Parent);
        // Shape 0 is hit at (0.33, 0.33), about 0.47 from the centre, though it ends before 0.39
        // along the axis, so it is nearly square. The others miss at (0.31, 0.31), about 0.44 out,
        // as a round outline does.
        Assert.NotNull(ShootAt(corner, corner));
        Assert.Null(ShootAt(outside, 0));
        Assert.Null(ShootAt(corner + 0.04f, corner + 0.04f));
        // Two of the four shots hit, with 10 each.
        Assert.Equal(20, _target.Score);
    }

    [Theory]
    [InlineData(true, false, true, false)]
    [InlineData(true, true, false, true)]
    [InlineData(false, false, false, false)]
    public void The_shield_follows_the_record_of_this_life(bool canShield, bool isInverted, bool untracked, bool tracked)
    {
        // The life before has the shield on and the opposite tracking rule, so anything left over
        // from it would fail the checks below.
        Spawn(new() { canBeInvincible = true, invertTrackingLogic = !isInverted, sphereSizeInput = 1, targetMoveSpeed = 0 });
        Spawn(new() { canBeInvincible = canShield, invertTrackingLogic = isInverted, sphereSizeInput = 1, targetMoveSpeed = 0 });
        // The wall lies along z from the eye, so looking along x is off the target and along z is
        // on it. Going back to x shows that the shield also changes back.
        foreach (var (direction, isShielded) in new[] { (Vector3.UnitX, untracked), (Vector3.UnitZ, tracked), (Vector3.UnitX, untracked) })
        {
            _yard.Eye.Forward = direction;
            _yard.Seconds(0.3);
            Assert.Equal(isShielded ? 0 : 10, ShootAt(0, 0)!.EffectiveDamage);
        }
    }

    [Fact]
    public void One_that_waits_for_a_hit_moves_and_ages_only_from_then_on()
    {
        var deaths = 0;
        _target.Death.Add(_ => deaths++);
        // The life time is in milliseconds. The waiting 3 seconds exceed its 2, so the target
        // would be dead if it aged before the hit.
        Spawn(new() { activationOnHit = true, pauseLifeTimeUntilHit = true, activeTimeMin = 500, sphereSizeInput = 1 }, lifeTime: 2000);
        _yard.Seconds(3);
        Assert.Equal(_wall.Position, _target.Transform.Position);

        ShootAt(0, 0);
        _yard.Seconds(0.6);
        // It may move for 500 milliseconds after the hit, so at 0.6 seconds it has come to rest.
        // Pausing and resuming must not set it off again.
        var rest = _target.Transform.Position;
        Assert.NotEqual(_wall.Position, rest);
        (_target.Paused, _target.Paused) = (true, false);
        _yard.Seconds(0.9);
        Assert.Equal(rest, _target.Transform.Position);
        // 0.6 + 0.9 = 1.5 of the 2 seconds have passed since the hit.
        Assert.Equal(0.5f, _target.RemainingLifeTime, 0.03f);

        _yard.Seconds(0.6);
        Assert.Equal((1, 0, false), (deaths, _target.Score, _target.Object.ActiveSelf));
    }

    [Fact]
    public void A_frame_that_killed_it_does_not_kill_its_next_life()
    {
        Spawn(new() { canCollideWithExit = false, sphereSizeInput = 1, minDirectionResetTimer = 0, maxDirectionResetTimer = 0 });
        _yard.Until(() => !_target.IsAlive);
        // The new life begins at once after the death, so a contact with the wall's frame from the
        // old life could still be pending; five frames give it time to show.
        Spawn(new() { canCollideWithExit = false, sphereSizeInput = 1 });
        _yard.Frames(5);
        Assert.True(_target.IsAlive);
    }

    [Fact]
    public void Targets_bounce_within_their_frame_and_off_each_other()
    {
        using var play = new Play("Gallery wall targets");
        var (frames, overlaps) = (60 * 19, 0);
        play.Frames(3);
        var targets = Scenes.FindAll<WallAgent>();
        var wall = Scenes.FindByName("bounds")!.Transform.Position;
        for (var i = 0; i < frames; i++)
        {
            play.Frame();
            foreach (var target in targets)
            {
                var away = Vector3.Abs(target.Transform.Position - wall);
                // The distance is from the middle of the wall, so half the size is the edge, and
                // each centre must stay 0.2 inside it.
                Assert.True(away.X < WallTargetsLevel.Size.X / 2 - 0.2f && away.Y < WallTargetsLevel.Size.Y / 2 - 0.2f, $"{target} is at {away} in frame {i}.");
                // A close pair is counted from both sides, which does not matter as the sum must
                // be 0.
                overlaps += targets.Count(other => other != target && Vector3.Distance(other.Transform.Position, target.Transform.Position) < 0.6f);
            }
        }
        Assert.Equal((9, 0), (targets.Count, overlaps));
    }

    /// <summary>
    /// The target is inactive while its place and record change, and is activated and resumed only
    /// when both are set.
    /// </summary>
    private void Spawn(TargetInfo info, float lifeTime = 0)
    {
        _target.Object.SetActive(false);
        _target.Transform.SetPositionAndRotation(_wall.Position, Quaternion.Identity);
        _target.Init(info, new LevelInfo { timeAlive = lifeTime }, _wall);
        _target.Object.SetActive(true);
        _target.Paused = false;
    }

    /// <summary>
    /// The offset is from where the target is now, so it also holds after the target has moved. The
    /// result is null for a miss.
    /// </summary>
    private Damage.DamageInfo? ShootAt(float x, float y) => _yard.Shoot(_target.Transform.Position + new Vector3(x, y, 0), 10);
}
