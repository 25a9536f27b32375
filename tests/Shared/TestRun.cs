using System.Runtime.CompilerServices;
using Vantor.Engine;

namespace Vantor.Tests;

/// <summary>
/// A run without a window, for one test. The engine catches what hooks and listeners throw and only logs it, so
/// disposing fails the test for every logged error that <see cref="ExpectError"/> has not taken.
/// </summary>
/// <remarks>
/// Of several runs, the newest is the current one. The methods here always act on their own; to use statics such as
/// <see cref="Scenes"/> on an older one, <see cref="Enter"/> it.
/// </remarks>
public class TestRun : IDisposable
{
    private readonly List<string> _errors = [], _warnings = [];
    private string? _firstFailure;
    private bool _isDisposed;

    /// <param name="options">What they leave open is the same on every machine: seed 1, 60 frames a second, English.</param>
    public TestRun(RunOptions? options = null)
    {
        options ??= new RunOptions();
        Run = new Run(options with
        {
            Seed = options.Seed ?? 1,
            FixedFrameTime = options.FixedFrameTime ?? 1 / 60f,
            Language = options.Language ?? "en",
            LogListener = Record + options.LogListener,
        });
    }

    public Run Run { get; }
    public Input Input => Run.Input;
    public Interface Interface => Run.Interface;
    public Web Web => Run.Web;

    /// <summary>The errors that would fail the test if it ended now.</summary>
    public IReadOnlyList<string> Errors => _errors;

    /// <summary>All warnings so far; they fail nothing.</summary>
    public IReadOnlyList<string> Warnings => _warnings;

    /// <inheritdoc cref="Run.Enter"/>
    public Run.Scope Enter() => Run.Enter();

    public void Frame() => Run.Frame();

    public void Frames(int count)
    {
        for (var i = 0; i < count; i++) Frame();
    }

    public void Seconds(double seconds) => Frames(FramesIn(seconds));

    /// <summary>Runs frames until the condition holds, and fails if that takes more than so many seconds of the run's time.</summary>
    public void Until(Func<bool> condition, double atMost = 10, [CallerArgumentExpression(nameof(condition))] string awaited = "")
    {
        using var _ = Enter();
        for (var left = FramesIn(atMost); !condition(); left--)
        {
            if (left <= 0) Fail($"Waited {atMost} s in vain for {awaited}.");
            Frame();
        }
    }

    /// <summary>Loads a scene and runs frames until it is there.</summary>
    public void Load(string scene)
    {
        using var _ = Enter();
        var load = Scenes.Load(scene);
        Until(() => load.IsDone, awaited: $"the scene \"{scene}\"");
        if (load.Error is { } error) Fail($"The scene \"{scene}\" was not loaded: {error.Message}");
    }

    /// <summary>Asserts that errors with this text in them have been logged, and takes them off <see cref="Errors"/>.</summary>
    /// <param name="times">How many there must be; null for one or more.</param>
    public void ExpectError(string text, int? times = 1)
    {
        bool Matches(string error) => error.Contains(text, StringComparison.Ordinal);
        var found = _errors.Count(Matches);
        if (times is null ? found == 0 : found != times) Fail($"Expected {times ?? 1} error(s) with \"{text}\", found {found}.");
        _errors.RemoveAll(Matches);
    }

    public virtual void Dispose()
    {
        if (_isDisposed) return;
        _isDisposed = true;
        Run.Dispose();
        if (_errors.Count > 0) Fail($"The run logged {_errors.Count} error(s) that the test did not expect.");
    }

    private int FramesIn(double seconds) => (int)Math.Round(seconds / Run.Options.FixedFrameTime!.Value);

    private void Record(LogLevel level, string text)
    {
        if (level == LogLevel.Error) _errors.Add(text);
        else if (level == LogLevel.Warning) _warnings.Add(text);
    }

    // What Dispose throws replaces a failure that is on its way out of a using block, so the first one is repeated.
    private void Fail(string message)
    {
        _firstFailure ??= message;
        string[] messages = [_firstFailure, message];
        Assert.Fail(string.Join('\n', messages.Concat(_errors).Distinct().Take(7)));
    }
}
