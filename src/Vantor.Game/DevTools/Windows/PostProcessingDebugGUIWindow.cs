namespace Vantor.Tools.Runtime.Debug;

/// <summary>Switches the one pass that runs over the finished world, its antialiasing.</summary>
public sealed class PostProcessingDebugGUIWindow : DebugGUIWindow
{
    public override string Title => "Post Processing";

    public override void Draw(int id)
    {
        var isOn = Screen.IsSmoothed;
        if (Gui.Toggle(isOn, $"Post Processing Layer ({(isOn ? "enabled" : "disabled")})") != isOn) Screen.IsSmoothed = !isOn;
    }

    public override void Dispose() { }
}
