using System.Numerics;
using ImGuiNET;

namespace Vantor.Engine;

/// <summary>
/// Runs the pass of the <see cref="Gui"/> in each frame and gives it the mouse. Only runs with the developer tools have one.
/// A free pointer belongs to the window that it is over; a captured one is lent to the windows, and given back, by F1.
/// </summary>
public sealed class GuiOverlay : Module
{
    public const Key LendKey = Key.F1;

    private readonly List<Component> _components = [];
    private readonly List<Rect> _windows = [];
    private readonly List<(string Name, Vector2 Place)> _items = [];
    private readonly List<(Vector2 Place, bool IsDown)> _clicks = [];
    private GuiContext? _context;
    private bool _isMissing;
    private Vector2 _pointer;
    private Vector2 _wheel;

    /// <summary>The captured mouse moves a pointer over the windows, and the game hears nothing of it.</summary>
    public bool HasPointer { get; private set; }

    /// <summary>The texts of the last pass.</summary>
    public IEnumerable<string> Texts => _items.Select(static item => item.Name);

    /// <summary>Holds what the last pass drew; none when it drew nothing.</summary>
    internal GuiContext? Drawn { get; private set; }

    /// <summary>Those of the last pass, in pixels from the top left.</summary>
    internal IReadOnlyList<Rect> Windows => _windows;

    internal Func<GuiContext> Load { get; set; } = static () => new GuiContext();
    internal bool IsInPass { get; private set; }
    internal float Scale { get; set; } = 1;
    internal GuiTextStyle LabelStyle { get; set; } = new(16, Color.White);
    internal (string Name, int Count)? Row { get; set; }

    /// <summary>Where to point at the item with this text, in pixels from the bottom left.</summary>
    public Vector2? FindPlace(string text) =>
        _items.FindIndex(item => item.Name == text) is >= 0 and var index ? Flipped(_items[index].Place) : null;

    /// <summary>Begins the library's frame when the pass first needs it; none on a system where the library does not load.</summary>
    internal GuiContext? Open()
    {
        if (Drawn is not null || _isMissing) return Drawn;
        try
        {
            _context ??= Load();
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException or BadImageFormatException)
        {
            _isMissing = true;
            Log.Warning($"GuiOverlay >> There are no developer windows, for Dear ImGui does not load: {error.Message}");
            return null;
        }
        Feed(_context.Enter());
        _context.BeginFrame();
        return Drawn = _context;
    }

    internal void AddWindow(Rect pixels) => _windows.Add(pixels);

    internal void AddItem(string name, Vector2 pixels) => _items.Add((name, pixels));

    /// <summary>Answers whether the event is the windows' alone.</summary>
    internal bool Takes(in InputEvent input)
    {
        var point = new Vector2(input.Value.X, input.Value.Y);
        var isCaptured = Run.Input.IsPointerCaptured;
        HasPointer &= isCaptured && _windows.Count > 0;
        var isOurs = HasPointer || !isCaptured && _windows.Exists(window => window.Contains(_pointer));
        switch (input.Kind)
        {
            case InputEventKind.MousePosition:
                _pointer = Flipped(point);
                return false;
            case InputEventKind.MouseMotion when HasPointer:
                _pointer = Vector2.Clamp(_pointer + point with { Y = -point.Y }, default, new(Screen.Width - 1, Screen.Height - 1));
                return true;
            case InputEventKind.MouseWheel when isOurs:
                _wheel += point;
                return true;
            case InputEventKind.Key when (Key)input.Code == LendKey && input.Amount > 0 && isCaptured && _windows.Count > 0:
                (HasPointer, _pointer) = (!HasPointer, _windows[0].Center);
                return true;
            case InputEventKind.Key when (Key)input.Code >= Key.Mouse0:
                // Both hear of a release, whoever had the press.
                var isDown = input.Amount > 0;
                if ((Key)input.Code == Key.Mouse0 && (isOurs || !isDown)) _clicks.Add((_pointer, isDown));
                return isOurs && isDown;
            default:
                return false;
        }
    }

    protected override void OnLayout()
    {
        _windows.Clear();
        _items.Clear();
        Scenes.FindAll(_components);
        lock (GuiContext.Library)
        {
            (Drawn, IsInPass, Scale) = (null, true, 1);
            foreach (var component in _components)
                if (component.IsActiveAndEnabled) Draw(component);
            IsInPass = false;
            Drawn?.EndFrame();
        }
        _components.Clear();
        _clicks.Clear();
        _wheel = default;
    }

    protected override void OnDispose()
    {
        lock (GuiContext.Library) _context?.Dispose();
        Drawn = _context = null;
    }

    private static void Draw(Component component)
    {
        try
        {
            component.CallGui();
        }
        catch (Exception error)
        {
            Log.Error(component.ToString(), error);
        }
    }

    private void Feed(ImGuiIOPtr io)
    {
        io.DisplaySize = new Vector2(Screen.Width, Screen.Height);
        io.DeltaTime = MathF.Max(Run.Clock.UnscaledDelta, 1e-4f);
        io.MouseDrawCursor = HasPointer && Run.Input.IsPointerCaptured;
        foreach (var (place, isDown) in _clicks)
        {
            io.AddMousePosEvent(place.X, place.Y);
            io.AddMouseButtonEvent(0, isDown);
        }
        var pointer = HasPointer || !Run.Input.IsPointerCaptured ? _pointer : new Vector2(-float.MaxValue);
        io.AddMousePosEvent(pointer.X, pointer.Y);
        if (_wheel != default) io.AddMouseWheelEvent(-_wheel.X, _wheel.Y);
    }

    private static Vector2 Flipped(Vector2 pixels) => pixels with { Y = Screen.Height - pixels.Y };
}
