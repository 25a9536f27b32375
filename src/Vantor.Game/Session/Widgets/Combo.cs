using Vantor.Damage;

namespace Vantor.Session;

/// <summary>Counts the player's kills in a row. A miss ends the row, and so does waiting too long.</summary>
public sealed class ComboTracker : Component
{
    [Authored] internal bool _countHits; // every hit counts
    [Authored] internal float _timeLimit = 5;
    private float _timeLeft;

    public int CurrentCombo { get; set; }

    public void EndCombo() => CurrentCombo = 0;

    protected override void OnStarted()
    {
        Bus.Listen<DamageInfo>(EventNames.ON_HIT, this, OnHit);
        Bus.Listen<MissInfo>(EventNames.ON_MISS, this, _ => EndCombo());
    }

    protected override void OnUpdate()
    {
        if (_timeLeft <= 0) return;
        _timeLeft -= Time.Delta;
        if (_timeLeft <= 0) EndCombo();
    }

    private void OnHit(DamageInfo hit)
    {
        if (!hit.Source.IsPlayer() || !(_countHits || hit.IsLethal)) return;
        CurrentCombo++;
        _timeLeft = _timeLimit;
    }
}

/// <summary>Shows a row of kills from its third one on, and its end.</summary>
public sealed class ComboDisplay : Component
{
    private const int ShownFrom = 2; // only the end of a longer row is told

    [Authored] internal int _displayThreshold = 3;
    [Authored] internal ComboTracker _comboTracker = null!;
    [Authored] internal Label _countText = null!;
    [Authored] internal Animator _animator = null!;
    [Authored] internal AudioClip? _startComboClip;
    [Authored] internal AudioClip? _increaseComboClip;
    [Authored] internal AudioClip? _endComboClip;
    private int _prevValue;

    protected override void OnStarted() => _countText.Text = "x0";

    protected override void OnUpdate()
    {
        var combo = _comboTracker.CurrentCombo;
        if (combo == _prevValue) return;
        if (_prevValue + 1 == _displayThreshold && combo > _prevValue) ShowCount("Start", combo, _startComboClip);
        else if (_prevValue >= _displayThreshold && combo > _prevValue) ShowCount("Add", combo, _increaseComboClip);
        else if (_prevValue > ShownFrom && combo == 0)
        {
            _countText.Text = "ZERO";
            Play("Stop", _endComboClip);
        }
        _prevValue = combo;
    }

    private void ShowCount(string trigger, int combo, AudioClip? clip)
    {
        Span<char> text = stackalloc char[16];
        if (text.TryWrite($"x{combo}", out var length)) _countText.SetText(text[..length]);
        Play(trigger, clip);
    }

    private void Play(string trigger, AudioClip? clip)
    {
        foreach (var other in (ReadOnlySpan<string>)["Start", "Add", "Stop"])
            if (other != trigger) _animator.ResetTrigger(other);
        _animator.SetTrigger(trigger);
        if (clip is null) return;
        AudioSourceExtension.PlayClipAtPoint(clip, default, volume: 1, spatialBlend: 0, pitch: 1,
            mixerGroup: AudioMixerManager.Instance.OrNone()?.GetAudioMixerGroup(AudioMixerType.Events));
    }
}
