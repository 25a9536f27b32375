/*
 * Lights up a plane near registered targets by lending each target one pooled effect. Subscribe
 * takes the effect from a pool keyed by this component's own object and stores it with the
 * target's shape in the tracked map. OnLateUpdate then measures each pair anew and shows, fades
 * and moves the effect. UnSubscribe drops the pair first, so the late update no longer touches an
 * effect that is fading out or back in the pool.
 */
using Vantor.Game;
using Vantor.Game.Runtime.Components;

namespace Vantor.Targets;

/// <summary>A boundary that lights up wherever one of the registered targets comes close. Its up axis is the plane's normal.</summary>
public sealed class ForceFieldManager : Component
{
    [Authored] internal BoolGameSetting? _enabledGameSetting; // none: on
    [Authored] internal int _prefillPoolAmount = 5;
    [Authored] internal bool _resizablePool = true;
    [Authored] internal SceneObject? _effect;
    [Authored] internal Vector2 _range = new(0.5f, 4); // fully shown up to here, hidden from there
    [Authored] internal float _forceFieldRadius = 0.01f;
    [Authored] internal float _effectSelfDestroyTime = 0.5f;
    [Authored] internal bool _useProtectionLayer;
    [Authored] internal KillTriggerLayer _killProtectionLayer;
    [Authored] internal bool _invertLayer;
    private readonly Dictionary<Transform, Tracked> _tracked = [];

    private readonly record struct Tracked(ForceFieldEffect Effect, TargetSixPointShape Shape);

    protected override void OnCreated() => EnsurePool();

    /// <summary>Without a template there is nothing to show.</summary>
    public bool EnsurePool()
    {
        if (!_effect.IsAlive()) return false;
        if (!PoolingSystem.HasPool<SceneObject>(Object))
            PoolingSystem.CreatePool(Object, _effect, _prefillPoolAmount, new SceneObjectProcessor(), _resizablePool);
        return true;
    }

    public void Subscribe(Transform target, TargetSixPointShape shape)
    {
        // Subscribers may ask more than once, when enabled and again when started; a target
        // already tracked keeps its effect. Protection is judged only here, not per frame.
        if (IsProtected(target) || _tracked.ContainsKey(target) || !EnsurePool()
            || !PoolingSystem.TryGetInstance<SceneObject>(Object, out var instance) || !instance.TryGet<ForceFieldEffect>(out var effect)) return;
        instance.Transform.Position = target.Position with { Y = Transform.Position.Y };
        effect.ForceFieldWidth = _forceFieldRadius;
        instance.SetActive(true);
        _tracked.Add(target, new Tracked(effect, shape));
    }

    public void UnSubscribe(Transform target)
    {
        if (!_tracked.Remove(target, out var tracked) || !tracked.Effect.IsAlive()) return;
        // The check for a positive time also keeps FadeOut from dividing by zero.
        if (tracked.Effect.IsVisible && _effectSelfDestroyTime > 0 && Object.ActiveInHierarchy) StartStep(FadeOut(tracked.Effect));
        else PoolingSystem.ReleaseInstance(Object, tracked.Effect.Object);
    }

    protected override void OnLateUpdate()
    {
        var isOn = _enabledGameSetting?.GetValue() ?? true;
        var (normal, center) = (Transform.Up, Transform.Position);
        foreach (var (target, (effect, shape)) in _tracked)
        {
            if (!target.IsAlive() || !effect.IsAlive()) continue;
            var distance = shape.DistanceToPlane(target, center, normal);
            var isNear = isOn && distance <= _range.Y;
            effect.Object.SetActive(isNear);
            if (!isNear) continue;
            // With a range of 0.5 to 4, a distance of 2.25 lies halfway and gives 0.5; the setter
            // clamps whatever falls below the range to 0, fully shown.
            effect.GradientModifier = Utils.ScaleValueToRange(distance, _range.X, _range.Y, 0, 1);
            // Drops the target straight onto the plane: with the centre at the origin and the
            // normal up, (3, 2, 1) becomes (3, 0, 1).
            effect.Transform.SetPositionAndRotation(
                target.Position - normal * Vector3.Dot(target.Position - center, normal), Transform.Rotation);
            Utils.SetGlobalScale(effect.Transform, target.Scale);
        }
    }

    // What the boundary would not kill needs no warning.
    private bool IsProtected(Transform target)
    {
        if (!_useProtectionLayer) return false;
        if (target.Object.GetInParents<IKillable>() is null) return true;
        // No answer from Covers counts as unprotected. Otherwise a covered target is protected, or
        // with the inverted layer an uncovered one.
        return KillTriggerMarker.Covers(_killProtectionLayer, target.Object) is { } covered && covered != _invertLayer;
    }

    private IEnumerator<Wait> FadeOut(ForceFieldEffect effect)
    {
        while (effect.IsVisible)
        {
            // A full fade takes the whole time, one that starts at 0.5 only half of it.
            effect.GradientModifier += Time.Delta / _effectSelfDestroyTime;
            yield return Wait.Frame;
        }
        effect.GradientModifier = 1;
        PoolingSystem.ReleaseInstance(Object, effect.Object);
    }
}
