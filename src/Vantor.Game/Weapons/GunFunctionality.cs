using Vantor.Damage;
using Vantor.Game.Runtime.Data;
using Vantor.Parameters;

namespace Vantor.Weapons;

/// <summary>
/// One weapon. Callers hold its trigger by calling <see cref="Fire"/> every frame; it alone decides when a shot
/// leaves, spends ammunition, reloads, aims, and tells everyone.
/// </summary>
public sealed class GunFunctionality : Component
{
    private const float BulletVelocity = 532;
    private const float BulletMass = 0.2f;
    private const float TrailLength = 50;

    // Keeps six sixtieths of a second from ending just short of a tenth, which would cost a whole frame.
    private const float Tolerance = 1e-5f;
    private static readonly Vector3 _bulletGravity = new(0, -46.69f, 0);

    [field: Authored] public Signal OnReloadStart { get; } = new();
    [field: Authored] public Signal<float> OnReloadProgress { get; } = new();

    /// <summary>The magazine is full again, or the weapon was put away before it was.</summary>
    [field: Authored] public Signal OnReloadFinished { get; } = new();
    [field: Authored] public Signal<ShotInfo> OnFire { get; } = new();

    /// <summary>The trigger was let go, or a reload began.</summary>
    [field: Authored] public Signal OnFireEnded { get; } = new();
    [field: Authored] public Signal OnDryFire { get; } = new();
    [field: Authored] public Signal OnAmmoChanged { get; } = new();

    /// <summary>For whoever takes the weapon out or puts it away to raise; the weapon itself never does.</summary>
    [field: Authored] public Signal OnActivated { get; } = new();
    [field: Authored] public Signal OnDeactivated { get; } = new();

    [Authored] internal Transform? _aimOrigin;
    [Authored] internal SingletonParameters.WeaponInfo _weaponInfo = new();
    [Authored] internal SingletonParameters.WeaponInfo _weaponPrimaryInfo = new();
    [Authored] internal SingletonParameters.WeaponInfo _weaponSecondaryInfo = new();
    [Authored] internal bool _adsHasSecondaryFireMode;
    [Authored] internal GunFiring? _firingScript; // none: hitscan
    [Authored] internal int _normalLayerMask, _targetLayerMask, _missLayerMask;
    [Authored] internal string[] _environmentTags = [];
    [Authored] internal bool _disableReloadUI;
    [Authored] internal bool _alwaysUseCrosshair;
    [Authored] internal bool _lockEventSwapUntilEndOfState; // the trigger locks the aim until it is let go
    [Authored] internal ScopeInfo? _ironSight;
    [Authored] internal ScopeInfo? _scope;

    private GunView? _view;
    private IAccuracyProvider? _accuracyProvider;
    private int _currentAmmo = 1000;
    private float _currentEnergy = 1000;
    private double _nextFireTime;
    private long _triggeredFrame = -1;
    private int _bulletsSalvoCount;
    private bool _active, _paused, _canFire = true, _reloading, _stateLocked;
    private bool _fireCalled, _wasFireCalled;

    /// <summary>The record in force. Setting it loads the weapon anew.</summary>
    public SingletonParameters.WeaponInfo Parameters
    {
        get => _weaponInfo;
        set
        {
            _weaponInfo = value;
            InitFromWeaponParameters(isModeSwitch: false);
        }
    }

    /// <summary>The records for the hip and for aiming, when aiming changes the way of firing.</summary>
    public SingletonParameters.WeaponInfo PrimaryInfo { get => _weaponPrimaryInfo; set => _weaponPrimaryInfo = value; }
    public SingletonParameters.WeaponInfo SecondaryInfo { get => _weaponSecondaryInfo; set => _weaponSecondaryInfo = value; }
    public bool AdsHasSecondaryFireMode { get => _adsHasSecondaryFireMode; set => _adsHasSecondaryFireMode = value; }
    public bool SecondaryFireActive { get; private set; }

    public GunView View => _view!;
    public GunFiring FiringScript => _firingScript!;

    /// <summary>A label for callers; the firing script alone decides how shots fly.</summary>
    [field: Authored] public GunFiring.GunFiringType FiringType { get; set; }
    public float Damage => FiringScript.Damage;

    /// <summary>A beam: one shot in every frame, measured in damage and energy a second.</summary>
    public bool isContinuousFire { get; private set; }
    public bool ADSActive { get; private set; }
    public bool IsReloading => _reloading;
    public bool IsFiring => _fireCalled || _wasFireCalled;
    public bool IsActive => _active;

    /// <summary>Neither a reload nor the rate of fire would hold back a shot now.</summary>
    public bool IsReady => _active && !_reloading && Time.Now >= _nextFireTime - Tolerance;

    /// <summary>Shots cost nothing, as before and after a session.</summary>
    public bool FakeFire { get; set; }
    public bool DisableReloadUI { get => _disableReloadUI; set => _disableReloadUI = value; }
    public bool AlwaysUseCrosshair => _alwaysUseCrosshair;
    public bool IgnoreFirstShot { get => FiringScript.IgnoreFirstShot; set => FiringScript.IgnoreFirstShot = value; }

    /// <summary>Whether a scope is attached; the iron sight is none.</summary>
    public bool HasScope => _scope.IsAlive();

    /// <summary>The attached scope, else the iron sight.</summary>
    public ScopeInfo? Scope => _scope.IsAlive() ? _scope : _ironSight;

    public Transform AimOrigin
    {
        get => _aimOrigin.IsAlive() ? _aimOrigin : Transform;
        set => FiringScript.Origin = _aimOrigin = value;
    }

    public int NormalLayerMask { get => _normalLayerMask; set => FiringScript.NormalLayerMask = _normalLayerMask = value; }
    public int TargetLayerMask { get => _targetLayerMask; set => FiringScript.TargetLayerMask = _targetLayerMask = value; }
    public int MissLayerMask { get => _missLayerMask; set => FiringScript.MissLayerMask = _missLayerMask = value; }

    /// <summary>Shots left; without end in a level that doesn't count ammunition.</summary>
    public int CurrentAmmo
    {
        get => SingletonParameters.Level.withAmmo ? _currentAmmo : int.MaxValue;
        set
        {
            if (!SingletonParameters.Level.withAmmo) return;
            var ammo = Math.Clamp(value, 0, MagazineSize);
            if (ammo == _currentAmmo) return;
            _currentAmmo = ammo;
            OnAmmoChanged.Raise();
        }
    }

    public float CurrentEnergy { get => _currentEnergy; set => _currentEnergy = Math.Clamp(value, 0, MagazineSize); }

    private int MagazineSize => Math.Max(_weaponInfo.currentAmmo, 0);

    protected override void OnCreated()
    {
        if (!TryGet(out _view))
        {
            Log.Error($"GunFunctionality >> No GunView found on {Object.Path}.");
            return;
        }
        _accuracyProvider = Get<IAccuracyProvider>();
        if (_adsHasSecondaryFireMode) _weaponInfo = _weaponPrimaryInfo;
        InitFromWeaponParameters(isModeSwitch: false);
        Bus.Listen<int>(EventNames.WEAPON_TRIGGERD, this, _ => _triggeredFrame = Time.Frame);
        Bus.Listen<bool>(EventNames.TOGGLE_PAUSE, this, paused => _paused = paused);
        if (_scope.IsAlive()) Mount(_scope);
    }

    protected override void OnDisabled()
    {
        _canFire = true;
        LeaveAim();
        if (!_reloading) return;
        _reloading = false;
        OnReloadFinished.Raise();
    }

    protected override void OnLateUpdate()
    {
        if (!_fireCalled && _wasFireCalled)
        {
            _bulletsSalvoCount = 0;
            OnFireEnded.Raise();
        }
        _wasFireCalled = _fireCalled;
        _fireCalled = false;
        if (!_reloading && _weaponInfo.autoReload && CurrentAmmo == 0) Reload();
        if (!_wasFireCalled) _stateLocked = false;
    }

    /// <summary>Holds the trigger during this frame.</summary>
    public void Fire()
    {
        if (!_active || _reloading) return;
        _fireCalled = true;
        if (_lockEventSwapUntilEndOfState) _stateLocked = true;
        // Every weapon hears it, so that one pull starts a session once.
        if (_triggeredFrame != Time.Frame && !_wasFireCalled) Bus.Send(EventNames.WEAPON_TRIGGERD, 1);

        if (isContinuousFire)
        {
            if (_paused) return;
            FiringScript.Damage = _weaponInfo.weaponDamagePerSecond * Time.Delta;
        }
        else
        {
            if (HasTriggerMode("semi") && _wasFireCalled) return;
            if (Time.Now >= _nextFireTime - Tolerance) _canFire = true;
            if (!_canFire || _reloading) return;
        }

        if (CurrentAmmo < 1)
        {
            Reload();
            return;
        }
        SpendShot();
        CastShot();
        _canFire = false;
        _nextFireTime = Time.Now + 60 / _weaponInfo.rateOfFire;
    }

    public void Reload()
    {
        if (!_active || _reloading || !SingletonParameters.Level.withAmmo || CurrentAmmo >= MagazineSize) return;
        _reloading = true;
        _bulletsSalvoCount = 0;
        OnFireEnded.Raise();
        SetADS(false, ignoreState: true);
        StartStep(ReloadStep());
    }

    public void Dryfire()
    {
        _canFire = false;
        OnDryFire.Raise();
    }

    /// <summary>Puts the weapon to use, or out of it; out of use it never stays aimed.</summary>
    public void SetActive(bool active)
    {
        if (!active) LeaveAim();
        _active = active;
    }

    public void ToggleAds()
    {
        if (!_reloading) SetADS(!ADSActive);
    }

    /// <summary>Raises or lowers the sight. A pulled trigger may lock it, which can be ignored.</summary>
    public void SetADS(bool enabled, bool ignoreState = false)
    {
        if (ADSActive == enabled || !_weaponInfo.attachment.hasAds || !_active || (_stateLocked && !ignoreState)) return;
        ApplyAim(enabled);
    }

    /// <summary>Makes both ways of firing private copies of the record in force.</summary>
    public void SecondaryFireDefaults()
    {
        _weaponPrimaryInfo = _weaponInfo.DeepCopy();
        _weaponSecondaryInfo = _weaponInfo.DeepCopy();
    }

    public void SetScope(ScopeInfo scope) => LoadScope(scope);

    public void LoadScope(ScopeInfo? scope)
    {
        if (!scope.IsAlive())
            throw new ArgumentException("Can't attach a null scope! Call DetachScope instead if you want to remove a scope.");
        if (_scope.IsAlive())
            throw new InvalidOperationException(
                "Can't attach a scope when a scope is already attached. Make sure to call DetachScope first!");
        _scope = scope;
        Mount(scope);
    }

    public ScopeInfo DetachScope()
    {
        if (!_scope.IsAlive()) throw new InvalidOperationException("Can't detach scope when it is already null!");
        if (_ironSight.IsAlive()) _ironSight.Object.SetActive(true);
        var detached = _scope;
        _scope = null;
        return detached;
    }

    /// <summary>Takes over the record in force; a mere change of fire mode keeps ammunition and energy.</summary>
    public void InitFromWeaponParameters(bool isModeSwitch)
    {
        var info = _weaponInfo;
        if (HasTriggerMode("burst")) info.triggerMode = HasTriggerMode("semi") ? "SemiAuto" : "FullAuto";
        isContinuousFire = HasTriggerMode("continuous");
        if (!isModeSwitch)
        {
            CurrentAmmo = info.currentAmmo;
            CurrentEnergy = info.currentAmmo;
        }
        var derivedDamage = Utils.CalculateDamageFromWeaponParameters(
            info.currentAmmo, info.rateOfFire, info.reloadTime, SingletonParameters.Level.withAmmo);
        if (isContinuousFire)
        {
            var perShot = float.IsNaN(derivedDamage) ? 1 : Math.Max(derivedDamage, 1);
            if (info.energyBurnRate <= 0) info.energyBurnRate = info.rateOfFire / 60;
            if (info.weaponDamagePerSecond <= 0) info.weaponDamagePerSecond = perShot * (info.rateOfFire / 60);
        }

        if (!_firingScript.IsAlive()) _firingScript = Object.Add<HitscanFiring>();
        var firing = _firingScript;
        firing.Initialize(AimOrigin, View.MuzzlePosition, BulletVelocity, BulletMass, _bulletGravity, info.rateOfFire, TrailLength);
        firing.IsUnBound = SingletonParameters.Level.unboundDamage;
        firing.EffectType = isContinuousFire ? DamageInfo.DamageEffectType.LASER : DamageInfo.DamageEffectType.PIERCING;
        firing.NormalLayerMask = _normalLayerMask;
        firing.TargetLayerMask = _targetLayerMask;
        firing.MissLayerMask = _missLayerMask;
        firing.EnvironmentTags = _environmentTags;
        if (!isContinuousFire) firing.Damage = info.weaponDamagePerBullet > 0 ? info.weaponDamagePerBullet : derivedDamage;
        firing.DamageMultiplier = info.weaponCriticalDamageMultiplier;
    }

    private bool HasTriggerMode(string part) => _weaponInfo.triggerMode.Contains(part, StringComparison.OrdinalIgnoreCase);

    private void SpendShot()
    {
        if (FakeFire || !SingletonParameters.Level.withAmmo) return;
        if (isContinuousFire)
        {
            CurrentEnergy -= _weaponInfo.energyBurnRate * Time.Delta;
            CurrentAmmo = (int)CurrentEnergy;
            return;
        }
        CurrentAmmo--;
        CurrentEnergy--;
    }

    private void CastShot()
    {
        _bulletsSalvoCount++;
        var isDud = _accuracyProvider is { } accuracy && accuracy.GetAccuracy() < GameRandom.Value;
        var shot = FiringScript.Fire(isDud);
        if (_bulletsSalvoCount == 1 && shot.AimTrailInfo is { } trail) trail.IsFirstShot = true;
        OnFire.Raise(shot);
    }

    private IEnumerator<Wait> ReloadStep()
    {
        OnReloadStart.Raise();
        var duration = _weaponInfo.reloadTime;
        for (var time = 0f; time < duration - Tolerance;)
        {
            time += Time.Delta;
            OnReloadProgress.Raise(time / duration);
            yield return Wait.Frame;
        }
        _reloading = false;
        CurrentAmmo = MagazineSize;
        CurrentEnergy = MagazineSize;
        OnReloadFinished.Raise();
    }

    private void LeaveAim()
    {
        if (ADSActive) ApplyAim(false);
    }

    private void ApplyAim(bool aimed)
    {
        if (_adsHasSecondaryFireMode && aimed != SecondaryFireActive)
        {
            _weaponInfo = aimed ? _weaponSecondaryInfo : _weaponPrimaryInfo;
            InitFromWeaponParameters(isModeSwitch: true);
            SecondaryFireActive = aimed;
        }
        ADSActive = aimed;
        PlayerState.ADSActive = aimed;
    }

    private void Mount(ScopeInfo scope)
    {
        if (_ironSight.IsAlive()) _ironSight.Object.SetActive(false);
        if (scope.View.IsAlive()) View.UpdateScopeView(scope.View);
    }
}

/// <summary>Progress of a reload, from 0 to 1.</summary>
public readonly record struct ReloadEventInfo(float Value, bool UpdateUI);
