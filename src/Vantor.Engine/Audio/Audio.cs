using System.Numerics;

namespace Vantor.Engine;

/// <summary>Everything a run plays, as the main camera hears it. Sounds pass in real time, also while the game is paused.</summary>
public sealed class Audio : Module
{
    /// <summary>How far the sound device may lag behind the run: what ends that soon is left to ring out.</summary>
    private const double Lag = 0.06;

    private readonly List<Playback> _playing = [];
    private readonly Stack<Playback> _unused = [];
    private ListenerPose _ears = new(Vector3.Zero, Vector3.UnitX);

    /// <summary>What sources without a group go through, so that no sound gets past the volume of everything.</summary>
    public AudioGroup? Master { get; set; }

    /// <summary>Mixes what plays; none in a run that nobody hears.</summary>
    internal Voices? Voices
    {
        get;
        set
        {
            field = value;
            foreach (var playback in _playing)
            {
                playback.Voice = Voices.Handle.None;
                if (!playback.IsPaused) Sound(playback);
            }
        }
    }

    internal int PlayingCount => _playing.Count;

    internal Playback Start(AudioSource source, AudioClip clip, float volume, bool loops, double from = 0)
    {
        var playback = _unused.TryPop(out var used) ? used : new Playback();
        (playback.Source, playback.Clip, playback.Volume, playback.Loops) = (source, clip, volume, loops);
        (playback.Time, playback.StartedInFrame, playback.IsPaused) = (from, Time.Frame, false);
        _playing.Add(playback);
        Sound(playback);
        return playback;
    }

    internal void Pause(Playback playback)
    {
        playback.IsPaused = true;
        Voices?.Stop(playback.Voice);
    }

    internal void Resume(Playback playback)
    {
        if (!playback.IsPaused) return;
        playback.IsPaused = false;
        Sound(playback);
    }

    internal void End(Playback playback) => EndAt(_playing.IndexOf(playback));

    internal void EndAll(AudioSource source)
    {
        for (var i = _playing.Count - 1; i >= 0; i--)
            if (_playing[i].Source == source) EndAt(i);
    }

    protected override void OnLayout()
    {
        if (Camera.Main is { } camera) _ears = new ListenerPose(camera.Transform.Position, camera.Transform.Right);
        for (var i = _playing.Count - 1; i >= 0; i--)
        {
            var playback = _playing[i];
            if (playback.IsPaused) continue;
            if (playback.StartedInFrame != Time.Frame) playback.Time += Time.UnscaledDelta * playback.Source.Pitch;
            if (playback.Time < playback.Clip.Length) Follow(playback);
            else if (playback.Loops) playback.Time %= MathF.Max(playback.Clip.Length, 1e-3f);
            else EndAt(i);
        }
    }

    private void EndAt(int index)
    {
        var playback = _playing[index];
        _playing.RemoveAt(index);
        if (playback.Loops || playback.Clip.Length - playback.Time > Lag) Voices?.Stop(playback.Voice);
        playback.Source.Ended(playback);
        // At the bottom of the pool it would keep the source's level in memory.
        playback.Source = null!;
        _unused.Push(playback);
    }

    private void Sound(Playback playback)
    {
        if (Voices is not { } voices) return;
        var (left, right) = playback.Source.LoudnessFor(_ears, playback.Volume);
        playback.Voice = voices.Start(playback.Clip, playback.Time * AudioClip.Rate, playback.Source.Pitch, left, right, playback.Loops);
    }

    private void Follow(Playback playback)
    {
        if (Voices is not { } voices) return;
        var (left, right) = playback.Source.LoudnessFor(_ears, playback.Volume);
        voices.Change(playback.Voice, playback.Source.Pitch, left, right);
        // A loop that had to give way to louder sounds comes back when there is room.
        if (playback.Loops && !voices.IsPlaying(playback.Voice)) Sound(playback);
    }
}
