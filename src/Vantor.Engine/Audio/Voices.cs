namespace Vantor.Engine;

/// <summary>
/// Mixes up to 64 sounds into one stereo stream. The run's thread starts, changes and stops voices while the sound
/// device's thread mixes them: each voice is handed over by its state, so neither ever waits for the other.
/// </summary>
internal sealed unsafe class Voices
{
    public const int Count = 64;

    private const int Spare = 16;   // for those that fade out while others take their place
    private const int Free = 0, Playing = 1, Stopping = 2;
    private const int FadeFrames = AudioClip.Rate / 200;   // 5 ms, enough for a cut not to click
    private const float Knee = 0.7f;

    private readonly Voice[] _voices = [.. Enumerable.Range(0, Count + Spare).Select(_ => new Voice())];

    /// <summary>A voice that was given to a sound. It goes stale when the voice is given to the next one.</summary>
    public readonly record struct Handle(int Index, int Use)
    {
        public static Handle None => new(-1, 0);
    }

    /// <summary>Starts a sound at once. The quietest one gives way when all voices are taken, unless this is quieter still.</summary>
    /// <param name="clip">What sounds.</param>
    /// <param name="from">The sample it starts from; one in the middle is faded in.</param>
    /// <param name="pitch">Speed, 1 for the clip's own.</param>
    /// <param name="left">Loudness in the left ear.</param>
    /// <param name="right">Loudness in the right ear.</param>
    /// <param name="loops">Whether it goes on until stopped.</param>
    public Handle Start(AudioClip clip, double from, float pitch, float left, float right, bool loops)
    {
        var index = FindVoice(left + right);
        if (index < 0) return Handle.None;
        var voice = _voices[index];
        voice.Use++;
        voice.Clip = clip;
        voice.Position = ToFixed(from);
        voice.Step = ToFixed(pitch);
        voice.Loops = loops;
        (voice.Left, voice.Right) = (left, right);
        (voice.HeardLeft, voice.HeardRight) = from > 0 ? (0, 0) : (left, right);
        Volatile.Write(ref voice.State, Playing);
        return new Handle(index, voice.Use);
    }

    public void Change(Handle handle, float pitch, float left, float right)
    {
        if (Find(handle) is not { } voice) return;
        voice.Step = ToFixed(pitch);
        (voice.Left, voice.Right) = (left, right);
    }

    /// <summary>Fades the sound out within a few milliseconds.</summary>
    public void Stop(Handle handle)
    {
        if (Find(handle) is { } voice) Interlocked.CompareExchange(ref voice.State, Stopping, Playing);
    }

    public bool IsPlaying(Handle handle) => Find(handle) is { } voice && Volatile.Read(ref voice.State) == Playing;

    /// <summary>Writes the next frames, left and right in turn.</summary>
    public void Mix(Span<float> output)
    {
        output.Clear();
        fixed (float* start = output)
        {
            foreach (var voice in _voices)
            {
                var state = Volatile.Read(ref voice.State);
                if (state != Free && !Add(voice, state == Stopping, start, output.Length / 2)) Volatile.Write(ref voice.State, Free);
            }
        }
        foreach (ref var sample in output)
            if (MathF.Abs(sample) > Knee) sample = Bend(sample);
    }

    /// <summary>Adds one voice to the stream; false when it has come to its end.</summary>
    private static bool Add(Voice voice, bool isStopping, float* output, int frames)
    {
        if (isStopping) frames = Math.Min(frames, FadeFrames);
        var (position, step) = (voice.Position, voice.Step);
        var end = (long)voice.Clip.Count << 32;
        var (left, right) = (voice.HeardLeft, voice.HeardRight);
        var (leftSlope, rightSlope) = (((isStopping ? 0 : voice.Left) - left) / frames, ((isStopping ? 0 : voice.Right) - right) / frames);
        fixed (float* samples = voice.Clip.Samples)
        {
            for (var i = 0; i < frames; i++)
            {
                if (position >= end)
                {
                    if (!voice.Loops || end == 0) return false;
                    position %= end;
                }
                var at = samples + (position >> 32);
                var sample = at[0] + (at[1] - at[0]) * ((uint)position * (1f / 4294967296f));
                *output++ += sample * left;
                *output++ += sample * right;
                left += leftSlope;
                right += rightSlope;
                position += step;
            }
        }
        voice.Position = position;
        (voice.HeardLeft, voice.HeardRight) = (left, right);
        return !isStopping;
    }

    /// <summary>Soft clipping: bends what is too loud toward 1.</summary>
    private static float Bend(float sample)
    {
        var over = (MathF.Abs(sample) - Knee) / (1 - Knee);
        return MathF.CopySign(Knee + (1 - Knee) * over / (1 + over), sample);
    }

    private static long ToFixed(double value) => (long)(Math.Clamp(value, 0, int.MaxValue) * 4294967296.0);

    /// <summary>A free voice for a sound this loud, or -1 when it would drown in louder ones.</summary>
    private int FindVoice(float loudness)
    {
        var (free, playing, quietest) = (-1, 0, -1);
        for (var i = 0; i < _voices.Length; i++)
        {
            var voice = _voices[i];
            var state = Volatile.Read(ref voice.State);
            if (state == Free) free = i;
            if (state != Playing) continue;
            playing++;
            if (quietest < 0 || voice.Left + voice.Right < _voices[quietest].Left + _voices[quietest].Right) quietest = i;
        }
        if (playing < Count || free < 0) return free;
        if (_voices[quietest].Left + _voices[quietest].Right > loudness) return -1;
        Interlocked.CompareExchange(ref _voices[quietest].State, Stopping, Playing);
        return free;
    }

    private Voice? Find(Handle handle) => handle.Index >= 0 && _voices[handle.Index] is var voice && voice.Use == handle.Use ? voice : null;

    private sealed class Voice
    {
        public int State;
        public int Use;
        public AudioClip Clip = null!;
        public bool Loops;
        public long Step;          // in samples, 32 bits before the point and 32 after it
        public float Left, Right;  // where the loudness is going

        // The device's thread alone, once the voice plays.
        public long Position;
        public float HeardLeft, HeardRight;
    }
}
