/*
 * Builds a flicking level from the second difficulty of FlickingPeople, renamed and given a
 * combined spawn type with eight draws. Build lays its own floor and adds a ring without pillars,
 * then hands both to the session that FlickingPeopleLevel.AddPlay sets up. Floor and ring must
 * therefore exist before that last call.
 */
using System.Numerics;
using Vantor.Content.Levels;
using Vantor.Content.Modes;
using Vantor.Content.Places;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Parameters;

namespace Vantor.Gallery;

/// <summary>The flicking lesson's other ways: it builds floor and wall itself, puts its people on a ring, and a look starts a round.</summary>
internal sealed class FlickingRingsLevel : Level
{
    private static readonly Asset<Material> _stone = new(() => new Material(ShadingModel.Body, Color.Parse("#303654")) { Name = "Stone" });

    private static readonly Asset<Mesh> _disc = new(() =>
    {
        var disc = new MeshBuilder();
        // The profile runs flat from radius 40 to the axis, so sweeping it in 48 segments gives a
        // disc 80 across with no thickness.
        disc.Of(Color.White, gloss: 0, tint: 1).AddLatheUpright(default, [new(40, 0), new(0, 0)], 48);
        return disc.Build("Floor");
    });

    public override string Name => "Gallery flicking rings";

    protected override void Build(SceneBuilder scene)
    {
        var request = FlickingPeople.Mode.Difficulties[1]();
        (request.levelInfo.game_mode, request.levelInfo.name, request.levelInfo.scene) = ("qp-flick-rings-1", "Flicking rings", Name);
        (request.levelInfo.distanceSpawnType, request.levelInfo.numberOfDraws) = (Spawning.SpawnTypes.Combined, 8);
        LevelBasics.Add(scene, [new RequestParametersPreset { Parameters = request }], feet: default, direction: Vector3.UnitZ);
        NightCity.AddAir(scene);
        scene.AddStand(default);
        var floor = scene.Add("Floor", static ground =>
        {
            ground.Add<MeshRenderer>(static r => (r.Mesh, r.Material) = (_disc, _stone));
            // Centred half a metre down and one high, so its top lies at y = 0, level with the
            // drawn disc.
            ground.AddSolid("Solid", GameLayers.Floor, new(0, -0.5f, 0), new(80, 1, 80));
        });
        var ring = scene.AddRing(usePillars: false);
        FlickingPeopleLevel.AddPlay(scene, session =>
            (session._floor, session._outerwallMaterial, session._dynamicPlatform, session._lookAtSphereToStart) = (floor, _stone, ring, true));
    }
}
