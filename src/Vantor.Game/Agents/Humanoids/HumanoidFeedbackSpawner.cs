/*
 * Copies a humanoid's measurements onto a ghost and shows it in the humanoid's place. Each route
 * ends in the long SpawnHumanoidDummy, which takes a ghost, shapes it, wakes it and colours it.
 * SpawnDummy uses the stored shape as it stands, while the short overload first tries to measure
 * the target and stores the result.
 */
using Vantor.Damage;
using Vantor.Targets;

namespace Vantor.Agents;

/// <summary>Leaves a ghost in a humanoid's shape where it was hit or missed. It keeps the last shape it was shown.</summary>
public sealed class HumanoidFeedbackSpawner : FeedbackSpawner
{
    [field: Authored] public bool HasHead { get; set; } = true;
    [field: Authored] public float HeadRadius { get; set; } = 0.3f;
    [field: Authored] public float BodyRadius { get; set; } = 0.3f;
    /// <summary>
    /// Without the head, unlike the height that is written to a ghost.
    /// </summary>
    [field: Authored] public float BodyHeight { get; set; } = 1.4f;
    [field: Authored] public Vector3 BodyCenter { get; set; }
    [field: Authored] public Vector3 BodyPivot { get; set; }
    [field: Authored] public Vector3 HeadPivot { get; set; }

    public void Initialize(float headRadius, float bodyRadius, float bodyHeight, Vector3 center, Vector3 bodyPivot, Vector3 headPivot, bool hasHead) =>
        (HeadRadius, BodyRadius, BodyHeight, BodyCenter, BodyPivot, HeadPivot, HasHead) =
        (headRadius, bodyRadius, bodyHeight, center, bodyPivot, headPivot, hasHead);

    public override void SpawnDummy(Transform target, DamageInfo? damage) => SpawnStoredShape(target, damage);

    /// <summary>A ghost of the humanoid at the transform, which may be dead and asleep by now; without a record it was missed.</summary>
    public DummyHuman SpawnHumanoidDummy(Transform target, DamageInfo? damage)
    {
        // Both view and capsule are needed; if either is missing, nothing is stored and the ghost
        // gets the previous shape.
        if (target.Object.GetInChildren<HumanoidView>(includeInactive: true) is { } view
            && target.Object.GetInChildren<DynamicCapsule>(includeInactive: true) is { } body)
            Initialize(view.HeadRadius, body.Radius, body.Height, body.Center, body.Transform.LocalPosition, view.HeadTransform.LocalPosition, view.HasHead);
        return SpawnStoredShape(target, damage);
    }

    /// <param name="keepSettings">The shape is kept for later ghosts.</param>
    public DummyHuman SpawnHumanoidDummy(Transform target, float headRadius, float bodyRadius, float bodyHeight, Vector3 center,
        Vector3 bodyPivot, Vector3 headPivot, bool hasHead, bool keepSettings, DamageInfo? damage)
    {
        if (keepSettings) Initialize(headRadius, bodyRadius, bodyHeight, center, bodyPivot, headPivot, hasHead);
        SpawnHitLocation(damage);

        var dummy = TakeDummy().OrNone() ?? throw new InvalidOperationException($"{this} has no ghost template, or has not started.");
        // Automatic centring is turned off below, as BodyCenter would otherwise ignore the given
        // centre and return half the height downwards.
        var ghost = dummy.Require<DummyHuman>();
        (ghost.HasHead, ghost.HeadRadius, ghost.HeadCenter) = (hasHead, headRadius, headPivot);
        (ghost.BodyRadius, ghost.BodyPivot, ghost.BodyCenter, ghost.DisableBodyAutoCenter) = (bodyRadius, bodyPivot, center, true);
        // The ghost takes the head off again on reading: a body of 1.4 with a head radius of 0.3
        // is written as 2 and read as 1.4.
        ghost.Height = bodyHeight + (hasHead ? 2 * headRadius : 0);
        // Has to follow the assignments, since it is what carries them over to the head's
        // transform and the capsule.
        ghost.BodyUpdate();
        ghost.Appear(target);
        UpdateColor(damage, ghost.Object);
        return ghost;
    }

    /// <summary>
    /// These values are the stored ones already, so there is nothing to keep.
    /// </summary>
    private DummyHuman SpawnStoredShape(Transform target, DamageInfo? damage) =>
        SpawnHumanoidDummy(target, HeadRadius, BodyRadius, BodyHeight, BodyCenter, BodyPivot, HeadPivot, HasHead, keepSettings: false, damage);
}
