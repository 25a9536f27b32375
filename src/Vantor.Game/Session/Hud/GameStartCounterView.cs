namespace Vantor.Session;

/// <summary>Counts down to the start of play: a figure in a ring that loses one segment a second, with a tick for each.</summary>
public sealed class GameStartCounterView : Component
{
    [Authored] internal Label _number = null!;
    [Authored] internal BrokenRing _ring = null!;
    [Authored] internal AudioSource? _sound; // outside of what goes with the last second
    [Authored] internal AudioClip? _tick;
    [Authored] internal AudioClip? _lastTick;
    private int _shown;

    public void StartCounting(float seconds)
    {
        _ring.Segments = Math.Max(1, (int)MathF.Ceiling(seconds));
        ResetCounting();
        Show(seconds);
    }

    /// <summary>Back to how it looks before it counts: a whole ring without a figure.</summary>
    public void ResetCounting()
    {
        _shown = 0;
        _number.Text = "";
        _ring.Lit = _ring.Segments;
    }

    public void Show(float secondsLeft)
    {
        var seconds = (int)MathF.Ceiling(secondsLeft);
        if (seconds == _shown) return;
        _shown = seconds;
        _number.SetNumber(seconds);
        _ring.Lit = seconds;
        Play(_tick);
    }

    public void EndCounting() => Play(_lastTick);

    /// <summary>For a session that has sounds of its own for this.</summary>
    public void Mute() => _sound = null;

    private void Play(AudioClip? clip)
    {
        if (!_sound.IsAlive() || clip is null) return;
        _sound.Clip = clip;
        _sound.Play();
    }
}
