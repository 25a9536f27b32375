/*
 * Builds one fitted wall scene in three variants that differ in what they attach to the session.
 * The sealed Build makes the request, lays out the tower and the wall, sets up one-wall play on it
 * and then calls Provide with the resulting controller. Each subclass answers by adding one
 * parameters provider to the controller's object.
 */
using System.Numerics;
using Vantor.Content.Levels;
using Vantor.Content.Modes;
using Vantor.Content.Places;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Game.Runtime.Components;
using Vantor.Modes;
using Vantor.Parameters;
using static Vantor.Agents.WallAgent.WallAgentType;

namespace Vantor.Gallery;

/// <summary>
/// A wall that is fitted to the view at a drawn distance. What is asked for is a minute of three spheres; each of these scenes
/// provides something else.
/// </summary>
internal abstract class ProvidedWallLevel : Level
{
    /// <summary>
    /// Local z of the slab's front. The depth is -2 * Face = 0.28, centred on the origin, so the
    /// slab runs from -0.14 to 0.14; the wall's z scale of 2 makes that 0.28 either side of its
    /// middle.
    /// </summary>
    private const float Face = -0.14f;

    private static readonly Asset<Material> _paint = new(() => new Material(ShadingModel.Body, Color.Parse("#343B60")) { Name = "Fitted wall" });

    private static readonly Asset<Mesh> _slab = new(() =>
    {
        var slab = new MeshBuilder();
        slab.Of(Color.White, gloss: 0, tint: 1).AddBox(default, new(1, 1, -2 * Face));
        return slab.Build("Fitted wall");
    });

    protected sealed override void Build(SceneBuilder scene)
    {
        // Name comes from the subclass, so each variant's request carries its own scene name.
        var request = WallModes.SphereClash.Difficulties[0]();
        (request.levelInfo.game_mode, request.levelInfo.name, request.levelInfo.scene) = ("qp-click-provided-1", "Provided wall", Name);
        (request.levelInfo.minERICloseRangeWeight, request.levelInfo.maxERICloseRangeWeight) = (0, 0);
        LevelBasics.Add(scene, [new RequestParametersPreset { Parameters = request }], feet: default, direction: Vector3.UnitZ);
        SphereTower.Add(scene);
        var wall = scene.Add("Wall", static slab =>
        {
            (slab.Layer, slab.Transform.Position, slab.Transform.LocalScale) = (GameLayers.Scenery, WallHall.Middle, new Vector3(16, 9, 2));
            slab.Add<MeshRenderer>(static r => (r.Mesh, r.Material) = (_slab, _paint));
            // Same size as the drawn slab in local units, so the object's scale stretches both
            // alike and hits land on the visible face.
            slab.Add<BoxCollider>(static box => (box.Size, box.Surface) = (new(1, 1, -2 * Face), SurfaceMaterials.Wall));
        });
        // The controller is there only once AddPlay returns, so the provider has to come after it.
        Provide(OneWallLevel.AddPlay(scene, wall, bounds: null));
    }

    protected abstract void Provide(AcademyFlickingOneWallGameController session);
}

/// <summary>Only other targets: tiles and drifting disks.</summary>
internal sealed class ProvidedTargetsLevel : ProvidedWallLevel
{
    public override string Name => "Gallery provided targets";

    protected override void Provide(AcademyFlickingOneWallGameController session) => session.Object.Add<AcademyLevelTargetsParametersProvider>(
        static provider => provider._targetInfo = [WallModes.Target(Tiles, 0.9f, 10), WallModes.Target(Disk, 0.7f, 10).Moving(2, 1000, 3000)]);
}

/// <summary>Targets, times and counts: twelve disks in waves of four, which stay for three seconds.</summary>
internal sealed class ProvidedWavesLevel : ProvidedWallLevel
{
    public override string Name => "Gallery provided waves";

    /// <summary>
    /// Twelve disks at four to a wave make three waves, and a _timeAlive of 3000 is the three
    /// seconds, in milliseconds.
    /// </summary>
    protected override void Provide(AcademyFlickingOneWallGameController session) => session.Object.Add<OneWallLevelParametersProvider>(static provider =>
    {
        (provider._targetInfo, provider._useTargetBasedDuration, provider._numberOfDraws) = ([WallModes.Target(Disk, 0.8f, 10)], true, 12);
        (provider._useAltSpawnMode, provider._amountOfTargetsInOneDraw, provider._timeAlive, provider._timeBetweenSpawns) = (true, 4, 3000, 500);
    });
}

/// <summary>A whole level: twenty seconds of six tiles.</summary>
internal sealed class ProvidedWholeLevel : ProvidedWallLevel
{
    public override string Name => "Gallery provided level";

    /// <summary>
    /// Assigns a whole new record, so what is not named here has the record type's own defaults and
    /// not the values set in Build's request.
    /// </summary>
    protected override void Provide(AcademyFlickingOneWallGameController session) => session.Object.Add<AcademyLevelParametersProvider>(
        static provider => provider._levelParameters = new()
        {
            trainingTime = 20, amountOfTargetsInOneDraw = 6, timeAlive = 0, withAmmo = false, targets = [WallModes.Target(Tiles, 0.6f, 10)],
        });
}
