using Vantor.Engine;
using Vantor.Weapons;

namespace Vantor.Content.Weapons;

/// <summary>Leaves only the glow of a muzzle flash while one looks down the sights, which hide the muzzle then.</summary>
internal sealed class CoveredFire : Component
{
    [Authored] internal SceneObject _flames = null!;

    protected override void OnEnabled() => _flames.SetActive(GetInParents<GunFunctionality>() is not { ADSActive: true });
}
