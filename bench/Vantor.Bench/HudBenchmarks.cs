using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Gallery;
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
        Add("frame of a level without HUD", static _ => Play(isShown: false, changes: false));
        Add("the same with HUD", static _ => Play(isShown: true, changes: false));
        Add("the same with four new figures", static _ => Play(isShown: true, changes: true));
    }

    private static Action Play(bool isShown, bool changes)
    {
        var level = new Run(new RunOptions { Game = GalleryCatalogue.Korvex, Seed = 1, FixedFrameTime = 1 / 50f });
        Scenes.Load("S_Practice");
        for (var i = 0; i < 50; i++) level.Frame();
        var panel = Scenes.FindAll<StatsUI>(includeInactive: true)[0];
        panel.ClearAllStats();
        for (var i = 0; i < _keys.Length; i++)
            panel.AddStat(new StatsUiSettings(_keys[i], _keys[i], 0, 1, StatistickType.Default, ProcentileType.None), (StatsUI.StatLocation)i);
        panel.Get<UIElement>()!.Active = isShown;
        if (!isShown)
            foreach (var canvas in Scenes.FindAll<Canvas>()) canvas.Object.SetActive(false);
        var value = 1000f;
        return () =>
        {
            using var _ = level.Enter();
            if (changes)
                foreach (var key in _keys) panel.UpdateStat(key, value += 0.3f, instantUpdate: true);
            level.Frame();
        };
    }
}
