namespace Vantor.Foundation.Tests;

/// <summary>A run with the game's hooks and the given levels, and nothing else of the game.</summary>
internal sealed class Stage(int framesPerSecond = 60, params Level[] levels) : TestRun(new RunOptions
{
    Seed = 7,
    FixedFrameTime = 1f / framesPerSecond,
    Game = new GameDefinition { Levels = levels, Setup = MonoHook.StaticInitialize },
});

internal sealed class TestLevel(string name, Action<SceneBuilder>? build = null) : Level
{
    public override string Name => name;

    protected override void Build(SceneBuilder scene) => build?.Invoke(scene);
}

internal sealed class Plain : Component;
