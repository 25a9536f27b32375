/*
 * Keeps a target at each listed place by copying a template. Place sets up a copy and ties its
 * death to Return, which waits 0.6 seconds and calls Place again for the same spot; both keep the
 * count and send the bus events.
 */
using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Player;
using Vantor.Session;
using Vantor.Spawning;
using Vantor.Targets;

namespace Vantor.Gallery;

/// <summary>Puts a new target in the place of each that was shot, a moment later; in a session, from its start to its end.</summary>
internal sealed class TargetReturn : Component, ISpawner, ISpawnSystem
{
    private const float Pause = 0.6f;

    [Authored] internal SceneObject _target = null!;
    [Authored] internal Vector3[] _places = [];
    [Authored] internal float _size = 0.8f;

    public int TotalActiveSpawns { get; private set; }

    public void StartAllSpawners()
    {
        foreach (var place in _places) Place(place);
    }

    /// <summary>
    /// Cancels returns still waiting out their pause; targets already standing stay.
    /// </summary>
    public void StopAllSpawners() => StopSteps();

    protected override void OnStarted()
    {
        // With a game controller in the scene, starting is left to whoever calls StartAllSpawners;
        // starting here too would double the targets.
        if (!Scenes.Find<GameController>().IsAlive()) StartAllSpawners();
    }

    private void Place(Vector3 place)
    {
        var target = _target.Copy(place, Quaternion.Identity).Get<Target>()!;
        target.Init(_size);
        target.OnDeath.Add(() => StartStep(Return(place)));
        if (Scenes.Find<TargetIndicator>() is { } pointer) pointer.Target = target.Transform;
        TotalActiveSpawns++;
        Bus.Send(EventNames.ON_OBJECT_SPAWNED, 0);
    }

    private IEnumerator<Wait> Return(Vector3 place)
    {
        // Counted off before the pause: of three targets, one shot leaves 2 until it returns.
        TotalActiveSpawns--;
        Bus.Send(EventNames.ON_OBJECT_RELEASED, 0);
        yield return Wait.Seconds(Pause);
        Place(place);
    }
}
