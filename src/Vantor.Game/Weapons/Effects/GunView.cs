namespace Vantor.Weapons;

/// <summary>What is seen and heard of a weapon.</summary>
public sealed class GunView : Component
{
    [Authored] internal Transform _muzzlePosition = null!;
    [Authored] internal Transform? _weaponOffsetTransform;

    public Transform MuzzlePosition { get => _muzzlePosition; set => _muzzlePosition = value; }

    /// <summary>Its local place is the weapon's in the hand.</summary>
    public Transform? WeaponOffsetTransform => _weaponOffsetTransform;
    public bool DisableShell { get; set; }
    public float SpatialBlend { get; set; }
    public int RenderLayer { get; set; }

    /// <summary>Puts the sight where the weapon carries its kind.</summary>
    public void UpdateScopeView(ScopeView scope) => scope.RenderLayer = RenderLayer;
}
