using System.Numerics;
using Vantor.Engine;

namespace Vantor.Gallery;

/// <summary>Slides back and forth round where it began.</summary>
internal sealed class Slider : Component
{
    /// <summary>Metres a second at the start; it turns round after one second.</summary>
    [Authored] internal Vector2 _velocity;

    private Vector3 _middle;
    private float _age;

    protected override void OnStarted() => _middle = Transform.Position;

    protected override void OnUpdate()
    {
        _age += Time.Delta;
        Transform.Position = _middle + new Vector3(_velocity * (Maths.PingPong(_age + 0.5f, 1) - 0.5f), 0);
    }
}
