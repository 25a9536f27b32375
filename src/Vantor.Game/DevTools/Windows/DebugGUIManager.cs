/*
 * Creates the windows by reflection and shows them as a menu redrawn in OnGui. DrawWindow runs
 * inside the list's window and sets _activeWindow, which is then drawn beside the list in the same
 * pass. The instances are kept until OnDestroyed disposes them, which lets them drop their bus
 * listeners.
 */
using System.Reflection;

namespace Vantor.Tools.Runtime.Debug;

/// <summary>The developer menu: a list of windows, and the chosen one beside it. Without the developer tools it removes itself.</summary>
public sealed class DebugGUIManager : Component
{
    internal DebugGUIWindow[] _windows = [];
    private DebugGUIWindow? _activeWindow;
    private Rect _windowRect = new(20, 20, 120, 50);
    [Authored] internal int _windowId = 10000;
    [Authored] internal float _scale = 1.5f;
    private Rect _secondWindowRect;
    private GuiWindowStyle? _windowStyle;
    [Authored] internal int _edgePadding = 20, _windowPadding = 10; // pixels

    public static List<Type> FindAllDerivedTypes<T>() => FindAllDerivedTypes<T>(typeof(T).Assembly);

    public static List<Type> FindAllDerivedTypes<T>(Assembly assembly) =>
        [.. assembly.GetTypes().Where(static type => type != typeof(T) && typeof(T).IsAssignableFrom(type))];

    public static Camera GetMainCamera() => Camera.Main.OrNone() ?? throw new ArgumentNullException("mainCamera");

    /// <summary>The content of the list.</summary>
    public void DrawWindow(int id)
    {
        foreach (var window in _windows)
            if (Gui.Button(window.Title)) _activeWindow = window;
        if (Gui.Button("None")) _activeWindow = null;
    }

    protected override void OnCreated()
    {
        // A window class in the same assembly is listed without being registered. It must be
        // concrete and have a public parameterless constructor, or CreateInstance throws.
        if (!Run.Current.Options.IsDeveloper) Destroy();
        else _windows = [.. FindAllDerivedTypes<DebugGUIWindow>().Select(static type => (DebugGUIWindow)Activator.CreateInstance(type)!)];
    }

    protected override void OnDestroyed()
    {
        foreach (var window in _windows) window.Dispose();
    }

    protected override void OnGui()
    {
        // Put back in the finally block, so that a window that throws does not leave other GUI
        // scaled.
        var former = Gui.Scale;
        Gui.Scale = _scale;
        try
        {
            // Padding is in pixels and is divided by the scale: 20 at 1.5 gives about 13.3 units.
            _windowRect = Gui.Window(_windowId, new Rect(new Vector2(_edgePadding / _scale), _windowRect.Size), DrawWindow, "Debug Menus");
            if (_activeWindow is { } window) DrawBesideList(window);
        }
        finally
        {
            Gui.Scale = former;
        }
    }

    private void DrawBesideList(DebugGUIWindow window)
    {
        _windowStyle ??= new GuiWindowStyle();
        var place = _windowRect.Position + new Vector2(_windowRect.Width + _windowPadding / _scale, 0);
        _secondWindowRect = Gui.Window(_windowId + 1, new Rect(place, Vector2.Zero), window.Draw, window.Title, _windowStyle);

        // Units left up to the padded screen edge: 1920 pixels at scale 1.5 give about 1266.7,
        // less a place at 140, so about 1126.7.
        var room = (GetMainCamera().PixelSize - new Vector2(_edgePadding)) / _scale - place;
        // The size is known only after drawing, so a limit set here serves the next draw.
        _windowStyle.FixedWidth = _secondWindowRect.Width > room.X ? room.X : 0;
        _windowStyle.FixedHeight = _secondWindowRect.Height > room.Y ? room.Y : 0;
    }
}
