using Vantor.Content;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Targets;
using Vantor.Weapons;

namespace Vantor.Player.Tests;

/// <summary>The gallery's range with the player in it, and a record of every hit and miss.</summary>
internal sealed class Walk : IDisposable
{
    private readonly int _framesPerSecond;

    public Walk(int framesPerSecond = 60, string script = "", string level = "Gallery walk", string? dataFolder = null)
    {
        _framesPerSecond = framesPerSecond;
        Run = new Run(new RunOptions
        {
            Seed = 7,
            FixedFrameTime = 1f / framesPerSecond,
            Game = Catalogue.Korvex,
            DataFolder = dataFolder,
            Script = Script.Parse(script),
        });
        Run.Log.Written = (level, text) =>
        {
            if (level == LogLevel.Error) Errors.Add(text);
        };
        Bus.Listen<DamageInfo>(EventNames.ON_HIT, Hits.Add);
        Bus.Listen<MissInfo>(EventNames.ON_MISS, Misses.Add);
        Scenes.Load(level);
        Seconds(0.5f);
        Player = Scenes.FindByTag("Player")!.Get<PlayerController>()!;
    }

    public Run Run { get; }
    public PlayerController Player { get; }
    public Camera Eye => Player.View.CameraController.Camera;
    public GunFunctionality Gun => Player.GunSelection.ActiveWeapon!;
    public List<DamageInfo> Hits { get; } = [];
    public List<MissInfo> Misses { get; } = [];
    public List<string> Errors { get; } = [];

    public void Dispose() => Run.Dispose();

    /// <summary>Presses a key or button for one frame.</summary>
    public void Tap(Key key)
    {
        Run.Input.SetKey(key, true);
        Run.Frame();
        Run.Input.SetKey(key, false);
        Run.Frame();
    }

    public void Frames(int count)
    {
        for (var i = 0; i < count; i++) Run.Frame();
    }

    public void Seconds(float seconds) => Frames((int)MathF.Round(seconds * _framesPerSecond));
}
