using System.Numerics;
using Vantor.Engine;

namespace Vantor.Bench;

/// <summary>What the player costs in every frame, from the devices to the weapon in the hand, without drawing.</summary>
internal sealed class PlayerBenchmarks : BenchmarkSet
{
    public PlayerBenchmarks()
    {
        AddInGame("frame of a player who stands still", 240, static run => Play(run, isMoving: false));
        AddInGame("frame of a player who strafes and turns", 240, static run => Play(run, isMoving: true));
    }

    private static Action Play(Run run, bool isMoving)
    {
        Load(run, "Gallery walk", frames: 240);
        var frame = 0;
        return () =>
        {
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
