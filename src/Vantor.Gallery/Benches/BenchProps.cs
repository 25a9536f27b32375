/*
 * Supplies the shared pieces from which the weapon benches are put together. The helpers build on
 * each other: a face is only a picture, a target is a face that can be hit, and a tracker is a
 * target that records hits and may copy them to a mirror. The rifle's record and its template are
 * tied by one model number. The read-out takes a function instead of a text, and a small component
 * calls it in each frame.
 */
using System.Numerics;
using Vantor.Content.Look;
using Vantor.Content.Weapons;
using Vantor.DevTools;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Weapons;
using static Vantor.Parameters.SingletonParameters;

namespace Vantor.Gallery;

/// <summary>Targets, marks, bullets and lines of the weapon benches.</summary>
internal static class BenchProps
{
    /// <summary>
    /// Ties the record to the template: the record carries it as modelID, and the template is
    /// listed under the name Guns makes of it. Both must use the same number for the gun to be
    /// found.
    /// </summary>
    private const int BallisticRifleModel = 100;
    /// <summary>
    /// Thickness of the outermost ring at scale 1; AddFace scales it together with the width.
    /// </summary>
    private const float Thickness = 0.04f;

    public static readonly Asset<SceneObject> HitMarker = Marker("Hit marker", Palette.Go, 0.07f);
    public static readonly Asset<SceneObject> AimMarker = Marker("Aim marker", Palette.Gold, 0.06f);

    public static readonly Asset<ProjectileBullet> Shell = new(() => Template.Make<ProjectileBullet>("Shell", static (item, _) =>
        item.Add<BallRenderer>(ball => (ball.Radius, ball.Material) = (0.2f, new Material(ShadingModel.Target, Palette.Gold)))));

    private static readonly Asset<Material> _paint = new(() => new Material(ShadingModel.Body, Color.White) { Name = "Target face" });
    private static readonly Asset<Mesh> _face = new(BuildFace);

    /// <summary>The marksman's rifle with bullets that fly, for the gallery's catalogue.</summary>
    public static KeyValuePair<string, Asset<SceneObject>> RifleTemplate { get; } = new(Guns.NameOf(BallisticRifleModel), new(static () =>
        Template.Make("Ballistic rifle", static item =>
        {
            // The shape comes from the ordinary rifle's entry, while the record brings this gun's
            // own model number.
            var (gun, record) = (new GunBuilder(item, GunShape.All[WeaponRecords.RifleModel]), BallisticRifle());
            Guns.BuildRifle(gun, record);
            // Bullets are set up on the gun after it is built and before Finish closes the work
            // with the same record.
            gun.FiresBullets(Pellets.Bullet);
            gun.Finish(record);
        })));

    public static WeaponInfo BallisticRifle()
    {
        // Starts from the marksman's values and replaces just the model number and the rate of
        // fire, so other changes to that record carry over to this one.
        var rifle = WeaponRecords.Marksman();
        (rifle.modelID, rifle.rateOfFire) = (BallisticRifleModel, 240);
        return rifle;
    }

    /// <summary>A disc of rings that faces along z and takes no shots.</summary>
    public static SceneObject AddFace(this SceneBuilder scene, string name, Vector3 position, float size) => scene.Add(name, face =>
    {
        (face.Transform.Position, face.Transform.LocalScale) = (position, new(size));
        face.Add<MeshRenderer>(r => (r.Mesh, r.Material) = (_face, _paint));
    });

    public static SceneObject AddTarget(this SceneBuilder scene, string name, Vector3 position, float size)
    {
        // The collider uses the very mesh that is drawn, so the hit area matches the visible disc
        // at whatever size. Layer and tag are what set a target apart from a plain face.
        var target = scene.AddFace(name, position, size);
        (target.Layer, target.Tag) = (GameLayers.Target, Tags.Target);
        target.Add<MeshCollider>(collider => collider.Mesh = _face);
        return target;
    }

    public static HitTrackerTarget AddTracker(this SceneBuilder scene, string name, Vector3 position, float size, SceneObject? mirror = null)
    {
        // The mirror is optional: without one, mirrorTarget stays null and marks have only the
        // target itself to go on.
        var target = scene.AddTarget(name, position, size);
        target.Child("Marks");
        return target.Add<HitTrackerTarget>(tracker =>
            (tracker.mirrorTarget, tracker._hitMarker, tracker._aimMarker, tracker._doNotUpdateColor) = (mirror.OrNone()?.Transform, HitMarker, AimMarker, true));
    }

    /// <summary>
    /// The width runs linearly from the first to the last point of the line and is measured in the
    /// world, so a line that widens with distance can look evenly thin to an eye at its start.
    /// </summary>
    public static void AddPath(this SceneObject item, Color color, float startWidth, float endWidth) => item.Add<Line>(line =>
    {
        (line.IsInWorld, line.Width) = (true, Curve.Linear((0, startWidth), (1, endWidth)));
        line.StartColor = line.EndColor = color;
    });

    /// <summary>A plate with the level's keys and, asked anew in each frame, its figures.</summary>
    public static void AddReadOut(this SceneBuilder scene, string keys, Func<FormattableString> figures)
    {
        // Both labels wrap inside the fixed width of 300, so long figures grow the plate
        // downwards.
        var plate = scene.Canvas("Read-out").Image(Palette.Plate, radius: 10).AsColumn(gap: 6, padding: new Edges(14)).TopRight(20, 96).Width(300);
        var text = plate.Label("", Styles.Value);
        plate.Label(keys, Styles.Caption).Wraps = text.Wraps = true;
        plate.Object.Add<ReadOut>(readOut => (readOut._text, readOut._figures) = (text, figures));
    }

    /// <summary>
    /// The size is a diameter, halved here for the renderer: 0.07 gives a ball of radius 0.035.
    /// </summary>
    private static Asset<SceneObject> Marker(string name, Color color, float size) => new(() => Template.Make(name, item =>
        item.Add<BallRenderer>(ball => (ball.Radius, ball.Material) = (size / 2, new Material(ShadingModel.Flat, color)))));

    private static Mesh BuildFace()
    {
        // The outer radius is 0.5, so the disc is one unit wide and the scale given to AddFace is
        // its diameter.
        const int rings = 5;
        var mesh = new MeshBuilder();
        // Rings are full discs laid over each other, not hoops. Ring 5 has radius 0.5 and half
        // thickness 0.02, ring 1 has radius 0.1 and 0.028. Without that step the faces would share
        // one plane and flicker. From outside in, the colours alternate Text3 and Control, and end
        // in Target at the middle.
        for (var ring = rings; ring > 0; ring--)
        {
            // Each stands a little proud of the one round it.
            var (radius, half) = (0.5f * ring / rings, Thickness / 2 + 0.002f * (rings - ring));
            mesh.Of(ring == 1 ? Palette.Target : ring % 2 == 1 ? Palette.Text3 : Palette.Control, glow: 0.1f)
                .AddRod(new(0, 0, -half), new(0, 0, half), radius, radius, bevel: 0.002f, segments: 40);
        }
        return mesh.Build("Target face");
    }

    /// <summary>
    /// Keeps the figures of one plate current; both fields are set by AddReadOut when the component
    /// is added.
    /// </summary>
    private sealed class ReadOut : Component
    {
        [Authored] internal Label _text = null!;
        [Authored] internal Func<FormattableString> _figures = null!;

        /// <summary>
        /// The function returns the unformatted string so that the invariant culture can be applied
        /// here, which gives a decimal point on each machine whatever its language.
        /// </summary>
        protected override void OnLateUpdate() => _text.Text = FormattableString.Invariant(_figures());
    }
}
