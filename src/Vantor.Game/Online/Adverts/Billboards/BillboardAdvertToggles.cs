namespace Vantor.Online;

// Adverts on surfaces inside levels are switched off: whatever belongs to them goes when its scene has been built.

/// <summary>Takes the billboards' service off its object, and then itself.</summary>
public sealed class BillboardAdvertFeatureToggle : Component
{
    protected override void OnPostProcessScene()
    {
        Log.Info($"Destroying {nameof(BillboardAdvertManager)}");
        Get<BillboardAdvertPlatformManager>().OrNone()?.Destroy();
        Get<BillboardAdvertManager>().OrNone()?.Destroy();
        Destroy();
    }
}

/// <summary>Takes a whole billboard out of its scene.</summary>
public sealed class BillboardAdvertObjectToggle : Component
{
    protected override void OnPostProcessScene()
    {
        Log.Info($"Destroying {Object}");
        Object.Destroy();
    }
}
