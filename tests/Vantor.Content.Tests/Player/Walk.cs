using Vantor.Content.Tests;
using Vantor.Damage;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Gallery;
using Vantor.Weapons;

namespace Vantor.Player.Tests;

/// <summary>The gallery's range with the player in it, and a record of every hit and miss.</summary>
internal sealed class Walk : GameRun
{
    public Walk(int framesPerSecond = 60, string script = "", string level = "Gallery walk", string? dataFolder = null) : base(new RunOptions
    {
        Seed = 7,
        FixedFrameTime = 1f / framesPerSecond,
        Game = GalleryCatalogue.Korvex,
        DataFolder = dataFolder,
        Script = Script.Parse(script),
    })
    {
        KeyBindingManager.DegreesPerCount.Value.SetValue(0.05f); // round, for the sake of the tests' sums
        Bus.Listen<DamageInfo>(EventNames.ON_HIT, Hits.Add);
        Bus.Listen<MissInfo>(EventNames.ON_MISS, Misses.Add);
        Scenes.Load(level);
        Seconds(0.5f);
        Player = Scenes.FindByTag(Tags.Player)!.Get<PlayerController>()!;
    }

    public PlayerController Player { get; }
    public Camera Eye => Player.View.CameraController.Camera;
    public GunFunctionality Gun => Player.GunSelection.ActiveWeapon!;
    public List<DamageInfo> Hits { get; } = [];
    public List<MissInfo> Misses { get; } = [];
}
