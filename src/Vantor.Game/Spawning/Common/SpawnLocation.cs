using Vantor.Core.Runtime.Utilities;
using ISpawnLocationActivationChecker = Vantor.Game.Spawner.ISpawnLocationActivationChecker;

namespace Vantor.Spawning;

/// <summary>A place where a spawner of either generation may put things: a point, or a group with a manager of its points.</summary>
public abstract class SpawnLocation : Component, IWeighted
{
    [Authored] internal int _maxActiveSpawns = 1;
    [Authored] internal float _weightValue = 1;
    [Authored] internal float _weightPercentage;

    public int MaxActiveSpawns => _maxActiveSpawns;
    public float WeightValue { get => _weightValue; set => _weightValue = value; }
    public float WeightPercentage { get => _weightPercentage; set => _weightPercentage = value; }

    /// <summary>Whether it may be used; managers keep it up to date.</summary>
    public bool IsActive { get; set; } = true;

    /// <summary>Objects that are out here or at the locations below.</summary>
    public int CurrentActiveSpawns { get; set; }

    /// <summary>What switches it on and off; the one on its own object unless set.</summary>
    public ISpawnLocationActivationChecker? SpawnLocationActivator
    {
        // Managers above ask before this object is created.
        get => field = field.OrNone() ?? Get<ISpawnLocationActivationChecker>();
        set;
    }

    internal int SpotsLeft => _maxActiveSpawns - CurrentActiveSpawns;
    internal LocationManagerBase? Manager => Get<LocationManagerBase>();
    internal bool IsAllowed => SpawnLocationActivator is not { IsActive: false };

    /// <summary>Allowed, and if it is a group, with a location that is.</summary>
    internal bool IsUsable => IsAllowed && Manager is not { HasUsableLocation: false };

    private SpawnLocation? Group => Object.Parent.OrNone()?.Get<SpawnLocation>();

    /// <summary>Where the next object goes.</summary>
    public virtual Vector3 GetPosition() => Transform.Position;

    public virtual Quaternion GetRotation() => Transform.Rotation;

    /// <summary>Changes its count and that of every group round it.</summary>
    internal void Count(int change)
    {
        CurrentActiveSpawns += change;
        Group.OrNone()?.Count(change);
    }

    /// <summary>Green with room, yellow when full, grey when off. Points show where they face, and hang on their group.</summary>
    protected override void OnDrawGizmos()
    {
        var (position, group) = (Transform.Position, Group);
        Gizmos.Color = !IsActive || group is { IsActive: false } ? new Color(0.6f, 0.6f, 0.6f) : SpotsLeft > 0 ? Color.Green : Color.Yellow;
        if (Manager.IsAlive())
        {
            GizmosX.DrawOctahedron(position, 0.15f);
        }
        else
        {
            GizmosX.DrawWireOctahedron(position, 0.15f);
            ExtendedGizmos.DrawArrow(position, Transform.Forward, length: 0.8f);
        }
        Gizmos.Color = Gizmos.Color.WithAlpha(0.35f);
        if (group.IsAlive()) Gizmos.DrawLine(group.Transform.Position, position);
    }
}
