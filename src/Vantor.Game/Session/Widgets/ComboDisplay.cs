using Vantor.Localization;

namespace Vantor.Session;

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
            _countText.Text = PageTexts.Translate("ZERO");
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
