/*
 * Checks that closing an AudioDevice ends in reasonable time though SDL's audio thread is stuck.
 * SDL's disk driver writes the sound into a named pipe that fills up, and both the window and the
 * device are then disposed against the clock.
 */
using System.Diagnostics;
using static SDL.SDL3;

namespace Vantor.Engine.Tests;

/// <summary>
/// Tests of one collection do not run at the same time, which matters because SDL's hints hold for
/// the whole process.
/// </summary>
[Collection("Window")]
public sealed class AudioDeviceTests : IDisposable
{
    private readonly OwnFolder _folder = new();
    private readonly TestRun _run = new();

    public void Dispose()
    {
        _run.Dispose();
        _folder.Dispose();
        SDL_ResetHint(SDL_HINT_AUDIO_DRIVER);
        SDL_ResetHint(SDL_HINT_AUDIO_DISK_OUTPUT_FILE);
    }

    [Fact]
    public void A_sound_server_that_hangs_does_not_keep_the_program()
    {
        // A pipe that nobody reads any more holds up SDL's thread as such a server does.
        var pipe = Path.Combine(_folder, "pipe");
        Process.Start("mkfifo", pipe).WaitForExit();
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "disk"u8);
        SDL_SetHint(SDL_HINT_AUDIO_DISK_OUTPUT_FILE, pipe);
        // Opened for both directions, the pipe has a reader, so SDL can open it for writing, yet
        // nothing is ever read from it.
        using var reader = new FileStream(pipe, FileMode.Open, FileAccess.ReadWrite);
        var window = Window.Open(new WindowOptions(100, 100, IsOffscreen: true));
        var sound = new AudioDevice();
        Assert.True(SpinWait.SpinUntil(IsHeard, 10_000));
        Thread.Sleep(1000);   // until it is full

        // Closing the pipe frees a stuck thread after 10 seconds, so that a failure ends with the
        // assertion below instead of hanging.
        using var rescue = new Timer(_ => reader.Dispose(), null, 10_000, Timeout.Infinite);
        var ending = Stopwatch.StartNew();
        window.Dispose();
        sound.Dispose();
        Assert.InRange(ending.Elapsed.TotalSeconds, 0.5, 8);

        bool IsHeard()
        {
            // Called again and again, since the voices may appear only some calls after the first.
            sound.Follow(_run.Run, hasNewDevice: false, lostDevices: []);
            return _run.Run.Audio.Voices is not null;
        }
    }
}
