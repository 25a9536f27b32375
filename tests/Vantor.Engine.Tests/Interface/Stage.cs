using System.Numerics;

namespace Vantor.Engine.Tests;

/// <summary>A run with an empty canvas and hands that can point, press and type.</summary>
internal sealed class Stage : IDisposable
{
    public Stage(int width = 1280, int height = 720)
    {
        Run = new Run(new RunOptions { Seed = 1, FixedFrameTime = 1 / 60f });
        Screen.Resize(width, height);
        Canvas = new SceneObject("Canvas").Add<Canvas>();
        Frames();
    }

    public Run Run { get; }
    public Canvas Canvas { get; }

    public string? Focused => Focus.Selected?.Name;

    public void Frames(int count = 1)
    {
        for (var i = 0; i < count; i++) Run.Frame();
    }

    public void Tap(Key key)
    {
        Run.Input.SetKey(key, true);
        Run.Input.SetKey(key, false);
        Frames(2);
    }

    public void Type(string text)
    {
        foreach (var character in text.EnumerateRunes()) Run.Input.Type(character);
        Frames();
    }

    public void Press(Vector2 at)
    {
        Run.Input.PlaceMouse(at);
        Run.Input.SetMouseButton(MouseButton.Left, true);
        Frames();
    }

    public void Release(Vector2 at)
    {
        Run.Input.PlaceMouse(at);
        Run.Input.SetMouseButton(MouseButton.Left, false);
        Frames();
    }

    public void Click(Widget widget)
    {
        Press(widget.Rect.ScreenRect.Center);
        Release(widget.Rect.ScreenRect.Center);
    }

    public Button Button(Widget parent, string name, float left, float top, float width = 100, float height = 40)
    {
        var surface = parent.Picture(Color.White).At(left, top, width, height).Named(name);
        return surface.Object.Add<Button>();
    }

    public void Dispose() => Run.Dispose();
}
