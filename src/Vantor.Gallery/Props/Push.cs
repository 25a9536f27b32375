using System.Numerics;
using Vantor.Engine;

namespace Vantor.Gallery;

/// <summary>Sets its body in motion once.</summary>
internal sealed class Push : Component
{
    [Authored] internal Vector3 _velocity;

    protected override void OnStarted() => Object.Get<Body>()!.Velocity = _velocity;
}
