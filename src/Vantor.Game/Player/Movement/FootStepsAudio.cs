namespace Vantor.Player;

/// <summary>The sounds of somebody's feet. Whoever moves the legs says when one touches the ground.</summary>
public sealed class FootStepsAudio : Component
{
    private const float LeastWeight = 0.5f, LeastStride = 0.2f;

    [Authored] internal AudioSource _audioSource = null!;
    [Authored] internal AudioClip[] _footClips = [];
    [Authored] internal AudioClip? _jumpClip, _landClip;
    [Authored] internal Animator? _anim; // none: every step is heard
    [Authored] internal float _volume = 0.15f;
    private int _count;
    private bool _gamePaused;

    /// <param name="weight">How much of the present pose is the step's own.</param>
    public void FootStep(float weight = 1)
    {
        if (weight <= LeastWeight || _footClips.Length == 0 || !IsStriding) return;
        Play(_footClips[_count]);
        _count = (_count + 1) % _footClips.Length;
    }

    public void Jump() => Play(_jumpClip);

    public void Land() => Play(_landClip);

    private bool IsStriding => !_anim.IsAlive()
        || MathF.Max(MathF.Abs(_anim.GetFloat("Horizontal")), MathF.Abs(_anim.GetFloat("Vertical"))) > LeastStride;

    protected override void OnCreated()
    {
        _gamePaused = Time.Scale == 0;
        Bus.Listen<bool>(EventNames.TOGGLE_PAUSE, this, paused => _gamePaused = paused);
    }

    private void Play(AudioClip? clip)
    {
        if (_gamePaused || clip is null) return;
        _audioSource.Pitch = Run.Current.EffectsRandom.Range(0.9f, 1.1f);
        _audioSource.PlayOneShot(clip, _volume);
    }
}
