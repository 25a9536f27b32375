using System.Numerics;

namespace Vantor.Engine;

/// <summary>Everything that decides what a generator gives next.</summary>
public record struct RandomState(uint A, uint B, uint C, uint D);

/// <summary>The current run's seeded random numbers (RNG), for all that counts in the game.</summary>
public static class GameRandom
{
    public static float Value => Run.Current.Random.Value;
    public static Vector2 InsideUnitCircle => Run.Current.Random.InsideUnitCircle();
    public static Vector3 InsideUnitSphere => Run.Current.Random.InsideUnitSphere();
    public static Vector3 OnUnitSphere => Run.Current.Random.OnUnitSphere();

    public static RandomState State
    {
        get => Run.Current.Random.State;
        set => Run.Current.Random.State = value;
    }

    /// <summary>Both ends included.</summary>
    public static float Range(float from, float to) => Run.Current.Random.Range(from, to);

    /// <summary>The upper end excluded.</summary>
    public static int Range(int from, int below) => Run.Current.Random.Range(from, below);

    public static void Seed(uint seed) => Run.Current.Random.Reseed(seed);
}
