using Vantor.DevTools;
using Vantor.Engine;
using Vantor.Modes;
using Vantor.Player;

namespace Vantor.Content.Modes;

/// <summary>A look at the marker calls for a figure. A player sees the corner that is due and the next.</summary>
internal sealed class GoFigureGuide : Guide
{
    [Authored] internal ShapeTargetController _tracer = null!;
    [Authored] internal LookAtDetector _marker = null!;

    protected override void Start(Cues cues) => Play(cues);

    protected override void Play(Cues cues)
    {
        if (_marker.IsActiveAndEnabled) cues.LookAt(_marker.Get<Collider>()!);
        if (!_tracer.IsTracing) return;
        for (var order = 0; order < 2; order++)
        {
            var corner = _tracer.Corners[(_tracer.CurrentTarget + order) % _tracer.Corners.Count].Transform;
            cues.Aim(AimAction.Click, corner, corner.Position, corner.Scale.X / 2, order);
        }
    }
}
