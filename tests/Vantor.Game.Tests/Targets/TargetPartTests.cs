/*
 * Builds small scenes out of target components, runs them in simulated time and checks what the
 * components did to health, materials, events and pooled copies. A test usually creates its
 * objects through Make, drives them with Hit or by advancing _stage, and then reads the state
 * back. xUnit constructs the class anew for each test case, so no case sees the objects or the
 * clock of another, and Dispose closes the stage afterwards. Within one test the order matters:
 * events are subscribed before the action, and time is advanced before a result that needs frames
 * is read.
 */
using Vantor.Damage;
using Vantor.Foundation.Tests;
using Vantor.Game.Components;
using Vantor.Game.Runtime.Components;
using Vantor.Player;

namespace Vantor.Targets.Tests;

/// <summary>The parts that a target's template may carry.</summary>
public sealed class TargetPartTests : IDisposable
{
    /// <summary>
    /// At 100 frames per second a frame lasts 0.01 s, so Seconds(0.05) runs five frames. The time
    /// windows below are chosen with that grain in mind.
    /// </summary>
    private readonly Stage _stage = new(framesPerSecond: 100);

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void A_target_that_may_no_longer_be_shielded_can_be_hurt()
    {
        // The right side of the tuple adds the monitor to the same object while the target is
        // being configured, so the flag and the monitor are set together.
        var target = Make(static item => item.Add<TrackingTarget>(tracked =>
            (tracked._canBeInvincible, tracked._trackingMonitor) = (true, item.Add<TargetTrackingMonitor>()))).Get<TrackingTarget>()!;
        Assert.True(target.IsInvincible);
        target.CanBeInvincible = false;
        target.SetShieldingLogic();
        // IsLethal is read from the DamageInfo that the target was given, which is how a target
        // reports the outcome of a blow to its sender.
        Assert.True(Hit(target).IsLethal);
    }

    [Fact]
    public void A_target_that_is_never_shielded_needs_no_monitor_and_keeps_its_material()
    {
        var own = new Material(ShadingModel.Target);
        var target = Make(item =>
        {
            item.Add<MeshRenderer>(renderer => renderer.Material = own);
            // The target holds another material of its own, has no monitor and leaves the
            // shielding flag at its default. Assert.Same compares references, so even an equal
            // copy of the renderer's material would fail.
            item.Add<TrackingTarget>(static tracked => tracked._activeMaterial = new Material(ShadingModel.Target));
        });
        Assert.Same(own, target.Get<Renderer>()!.Material);
    }

    [Fact]
    public void A_plain_detector_sees_the_view_and_shields_its_tracked_target()
    {
        // The detector gets no reference to a camera here; the MainCamera tag is what marks this
        // one. The eye stays at its default place and the target sits 10 units along Z.
        new SceneObject("Eye") { Tag = Tags.MainCamera }.Add<Camera>();
        var target = Make(static item =>
        {
            (item.Layer, item.Transform.Position) = (GameLayers.Target, new(0, 0, 10));
            item.Add<SphereCollider>();
            item.Add<LookAtDetector>();
            item.Add<TargetTrackingMonitor>();
            item.Add<TrackingInvincibility>();
            item.Add<Damageable>();
        });
        // The shield must rise between 0.05 s and 0.15 s of looking: the first check catches one
        // that comes at once, the second one that never comes.
        _stage.Seconds(0.05);
        Assert.False(target.Get<Damageable>()!.IsInvincible);
        _stage.Seconds(0.1);
        Assert.True(target.Get<Damageable>()!.IsInvincible);
        // Adding 1 returns 2, so the detector had already put its own single count on the monitor.
        Assert.Equal(2, target.Get<TargetTrackingMonitor>()!.ModifyTrackingCount(1));
    }

    [Fact]
    public void A_near_miss_counts_in_the_frame_of_the_spawn_and_leaves_the_newer_mark()
    {
        new SceneObject("Player").Tag = Tags.Player;
        // The zone gets both an old and a new mark, so the test can tell which of them is spawned
        // when the two are present.
        var target = Make(static item => item.Add<Target>(owner => owner._missCollider = item.Child("Zone").Add<TargetMissCollider>(zone =>
        {
            (zone._missDecal, zone._missDecalv2) = (Mark("Old"), Mark("New"));
            zone._missSound = new AudioClip("Miss", new float[100]);
        }))).Get<Target>()!;
        var misses = 0;
        target.OnMiss.Add(() => misses++);
        // No frame runs between the spawn and this hit, so the miss has to be counted without
        // waiting for an update.
        Hit(target._missCollider!);

        Assert.Equal(1, misses);
        // The prefix is compared, not the whole name, so a suffix on the copy's name does no harm.
        Assert.StartsWith("New", Scenes.Find<WaitAndDisable>()!.Object.Name, StringComparison.Ordinal);

        // The template carries WaitAndDisable so that a spawned mark can be found by type, and its
        // name tells the two marks apart.
        static WaitAndDisable Mark(string name) => Template.Make<WaitAndDisable>(name, static (_, _) => { });
    }

    [Fact]
    public void A_bounce_counter_with_nothing_to_kill_does_nothing()
    {
        Make(static floor =>
        {
            floor.Tag = Tags.Floor;
            floor.Add<BoxCollider>();
        });
        Make(static ball =>
        {
            ball.Transform.Position = new(0, 1.5f, 0);
            ball.Add<SphereCollider>();
            ball.Add<Body>();
            // One contact with the floor tag reaches the limit, and the ball deliberately has no
            // IKillable for the counter to call.
            ball.Add<KillAfterBounces>(counter => (counter._floorTag, counter._maxBounceCount) = (Tags.Floor, 1));
        });
        // A second is enough for the ball to drop from 1.5 and touch the floor.
        _stage.Seconds(1);
        _stage.ExpectError("KillAfterBounces found no component of type IKillable!");
    }

    [Fact]
    public void A_body_from_a_pool_is_launched_once_in_each_life()
    {
        var pad = Make(static item =>
        {
            item.Add<BoxCollider>(box => box.IsTrigger = true);
            // With the white list off, the body needs no particular layer to be launched. The
            // single impulse marker is what limits a body to one launch until it is switched off
            // and on again.
            item.Add<ImpulseTrigger>(trigger => trigger._enableLayerWhiteList = false).ApplySingleImpulseMarker();
        });
        var body = Make(static item =>
        {
            item.Add<SphereCollider>();
            // Without gravity, the pad is the one thing here that can give the body vertical
            // speed.
            item.Add<Body>(b => b.UsesGravity = false);
        }).Get<Body>()!;
        var launches = new List<bool>();
        // Four visits to the pad: the first launches, the second does not, the third follows a
        // rebirth and launches again, the fourth does not.
        foreach (var isReborn in (bool[])[false, false, true, false])
        {
            // Switching the object off and on is what a pool does between two lives. In the other
            // rounds it just stays active.
            if (isReborn) body.Object.SetActive(false);
            body.Object.SetActive(true);
            (body.Transform.Position, body.Velocity) = (pad.Transform.Position, default);
            // The body starts on the pad at rest, so an upward speed above 1 after ten frames
            // means that it was launched in this visit.
            _stage.Seconds(0.1);
            launches.Add(body.Velocity.Y > 1);
            // Moving the body well above the pad for ten frames makes it leave the trigger, so the
            // next round is a new entry and not a continued stay.
            body.Transform.Position = new(0, 9, 0);
            _stage.Seconds(0.1);
        }
        Assert.Equal([true, false, true, false], launches);
    }

    [Theory]
    [InlineData(KillTrigger.Shape.Box)]
    [InlineData(KillTrigger.Shape.Capsule)]
    public void A_kill_volume_of_its_own_shape_kills(KillTrigger.Shape shape)
    {
        // The shape is set before AddCollider, because the trigger builds its collider from it.
        // The victim is made at the same default position and so overlaps the volume from the
        // beginning.
        Make(item => item.Add<KillTrigger>(trigger => trigger._shape = shape).AddCollider());
        var victim = Make(static item =>
        {
            item.Add<SphereCollider>();
            item.Add<Body>();
            item.Add<Damageable>();
        });
        _stage.Seconds(0.1);
        Assert.False(victim.Get<Damageable>()!.IsAlive);
    }

    [Fact]
    public void A_thing_dissolves_by_itself_and_is_switched_off()
    {
        var thing = Make(static item =>
        {
            item.Add<MeshRenderer>(r => r.Material = new Material(ShadingModel.Target));
            item.Add<DummyEffectDissolve>();
        });
        var ends = 0;
        thing.Get<DummyEffectDissolve>()!.OnDissolved.Add(() => ends++);
        thing.Get<DummyEffectDissolve>()!.StartDissolve();
        _stage.Seconds(0.25);
        // Half dissolved after 0.25 s means 0.5 s for the whole, or 0.02 a frame, so the tolerance
        // of 0.03 forgives one frame of delay.
        Assert.Equal(0.5f, thing.Get<Renderer>()!.Material.GetFloat("_Dissolve"), 0.03f);
        _stage.Seconds(0.5);
        // At 0.75 s the dissolve is long over; a count of one shows that the end is not announced
        // again in the remaining frames.
        Assert.Equal((1, false), (ends, thing.ActiveSelf));
    }

    [Theory]
    [InlineData(0.3f)] // the timer ends it
    [InlineData(2)] // the dissolve does
    public void A_death_copy_with_several_effects_goes_back_to_its_pool_each_time(float stay)
    {
        // The prefab's timer is set to 9 s, far beyond the test. A copy that ends after 0.3 s must
        // therefore have taken its waiting time from the source.
        var prefab = Template.Make("Copy", item => AddEffects(item, 9));
        var source = Template.Make("Source", item =>
        {
            AddEffects(item, stay)._prefab = prefab;
            item.Add<DummySpawner>();
        }).Copy();
        _stage.Frames(2);
        for (var life = 0; life < 6; life++)
        {
            // The pose is given in world space and differs in each life, so a reused copy left at
            // its former place would fail the check of X.
            source.Get<DummySpawner>()!.SpawnInstance(new TransformStruct(new(life, 0, 0), default, Vector3.One, isLocal: false));
            // Besides the source there may be one active dummy, which also proves that the copy of
            // the previous life has been switched off.
            var copy = Assert.Single(Scenes.FindAll<Dummy>(), dummy => dummy.Object != source);
            // The counter is a new variable in each life, so handlers left on a reused copy by
            // earlier lives add to their own counters and not to this one.
            var releases = 0;
            copy.OnRelease.Add(() => releases++);
            Assert.Equal(life, copy.Transform.Position.X);
            // The earlier of timer and dissolve wins. For a stay of 0.3 the release must fall
            // between 0.25 and 0.35 s, for a stay of 2 between 0.45 and 0.55 s. A second release
            // by the other effects would make the count 2.
            _stage.Seconds(MathF.Min(stay, 0.5f) - 0.05f);
            Assert.Equal(0, releases);
            _stage.Seconds(0.1);
            Assert.Equal(1, releases);
        }
        // The source is a model for its copies and must outlast all six lives.
        Assert.True(source.ActiveSelf);

        static Dummy AddEffects(SceneObject item, float seconds)
        {
            item.Add<MeshRenderer>();
            item.Add<WaitAndDisable>(timer => timer.WaitTime = seconds);
            item.Add<DummyEffectWaitAndDisable>();
            item.Add<DummyEffectDissolve>();
            item.Add<DummyEffectForceFieldParticle>();
            return item.Add<Dummy>();
        }
    }

    [Fact]
    public void Effects_of_hits_come_from_a_pool_and_go_back()
    {
        var sparks = Template.Make<ParticleEffect>("Sparks", static (_, effect) => effect.Style = new ParticleStyle());
        var spawner = new SceneObject("Body").Add<DamageEventEffectSpawner>(s => s._hitParticles = sparks);
        for (var hit = 0; hit < 10; hit++)
        {
            spawner.OnDamageEvent(new DamageInfo(1, null, null, new(hit, 0, 0), default, null, DamageInfo.DamageEffectType.PIERCING));
            // One active effect at the place of this hit shows that the last one is gone and that
            // a reused one is moved.
            Assert.Equal(hit, Assert.Single(Scenes.FindAll<ParticleEffect>()).Transform.Position.X);
            _stage.Seconds(1);
        }
        // Ten hits with at most four instances, inactive ones included, can only come from reuse.
        Assert.InRange(Scenes.FindAll<ParticleEffect>(includeInactive: true).Count, 1, 4);
    }

    [Fact]
    public void The_player_dies_of_the_blow_after_the_one_that_took_the_last_health()
    {
        new SceneObject("Player").Add<PlayerHealth>(health => health.maxHealth = 20);
        _stage.Frame();
        var health = PlayerHealth.singleton!;
        health.DamagePlayer(30);
        // 20 - 30 leaves -10, yet the player still lives: death is decided by a blow that finds no
        // health left.
        Assert.Equal((-10, false), (health.currentHealth, health.isDead));
        health.DamagePlayer(30);
        // The second blow sets health to 0 instead of taking it down to -40.
        Assert.Equal((0, true), (health.currentHealth, health.isDead));
    }

    [Fact]
    public void A_composite_scales_damage_by_the_part_and_a_hazard_ends_it()
    {
        var body = Make(static item =>
        {
            item.Transform.Position = new(0, 2, 0);
            item.Add<SphereCollider>();
            item.Add<Body>();
            item.Add<Health>();
            // The group is matched by tag: a part tagged "Head" takes three times the damage, a
            // part without an entry takes it unscaled.
            item.Add<DamageableComposite>(parts => parts._compositeGroupMultipliers = [new("Head", 3)]);
        });
        var head = body.Child("Head", static part => part.Tag = "Head");
        foreach (var part in (SceneObject[])[head, body])
            body.Get<DamageableComposite>()!.Damage(new DamageInfo(10, part.Transform, null, default, default, null, DamageInfo.DamageEffectType.PIERCING));
        // The head takes 10 * 3 and the body 10, together 40, from a starting health of 1000.
        Assert.Equal(960, body.Get<Health>()!.CurrentHealth);

        // The hazard is made after the first check and lies at the origin, two units below the
        // body, which falls into it.
        Make(static hazard =>
        {
            hazard.Add<BoxCollider>(box => box.IsTrigger = true);
            hazard.Add<DamageTrigger>();
        });
        _stage.Seconds(1);
        Assert.Equal(0, body.Get<Health>()!.CurrentHealth);
    }

    [Fact]
    public void A_traced_point_takes_one_answer_a_round_and_ends_in_the_colour_of_its_share()
    {
        var point = Make(static item =>
        {
            item.Add<SphereCollider>();
            item.Add<MultipleHitTarget>(target => target._missParticle = item.Child("Puff", static puff => puff.SetActive(false))
                .Add<ParticleEffect>(effect => effect.Style = new ParticleStyle()));
        }).Get<MultipleHitTarget>()!;
        for (var round = 0; round < 4; round++)
        {
            point.Active = true;
            // Round 0 is a miss and rounds 1 to 3 are hits, so the share of hits is 3 / 4.
            if (round == 0) point.RegisterMiss();
            else Hit(point);
            // An answer turns the collider off, so the point can't be struck twice in one round;
            // setting Active starts the next.
            Assert.False(point.Get<Collider>()!.Enabled);
        }
        point.Finish();
        _stage.Frames(2);
        Assert.False(point.IsAlive());
        // Red is the share of misses and green that of hits: one of four gives 0.25, three of four
        // give 0.75.
        Assert.Equal(new Color(0.25f, 0.75f, 0, 1), Scenes.Find<ParticleEffect>()!.StartColor);
    }

    [Fact]
    public void Copies_that_tell_of_a_hit_are_coloured_anew_each_time_they_come_from_the_pool()
    {
        var ghost = Template.Make<WaitAndDisable>("Ghost", static (item, timer) =>
        {
            timer.WaitTime = 0.1f;
            item.Add<MeshRenderer>(r => r.Material = new Material(ShadingModel.Target));
        });
        var spawner = new SceneObject("Feedback").Add<FeedbackSpawner>(s => (s._dummyPrefab, s._updateColor) = (ghost, true));
        _stage.Frame();
        var headshot = new DamageInfo(1, null, null, default, default, null, DamageInfo.DamageEffectType.PIERCING) { HitType = DamageInfo.DamageHitType.HEADSHOT };
        // A headshot asks for the critical colour, and null in place of a hit for that of a miss.
        foreach (var (hit, color) in ((DamageInfo?, Color)[])[(headshot, spawner._critHitHDRColor), (null, spawner._missHDRColor)])
        {
            spawner.SpawnDummy(spawner.Transform, hit);
            // Alpha is set to 1 on both sides, so the comparison covers red, green and blue alone.
            Assert.Equal(color.WithAlpha(1), Assert.Single(Scenes.FindAll<Renderer>()).GetColor("_EmissionColor").WithAlpha(1));
            _stage.Seconds(0.2);
        }
        // A single renderer, inactive ones included, proves that the second ghost was the first
        // one reused and not a new copy in the right colour.
        Assert.Single(Scenes.FindAll<Renderer>(includeInactive: true));
    }

    [Fact]
    public void A_body_with_a_gravity_of_its_own_falls_no_faster_than_allowed()
    {
        var body = Make(static item =>
        {
            item.Add<SphereCollider>();
            item.Add<RigidbodyGravityController>(own => (own._rigidbody, own._customGravity, own.MaxFallVelocity) = (item.Add<Body>(), -2, 3));
        }).Get<Body>()!;
        _stage.Seconds(1);
        // One second at -2 gives -2, so the world's usual gravity isn't added on top.
        Assert.Equal(-2, body.Velocity.Y, 0.1f);
        _stage.Seconds(2);
        // After three seconds free fall would reach -6; the limit holds it at -3.
        Assert.Equal(-3, body.Velocity.Y, 0.1f);
    }

    private static SceneObject Make(Action<SceneObject> build) => new SceneObject("Root").Child("Thing", build);

    /// <summary>
    /// Deals a fixed blow of 10 and hands back the very object that was dealt, so the caller can
    /// read what the target noted in it.
    /// </summary>
    private static DamageInfo Hit(IDamageable target)
    {
        var damage = new DamageInfo(10, null, null, default, Vector3.UnitY, null, DamageInfo.DamageEffectType.PIERCING);
        target.Damage(damage);
        return damage;
    }
}
