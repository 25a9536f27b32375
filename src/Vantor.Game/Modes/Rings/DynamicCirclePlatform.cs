/*
 * Builds and keeps a ring with collision, a drawn surface, light lines on its edges, two walls and
 * optional pillars. GeneratePlatform is the centre: it makes the objects if there are none, shapes
 * them from the current fields and then calls the smaller update methods, which setters also call
 * on their own. Those do nothing while there is no ring, so values may be set before the first
 * build. Walls and pillars hang under the ring's object, and that under this component's, so
 * moving this Transform moves them all. Pillars are borrowed from a pool, which is released on
 * destruction.
 */
using Vantor.Targets;
using PillarPool = Vantor.Foundation.GenericObjectPool.ObjectPool<Vantor.Engine.SceneObject>;

namespace Vantor.Modes;

/// <summary>
/// A ring-shaped floor round a point, with unseen low walls along both edges that keep targets on it. Nothing is there until
/// <see cref="Radius"/> or <see cref="WallHeight"/> is first set.
/// </summary>
public sealed class DynamicCirclePlatform : Component
{
    /// <summary>
    /// Collision takes the coarse shape and drawing the fine one, each in a mesh of its own. The
    /// light lines have one segment for each drawn side.
    /// </summary>
    private const int SolidSides = 32, DrawnSides = 80;
    private const float WallThickness = 0.1f, EdgeLightWidth = 0.035f, GridLines = 0.4f;

    /// <summary>It collides, but is never drawn.</summary>
    [Authored] internal bool _useStaticEnviroment;
    [Authored] internal float _radius = 20, _depth = 4, _height = 0.5f, _wallHeight = 2, _pillarDistance = 10;
    [Authored] internal Vector3 _position;
    [Authored] internal Material? _platformMaterial, _pillarMaterial;
    [Authored] internal Color _edgeLight = Color.White, _lowerEdgeLight = Color.White;
    [Authored] internal bool _usePillars;
    [Authored] internal SceneObject? _pillarPrefab;
    [Authored] internal int _wallLayer, _platformLayer, _dissolveGroup = -1;

    private readonly List<SceneObject> _pillars = [];
    private PillarPool? _pillarPool;
    private SceneObject? _platform, _platformOuterWall, _platformInnerWall;
    private MeshRenderer? _platformRenderer;
    /// <summary>
    /// GeneratePlatform picks these by index: inner top edge, outer top edge, inner lower edge.
    /// </summary>
    private Line[] _edgeLights = [];

    /// <summary>Of the centre line. Setting it rebuilds the ring.</summary>
    public float Radius
    {
        get => _radius;
        // Depth and height only store their values, so set them before this and a single rebuild
        // takes in all three.
        set
        {
            _radius = value;
            GeneratePlatform();
        }
    }

    /// <summary>The centre of the top surface.</summary>
    public Vector3 Position
    {
        get => _position;
        // Only moves what is there; no mesh is rebuilt.
        set
        {
            _position = value;
            UpdatePosition();
        }
    }

    /// <summary>From the inner edge to the outer, as of the next rebuild.</summary>
    public float PlatformDepth { get => _depth; set => _depth = value; }

    /// <summary>Its thickness, as of the next rebuild.</summary>
    public float PlatformHeight { get => _height; set => _height = value; }

    /// <summary>Along the centre line, as of the next time that they are laid.</summary>
    public float PillarDistance { get => _pillarDistance; set => _pillarDistance = value; }

    /// <summary>Above the top surface. Setting it rebuilds the ring.</summary>
    public float WallHeight
    {
        get => _wallHeight;
        set
        {
            _wallHeight = value;
            GeneratePlatform();
        }
    }

    public Material? PlatformMaterial
    {
        get => _platformMaterial;
        set
        {
            _platformMaterial = value;
            UpdatePlatformMaterial();
        }
    }

    public bool UsePillars
    {
        get => _usePillars;
        set
        {
            _usePillars = value;
            UpdatePillars();
        }
    }

    public Material? PillarMaterial
    {
        get => _pillarMaterial;
        set
        {
            _pillarMaterial = value;
            UpdatePillarMaterials();
        }
    }

    public int WallLayer
    {
        get => _wallLayer;
        set
        {
            _wallLayer = value;
            UpdateLayers();
        }
    }

    public int PlatformLayer
    {
        get => _platformLayer;
        set
        {
            _platformLayer = value;
            UpdateLayers();
        }
    }

    /// <summary>The ring opens around the targets of this group; below 0, around none.</summary>
    public int DissolveGroup
    {
        get => _dissolveGroup;
        set
        {
            _dissolveGroup = value;
            UpdatePlatformDissolveGroup();
        }
    }

    /// <summary>Whether the ring itself is drawn, until the next rebuild.</summary>
    public bool Visible
    {
        // False as long as no ring has been made.
        get => _platformRenderer.OrNone() is { Enabled: true };
        set
        {
            // Affects drawing alone: the colliders still work, and the pillars stay as they are.
            _platformRenderer.OrNone()?.Enabled = value;
            foreach (var light in _edgeLights) light.Enabled = value;
        }
    }

    public Renderer? PlatformRenderer => _platformRenderer;

    public void GeneratePlatform()
    {
        // If the ring is gone it is made anew together with its renderer and lights, so the steps
        // below can rely on them.
        if (!_platform.IsAlive()) _platform = MakePlatform();
        // Pipe takes the outer radius: a centre line of 20 with a depth of 4 gives a ring from 18
        // to 22.
        var shape = new Pipe(_radius + _depth / 2, _height, _depth, SolidSides);
        Reshape(_platform, shape);
        (shape with { Sides = DrawnSides }).WriteTo(_platformRenderer!.Mesh!, GridLines);
        // Heights count from the middle of the ring's thickness. With a height of 0.5 the top
        // surface is at 0.25, and the line's centre at 0.2675, half its width above that.
        var above = (_height + EdgeLightWidth) / 2;
        LayEdgeLight(_edgeLights[0], _radius - _depth / 2, above);
        LayEdgeLight(_edgeLights[1], _radius + _depth / 2, above);
        // Moved half a line width into the hole, so that the line is not sunk into the inner face.
        LayEdgeLight(_edgeLights[2], _radius - _depth / 2 - EdgeLightWidth / 2, -_height / 2);

        // The walls come before UpdateLayers, which would otherwise pass over walls that are not
        // made yet.
        GenerateWalls();
        UpdateLayers();
        UpdatePillars();
        UpdatePlatformDissolveGroup();
        UpdatePosition();
        // OnEnabled or OnDisabled may have run before there was a ring, so the new objects take
        // over that state here.
        Toggle(Enabled);
        Visible = !_useStaticEnviroment;
        if (!_useStaticEnviroment) UpdatePlatformMaterial();
    }

    public void GenerateWalls()
    {
        if (!_platform.IsAlive()) return;
        // Both walls stand just off the floor's edges, so they take none of its width: with a
        // radius of 20 and a depth of 4, the inner one spans 17.9 to 18 and the outer one 22 to
        // 22.1.
        Raise(_platformInnerWall = _platformInnerWall.OrNone() ?? MakeSolid("Inner wall", _platform), _radius - _depth / 2);
        Raise(_platformOuterWall = _platformOuterWall.OrNone() ?? MakeSolid("Outer wall", _platform), _radius + _depth / 2 + WallThickness);

        void Raise(SceneObject wall, float outerRadius)
        {
            Reshape(wall, new Pipe(outerRadius, _wallHeight + _height, WallThickness, SolidSides));
            // The wall is as tall as the ring's thickness and the wall height together. With 0.5
            // and 2, a middle at 1 puts it from -0.25, the ring's underside, to 2.25, which is 2
            // above the top surface.
            wall.Transform.LocalPosition = new(0, _wallHeight / 2, 0);
        }
    }

    public void UpdatePosition()
    {
        // The Transform sits in the middle of the thickness, so half of that is taken off to bring
        // the top surface to _position.
        if (_platform.IsAlive()) Transform.Position = _position - new Vector3(0, _height / 2, 0);
    }

    public void UpdatePillars()
    {
        // All go back first, as the number needed may have changed. The list holds only pillars
        // that came from the pool, so the pool exists if the loop runs at all.
        foreach (var pillar in _pillars) _pillarPool!.Return(pillar);
        _pillars.Clear();
        // The pool is asked for last, and so only if there are pillars to lay. A distance of 0
        // would make the division below meaningless.
        if (!_usePillars || !_platform.IsAlive() || _pillarDistance <= 0 || FindPillarPool() is not { } pool) return;

        // Rounded up, so that the gap along the circle does not exceed the distance asked for: a
        // radius of 20 gives 125.7 / 10 = 12.57, hence 13 pillars about 9.67 apart.
        var count = (int)MathF.Ceiling(MathF.Tau * _radius / _pillarDistance);
        for (var i = 0; i < count; i++)
        {
            var pillar = pool.Get(_platform.Transform, active: Enabled);
            // Shares of the full turn spread them evenly, with their origins at the underside of
            // the ring.
            pillar.Transform.LocalPosition = OnCircle(_radius, i / (float)count, -_height / 2);
            _pillars.Add(pillar);
        }
        UpdatePillarMaterials();
    }

    public void UpdatePillarMaterials()
    {
        // With none set, the pillars keep the material they have.
        if (_pillarMaterial is null) return;
        foreach (var pillar in _pillars)
            if (pillar.Get<Renderer>() is { } renderer && renderer.Material != _pillarMaterial) renderer.Material = _pillarMaterial;
    }

    public void UpdatePlatformMaterial()
    {
        if (_platformMaterial is not null) _platformRenderer.OrNone()?.Material = _platformMaterial;
    }

    public void UpdateLayers()
    {
        _platformInnerWall.OrNone()?.Layer = _wallLayer;
        _platformOuterWall.OrNone()?.Layer = _wallLayer;
        _platform.OrNone()?.Layer = _platformLayer;
    }

    public void UpdatePlatformDissolveGroup()
    {
        // The component is added for the first group of 0 or more and used again for later ones.
        if (_dissolveGroup >= 0 && _platform.IsAlive())
            (_platform.Get<DissolveMaterial>() ?? _platform.Add<DissolveMaterial>()).DissolveGroup = _dissolveGroup;
    }

    /// <summary>Shows or hides the ring with its walls and pillars.</summary>
    public void Toggle(bool active)
    {
        // Each pillar has an active state of its own, given when it left the pool, so switching
        // the ring alone would not be enough to show one that was taken while this was disabled.
        foreach (var pillar in _pillars) pillar.SetActive(active);
        _platform.OrNone()?.SetActive(active);
    }

    protected override void OnCreated()
    {
        // Gets the pool ahead of the first build. If pillars are turned on later, UpdatePillars
        // gets it then.
        if (_usePillars) FindPillarPool();
    }

    protected override void OnEnabled() => Toggle(true);

    protected override void OnDisabled() => Toggle(false);

    protected override void OnDestroyed() => PillarPool.ReleasePool(_pillarPool);

    /// <summary>
    /// Kept once found; while the result is null, the next call asks again.
    /// </summary>
    private PillarPool? FindPillarPool() => _pillarPool ??= PillarPool.GetPool(_pillarPrefab, refillCount: 10, startingCapacity: 1);

    private SceneObject MakePlatform()
    {
        var platform = MakeSolid("Ring", Object);
        platform.Tag = Tags.Floor;
        _platformRenderer = platform.Add<MeshRenderer>(static renderer => renderer.Mesh = new Mesh { Name = "Ring" });
        _edgeLights = [AddLight(_edgeLight), AddLight(_edgeLight), AddLight(_lowerEdgeLight)];
        return platform;

        Line AddLight(Color color) => platform.Add<Line>(line =>
            (line.PointCount, line.StartColor, line.EndColor, line.StartWidth, line.EndWidth) = (DrawnSides + 1, color, color, EdgeLightWidth, EdgeLightWidth));
    }

    /// <summary>It has no surface material: the marks of shots would stay in the air when the ring goes.</summary>
    private static SceneObject MakeSolid(string name, SceneObject parent)
    {
        var solid = parent.Child(name);
        solid.Add<MeshCollider>(collider => collider.Mesh = new Mesh { Name = name });
        return solid;
    }

    private void LayEdgeLight(Line line, float radius, float height)
    {
        // The end is included: the last turn is 80 / 80 = 1, which falls on the first point and
        // closes the circle. MakePlatform allows for it with a PointCount of DrawnSides + 1.
        for (var i = 0; i <= DrawnSides; i++) line.SetPoint(i, OnCircle(radius, i / (float)DrawnSides, height));
    }

    private static void Reshape(SceneObject solid, Pipe shape)
    {
        // Works only on what MakeSolid made, since that gives the collider the mesh that is
        // written into here.
        var collider = solid.Get<MeshCollider>()!;
        collider.Mesh = shape.WriteTo(collider.Mesh!);
    }

    /// <param name="turn">A share of the whole way round, from +z.</param>
    private static Vector3 OnCircle(float radius, float turn, float height)
    {
        // Sine goes to x and cosine to z, so a turn of 0 gives (0, height, radius) and a turn of
        // 0.25 gives (radius, height, 0).
        var (sine, cosine) = MathF.SinCos(MathF.Tau * turn);
        return new(sine * radius, height, cosine * radius);
    }
}
