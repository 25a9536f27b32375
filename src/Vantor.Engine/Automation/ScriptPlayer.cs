using System.Numerics;

namespace Vantor.Engine;

/// <summary>
/// Plays a script's input into a run, as if hands did it: through the same entry points as the real devices, and
/// alike in a window, off-screen and in a test.
/// </summary>
public sealed class ScriptPlayer(Script script) : Module
{
    private const long GamepadId = -1;
    private const double AimingTime = 2;
    private const double LongestWaitForLevel = 120, LongestPlay = 1200;

    private readonly List<string> _screenshots = [];
    private int _next;
    private double _lineBegan;
    private double _lineEnded;
    private bool _isWithinLine;
    private ScriptAimer? _aimer;
    private IAutoplayer? _leaving;
    private SceneLoad? _load;

    /// <summary>Files into which a screenshot of this frame goes.</summary>
    internal IReadOnlyList<string> DueScreenshots => _screenshots;

    /// <summary>Every line has been played.</summary>
    public bool IsOver => _next >= script.Lines.Count;

    public int FailedLines { get; private set; }

    /// <summary>Why the last line that failed did so.</summary>
    public string? Trouble { get; private set; }

    /// <summary>Who plays, during a line <c>autoplay</c>.</summary>
    public IAutoplayer? Autoplayer { get; private set; }

    internal Input Input => Run.Input;

    /// <summary>The scripted pad, plugged in when it is first needed.</summary>
    internal long Gamepad
    {
        get
        {
            if (!Input.HasGamepad(GamepadId)) Input.ConnectGamepad(GamepadId, "Scripted gamepad", hasGyroscope: true);
            return GamepadId;
        }
    }

    protected override void OnInput()
    {
        _screenshots.Clear();
        // One frame late, so that a picture right after the line shows the trigger held.
        _leaving?.Release();
        _leaving = null;
        var now = Run.Clock.Real;
        while (!IsOver && !Run.HasQuit)
        {
            var line = script.Lines[_next];
            var due = line.IsRelative ? _lineEnded + line.Time : line.Time;
            // The small allowance keeps rounded sums of frame times from costing a frame.
            if (due > now + 1e-6) return;
            if (!_isWithinLine) _lineBegan = now;
            _isWithinLine = true;
            try
            {
                if (!line.Act(this)) return;
            }
            catch (ScriptException e)
            {
                FailedLines++;
                Trouble = e.Message;
                Run.Report?.Note("SCRIPT_FAILED", ("line", line.Number), ("text", line.Text), ("reason", e.Message));
                Log.Warning($"{script.Name}:{line.Number}: {e.Message}");
            }
            _isWithinLine = false;
            (_aimer, _load, _leaving, Autoplayer) = (null, null, Autoplayer ?? _leaving, null);
            _lineEnded = now;
            _next++;
        }
    }

    internal bool Click(string text)
    {
        var place = FindPlace(text) ?? throw new ScriptException($"nothing to click shows '{text}'.");
        Input.PlaceMouse(place);
        Input.SetMouseButton(MouseButton.Left, true);
        Input.SetMouseButton(MouseButton.Left, false);
        return true;
    }

    internal bool WaitFor(string text, float seconds)
    {
        if (FindPlace(text) is not null) return true;
        if (Run.Clock.Real - _lineBegan < seconds) return false;
        throw new ScriptException(FormattableString.Invariant($"nothing showed '{text}' within {seconds} s."));
    }

    internal bool MoveMouse(Vector2 counts)
    {
        Input.MoveMouse(counts);
        if (!Pointer.IsCaptured) Input.PlaceMouse(Vector2.Clamp(Input.Position + counts, default, new(Screen.Width, Screen.Height)));
        return true;
    }

    internal bool Type(string text)
    {
        foreach (var character in text.EnumerateRunes()) Input.Type(character);
        return true;
    }

    internal bool Fire()
    {
        if (Input.Triggers.Count == 0) throw new ScriptException("no control fires.");
        Input.Set(Input.Triggers[0], true, GamepadId);
        Input.Set(Input.Triggers[0], false, GamepadId);
        return true;
    }

    internal bool Aim()
    {
        _aimer ??= new ScriptAimer(Run);
        if (_aimer.Move()) return true;
        return Run.Clock.Real - _lineBegan < AimingTime ? false : throw new ScriptException(_aimer.Trouble);
    }

    internal bool Autoplay(Hand hand, double atMost = double.PositiveInfinity)
    {
        Autoplayer ??= Run.Game.Autoplayer?.Invoke(hand) ?? throw new ScriptException("this game has no scripted player.");
        var seconds = Run.Clock.Real - _lineBegan;
        if (!Autoplayer.HasBegun && seconds > LongestWaitForLevel) throw new ScriptException("no level came to be played.");
        if (seconds > LongestPlay) throw new ScriptException("the session does not end.");
        return Autoplayer.Play() || seconds >= atMost;
    }

    /// <summary>Ends when the level has been drawn once, and reports how long a player would have waited for that.</summary>
    internal bool OpenLevel(string name)
    {
        if (!Scenes.Exists(name)) throw new ScriptException($"there is no level '{name}'.");
        if (_load is not { IsDone: true })
        {
            _load ??= Scenes.Load(name);
            return false;
        }
        Run.Report?.Note("LEVEL_SHOWN", ("ms", Math.Round((Run.Clock.Real - _lineBegan) * 1000)));
        return true;
    }

    internal bool TakeScreenshot(string file)
    {
        Run.Report?.Note("PICTURE", ("file", file));
        _screenshots.Add(file);
        return true;
    }

    /// <summary>Reports what the process holds, and what of it is still in use after a full collection.</summary>
    internal void ReportMemory() => Run.Report?.Note("MEMORY",
        ("resident_kb", Environment.WorkingSet / 1024),
        ("uploads", GpuResources.Count),
        ("heap_kb", GC.GetTotalMemory(forceFullCollection: true) / 1024));

    private Vector2? FindPlace(string text) => Run.Gui?.FindPlace(text) ?? Run.Interface.FindPlace(text);
}

/// <summary>A script line could not do what it says.</summary>
internal sealed class ScriptException(string message) : Exception(message);
