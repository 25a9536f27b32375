using Vantor.Engine;

namespace Vantor.Bench;

/// <summary>Whole frames as they come onto the screen, at each quality: 1280x720, drawn off-screen.</summary>
internal sealed class DrawingBenchmarks : BenchmarkSet
{
    private (Window Window, Display Display)? _screen;

    public DrawingBenchmarks()
    {
        foreach (var level in (ReadOnlySpan<string>)["Gallery range", "S_Flicking/medium"])
            for (var quality = 0; quality < Quality.Levels.Count; quality++)
            {
                var chosen = quality;
                AddInGame($"drawn frame of {level}, {Quality.Levels[quality].Name}", 60, run => Draw(run, level, chosen));
            }
    }

    private Action Draw(Run run, string level, int quality)
    {
        // The process has one window, and it takes a moment to open.
        if (_screen is not { } screen)
        {
            var window = Window.Open(new WindowOptions(IsOffscreen: true));
            _screen = screen = (window, new Display(window));
        }
        run.Install(new Drawing(screen.Display));
        Scenes.Load(level);
        Frame();
        Screen.QualityLevel = quality;
        return Frame;

        void Frame()
        {
            run.Frame();
            screen.Window.Swap();
        }
    }
}
