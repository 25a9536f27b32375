/*
 * Builds, places, colours and removes the platforms that the rest of the class moves. BuildBridge
 * and ResetBridge first clear the old ones, then generate new ones under the bridge, note where
 * they belong and let PlacePlatforms put them there. GeneratePlatform either copies authored
 * objects or assembles a deck and two borders from boxes. Both builders leave the bridge
 * uncoupled, so SetTarget has to follow BuildBridge before anything moves. The noted places stay
 * in use afterwards, because Recenter calls PlacePlatforms again.
 */
namespace Vantor.Modes;

// How the platforms are made: of generated boxes, or of copies of authored objects.
public sealed partial class BridgeManager
{
    private const string TargetPlatformName = "PB_Platform_Target", PlayerPlatformName = "PB_Platform_Player", BorderSuffix = "_Border";
    private const float RailDrop = 0.5f, StaticBorderOffset = 2;

    private static readonly Color _rimTint = new(1.2f, 1.2f, 1.2f), _deckRimTint = new(2.2f, 2.2f, 2.2f), _sideTint = new(0.62f, 0.62f, 0.66f);

    [Authored] internal Vector3 _bridgeDimensions = new(5, 0.1f, 10); // of a platform: width, thickness, depth
    [Authored] internal float _bridgeBorderSize = 0.25f; // both borders' share of the width
    [Authored] internal float _playerOverlapTolerance; // how far the player may hang over a border, in radii of their body
    [Authored] internal string _bridgeTag = Tags.Environment;
    [Authored] internal int _bridgeLayer = GameLayers.Floor;
    [Authored] internal Material? _innerBridgeMaterial, _outerBridgeMaterial;
    [Authored] internal float _rimWidth; // of a line round the top of each generated box; 0: none

    [Authored] internal bool _useStaticMeshBridge;
    [Authored] internal SceneObject? _bridgeCenterObject, _bridgeLeftObject, _bridgeRightObject;
    [Authored] internal Vector3 _bridgeCenterObjectScale = new(15, 1, 4), _bridgeSideObjectScale = new(1.5f, 1, 4); // their sizes
    [Authored] internal Transform? _targetRail, _playerRail;

    /// <summary>
    /// Meshes by box size. They outlast the platforms, so a rebuild with the same dimensions needs
    /// no new ones.
    /// </summary>
    private readonly Dictionary<Vector3, Mesh> _boxes = [];
    private Vector3 _targetPlace, _playerPlace; // where the platforms were built

    /// <summary>Builds both platforms anew, with the middle of the target's surface at a point.</summary>
    public void BuildBridge(Vector3 targetPosition, Vector3 dimensions, float? borderSize = null)
    {
        RemovePlatforms();
        // Without a share the present one stays. At the upper limit of 0.5 the deck keeps half the
        // width and each border gets a quarter.
        if (borderSize is { } share) _bridgeBorderSize = Math.Clamp(share, 0, 0.5f);
        _bridgeDimensions = dimensions;
        _lookat = Object.Child("Lookat").Transform;

        _targetPlatform = GeneratePlatform(dimensions, TargetPlatformName);
        _playerPlatform = GeneratePlatform(dimensions, PlayerPlatformName);
        // The point is on the surface but a platform is placed by its centre, half a thickness
        // lower: for (2, 1, 10) and a thickness of 0.5 that is (2, 0.75, 10), and (2, 0.75, -10)
        // for the player's.
        _targetPlace = targetPosition - Vector3.UnitY * (dimensions.Y / 2);
        _playerPlace = _targetPlace with { Z = -_targetPlace.Z };
        PlacePlatforms();
        SwitchMode(BridgeMode.NONE);
    }

    /// <summary>Leaves one platform, under the player.</summary>
    public void ResetBridge(Vector3 dimensions)
    {
        // With no target platform the bridge stays at rest until BuildBridge and SetTarget, and
        // Recolor leaves the borders in the colour of their material.
        RemovePlatforms();
        _playerPlatform = GeneratePlatform(dimensions, PlayerPlatformName);
        _playerPlace = _player.Transform.Position - Vector3.UnitY * (dimensions.Y / 2);
        PlacePlatforms();
        SwitchMode(BridgeMode.NONE);
    }

    /// <summary>One platform below the bridge, with its two borders as children.</summary>
    public Transform GeneratePlatform(Vector3 dimensions, string name) =>
        (_useStaticMeshBridge ? CopyPlatform(dimensions, name) : BuildPlatform(dimensions, name)).Transform;

    private void RemovePlatforms()
    {
        // Keeps OnLateUpdate from reaching for platforms that are gone.
        _isBridgeReady = false;
        foreach (var part in (ReadOnlySpan<Transform?>)[_targetPlatform, _playerPlatform, _lookat])
        {
            if (!part.IsAlive()) continue;
            part.Object.SetActive(false); // out of the way at once
            part.Object.Destroy();
        }
        _targetPlatform = _playerPlatform = _lookat = null;

        // The pivot has to lie between the new platforms.
        Transform.SetPositionAndRotation(_initPosition, Quaternion.Identity);
    }

    private void PlacePlatforms()
    {
        Place(_targetPlatform, _targetRail, _targetPlace);
        Place(_playerPlatform, _playerRail, _playerPlace);

        void Place(Transform? platform, Transform? rail, Vector3 place)
        {
            platform.OrNone()?.SetPositionAndRotation(place, Quaternion.Identity);
            if (!_useStaticMeshBridge || !rail.IsAlive()) return;
            // A rail shows only with its platform, so after ResetBridge the target's is hidden.
            rail.Object.SetActive(platform.IsAlive());
            rail.Position = place - Vector3.UnitY * RailDrop;
        }
    }

    private SceneObject BuildPlatform(Vector3 dimensions, string name)
    {
        // A width of 5 with a share of 0.25 gives a deck of 3.75 and two borders of 0.625, which
        // add up to 5 again.
        var inner = dimensions with { X = dimensions.X * (1 - _bridgeBorderSize) };
        var border = dimensions with { X = dimensions.X * _bridgeBorderSize / 2 };
        // How much narrower a border's collider is than its box. At tolerance 0 it is the radius
        // of the player's body, at 1 nothing, so the player can stand further out. It is capped at
        // the border's width, or the collider's size would turn negative.
        var trim = MathF.Min(_player.MovementController.Width / 2 * MathF.Abs(_playerOverlapTolerance - 1), border.X);

        var platform = AddBox(Object, name, inner, _innerBridgeMaterial, isDeck: true);
        platform.Add<BoxCollider>(box => box.Size = inner);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            var edge = AddBox(platform, name + BorderSuffix, border, _outerBridgeMaterial, isDeck: false);
            edge.Transform.LocalPosition = Vector3.UnitX * (side * (inner.X + border.X) / 2);
            // Moving the centre inwards by half the trim keeps the inner edge against the deck and
            // takes the whole trim from the outside. With a border of 0.625 and a trim of 0.5, the
            // innermost 0.125 carries the player.
            edge.Add<BoxCollider>(box => (box.Size, box.Center) = (border with { X = border.X - trim }, Vector3.UnitX * (-side * trim / 2)));
        }
        return platform;
    }

    private SceneObject AddBox(SceneObject parent, string name, Vector3 size, Material? material, bool isDeck)
    {
        var box = Mark(parent.Child(name), name);
        // Without a material the box is invisible, but the caller still gives it a collider.
        if (material is null) return box;
        if (!_boxes.TryGetValue(size, out var mesh)) _boxes[size] = mesh = BuildBox(size, isDeck);
        box.Add<MeshRenderer>(renderer => (renderer.Mesh, renderer.Material) = (mesh, material));
        if (_rimWidth <= 0) return box;

        // The lines lie a quarter of their width above the top: with a thickness of 0.5 and a rim
        // of 0.04 at 0.26, not in the face at 0.25.
        var (x, y, z) = (size.X / 2, size.Y / 2 + _rimWidth / 4, size.Z / 2);
        var bottom = -size.Y / 2;
        AddLine(_sideTint, [new(-x, y, -z), new(-x, bottom, -z), new(x, bottom, -z), new(x, y, -z)]);
        if (isDeck)
        {
            // The deck gets lines at its two ends only, because its long sides meet the borders. A
            // border gets a closed loop, whose first point is repeated at the end.
            foreach (var end in (ReadOnlySpan<float>)[-z, z]) AddLine(_deckRimTint, [new(-x, y, end), new(x, y, end)]);
            return box;
        }
        AddLine(_rimTint, [new(x, y, -z), new(x, y, z), new(-x, y, z), new(-x, y, -z), new(x, y, -z)]);
        return box;

        void AddLine(Color tint, Vector3[] points) => box.Add<Line>(line =>
        {
            line.SetPoints(points);
            (line.Material, line.StartWidth, line.EndWidth, line.StartColor, line.EndColor) = (material, _rimWidth, _rimWidth, tint, tint);
        });
    }

    /// <summary>Its sides are darker than its top, so that it has a shape also in an unlit material.</summary>
    /// <param name="hasGrid">On its top, by which a player sees their own steps.</param>
    internal static Mesh BuildBox(Vector3 size, bool hasGrid)
    {
        var box = new MeshBuilder();
        // The top is left out here, as it is added below with its own colour and grid.
        foreach (var normal in Utils.Compass.Where(static normal => normal.Y <= 0))
        {
            // Shifting the components round turns an axis into one at right angles to it: (1, 0,
            // 0) gives (0, 1, 0). Their cross product is the third axis, so each panel spans half
            // the size both ways from its middle.
            var along = new Vector3(normal.Z, normal.X, normal.Y);
            box.Of(_sideTint, gloss: 0, tint: 1).AddPanel(normal * size / 2, along * size / 2, Vector3.Cross(along, normal) * size / 2);
        }
        var corner = new Vector3(-size.X, size.Y, -size.Z) / 2;
        // The texture starts at the corner's own coordinates plus a half, so the grid is laid out
        // from the middle of the deck and not from a corner that moves with the size.
        box.Of(Color.White, gloss: 0, tint: 1, lines: hasGrid ? 0.45f : 0)
            .AddSheet(corner, Vector3.UnitX, Vector3.UnitZ, [0, size.X], [0, size.Z], Vector3.UnitY, textureCorner: new(corner.X + 0.5f, corner.Z + 0.5f));
        return box.Build("Platform");
    }

    private SceneObject CopyPlatform(Vector3 dimensions, string name)
    {
        var platform = Mark(_bridgeCenterObject!.Copy(Object), name);
        // The authored size is divided out: (5, 0.5, 6) over (15, 1, 4) gives a scale of (1/3,
        // 0.5, 1.5). The texture is repeated by the same factor across the width, so that it isn't
        // squeezed.
        var scale = platform.Transform.LocalScale = dimensions / _bridgeCenterObjectScale;
        foreach (var material in platform.Get<Renderer>()?.Materials ?? []) material.SetTextureScale("_MainTex", new Vector2(scale.X, 1));
        // For copied platforms the share only decides whether there are borders; it doesn't set
        // their width.
        if (_bridgeBorderSize <= 0) return platform;

        AddBorder(_bridgeLeftObject!, -StaticBorderOffset);
        AddBorder(_bridgeRightObject!, StaticBorderOffset);
        return platform;

        // The offset is local to the platform, whose scale applies to it: 2 at a scale of 1/3 is
        // 2/3 of a unit.
        void AddBorder(SceneObject template, float x) => Mark(template.Copy(platform), name + BorderSuffix).Transform
            .SetLocal(Vector3.UnitX * x, Quaternion.Identity, new Vector3(1, dimensions.Y, dimensions.Z / _bridgeSideObjectScale.Z));
    }

    private SceneObject Mark(SceneObject part, string name)
    {
        (part.Name, part.Tag, part.Layer) = (name, _bridgeTag, _bridgeLayer);
        // A copy has to show even if its template is switched off in the scene.
        part.SetActive(true);
        return part;
    }

    private void Recolor(Color color)
    {
        if (_useStaticMeshBridge || !_targetPlatform.IsAlive()) return;
        // BuildBridge makes both platforms, so a living target platform means there is one for the
        // player too. Only the children are visited, so the decks keep their colour.
        foreach (var platform in (ReadOnlySpan<Transform>)[_targetPlatform, _playerPlatform!])
            foreach (var border in platform)
                foreach (var renderer in border.Object.GetAllInChildren<Renderer>())
                    renderer.OwnMaterial().Color = color;
    }
}
