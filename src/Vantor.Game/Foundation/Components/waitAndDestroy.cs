namespace Vantor.Foundation;

/// <summary>Destroys its object a while after it is switched on.</summary>
public sealed class waitAndDestroy : Component
{
    /// <summary>Scaled seconds.</summary>
    [field: Authored] public float WaitTime { get; set; } = 3;

    [field: Authored] public Signal OnAssetDestroyed { get; } = new();

    protected override void OnEnabled() => this.InvokeDelayed(DestroyObject, WaitTime);

    private void DestroyObject()
    {
        Object.Destroy();
        OnAssetDestroyed.Raise();
    }
}
