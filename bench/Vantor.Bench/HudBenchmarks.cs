/*
 * Compares one level in three states: HUD off, HUD on but unchanged, and HUD on with new values in
 * each frame. Play prepares the same four stats in all three, so the differences between the
 * results come from showing and updating them. The updates happen inside the timed action, just
 * before the frame.
 */
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Records;
using Vantor.Session;
using static Vantor.Records.StatsUiSettings;

namespace Vantor.Bench;

/// <summary>Frames of a level, without drawing, that differ only in what its HUD has to do.</summary>
internal sealed class HudBenchmarks : BenchmarkSet
{
    private static readonly string[] _keys = ["first", "second", "third", "fourth"];

    public HudBenchmarks()
    {
        AddInGame("frame of a level without HUD", 50, static run => Play(run, isShown: false, changes: false));
        AddInGame("the same with HUD", 50, static run => Play(run, isShown: true, changes: false));
        AddInGame("the same with four new figures", 50, static run => Play(run, isShown: true, changes: true));
    }

    private static Action Play(Run run, bool isShown, bool changes)
    {
        Load(run, "S_Practice", frames: 50);
        var panel = Scenes.FindAll<StatsUI>(includeInactive: true)[0];
        panel.ClearAllStats();
        // The index doubles as the location, so the four keys take locations 0 to 3 and none
        // shares a place.
        for (var i = 0; i < _keys.Length; i++)
            panel.AddStat(new StatsUiSettings(_keys[i], _keys[i], 0, 1, StatistickType.Default, ProcentileType.None), (StatsUI.StatLocation)i);
        panel.Get<UIElement>()!.Active = isShown;
        if (!isShown)
            foreach (var canvas in Scenes.FindAll<Canvas>()) canvas.Object.SetActive(false);
        var value = 1000f;
        return () =>
        {
            // The value grows with each key, not each frame: 1000.3, 1000.6, 1000.9, 1001.2, so no
            // stat is given the figure it already has.
            if (changes)
                foreach (var key in _keys) panel.UpdateStat(key, value += 0.3f, instantUpdate: true);
            run.Frame();
        };
    }
}
