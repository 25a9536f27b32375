/*
 * Runs coroutines in rounds: the resume methods each pass a due test to ResumeAll, which walks the
 * listed steps and hands the due ones to Resume. Start runs a body at once and lists its step only
 * if it still waits afterwards. A step that waits for another step passes no due test; it goes on
 * when the other one ends and Step.ReleaseWaiting calls Resume. Finished steps stay listed until a
 * round sweeps them out.
 */
namespace Vantor.Engine;

/// <summary>The coroutine scheduler: keeps the steps of a run and resumes them when they are due.</summary>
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
            Log.Error($"{owner} >> A coroutine can't start on an inactive object.");
            step.IsDone = true;
            return step;
        }
        (owner.Steps ??= []).Add(step);
        Resume(step);
        if (!step.IsDone) _steps.Add(step);
        return step;
    }

    /// <summary>
    /// Seconds(0.5) at time 10 sets Due to 10.5; the margin of 1e-6 keeps a rounding error in the
    /// clock from costing another frame.
    /// </summary>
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
            // While this is set, Stop doesn't dispose the iterator, which is still inside its own
            // MoveNext; the check after the call does it instead.
            step.IsRunning = true;
            try
            {
                goesOn = step.Body.MoveNext();
            }
            catch (Exception error)
            {
                Log.Error(step.Owner.ToString(), error);
                // A body that throws ends like one that has run out, so steps waiting for it still
                // go on.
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

            // A bare iterator is started on the same owner first.
            var other = step.Wait.Subject as Step ?? step.Owner.StartStep((IEnumerator<Wait>)step.Wait.Subject!);
            if (other.IsDone) continue;
            other.AddWaiting(step);
            return;
        }
    }

    private void ResumeAll(Func<Step, bool> isDue)
    {
        _round++;
        // Steps started during the round are added behind this end and wait for the next one;
        // removal comes after the loop, so the indices stay valid.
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
