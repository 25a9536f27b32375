using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;

namespace Vantor.Content.Places;

/// <summary>
/// A square court on a wide plain after sunset, open to all sides. Masts of light stand far out: an eye that follows
/// something sees by them how fast it turns.
/// </summary>
internal static class DuskCourt
{
    public const float Size = 60;

    private const float Half = Size / 2, Plain = 190, MastRing = 105;
    private const int Masts = 24;

    private static readonly Vector3 _sunset = Vector3.Normalize(new(-0.75f, 0.04f, 0.66f));
    private static readonly Asset<SceneryModel> _model = new(Build);

    public static SceneryModel Model => _model;

    public static void Add(SceneBuilder scene)
    {
        scene.Add("Court", court =>
        {
            court.Add<Scenery>(s => s._model = _model);
            court.AddSolid("Ground", GameLayers.Floor, new(0, -0.5f, 0), new(2 * Plain, 1, 2 * Plain));
        });
        NightCity.AddAir(scene, fogDensity: 0.0105f, lineHalfWidth: 0.008f, static air =>
        {
            air._fog = air._horizon = new Color(0.250f, 0.262f, 0.385f);
            (air._sky, air._zenith) = (new Color(0.150f, 0.160f, 0.270f), new Color(0.085f, 0.092f, 0.165f));
            (air._sunGlow, air._sunDirection) = (new Color(0.20f, 0.095f, 0.075f), _sunset);
            air._fogBelowSoon = 0;
        });
    }

    private static SceneryModel Build()
    {
        var model = NightCity.Model("Dusk court", mirrorHeight: 0);
        AddGround(model);
        AddMarkings(model);
        NightCity.AddHouses(model, 0, static (_, chance) => 140 + chance * 40, static (_, chance) => 5 + chance * chance * 24, breadth: 2.2f);
        return model;
    }

    /// <summary>Nine sheets with the same cuts: the court in the middle, and the darker plain round it.</summary>
    private static void AddGround(SceneryModel model)
    {
        float[] outwards = [0, 0.5f, 1.5f, 4, 10, 20, 32, 46, 62, 80, 100, 125, Plain - Half];
        (float From, float[] Cuts)[] bands =
        [
            (-Plain, [.. outwards.Reverse().Select(static cut => Plain - Half - cut)]),
            (-Half, [0, 0.5f, 1.5f, .. Enumerable.Range(1, 14).Select(static i => i * 4f), Size - 1.5f, Size - 0.5f, Size]),
            (Half, outwards),
        ];
        foreach (var x in bands)
            foreach (var z in bands)
            {
                var isCourt = x.From == -Half && z.From == -Half;
                model.Floor.Of(Color.Parse(isCourt ? "#2A304E" : "#20253D"), lines: isCourt ? 0.55f : 0)
                    .AddSheet(new(x.From, 0, z.From), Vector3.UnitX, Vector3.UnitZ, x.Cuts, z.Cuts, Vector3.UnitY, 0.5f);
            }
    }

    private static void AddMarkings(SceneryModel model)
    {
        const float lift = 0.03f;
        var lamp = new Color(0.46f, 0.51f, 0.66f, 0.8f);
        Vector3[] corners = [new(-Half, lift, -Half), new(Half, lift, -Half), new(Half, lift, Half), new(-Half, lift, Half)];
        for (var side = 0; side < corners.Length; side++)
        {
            var (from, to) = (corners[side], corners[(side + 1) % corners.Length]);
            model.Lines.Add(new LightLine([.. Enumerable.Range(0, 16).Select(i => Vector3.Lerp(from, to, i / 15f))], 0.03f, lamp));
        }
        model.Lines.AddRange(NightCity.BrokenRing(new(0, lift, 0), radius: 7, halfWidth: 0.012f, lamp * 0.7f));
        // A pool of light where the player starts.
        model.Lamps.Add(new Lamp(new(0, 11, 0), new(2, 0, 0), new(0, 0, 2), -Vector3.UnitY, new(4f, 4.4f, 5.6f), 3, 3));
        for (var mast = 0; mast < Masts; mast++)
        {
            var (sine, cosine) = MathF.SinCos(MathF.Tau * (mast + 0.5f) / Masts);
            var foot = new Vector3(cosine, 0, sine) * MastRing;
            model.Lines.Add(new LightLine([foot, foot + new Vector3(0, 7, 0)], 0.11f, lamp));
        }
    }
}
