using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Modes;

namespace Vantor.Gallery;

/// <summary>
/// Keeps thirty zombies on their way to the player. Each that is killed is replaced at once, and each that is about to strike
/// starts again from a grave.
/// </summary>
internal sealed class Horde : Component
{
    public const int Size = 30;
    private const float Nearest = 3, SecondsApart = 0.2f;

    [Authored] internal ZombieGameController _waves = null!;
    [Authored] internal Vector3[] _graves = [];
    private double _nextRise;

    protected override void OnStarted() => _waves.InitiateWave(isFirstWave: true, _waves._zombieRounds.Rounds[0], float.PositiveInfinity);

    protected override void OnUpdate()
    {
        var (living, player) = (Run.Current.Navigation.Agents, _waves.Player!.Transform.Position);
        foreach (var zombie in living)
            if (Vector3.Distance(zombie.Transform.Position, player) < Nearest) zombie.Transform.Position = _graves.GetRandomElement();
        if (living.Count >= Size || Time.Now < _nextRise) return;
        _nextRise = Time.Now + SecondsApart;
        _waves.InitiateNextZombie();
    }
}
