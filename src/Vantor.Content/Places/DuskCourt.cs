/*
 * Puts together a flat court under a dusk sky. Add fills a scene with the drawn model, a floor
 * collider, the air and the clouds; Build, reached through _model, paints the floor with a pool of
 * light, then the markings, then the skyline. Both draw on _dusk for sky, ground colour and haze,
 * so a change there carries through to air, floor and city alike.
 */
using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;
using static Vantor.Content.Places.Paintwork;

namespace Vantor.Content.Places;

/// <summary>
/// A square court on a wide plain after sunset, open to all sides. A city stands far out: an eye that follows something sees by
/// its towers how fast it turns.
/// </summary>
internal static class DuskCourt
{
    public const float Size = 60;

    private const float Half = Size / 2, Plain = 190;

    private static readonly Outdoors _dusk = new(
        new("Dusk", Color.Parse("#14152F"), Color.Parse("#2E2E57"), Color.Parse("#504C78"), new(0.40f, 0.17f, 0.08f), Vector3.Normalize(new(-0.5f, 0.04f, 0.86f))),
        Eye: new(0, 1.7f, 0), Level: 0, Color.Parse("#21233F"), Sight: 90);

    private static readonly Asset<Material> _litCloud = new(() => new Material(ShadingModel.Flat, new Color(0.66f, 0.43f, 0.50f, 0.36f)) { Name = "Lit cloud" });
    private static readonly Asset<Material> _dimCloud = new(() => new Material(ShadingModel.Flat, new Color(0.36f, 0.32f, 0.52f, 0.34f)) { Name = "Dim cloud" });
    private static readonly Asset<SceneryModel> _model = new(Build);

    public static SceneryModel Model => _model;

    public static void Add(SceneBuilder scene)
    {
        scene.Add("Court", court =>
        {
            court.Add<Scenery>(s => s._model = _model);
            // Its top lies at height 0, as do Level in _dusk and MirrorHeight in Build; the three
            // have to move together.
            court.AddSolid("Ground", GameLayers.Floor, new(0, -0.5f, 0), new(2 * Plain, 1, 2 * Plain));
        });
        _dusk.AddAir(scene, lineHalfWidth: 0.008f);
        foreach (var (turn, height, width, material) in (ReadOnlySpan<(float, float, float, Asset<Material>)>)
            [
                (-42, 10, 0.5f, _litCloud), (-18, 13.5f, 0.4f, _litCloud), (-8, 8.5f, 0.28f, _litCloud),
                (32, 15, 0.45f, _dimCloud), (62, 11, 0.35f, _dimCloud), (130, 13, 0.5f, _dimCloud), (-105, 14, 0.45f, _dimCloud),
            ])
            scene.AddCloud(turn, height, width, thickness: width / 28, material);
    }

    private static SceneryModel Build()
    {
        var paint = new Paintwork(new SceneryModel { Name = "Dusk court", MirrorHeight = 0 }, _dusk.Eye);
        var pool = Color.Parse("#363A60");
        // The last radius, 44, reaches past the corners of the marked square, which lie 30√2, or
        // about 42.4, from the middle. The pool's colour gives way to the plain's ground colour by
        // Falloff.
        _dusk.AddCourt(paint, [0, 4, 8, 13, 19, 26, 34, 44], square: 2, lines: 0.5f, radius => Color.Lerp(_dusk.Ground, pool, Falloff(radius, 19)));
        AddMarkings(paint);
        new Skyline(_dusk, Color.Parse("#292A4B"), Low: 0.8f, High: 7.5f) { Seed = 11 }.Add(paint);
        return paint.Model;
    }

    private static void AddMarkings(Paintwork paint)
    {
        // Lifts the lines off the floor, which would otherwise share their depth and flicker
        // through them.
        const float lift = 0.03f;
        var lamp = new Color(0.46f, 0.49f, 0.66f, 0.8f);
        Vector3[] corners = [new(-Half, lift, -Half), new(Half, lift, -Half), new(Half, lift, Half), new(-Half, lift, Half)];
        // The remainder closes the square: side 3 runs from the last corner back to corner 0.
        for (var side = 0; side < corners.Length; side++)
            paint.AddLight(lamp, 0.03f, corners[side], corners[(side + 1) % corners.Length]);
        paint.Model.Lines.AddRange(NightCity.BrokenRing(new(0, lift, 0), radius: 7, halfWidth: 0.012f, lamp * 0.6f));
    }
}
