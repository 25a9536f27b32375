namespace Vantor.Weapons;

public enum OwnerType { Player, AI }

public interface IRecoilProvider;

public interface ISpreadComposite;

public sealed class SpreadComposite : Component, ISpreadComposite;

/// <summary>Held a weapon's recoil pattern when weapons had one; it removes itself.</summary>
public sealed class RecoilProvider : Component, IRecoilProvider, ICameraOffsetProvider
{
    public enum RecoilFiringState { Idle, FirstShot, Vertical, Horizontal }

    [Authored] internal float _recoilDelayTime = 1;

    public Vector2? Offset => null;
    public Vector2 RecoilModifier => Vector2.One;
    public RecoilPattern? CurrentRecoilPattern => null;
    public float RecoilTimer { get; set => field = Math.Clamp(value, 0, _recoilDelayTime); }
    public RecoilFiringState RecoilState { get; set; }
    [field: Authored] public OwnerType TypeOfOwner { get; set; } = OwnerType.AI;
    [field: Authored] public RecoilPatternGroup PrimaryRecoilGroup { get; set; }
    [field: Authored] public WeaponFiringInfoScriptableObject? WeaponFiringInfoObject { get; set; }

    public void InitParameters() { }

    protected override void OnCreated() => Destroy();
}

/// <summary>Widened a weapon's spread with movement and salvos; it removes itself.</summary>
public sealed class SpreadProvider : Component, ISpreadProvider
{
    [field: Authored] public OwnerType TypeOfOwner { get; set; } = OwnerType.AI;
    public SpreadEvent OnSpreadUpdate { get; } = new();

    protected override void OnCreated() => Destroy();
}

/// <summary>Showed that spread round the crosshair; it removes its object.</summary>
public sealed class SpreadUI : Component
{
    protected override void OnCreated() => Object.Destroy();
}
