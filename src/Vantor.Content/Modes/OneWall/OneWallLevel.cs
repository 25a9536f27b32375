using System.Numerics;
using Vantor.Content.Agents;
using Vantor.Content.Levels;
using Vantor.Content.Pages;
using Vantor.Content.Places;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Modes;
using Vantor.Session;
using Vantor.Spawning;

namespace Vantor.Content.Modes;

/// <summary>A lit wall at eye level. It is as far and as large in every session and every view, so that scores can be compared.</summary>
internal sealed class OneWallLevel : Level
{
    /// <summary>The share of its bounds that a sampler uses at the most.</summary>
    private const float SampledShare = 0.6f;

    /// <summary>The middles of targets appear within this.</summary>
    private static readonly Vector2 _field = new(12.6f, 5.6f);

    public override string Name => "S_Academy_OneWall";

    public override SceneryModel Place => WallHall.Model;

    protected override void Build(SceneBuilder scene)
    {
        LevelBasics.Add(scene, feet: default, direction: Vector3.UnitZ);
        WallHall.Add(scene);
        var middle = WallHall.Middle - new Vector3(0, 0, 0.22f); // a sphere needs room behind it
        var wall = scene.Add("Wall", item => (item.Transform.Position, item.Transform.LocalScale) = (middle, new Vector3(WallHall.Field, 2)));
        var bounds = scene.Add<BoxCollider>("Spawn bounds", box =>
        {
            (box.Object.Layer, box.Transform.Position) = (GameLayers.TargetBlocker, middle);
            (box.Size, box.IsTrigger) = (new Vector3(_field / SampledShare, 0.1f), true);
        });
        AddPlay(scene, wall, bounds);
    }

    /// <summary>The session and what it needs, without the place.</summary>
    /// <param name="wall">1 wide and high before its scale. Moving targets stay within it.</param>
    /// <param name="bounds">Where targets appear; without them the wall is fitted to the view.</param>
    public static AcademyFlickingOneWallGameController AddPlay(SceneBuilder scene, SceneObject wall, Collider? bounds)
    {
        var frame = wall.Child("Collision");
        frame.AddWallFrame(Vector2.One);
        var sampler = scene.Add<LocalFrameSpawnHelper>("Sampler", s =>
        {
            (s.Transform.Position, s._overrideSpawnBounds) = (WallHall.Middle with { Z = 0 }, bounds);
            s.KeepInSight();
        });
        scene.Add<WallGuide>("Guide");
        return scene.AddSession<AcademyFlickingOneWallGameController>(session =>
        {
            (session._wall, session._wallCollision) = (wall.Transform, frame.Transform);
            (session._localFrameSpawnPositionHelper, session._wallAgentTypePrefab) = (sampler, WallTemplates.Target);
            session._aimPositionTracker = session.Object.Add<AimPositionTracker>(static aim => aim.IntervalMode = AimPositionTracker.IntervalType.Manual);
            session._tooEarly = PageBuilding.Text(WallModes.TooEarly);
            session.AddSpawnSound(Sounds.TargetAppears);
        });
    }
}
