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

    /// <summary>Whose view and which request a sampler goes by.</summary>
    public sealed class SpawnHelperParameters(SingletonParameters.RequestParameters parameters, PlayerController player)
    {
        public SingletonParameters.RequestParameters Parameters { get; set; } = parameters;
        public PlayerController Player { get; set; } = player;
    }
}

/// <summary>Says whether a place may be used.</summary>
public abstract class PositionValidator : Component
{
    public abstract bool IsPositionValid(Vector3 position);
}

/// <summary>Accepts what lies inside a box, its faces excluded.</summary>
public sealed class BoxPositionValidator : PositionValidator
{
    [Authored] internal BoxCollider _box = null!;

    public override bool IsPositionValid(Vector3 position)
    {
        var distance = Vector3.Abs(_box.Transform.InverseTransformPoint(position) - _box.Center) * 2;
        return distance.X < _box.Size.X && distance.Y < _box.Size.Y && distance.Z < _box.Size.Z;
    }
}

/// <summary>Refuses what nobody could see behind the parts of the screen that are covered, as by the weapon in the hand.</summary>
public sealed class ScreenPositionValidator : PositionValidator
{
    [Authored] internal Rect[] _covered = []; // from the middle of the screen, in heights of it

    public override bool IsPositionValid(Vector3 position)
    {
        var eye = Camera.Main;
        if (!eye.IsAlive()) return true;
        var place = eye.WorldToViewport(position);
        var fromMiddle = new Vector2((place.X - 0.5f) * eye.Aspect, place.Y - 0.5f);
        foreach (var area in _covered)
            if (area.Contains(fromMiddle)) return false;
        return true;
    }
}
