using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Vantor.Engine;

/// <summary>
/// The process's audio output. One run at a time is heard through it; without a device the run plays on in silence. SDL's
/// sound starts and ends on the main thread. The device is opened and closed on another, for that can take long, or for ever
/// when a sound server hangs.
/// </summary>
public sealed unsafe class AudioDevice : IDisposable
{
    private const int FramesAtOnce = 512;   // smaller buffers run dry on a busy machine
    private const int ServerStart = 2000, LongestPause = 5000, LongestEnd = 1000;   // milliseconds

    private readonly float[] _part = new float[FramesAtOnce * 2];
    private readonly List<SDL_AudioDeviceID> _lostDevices = [];
    private Voices _voices = new();
    private GCHandle _self;
    private SDL_AudioStream* _stream;
    private Task? _closing;
    private Task<string?>? _opening;   // answers what went wrong
    private string? _trouble;
    private bool _hasNewDevice;
    private long _restart;   // when to begin from the start, unless the run is heard
    private long _lastMix;

    /// <summary>Takes its turn in each frame: has a device opened when there is a new one, and lets the run be heard through it.</summary>
    internal void Follow(Run run, bool hasNewDevice, List<SDL_AudioDeviceID> lostDevices)
    {
        _hasNewDevice |= hasNewDevice;
        if (lostDevices.Count > 0)
        {
            // Their sound server may have ended. That is soon back, but SDL doesn't know it again.
            _lostDevices.AddRange(lostDevices);
            _restart = Environment.TickCount64 + ServerStart;
        }
        if (_closing is { IsCompleted: false } || _opening is { IsCompleted: false }) return;
        if (_opening is not null)
        {
            var trouble = _opening.Result;
            if (trouble is null) run.Audio.Voices = _voices;
            else if (trouble != _trouble) Log.Info($"No sound: {trouble}");
            (_opening, _trouble) = (null, trouble);
        }

        if (_closing is not null)
        {
            _closing = null;
            if (_stream == null) Restart(run);
        }
        else if (Environment.TickCount64 >= _restart)
        {
            SDL_AudioDeviceID[] lost = [.. _lostDevices];
            _lostDevices.Clear();
            _restart = long.MaxValue;
            _closing = Task.Run(() => CloseUnheard(lost));
        }
        else if (_hasNewDevice && _stream == null) _opening = Task.Run(Open);
        _hasNewDevice = false;
    }

    /// <summary>Begins from the start if nothing is heard, for not every sound server that comes is announced.</summary>
    internal void Check()
    {
        if (_closing is null && _opening is null && (_stream == null || IsSilent)) _restart = 0;
    }

    public void Dispose()
    {
        // A server that hangs must not keep the program. SDL's sound would wait for it too, so it is left as it is.
        if (!Task.Run(End).Wait(LongestEnd)) return;
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        if (_self.IsAllocated) _self.Free();

        void End()
        {
            _closing?.Wait();
            _opening?.Wait();
            Close();
        }
    }

    private bool IsSilent => Environment.TickCount64 - Volatile.Read(ref _lastMix) > LongestPause;

    private void Restart(Run run)
    {
        run.Audio.Voices = null;
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, $"{FramesAtOnce}");
        _opening = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO) ? Task.Run(Open) : Task.FromResult(SDL_GetError());
    }

    private string? Open()
    {
        if (!_self.IsAllocated) _self = GCHandle.Alloc(this);
        (_voices, _lastMix) = (new Voices(), Environment.TickCount64);   // what the last device left unplayed is over
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = AudioClip.Rate };
        _stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, GCHandle.ToIntPtr(_self));
        return _stream != null && SDL_ResumeAudioStreamDevice(_stream) ? null : SDL_GetError();
    }

    private void CloseUnheard(SDL_AudioDeviceID[] lostDevices)
    {
        // SDL moves the stream to another device where it can. It keeps one that is gone as long as something plays there.
        if (IsSilent || lostDevices.Any(device => SDL_GetAudioDeviceName(device) is not null)) Close();
    }

    private void Close()
    {
        if (_stream != null) SDL_DestroyAudioStream(_stream);   // no callback runs after this
        _stream = null;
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
