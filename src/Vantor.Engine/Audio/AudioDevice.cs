using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Vantor.Engine;

/// <summary>The process's audio output. One run at a time is heard through it.</summary>
public sealed unsafe class AudioDevice : IDisposable
{
    private const int FramesAtOnce = 512;   // smaller buffers run dry on a busy machine

    private readonly Voices _voices = new();
    private readonly float[] _part = new float[FramesAtOnce * 2];
    private GCHandle _self;
    private SDL_AudioStream* _stream;

    /// <summary>Makes the run audible. False when there is no way to make a sound; the run then plays on in silence.</summary>
    public bool Open(Run run)
    {
        if (!Start())
        {
            Log.Info($"No sound: {SDL_GetError()}");
            Dispose();
            return false;
        }
        run.Audio.Voices = _voices;
        return true;
    }

    public void Dispose()
    {
        if (!_self.IsAllocated) return;
        if (_stream != null) SDL_DestroyAudioStream(_stream);   // no callback runs after this
        _stream = null;
        _self.Free();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    private bool Start()
    {
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, $"{FramesAtOnce}");
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) return false;
        _self = GCHandle.Alloc(this);
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = AudioClip.Rate };
        _stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, GCHandle.ToIntPtr(_self));
        return _stream != null && SDL_ResumeAudioStreamDevice(_stream);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(nint self, SDL_AudioStream* stream, int wantedBytes, int totalBytes)
    {
        var device = (AudioDevice)GCHandle.FromIntPtr(self).Target!;
        for (var left = wantedBytes / sizeof(float); left > 0; left -= device._part.Length)
        {
            var part = device._part.AsSpan(0, Math.Min(left, device._part.Length));
            device._voices.Mix(part);
            fixed (float* samples = part) SDL_PutAudioStreamData(stream, (nint)samples, part.Length * sizeof(float));
        }
    }
}
