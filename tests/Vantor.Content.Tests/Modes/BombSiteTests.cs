/*
 * Tests a bomb-site level: where defenders spawn, when they are drawn, how the session starts and
 * ends, and how kills and first shots are scored. A session waits for the player's first shot, so
 * most tests call Fire before they measure anything. Several cut the level down to a single
 * defender in the setup callback, then move the player in front of it to control distance and aim.
 * The last test lets a strong hand play the whole level.
 */
using System.Numerics;
using Vantor.Agents;
using Vantor.Content.Places;
using Vantor.Damage;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Gallery;
using Vantor.Levels.Tests;
using Vantor.Modes.Movement.BombSite;
using Vantor.Parameters;
using Vantor.Weapons;
using static Vantor.Modes.Movement.BombSite.SpawnPoint;
using static Vantor.Parameters.SingletonParameters.WeaponInfo;
using static Vantor.Session.GameController;

namespace Vantor.Content.Tests;

public sealed class BombSiteTests
{
    private const string Hard = "mob-sa-site-3";

    private static GroupSpawnController Spawner => Scenes.Find<GroupSpawnController>()!;

    [Fact]
    public void Defenders_behind_the_containers_are_not_drawn_but_all_of_whom_anything_shows()
    {
        using var play = new Play(Hard);
        play.Fire();
        play.Seconds(1);
        // The random numbers have a fixed seed, so the same 300 views are tried on each run.
        var (eye, list, random) = (new SceneObject("Eye").Add<Camera>(), new DrawList(), new Random(1));
        var bodies = Scenes.FindAll<GroundShadow>().ConvertAll(static shadow => shadow.Body!);
        var (inView, drawn) = (0, 0);

        for (var look = 0; look < 300; look++)
        {
            var lane = ContainerYard.Lanes[look % ContainerYard.Lanes.Count];
            // Eye points lie along the whole lane, up to 3.5 to either side, at heights from 1 to
            // 3.
            var place = lane.At(random.NextSingle() * lane.Length, random.NextSingle() * 7 - 3.5f, 1 + random.NextSingle() * 2);
            eye.Transform.SetPositionAndRotation(place, Rotation.Euler(0, random.Next(360), 0));
            list.Fill(eye, Screen.Quality, ContainerYard.Model);
            // Only active bodies whose bounds are within the view count. One that is in view but
            // missing from the draw list must be truly hidden: the line from the eye to each of
            // its joints has to meet something solid.
            foreach (var body in bodies.Where(body => body.IsActiveAndEnabled && list.View.Sees(body.Bounds)))
            {
                inView++;
                if (list.Models.Exists(model => model.Renderer == body)) drawn++;
                else Assert.All(body.Joints, joint => Assert.True(Physics.Linecast(place, joint.Position, out _, GameLayers.SolidMask, triggers: false)));
            }
        }
        // The lower limit keeps the test from passing when hardly anything is drawn, and the upper
        // one demands that at least two thirds of the bodies in view are left out.
        Assert.InRange(drawn, 20, inView / 3);
    }

    [Fact]
    public void Spawns_keep_to_one_layout_one_for_a_group_and_the_level_s_shares()
    {
        using var play = new Play(Hard);
        var level = SingletonParameters.Level;
        (level.numberOfFrontSpawns, level.numberOfBackSpawns) = (8, 5);
        // The first number is the weapon's weight: 30 to 10 over 8 front spawns gives 6 rifles and
        // 2 snipers. The last three divide a weapon's share by distance: 1 to 2 to 0 over 6 rifles
        // gives 2 short and 4 medium, and all the snipers are long.
        level.frontSpawns = [new(WeaponType.AR, 30, 1, 2, 0), new(WeaponType.Sniper, 10, 0, 0, 5)];
        // As the sole kind it takes the back spawns even with a weight of 0. Five are asked for,
        // but three is the number expected below.
        level.backSpawns = [new(WeaponType.Shotgun, 0)];
        var points = Scenes.FindAll<SpawnPoint>();
        var layouts = new HashSet<Transform?>();

        for (var draw = 0; draw < 20; draw++)
        {
            var spawns = Spawner.GetSpawns();
            // A spawn carries no reference to its point, so the point is found again by its exact
            // position, and the group through its parents.
            var groups = spawns.ConvertAll(spawn => points.Find(point => point.Transform.Position == spawn.Position)!.GetInParents<SpawnGroup>()!);
            layouts.Add(Assert.Single(groups.Select(static group => group.Transform.Parent).Distinct()));
            Assert.Distinct(groups);
            Assert.Equal(
                ["Back Hidden shotgunner 3", "Long Sniper 2", "Medium Rifleman 4", "Short Rifleman 2"],
                spawns.CountBy(static spawn => $"{spawn.Target.Distance} {spawn.Prefab.Object.Name}").Select(static kind => $"{kind.Key} {kind.Value}").Order());
        }
        Assert.Equal(2, layouts.Count);

        foreach (var layout in layouts) layout!.Object.SetActive(false);
        // The list has to be built again after the layouts are switched off. The draw must then
        // return an empty list and not fail.
        Spawner.InitializeSpawnGroupList();
        Assert.Empty(Spawner.GetSpawns());
    }

    [Fact]
    public void At_the_start_no_defender_sees_the_player_or_stands_in_the_scenery_and_no_ambush_shows()
    {
        using var play = new Play(Hard);
        play.Seconds(1);
        Assert.DoesNotContain(Scenes.FindAll<BackwardSpawnCondition>().SelectMany(static ambush => ambush.GetAllInChildren<MeshRenderer>()), static part => part.Enabled);
        var outline = play.Session.Player!.Get<RaycastRectangle>()!;
        Assert.All(Scenes.FindAll<SpawnPoint>(), point =>
        {
            var feet = point.Transform.Position;
            // The sphere reaches from 0.5 to 1.5 above the feet, so the ground a defender stands
            // on does not touch it.
            Assert.False(Physics.CheckSphere(feet + Vector3.UnitY, 0.5f, Layers.Mask(GameLayers.Scenery)));
            // The raycast count must equal the number of rays, which means that each ray from the
            // defender's eye height to the player's outline is blocked. Points of other kinds are
            // not held to this.
            if (point is ForwardSpawnPoint) Assert.Equal(outline.Raycast(feet + Vector3.UnitY * 1.66f, out var rays, GameLayers.SolidMask), rays.Length);
        });
    }

    [Fact]
    public void The_player_waits_for_the_first_shot_and_the_clock_ends_a_session_without_any()
    {
        using var play = new Play(Hard, setup: static request => request.levelInfo.trainingTime = 2);
        // The key is held for three seconds, longer than the training time of two, yet neither the
        // player nor the clock may move before the first shot.
        play.Input.SetKey(Key.W, true);
        play.Seconds(3);
        Assert.Equal((GameStatus.NOT_STARTED, ContainerYard.Lanes[0].From.X), (play.Session.Status, play.Session.Player!.Transform.Position.X));

        play.Fire();
        var start = Time.Now;
        play.Until(() => play.Session.Status == GameStatus.ENDED);
        Assert.Equal(2, Time.Now - start, 0.1);
        Assert.Equal(0, JsonNode.Parse(play.Session.GetStatsAsJSONObject())["firstShotOvershootPercentage"].AsFloat);
    }

    [Fact]
    public void A_kill_is_worth_the_time_left_less_one_penalty_for_each_shot_taken()
    {
        using var play = new Play(Hard, setup: static request =>
            (request.levelInfo.numberOfFrontSpawns, request.levelInfo.numberOfBackSpawns, request.levelInfo.frontSpawns) = (1, 0, [new(WeaponType.Shotgun, 1, 1, 0, 0)]));
        play.Seconds(0.5);
        var defender = Scenes.Find<Humanoid>()!;
        var (shots, pellets) = (0, 0);
        defender.Get<GunOwner>()!.Inventory.ActiveWeapon!.OnFire.Add(_ => shots++);
        // The gun's shots and the player's damage events are counted apart. More events than shots
        // proves that one shotgun blast lands several pellets, so the score below shows that the
        // penalty goes by shots.
        play.Session.Player!.Get<Damageable>()!.OnDamageReceived.Add(_ => pellets++);
        play.Fire();

        play.Session.Player.Transform.Position = defender.Transform.Position + defender.Transform.Forward * 4;
        play.Seconds(3);
        defender.Kill();
        play.Frames(2);

        Assert.True(shots > 0 && pellets > shots);
        // After three seconds 7000 points are left, and each shot takes 500: with two shots the
        // kill is worth 6000. The tolerance covers the few frames around the kill.
        Assert.Equal(7000 - 500 * shots, play.Session.Score, 60f);
        Assert.Equal(3, JsonNode.Parse(play.Session.GetStatsAsJSONObject())["avgKillTime"].AsFloat, 0.06f);
    }

    [Theory]
    [InlineData(8, 100, 0)]
    [InlineData(-8, 0, 100)]
    public void A_first_miss_is_judged_by_whether_the_aim_has_crossed_the_defender(float beyond, float overshoot, float undershoot)
    {
        using var play = new Play(Hard, setup: static request =>
            (request.levelInfo.numberOfFrontSpawns, request.levelInfo.numberOfBackSpawns, request.levelInfo.targets[0].crouchPercentage) = (1, 0, 0));
        play.Seconds(0.5);
        var defender = Scenes.Find<Humanoid>()!.Transform;
        var player = play.Session.Player!;
        play.Fire();

        // The defender comes into focus 25 degrees to the right.
        TurnTo(-25);
        player.Transform.Position = defender.Position + defender.Forward * 7;
        play.Seconds(0.5);
        // The aim comes from 25 degrees on the negative side. Stopping at 8 means it has passed
        // the defender, an overshoot; stopping at -8 means it never got there, an undershoot.
        TurnTo(beyond);
        // The second shot misses as well and must not change how the first was judged.
        for (var shot = 0; shot < 2; shot++, play.Seconds(0.3)) play.Fire();

        play.Session.EndGame(postScore: true);
        var stats = Records.MobileScriptableObjectHolder.Instance!.EndStats;
        Assert.Equal((0, overshoot, undershoot), (stats.firstShotAccuracy, stats.firstShotOvershootPercentage, stats.firstShotUndershootPercentage));

        void TurnTo(float degrees)
        {
            // Facing the defender means its yaw plus 180, and the wrap keeps the turn between -180
            // and 180. With the defender at 180, the player at 0 and -25 asked for, Repeat(155,
            // 360) - 180 gives a turn of -25.
            var turn = Maths.Repeat(defender.EulerAngles.Y + degrees - player.Transform.EulerAngles.Y, 360) - 180;
            play.Input.MoveMouse(new Vector2(turn, 0) / player.View.CameraController.DegreesPerCount);
            play.Frames(2);
        }
    }

    [Fact]
    public void On_the_way_to_the_site_every_ambush_is_sprung()
    {
        var trial = Trial.Play(Hard, Hand.Strong);
        // Eight defenders in front and three ambushes, so passing by a single ambush fails the
        // test.
        Assert.Equal(8 + 3, trial.Kills);
        Assert.InRange(trial.Seconds, 40, 75);
    }
}
