using System.Numerics;

namespace Vantor.Engine;

/// <summary>A window onto something larger, moved by wheel, finger and bars.</summary>
public sealed class ScrollView : LayoutGroup, IPointerTarget
{
    private const float UnitsPerNotch = 72;

    /// <summary>How fast a started movement reaches its goal, and how fast a flick dies away.</summary>
    private const float Pull = 18, Friction = 5;

    private const float FocusMargin = 16;

    [Authored] private bool _isHorizontal;
    [Authored] private bool _isVertical = true;
    [Authored] private LayoutRect? _content;
    [Authored] private ScrollBar? _horizontalBar;
    [Authored] private ScrollBar? _verticalBar;
    private Vector2 _place;
    private Vector2 _goal;
    private Vector2 _speed;
    private Vector2 _room;
    private bool _isHeld;

    public bool IsHorizontal
    {
        get => _isHorizontal;
        set => _isHorizontal = value;
    }

    public bool IsVertical
    {
        get => _isVertical;
        set => _isVertical = value;
    }

    /// <summary>What is scrolled; the first widget within the view unless set.</summary>
    public LayoutRect? Content
    {
        get => _content;
        set
        {
            _content = value;
            Rect.Invalidate();
        }
    }

    public ScrollBar? HorizontalBar
    {
        get => _horizontalBar;
        set
        {
            _horizontalBar = value;
            if (value.IsAlive()) value.Changed.Bind(this, static (view, share) => view.Position = view.Position with { X = share });
        }
    }

    public ScrollBar? VerticalBar
    {
        get => _verticalBar;
        set
        {
            _verticalBar = value;
            if (value.IsAlive()) value.Changed.Bind(this, static (view, share) => view.Position = view.Position with { Y = share });
        }
    }

    /// <summary>What is in view, 0 to 1 from the left and from the bottom: (0, 1) is the beginning.</summary>
    public Vector2 Position
    {
        get => new(_room.X > 0 ? _place.X / _room.X : 0, _room.Y > 0 ? 1 - _place.Y / _room.Y : 1);
        set => JumpTo(new Vector2(Maths.Clamp01(value.X) * _room.X, (1 - Maths.Clamp01(value.Y)) * _room.Y));
    }

    internal override float ContentWidth => (FindContent()?.WantedWidth ?? 0) + Padding.Width;

    internal override float ContentHeight(float width) =>
        (FindContent()?.WantedHeight(width - Padding.Width) ?? 0) + Padding.Height;

    /// <summary>Moves as little as needed to have a widget of the content in view.</summary>
    public void Reveal(LayoutRect widget)
    {
        if (!_content.IsAlive()) return;
        var view = Rect.ScreenRect;
        var target = widget.ScreenRect;
        var scale = Canvas.ScaleFor(Interface.Current.Size);
        var margin = FocusMargin * scale;
        var up = MathF.Max(target.Top + margin - view.Top, 0);
        var down = MathF.Max(view.Y - target.Y + margin, 0);
        var left = MathF.Max(view.X - target.X + margin, 0);
        var right = MathF.Max(target.Right + margin - view.Right, 0);
        _speed = Vector2.Zero;
        _goal = Clamp(_place + new Vector2(left > 0 ? -left : right, up > 0 ? -up : down) / scale);
    }

    bool IPointerTarget.OnPointer(in PointerEvent e)
    {
        switch (e.Kind)
        {
            case PointerEventKind.Scroll when _room != Vector2.Zero:
                var turn = e.Movement;
                if (!_isVertical && turn.X == 0) turn.X = -turn.Y;
                _speed = Vector2.Zero;
                _goal = Clamp(_goal + new Vector2(turn.X, -turn.Y) * UnitsPerNotch);
                return true;
            case PointerEventKind.Drag when _room != Vector2.Zero:
                var movement = new Vector2(-e.Movement.X, e.Movement.Y) / Canvas.ScaleFor(Interface.Current.Size);
                var before = _place;
                JumpTo(Clamp(_place + movement));
                var delta = Time.UnscaledDelta;
                if (delta > 0) _speed = Vector2.Lerp(_speed, (_place - before) / delta, 0.5f);
                _isHeld = true;
                return true;
            case PointerEventKind.Release:
                _isHeld = false;
                return true;
            default:
                return false;
        }
    }

    internal override void Arrange(Vector2 size)
    {
        if (FindContent() is not { } content) return;
        var view = size - new Vector2(Padding.Width, Padding.Height);
        var width = _isHorizontal ? MathF.Max(content.WantedWidth, view.X) : view.X;
        var height = _isVertical ? MathF.Max(content.WantedHeight(width), view.Y) : view.Y;
        _room = new Vector2(width, height) - view;
        _place = Clamp(_place);
        _goal = Clamp(_goal);
        content.PlaceAt(new Vector2(Padding.Left, Padding.Top) - _place, new Vector2(width, height), size, Rect.Pivot);
        if (_horizontalBar.IsAlive()) _horizontalBar.Show(Position.X, view.X / width);
        if (_verticalBar.IsAlive()) _verticalBar.Show(Position.Y, view.Y / height);
    }

    private LayoutRect? FindContent()
    {
        if (_content.IsAlive()) return _content;
        FindItems();
        return _content = Items.Count > 0 ? Items[0] : null;
    }

    protected override void OnUpdate()
    {
        if (_isHeld) return;
        var seconds = Time.UnscaledDelta;
        if (_speed.LengthSquared() > 25)
        {
            _speed *= MathF.Exp(-Friction * seconds);
            JumpTo(Clamp(_place + _speed * seconds));
        }
        else if (_place != _goal)
        {
            var next = Vector2.Lerp(_place, _goal, 1 - MathF.Exp(-Pull * seconds));
            _place = Vector2.Distance(next, _goal) < 0.3f ? _goal : next;
            Rect.Invalidate();
        }
    }

    private void JumpTo(Vector2 place)
    {
        _goal = place;
        if (_place == place) return;
        _place = place;
        Rect.Invalidate();
    }

    private Vector2 Clamp(Vector2 place) => Vector2.Clamp(place, Vector2.Zero, Vector2.Max(_room, Vector2.Zero));
}
