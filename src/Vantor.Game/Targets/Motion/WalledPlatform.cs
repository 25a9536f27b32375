/*
 * Places, scales and layers three existing pieces from a few sizes. Each property setter goes
 * through Rebuild, which lays out the whole platform again, as Validate does. All three pieces
 * must be assigned before either runs.
 */
namespace Vantor.Game.Components;

/// <summary>A floor slab with a wall at its front and one at its rear.</summary>
public sealed class WalledPlatform : Component
{
    [Authored] internal Vector3 _floorSize = new(1, 0.5f, 1);
    [Authored] internal float _wallHeight = 2, _wallDepth = 0.5f;
    [Authored] internal int _floorLayer = GameLayers.InvisibleFloor, _wallLayer = GameLayers.InvisibleFloor;
    [Authored] internal SceneObject _floor = null!, _wallFront = null!, _wallRear = null!;

    public Vector3 FloorSize { get => _floorSize; set => Rebuild(ref _floorSize, value); }
    public float WallHeight { get => _wallHeight; set => Rebuild(ref _wallHeight, value); }
    public float WallDepth { get => _wallDepth; set => Rebuild(ref _wallDepth, value); }
    public int FloorLayer { get => _floorLayer; set => Rebuild(ref _floorLayer, value); }
    public int WallLayer { get => _wallLayer; set => Rebuild(ref _wallLayer, value); }

    protected override void Validate() => GeneratePlatform();

    public void GeneratePlatform()
    {
        // Sinks the slab by half its thickness, so that a piece with a centred pivot has its top
        // at height 0, where the walls begin.
        _floor.Transform.LocalPosition = new(0, -_floorSize.Y * 0.5f, 0);
        _floor.Transform.LocalScale = _floorSize;
        // Depth 0.5 and floor length 1 give 0.75: a wall of unit mesh then spans 0.5 to 1 and
        // meets the floor's edge without overlap.
        var reach = (_wallDepth + _floorSize.Z) * 0.5f;
        _wallFront.Transform.LocalPosition = new(0, _wallHeight * 0.5f, reach);
        _wallRear.Transform.LocalPosition = new(0, _wallHeight * 0.5f, -reach);
        _wallFront.Transform.LocalScale = _wallRear.Transform.LocalScale = new(_floorSize.X, _wallHeight, _wallDepth);
        _floor.Layer = _floorLayer;
        _wallFront.Layer = _wallLayer;
        _wallRear.Layer = _wallLayer;
    }

    private void Rebuild<T>(ref T field, T value)
    {
        // Stored first, because GeneratePlatform reads the fields.
        field = value;
        GeneratePlatform();
    }
}
