using Live = Vantor.Game.Spawner;

namespace Vantor.Game.SpawnSystem;

// What the earlier generation has just as the present one.

public interface ISpawnLocationActivationChecker : Live.ISpawnLocationActivationChecker;

/// <summary>Waits for the player in a task queue, and so also while its object is switched off.</summary>
public sealed class WeaponBasedSpawnLocationActivationChecker : Live.WeaponBasedSpawnLocationActivationChecker, ISpawnLocationActivationChecker
{
    // Task queues outlive the scene.
    protected override void OnStarted() => TaskManager.WaitUntil(_ => IsDestroyed || FindArmedPlayer()).Then(() =>
    {
        if (!IsDestroyed && FindArmedPlayer()) FollowPlayer();
    });
}

public sealed class WeaponSet : Live.WeaponSet;

public abstract class WeaponNames : Live.WeaponNames;

public sealed class CharacterGizmo(Transform parent, float height = EditorCharacterGizmo.UsualHeight) : Live.CharacterGizmo(parent, height);

public sealed class EditModeOnly : Live.EditModeOnly;

public static class WeightedLocations
{
    public abstract class WeightedObjectInfo<T>(T weightedObject) : Live.WeightedObjectInfo<T>(weightedObject) where T : IWeighted;

    public sealed class WeightedSpawnLocation(SpawnLocationBase location) : WeightedObjectInfo<SpawnLocationBase>(location)
    {
        public override string WeightedObjectName => "Spawn Location";
    }
}
