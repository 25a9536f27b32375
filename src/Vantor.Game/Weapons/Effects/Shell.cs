namespace Vantor.Weapons;

/// <summary>An empty case: it flies, rings once when it meets the floor, and goes back to its pool.</summary>
public sealed class Shell : Component
{
    [Authored] internal float _waitTime = 2;
    [Authored] internal Body _body = null!;
    [Authored] internal AudioSource _audioSource = null!;
    [Authored] internal AudioClip[] _shellSounds = [];
    private float _timeLeft;

    public float WaitTime => _waitTime;

    /// <summary>Its time is up and it has been switched off.</summary>
    public Signal OnShellDisabled { get; } = new();

    internal GenericObjectPool.ObjectPool<Shell>? Pool { get; set; }

    protected override void OnEnabled()
    {
        _timeLeft = _waitTime;
        Twist(Transform);
        _audioSource.Volume = 0.2f;
    }

    protected override void OnUpdate()
    {
        _timeLeft -= Time.Delta;
        if (_timeLeft > 0) return;
        Object.SetActive(false);
        OnShellDisabled.Raise();
        Pool?.Return(this);
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Object.Layer == GameLayers.Floor && SettingsUtils.GunVisibilityState is not (1 or 2)) Ring(_audioSource, _shellSounds);
    }

    /// <summary>No two cases fly alike.</summary>
    internal static void Twist(Transform place) => place.LocalRotation *= Rotation.AngleAxis(Run.Current.EffectsRandom.Range(-90f, 90f), Vector3.UnitY);

    internal static void Ring(AudioSource source, AudioClip[] sounds)
    {
        if (source.IsPlaying || sounds.Length == 0) return;
        source.Clip = sounds[Run.Current.EffectsRandom.Range(0, sounds.Length)];
        source.Play();
    }

    /// <summary>Throws it with a force that acts for one physics step.</summary>
    internal void Throw(Vector3 force)
    {
        _body.Velocity = Vector3.Zero;
        _body.AddForce(force, ForceMode.Force);
    }
}
