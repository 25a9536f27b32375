/*
 * Lets the agents' behaviour graphs run for long stretches of simulated time and checks the paths
 * they leave. Follow advances a run frame by frame and notes each agent's place in a Track; the
 * tests then examine the longest rest, the ground covered and the distances kept. Some tests
 * repeat the same scene at 30, 60 and 240 frames per second to show that movement does not depend
 * on the rate. Others replace a graph, move the player or count shots to check single reactions.
 */
using System.Numerics;
using Vantor.Agents;
using Vantor.Content.Agents;
using Vantor.Content.Places;
using Vantor.Damage;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Gallery;
using Vantor.Parameters;
using Vantor.Player.Tests;
using Vantor.Weapons;

namespace Vantor.Content.Tests;

/// <summary>The graphs on the real templates, in the gallery's levels.</summary>
public sealed class GraphTests
{
    private const double TenMinutes = 600;

    [Fact]
    public void People_keep_their_ground_and_never_stand_still()
    {
        using var run = new Walk(30, level: "Gallery agents");
        var movesEnded = 0;
        // The listener has to be in place before Follow runs, since it counts only events raised
        // from then on. The total must come to between 75 and 200 in the 600 s.
        Bus.Listen<int>(EventNames.ON_AI_STATE_END, _ => movesEnded++);
        var tracks = Follow(run, TenMinutes);

        Assert.All(tracks, track => Assert.InRange(track.LongestRest, 0, 1));
        // Taking off the person's height gives the height of the feet, which must range from the
        // ground to a full jump. The bridge person has to stay down.
        Assert.All(tracks, track => track.Spans(place => place.Y - PersonTemplates.Height, 0, track.Name == "Bridge person" ? 0 : Jump, 0.1f));
        tracks.Named("Circling person").Spans(place => place.Flattened().Length(), 8.5f, 10.5f, 1.5f); // jumps and walls carry it off its circle
        // Equal bounds pin z to 13, while the next check wants x to use the whole width from -6 to
        // 6.
        tracks.Named("Strafing person").Spans(place => place.Z, 13, 13, 0.05f);
        tracks.Named("Strafing person").Spans(place => place.X, -6, 6, 0.7f);
        tracks.Named("Bridge person").Spans(place => place.X, -5.4f, 5.4f, 0.6f);
        Assert.InRange(movesEnded, TenMinutes / 8, TenMinutes / 3);
        Assert.InRange(tracks.Named("Circling person").Crouched, 0.08, 0.3);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_person_with_the_usual_record_stays_on_a_ring_four_metres_deep(bool changesRadius)
    {
        using var run = new Walk(30, level: "Gallery walk");
        var (person, center) = (Strafer(new(0, 0, 10)), new SceneObject("Centre").Transform);
        center.Position = Plain;
        person.InitRadiusParameters(new() { targetLimitDistanceStrafeRadius = changesRadius }, person.Transform.Position, center, 8.5f, 11.5f);
        var track = new Track("Person", () => person.Object);
        run.Frames(1);
        Follow(run, TenMinutes, [track]);
        var radii = track.Places.ConvertAll(place => (place - Plain).Flattened().Length());
        // The distance from the centre may differ from 10 by up to 2, so the ring reaches from 8
        // to 12, half a metre beyond the limits passed in on either side.
        Assert.InRange(radii.Max(radius => MathF.Abs(radius - 10)), 0, 2);
        // Within the first tenth of the places, about a minute, the person must leave its starting
        // radius by more than 0.7 if it may change it, and must not if it may not.
        Assert.Equal(changesRadius, radii.Take(radii.Count / 10).Any(radius => MathF.Abs(radius - 10) > 0.7f));
        Assert.InRange(track.LongestRest, 0, 1);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_strafing_person_covers_the_same_ground_smoothly_at_every_frame_rate(bool circles)
    {
        // Plays the whole scene at one rate and returns the length of the path on the ground,
        // checking its smoothness on the way.
        float Ground(int rate)
        {
            using var run = new Walk(rate);
            var (person, center) = (Strafer(new(0, 0, 10)), new SceneObject("Centre").Transform);
            center.Position = Plain;
            if (circles) person.InitRadiusParameters(new(), person.Transform.Position, center, 8, 12);
            person.SetBlackboardValue("MinLongStrafeDistance", 8);
            var track = Follow(run, 40, [new Track("Person", () => person.Object)])[0];
            var steps = track.Places.Zip(track.Places.Skip(1), (from, to) => (to - from).Flattened()).ToList();
            // The difference between two neighbouring steps times the rate is the change of speed
            // in one frame. It may be 6 m/s² over the frame plus 0.05: 0.15 m/s at 60 frames per
            // second, 0.25 at 30.
            Assert.InRange(steps.Zip(steps.Skip(1), Vector3.Distance).Max() * rate, 0, 6f / rate + 0.05f);
            return steps.Sum(step => step.Length());
        }
        var usual = Ground(60);
        Assert.Equal(usual, Ground(30), usual * 0.03f);
        Assert.Equal(usual, Ground(240), usual * 0.03f);
    }

    [Theory]
    [InlineData(30, TenMinutes)]
    [InlineData(240, 60)]
    public void Wall_targets_roam_the_whole_frame_and_pass_neither_it_nor_each_other(int rate, double seconds)
    {
        using var run = new Walk(rate, level: "Gallery wall targets");
        Scenes.FindAll<WallAgent>().ForEach(target => target.Paused = true); // their life times only
        var tracks = Follow(run, seconds);
        // The reach is half the frame less a margin of 0.4 on each side, because the places noted
        // are those of the targets' middles.
        var (center, reach) = (Stands()[0]._wall!.Position, WallTargetsLevel.Size / 2 - new Vector2(0.4f));

        Assert.All(tracks, track => Assert.InRange(track.LongestRest, 0, 1));
        // No single target has to visit all the edges, so the places of all of them are joined
        // before the extent is checked.
        var all = new Track("All", tracks[0].Agent) { Places = [.. tracks.SelectMany(track => track.Places)] };
        all.Spans(place => place.X, center.X - reach.X, center.X + reach.X, 0.25f);
        all.Spans(place => place.Y, center.Y - reach.Y, center.Y + reach.Y, 0.25f);
        all.Spans(place => place.Z, all.Places[0].Z, all.Places[0].Z, 0.001f);
        // Take(i) pairs each track only with earlier ones, so three tracks give three pairs. Zip
        // compares places from the same frame, as Follow notes all tracks after each one.
        foreach (var (first, second) in tracks.SelectMany((first, i) => tracks.Take(i).Select(second => (first, second))))
            Assert.InRange(first.Places.Zip(second.Places, Vector3.Distance).Min(), 0.4f, 20);
    }

    [Fact]
    public void Zombies_come_round_every_wall_and_strike_in_each_life()
    {
        using var run = new Walk(30, level: "Gallery agents in combat");
        var zombies = Follow(run, TenMinutes).FindAll(track => track.Name != "Rifleman");

        Assert.All(zombies, zombie =>
        {
            // A sphere at body height must be clear of scenery at each place noted, so cutting
            // through a wall for one frame fails the test.
            Assert.All(zombie.Places, place => Assert.False(Physics.CheckSphere(place + Vector3.UnitY * 0.7f, 0.3f, Layers.Mask(GameLayers.Scenery))));
            Assert.All(zombie.Places, place => Assert.Equal(EveningField.OnGround(place.X, place.Z).Y, place.Y, 0.15f));
            // A step of more than 5 m between two frames can't be walking, so it marks a return to
            // the start after a death. The place before it must be close to the origin, which
            // shows that the zombie had arrived.
            var deaths = zombie.Places.Zip(zombie.Places.Skip(1)).Where(step => Vector3.Distance(step.First, step.Second) > 5).ToList();
            Assert.Equal(22, deaths.Count);
            Assert.All(deaths, death => Assert.InRange(death.First.Length(), 1.5f, 2.6f));
        });
        // Hits without shot data are the zombies' strikes. Divided by 22 lives for each zombie,
        // they must average 12 to 17 per life.
        Assert.InRange(run.Hits.Count(hit => hit.ShotInfo is null) / (22f * zombies.Count), 12, 17);
    }

    [Theory]
    [InlineData("Gallery wall targets", 20)]
    [InlineData("Gallery agents in combat", 3)] // before the first zombie has arrived
    public void Wall_targets_and_zombies_cover_the_same_ground_at_every_frame_rate(string level, double seconds)
    {
        float Ground(int rate)
        {
            using var run = new Walk(rate, level: level);
            Scenes.FindAll<WallAgent>().ForEach(target => target.Paused = true);
            return Follow(run, seconds).Sum(track => track.Places.Zip(track.Places.Skip(1), Vector3.Distance).Sum());
        }
        var usual = Ground(60);
        // If nothing moved, the comparisons below would pass with 0 against 0.
        Assert.InRange(usual, 10, 1000);
        Assert.Equal(usual, Ground(30), usual * 0.03f);
        Assert.Equal(usual, Ground(240), usual * 0.03f);
    }

    [Fact]
    public void A_defender_fires_after_its_reaction_time_and_only_at_a_player_in_sight()
    {
        using var run = new Walk(level: "Gallery agents in combat");
        var defender = Scenes.Find<Humanoid>()!;
        var (shots, harm) = (0, 0f);
        defender.Get<GunOwner>()!.Inventory.ActiveWeapon!.OnFire.Add(_ => shots++);
        // Only damage with shot data counts, so the zombies' strikes in this level don't pass for
        // the defender's hits.
        run.Player.Get<Damageable>()!.OnDamageReceived.Add(damage => harm += damage.ShotInfo is null ? 0 : damage.Damage);
        run.Seconds(0.7);
        Assert.Equal(0, shots);
        run.Seconds(10);
        Assert.InRange(shots, 9, 16);
        Assert.True(harm > 0);

        run.Player.Transform.Position = new(7.5f, 0.2f, 2.6f);
        // The defender gets two frames to lose sight of the player before the count starts again
        // from zero.
        run.Frames(2);
        shots = 0;
        run.Seconds(3);
        Assert.Equal((0, true), (shots, defender.BlackBoard!.Get<bool>("EncounterPaused")));

        run.Player.Transform.Position = new(0, 0.2f, 0);
        run.Seconds(1.1);
        // Exactly one shot after 1.1 s shows that the defender waits out a reaction time again
        // instead of firing the moment the player reappears.
        Assert.Equal((1, false), (shots, defender.BlackBoard.Get<bool>("EncounterPaused")));
    }

    [Fact]
    public void A_graph_can_hide_the_weapon_and_stop_the_life_timer_for_a_while()
    {
        using var run = new Walk(level: "Gallery agents in combat");
        var defender = Scenes.Find<Humanoid>()!;
        var weapon = defender.Get<GunOwner>()!.Inventory.ActiveWeapon!.Object;
        var age = defender.TimeAlive;
        // The graph hides the weapon and stops the timer, waits 2 s, then undoes both. The checks
        // at 1 s and 3 s fall on either side of that wait, and of the 3 s only 1 s adds to the
        // agent's age.
        defender.BehaviourTreeOwner.Graph = new BehaviourGraph("Rest", _ => Tree.Sequence(
            new ToggleGunVisibility(), new ToggleAgentLifeTimer(), Tree.Delay(2),
            new ToggleGunVisibility { visible = true }, new ToggleAgentLifeTimer { enabled = true }, Tree.Idle()));
        run.Seconds(1);
        Assert.False(weapon.ActiveSelf);
        run.Seconds(2);
        Assert.True(weapon.ActiveSelf);
        Assert.Equal(age + 1, defender.TimeAlive, 0.05f);
    }

    [Fact]
    public void Orbit_blink_jumps_and_the_combined_strafe_go_on_and_stay_near_their_centres()
    {
        using var run = new Walk(30, level: "Gallery agent tasks");
        var tracks = Follow(run, TenMinutes);
        float FromCenter(Vector3 place) => (place - TasksLevel.Center).Flattened().Length();

        Assert.All(tracks, track => Assert.InRange(track.LongestRest, 0, 1.2));
        Assert.All(tracks, track => Assert.All(track.Places, place => Assert.True(place.Y > EveningField.OnGround(place.X, place.Z).Y, track.Name)));
        tracks.Named("Orbit").Spans(place => Vector3.Distance(place, TasksLevel.Center + Vector3.UnitY * 2), 3, 6, 0.8f);
        tracks.Named("Blink").Spans(FromCenter, 2.6f, 7, 0.5f);
        tracks.Named("Jump over").Spans(FromCenter, 0, 10, 3);
        tracks.Named("Combined strafe").Spans(place => place.Flattened().Length(), 6, 10, 0.6f);
    }

    [Fact]
    public void Strafing_round_the_player_leaves_no_garbage()
    {
        using var run = new Walk(level: "Gallery agents");
        // A stand with a limited life would replace its agent during the measurement. Single also
        // demands that there is exactly one.
        Stands().Single(stand => stand._lifeTime > 0).Object.SetActive(false);
        run.Seconds(30);
        Assert.Equal(0, Garbage.Of(() => run.Seconds(10)));
    }

    private static float Jump => SingletonParameters.Weapons[0].playerSettings.jumpHeight;

    /// <summary>A floor far from the level's own place.</summary>
    private static Vector3 Plain => new(0, 50, 0);

    /// <summary>
    /// Lays a floor whose top is at the height of Plain and sets the person on it. The feet are
    /// given relative to Plain; the transform sits a person's height above them, plus 1 cm so that
    /// it does not start inside the floor.
    /// </summary>
    private static TrackingHumanoid Strafer(Vector3 feet)
    {
        new SceneObject("Plain").AddSolid("Floor", GameLayers.Floor, Plain - new Vector3(0, 0.5f, 0), new(400, 1, 400));
        var person = PersonTemplates.Strafing.Value.Copy(Plain + feet + Vector3.UnitY * (PersonTemplates.Height + 0.01f), Quaternion.Identity);
        person.Init(new());
        person.Reset();
        return person;
    }

    private static List<AgentReturn> Stands() => Scenes.FindAll<AgentReturn>();

    /// <summary>
    /// Without tracks from the caller, each stand gets one that asks for the current agent at each
    /// note, so a track carries on when the stand replaces its agent. Places are noted after the
    /// frame, once the agents have moved.
    /// </summary>
    private static List<Track> Follow(Walk run, double seconds, List<Track>? tracks = null)
    {
        tracks ??= Stands().ConvertAll(stand => new Track(stand._template.Name, () => stand.Current));
        for (var end = Time.Now + seconds; Time.Now < end;)
        {
            run.Frame();
            foreach (var track in tracks) track.Note();
        }
        return tracks;
    }
}
