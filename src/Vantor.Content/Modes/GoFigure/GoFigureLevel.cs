/*
 * Builds the observatory scene in which a figure is called up by looking at a marker and then
 * traced by shooting its corners. Build creates the tracer first, because the marker binds to its
 * OnReady event, and then the samplers, the session that gets all of these, and the guide. A look
 * hides the marker's sign, and OnReady brings it back for the next figure. Corner, side, sign and
 * clock colours are static assets, while AddTracer and AddMarker put the scene objects together.
 */
using System.Numerics;
using Vantor.Content.Levels;
using Vantor.Content.Look;
using Vantor.Content.Pages;
using Vantor.Content.Places;
using Vantor.Content.Targets;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Modes;
using Vantor.Player;
using Vantor.Session;
using Vantor.Spawning;
using Vantor.Targets;
using Vantor.Weapons;

namespace Vantor.Content.Modes;

/// <summary>Figures appear in the dial of an observatory, round a marker that calls for them.</summary>
internal sealed class GoFigureLevel : Level
{
    /// <summary>
    /// Seen from 9 away, 0.7 spans about 4.5 degrees, so the look has to come within about 2.2
    /// degrees of the middle.
    /// </summary>
    private const float MarkerDistance = 9, MarkerSize = 0.7f;

    /// <summary>
    /// From 1 down to 0.35 the colour stays the same; below that it goes over to the colour of a
    /// loss, which it reaches at 0.
    /// </summary>
    private static readonly Asset<Gradient> _timeLeft = new(() => new Gradient((0, Palette.Loss), (0.35f, Palette.Target), (1, Palette.Target)));

    private static readonly Asset<MultipleHitTarget> _corner = new(() => Template.Make<MultipleHitTarget>("Corner", static (item, target) =>
    {
        // Comes before the next statement, which fetches the collider and relies on its being
        // there.
        item.AddSphere(target);
        item.Add<UpcomingTarget>(upcoming => upcoming._shape = item.Get<Collider>()!);
        (target._score, target._hitColor, target._missColor) = (100, Figures.Hit, Figures.Missed);
        (target._hitSound, target._missSound) = (null, Sounds.TargetTimesOut); // the level itself answers a hit that kills nothing
        (target._showHitAnimationOnHit, target._showMissAnimationOnMiss) = (true, true);
    }));

    private static readonly Asset<Line> _side = new(() => Template.Make<Line>("Side", static (_, line) => (line.StartWidth, line.EndWidth) = (0.6f, 0.6f)));

    /// <summary>
    /// The ring is two half circles of radius 22 round (24, 24), since a single arc that ends where
    /// it began draws nothing. The dot is a stroke 0.2 long and 14 wide.
    /// </summary>
    private static readonly Asset<Sprite> _markerSign = new(() => new LineDrawing(48).Lines("M2 24A22 22 0 1 0 46 24A22 22 0 1 0 2 24", 3).Lines("M24 23.9V24.1", 14));

    public override string Name => "S_Academy_Figures";

    public override SceneryModel Place => Observatory.Model;

    protected override void Build(SceneBuilder scene)
    {
        scene.Add<EnableFirstShotEventMarker>("Every shot counts"); // none is spent on starting
        // A sideways part of 0.16 turns the player by about 9 degrees, well past the marker's half
        // width of 2.2. A larger or nearer marker would need a larger turn.
        LevelBasics.Add(scene, feet: default, direction: new(-0.16f, 0, 1)); // beside the marker, or the lesson would start by itself
        Observatory.Add(scene);
        // The order matters: the marker subscribes to the tracer, and the session and the guide
        // take both.
        var tracer = AddTracer(scene);
        var marker = AddMarker(scene, tracer);
        var forward = scene.Add<ForwardSpawnPositionHelper>("Sampler", static sampler => sampler.Transform.Position = new(0, Observatory.EyeHeight, 0));
        var composite = scene.Add<CompositeForwardSpawnPositionHelper>("Samplers", static samplers => samplers.KeepInSight(radius: 0.2f));
        scene.AddSession<AcademyFigureGameController>(session =>
        {
            (session._shapeController, session._lookAtDetector) = (tracer, marker);
            (session._spawnHelper, session._templateHelper) = (composite, forward);
            // Each entry becomes a VertexShape of its own in the order of Figures.All. The spread
            // copies the corners, so a shape that alters its list leaves the static arrays as they
            // were. All get the same second value, 1.
            foreach (var (name, corners) in Figures.All)
                session._shapePresets.Add(new(scene.Add<VertexShape>(name, shape => shape._localVertices = [.. corners]), 1));
        });
        scene.Add<GoFigureGuide>("Guide", guide => (guide._tracer, guide._marker) = (tracer, marker));
    }

    private static ShapeTargetController AddTracer(SceneBuilder scene) => scene.Add<ShapeTargetController>("Figure", static tracer =>
    {
        var item = tracer.Object;
        tracer._targetPrefab = _corner;
        (tracer._currentTargetColor, tracer._nextTargetColor, tracer._inactiveTargetColor) = (Figures.Due, Figures.Next, Figures.Waiting);
        (tracer._outlineColor, tracer._tracedLineColor, tracer._brokenLineColor) = (Figures.Outline, Palette.Go, Palette.Loss);
        // The outline, the aim's path and the clock each sit on a child of their own, so the
        // tracer can handle one without touching the others.
        tracer._outlineRenderer = item.Child("Outline").Add<SegmentedLineRenderer>(static outline => outline._lineRendererTemplate = _side);
        tracer._aimTracker = item.Add<AimPositionTracker>(static tracker => tracker.HistoryLimit = 100);
        tracer._aimLineRenderer = item.Child("Aim's path").Add<Line>(static line =>
        {
            (line.IsInWorld, line.StartWidth, line.EndWidth) = (true, 0.014f, 0.014f);
            line.StartColor = line.EndColor = Color.White.WithAlpha(0.6f);
        });
        // The ring is a child of the clock, so moving the clock's transform takes the ring along.
        var clock = item.Child("Clock");
        (tracer._timerUIParent, tracer._timerUI) = (clock.Transform, clock.Child("Ring").AddProgressRing(_timeLeft));
        // Starts switched off, so that no clock shows while the marker is still waiting for a
        // look.
        tracer._timerUI.Enabled = false;
    });

    /// <summary>A ring with a dot in it. It makes way for the figure as soon as it is looked at.</summary>
    private static LookAtDetector AddMarker(SceneBuilder scene, ShapeTargetController tracer) => scene.Add<LookAtDetector>("Start marker", detector =>
    {
        const float unit = 0.0145f; // metres: about a unit of the HUD at its distance
        var marker = detector.Object;
        marker.Transform.Position = new(0, Observatory.EyeHeight, MarkerDistance);
        (marker.Layer, detector._layerMask) = (GameLayers.Trigger, Layers.Mask(GameLayers.Trigger));
        // Half of MarkerSize makes the area that is looked at as wide as the ring that is drawn.
        // The marker's layer and the detector's mask are both Trigger; changing one without the
        // other would leave the look without effect.
        marker.Add<SphereCollider>(static ball => (ball.Radius, ball.IsTrigger) = (MarkerSize / 2, true));

        // The sign is a child so that it can be hidden alone: the collider and the detector on the
        // marker itself stay active.
        var sign = marker.Child("Sign");
        sign.Transform.LocalScale = new(unit);
        sign.Add<TextToCamera>();
        var canvas = sign.Add<Canvas>(static c => c.IsInWorld = true).Size(520, 200);
        canvas.Rect.Pivot = new Vector2(0.5f);
        // Dividing by unit undoes the scale of the sign: 0.7 / 0.0145 is about 48 canvas units,
        // which come out as 0.7 metres again.
        canvas.Image(_markerSign, MarkerSize / unit, Palette.Target).Centre();
        canvas.Label(PageBuilding.Text(GoFigure.LookHere), Styles.Title).Centre(0, -54);
        var howTo = canvas.Label(PageBuilding.Text(GoFigure.HowTo), Styles.Body.In(Palette.Text2)).Centre(0, 50);
        howTo.Wraps = false;
        // Hides the sign and doesn't destroy it, since the next binding shows the same object
        // again.
        detector.OnLookAtEnter.Bind(sign, static s => s.SetActive(false));
        tracer.OnReady.Bind(sign, static s => s.SetActive(true));
    });
}
