using System.Numerics;
using Vantor.Agents;
using Vantor.Content.Agents;
using Vantor.Content.Levels;
using Vantor.Content.Look;
using Vantor.Content.Places;
using Vantor.Content.Session;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Modes;
using Vantor.Spawning;

namespace Vantor.Content.Modes;

/// <summary>Two platforms drift between the walls of a canyon.</summary>
internal sealed class SkyfallLevel : Level
{
    /// <summary>Deep enough for the front of the player's own platform to be in view.</summary>
    public static readonly Vector3 Platform = new(6, 0.5f, 9);

    public static readonly Asset<Material> Deck = new(() => new Material(ShadingModel.Body, Color.Parse("#2D3349")) { Name = "Deck", IsGround = true });
    public static readonly Color[] ModeColors = [Color.Parse("#35609F"), Color.Parse("#9C6440")];

    private static readonly Asset<Material> _border = new(() => new Material(ShadingModel.Flat, Color.Parse("#373F66")) { Name = "Border" });

    private static readonly Asset<SmoothFollow> _follower = new(() =>
        Template.Make<SmoothFollow>("Follower", static (_, follower) => follower._offSetPosition = Vector3.Zero));

    private static readonly Asset<BridgeAgent> _target = PersonTemplates.Make<BridgeAgent>("Bridge target", PersonGraphs.Bridge, static (person, figure) =>
    {
        person.AddHealthBarAndGhost(figure);

        // The player's time runs from the first sign of a turn; the arrow that tells of it is the HUD's.
        person.Require<AgentMotionDetector>().DetectionMethod = DetectionMethod.DesiredVelocity;
        figure.EyeLevel.FindChild("Direction arrow")!.Get<MeshRenderer>()!.Enabled = false;
    }, height: 1.85f, originAtFeet: true);

    public override string Name => "S_Academy_Skyfall";

    public override SceneryModel Place => SkyCanyon.Model;

    protected override void Build(SceneBuilder scene)
    {
        LevelBasics.Add(scene, feet: new(0, 0, -6.5f), direction: Vector3.UnitZ);
        var walls = SkyCanyon.Add(scene);

        scene.Add<BridgeManager>("Bridge", static bridge =>
        {
            bridge.Object.Tag = Tags.LevelActor;
            (bridge._followerPrefab, bridge._ModeColors, bridge._bridgeDimensions) = (_follower, ModeColors, Platform);
            (bridge._innerBridgeMaterial, bridge._outerBridgeMaterial, bridge._rimWidth) = (Deck, _border, 0.025f);
            (bridge._bridgeBorderSize, bridge._playerOverlapTolerance) = (0.12f, 1);
        });

        scene.AddSession<AcademyStrafeSkyfallGameController>(session =>
        {
            (session._targetPrefab, session._walls, session._PlatformDimension) = (_target, walls, Platform);
            session._fowardSpawnPosition = scene.Add<ForwardSpawnPositionHelper>("Sampler");
            session._compositeFowardSpawnPosition = scene.Add<CompositeForwardSpawnPositionHelper>("Samplers");
            (session._directionIndicator, session._wrongway) = (LessonHud.AddDirections(scene), AddWrongWaySign(scene));
            session._directionIndicator.ModeDisplayTime = 2;
            (session._goSound, session._fallSound, session._timeOutSound) = (Sounds.Go, Sounds.Fall, Sounds.TargetTimesOut);
            session._LockPlayerMovementToWorldAxis = true; // the sideways keys lead along the platform, wherever the aim is
            session._fadeTime = 0.17f; // a fade lasts three times as long
        });
        scene.Add<SkyfallGuide>("Guide");
    }

    private static Transform AddWrongWaySign(SceneBuilder scene)
    {
        var sign = scene.Add("Wrong way");
        sign.Transform.SetLocal(new(0, 2.5f, -31), Rotation.Euler(0, 180, 0), new Vector3(0.04f));
        var canvas = sign.Add<Canvas>(static c => c.IsInWorld = true).Size(280, 80);
        canvas.Rect.Pivot = new Vector2(0.5f);
        canvas.Plate().Fill().Label("Wrong way", Styles.Headline).Centre();
        return sign.Transform;
    }
}
