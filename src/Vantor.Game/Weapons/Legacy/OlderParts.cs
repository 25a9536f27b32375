namespace Vantor.Weapons;

#pragma warning disable CS8981 // its name in lower case tells it from its successor
/// <summary>An empty case that comes from no pool: it rings against whatever it meets, and removes itself.</summary>
public sealed class shell : Component
#pragma warning restore CS8981
{
    [Authored] internal float waitTime = 2;
    [Authored] internal AudioSource myAudioSource = null!;
    [Authored] internal AudioClip[] shellsounds = [];
    [Authored] internal int desiredmask; // the layer on which it lies once it has landed

    protected override void OnStarted()
    {
        Object.Destroy(waitTime);
        Shell.Twist(Transform);
        myAudioSource.Volume = 0.1f;
    }

    protected override void OnContact(Contact contact)
    {
        Object.Layer = desiredmask;
        Shell.Ring(myAudioSource, shellsounds);
    }
}

/// <summary>The weapon panel of the first HUD, which the second has put out of work.</summary>
public sealed class GunInfo : Component
{
    public const bool USE_HUD_V2 = true;

    public bool NeedsUpdate { get; set; }
}

/// <summary>Marks a weapon that casts rays.</summary>
public sealed class GunRaycastFiring : Component;

/// <summary>Marks a weapon whose bullets fly.</summary>
public sealed class GunBallisticFiring : Component
{
    public void FireGun() { }
}
