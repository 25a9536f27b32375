using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;
using static Vantor.Engine.MeshBuilder;

namespace Vantor.Content.Places;

/// <summary>A rectangular room round the z axis, from a back wall to a front wall.</summary>
internal readonly record struct RoomSize(float Width, float Height, float Back, float Front)
{
    public float Length => Front - Back;

    /// <summary>Closes the room to players, balls and shots.</summary>
    public void AddSolids(SceneObject place)
    {
        const float thick = 1;
        var (middle, half) = ((Back + Front) / 2, Height / 2);
        place.AddSolid("Floor", GameLayers.Floor, new(0, -thick / 2, middle), new(Width, thick, Length));
        place.AddSolid("Ceiling", GameLayers.Scenery, new(0, Height + thick / 2, middle), new(Width, thick, Length));
        place.AddSolid("Front wall", GameLayers.Scenery, new(0, half, Front + thick / 2), new(Width, Height, thick));
        place.AddSolid("Back wall", GameLayers.Scenery, new(0, half, Back - thick / 2), new(Width, Height, thick));
        place.AddSolid("Left wall", GameLayers.Scenery, new(-(Width + thick) / 2, half, middle), new(thick, Height, Length));
        place.AddSolid("Right wall", GameLayers.Scenery, new((Width + thick) / 2, half, middle), new(thick, Height, Length));
    }
}

/// <summary>
/// Builds the surfaces of a room, each cut finely where light changes: near corners and near whatever
/// <see cref="Standing"/> names.
/// </summary>
internal sealed class RoomBuilder(SceneryModel model, RoomSize size)
{
    private readonly float _half = size.Width / 2;

    /// <summary>Where along the room posts stand against the side walls.</summary>
    public float[] Standing { get; init; } = [];

    public void AddFloor(Color color, float lines = 1) =>
        model.Floor.Of(color, lines: lines).AddSheet(new(-_half, 0, size.Back), Vector3.UnitX, Vector3.UnitZ,
            Cuts(size.Width, 1, 0, size.Width), Cuts(size.Length, 1, size.Length), Vector3.UnitY, textureCorner: new(-_half, size.Back));

    public void AddCeiling(Color color, float step = 1.6f) =>
        model.Ceiling.Of(color).AddSheet(new(-_half, size.Height, size.Back), Vector3.UnitX, Vector3.UnitZ,
            Cuts(size.Width, step, 0, size.Width), Cuts(size.Length, step * 1.25f, size.Length), -Vector3.UnitY);

    /// <summary>A band of both side walls, from one height to another.</summary>
    public void AddSideWalls(Color color, float from, float to, float lines = 0)
    {
        var along = Cuts(size.Length, 0.75f, [.. Standing.Select(z => z - size.Back), size.Length]);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            model.Walls.Of(color, lines: lines).AddSheet(new(side * _half, from, size.Back), Vector3.UnitZ, Vector3.UnitY,
                along, Cuts(to - from, 0.5f, 0, to - from), new(-side, 0, 0), 0.5f, new(0, from / 2));
    }

    public void AddFrontWall(Color color, float step = 1, float lines = 0) =>
        model.Walls.Of(color, lines: lines).AddSheet(new(-_half, 0, size.Front), Vector3.UnitX, Vector3.UnitY,
            Cuts(size.Width, step, 0, size.Width), Cuts(size.Height, 0.5f, 0, size.Height), -Vector3.UnitZ, 0.5f, new(0, 0.25f));

    public void AddBackWall(Color color) =>
        model.Walls.Of(color).AddSheet(new(-_half, 0, size.Back), Vector3.UnitX, Vector3.UnitY,
            Cuts(size.Width, 2), Cuts(size.Height, 2), Vector3.UnitZ);
}
