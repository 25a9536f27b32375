using Vantor.Parameters;
using Vantor.Spawning;

namespace Vantor.Modes;

/// <summary>One person after another strafes on a platform, in a cell of a grid.</summary>
public class TrackingGameController : HumanoidRoundsGameController
{
    private const float PlatformThickness = 0.5f, PlatformGap = 0.05f;

    [Authored] internal CompositeCellSpawnPositionHelper _spawnPositionHelper = null!;

    /// <summary>A platform as large as the cell is built; otherwise the fixed one is moved there.</summary>
    [Authored] internal bool _useDynamicPlatform = true;

    /// <summary>With a mesh of its own and a box collider.</summary>
    [Authored] internal MeshRenderer _dynamicPlatform = null!;
    [Authored] internal SceneObject? _staticPlatform;

    /// <summary>The fixed platform is shown only above it.</summary>
    [Authored] internal SceneObject? _platformHeightLimit;

    public override void EndGame(bool postScore) => base.EndGame(false);

    protected override void OnStarted()
    {
        RemoveGround();
        base.OnStarted();
        Bus.Listen<SingletonParameters.RequestParameters>(EventNames.VALIDATE_REAL_PARAMETERS, this, request => request.levelInfo.numberOfDraws = Draws);
    }

    protected override Vector3? PrepareGround()
    {
        if (_spawnPositionHelper.GetSpawnPosition(out var cell) is not { } position) return null;
        if (_useDynamicPlatform)
        {
            SetDynamicPlatformFromBounds(cell);
            _dynamicPlatform.Object.SetActive(true);
        }
        else
        {
            _staticPlatform!.Transform.Position = cell.Center with { Y = cell.Min.Y };
            _staticPlatform.SetActive(cell.Min.Y > _platformHeightLimit!.Transform.Position.Y);
        }
        return position;
    }

    protected override void RemoveGround()
    {
        _dynamicPlatform.Object.SetActive(false);
        if (!_useDynamicPlatform) _staticPlatform!.SetActive(false);
    }

    private void SetDynamicPlatformFromBounds(Bounds cell)
    {
        var size = cell.Size with { Y = PlatformThickness };
        var box = MeshBuilder.BuildCuboid(new Bounds(cell.Center, size), useBoundsCenter: false, stretchUV: false);
        var mesh = _dynamicPlatform.Mesh!;
        (mesh.Vertices, mesh.Indices, mesh.Normals, mesh.Texture) = (box.Vertices, box.Triangles, box.Normals, box.UVs);
        _dynamicPlatform.Require<BoxCollider>().Size = size;
        _dynamicPlatform.Transform.Position = cell.Center with { Y = cell.Min.Y - PlatformGap - PlatformThickness / 2 };
    }
}
