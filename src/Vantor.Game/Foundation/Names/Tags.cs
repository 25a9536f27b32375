namespace Vantor.Foundation;

/// <summary>The tags by which scene objects are found and told apart.</summary>
public static class Tags
{
    public const string MainCamera = Camera.MainTag;
    public const string Player = "Player";

    /// <summary>Where the player is put when a level starts.</summary>
    public const string Respawn = "Respawn";

    public const string Floor = "Floor";
    public const string Wall = "Wall";

    /// <summary>The platforms that a mode builds while it runs.</summary>
    public const string Environment = "Environment";

    /// <summary>The one object that builds and moves those platforms.</summary>
    public const string LevelActor = "LevelActor";

    /// <summary>The edges at which targets on a wall turn back.</summary>
    public const string CollisionZone = "CollisionZone";

    /// <summary>The edges at which they die.</summary>
    public const string KillZone = "KillZone";

    public const string Goal = "Goal";
    public const string GoalNet = "GoalNet";

    /// <summary>The marker of the place where a goal was conceded.</summary>
    public const string MissVisualisation = "miss_visualisation";

    /// <summary>What the weapon benches measure their distance to.</summary>
    public const string Target = "target";

    public const string Enemy = "Enemy";

    /// <summary>A hit on a collider with this tag is a headshot.</summary>
    public const string EnemyHead = "Enemy Head";

    public const string EnemyLeftBody = "Enemy Left Body";
    public const string EnemyRightBody = "Enemy Right Body";
    public const string EnemyLeftLeg = "Enemy Left Leg";
    public const string EnemyRightLeg = "Enemy Right Leg";

    public const string HitDecal = "HitDecal";
    public const string MissDecal = "MissDecal";

    // The surfaces of a weapon that are drawn after the glass of its scope.
    public const string DelayedRenderer = "Delayed Renderer";
    public const string SecondaryDelayedRenderer = "Secondary Delayed Renderer";
}
