/*
 * Draws a fading ribbon along the places its object lately passed. Each late update advances a
 * private clock, drops marks that are too old and lays a new one once the object has moved far
 * enough; AddTo then turns neighbouring marks into ribbon pieces. Marks stay sorted from oldest to
 * newest, on which both dropping and drawing rely.
 */
using System.Numerics;

namespace Vantor.Engine;

/// <summary>The way its object has just come, fading out behind it.</summary>
public sealed class Trail : Renderer
{
    [Authored] private float _seconds = 0.5f;
    [Authored] private float _shortestStep = 0.05f;
    [Authored] private Curve _width = new(new CurveKey(0, 0.05f), new CurveKey(1, 0));
    [Authored] private Color _startColor = Color.White;
    [Authored] private Color _endColor = Color.White.WithAlpha(0);
    [Authored] private bool _isAdditive = true;
    private readonly List<Mark> _marks = [];
    private double _now;

    /// <summary>How long each place of the way can be seen.</summary>
    public float Seconds { get => _seconds; set => _seconds = value; }

    /// <summary>Width in metres, from the object (0) to the end of the trail (1).</summary>
    public Curve Width { get => _width; set => _width = value; }

    public Color StartColor { get => _startColor; set => _startColor = value; }
    public Color EndColor { get => _endColor; set => _endColor = value; }

    /// <summary>Additive blending; otherwise alpha blending.</summary>
    public bool IsAdditive { get => _isAdditive; set => _isAdditive = value; }

    public override Bounds Bounds
    {
        get
        {
            var bounds = new Bounds(Transform.Position, Vector3.Zero);
            foreach (var mark in _marks) bounds = bounds.Encapsulate(mark.Place);
            return bounds.Expand(0.2f);
        }
    }

    /// <summary>Forgets the way so far; call it after putting the object somewhere else.</summary>
    public void Clear() => _marks.Clear();

    internal override void AddTo(DrawList list)
    {
        if (_marks.Count == 0 || !list.View.Sees(Bounds)) return;
        var newest = _marks[^1];
        // Joins the object to its newest mark, which it may have left by less than a step.
        Add(list, new Mark(Transform.Position, _now), newest);
        for (var i = _marks.Count - 1; i > 0; i--)
            if (!_marks[i].IsStart) Add(list, _marks[i], _marks[i - 1]);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Without this, a ribbon would span the gap from where the object was disabled.
        Clear();
    }

    protected override void OnLateUpdate()
    {
        _now += Time.Delta;
        var faded = 0;
        while (faded < _marks.Count && _now - _marks[faded].Time > _seconds) faded++;
        _marks.RemoveRange(0, faded);
        var place = Transform.Position;
        // A resting object lays no further marks, so its trail runs out; the emptied list then
        // gets a new start at once.
        if (_marks.Count == 0 || Vector3.DistanceSquared(place, _marks[^1].Place) >= _shortestStep * _shortestStep)
            _marks.Add(new Mark(place, _now, IsStart: _marks.Count == 0));
    }

    private void Add(DrawList list, in Mark newer, in Mark older)
    {
        // Age as share of the lifetime: at 0.5 seconds, a mark 0.25 seconds old gives 0.5.
        var (start, end) = ((float)(_now - newer.Time) / _seconds, (float)(_now - older.Time) / _seconds);
        list.Ribbons.Add(new RibbonDraw(
            newer.Place, older.Place, _width.Evaluate(start) / 2, _width.Evaluate(end) / 2, TintAt(start), TintAt(end)));
    }

    private Color TintAt(float share)
    {
        var color = Color.Lerp(_startColor, _endColor, share) * Material.Color;
        // Premultiplied: white at alpha 0.5 becomes 0.5 in each channel. Under premultiplied
        // blending, an alpha of 0 then adds light without dimming what lies behind.
        return new Color(color.R * color.A, color.G * color.A, color.B * color.A, _isAdditive ? 0 : color.A);
    }

    private readonly record struct Mark(Vector3 Place, double Time, bool IsStart = false);
}
