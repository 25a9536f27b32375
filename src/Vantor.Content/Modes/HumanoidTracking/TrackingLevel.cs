/*
 * Builds the hangar scene in which people strafe on a deck, and supplies the deck itself to the
 * preview scenes. AddPlay puts together the player's stand, the hangar, the deck and the grid of
 * places, then gives the session references to the last two and to the person's template. It is
 * generic so that a derived level can bring its own session type and still share the rest.
 */
using System.Numerics;
using Vantor.Content.Agents;
using Vantor.Content.Levels;
using Vantor.Content.Places;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Modes;
using Vantor.Spawning;

namespace Vantor.Content.Modes;

/// <summary>From a gallery the player looks into a hangar, where a deck hangs in one of twelve places.</summary>
internal class TrackingLevel : Level
{
    /// <summary>
    /// Must stay above _firstCorner, whose initializer reads it; below, its X would still be 0
    /// there.
    /// </summary>
    public static readonly Vector3 Cell = new(10, 3.6f, 5);

    private const float DeckThickness = 0.5f, EdgeWallHeight = 4;

    /// <summary>
    /// Three columns of 10 centred on X = 0 start at -15. The opposite corner is then (15, 8.2,
    /// 19).
    /// </summary>
    private static readonly Vector3 _firstCorner = new(-1.5f * Cell.X, 1, 9);
    private static readonly Asset<Material> _deck = new(() => new Material(ShadingModel.Body, Color.Parse("#282E46")) { Name = "Deck", IsGround = true });

    public override string Name => "S_Tracking";

    public override SceneryModel Place => Hangar.Model;

    /// <summary>As large as a cell, with a light round its top.</summary>
    public static MeshRenderer AddDeck(SceneBuilder scene) => scene.Add<MeshRenderer>("Deck", deck =>
    {
        // Half of (10, 0.5, 5) is (5, 0.25, 2.5). The deck's origin is its middle, so whoever
        // places it must allow 0.25 up to the surface.
        var (item, half) = (deck.Object, (Cell with { Y = DeckThickness }) / 2);
        (item.Layer, item.Tag) = (GameLayers.Floor, Tags.Floor);
        var mesh = MeshBuilder.BuildCuboid(new Bounds(default, 2 * half), useBoundsCenter: false, stretchUV: false).ToMesh("Deck");
        // One finish for each normal, in the same order; only faces that look up get lines.
        mesh.Finishes = [.. mesh.Normals.Select(static normal => Finish.Plain with { Gloss = 0, Lines = normal.Y > 0 ? 0.6f : 0 })];
        (deck.Mesh, deck.Material) = (mesh, _deck);
        item.Add<BoxCollider>(box => box.Size = 2 * half); // no surface material: marks of shots would outlast it
        var (x, z) = (half.X + 0.01f, half.Z + 0.01f);
        var (top, bottom) = (half.Y + 0.015f, -half.Y);
        AddOutline(new Color(0.46f, 0.51f, 0.67f), [new(-x, top, -z), new(x, top, -z), new(x, top, z), new(-x, top, z), new(-x, top, -z)]);
        // The top outline repeats its first point to close, but this one leaves the edge at
        // positive Z open, the side away from a player who looks along Z.
        AddOutline(new Color(0.16f, 0.18f, 0.28f), [new(-x, bottom, z), new(-x, bottom, -z), new(x, bottom, -z), new(x, bottom, z)]);
        // A runner turns well before them, but a jump carries on: they leave no gap that a person would fit through.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            item.AddSolid("Edge", GameLayers.TargetBlocker, new(side * (half.X + 0.5f), EdgeWallHeight / 2, 0), new(0.5f, EdgeWallHeight, Cell.Z));

        void AddOutline(Color color, Vector3[] points) => item.Add<Line>(line =>
        {
            line.SetPoints(points);
            (line.StartColor, line.EndColor, line.StartWidth, line.EndWidth) = (color, color, 0.035f, 0.035f);
        });
    });

    protected override void Build(SceneBuilder scene) => AddPlay<TrackingGameController>(scene);

    protected static T AddPlay<T>(SceneBuilder scene) where T : TrackingGameController, new()
    {
        LevelBasics.Add(scene, Hangar.Stand, direction: Vector3.UnitZ);
        Hangar.Add(scene);
        var (deck, places) = (AddDeck(scene), AddGrid(scene));
        return scene.AddSession<T>(session =>
            (session._humanoidPrefab, session._spawnPositionHelper, session._dynamicPlatform) = (PersonTemplates.Strafing, places, deck));
    }

    private static CompositeCellSpawnPositionHelper AddGrid(SceneBuilder scene) => scene.Add<CompositeCellSpawnPositionHelper>("Places", places =>
    {
        // The grid has 3 * 2 * 2 = 12 cells. The weights favour the middle column with 1.5 of 3.5,
        // about 43 percent, while rows and depths are even.
        places.KeepInSight(radius: 1).AddHelper(places.Object.Add<CellSpawnPositionHelper>(grid =>
        {
            (grid._firstCorner, grid._secondCorner) = (Corner(_firstCorner), Corner(_firstCorner + Cell * new Vector3(3, 2, 2)));
            (grid._cellCount, grid._spawnMargins) = ((3, 2, 2), new(3.5f, 1.75f, 1.5f));
            (grid._spawnWeightsX, grid._spawnWeightsY, grid._spawnWeightsZ) = ([1, 1.5f, 1], [1, 1], [1, 1]);
        }), 1);

        // The grid takes its corners as transforms, so each position gets a child object of its
        // own.
        Transform Corner(Vector3 position) => places.Object.Child("Corner", corner => corner.Transform.Position = position).Transform;
    });
}
