namespace Vantor.Foundation.Tests;

/// <summary>A run without a window whose clocks move by an exact step, and whose errors are kept.</summary>
internal sealed class Stage : IDisposable
{
    private readonly int _framesPerSecond;

    public Stage(int framesPerSecond = 60, params Level[] levels)
    {
        _framesPerSecond = framesPerSecond;
        Run = new Run(new RunOptions
        {
            Seed = 7,
            FixedFrameTime = 1f / framesPerSecond,
            Game = new GameDefinition { Levels = levels, Setup = MonoHook.StaticInitialize },
        });
        Run.Log.Written = (level, text) =>
        {
            if (level != LogLevel.Info)
                Problems.Add(text);
        };
    }

    public Run Run { get; }

    /// <summary>Warnings and errors that were logged.</summary>
    public List<string> Problems { get; } = [];

    public void Dispose() => Run.Dispose();

    public void Frames(int count)
    {
        for (var i = 0; i < count; i++)
            Run.Frame();
    }

    public void Seconds(double seconds) => Frames((int)Math.Round(seconds * _framesPerSecond));

    public void Load(string scene)
    {
        var load = Scenes.Load(scene);
        while (!load.IsDone)
            Run.Frame();
        Assert.Null(load.Error);
    }
}

internal sealed class TestLevel(string name, Action<SceneBuilder>? build = null) : Level
{
    public override string Name => name;

    protected override void Build(SceneBuilder scene) => build?.Invoke(scene);
}

internal sealed class Plain : Component;
