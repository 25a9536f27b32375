namespace Vantor.DevTools;

/// <summary>Tells which build this is, once V has been pressed seven times in a row.</summary>
public sealed class TestBuildReminder : Component, IScenePostProcessCallbackReceiver
{
    private const int Presses = 7;

    private readonly GuiTextStyle _style = new(40, Color.White, IsBold: true);
    private int _vCount;
    private bool _showVersion;
    [Authored] private string _versionString = "";

    void IScenePostProcessCallbackReceiver.OnPostProcessScene() => OnPostProcessScene();

    // Scenes are built when they are loaded; the time that tells two builds apart is that of the program's newest file.
    protected override void OnPostProcessScene()
    {
        var built = Directory.EnumerateFiles(AppContext.BaseDirectory, "Vantor.*.dll").Max(File.GetLastWriteTime);
        _versionString = $"{App.Version} | {built.ToShortDateString()} {built.ToShortTimeString().Replace('\u202F', ' ')}";
    }

    protected override void OnUpdate()
    {
        if (_showVersion || !Keyboard.AnyWentDown) return;
        _vCount = Keyboard.WentDown(Key.V) ? _vCount + 1 : 0;
        if (_vCount == Presses) (_showVersion, _vCount) = (true, 0);
    }

    protected override void OnGui()
    {
        if (_showVersion) Gui.Label(new Rect(Screen.Width / 2, Screen.Height / 2, 600, 200), _versionString.Length > 0 ? _versionString : App.Version, _style);
    }
}
