using Vantor.Engine;

namespace Vantor.Content.Views;

/// <summary>Holds a person in the middle of a step, as in a photograph.</summary>
internal sealed class StillPose : Component
{
    [Authored] internal float _phase;
    [Authored] internal float _run;

    protected override void OnStarted()
    {
        if (!TryGetGait(out var gait)) return;
        gait.Enabled = false;
        gait.Pose(_phase, _run);
    }

    private bool TryGetGait(out Gait gait)
    {
        gait = Object.GetInChildren<Gait>()!;
        return gait.IsAlive();
    }
}
