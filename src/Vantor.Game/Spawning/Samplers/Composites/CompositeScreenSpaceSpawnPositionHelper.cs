/*
 * Hands out a picked child's screen point together with its place, which must also pass this
 * object's own validators. The two draws differ only in whether the caller supplies the field of
 * view.
 */
namespace Vantor.Spawning;

/// <summary>Mixes screen-border samplers, and tells where on the screen the place lies.</summary>
public class CompositeScreenSpaceSpawnPositionHelper : CompositeSpawnPositionHelper<ScreenspaceSpawnPositionHelper>
{
    public Vector3? GetSpawnPosition(out Vector2 normalizedScreenPosition)
    {
        // The null-conditional call below assigns nothing when no child is picked. The point is
        // then (0, 0) beside a null place, so callers must test the place first.
        normalizedScreenPosition = default;
        return ValidatePosition(Pick()?.GetSpawnPosition(out normalizedScreenPosition));
    }

    public Vector3? GetSpawnPosition(out Vector2 normalizedScreenPosition, float customFOV)
    {
        normalizedScreenPosition = default;
        return ValidatePosition(Pick()?.GetSpawnPosition(out normalizedScreenPosition, customFOV));
    }

    protected override WeightedObject<ScreenspaceSpawnPositionHelper> NewEntry(ScreenspaceSpawnPositionHelper helper, float weight) =>
        new WeightedScreenSpaceSpawnPositionHelper(helper, weight);

    public sealed class WeightedScreenSpaceSpawnPositionHelper(ScreenspaceSpawnPositionHelper helper, float weight)
        : WeightedObject<ScreenspaceSpawnPositionHelper>(helper, weight);
}
