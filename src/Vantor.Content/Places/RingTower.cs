/*
 * Builds a ring-shaped walk on four columns above a city, once as scenery to look at and once as a
 * plainer mesh to collide with. Add places both and the night air. Build starts from NightCity's
 * model, to which AddWalk adds deck, rims and light lines, and AddCity the columns, ground and
 * houses. The drawn rims and the solid mesh repeat the same measures, so a change to one needs the
 * same change in the other.
 */
using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;

namespace Vantor.Content.Places;

/// <summary>A ring-shaped walk high over a dim city, open in the middle.</summary>
internal static class RingTower
{
    /// <summary>The walk lies between these distances from the middle.</summary>
    public const float Inner = 3.75f, Outer = 6.25f;

    private const float Ground = -30;

    private static readonly Asset<SceneryModel> _model = new(Build);

    /// <summary>The walk and its rims, as feet and shots meet them.</summary>
    private static readonly Asset<Mesh> _walk = new(() =>
    {
        var walk = new MeshBuilder();
        // The outline goes up the outside, over the outer rim, inwards along the walk, over the
        // inner rim and back underneath. Its last point repeats the first, which closes the body.
        walk.AddLatheUpright(Vector3.Zero,
            [new(Outer + 0.26f, -0.62f), new(Outer + 0.26f, 0.14f), new(Outer, 0.14f), new(Outer, 0), new(Inner, 0), new(Inner, 0.10f),
             new(Inner - 0.22f, 0.10f), new(Inner - 0.22f, -0.62f), new(Outer + 0.26f, -0.62f)], 96);
        return walk.Build("Ring walk");
    });

    public static void Add(SceneBuilder scene)
    {
        scene.Add("Ring", ring =>
        {
            ring.Add<Scenery>(s => s._model = _model);
            ring.AddSolid("Walk", GameLayers.Floor, _walk);
        });
        NightCity.AddAir(scene);
    }

    private static SceneryModel Build()
    {
        var model = NightCity.Model("Ring tower");
        AddWalk(model);
        AddCity(model);
        return model;
    }

    private static void AddWalk(SceneryModel model)
    {
        const int sides = 96;
        // Nine points cut the deck into eight bands of about 0.31. The top runs inwards and the
        // underside below it outwards, the same way round as in _walk.
        model.Walls.Of(Color.Parse("#48507A"), lines: 0.7f).AddLatheUpright(Vector3.Zero,
            [.. Enumerable.Range(0, 9).Select(i => new Vector2(Maths.Lerp(Outer, Inner, i / 8f), 0))], sides, gridLines: 48);
        model.Walls.Of(Color.Parse("#48507A")).AddLatheUpright(Vector3.Zero, [new(Inner, -0.5f), new(Outer, -0.5f)], sides);
        model.Walls.Of(Color.Parse("#3C446A"));
        AddRim(Outer, Outer + 0.26f, -0.62f, 0.14f);
        AddRim(Inner - 0.22f, Inner, -0.62f, 0.10f);

        var (light, wash) = (new Color(0.50f, 0.55f, 0.70f, 0.9f), new Color(0.18f, 0.20f, 0.25f));
        // Each line lies over the middle of its rim, 0.005 above the top so that it does not sink
        // into the surface. The third, further down, stands 0.002 clear of the inner rim's wall.
        model.Lines.Add(new LightLine(LightLine.Circle(new(0, 0.145f, 0), Outer + 0.13f), 0.016f, light, wash, 0.34f));
        model.Lines.Add(new LightLine(LightLine.Circle(new(0, 0.105f, 0), Inner - 0.11f), 0.014f, light, wash * 0.8f, 0.34f));
        model.Lines.Add(new LightLine(LightLine.Circle(new(0, -0.37f, 0), Inner - 0.222f), 0.020f, new Color(0.62f, 0.67f, 0.80f), wash * 0.55f, 0.14f));

        void AddRim(float from, float to, float bottom, float top)
        {
            const float bevel = 0.03f;
            // The wall on the inside is cut often: a light line runs along it.
            var inside = Enumerable.Range(0, 6).Select(i => new Vector2(from, Maths.Lerp(top - bevel, bottom, i / 5f)));
            model.Walls.AddLatheUpright(Vector3.Zero,
                [new(to, bottom), new(to, top - bevel), new(to - bevel, top), new(from + bevel, top), .. inside, new(to, bottom)], sides);
        }
    }

    private static void AddCity(SceneryModel model)
    {
        model.Walls.Of(Color.Parse("#96A0CD"));
        for (var i = 0; i < 4; i++)
        {
            var (sine, cosine) = MathF.SinCos(MathF.Tau * (i + 0.5f) / 4);
            // The columns stand at 45, 135, 225 and 315 degrees under the middle of the walk.
            // Their height of 29.5 from the ground at -30 ends at -0.5, the deck's underside.
            model.Walls.AddBlock(new Vector3(cosine * (Inner + Outer) / 2, Ground, sine * (Inner + Outer) / 2), 0.6f, 0.6f, -Ground - 0.5f, 3);
        }

        // The ground is cut finely only under the ring, where its shadow falls.
        float[] cuts = [-240, -160, -100, -50, .. Enumerable.Range(0, 8).Select(i => i * 7.5f), .. Enumerable.Range(0, 29).Select(i => 60 + i * 1.5f),
            .. Enumerable.Range(0, 8).Select(i => 107.5f + i * 7.5f), 210, 260, 320, 400];
        model.Floor.Of(Color.Parse("#6872A6"), lines: 1).AddSheet(new(-80, Ground, -80), Vector3.UnitX, Vector3.UnitZ, cuts, cuts, Vector3.UnitY, 0.25f);

        // Straight ahead the city is low and far, so that nothing stands behind the crosshair.
        NightCity.AddHouses(model, Ground,
            (ahead, chance) => ahead > 0.55f && chance * 46 < 34 ? 78 + chance * 18.4f : 44 + chance * 46,
            (ahead, chance) => -Ground + 4 + chance * 26 * (1 - 0.62f * MathF.Pow(MathF.Max(0, ahead), 3)));
    }
}
