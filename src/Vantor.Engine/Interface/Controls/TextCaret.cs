using System.Numerics;

namespace Vantor.Engine;

/// <summary>Caret and selection of a text field, drawn over the same area as its label.</summary>
public sealed class TextCaret : Graphic
{
    private const double BlinkTime = 0.53;

    [Authored] private Color _selectionColor = new(0.29f, 0.33f, 0.51f);
    private Label? _label;
    private int _from, _to, _caret;
    private bool _isWriting;
    private double _shownAt;
    private bool _isCaretOn;

    public Color SelectionColor
    {
        get => _selectionColor;
        set => Change(ref _selectionColor, value);
    }

    internal void Show(Label label, int from, int to, int caret, bool isWriting)
    {
        (_label, _from, _to, _caret, _isWriting) = (label, from, to, caret, isWriting);
        _shownAt = Time.Real;
        _isCaretOn = true;
        Changed();
    }

    /// <summary>Lets the caret blink; it stays on while the player is typing.</summary>
    internal void Blink()
    {
        var isOn = (Time.Real - _shownAt) % (BlinkTime * 2) < BlinkTime;
        if (isOn == _isCaretOn) return;
        _isCaretOn = isOn;
        Changed();
    }

    protected internal override void Draw(Painter painter, Vector2 size)
    {
        if (!_isWriting || !_label.IsAlive()) return;
        var start = _label.LineStart;
        var height = _label.FontSize * 1.3f;
        var top = (size.Y - height) / 2;
        if (_from != _to)
        {
            var from = start + _label.Layout.PlaceOf(_from).X;
            painter.Fill(new Rect(from, top, start + _label.Layout.PlaceOf(_to).X - from, height), _selectionColor, 2);
        }
        else if (_isCaretOn) painter.Fill(new Rect(start + _label.Layout.PlaceOf(_caret).X, top, 2, height), Color);
    }
}
