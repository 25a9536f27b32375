namespace Vantor.Engine;

/// <summary>
/// One running app: its clock, scenes, random numbers and everything else that looks global.
/// Two runs in one process never see each other.
/// </summary>
public sealed class Run : IDisposable
{
    [ThreadStatic] private static Run? _current;

    private readonly Run? _former;
    private readonly List<Module> _modules = [];
    private object?[] _slots = new object?[64];

    /// <summary>Starts a run and makes it the thread's current one until it is disposed.</summary>
    public Run(RunOptions? options = null)
    {
        _former = _current;
        _current = this;
        Options = options ?? new RunOptions();
        Clock = new Clock(Options.FixedFrameTime, isSeeded: Options.Seed is not null);
        Random = new RandomGenerator(Options.Seed ?? (uint)Environment.TickCount);
        EffectsRandom = new RandomGenerator(Random.Seed ^ 0x9E3779B9);
        Log = new RunLog(Options.LogListener);
        World = new World(this);
        // The engine's modules, in the order of their turns.
        if (Options.Report is { } writer) Install(Report = new Report(writer));
        if (Options.Script is { } script) Install(Script = new ScriptPlayer(script));
        Install(Storage = new Storage(Options.DataFolder));
        Install(Web = new Web());
        Install(LevelCatalogue = new LevelCatalogue());
        Install(Input = new Input());
        Install(Physics = new PhysicsWorld());
        Install(Audio = new Audio());
        Install(Navigation = new NavigationWorld());
        Install(Animation = new Animation());
        Install(Interface = new Interface());
        if (Options.IsDeveloper) Install(Gizmos = new GizmoOverlay());
        if (Options.IsDeveloper) Install(Gui = new GuiOverlay());
        Options.Game.Setup?.Invoke();
    }

    /// <summary>The run this thread is working for.</summary>
    public static Run Current => _current ?? throw new InvalidOperationException("No run is current on this thread. Give it values, and let it post its results back.");

    public RunOptions Options { get; }
    public GameDefinition Game => Options.Game;
    public Clock Clock { get; }
    public RunLog Log { get; }
    public FrameRate FrameRate { get; } = new();

    /// <summary>Decides everything that counts; the same seed gives the same run.</summary>
    public RandomGenerator Random { get; }

    /// <summary>For what is only seen or heard, so that drawing never changes a result.</summary>
    public RandomGenerator EffectsRandom { get; }

    /// <summary>Hears of every bus event, for reports and debug windows.</summary>
    public IEventWatcher? EventWatcher { get; set; }

    /// <summary>Set by the game while a session runs: the time in which no frame may be late.</summary>
    public bool IsInSession { get; set; }

    public bool HasQuit { get; private set; }
    public int ExitCode { get; private set; }
    public bool IsDisposed { get; private set; }

    /// <summary>Raised with true when the window gets the keyboard, with false when it loses it.</summary>
    public Signal<bool> FocusChanged { get; } = new();

    /// <summary>Raised with true when the window is minimised or the machine sleeps, with false afterwards.</summary>
    public Signal<bool> BackgroundChanged { get; } = new();

    /// <summary>Raised once, before the last scene goes.</summary>
    public Signal Quitting { get; } = new();

    public Web Web { get; }
    public LevelCatalogue LevelCatalogue { get; }
    public Input Input { get; }
    public PhysicsWorld Physics { get; }
    public ScriptPlayer? Script { get; }
    public Report? Report { get; }
    public Audio Audio { get; }
    public NavigationWorld Navigation { get; }
    public Animation Animation { get; }
    public Interface Interface { get; }

    /// <summary>None unless the developer tools are on.</summary>
    public GizmoOverlay? Gizmos { get; }

    /// <inheritdoc cref="Gizmos"/>
    public GuiOverlay? Gui { get; }

    internal World World { get; }
    internal Storage Storage { get; }

    /// <summary>Adds a module that takes turns in the frame; earlier ones come first.</summary>
    public T Install<T>(T module) where T : Module
    {
        using var _ = Enter();
        _modules.Add(module);
        module.Run = this;
        module.Take(Module.Turn.Installed);
        return module;
    }

    public T? Find<T>() where T : Module
    {
        foreach (var module in _modules)
            if (module is T found) return found;
        return null;
    }

    /// <summary>Makes this run the thread's current one until the result is disposed.</summary>
    public Scope Enter()
    {
        var scope = new Scope(_current);
        _current = this;
        return scope;
    }

    public void Quit(int exitCode = 0)
    {
        if (HasQuit) return;
        HasQuit = true;
        ExitCode = exitCode;
    }

    /// <summary>Runs one frame, from input to the clearing away of what was destroyed.</summary>
    public void Frame()
    {
        using var _ = Enter();
        Clock.BeginFrame();
        Take(Module.Turn.Input);

        while (Clock.TakeFixedStep())
        {
            Take(Module.Turn.BeforeFixedStep);
            World.RunFixedHooks();
            Take(Module.Turn.FixedStep);
            World.Steps.ResumeAfterFixedStep();
        }
        Clock.EndFixedSteps();
        Take(Module.Turn.BeforeUpdate);

        World.RunFrameHooks();
        World.Steps.ResumeDue();
        Take(Module.Turn.Animate);
        World.RunAfterFrameHooks();
        World.RunDueStarts();
        Take(Module.Turn.Layout);
        Take(Module.Turn.Draw);
        World.Steps.ResumeAtEndOfFrame();
        World.EndFrame();
        Take(Module.Turn.FrameEnd);
    }

    public void Dispose()
    {
        if (IsDisposed) return;
        using (Enter())
        {
            Quitting.Raise();
            World.Close();
            for (var i = _modules.Count - 1; i >= 0; i--) _modules[i].Take(Module.Turn.Dispose);
        }
        IsDisposed = true;
        if (_current == this) _current = _former;
    }

    internal ref object? Slot(int index)
    {
        if (index >= _slots.Length) Array.Resize(ref _slots, Math.Max(index + 1, _slots.Length * 2));
        return ref _slots[index];
    }

    internal bool IsReadyFor(Level level)
    {
        var isReady = true;
        foreach (var module in _modules) isReady &= module.IsReadyFor(level);
        return isReady;
    }

    private void Take(Module.Turn turn)
    {
        foreach (var module in _modules) module.Take(turn);
    }

    /// <summary>Restores the run that was current before.</summary>
    public readonly struct Scope : IDisposable
    {
        private readonly Run? _before;

        internal Scope(Run? before) => _before = before;

        public void Dispose() => _current = _before;
    }
}

/// <summary>Hears every event that goes over the bus.</summary>
public interface IEventWatcher
{
    void Sent<T>(string name, T payload);
}
