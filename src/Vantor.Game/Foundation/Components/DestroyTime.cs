namespace Vantor.Foundation;

/// <summary>Gives its object a fixed time to live.</summary>
public sealed class DestroyTime : Component
{
    [Authored] internal int destroyTimer = 3;

    protected override void OnCreated() => Object.Destroy(destroyTimer);
}
