/*
 * Sets up a canvas in a window of a chosen size and turns simple gestures into input events
 * followed by the frames they need, so that a test can check the result right after the call.
 */
using System.Numerics;

namespace Vantor.Engine.Tests;

/// <summary>A run with an empty canvas and hands that can point, press and type.</summary>
internal sealed class Stage : TestRun
{
    public Stage(int width = 1280, int height = 720)
    {
        // Before the canvas is made, so that its first layout already has this size.
        Screen.Resize(width, height);
        Canvas = new SceneObject("Canvas").Add<Canvas>();
        Frame();
    }

    public Canvas Canvas { get; }

    public string? Focused => Focus.Selected?.Name;

    public void Tap(Key key)
    {
        Input.SetKey(key, true);
        Input.SetKey(key, false);
        // Down and up come before one frame, so the press shows in the first and the release in
        // the second.
        Frames(2);
    }

    public void Type(string text)
    {
        // Whole runes, so a character made of two chars arrives as one.
        foreach (var character in text.EnumerateRunes()) Input.Type(character);
        Frame();
    }

    public void Press(Vector2 at)
    {
        Input.PlaceMouse(at);
        Input.SetMouseButton(MouseButton.Left, true);
        Frame();
    }

    public void Release(Vector2 at)
    {
        Input.PlaceMouse(at);
        Input.SetMouseButton(MouseButton.Left, false);
        Frame();
    }

    public void Click(Widget widget)
    {
        Press(widget.Rect.ScreenRect.Center);
        // The place is read again, since the frame of the press may have moved the widget.
        Release(widget.Rect.ScreenRect.Center);
    }

    public Button Button(Widget parent, string name, float left, float top, float width = 100, float height = 40)
    {
        var surface = parent.Image(Color.White).At(left, top, width, height).Named(name);
        return surface.Object.Add<Button>();
    }
}
