/*
 * Builds a marked lane for shooting over long distances, which the benches share. Add puts in the
 * drawn model, a solid ground to stand on and hit, a component that extends the camera's sight,
 * and thin air. The model is only drawn, so the solid has to match its floor.
 */
using System.Numerics;
using Vantor.Content.Places;
using Vantor.Engine;
using Vantor.Foundation;

namespace Vantor.Gallery;

/// <summary>A lane along z in clear air, with a line every ten metres and masts every fifty.</summary>
internal static class LongRange
{
    private const float Length = 520, HalfWidth = 6, Plain = 700;

    private static readonly Asset<SceneryModel> _model = new(Build);

    public static void Add(SceneBuilder scene)
    {
        scene.Add("Range", range =>
        {
            range.Add<Scenery>(s => s._model = _model);
            // One unit thick and centred at -0.5, so its top lies at y = 0, level with the drawn
            // floor.
            range.AddSolid("Ground", GameLayers.Floor, new(0, -0.5f, 0), new(2 * Plain, 1, 2 * Plain));
            range.Add<LongSight>();
        });
        NightCity.AddAir(scene, fogDensity: 0.002f, lineHalfWidth: 0.008f, static air => air._fogBelowSoon = 0);
    }

    private static SceneryModel Build()
    {
        var model = NightCity.Model("Long range");
        float[] outwards = [10, 20, 40, 80, 160, 320, 500, Plain];
        // Cuts are measured from the corner at -Plain, so 700 is the middle. Mirrored, they run 0,
        // 200, 380, 540 up to 690, 700, 710 and on to 1400: cells are 10 wide near the lane and
        // 200 at the rim.
        float[] cuts = [.. outwards.Reverse().Select(static cut => Plain - cut), Plain, .. outwards.Select(static cut => Plain + cut)];
        model.Floor.Of(Color.Parse("#2A304E")).AddSheet(new(-Plain, 0, -Plain), Vector3.UnitX, Vector3.UnitZ, cuts, cuts, Vector3.UnitY, 0.5f);

        // Keeps the painted lines clear of the floor, which they would otherwise flicker against.
        const float lift = 0.03f;
        var lamp = new Color(0.46f, 0.51f, 0.66f, 0.8f);
        for (var z = 0f; z <= Length; z += 10)
        {
            model.Lines.Add(new LightLine([new(-HalfWidth, lift, z), new(HalfWidth, lift, z)], 0.02f, lamp));
            foreach (var x in (ReadOnlySpan<float>)[-HalfWidth, HalfWidth])
            {
                model.Lines.Add(new LightLine([new(x, lift, z), new(x, lift, z + 10)], 0.02f, lamp));
                // Masts stand 4 high on both sides from 50 to 500. Steps of ten are exact in a
                // float, so the remainder test is reliable.
                if (z > 0 && z % 50 == 0) model.Lines.Add(new LightLine([new(x, 0, z), new(x, 4, z)], 0.06f, lamp));
            }
        }
        return model;
    }

    /// <summary>Lets the eye see to the end of the lane.</summary>
    private sealed class LongSight : Component
    {
        /// <summary>
        /// A main camera must exist by the time this starts. At 1400 the range covers the floor's
        /// corners, about 990 from the origin.
        /// </summary>
        protected override void OnStarted() => Camera.Main!.Far = 2 * Plain;
    }
}
