using Vantor.Parameters;
using Vantor.Player;

namespace Vantor.Spawning;

/// <summary>Proposes places where targets may appear: one point a draw, or none.</summary>
public abstract class SpawnPositionHelper : Component
{
    [Authored] internal List<PositionValidator?> _positionValidators = [];

    /// <summary>Takes its distances and directions from the level, for a kind of view.</summary>
    public interface ISpawnTypeHandler
    {
        void SetParametersWithSpawnType(SpawnHelperParameters parameters, string distanceSpawnType, string fovSpawnType);
    }

    /// <summary>The parts of a screen's border, clockwise from the top left corner.</summary>
    public enum SpawnHelperSegements
    {
        Top_Left = 0,
        Top_Middle = 1,
        Top_Right = 2,
        Right_Top = 3,
        Right_Middle = 4,
        Right_Bottom = 5,
        Bottom_Right = 6,
        Bottom_Middle = 7,
        Bottom_Left = 8,
        Left_Bottom = 9,
        Left_Middle = 10,
        Left_Top = 11,
    }

    public List<PositionValidator?> PositionValidators => _positionValidators;

    /// <summary>Works out what follows from the authored fields. Runs at creation; call it again after changing them.</summary>
    public virtual void Initialize() { }

    public abstract Vector3? GetSpawnPosition();

    /// <summary>A box round all places where this sampler may put something.</summary>
    public abstract Bounds GetBounds();

    /// <summary>Answers the candidate, or nothing when a validator refuses it.</summary>
    public Vector3? ValidatePosition(Vector3? candidate)
    {
        if (candidate is not { } position) return null;
        foreach (var validator in _positionValidators)
            if (validator.IsAlive() && !validator.IsPositionValid(position)) return null;
        return candidate;
    }

    /// <summary>The colour in which samplers show where they put things.</summary>
    protected static Color GizmoColor => Color.Cyan.WithAlpha(0.7f);

    protected override void OnCreated() => Initialize();

    /// <summary>Whose view and which request a sampler goes by.</summary>
    public sealed class SpawnHelperParameters(SingletonParameters.RequestParameters parameters, PlayerController? player)
    {
        public SingletonParameters.RequestParameters Parameters { get; set; } = parameters;
        public PlayerController? Player { get; set; } = player;
    }
}
