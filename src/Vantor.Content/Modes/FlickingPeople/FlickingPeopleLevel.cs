/*
 * Sets up the scene in which a shot at a start mark leads to a runner. Build places the player at
 * the origin facing +Z, then the rotunda and a pad, and hands AddPlay a callback that ties the
 * session to that ground. AddPlay makes the samplers, the mark and the ghost spawner before the
 * session, whose setup refers to them, and ends with the guide, which needs the mark's collider.
 * AddPad is static and free of the session, so FlickingPeopleView can show a pad alone.
 */
using System.Numerics;
using Vantor.Content.Agents;
using Vantor.Content.Levels;
using Vantor.Content.Look;
using Vantor.Content.Pages;
using Vantor.Content.Places;
using Vantor.Core;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Game.Components;
using Vantor.Modes;
using Vantor.Player;
using Vantor.Spawning;

namespace Vantor.Content.Modes;

/// <summary>People appear on a hovering pad round a player who stands in the middle of a rotunda.</summary>
internal sealed class FlickingPeopleLevel : Level
{
    /// <summary>
    /// These are the visible radii. The mark's collider is larger than its ball, and the pad's
    /// solid and its rim line share PadRadius, so the two stay together when it changes.
    /// </summary>
    private const float MarkRadius = 0.5f, PadRadius = 0.7f;

    /// <summary>Dark enough for a white crosshair to show on it.</summary>
    private static readonly Color _waiting = Color.Parse("#6F80C8");

    /// <summary>
    /// Static fields are set in the order of the text, so _waiting has to stay above the code that
    /// reads it.
    /// </summary>
    private static readonly Asset<Material> _mark = new(() => new Material(ShadingModel.Target, _waiting) { Name = "Start mark" });

    /// <summary>Unlit: seen at so flat an angle, a lit one would outshine its runner.</summary>
    private static readonly Asset<Material> _padColor = new(() => new Material(ShadingModel.Flat, Color.Parse("#383E62")) { Name = "Pad" });

    private static readonly Asset<Mesh> _pad = new(() =>
    {
        var pad = new MeshBuilder();
        // The rod ends at y -0.01, just under the pad's origin, and the rim is drawn at y 0. A
        // position given to AddPad is therefore the height of the feet, not the middle of the
        // solid.
        pad.Of(Color.White, gloss: 0, tint: 1).AddRod(new(0, -0.16f, 0), new(0, -0.01f, 0), 0.42f, PadRadius, bevel: 0.02f, segments: 32);
        return pad.Build("Pad");
    });

    public override string Name => "S_Academy_Flicking";

    public override SceneryModel Place => Rotunda.Model;

    protected override void Build(SceneBuilder scene)
    {
        LevelBasics.Add(scene, feet: default, direction: Vector3.UnitZ);
        Rotunda.Add(scene);
        // The pad starts 5 below the rotunda's floor; the session gets its follower below, as
        // _followPlaform.
        var pad = AddPad(scene, new(0, Rotunda.Floor - 5, 0));
        pad.Layer = GameLayers.InvisibleFloor;
        // With its centre at -0.25 and a height of 0.5, the box has its top at y 0, level with the
        // pad's origin. It is 3 wide, against 1.4 for the pad that is seen.
        pad.Add<BoxCollider>(static top => (top.Center, top.Size) = (new(0, -0.25f, 0), new(3, 0.5f, 3)));
        var follow = pad.Add<AnchoredFollow>(static f => (f._lockWorldAxis, f._lockAxis) = (true, Axis.AxisLock.Y));
        AddPlay(scene, session => (session._useStaticEnvironment, session._followPlaform, session._maxSphereDistance) = (true, follow, Rotunda.ClearRadius));
    }

    /// <summary>The session and what it needs, without place and platform.</summary>
    public static void AddPlay(SceneBuilder scene, Action<AcademyFlickingGameController> addGround)
    {
        var sampler = scene.Add<ScreenspaceSpawnPositionHelper>("Sampler");
        var composite = scene.Add<CompositeScreenSpaceSpawnPositionHelper>("Samplers", static all => all.KeepInSight(PersonTemplates.Height * 0.8f));
        // The centre keeps its default position and the corner lies 1 along Z, so the pair gives
        // the session a span of length 1 in the direction the player faces.
        var center = scene.Add("Centre", static _ => { });
        var corner = scene.Add("Corner", static ahead => ahead.Transform.Position = Vector3.UnitZ);
        var mark = AddMark(scene);
        var ghosts = scene.AddGhostSpawner();
        scene.AddSession<AcademyFlickingGameController>(session =>
        {
            (session._primarySpawnPositionHelper, session._compositeSpawnHelper) = (sampler, composite);
            (session._levelCenter, session._levelCorner) = (center.Transform, corner.Transform);
            (session._humanoidPrefab, session._humanoidDummySpawner) = (PersonTemplates.Flicking, ghosts);
            (session._lookAtDetectorAlt, session._unlitTransparentColorMaterial) = (mark.Get<LookAtDetector>()!, mark.Get<UnlitTransparentColorMaterial>()!);
            session._countdownLookAtLocalizedStrings = new()
            {
                _shootCircleToStart = PageBuilding.Text("countDown_shootCircleToStart"),
                _shootCircleToContinue = PageBuilding.Text("countDown_shootCircleToContinue"),
            };
            session._lookingAtSphereReminders = 3;
            session.AddSpawnSound(Sounds.TargetAppears);
            // Runs last, so what the caller sets here wins over the settings above.
            addGround(session);
        });
        // The collider is the SphereCollider that AddMark adds; without it the guide would have
        // nothing to shoot at.
        scene.Add<FlickingPeopleGuide>("Guide", guide => guide._mark = mark.Get<Collider>()!);
    }

    /// <summary>What a runner is seen to stand on.</summary>
    public static SceneObject AddPad(SceneBuilder scene, Vector3 position) => scene.Add("Pad", pad =>
    {
        pad.Transform.Position = position;
        pad.Add<MeshRenderer>(static r => (r.Mesh, r.Material) = (_pad, _padColor));
        pad.Add<Line>(static rim =>
        {
            rim.SetPoints(LightLine.Circle(default, PadRadius, segments: 32));
            (rim.StartColor, rim.EndColor, rim.StartWidth, rim.EndWidth) = (_waiting, _waiting, 0.025f, 0.025f);
        });
    });

    /// <summary>Blue while it waits for its shot, teal from then until the runner comes.</summary>
    public static SceneObject AddMark(SceneBuilder scene) => scene.Add("Start mark", static mark =>
    {
        mark.Layer = GameLayers.Target;
        // A radius of 0.5 * 1.3 = 0.65, so a shot that passes just outside the ball still counts
        // as on the mark.
        mark.Add<SphereCollider>(static ball => (ball.Radius, ball.IsQueryOnly) = (MarkRadius * 1.3f, true));
        mark.AddLookAtDetector();
        // Kept in a variable because the glow and the colour switch below both work on this one
        // renderer.
        var looks = mark.Add<BallRenderer>(static ball => (ball.Radius, ball.Material) = (MarkRadius, _mark));
        mark.Add<Glow>(glow => (glow.Radius, glow.Strength, glow.Source) = (MarkRadius, 0.4f, looks));
        // The off colour is also the colour of the _mark material, so the ball looks the same
        // before and after the first switch to off.
        mark.Add<UnlitTransparentColorMaterial>(colors => colors._colors = new() { _renderer = looks, _offColor = _waiting, _onColor = Palette.GoPressed });
    });
}
