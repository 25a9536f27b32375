using System.Numerics;
using System.Text;

namespace Vantor.Engine;

/// <summary>What may be written into a text field.</summary>
public enum TextKind { Any, WholeNumber, Number, LettersAndDigits, Name, Email, Password }

/// <summary>A single-line text input.</summary>
public sealed class TextField : Selectable
{
    private const char PasswordMark = '•';
    private const float CaretRoom = 2;

    [Authored] private string _text = "";
    [Authored] private Label? _label;
    [Authored] private Label? _placeholder;
    [Authored] private TextCaret? _marks;
    [Authored] private LayoutRect? _line;
    [Authored] private Image? _frame;
    [Authored] private int _limit;
    [Authored] private TextKind _accepts;
    [Authored] private Signal<string> _changed = new();
    [Authored] private Signal<string> _ended = new();
    [Authored] private Signal _submitted = new();
    private string _before = "";
    private float _slide;
    private int _caret;
    private int _anchor;
    private double _pressedAt = double.NegativeInfinity;
    private bool _placesCaret;

    /// <summary>Raised with each change of the text, by hand or by code.</summary>
    public Signal<string> Changed => _changed;

    /// <summary>Raised when the player has finished editing.</summary>
    public Signal<string> Ended => _ended;

    /// <summary>Raised after <see cref="Ended"/> when it was Enter that finished it.</summary>
    public Signal Submitted => _submitted;

    public string Text
    {
        get => _text;
        set
        {
            if (SetSilently(value)) _changed.Raise(_text);
        }
    }

    /// <summary>Most characters it takes; 0 sets no limit.</summary>
    public int Limit
    {
        get => _limit;
        set => _limit = Math.Max(value, 0);
    }

    public TextKind Accepts
    {
        get => _accepts;
        set
        {
            _accepts = value;
            ShowText();
        }
    }

    /// <summary>Shows the text.</summary>
    public Label? Label
    {
        get => _label;
        set
        {
            _label = value;
            ShowText();
        }
    }

    /// <summary>Shows while the field is empty.</summary>
    public Label? Placeholder
    {
        get => _placeholder;
        set
        {
            _placeholder = value;
            ShowText();
        }
    }

    /// <summary>Draws caret and selection.</summary>
    public TextCaret? Marks
    {
        get => _marks;
        set => _marks = value;
    }

    /// <summary>Holds label and caret. It slides within the widget round it when the text is too long for that.</summary>
    public LayoutRect? Line
    {
        get => _line;
        set => _line = value;
    }

    /// <summary>Shows while the player writes.</summary>
    public Image? EditingFrame
    {
        get => _frame;
        set
        {
            _frame = value;
            if (value.IsAlive()) value.Object.SetActive(IsEditing);
        }
    }

    public bool IsEditing { get; private set; }

    /// <summary>Sets the text without telling anyone; answers whether it changed.</summary>
    public bool SetSilently(string text)
    {
        text ??= "";
        if (_limit > 0 && text.Length > _limit) text = text[.._limit];
        if (text == _text) return false;
        _text = text;
        _caret = _anchor = Math.Min(_caret, text.Length);
        ShowText();
        return true;
    }

    /// <summary>Puts the caret into the field, with all of the text selected.</summary>
    public void BeginEditing()
    {
        if (IsEditing || !CanBeSelected) return;
        IsEditing = true;
        _before = _text;
        Focus.Selected = Object;
        Keyboard.TakesText = true;
        if (_frame.IsAlive()) _frame.Object.SetActive(true);
        SelectAll();
    }

    public void EndEditing(bool keeps = true)
    {
        if (!IsEditing) return;
        IsEditing = false;
        Keyboard.TakesText = false;
        if (!keeps) Text = _before;
        _anchor = _caret;
        if (_frame.IsAlive()) _frame.Object.SetActive(false);
        ShowText();
        _ended.Raise(_text);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ShowText();
    }

    protected override void OnDisabled()
    {
        EndEditing();
        base.OnDisabled();
    }

    protected override bool OnPointer(in PointerEvent e)
    {
        if (e.Kind is not (PointerEventKind.Press or PointerEventKind.Drag)) return base.OnPointer(e);
        if (e.Kind == PointerEventKind.Press)
        {
            // The click that begins selects all, even if the hand slips, and so does a double click.
            var isDouble = Time.Real - _pressedAt < Input.DoubleClickTime;
            _pressedAt = Time.Real;
            _placesCaret = IsEditing && !isDouble;
            if (IsEditing && isDouble) SelectAll();
            BeginEditing();
        }
        if (!_placesCaret || !IsEditing || !_label.IsAlive()) return true;
        _caret = Math.Min(_label.Layout.SourceAt(0, _label.Rect.ToLocal(e.Position).X - _label.LineStart), _text.Length);
        if (e.Kind == PointerEventKind.Press && !Keyboard.IsShiftDown) _anchor = _caret;
        ShowText();
        return true;
    }

    protected override bool OnFocus(in FocusEvent e)
    {
        switch (e.Kind)
        {
            case FocusEventKind.Lost:
                EndEditing();
                return true;
            case FocusEventKind.Submit when IsEditing:
                EndEditing();
                _submitted.Raise();
                return true;
            case FocusEventKind.Submit:
                BeginEditing();
                return true;
            case FocusEventKind.Cancel when IsEditing:
                EndEditing(keeps: false);
                return true;
            case FocusEventKind.Move:
                // Up and down leave the field; left and right move the caret.
                return IsEditing && e.Direction is MoveDirection.Left or MoveDirection.Right;
            default:
                return false;
        }
    }

    /// <summary>Takes what was typed in this frame.</summary>
    internal void Type(ReadOnlySpan<KeyStroke> strokes)
    {
        foreach (var stroke in strokes)
            if (stroke.Key == Key.None) Insert(stroke.Character.ToString());
            else Press(Keyboard.LetterAt(stroke.Key), stroke.WithShift, stroke.WithCommand);
    }

    private int SelectionStart => Math.Min(_caret, _anchor);

    private int SelectionEnd => Math.Max(_caret, _anchor);

    private void Press(Key key, bool withShift, bool withCommand)
    {
        switch (key)
        {
            case Key.LeftArrow:
                MoveCaret(_caret != _anchor && !withShift ? SelectionStart : Step(-1, withCommand), withShift);
                break;
            case Key.RightArrow:
                MoveCaret(_caret != _anchor && !withShift ? SelectionEnd : Step(1, withCommand), withShift);
                break;
            case Key.Home:
                MoveCaret(0, withShift);
                break;
            case Key.End:
                MoveCaret(_text.Length, withShift);
                break;
            case Key.Backspace:
                if (_caret == _anchor) _anchor = Step(-1, withCommand);
                Replace("");
                break;
            case Key.Delete:
                if (_caret == _anchor) _anchor = Step(1, withCommand);
                Replace("");
                break;
            case Key.A when withCommand:
                SelectAll();
                break;
            case Key.C or Key.X when withCommand && _caret != _anchor && _accepts != TextKind.Password:
                Clipboard.Text = _text[SelectionStart..SelectionEnd];
                if (key == Key.X) Replace("");
                break;
            case Key.V when withCommand:
                Insert(Clipboard.Text);
                break;
        }
    }

    private void SelectAll()
    {
        (_anchor, _caret) = (0, _text.Length);
        ShowText();
    }

    /// <summary>One character on, or one word; pairs of surrogates stay together.</summary>
    private int Step(int way, bool byWords)
    {
        var at = _caret;
        do
        {
            at = Math.Clamp(at + way, 0, _text.Length);
            if (at > 0 && at < _text.Length && char.IsLowSurrogate(_text[at])) at += way;
        }
        while (byWords && at > 0 && at < _text.Length && !(_text[at - 1] == ' ' && _text[at] != ' '));
        return at;
    }

    private void MoveCaret(int to, bool selects)
    {
        _caret = to;
        if (!selects) _anchor = to;
        ShowText();
    }

    private void Insert(string text)
    {
        var allowed = new StringBuilder();
        foreach (var character in text)
            if (Allows(character, SelectionStart + allowed.Length)) allowed.Append(character);
        if (allowed.Length == 0) return;
        var room = _limit > 0 ? _limit - (_text.Length - (SelectionEnd - SelectionStart)) : int.MaxValue;
        if (allowed.Length > room) allowed.Length = Math.Max(room, 0);
        Replace(allowed.ToString());
    }

    private bool Allows(char character, int at) => !char.IsControl(character) && _accepts switch
    {
        TextKind.WholeNumber => char.IsAsciiDigit(character) || (character == '-' && at == 0),
        TextKind.Number => char.IsAsciiDigit(character) || (character == '-' && at == 0) || character is '.' or ',',
        TextKind.LettersAndDigits => char.IsLetterOrDigit(character),
        TextKind.Name => char.IsLetter(character) || character is ' ' or '\'' or '-',
        TextKind.Email => char.IsLetterOrDigit(character) || "@.!#$%&'*+-/=?^_`{|}~".Contains(character),
        _ => true,
    };

    private void Replace(string text)
    {
        var start = SelectionStart;
        var changed = string.Concat(_text.AsSpan(0, start), text, _text.AsSpan(SelectionEnd));
        _caret = _anchor = start + text.Length;
        if (changed == _text)
        {
            ShowText();
            return;
        }
        _text = changed;
        ShowText();
        _changed.Raise(_text);
    }

    private void ShowText()
    {
        if (_placeholder.IsAlive()) _placeholder.Object.SetActive(_text.Length == 0 && !IsEditing);
        if (!_label.IsAlive()) return;
        _label.ShowsTags = true;
        _label.Text = _accepts == TextKind.Password ? new string(PasswordMark, _text.Length) : _text;
        if (_marks.IsAlive()) _marks.Show(_label, SelectionStart, SelectionEnd, _caret, IsEditing);
        SlideLine();
    }

    /// <summary>Keeps the caret in view, and no more room at the text's end than needed.</summary>
    private void SlideLine()
    {
        if (!_line.IsAlive() || !_label.IsAlive() || _line.Size.X <= 0) return;
        var room = _line.Size.X;
        var start = _label.LineStart;
        var (first, last) = (MathF.Min(room - CaretRoom - start - _label.Layout.Lines[0].Width, 0), MathF.Max(-start, 0));
        var caret = start + _label.Layout.PlaceOf(_caret).X;
        var slide = !IsEditing ? last : Math.Clamp(Math.Clamp(_slide, -caret, room - CaretRoom - caret), first, last);
        if (slide == _slide) return;
        _line.Offset += new Vector2(slide - _slide, 0);
        _slide = slide;
    }
}
