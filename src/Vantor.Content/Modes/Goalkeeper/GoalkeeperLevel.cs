/*
 * Builds the pitch scene in which balls start from a distant band and fly at a goal by the player.
 * Build adds the player and the place, and AddPlay the rest, so the play can be set up without the
 * pitch. AddPlay makes the goal, sampler, trackers and herald before the session that refers to
 * them. When the session raises OnSpawnEvent, the herald shows its sparks at that place.
 */
using System.Numerics;
using Vantor.Content.Levels;
using Vantor.Content.Places;
using Vantor.Content.Session;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Modes;
using Vantor.Spawning;
using SpawnInstanceData = Vantor.Game.Spawner.SpawnInstanceData;
using SpawnInstanceSceneObject = Vantor.Game.Spawner.SpawnInstanceSceneObject;

namespace Vantor.Content.Modes;

/// <summary>The player stands on the goal line of a pitch at night.</summary>
internal sealed class GoalkeeperLevel : Level
{
    private const float GoalSetBack = 4; // the session brings the goal forward to its line

    public override string Name => "S_Academy_Goalkeeper";

    public override SceneryModel Place => NightPitch.Model;

    protected override void Build(SceneBuilder scene)
    {
        LevelBasics.Add(scene, feet: default, direction: Vector3.UnitZ);
        NightPitch.Add(scene);
        AddPlay(scene);
    }

    /// <summary>The session and what it needs, without the place.</summary>
    public static void AddPlay(SceneBuilder scene)
    {
        AddGoal(scene);
        // An object with nothing but a tag, by which it can be found.
        scene.Add("Conceded goal", static marker => marker.Tag = Tags.MissVisualisation);
        var sampler = scene.Add<TrapezoidalDiscSpawnHelper>("Sampler", static disc =>
        {
            // Together with the lines below, this makes a band 27 to 38 from the middle, with a
            // single segment each way, so the weights of 1 favour no part of it.
            disc.Transform.Position = new(0, 7, 0);
            (disc.SegmentRadii, disc.RadialSegmentWeights, disc.VerticalSegmentWeights) = ([27, 38], [1], [1]);
            (disc.InnerHeight, disc.OuterHeight) = (6, 9);
            (disc.LimitAngle, disc.AngleLimit) = (true, 52); // most of it is in view wherever in it the player looks
            disc.KeepInSight(radius: 1).KeepApart(radius: 1.5f);
        });
        // Made ahead of the session, which takes both by reference in its setup.
        var (aim, combo) = (scene.AddShotTracker(), LessonHud.AddCombo(scene));
        var herald = scene.Add<SpawnHerald>("Herald", static h => h._effect = GoalBalls.Herald);

        scene.AddSession<AcademyGoalKeeperGameController>(session =>
        {
            (session._trapezoidalDiscSpawnHelper, session._aimPositionTracker, session._comboTracker) = (sampler, aim, combo);
            (session._spawnPoint, session._distanceToGoalLine) = (sampler.Transform, GoalSetBack);
            (session._greenPrefab, session._bluePrefab, session._orangePrefab) = (GoalBalls.Green, GoalBalls.Blue, GoalBalls.Orange);
            (session._yellowPrefab, session._redPrefab, session._magentaPrefab) = (GoalBalls.Yellow, GoalBalls.Red, GoalBalls.Magenta);
            (session._spawnDelay, session._dummyTime) = (0.75f, GoalBalls.HeraldTime);
            (session._useSpawnParticales, session._spawnParticle) = (true, GoalBalls.Kick);
            // The floor's height is taken from this transform, so moving the session object up or
            // down would move the floor with it.
            session._floor = session.Transform; // at the height of the grass, unlike the middle of its solid
            session.OnSpawnEvent.Bind(herald, static (h, place) => h.Announce(place));
            AddSounds(session);
        });
        scene.Add<GoalkeeperGuide>("Guide");
    }

    /// <summary>What the balls fly to, and a catch behind it wide enough for their widest swing.</summary>
    private static void AddGoal(SceneBuilder scene) => scene.Add("Goal", static goal =>
    {
        (goal.Tag, goal.Layer) = (Tags.Goal, GameLayers.Trigger);
        // Starts 4 behind the origin. The session gets the same 4 as _distanceToGoalLine, and -4 +
        // 4 = 0 is the line on which the player stands.
        goal.Transform.Position = new(0, 0, -GoalSetBack);
        // Raised by half its height, so that its lower edge rests at y 0 and not its middle.
        goal.Add<BoxCollider>(static mouth =>
            (mouth.Center, mouth.Size, mouth.IsTrigger) = (new(0, NightPitch.GoalHeight / 2, 0), new(NightPitch.GoalWidth, NightPitch.GoalHeight, 0.5f), true));
        goal.Child("Net", static net =>
        {
            (net.Tag, net.Layer) = (Tags.GoalNet, GameLayers.Trigger);
            // The box runs from the goal's plane to 10 behind it, and the mouth reaches 0.25 in
            // front of that plane, so a ball on target meets the mouth first. A child of the goal,
            // the net moves forward with it.
            net.Add<BoxCollider>(static box => (box.Center, box.Size, box.IsTrigger) = (new(0, 0, -5), new(80, 60, 10), true));
        });
    });

    /// <summary>
    /// Adds to the session's own object one source for the countdown and the data for the sound of
    /// a spawned ball. It is called from the session's setup, as it needs that object.
    /// </summary>
    private static void AddSounds(AcademyGoalKeeperGameController session)
    {
        var voice = session.Object.Add<AudioSource>().Through(AudioMixerType.Events);
        (session._useVersionTWO, session._audioSource) = (true, voice);
        (session._countDownClip, session._countDownDoneClip) = (Sounds.Drums, Sounds.Whistle);
        // The 27 equals the inner radius of the sampler's band, where the nearest balls start; a
        // change of one calls for a look at the other.
        session.Object.Add<SpawnInstanceData>(static data => data._spawnInstance = new SpawnInstanceSceneObject
        {
            _spawnSound = Sounds.BallComes,
            _audioClipSettings = new() { SpatialBlend = 0.9f, MinAttenuationDistance = 27 }, // the ear tells the side
        });
    }
}
