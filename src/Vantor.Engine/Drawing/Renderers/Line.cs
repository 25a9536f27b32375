using System.Numerics;

namespace Vantor.Engine;

/// <summary>Which way the flat side of a line shows.</summary>
public enum LineFacing
{
    /// <summary>Towards whoever looks at it.</summary>
    View,

    /// <summary>Back along its object's z axis, so that it lies flat on a wall.</summary>
    LocalZ,
}

/// <summary>A line through points, with a width and colours that change along it.</summary>
public sealed class Line : Renderer
{
    [Authored] private List<Vector3> _points = [default, default];
    [Authored] private Curve _width = new(new CurveKey(0, 0.05f), new CurveKey(1, 0.05f));
    [Authored] private float _widthScale = 1;
    [Authored] private Color _startColor = Color.White;
    [Authored] private Color _endColor = Color.White;
    [Authored] private Gradient? _colors;
    [Authored] private LineFacing _facing;
    [Authored] private bool _isInWorld;
    [Authored] private bool _isAdditive;
    [Authored] private int _capVertices;

    /// <summary>Width in metres along the line, from 0 to 1. Its keys may be moved.</summary>
    public Curve Width { get => _width; set => _width = value; }

    /// <summary>Multiplies the width everywhere.</summary>
    public float WidthScale { get => _widthScale; set => _widthScale = value; }

    public float StartWidth { get => _width.Evaluate(0); set => _width = Curve.Linear((0, value), (1, EndWidth)); }
    public float EndWidth { get => _width.Evaluate(1); set => _width = Curve.Linear((0, StartWidth), (1, value)); }

    public Color StartColor { get => _startColor; set => (_startColor, _colors) = (value, null); }
    public Color EndColor { get => _endColor; set => (_endColor, _colors) = (value, null); }

    /// <summary>Colours along the line; while set they replace the start and end colour.</summary>
    public Gradient? Colors { get => _colors; set => _colors = value; }

    public LineFacing Facing { get => _facing; set => _facing = value; }

    /// <summary>The points are places in the world, not below its object.</summary>
    public bool IsInWorld { get => _isInWorld; set => _isInWorld = value; }

    /// <summary>Additive blending; otherwise alpha blending.</summary>
    public bool IsAdditive { get => _isAdditive; set => _isAdditive = value; }

    /// <summary>Above 0 the line goes on by half its width at both ends.</summary>
    public int CapVertices { get => _capVertices; set => _capVertices = value; }

    public IReadOnlyList<Vector3> Points => _points;

    public int PointCount
    {
        get => _points.Count;
        set
        {
            if (value < _points.Count) _points.RemoveRange(value, _points.Count - value);
            while (_points.Count < value) _points.Add(default);
        }
    }

    public override Bounds Bounds
    {
        get
        {
            if (_points.Count == 0) return new Bounds(Transform.Position, Vector3.Zero);
            var bounds = new Bounds(Place(_points[0]), Vector3.Zero);
            foreach (var point in _points) bounds = bounds.Encapsulate(Place(point));
            return bounds.Expand(_widthScale);
        }
    }

    public void SetPoint(int index, Vector3 point) => _points[index] = point;

    public void SetPoints(ReadOnlySpan<Vector3> points)
    {
        _points.Clear();
        _points.AddRange(points);
    }

    internal override void AddTo(DrawList list)
    {
        if (_points.Count < 2 || !list.View.Sees(Bounds)) return;
        var length = 0f;
        for (var i = 1; i < _points.Count; i++) length += Vector3.Distance(_points[i - 1], _points[i]);
        if (length <= 0) return;

        var (from, way) = (Place(_points[0]), 0f);
        for (var i = 1; i < _points.Count; i++)
        {
            var to = Place(_points[i]);
            var next = way + Vector3.Distance(_points[i - 1], _points[i]);
            AddSegment(list, from, to, way / length, next / length, i == 1, i == _points.Count - 1);
            (from, way) = (to, next);
        }
    }

    private void AddSegment(DrawList list, Vector3 from, Vector3 to, float start, float end, bool isFirst, bool isLast)
    {
        var along = Maths.Normalize(to - from);
        var (startHalf, endHalf) = (_width.Evaluate(start) * _widthScale / 2, _width.Evaluate(end) * _widthScale / 2);
        if (_capVertices > 0 && isFirst) from -= along * startHalf;
        if (_capVertices > 0 && isLast) to += along * endHalf;
        var (startTint, endTint) = (TintAt(start), TintAt(end));
        if (_facing == LineFacing.View)
        {
            list.Ribbons.Add(new RibbonDraw(from, to, startHalf, endHalf, startTint, endTint));
            return;
        }
        var across = Vector3.Cross(Transform.Forward, along) * Math.Max(startHalf, endHalf);
        list.Ground.Add(new SpotDraw((from + to) / 2, (to - from) / 2, across, Color.Lerp(startTint, endTint, 0.5f), new Vector2(0.98f, 0.8f)));
    }

    private Color TintAt(float share)
    {
        var color = (_colors?.Evaluate(share) ?? Color.Lerp(_startColor, _endColor, share)) * Material.Color;
        return new Color(color.R * color.A, color.G * color.A, color.B * color.A, _isAdditive ? 0 : color.A);
    }

    private Vector3 Place(Vector3 point) => _isInWorld ? point : Transform.TransformPoint(point);
}
