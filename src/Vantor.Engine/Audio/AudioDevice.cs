using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Vantor.Engine;

/// <summary>
/// The process's audio output. One run at a time is heard through it. It is opened on another thread, for that can take long;
/// without a device the run plays on in silence.
/// </summary>
public sealed unsafe class AudioDevice : IDisposable
{
    private const int FramesAtOnce = 512;   // smaller buffers run dry on a busy machine
    private const int ServerStart = 2000, LongestPause = 5000;   // milliseconds

    private readonly float[] _part = new float[FramesAtOnce * 2];
    private Voices _voices = new();
    private GCHandle _self;
    private SDL_AudioStream* _stream;
    private Task<string?>? _opening;   // answers what went wrong
    private string? _trouble;
    private bool _hasNewDevice;
    private long _restart;   // when to begin from the start
    private long _lastMix;

    /// <summary>Held while SDL's sound starts or ends. Its events can't be asked for then.</summary>
    internal Lock Events { get; } = new();

    /// <summary>Takes its turn in each frame: has a device opened when there is a new one, and lets the run be heard through it.</summary>
    internal void Follow(Run run, bool hasNewDevice, bool hasLostDevice)
    {
        _hasNewDevice |= hasNewDevice;
        // Its sound server may have ended. That is soon back, but SDL doesn't know it again.
        if (hasLostDevice) _restart = Environment.TickCount64 + ServerStart;
        if (_opening is { IsCompleted: false }) return;
        if (_opening is not null)
        {
            var trouble = _opening.Result;
            if (trouble is null) run.Audio.Voices = _voices;
            else if (trouble != _trouble) Log.Info($"No sound: {trouble}");
            (_opening, _trouble) = (null, trouble);
        }

        if (Environment.TickCount64 >= _restart)
        {
            run.Audio.Voices = null;
            _restart = long.MaxValue;
            _opening = Task.Run(Reopen);
        }
        else if (_hasNewDevice && _stream == null) _opening = Task.Run(Open);
        _hasNewDevice = false;
    }

    /// <summary>Begins from the start if nothing is heard, for not every sound server that comes is announced.</summary>
    internal void Check()
    {
        if (_opening is null && (_stream == null || Environment.TickCount64 - Volatile.Read(ref _lastMix) > LongestPause)) _restart = 0;
    }

    public void Dispose()
    {
        if (_opening?.Wait(LongestPause) == false) return;   // a server that hangs must not keep the program
        Close();
        if (_self.IsAllocated) _self.Free();
    }

    private string? Reopen()
    {
        Close();
        return Open();
    }

    private string? Open()
    {
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, $"{FramesAtOnce}");
        lock (Events)
            if (SDL_WasInit(SDL_InitFlags.SDL_INIT_AUDIO) == 0 && !SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) return SDL_GetError();
        if (!_self.IsAllocated) _self = GCHandle.Alloc(this);
        (_voices, _lastMix) = (new Voices(), Environment.TickCount64);   // what the last device left unplayed is over
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = AudioClip.Rate };
        _stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, GCHandle.ToIntPtr(_self));
        return _stream != null && SDL_ResumeAudioStreamDevice(_stream) ? null : SDL_GetError();
    }

    private void Close()
    {
        if (_stream != null) SDL_DestroyAudioStream(_stream);   // no callback runs after this
        _stream = null;
        lock (Events)
            if (SDL_WasInit(SDL_InitFlags.SDL_INIT_AUDIO) != 0) SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(nint self, SDL_AudioStream* stream, int wantedBytes, int totalBytes)
    {
        var device = (AudioDevice)GCHandle.FromIntPtr(self).Target!;
        Volatile.Write(ref device._lastMix, Environment.TickCount64);
        for (var left = wantedBytes / sizeof(float); left > 0; left -= device._part.Length)
        {
            var part = device._part.AsSpan(0, Math.Min(left, device._part.Length));
            device._voices.Mix(part);
            fixed (float* samples = part) SDL_PutAudioStreamData(stream, (nint)samples, part.Length * sizeof(float));
        }
    }
}
