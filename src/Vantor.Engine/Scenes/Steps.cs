namespace Vantor.Engine;

internal enum WaitKind { Frame, FixedStep, EndOfFrame, Seconds, RealSeconds, Until, Step }

/// <summary>What a waiting step waits for before it goes on.</summary>
public readonly struct Wait
{
    internal readonly WaitKind Kind;
    internal readonly float Time;
    internal readonly object? Subject;

    private Wait(WaitKind kind, float time = 0, object? subject = null)
    {
        Kind = kind;
        Time = time;
        Subject = subject;
    }

    /// <summary>The next frame, after the frame hooks.</summary>
    public static Wait Frame => new(WaitKind.Frame);

    public static Wait FixedStep => new(WaitKind.FixedStep);

    /// <summary>The end of this frame, after drawing.</summary>
    public static Wait EndOfFrame => new(WaitKind.EndOfFrame);

    /// <summary>Scaled seconds; never less than until the next frame.</summary>
    public static Wait Seconds(float seconds) => new(WaitKind.Seconds, seconds);

    public static Wait RealSeconds(float seconds) => new(WaitKind.RealSeconds, seconds);

    /// <summary>Asks each frame until the answer is yes.</summary>
    public static Wait Until(Func<bool> condition) => new(WaitKind.Until, 0, condition);

    /// <summary>Another step; one that is over already costs no frame.</summary>
    public static Wait For(Step step) => new(WaitKind.Step, 0, step);

    /// <summary>Further steps of the same component, run in place.</summary>
    public static Wait For(IEnumerator<Wait> steps) => new(WaitKind.Step, 0, steps);
}

/// <summary>A waiting step that was started on a component.</summary>
public sealed class Step
{
    internal readonly Component Owner;
    internal readonly IEnumerator<Wait> Body;
    internal Wait Wait;
    internal double Due;
    internal long WaitsSinceFrame, WaitsSinceRound;
    internal bool IsRunning;
    private List<Step>? _waiting;

    internal Step(Component owner, IEnumerator<Wait> body)
    {
        Owner = owner;
        Body = body;
    }

    /// <summary>Whether it has run to its end or was ended.</summary>
    public bool IsDone { get; internal set; }

    /// <summary>Ends it silently where it waits.</summary>
    public void Stop()
    {
        if (IsDone) return;
        IsDone = true;
        Owner.Steps?.Remove(this);
        if (!IsRunning) Body.Dispose();
        ReleaseWaiting();
    }

    internal void AddWaiting(Step step) => (_waiting ??= []).Add(step);

    internal void ReleaseWaiting()
    {
        if (_waiting is not { } waiting) return;
        _waiting = null;
        foreach (var step in waiting) Owner.Object.World.Steps.Resume(step);
    }
}

/// <summary>Keeps the waiting steps of a run and goes on with them when they are due.</summary>
internal sealed class StepSchedule
{
    private readonly List<Step> _steps = [];
    private int _gaps;
    private long _round;

    public Step Start(Component owner, IEnumerator<Wait> body)
    {
        var step = new Step(owner, body);
        if (!owner.IsAlive() || !owner.Object.ActiveInHierarchy)
        {
            Log.Error($"{owner} >> A waiting step can't start on an inactive object.");
            step.IsDone = true;
            return step;
        }
        (owner.Steps ??= []).Add(step);
        Resume(step);
        if (!step.IsDone) _steps.Add(step);
        return step;
    }

    public void ResumeDue() => ResumeAll(static step => step.Wait.Kind switch
    {
        WaitKind.Frame => Time.Frame > step.WaitsSinceFrame,
        WaitKind.Seconds => Time.Frame > step.WaitsSinceFrame && Time.Now >= step.Due - 1e-6,
        WaitKind.RealSeconds => Time.Frame > step.WaitsSinceFrame && Time.Real >= step.Due - 1e-6,
        WaitKind.Until => Time.Frame > step.WaitsSinceFrame && ((Func<bool>)step.Wait.Subject!)(),
        _ => false,
    });

    public void ResumeAfterFixedStep() => ResumeAll(static step => step.Wait.Kind == WaitKind.FixedStep);

    public void ResumeAtEndOfFrame() => ResumeAll(static step => step.Wait.Kind == WaitKind.EndOfFrame);

    /// <summary>Runs a step on to its next wait, or through waits that cost no time.</summary>
    public void Resume(Step step)
    {
        while (!step.IsDone)
        {
            bool goesOn;
            step.IsRunning = true;
            try
            {
                goesOn = step.Body.MoveNext();
            }
            catch (Exception error)
            {
                Log.Error(step.Owner.ToString(), error);
                goesOn = false;
            }
            step.IsRunning = false;
            if (step.IsDone)
            {
                step.Body.Dispose();
                return;
            }
            if (!goesOn)
            {
                step.Stop();
                return;
            }
            step.Wait = step.Body.Current;
            (step.WaitsSinceFrame, step.WaitsSinceRound) = (Time.Frame, _round);
            if (step.Wait.Kind == WaitKind.Seconds) step.Due = Time.Now + step.Wait.Time;
            if (step.Wait.Kind == WaitKind.RealSeconds) step.Due = Time.Real + step.Wait.Time;
            if (step.Wait.Kind != WaitKind.Step) return;

            var other = step.Wait.Subject as Step ?? step.Owner.StartStep((IEnumerator<Wait>)step.Wait.Subject!);
            if (other.IsDone) continue;
            other.AddWaiting(step);
            return;
        }
    }

    private void ResumeAll(Func<Step, bool> isDue)
    {
        _round++;
        var end = _steps.Count;
        for (var i = 0; i < end; i++)
        {
            var step = _steps[i];
            if (step.IsDone)
            {
                _gaps++;
                continue;
            }
            try
            {
                // One that another step has let go on in this very round waits for the next.
                if (step.WaitsSinceRound == _round || !isDue(step)) continue;
            }
            catch (Exception error)
            {
                Log.Error(step.Owner.ToString(), error);
                step.Stop();
                continue;
            }
            Resume(step);
        }
        if (_gaps == 0) return;
        _steps.RemoveAll(static step => step.IsDone);
        _gaps = 0;
    }
}
