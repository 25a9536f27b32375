/*
 * Tests how people, some with a gait and some capsule-shaped, look, move, take damage, score and
 * die. A test makes its own AgentYard first, disposes it at the end, and puts a person from a
 * template into it. Time passes as the test steps the yard, so crouching, fading and ghosts are
 * read after a known wait. Tests that change SingletonParameters do it between making the yard and
 * standing the person, so that the settings are in place when the person is set up. Shots go
 * through yard.Shoot, which gives the hit's DamageInfo, or null when nothing was hit.
 */
using System.Numerics;
using Vantor.Agents;
using Vantor.Damage;
using Vantor.Engine;
using Vantor.Parameters;
using static Vantor.Content.Agents.Tests.AgentYard;

namespace Vantor.Content.Agents.Tests;

public sealed class HumanoidTests
{
    [Theory]
    [InlineData(4, 5, 12)]
    [InlineData(-3, 0, 0)] // behind it
    public void A_capsule_turns_its_body_upright_and_its_head_and_weapon_to_the_point(float x, float y, float z)
    {
        using var yard = new AgentYard();
        var person = CapsulePeople.Spawned.Value.Copy(new(0, PersonTemplates.Height + 0.01f, 6), Quaternion.Identity);
        // With the behaviour tree off, the turning comes from this test's own LookAt calls.
        person.BehaviourTreeOwner.Enabled = false;
        var (view, point) = (person.Get<NewHumanoidView>()!, new Vector3(x, y, z));
        yard.Frames(3);

        // LookAt turns the view and also returns how well it is aligned, so polling it is what
        // drives the turn. The condition has to hold within 1.1 seconds, even for the point
        // behind.
        yard.Until(() => view.LookAt(point, speed: 3) > 0.99999f, atMost: 1.1);
        // The frame is stepped in the loop's iterator, so each LookAt is followed by one frame.
        // The ten extra rounds let the head and weapon settle before the angles are measured.
        for (var frame = 0; frame < 10; frame++, yard.Frame()) view.LookAt(point, speed: 3);

        // The point is above or below the head, yet the body must stay upright: only the head and
        // the gun holder may tilt.
        Assert.Equal(1, person.Transform.Up.Y, 1e-4f);
        Assert.All([view.HeadTransform, view._gunHolder], part => Assert.InRange(Maths.Angle(part.Forward, point - part.Position), 0, 0.5f));
    }

    [Fact]
    public void Each_life_scores_by_its_own_time_and_its_own_headshots()
    {
        using var yard = new AgentYard();
        var person = yard.Stand(PersonTemplates.Strafing.Value, new() { targetHP = 100 });
        // The flag is set before Reset, so that a whole life runs with it.
        person._MultipliScoreOnHeadShot = true;
        person.Reset();
        yard.Seconds(1);
        // Three paused seconds lie between two live ones, so the first life has two seconds of its
        // own when the shot falls.
        person.Paused = true;
        yard.Seconds(3);
        person.Paused = false;
        yard.Seconds(1);
        ((CharacterControllerMotor)person.Motor!).SetCrouch(true);

        // The headshot doubles 50 to 100, which is exactly the person's 100 health, so one shot
        // kills.
        var headshot = yard.Shoot(HeadOf(person), 50)!;
        Assert.Equal((100, DamageInfo.DamageHitType.HEADSHOT, true), (headshot.Damage, headshot.HitType, headshot.IsLethal));
        Assert.Equal((16_000, false), (person.Score, person.Object.ActiveSelf));

        // The same person starts over. The first life ended crouched and with a headshot, so the
        // full bar, the standing head height and the lower score show that nothing of it is left.
        person.Reset();
        Assert.Equal(1, person.HealthDisplay!._healthBar.FillAmount);
        yard.Seconds(1);
        Assert.InRange(HeadOf(person).Y, 1.5f, 1.65f);
        Assert.False(yard.Shoot(ChestOf(person), 60)!.IsLethal);
        // The first 60 leaves 40 of 100 health, so the second 60 can only take effect for 40.
        Assert.Equal(40, yard.Shoot(ChestOf(person), 60)!.EffectiveDamage);
        Assert.Equal(9000, person.Score);
    }

    [Theory]
    [InlineData(true, 1.7f)]
    [InlineData(false, 1)]
    public void A_person_jumps_as_high_as_the_player_or_without_a_weapon_record_as_its_template(bool hasRecord, float height)
    {
        using var yard = new AgentYard();
        // Both changes come before Stand. With a record the person jumps the record's 1.7; with
        // the list empty there is none to read, and the template's 1 remains.
        SingletonParameters.Weapons[0].playerSettings.jumpHeight = 1.7f;
        if (!hasRecord) SingletonParameters.Instance.Parameters.weapons = [];
        Assert.Equal(height, ((CharacterControllerMotor)yard.Stand(PersonTemplates.Strafing.Value).Motor!).JumpHeight);
    }

    [Fact]
    public void A_health_bar_does_not_give_away_who_is_behind_cover()
    {
        using var yard = new AgentYard();
        var bar = yard.Stand(PersonTemplates.Strafing.Value).HealthDisplay!.Get<Canvas>()!.Rect;
        // The box is 1.7 high around y 0.85, so it reaches from the floor to 1.7. It hides the
        // person but not the bar, so an opacity of 0 must come from the person being covered.
        var cover = AddBox(new(0, 0.85f, 5), new(2, 1.7f, 0.2f)); // the bar itself is above it
        yard.Frames(2);
        Assert.Equal(0, bar.Opacity);

        cover.Destroy();
        yard.Frames(2);
        Assert.Equal(1, bar.Opacity);
    }

    [Fact]
    public void A_hit_flashes_where_it_struck_and_a_death_leaves_the_last_pose_for_a_moment()
    {
        using var yard = new AgentYard();
        var person = yard.Stand(PersonTemplates.Strafing.Value, new() { targetHP = 100 });
        var gait = person.GetInChildren<Gait>()!;
        var point = yard.Shoot(ChestOf(person), 10)!.HitPosition;
        yard.Frame();
        // The renderer's _Flash value carries the struck point in its red, green and blue, and the
        // strength of the flash in its alpha.
        var flash = gait.Get<Renderer>()!.GetColor("_Flash");
        Assert.True(flash.A > 0.5f && Vector3.Distance(new(flash.R, flash.G, flash.B), point) < 0.01f);

        // Forty frames of walking let the flash fade to exactly 0 and bring the joints into a
        // walking pose for the ghost to copy.
        for (var i = 0; i < 40; i++)
        {
            person.Motor!.Move(Vector3.UnitX);
            yard.Frame();
        }
        Assert.Equal(0, gait.Get<Renderer>()!.GetColor("_Flash").A);
        // ToArray takes the positions now. Left lazy, the query would read the joints again after
        // the death and compare the ghost with the wrong pose.
        var pose = gait.Joints.Select(static joint => joint.Position).ToArray();
        yard.Shoot(ChestOf(person), 100);
        yard.Frames(5);

        // Five frames after the death there is one ghost, still within a millimetre of the last
        // pose; half a second later it is gone.
        var ghost = Assert.Single(Scenes.FindAll<DummyFigure>());
        Assert.All(ghost._gait.Joints.Zip(pose), static pair => Assert.InRange(Vector3.Distance(pair.First.Position, pair.Second), 0, 0.001f));
        yard.Seconds(0.5);
        Assert.Empty(Scenes.FindAll<DummyFigure>());
    }

    [Fact]
    public void With_headshots_only_shots_pass_through_the_body_until_the_next_record_says_otherwise()
    {
        using var yard = new AgentYard();
        var person = yard.Stand(PersonTemplates.Flicking.Value, new() { targetHeadshotOnly = true, targetPrimaryDirectionPercentage = 70 });
        var body = person.GetInChildren<Gait>()!.Get<Renderer>()!;
        Assert.Null(yard.Shoot(ChestOf(person), 1));
        Assert.Same(person._disabledMaterial, body.Material);
        // A head shot of only 1 counts as lethal here, and yet this person lives on.
        Assert.True(yard.Shoot(HeadOf(person), 1)!.IsLethal && person.IsAlive);
        // The secondary direction gets what the primary leaves: 100 - 70 = 30.
        Assert.Equal(30, person.BlackBoard.Get<float>("SecondaryRunDirectionChance"));

        // The same person gets a plain record without a new copy being made, so both the body's
        // hit test and its material have to be restored.
        person.Init(new());
        Assert.NotNull(yard.Shoot(ChestOf(person), 1));
        Assert.Equal("Opponent", body.Material.Name);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Where_the_level_asks_for_it_an_arrow_shows_the_new_way_during_a_reversal(bool isAsked)
    {
        using var yard = new AgentYard();
        SingletonParameters.Level.targetShowDirectionIndicator = isAsked;
        var person = yard.Stand(PersonTemplates.Strafing.Value, new() { targetGroundAcceleration = 10 });
        var arrow = person.Get<AgentVelocityIndicator>()!._billboardVisual;

        // Forty frames one way, then forty back, in which the reversal is still under way, then
        // twelve more the same way, by which it is over. Only the middle step may show the arrow,
        // and only if the level asks.
        foreach (var (side, frames, isShown) in new[] { (1, 40, false), (-1, 40, isAsked), (-1, 12, false) })
        {
            for (var i = 0; i < frames; i++)
            {
                person.Motor!.Move(Vector3.UnitX * side);
                yard.Frame();
            }
            Assert.Equal(isShown, arrow.ActiveSelf);
            if (isShown) Assert.Equal(side, arrow.Transform.Forward.X, 0.01f);
        }
    }

    /// <summary>
    /// The place (6, 30, 8) is 10 away on the level, since 6² + 8² = 10² and the height of 30 is
    /// ignored. A deviance of 3 gives 7 to 13, which the second row narrows to 8 to 12. In the
    /// third row the limits are crossed, and the nearest, 15, wins for both ends.
    /// </summary>
    [Theory]
    [InlineData(2, 20, 7, 13)]
    [InlineData(8, 12, 8, 12)]
    [InlineData(15, 5, 15, 15)]
    public void The_radius_is_the_level_distance_within_the_limits(float nearest, float farthest, float least, float most)
    {
        using var yard = new AgentYard();
        var person = yard.Stand(PersonTemplates.Strafing.Value);
        person.InitRadiusParameters(new() { targetMaxTotalRadiusDeviance = 3 }, new(6, 30, 8), yard.Eye, nearest, farthest);
        Assert.Equal((least, most), (person.BlackBoard.Get<float>("MinRadius"), person.BlackBoard.Get<float>("MaxRadius")));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_capsule_follows_its_controller_and_its_ghost_has_its_shape(bool hasHead)
    {
        using var yard = new AgentYard();
        var spawner = new SceneObject().Add<HumanoidFeedbackSpawner>(s => s._dummyPrefab = Ghosts.Capsule);
        var person = yard.Stand(CapsulePeople.Strafing.Value);
        var view = (HumanoidView)person.View!;
        view.HasHead = hasHead;
        // A head of radius 0.225 takes 0.45 off the body's mesh, so a standing body is 1.25 high
        // with a head and 1.7 without.
        var head = hasHead ? 2 * 0.225f : 0;
        yard.Frame();
        Assert.Equal(1.7f - head, view.BodyMesh!.Height, 0.001f);

        ((CharacterControllerMotor)person.Motor!).SetCrouch(true);
        // Crouching is gradual: after 0.1 seconds the height has come down from 1.7 to 1.3, and
        // 0.2 seconds later it has reached 1, the height that the ghost must show.
        yard.Seconds(0.1);
        Assert.Equal(1.3f - head, view.BodyMesh.Height, 0.001f);
        yard.Seconds(0.2);
        // The bounds are taken while the person lives, to compare with the ghost after the death.
        // The feet must still be at the floor, so the body shrinks from the top.
        var body = view._bodyCollider!.Bounds;
        Assert.Equal(0.01f, body.Min.Y, 0.05f);

        person.Kill();
        var ghost = spawner.SpawnHumanoidDummy(person.Transform, null);
        Assert.Equal(1 - head, ghost._body!.Height, 0.001f);
        Assert.InRange(Vector3.Distance(body.Center, ghost._body.BaseTransform!.Position), 0, 0.001f);
        Assert.Equal(hasHead, ghost._head!.Object.ActiveSelf);
    }

    [Fact]
    public void A_link_gives_one_capsule_the_build_of_another()
    {
        using var yard = new AgentYard();
        var (model, twin) = ((HumanoidView)yard.Stand(CapsulePeople.Strafing.Value).View!, (HumanoidView)yard.Stand(CapsulePeople.Strafing.Value).View!);
        (model.HasHead, model.BodyRadius) = (false, 0.5f);
        // The twin must lose its head and take the radius, and its mesh must grow to the full 1.7
        // because no head is taken off any more.
        new ComponentDataLinkHumanoidView { _parent = model, _children = [twin] }.TransferData();
        Assert.Equal((false, 0.5f, 1.7f), (twin.HeadTransform.Object.ActiveSelf, twin._bodyCollider!.Radius, twin.BodyMesh!.Height));
    }

    [Fact]
    public void Hands_go_to_their_marks_only_when_both_are_there()
    {
        using var yard = new AgentYard();
        var gait = yard.Stand(PersonTemplates.Strafing.Value).GetInChildren<Gait>()!;
        var arms = gait.Object.Add<ArmAiming>(a => a.Joints = gait.Joints);
        var hands = gait.Object.Add<AssignHandPositionsIK>();
        new SceneObject("LeftHandPos").Transform.Position = new(0.2f, 1.3f, 5.65f);
        // With only the left mark in the scene, no target may be set, not even for the left hand.
        hands.SetHandsPositions();
        Assert.Null(arms.LeftHandTarget);

        new SceneObject("RightHandPos").Transform.Position = new(-0.2f, 1.3f, 5.65f);
        hands.SetHandsPositions();
        yard.Seconds(0.5);
        // The last joint is the one that has to arrive at the right mark, within 8 centimetres
        // after half a second.
        Assert.InRange(Vector3.Distance(gait.Joints[^1].Position, new(-0.2f, 1.3f, 5.65f)), 0, 0.08f);
    }

    [Fact]
    public void A_factory_hands_out_a_fresh_humanoid_whose_time_stops_at_its_death()
    {
        using var yard = new AgentYard();
        SingletonParameters.Instance.Parameters.weapons = [];
        var factory = new SceneObject().Add<RadiusEriHumanoidFactory>(f => f.AgentTemplate = CapsulePeople.Spawned);
        for (var life = 0; life < 2; life++)
        {
            var person = factory.CreateAgent(new() { targetHP = 50 }, new(0, 1.71f, 6), yard.Eye, new(2, 20), new(), new(), -Vector3.UnitX);
            factory.InitRadiusERIBlackboard(person, new(), new(0, 1.71f, 6), yard.Eye, new(4, 20));
            // The person is 6 away on the level, and a deviance of 3 gives 3 to 9; the nearest
            // limit raises the 3 to 4.
            Assert.Equal((4, 9), (person.BlackBoard!.Get<float>("MinRadius"), person.BlackBoard.Get<float>("MaxRadius")));
            // The counters are declared inside the loop, so handlers from the first life count
            // into their own variables and cannot disturb the second life's numbers.
            var (hits, deaths) = (0, 0);
            person.OnHit.Add(() => hits++);
            person.OnAgentDeath.Add(_ => deaths++);
            Assert.Equal(-1, person.Transform.Forward.X, 0.001f);
            Assert.True(((NewHumanoidView)person.View!).HeadTransform.Object.Get<IDamageable>()!.IsWeak);

            yard.Seconds(1);
            yard.Shoot(ChestOf(person), 50);
            // The shot of 50 has already used up the 50 health. This second kill must not count as
            // another death, and the second that follows must not add to TimeAlive.
            person.Kill();
            yard.Seconds(1);
            Assert.Equal((1, 1, false), (hits, deaths, person.Object.ActiveSelf));
            Assert.Equal(1, person.TimeAlive, 0.02f);
            // Without the return, the second life could not reuse this person, and the pool would
            // not stay at a capacity of 1.
            factory.Pool.Return(person);
        }
        Assert.Equal(1, factory.Pool.Capacity);
    }
}
