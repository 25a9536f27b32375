/*
 * Checks the small tools that keys bring up over a level, and the components that mark objects for
 * removal or log their callbacks. The key tests press through DeveloperRun and read either the
 * drawn texts or the state behind them. The marker test builds a level of its own and compares the
 * objects that are left, then the order of the log lines.
 */
using Vantor.Core.Runtime.Diagnostics;
using Vantor.DevTools;
using Vantor.Engine;
using Vantor.Foundation;
using static Vantor.DevTools.CallBackDebug;

namespace Vantor.Content.Tests.DevTools;

public sealed class OverlayTests
{
    [Fact]
    public void Seven_presses_of_V_in_a_row_show_the_build()
    {
        using var run = new DeveloperRun("S_Practice");
        // Twelve presses, but never seven in a row, because B starts the count again. The single V
        // further down is the seventh since B.
        run.Press(Key.V, times: 6);
        run.Press(Key.B);
        run.Press(Key.V, times: 6);
        Assert.DoesNotContain(run.Texts, IsStamp);
        run.Press(Key.V);
        Assert.Contains(run.Texts, IsStamp);

        static bool IsStamp(string text) => text.StartsWith($"{App.Version} | ", StringComparison.Ordinal);
    }

    [Fact]
    public void J_shows_and_hides_the_statistics()
    {
        using var run = new DeveloperRun("S_Practice");
        var text = Scenes.Find<OutputStatisticsGUI>()!._text;
        foreach (var isShown in (bool[])[true, false, true])
        {
            // The state before the press must be the opposite of what the press brings. The third
            // press leaves the text shown for the comparison below.
            Assert.NotEqual(isShown, text.IsActiveAndEnabled);
            run.Press(Key.J);
        }
        Assert.Equal(run.Session.GetStatsAsJSONObject(), text.Text);
    }

    [Fact]
    public void K_and_L_step_the_frame_cap_within_its_limits()
    {
        using var run = new DeveloperRun("Gallery ballistics");
        Assert.Equal((120, false), (run.Run.FrameRate.Limit, run.Run.FrameRate.VSync));
        // Fifteen steps down from 120 run into the lower limit, and one step up from there gives
        // 20. Without a limit it would be fourteen steps below 120, which no whole step turns into
        // 20.
        run.Press(Key.K, times: 15);
        run.Press(Key.L);
        Assert.Equal(20, run.Run.FrameRate.Limit);
        Assert.Contains("Target Frame Rate: 20", run.Texts);
    }

    [Fact]
    public void Markers_remove_what_they_mark_and_loggers_tell_what_is_asked()
    {
        using var run = new DeveloperRun("Marked", ownLevels: new MarkedLevel());
        // Forced and Inspected are gone, Off keeps its component but is inactive, and Kept has
        // lost only its marker.
        Assert.Equal([("Off", false, 1), ("Kept", true, 0), ("Logged", true, 2)], Scenes.Active.Roots.Select(static root => (root.Name, root.ActiveSelf, root.Components.Count)));
        Scenes.FindByName("Logged")!.SetActive(false);
        Assert.Equal(
            ["Destroying Forced", "Calling Enabled on Logged", "Enabling Logged", "Calling Started on Logged", "Disabling Logged"],
            run.LogLines.SkipWhile(static line => line != "Destroying Forced"));
        // A number is refused as the name of a callback, although Enum.Parse would take it. Logged
        // was switched off above, so the search has to include inactive objects.
        Assert.Throws<ArgumentException>(static () => Scenes.Find<CallBackDebug>(includeInactive: true)!.LogCallback("4"));
    }

    private sealed class MarkedLevel : Level
    {
        public override string Name => "Marked";

        protected override void Build(SceneBuilder scene)
        {
            scene.Add<ForceEditorOnly>("Forced").Object.Add<SetActiveLogger>();
            scene.Add<InspectorEditorOnly>("Inspected").Object.Add<SetActiveLogger>();
            scene.Add<DisableOnPlay>("Off");
            scene.Add<HideAlwaysInScene>("Kept");
            scene.Add<CallBackDebug>("Logged", static logger => logger.MethodsToLog = CallBackMethod.Started | CallBackMethod.Enabled).Object.Add<SetActiveLogger>();
        }
    }
}
