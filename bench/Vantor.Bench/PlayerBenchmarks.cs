using System.Numerics;
using Vantor.Engine;
using Vantor.Gallery;

namespace Vantor.Bench;

/// <summary>What the player costs in every frame, from the devices to the weapon in the hand, without drawing.</summary>
internal sealed class PlayerBenchmarks : BenchmarkSet
{
    public PlayerBenchmarks()
    {
        Add("frame of a player who stands still", static _ => Play(isMoving: false));
        Add("frame of a player who strafes and turns", static _ => Play(isMoving: true));
    }

    private static Action Play(bool isMoving)
    {
        var run = new Run(new RunOptions { Game = GalleryCatalogue.Korvex, Seed = 1, FixedFrameTime = 1 / 240f });
        Scenes.Load("Gallery walk");
        for (var i = 0; i < 240; i++) run.Frame();
        var frame = 0;
        return () =>
        {
            using var _ = run.Enter();
            if (isMoving)
            {
                var goesLeft = frame++ / 60 % 2 == 0;
                run.Input.SetKey(Key.A, goesLeft);
                run.Input.SetKey(Key.D, !goesLeft);
                run.Input.MoveMouse(new Vector2(goesLeft ? 4 : -4, 0));
            }
            run.Frame();
        };
    }
}
