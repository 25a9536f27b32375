/*
 * Keeps a list of segments and a parallel list of pooled lines, where the same index means the
 * same segment in both. OnCreated fetches the pool, so segments can be added only after it has
 * run; OnDestroyed releases the pool. Adding a segment takes a line from the pool and removing one
 * returns it, while the shared settings are pushed to the lines in use whenever a property is set.
 * Two helpers that extend a line's points or copy them out stand apart from this.
 */
namespace Vantor.Foundation;

/// <summary>
/// Draws separate straight segments, each with a pooled line of its own that takes this component's width,
/// caps, facing and space. Settings of a segment that doesn't exist are ignored.
/// </summary>
public sealed class SegmentedLineRenderer : Component
{
    /// <summary>
    /// Read once, in OnCreated, to find the pool; assigning another template later does not change
    /// the pool in use.
    /// </summary>
    [Authored] internal Line _lineRendererTemplate = null!;
    [Authored] internal int _numCapVertices;
    [Authored] internal LineFacing _alignment;
    [Authored] internal float _width = 1;
    [Authored] internal bool _useWorldSpace = true;
    /// <summary>
    /// Must stay in step with _segments: entry i draws segment i.
    /// </summary>
    private readonly List<Line> _activeRenderers = [];
    private readonly List<(Vector3 Start, Vector3 End)> _segments = [];
    private GenericObjectPool.ObjectPool<Line>? _rendererPool;

    public int NumCapVertices
    {
        get => _numCapVertices;
        set
        {
            _numCapVertices = value;
            ApplyToAll();
        }
    }

    public LineFacing Alignment
    {
        get => _alignment;
        set
        {
            _alignment = value;
            ApplyToAll();
        }
    }

    /// <summary>Multiplies the width of every line.</summary>
    public float Width
    {
        get => _width;
        set
        {
            _width = value;
            ApplyToAll();
        }
    }

    public bool UseWorldSpace
    {
        get => _useWorldSpace;
        set
        {
            _useWorldSpace = value;
            ApplyToAll();
        }
    }

    public IReadOnlyList<(Vector3 Start, Vector3 End)> Segments => _segments;

    public void AddSegment((Vector3 Start, Vector3 End) segment)
    {
        _segments.Add(segment);
        var line = _rendererPool!.Get(Transform, active: true);
        line.Transform.Reset();
        // A segment added while this component is off stays hidden until OnEnabled turns the lines
        // on.
        line.Enabled = IsActiveAndEnabled;
        // The property setters reach just the lines already in use, so a new one has to be given
        // the current settings here.
        Apply(line);
        _activeRenderers.Add(line);
        // Reads the new entry from both lists, so it must come after both additions.
        UpdateSegment(_segments.Count - 1);
    }

    /// <summary>
    /// Unlike the style setters below, this throws for an index that does not exist, and so does
    /// SetSegmentPositions.
    /// </summary>
    public void UpdateSegment(int index) => _activeRenderers[index].SetPoints([_segments[index].Start, _segments[index].End]);

    public void SetSegmentPositions(int index, (Vector3 Start, Vector3 End) segment)
    {
        _segments[index] = segment;
        UpdateSegment(index);
    }

    /// <summary>Later segments move down one index.</summary>
    public void RemoveSegment(int index)
    {
        _segments.RemoveAt(index);
        // Returned while the index still finds it; after RemoveAt the same index would mean the
        // next segment's line.
        _rendererPool!.Return(_activeRenderers[index]);
        _activeRenderers.RemoveAt(index);
    }

    public void Clear()
    {
        // Runs from the end so that no index still to be visited shifts; counting up would skip
        // segments.
        for (var i = _segments.Count - 1; i >= 0; i--)
            RemoveSegment(i);
    }

    public void SetSegmentGradient(int index, Gradient gradient)
    {
        if (_activeRenderers.IsIndexValid(index))
            _activeRenderers[index].Colors = gradient;
    }

    public void SetSegmentStartColor(int index, Color color)
    {
        if (_activeRenderers.IsIndexValid(index))
            _activeRenderers[index].StartColor = color;
    }

    public void SetSegmentEndColor(int index, Color color)
    {
        if (_activeRenderers.IsIndexValid(index))
            _activeRenderers[index].EndColor = color;
    }

    public void SetSegmentColor(int index, Color color)
    {
        SetSegmentStartColor(index, color);
        SetSegmentEndColor(index, color);
    }

    public void SetSegmentStartWidth(int index, float width)
    {
        if (_activeRenderers.IsIndexValid(index))
            _activeRenderers[index].StartWidth = width;
    }

    public void SetSegmentEndWidth(int index, float width)
    {
        if (_activeRenderers.IsIndexValid(index))
            _activeRenderers[index].EndWidth = width;
    }

    public void SetSegmentWidthCurve(int index, Curve width)
    {
        if (_activeRenderers.IsIndexValid(index))
            _activeRenderers[index].Width = width;
    }

    public void SetSegmentMaterial(int index, Material material) => SetSegmentMaterials(index, [material]);

    public void SetSegmentMaterials(int index, IReadOnlyList<Material> materials)
    {
        if (_activeRenderers.IsIndexValid(index))
            _activeRenderers[index].Materials = materials;
    }

    protected override void OnCreated() => _rendererPool = GenericObjectPool.ObjectPool<Line>.GetPool(_lineRendererTemplate);

    protected override void OnEnabled() => SetLinesEnabled(true);

    protected override void OnDisabled() => SetLinesEnabled(false);

    protected override void OnDestroyed() => GenericObjectPool.ObjectPool<Line>.ReleasePool(_rendererPool);

    /// <summary>
    /// Segments and their lines are kept while the component is off, so turning it on again shows
    /// them without a rebuild.
    /// </summary>
    private void SetLinesEnabled(bool enabled)
    {
        foreach (var line in _activeRenderers)
            line.Enabled = enabled;
    }

    private void ApplyToAll()
    {
        foreach (var line in _activeRenderers)
            Apply(line);
    }

    /// <summary>
    /// Colours, materials and the widths set per segment are not assigned here; they belong to the
    /// SetSegment methods.
    /// </summary>
    private void Apply(Line line)
    {
        line.WidthScale = _width;
        line.CapVertices = _numCapVertices;
        line.Facing = _alignment;
        line.IsInWorld = _useWorldSpace;
    }
}

public static class LineRendererExtensions
{
    /// <summary>Draws the line on through more points.</summary>
    public static void AppendPositions(this Line line, IReadOnlyList<Vector3>? points)
    {
        if (points is null || points.Count == 0)
        {
            Log.Error($"Cannot append positions to the line renderer because the list is either null or empty. {line}");
            return;
        }

        // Taken before the count grows, as it is the index of the first new point: with 3 points
        // and 2 more, the new ones go to 3 and 4.
        var first = line.PointCount;
        line.PointCount += points.Count;
        for (var i = 0; i < points.Count; i++)
            line.SetPoint(first + i, points[i]);
    }

    /// <summary>So many points: the line's own first, the rest at the origin.</summary>
    public static Vector3[] GetPositions(this Line line, int newCount)
    {
        // A new array starts out as zero vectors, and the loop stops at the shorter of the two
        // counts. For a line of 3 points, a count of 5 leaves two at the origin and a count of 2
        // drops the third.
        var positions = new Vector3[newCount];
        for (var i = 0; i < Math.Min(newCount, line.PointCount); i++)
            positions[i] = line.Points[i];
        return positions;
    }
}
