namespace Vantor.Game.Components;

/// <summary>Stops a pooled body that is spawned again.</summary>
public sealed class ResettableRigidbody : Component, IResettable
{
    public void ResetValues()
    {
        if (TryGet<Body>(out var body)) body.Velocity = Vector3.Zero;
    }
}
