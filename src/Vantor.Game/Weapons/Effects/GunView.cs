/*
 * Turns the events of the GunFunctionality beside it into sound, animation, flash, shells and
 * trails. OnCreated finds that owner, subscribes to it, sizes the pools and mounts the sight; from
 * then on the handlers do the work as events arrive, while OnUpdate only advances the shot
 * animation. Continuous fire takes its own path: a looping sound and a single trail, both ended by
 * OnFireFinished. The render layer is shared by the weapon, its sight and each new flash, and a
 * mounted sight's material is told of renderers that must be drawn after it.
 */
using Vantor.Damage;

namespace Vantor.Weapons;

/// <summary>What is seen and heard of a weapon: sounds, flash, shells, trails and its sight.</summary>
public sealed class GunView : Component
{
    /// <summary>Where sights of one kind are mounted.</summary>
    public sealed record ScopeLocationTransform(ScopeView.ScopeLocation Location, Transform Transform);

    [Authored] internal BulletTrailRenderer? _bulletTrailRenderer;
    [Authored] internal BoolGameSetting? _muzzleSetting, _bulletTrailSetting, _laserTrailSetting; // none: on
    [Authored] internal Animator? _animator;
    [Authored] internal Vector3 _runRotation;
    [Authored] internal Transform? _weaponOffsetTransform;
    [Authored] internal List<ScopeLocationTransform> _scopeLocations = [];
    [Authored] internal AudioSource _audioSource = null!;
    [Authored] internal AudioClip? _fireClip, _dryFireClip, _reloadClip;
    [Authored] internal float _fireVolume = 1, _dryFireVolume = 1, _reloadVolume = 1;
    [Authored] internal bool _disableShell;
    [Authored] internal Shell? _shell;
    [Authored] internal Transform? _shellPosition;
    [Authored] internal Transform _muzzlePosition = null!;
    [Authored] internal WaitAndDisable? _muzzleFlash;
    [Authored] internal bool _disabledMuzzleFlash;
    [Authored] internal List<SceneObject> _missAssets = [];

    // How a shot drives the animator's "FireTime"; otherwise it runs from 0 to 1 in about the time between two shots.
    [Authored] internal bool _useCustomAnimation;
    /// <summary>
    /// Seconds that "FireTime" takes with a custom animation; zero or less jumps straight to the
    /// end.
    /// </summary>
    [Authored] internal float _fixedAnimationTime = 0.2f;
    [Authored] internal HelperCoroutines.AnimationType _animationType = HelperCoroutines.AnimationType.PingPong;
    [Authored] internal Vector2 _animationRange = new(0, 1);

    private readonly List<Renderer> _flashRenderers = [];
    /// <summary>
    /// Found in OnCreated. Without it no handler is subscribed and no pool is made, which is why
    /// the handlers can use it unchecked.
    /// </summary>
    private GunFunctionality? _owner;
    private EffectPool? _muzzleFlashPool;
    private GenericObjectPool.ObjectPool<Shell>? _shellPool;
    private int _renderLayer;
    /// <summary>
    /// Progress of the shot animation from 0 to 1. At 1 it rests and OnUpdate leaves the animator
    /// alone; AnimateShot sets it back to 0.
    /// </summary>
    private float _fireTime = 1;

    public Animator? Animator => _animator;

    /// <summary>The weapon's own turn, in degrees, while the player runs.</summary>
    public Vector3 RunRotation => _runRotation;

    /// <summary>Its local place is the weapon's in the hand.</summary>
    public Transform? WeaponOffsetTransform => _weaponOffsetTransform;
    public Transform MuzzlePosition { get => _muzzlePosition; set => _muzzlePosition = value; }
    public List<SceneObject> MissAssets { get => _missAssets; set => _missAssets = value; }
    public bool DisableShell { get => _disableShell; set => _disableShell = value; }
    public float SpatialBlend { get => _audioSource.SpatialBlend; set => _audioSource.SpatialBlend = value; }

    /// <summary>The point the eye looks through, at rest on the weapon; none without a sight.</summary>
    public Transform? StaticScopeCenter { get; private set; }

    public int RenderLayer
    {
        get => _renderLayer;
        set
        {
            _renderLayer = value;
            UpdateRenderLayer();
        }
    }

    protected override void OnCreated()
    {
        if (!TryGet(out _owner))
        {
            Log.Error("No GunFunctionality found to match this weapon view!");
            return;
        }
        // Read before the sight is mounted below, because mounting passes this layer on to all
        // children.
        _renderLayer = Object.Layer;
        _owner.OnFire.Add(OnFire);
        _owner.OnFireEnded.Add(OnFireFinished);
        _owner.OnDryFire.Add(OnDryFire);
        _owner.OnReloadStart.Add(OnReloadStart);
        _owner.OnReloadProgress.Add(OnReloadProgress);
        _owner.OnReloadFinished.Add(OnReloadFinished);
        if (!_disabledMuzzleFlash && _muzzleFlash.IsAlive())
        {
            var (refill, capacity) = PoolSize(_muzzleFlash.WaitTime);
            _muzzleFlashPool = new EffectPool(_muzzleFlash, refill, capacity);
        }
        // The flag is read here and again at each shot. If it is set now no pool is made, so
        // clearing it later brings no shells.
        if (!_disableShell && _shell.IsAlive())
        {
            var (refill, capacity) = PoolSize(_shell.WaitTime);
            _shellPool = GenericObjectPool.ObjectPool<Shell>.GetPool(_shell, refill, capacity);
        }
        if (_owner.Scope is { } scope && scope.IsAlive()) UpdateScopeView(scope.View.OrNone() ?? scope.Get<ScopeView>());
    }

    protected override void OnDestroyed()
    {
        _muzzleFlashPool?.Release();
        GenericObjectPool.ObjectPool<Shell>.ReleasePool(_shellPool);
    }

    protected override void OnUpdate()
    {
        if (_fireTime >= 1 || !_animator.IsAlive()) return;
        // At 600 rounds a minute 60 / 600 gives 0.1 s; at 60 the result of 1 s is cut to 0.2 s, so
        // slow weapons still move briskly.
        var duration = _useCustomAnimation ? _fixedAnimationTime : Math.Clamp(60 / _owner!.Parameters.rateOfFire, 0.1f, 0.2f);
        _fireTime = duration > 0 ? Math.Min(_fireTime + Time.Delta / duration, 1) : 1;
        // Ping-pong goes up and back within one shot: progress 0.25 gives 0.5, 0.5 gives 1, 0.75
        // gives 0.5 and 1 gives 0, so it ends where it began. Other types run straight through.
        var share = _useCustomAnimation && _animationType == HelperCoroutines.AnimationType.PingPong ? 1 - MathF.Abs(1 - 2 * _fireTime) : _fireTime;
        _animator.SetFloat("FireTime", _useCustomAnimation ? Maths.Lerp(_animationRange.X, _animationRange.Y, share) : share);
    }

    public void OnReloadCanceled() { }

    /// <summary>Puts the sight where the weapon carries its kind.</summary>
    public void UpdateScopeView(ScopeView? scope)
    {
        if (!scope.IsAlive()) return;
        var mount = _scopeLocations.Find(location => location.Location == scope.AttachmentPoint)?.Transform;
        if (!mount.IsAlive())
        {
            Log.Error($"No attachment point found for {scope.AttachmentPoint}!");
            return;
        }
        // The sight's own offset holds relative to its mount.
        var offset = scope.Transform.LocalPosition;
        scope.Transform.SetParent(mount);
        scope.Transform.LocalPosition = offset;
        if (scope.ScopeCenter.IsAlive())
        {
            // Made once and reused for later sights. It copies the centre's place only after the
            // sight is on its mount, and as an object of its own it does not follow when the
            // sight's centre moves by itself.
            if (!StaticScopeCenter.IsAlive()) StaticScopeCenter = new SceneObject("Static Scope Center", Object).Transform;
            StaticScopeCenter.SetPositionAndRotation(scope.ScopeCenter.Position, scope.ScopeCenter.Rotation);
        }
        // The sight has just joined the weapon's children and may still have another layer.
        UpdateRenderLayer();
        if (!scope.Material.IsAlive()) return;
        foreach (var renderer in GetAllInChildren<Renderer>())
            if (renderer.Object.Tag == Tags.DelayedRenderer) scope.Material.AddDelayedRenderer(renderer);
            else if (renderer.Object.Tag == Tags.SecondaryDelayedRenderer) scope.Material.AddSecondaryDelayedRenderer(renderer);
    }

    public void UpdateRenderLayer()
    {
        Object.SetLayerInChildren(_renderLayer);
        if (_owner.OrNone()?.Scope is { } scope && scope.IsAlive() && scope.View.IsAlive()) scope.View.RenderLayer = _renderLayer;
    }

    /// <summary>Of a mounted sight; what flies past it has to be drawn after it.</summary>
    private ScopeMaterial? Glass => _owner!.Scope.OrNone()?.View.OrNone()?.Material.OrNone();

    private static bool IsOn(BoolGameSetting? setting) => setting?.GetValue() ?? true;

    /// <summary>
    /// Estimates how many effects are alive at once: shots per second times the seconds each lasts.
    /// At 600 rounds a minute and 2 s that is 20, refilled 2 at a time; at 60 and 0.5 s it rounds
    /// down to 0 and is raised to 1.
    /// </summary>
    private (int RefillCount, int Capacity) PoolSize(float lifeTime)
    {
        var most = (int)(_owner!.Parameters.rateOfFire / 60 * lifeTime);
        return (Math.Max(most / 10, 1), Math.Max(most, 1));
    }

    private void OnFire(ShotInfo shot)
    {
        // A beam skips the shot animation, and its sound is started only if it is not already
        // running.
        if (_owner!.isContinuousFire) PlayBeamSound();
        else
        {
            PlayOnce(_fireClip, _fireVolume);
            AnimateShot();
        }
        SpawnMuzzleFlash();
        SpawnShell();
        SpawnTrails(shot);
    }

    private void OnFireFinished()
    {
        if (!_owner!.isContinuousFire) return;
        // No shot means the end of a beam; the plain BulletTrailRenderer ignores it, so only an
        // override can act on it.
        if (_bulletTrailRenderer.IsAlive()) _bulletTrailRenderer.SpawnTrail(null);
        _audioSource.Stop();
        // With the clip gone, the next beam starts its sound afresh in PlayBeamSound.
        _audioSource.Clip = null;
        _audioSource.Loop = false;
    }

    private void OnDryFire() => PlayOnce(_dryFireClip, _dryFireVolume);

    private void OnReloadStart()
    {
        if (_reloadClip is { } clip)
        {
            // The sound lasts as long as the reload.
            var time = _owner!.Parameters.reloadTime;
            // A clip of 3 s for a reload of 2 s gets the factor 1.5; a reload without duration
            // gets 1, which avoids dividing by zero.
            AudioSourceExtension.PlayClipAtPoint(clip, Transform.Position, _reloadVolume, _audioSource.SpatialBlend,
                time > 0 ? clip.Length / time : 1, null, null, _audioSource.Group);
        }
        if (!_animator.IsAlive()) return;
        _animator.SetTrigger("Reload");
        // Starts the share at 0; OnReloadProgress then moves it and OnReloadFinished sets it to 1.
        _animator.SetFloat("ReloadTime", 0);
    }

    private void OnReloadProgress(float share) => _animator.OrNone()?.SetFloat("ReloadTime", share);

    private void OnReloadFinished() => _animator.OrNone()?.SetFloat("ReloadTime", 1);

    private void PlayOnce(AudioClip? clip, float volume)
    {
        if (clip is not null) AudioSourceExtension.PlayClipAtPointPooled(_audioSource, clip, Transform.Position, volume);
    }

    private void PlayBeamSound()
    {
        // Called for each shot of a beam, so a sound that is running must not be restarted.
        if (_audioSource.Clip is not null && _audioSource.IsPlaying) return;
        _audioSource.Volume = _fireVolume;
        _audioSource.Clip = _fireClip;
        _audioSource.Loop = true;
        _audioSource.Play();
    }

    private void AnimateShot()
    {
        if (!_animator.IsAlive()) return;
        _animator.SetTrigger("Fire");
        _fireTime = 0;
    }

    private void SpawnMuzzleFlash()
    {
        if (_muzzleFlashPool is null || !IsOn(_muzzleSetting)) return;
        var flash = _muzzleFlashPool.Take(_muzzlePosition);
        // Place, turn and layer are set before the flash is switched on, so it does not show
        // elsewhere first.
        flash.Transform.LocalPosition = Vector3.Zero;
        flash.Transform.LocalRotation = Quaternion.Identity;
        flash.Object.SetLayerInChildren(_renderLayer);
        flash.Object.SetActive(true);
        if (Glass is not { } glass) return;
        // The list is reused between shots and must not keep the renderers of the previous flash.
        _flashRenderers.Clear();
        flash.Object.GetAllInChildren(_flashRenderers);
        foreach (var renderer in _flashRenderers) glass.AddDelayedRenderer(renderer);
    }

    private void SpawnShell()
    {
        // Without any sight a weapon throws no shells.
        if (_shellPool is not { } pool || _disableShell || !_owner!.Scope.IsAlive() || !_shellPosition.IsAlive()) return;
        if (GetInParents<Camera>() is { Opacity: 0 }) return; // the player hides the weapon
        var shell = pool.Get(_shellPosition.Position);
        shell.Pool = pool;
        shell.Transform.Rotation = _shellPosition.Rotation;
        shell.Object.SetActive(true);
        if (Glass is { } glass && shell.TryGet<Renderer>(out var looks)) glass.AddSecondaryDelayedRenderer(looks);

        var random = Run.Current.EffectsRandom;
        var turn = Rotation.AngleAxis(random.Range(0, 45), _shellPosition.Right) * Rotation.AngleAxis(random.Range(0, 360), _shellPosition.Up);
        var direction = Vector3.Transform(_shellPosition.Up, turn);
        // The second part points up in the world however the weapon is held, so a shell from a
        // tilted weapon still gets some lift.
        shell.Throw(direction * random.Range(40, 80) + Vector3.UnitY * random.Range(20, 30));
    }

    private void SpawnTrails(ShotInfo shot)
    {
        if (!_bulletTrailRenderer.IsAlive() || !IsOn(_owner!.isContinuousFire ? _laserTrailSetting : _bulletTrailSetting)) return;
        // A beam is one trail even when the shot has children. Otherwise each pellet draws its
        // own, and the trail of the shot as a whole is not used.
        if (shot.Children.Count == 0 || _owner.isContinuousFire)
        {
            // Missing trail info is skipped and not passed on, since null would mean the end of a
            // beam.
            if (shot.AimTrailInfo is { } trail) _bulletTrailRenderer.SpawnTrail(trail);
            return;
        }
        foreach (var pellet in shot.Children)
            if (pellet.AimTrailInfo is { } trail) _bulletTrailRenderer.SpawnTrail(trail);
    }
}
