/*
 * Makes a closed hall in which the player stands on a gallery and looks along z to a gate. Add
 * puts the drawn model, the solids and the lighting into a scene, and Build paints that model.
 * Floor, roof, side walls, gate and gallery all go through one Paintwork, which writes into the
 * same model. Solids and paint take their measures from the same constants, so a changed measure
 * moves both. The floor lies at y = 0 and the room runs from z = -3 to 32.
 */
using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;
using static Vantor.Content.Places.Paintwork;

namespace Vantor.Content.Places;

/// <summary>A wide, high hall with ribs and trusses, seen from a narrow gallery at its back. Its far wall is a gate: one even, lit surface.</summary>
internal static class Hangar
{
    private const float Width = 46, Height = 13, Back = -3, Front = 32;
    private const float Gallery = 4.6f, GalleryHalf = 1.3f, GalleryEnd = 1.2f, LampsAside = 9;
    private const float Plinth = 1.6f, GateHalf = 17, GateHeight = 11;

    /// <summary>
    /// The side walls and the roof trusses both take their z from here, so that each truss meets
    /// the walls at a rib.
    /// </summary>
    private static readonly float[] _ribs = Steps(5, Back, Front);
    private static readonly BayWall _sides = new(0, Height, Color.Parse("#2B304C"), Color.Parse("#5E668F")) { Plinth = Plinth, Cornice = 1, Reach = 4.6f, PostWidth = 0.7f };

    /// <summary>The player's feet.</summary>
    public static readonly Vector3 Stand = new(0, Gallery, 0);

    private static readonly RoomSize _size = new(Width, Height, Back, Front);
    private static readonly Asset<SceneryModel> _model = new(Build);

    public static SceneryModel Model => _model;

    /// <summary>
    /// The centre is half the thickness below Gallery, so the top is at 4.4 + 0.2 = 4.6, just where
    /// Stand puts the feet. In z it runs from Back to GalleryEnd: centre -0.9, size 4.2.
    /// </summary>
    private static (Vector3 Center, Vector3 Size) GalleryBox => (new(0, Gallery - 0.2f, (Back + GalleryEnd) / 2), new(2 * GalleryHalf, 0.4f, GalleryEnd - Back));

    public static void Add(SceneBuilder scene)
    {
        scene.Add("Hangar", hall =>
        {
            hall.Add<Scenery>(s => s._model = _model);
            _size.AddSolids(hall);
            hall.AddSolid("Gallery", GameLayers.Floor, GalleryBox.Center, GalleryBox.Size);
        });
        scene.Add<SceneLighting>("SceneLighting", static air =>
        {
            // Only the fields named here are set, and the others keep whatever SceneLighting
            // starts with.
            air._fog = new Color(0.225f, 0.250f, 0.355f);
            (air._fogDensity, air._maxFog) = (0.01f, 0);
            air._lines = new Color(0.070f, 0.082f, 0.120f);
        });
    }

    private static SceneryModel Build()
    {
        var model = new SceneryModel
        {
            Name = "Hangar",
            MirrorHeight = 0,
            CeilingLamps = new(Height, LampsAside, 0.22f, new Color(0.46f, 0.51f, 0.64f), new Color(0.40f, 0.44f, 0.55f)),
        };
        // The eye is 1.7 above the feet, at y = 6.3. It has to follow Stand if the gallery is
        // moved.
        var paint = new Paintwork(model, Stand + new Vector3(0, 1.7f, 0));
        AddFloor(paint);
        AddRoof(paint);
        // Each wall follows the ribs at x = 23 or -23, then turns along the front towards the
        // gate. It stops one post's width short of it, at 17.7 from the middle.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            _sides.Add(paint, [.. _ribs.Select(z => new Vector3(side * Width / 2, 0, z)), new(side * (GateHalf + _sides.PostWidth), 0, Front)]);
        AddGate(paint);
        AddGallery(paint);
        return model;
    }

    /// <summary>With a broken ring, and the lane that leads through it to the gate.</summary>
    private static void AddFloor(Paintwork paint)
    {
        var (shade, lit, marking) = (Color.Parse("#22263D"), Color.Parse("#3D4464"), new Color(0.36f, 0.41f, 0.56f, 0.7f));
        // The light on the floor has a broad part round z = 17 and a narrow one at the gate.
        // Colours are reckoned only at the grid's points, so rows at 30 and 32 are added for the
        // narrow one.
        paint.AddFloor(Steps(12, -Width / 2, Width / 2), [.. Steps(7, Back, Front - 4), Front - 2, Front], square: 2, (x, z) =>
            (new(x, 0, z), Color.Lerp(shade, lit, Falloff(x, 20) * (0.5f * Falloff(z - 17, 18) + 0.6f * Falloff(Front - z, 6))), 0.75f));
        // Ring and lane lie 0.03 above the floor, since lines at its very height would flicker
        // against it.
        paint.Model.Lines.AddRange(NightCity.BrokenRing(new(0, 0.03f, 16), radius: 7, halfWidth: 0.025f, marking * 0.8f));
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            paint.AddLight(marking * 0.8f, 0.025f, new(side * GateHalf, 0.03f, 0), new(side * GateHalf, 0.03f, Front));
    }

    private static void AddRoof(Paintwork paint)
    {
        const float x = Width / 2, under = Height - 0.8f, thick = 0.5f;
        var (roof, flank, belly) = (Color.Parse("#111428"), Color.Parse("#171A31"), Color.Parse("#1F233D"));
        paint.AddSurface([-x, x], [Back, Front], (across, along) => (new(across, Height, along), roof), paint.Model.Ceiling);
        // The first and last rib are left out, as the back and front walls stand there.
        foreach (var z in _ribs[1..^1])
        {
            // A truss is only a flank towards the gallery and a belly 0.5 deep. Nothing closes its
            // far side, which cannot be seen from the player's place.
            paint.AddFace(flank, new(-x, Height, z), new(x, Height, z), new(x, under, z), new(-x, under, z));
            paint.AddFace(belly, new(-x, under, z), new(x, under, z), new(x, under, z + thick), new(-x, under, z + thick));
            paint.AddOutline(flank, new(-x, Height, z), new(x, Height, z));
            foreach (var edge in (ReadOnlySpan<float>)[z, z + thick]) paint.AddOutline(belly, new(-x, under, edge), new(x, under, edge));
        }
    }

    /// <summary>Leaves that are washed with light from the lintel and from the sill, in a dark wall.</summary>
    private static void AddGate(Paintwork paint)
    {
        const float x = Width / 2;
        var (wall, shade, lit, lamp) = (Color.Parse("#222640"), Color.Parse("#30375A"), Color.Parse("#58628F"), new Color(0.47f, 0.52f, 0.68f));
        // The grid is closer near the sides, the sill and the lintel, where the light changes
        // fastest. Evenly spaced points would blur those edges.
        paint.AddSurface([-GateHalf, -15.5f, -13, -8, 8, 13, 15.5f, GateHalf], [0, 0.7f, 1.6f, 3, 5, 7, 8.5f, 9.5f, 10.3f, GateHeight], (across, up) =>
        {
            // One term fades down from the lintel, the other up from the sill: about 1 at the top,
            // 0.56 at the bottom and 0.11 at a height of 5. The sixth power leaves the middle
            // alone, taking under 1% at 8 from it but 60% at the edges.
            var light = (MathF.Exp((up - GateHeight) / 2.4f) + 0.55f * MathF.Exp(-up / 1.7f)) * (1 - 0.6f * MathF.Pow(across / GateHalf, 6));
            return (new(across, up, Front), Color.Lerp(shade, lit, light));
        });
        paint.AddFace(wall, new(-GateHalf, GateHeight, Front), new(GateHalf, GateHeight, Front), new(GateHalf, Height, Front), new(-GateHalf, Height, Front));
        paint.AddFace(wall, new(-x, 0, Back), new(x, 0, Back), new(x, Height, Back), new(-x, Height, Back));
        paint.AddOutline(Color.Lerp(shade, lit, 0.6f), new(-GateHalf, Height, Front), new(GateHalf, Height, Front));
        paint.AddOutline(lit, new(-GateHalf, GateHeight, Front), new(-GateHalf, 0, Front), new(GateHalf, 0, Front), new(GateHalf, GateHeight, Front));
        paint.AddLight(lamp, 0.07f, new(-GateHalf, GateHeight, Front), new(GateHalf, GateHeight, Front));
        // The outermost steps are the gate's own edges, which have their outline already.
        foreach (var seam in Steps(7, -GateHalf, GateHalf)[1..^1]) paint.AddOutline(lamp * 0.14f, new(seam, 0, Front), new(seam, GateHeight, Front));
    }

    private static void AddGallery(Paintwork paint)
    {
        Vector3[] edge = [new(-GalleryHalf, Gallery, Back), new(-GalleryHalf, Gallery, GalleryEnd), new(GalleryHalf, Gallery, GalleryEnd), new(GalleryHalf, Gallery, Back)];
        paint.AddFace(_sides.Shade, edge);
        // Raised by 0.015 so that the line does not sink into the face. The corners are not closed
        // to a loop, so no light runs along the back wall.
        paint.AddLight(new Color(0.44f, 0.49f, 0.64f), 0.012f, [.. edge.Select(static corner => corner + new Vector3(0, 0.015f, 0))]);
    }
}
