using Vantor.Engine;
using Vantor.Gallery;

namespace Vantor.Bench;

/// <summary>
/// Benchmarks that belong together. A class derived from this is found by itself; its constructor adds them:
/// <c>Add("ray", run => { …set the scene…; return () => …the call to measure…; });</c>
/// </summary>
internal abstract class BenchmarkSet
{
    public List<Benchmark> All { get; } = [];

    /// <summary>Loads a level into the run, and lets it settle.</summary>
    protected static void Load(Run run, string level, int frames)
    {
        Scenes.Load(level);
        for (var i = 0; i < frames; i++) run.Frame();
    }

    /// <summary>It gets a run of the bare engine, whose frames last 1/50 s: one fixed step each.</summary>
    protected void Add(string name, Func<Run, Action> prepare) => All.Add(new(name, new RunOptions { Seed = 1, FixedFrameTime = 1 / 50f }, prepare));

    /// <summary>It gets a run of the game and its gallery, at so many frames a second.</summary>
    protected void AddInGame(string name, int rate, Func<Run, Action> prepare) =>
        All.Add(new(name, new RunOptions { Game = GalleryCatalogue.Korvex, Seed = 1, FixedFrameTime = 1f / rate }, prepare));
}
