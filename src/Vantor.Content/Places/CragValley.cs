using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;

namespace Vantor.Content.Places;

/// <summary>A valley in the mist under a rising moon, closed by two ranges of mountains. It is made to be seen from high above.</summary>
internal static class CragValley
{
    private const float Half = 260;

    private static readonly Asset<SceneryModel> _model = new(Build);

    public static SceneryModel Model => _model;

    /// <returns>Its floor.</returns>
    public static Transform Add(SceneBuilder scene)
    {
        NightCity.AddAir(scene, fogDensity: 0.0068f, lineHalfWidth: 0.012f, static air =>
        {
            air._fog = air._horizon = new Color(0.255f, 0.305f, 0.430f);
            (air._sky, air._zenith) = (new Color(0.140f, 0.178f, 0.295f), new Color(0.075f, 0.095f, 0.175f));
            (air._sunGlow, air._sunDirection) = (new Color(0.09f, 0.13f, 0.16f), Vector3.Normalize(new(0.62f, 0.05f, 0.78f)));
            (air._fogBelow, air._fogBelowSoon, air._maxFog) = (new Color(0.150f, 0.182f, 0.285f), 2, 0.8f);
        });
        return scene.Add("Valley", static valley =>
        {
            valley.Add<Scenery>(static s => s._model = _model);
            valley.AddSolid("Ground", GameLayers.Floor, new(0, -0.5f, 0), new(2 * Half, 1, 2 * Half));
        }).Transform;
    }

    private static SceneryModel Build()
    {
        var model = NightCity.Model("Crag valley");
        model.Sun = new Sun(Vector3.Normalize(new(0.3f, 1, 0.15f)), new Vector3(0.8f, 0.85f, 0.95f)); // high, so that no slope is black
        float[] outwards = [6, 18, 32, 48, 66, 86, 108, 132, 160, 200, Half];
        float[] cuts = [.. outwards.Reverse().Select(static cut => Half - cut), .. outwards.Select(static cut => Half + cut)];
        model.Floor.Of(Color.Parse("#1B2238")).AddSheet(new(-Half, 0, -Half), Vector3.UnitX, Vector3.UnitZ, cuts, cuts, Vector3.UnitY);

        // Circles on the ground tell how far down it is.
        foreach (var radius in (ReadOnlySpan<float>)[14, 30, 52, 82])
            model.Lines.AddRange(NightCity.BrokenRing(new(0, 0.2f, 0), radius, halfWidth: 0.04f + radius / 900, new Color(0.22f, 0.26f, 0.38f, 0.6f)));

        AddRange(model, distance: 125, low: 9, high: 27, seed: 3);
        AddRange(model, distance: 200, low: 30, high: 56, seed: 8);
        return model;
    }

    /// <summary>A closed ridge with its slope towards the middle. It casts no shadow, which so few vertices would smear.</summary>
    private static void AddRange(SceneryModel model, float distance, float low, float high, int seed)
    {
        const int peaks = 72;
        var random = new Random(seed);
        var ridge = new Vector3[peaks];
        for (var i = 0; i < peaks; i++)
        {
            var (sine, cosine) = MathF.SinCos(MathF.Tau * (i + 0.6f * random.NextSingle()) / peaks);
            var swell = 0.5f + 0.5f * MathF.Sin(MathF.Tau * i * 7 / peaks + seed);
            var away = distance * (0.94f + 0.12f * random.NextSingle());
            ridge[i] = new(cosine * away, Maths.Lerp(low, high, 0.6f * swell + 0.4f * random.NextSingle()), sine * away);
        }

        Vector3[] spurs = [.. ridge.Select((peak, i) => Down((peak + ridge[(i + 1) % peaks]) / 2, 0.3f + 0.35f * random.NextSingle()))];
        var rock = model.Details.Of(Color.Parse("#27304D"));
        for (var i = 0; i < peaks; i++)
        {
            // A spur runs down from between each two peaks, so that the slope breaks into facets that point up and down.
            var after = (i + 1) % peaks;
            AddFacet(ridge[i], ridge[after], spurs[i]);
            AddFacet(ridge[after], spurs[after], spurs[i]);
            AddFacet(spurs[i], spurs[after], Down(ridge[after], 1));
            AddFacet(spurs[i], Down(ridge[after], 1), Down(ridge[i], 1));
        }

        static Vector3 Down(Vector3 top, float share) => top - (Maths.Normalize(top with { Y = 0 }) * 1.3f + Vector3.UnitY) * (top.Y * share);

        void AddFacet(Vector3 a, Vector3 b, Vector3 c)
        {
            var normal = Maths.Normalize(Vector3.Cross(b - a, c - a));
            if (normal.Y < 0) normal = -normal;
            rock.AddTriangle(rock.AddVertex(a, normal), rock.AddVertex(b, normal), rock.AddVertex(c, normal));
        }
    }
}
