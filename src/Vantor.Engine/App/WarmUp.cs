namespace Vantor.Engine;

/// <summary>
/// JIT warm-up: a few seconds of each level that are played once, headless, while the player looks at the menu.
/// Afterwards everything that a first shot or a first hit needs is compiled, and the game doesn't stutter over it.
/// </summary>
/// <param name="Levels">Where it is played.</param>
/// <param name="Seconds">How long in each.</param>
/// <param name="Script">What the player would do.</param>
public sealed record WarmUp(IReadOnlyList<string> Levels, float Seconds, string Script)
{
    /// <summary>Plays it beside the game, which must not suffer from what goes wrong here.</summary>
    /// <param name="played">The player's run. The warm-up rests during its sessions: its garbage would stop their frames too.</param>
    internal void Begin(Run played) => new Thread(() =>
    {
        try
        {
            foreach (var level in Levels) Play(played.Game, level, () => played.IsInSession);
        }
        catch (Exception)
        {
            // The player will meet it in the game, where it is reported.
        }
    })
    { Name = "WarmUp", IsBackground = true, Priority = ThreadPriority.BelowNormal }.Start();

    /// <summary>Plays it at once; tells what went wrong, or nothing.</summary>
    public string Play(GameDefinition game) => string.Concat(Levels.Select(level => Play(game, level, static () => false)));

    private string Play(GameDefinition game, string name, Func<bool> mustRest)
    {
        Rest();
        var complaints = "";
        using var run = new Run(new RunOptions { Game = game, Seed = 1, FixedFrameTime = 1 / 60f, Script = Engine.Script.Parse(Script, "warm-up") });
        run.Log.Written = (level, text) => complaints += level == LogLevel.Error ? $"{name}: {text}\n" : "";
        run.Web.IsOffline = true;
        Scenes.Load(name);
        for (var frame = 0; frame < Seconds * 60; frame++)
        {
            Rest();
            run.Frame();
        }
        return run.Script!.FailedLines == 0 ? complaints : $"{complaints}{run.Script.FailedLines} lines failed\n";

        void Rest()
        {
            while (mustRest()) Thread.Sleep(200);
        }
    }
}
