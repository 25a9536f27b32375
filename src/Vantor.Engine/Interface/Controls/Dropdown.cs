using System.Numerics;

namespace Vantor.Engine;

/// <summary>One choice of a dropdown.</summary>
public sealed record DropdownOption(string Text, Sprite? Image = null);

/// <summary>
/// Chooses one of several options from a list that opens below it. The open list is an object named
/// "Dropdown List"; its child 1 is the view, whose first child holds the template of an entry and then the entries.
/// </summary>
public sealed class Dropdown : Selectable
{
    public const string ListName = "Dropdown List";
    private const float ListGap = 4;
    private const int MostInView = 6;

    [Authored] private List<DropdownOption> _options = [];
    [Authored] private int _value;
    [Authored] private Label? _caption;
    [Authored] private LayoutRect? _template;
    [Authored] private Image? _arrow;
    [Authored] private Signal<int> _changed = new();
    private SceneObject? _list, _revealed;

    /// <summary>Raised with the number of the option whenever the choice changes, by hand or by code.</summary>
    public Signal<int> Changed => _changed;

    public IReadOnlyList<DropdownOption> Options
    {
        get => _options;
        set
        {
            _options = [.. value];
            _value = Math.Clamp(_value, 0, Math.Max(_options.Count - 1, 0));
            ShowValue();
        }
    }

    /// <summary>Number of the chosen option.</summary>
    public int Value
    {
        get => _value;
        set
        {
            if (SetSilently(value)) _changed.Raise(_value);
        }
    }

    /// <summary>Shows the chosen option while the list is closed.</summary>
    public Label? Caption
    {
        get => _caption;
        set
        {
            _caption = value;
            ShowValue();
        }
    }

    /// <summary>
    /// The sleeping object that open lists are copied from: a view as its child 1, in it the content, in that one
    /// entry, whose child 0 marks the chosen one, child 1 shows the image and child 2 the text.
    /// </summary>
    public LayoutRect? Template
    {
        get => _template;
        set => _template = value;
    }

    /// <summary>Points down, and up while the list is open.</summary>
    public Image? Arrow
    {
        get => _arrow;
        set => _arrow = value;
    }

    public bool IsOpen => _list.IsAlive();

    /// <summary>Chooses without telling anyone; answers whether the choice changed.</summary>
    public bool SetSilently(int value)
    {
        value = Math.Clamp(value, 0, Math.Max(_options.Count - 1, 0));
        if (value == _value) return false;
        _value = value;
        ShowValue();
        return true;
    }

    public void Open()
    {
        if (IsOpen || !_template.IsAlive() || !CanBeSelected || _options.Count == 0) return;
        _list = _template.Object.Copy(Object);
        _list.Name = ListName;
        _list.SetActive(true);
        FillList(_list);
        PlaceList(LayoutRect.Of(_list)!);
        ShowOpen(true);
    }

    public void Close()
    {
        if (!_list.IsAlive()) return;
        var hadFocus = Focus.Selected is { } selected && selected.Transform.IsChildOf(_list.Transform);
        // Switched off at once, for it goes only at the end of the frame.
        _list.SetActive(false);
        _list.Transform.SetParent((Transform?)null, false);
        _list.Destroy();
        _list = null;
        ShowOpen(false);
        if (hadFocus) Focus.Selected = Object;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ShowValue();
    }

    // Keys and gamepad may reach an entry that is out of view.
    protected override void OnUpdate()
    {
        if (!_list.IsAlive() || !Focus.IsShown || Focus.Selected is not { } entry || entry == _revealed) return;
        if (!entry.Transform.IsChildOf(_list.Transform) || LayoutRect.Of(entry) is not { } place || !Interface.Current.Shown.IsShown(place)) return;
        _revealed = entry;
        _list.Transform[1].Object.Get<ScrollView>()?.Reveal(place);
    }

    protected override void OnDisabled()
    {
        Close();
        base.OnDisabled();
    }

    protected override bool OnPointer(in PointerEvent e)
    {
        if (e.Kind == PointerEventKind.Click) Flip();
        return base.OnPointer(e);
    }

    protected override bool OnFocus(in FocusEvent e)
    {
        switch (e.Kind)
        {
            case FocusEventKind.Submit:
                Flip();
                return true;
            case FocusEventKind.Cancel when IsOpen:
                Close();
                return true;
            default:
                return false;
        }
    }

    private void Flip()
    {
        if (IsOpen) Close();
        else Open();
    }

    private void Choose(int index)
    {
        Close();
        Value = index;
    }

    private void FillList(SceneObject list)
    {
        if (list.Transform[0].Object.Get<Button>() is { } outside) outside.Clicked.Add(Close);
        var content = list.Transform[1][0];
        var template = content[0].Object;
        template.SetActive(false);
        for (var i = 0; i < _options.Count; i++)
        {
            var index = i;
            var entry = template.Copy(content.Object);
            entry.Name = _options[i].Text;
            entry.SetActive(true);
            entry.Transform[0].Object.SetActive(i == _value);
            if (entry.Transform[1].Object.Get<Image>() is { } image)
            {
                image.Sprite = _options[i].Image;
                image.Object.SetActive(_options[i].Image is not null);
            }
            if (entry.Transform[2].Object.Get<Label>() is { } label) label.Text = _options[i].Text;
            if (entry.Get<Toggle>() is { } toggle) toggle.SetSilently(i == _value);
            if (entry.Get<Button>() is not { } button) continue;
            button.Clicked.Add(() => Choose(index));
            if (i == _value) Focus.Selected = entry;
        }
    }

    /// <summary>Hangs the list below the dropdown, or above it where the window ends.</summary>
    private void PlaceList(LayoutRect list)
    {
        var view = LayoutRect.Of(list.Transform[1].Object)!;
        var entries = view.ContentHeight(Rect.Size.X);
        var most = entries * Math.Min(MostInView, _options.Count) / _options.Count;
        list.FillWidth().Height(most);
        var opensDown = Rect.ScreenRect.Y - (most + ListGap) * Canvas.ScaleFor(Interface.Current.Size) >= 0;
        list.AnchorMin = list.AnchorMin with { Y = opensDown ? 0 : 1 };
        list.AnchorMax = list.AnchorMax with { Y = opensDown ? 0 : 1 };
        list.Pivot = list.Pivot with { Y = opensDown ? 1 : 0 };
        list.Offset = new Vector2(list.Offset.X, opensDown ? -ListGap : ListGap);
    }

    private void ShowOpen(bool isOpen)
    {
        PosedState = isOpen ? ControlState.Highlighted : null;
        if (_arrow.IsAlive()) _arrow.Transform.LocalScale = new Vector3(1, isOpen ? -1 : 1, 1);
    }

    private void ShowValue()
    {
        if (_caption.IsAlive()) _caption.Text = _value < _options.Count ? _options[_value].Text : "";
    }
}
