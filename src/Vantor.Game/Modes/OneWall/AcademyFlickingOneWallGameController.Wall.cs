/*
 * Fits the wall, and the area in which targets may spawn, to the view at the start of a session.
 * SetupLevel starts SpawnWallAfterSeconds, which after a short wait works out place and size and
 * hands them to FitPlainWall or FitSkinnedWall, as _useSkinnedWallScaler says. Both go through
 * KeepOffEdges, which sets the padding of the sampler that later draws the targets' places.
 */
using Vantor.Player;

namespace Vantor.Modes;

// How the wall is fitted to the view. One that the sampler takes as its bounds stays as it is.
public sealed partial class AcademyFlickingOneWallGameController
{
    private const string GridTexture = "_MainTex";

    /// <summary>What stays free along the edges, in sizes of the largest target.</summary>
    private const float EdgeMargin = 1.75f;

    [Authored] internal Transform _wall = null!, _wallCollision = null!;
    [Authored] internal Vector3 _wallGridTileSize = new(2);
    [Authored] internal Vector3 _wallPadding = new(0.5f, 0.5f, 2); // z: the plain wall's depth
    [Authored] internal bool _useSkinnedWallScaler;
    [Authored] internal SkinnedWallScaler? _skinnedWallScaler;
    [Authored] internal Material? _skinnedWallMaterial;
    [Authored] internal List<Billboard> _billboards = [];

    /// <summary>
    /// Targets receive this in Init, so with the skinned wall switched on a scaler must be assigned
    /// before the first wave.
    /// </summary>
    private Transform WallPivot => _useSkinnedWallScaler ? _skinnedWallScaler!.Transform : _wall;

    private IEnumerator<Wait> SpawnWallAfterSeconds(float seconds)
    {
        var sampler = _localFrameSpawnPositionHelper;
        // Only the depth along world Z counts: a distance of 20 with the sampler turned 60 degrees
        // about Y gives 10.
        var ahead = Vector3.Transform(Vector3.UnitZ * sampler.GetSpawnDistance(), sampler.Transform.Rotation).Z;
        yield return Wait.Seconds(seconds);

        var eye = Eye.Transform.Position;
        var place = eye with { Z = (sampler.IsUsingOverride ? eye.Z : 0) + ahead + 0.5f };
        var size = LargestSize;
        _wallPadding = _wallPadding with { X = size * 1.25f, Y = size * 1.25f };
        // If the skinned wall is asked for but gone, the step ends and the collision keeps its
        // authored depth.
        if (!_useSkinnedWallScaler) FitPlainWall(place, size);
        else if (_skinnedWallScaler.IsAlive()) FitSkinnedWall(_skinnedWallScaler, place, size);
        else yield break;
        _wallCollision.LocalScale = _wallCollision.LocalScale with { Z = size * 0.5f };
    }

    private void FitPlainWall(Vector3 place, float targetSize)
    {
        var sampler = _localFrameSpawnPositionHelper;
        KeepOffEdges(_wall, targetSize);
        if (sampler.IsUsingOverride)
        {
            sampler.Transform.Position = sampler.Transform.Position with { Y = place.Y };
            return;
        }
        (_wall.LocalPosition, _wall.LocalScale) = (place, sampler.Size with { Z = _wallPadding.Z });
        Tile(_wall.Object.Get<Renderer>()?.Material, sampler.Size.AsVector2());
    }

    private void FitSkinnedWall(SkinnedWallScaler wall, Vector3 place, float targetSize)
    {
        _wall.OrNone()?.Object.SetActive(false);
        wall.Transform.LocalPosition = place;
        KeepOffEdges(wall.Transform, targetSize);
        wall.SetSize(_localFrameSpawnPositionHelper.Size.AsVector2());
        foreach (var billboard in _billboards) billboard.LookatTarget = Player!.Transform;
        Tile(_skinnedWallMaterial, wall.PaddedSize);
    }

    /// <summary>Goes by the wall's scale as it was authored.</summary>
    private void KeepOffEdges(Transform wall, float targetSize)
    {
        var sampler = _localFrameSpawnPositionHelper;
        // Extents of 5 on a size of 10, a wall scale of 10 and a largest target of 1 give 0.5 * (1
        // - 0.175), about 0.41. Both callers resize the wall only afterwards, as a new scale would
        // change the share.
        var share = Vector2.One - new Vector2(EdgeMargin * targetSize) / wall.LocalScale.AsVector2();
        sampler.ScreenSizePadding = new Vector3(sampler.ScreenBounds.Extents.AsVector2() / sampler.Size.AsVector2() * share, 0);
    }

    /// <summary>
    /// Y is rounded to whole tiles, X to whole units before the division: 15.2 by 9.2 with tiles of
    /// 2 gives 7.5 by 5.
    /// </summary>
    private void Tile(Material? material, Vector2 size) =>
        material?.SetTextureScale(GridTexture, new Vector2(MathF.Round(size.X) / _wallGridTileSize.X, MathF.Round(size.Y / _wallGridTileSize.Y)));
}
