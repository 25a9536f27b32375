using System.Numerics;

namespace Vantor.Engine;

/// <summary>How a sound gets quieter with distance.</summary>
public enum AudioRollOff
{
    /// <summary>As in the open: half as loud at twice the distance, down to the largest distance.</summary>
    Logarithmic,

    /// <summary>Evenly, to silence at the largest distance.</summary>
    Linear,
}

/// <summary>
/// Plays sounds at its object's place. It plays along the run's real time whether or not anything can be heard, so a run
/// without a sound device goes the same way.
/// </summary>
public sealed class AudioSource : Component
{
    private const float SidewaysMost = 0.85f;   // the far ear never goes quite deaf

    [Authored] private AudioClip? _clip;
    [Authored] private float _volume = 1;
    [Authored] private float _pitch = 1;
    [Authored] private bool _loop;
    [Authored] private float _spatialBlend;
    [Authored] private float _minDistance = 1;
    [Authored] private float _maxDistance = 500;
    [Authored] private AudioRollOff _rollOff;
    [Authored] private AudioGroup? _group;

    private Playback? _main;

    /// <summary>A sound that is playing already goes on to its end.</summary>
    public AudioClip? Clip { get => _clip; set => _clip = value; }

    public float Volume { get => _volume; set => _volume = Maths.Clamp01(value); }

    /// <summary>Speed and pitch together; 1 is the clip's own.</summary>
    public float Pitch { get => _pitch; set => _pitch = MathF.Max(value, 0); }

    public bool Loop { get => _loop; set => _loop = value; }

    /// <summary>0 sounds the same everywhere, 1 comes from the object's place.</summary>
    public float SpatialBlend { get => _spatialBlend; set => _spatialBlend = Maths.Clamp01(value); }

    /// <summary>Up to here the sound is at its full loudness.</summary>
    public float MinDistance { get => _minDistance; set => _minDistance = MathF.Max(value, 0); }

    /// <summary>From here on it gets no quieter.</summary>
    public float MaxDistance { get => _maxDistance; set => _maxDistance = MathF.Max(value, 0); }

    public AudioRollOff RollOff { get => _rollOff; set => _rollOff = value; }

    /// <summary>None: the master group.</summary>
    public AudioGroup? Group { get => _group; set => _group = value; }

    /// <summary>Whether its own clip sounds; one-shots don't count.</summary>
    public bool IsPlaying => _main is { IsPaused: false };

    /// <summary>Seconds into the clip, at pitch 1.</summary>
    public float PlayTime => (float)(_main?.Time ?? 0);

    /// <summary>Starts the clip from its beginning, or goes on where it was paused.</summary>
    public void Play()
    {
        if (_main is { IsPaused: true }) Resume();
        else PlayFrom(0);
    }

    /// <summary>Starts the clip anew, so many seconds into it.</summary>
    public void PlayFrom(float seconds)
    {
        if (_clip is not { } clip || !IsActiveAndEnabled) return;
        if (_main is { } former) Run.Current.Audio.End(former);
        _main = Run.Current.Audio.Start(this, clip, 1, _loop, Math.Clamp(seconds, 0, clip.Length));
    }

    /// <summary>Plays a clip once beside whatever else the source plays.</summary>
    public void PlayOneShot(AudioClip clip, float volume = 1)
    {
        if (IsActiveAndEnabled) Run.Current.Audio.Start(this, clip, volume, loops: false);
    }

    public void Pause()
    {
        if (_main is { } main) Run.Current.Audio.Pause(main);
    }

    public void Resume()
    {
        if (_main is { } main) Run.Current.Audio.Resume(main);
    }

    /// <summary>Ends everything the source plays.</summary>
    public void Stop() => Run.Current.Audio.EndAll(this);

    protected override void OnDisabled() => Stop();

    internal void Ended(Playback playback)
    {
        if (_main == playback) _main = null;
    }

    /// <summary>Loudness in the left and the right ear.</summary>
    internal (float Left, float Right) LoudnessFor(in ListenerPose ears, float volume)
    {
        var loudness = volume * _volume * ((_group ?? Run.Current.Audio.Master)?.Gain ?? 1);
        if (_spatialBlend <= 0) return (loudness, loudness);

        var way = Transform.Position - ears.Position;
        var distance = way.Length();
        loudness *= Maths.Lerp(1, AtDistance(distance), _spatialBlend);
        // Within the near distance a sound moves to the middle: it surrounds the listener.
        var sideways = Vector3.Dot(way, ears.Right) / MathF.Max(MathF.Max(distance, _minDistance), 1e-5f);
        sideways *= SidewaysMost * _spatialBlend;
        return (loudness * MathF.Sqrt(1 - sideways), loudness * MathF.Sqrt(1 + sideways));
    }

    private float AtDistance(float distance)
    {
        if (distance <= _minDistance) return 1;
        if (_rollOff == AudioRollOff.Linear) return 1 - Maths.InverseLerp(_minDistance, _maxDistance, distance);
        return _minDistance / MathF.Max(MathF.Min(distance, _maxDistance), _minDistance);
    }
}

/// <summary>Where the run is heard from.</summary>
internal readonly record struct ListenerPose(Vector3 Position, Vector3 Right);

/// <summary>One sound on its way through its clip.</summary>
internal sealed class Playback
{
    public AudioSource Source = null!;
    public AudioClip Clip = null!;
    public float Volume;
    public bool Loops;
    public bool IsPaused;
    public long StartedInFrame;
    public double Time;
    public Voices.Handle Voice;
}
