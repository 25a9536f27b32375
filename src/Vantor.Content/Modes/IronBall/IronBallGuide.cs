using Vantor.DevTools;
using Vantor.Engine;

namespace Vantor.Content.Modes;

/// <summary>Looking at the ball is all it takes, to start and to score.</summary>
internal sealed class IronBallGuide : Guide
{
    [Authored] internal Collider _ball = null!;

    protected override void Start(Cues cues) => cues.LookAt(_ball);

    protected override void Play(Cues cues) => cues.LookAt(_ball);
}
