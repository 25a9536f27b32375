using System.Numerics;
using Vantor.Engine;
using static Vantor.Engine.MeshBuilder;

namespace Vantor.Places;

/// <summary>
/// Builds the surfaces of a rectangular room, each cut finely where light changes: near corners and near whatever
/// <see cref="Standing"/> names.
/// </summary>
sealed class RoomBuilder(SceneryModel model, float width, float height, float back, float front)
{
    public float HalfWidth => width / 2;
    public float Height => height;
    public float Back => back;
    public float Front => front;
    public float Length => front - back;

    /// <summary>Where along the room posts stand against the side walls.</summary>
    public float[] Standing { get; init; } = [];

    public void AddFloor(Color color, float lines = 1) =>
        model.Floor.Of(color, lines: lines).AddSheet(new(-HalfWidth, 0, back), Vector3.UnitX, Vector3.UnitZ,
            Cuts(width, 1, 0, width), Cuts(Length, 1, Length), Vector3.UnitY, textureCorner: new(-HalfWidth, back));

    public void AddCeiling(Color color, float step = 1.6f) =>
        model.Ceiling.Of(color).AddSheet(new(-HalfWidth, height, back), Vector3.UnitX, Vector3.UnitZ,
            Cuts(width, step, 0, width), Cuts(Length, step * 1.25f, Length), -Vector3.UnitY);

    /// <summary>A band of both side walls, from one height to another.</summary>
    public void AddSideWalls(Color color, float from, float to, float lines = 0)
    {
        var along = Cuts(Length, 0.75f, [.. Standing.Select(z => z - back), Length]);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            model.Walls.Of(color, lines: lines).AddSheet(new(side * HalfWidth, from, back), Vector3.UnitZ, Vector3.UnitY,
                along, Cuts(to - from, 0.5f, 0, to - from), new(-side, 0, 0), 0.5f, new(0, from / 2));
    }

    public void AddFrontWall(Color color, float step = 1, float lines = 0) =>
        model.Walls.Of(color, lines: lines).AddSheet(new(-HalfWidth, 0, front), Vector3.UnitX, Vector3.UnitY,
            Cuts(width, step, 0, width), Cuts(height, 0.5f, 0, height), -Vector3.UnitZ, 0.5f, new(0, 0.25f));

    public void AddBackWall(Color color) =>
        model.Walls.Of(color).AddSheet(new(-HalfWidth, 0, back), Vector3.UnitX, Vector3.UnitY,
            Cuts(width, 2), Cuts(height, 2), Vector3.UnitZ);
}
