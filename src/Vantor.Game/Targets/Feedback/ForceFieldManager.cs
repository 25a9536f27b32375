/*
 * Lights a patch on a plane beside each target that comes near it. ForceFieldTargetSubscriber
 * finds the managers in the scene and subscribes its transform with a TargetSixPointShape; the
 * manager takes a ForceFieldEffect from its pool for it. In late update the shape's distance to
 * the plane decides whether the patch is active and how strongly it shows, and the patch is moved
 * to the target's projection on the plane. Unsubscribing fades the patch out or returns it at
 * once. ForceFieldImpactEffect runs apart from this, timed by its own pooled object.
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
    /// <summary>
    /// One patch for each target, keyed by its transform; an entry owns its pooled instance until
    /// UnSubscribe takes it out.
    /// </summary>
    private readonly Dictionary<Transform, Tracked> _tracked = [];

    private readonly record struct Tracked(ForceFieldEffect Effect, TargetSixPointShape Shape);

    protected override void OnCreated() => EnsurePool();

    /// <summary>Without a template there is nothing to show.</summary>
    public bool EnsurePool()
    {
        if (!_effect.IsAlive()) return false;
        // The pool is keyed by this object and made once, so the method can be called repeatedly,
        // as Subscribe does in case a target arrives before OnCreated has run.
        if (!PoolingSystem.HasPool<SceneObject>(Object))
            PoolingSystem.CreatePool(Object, _effect, _prefillPoolAmount, new SceneObjectProcessor(), _resizablePool);
        return true;
    }

    public void Subscribe(Transform target, TargetSixPointShape shape)
    {
        // Subscribers call both on enabling and on starting, so a target already tracked must be
        // passed over or it would take a second patch. The shape of the first call stays in use
        // until the target unsubscribes.
        if (IsProtected(target) || _tracked.ContainsKey(target) || !EnsurePool()
            || !PoolingSystem.TryGetInstance<SceneObject>(Object, out var instance) || !instance.TryGet<ForceFieldEffect>(out var effect)) return;
        // Only a first place at the boundary's height; the late update puts the patch properly on
        // the plane.
        instance.Transform.Position = target.Position with { Y = Transform.Position.Y };
        effect.ForceFieldWidth = _forceFieldRadius;
        instance.SetActive(true);
        _tracked.Add(target, new Tracked(effect, shape));
    }

    public void UnSubscribe(Transform target)
    {
        // Taken out first, so that the late update no longer sets the gradient or activity of a
        // patch that is fading.
        if (!_tracked.Remove(target, out var tracked) || !tracked.Effect.IsAlive()) return;
        // A fade needs something visible, an active object to run on, and a time above 0, by which
        // FadeOut divides.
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
            // With the setting off each patch counts as far away and is switched off, but stays
            // tracked, so it returns when the setting does.
            var isNear = isOn && distance <= _range.Y;
            effect.Object.SetActive(isNear);
            if (!isNear) continue;
            // With a range of (0.5, 4) a distance of 0.5 gives 0, 2.25 gives 0.5 and 4 gives 1;
            // the setter clamps what lies nearer than 0.5.
            effect.GradientModifier = Utils.ScaleValueToRange(distance, _range.X, _range.Y, 0, 1);
            // Takes away the part of the offset along the normal, which leaves the target's foot
            // point on the plane: with a level plane at height 0, (3, 2, 1) becomes (3, 0, 1).
            effect.Transform.SetPositionAndRotation(
                target.Position - normal * Vector3.Dot(target.Position - center, normal), Transform.Rotation);
            Utils.SetGlobalScale(effect.Transform, target.Scale);
        }
    }

    // What the boundary would not kill needs no warning.
    private bool IsProtected(Transform target)
    {
        if (!_useProtectionLayer) return false;
        // Nothing in the parents can be killed, so the target gets no patch.
        if (target.Object.GetInParents<IKillable>() is null) return true;
        // Covered targets are protected, or the uncovered ones if _invertLayer is set. A null
        // answer protects in neither case.
        return KillTriggerMarker.Covers(_killProtectionLayer, target.Object) is { } covered && covered != _invertLayer;
    }

    private IEnumerator<Wait> FadeOut(ForceFieldEffect effect)
    {
        // Ends when the gradient is within 0.01 of 1, or when the patch is no longer active in the
        // hierarchy.
        while (effect.IsVisible)
        {
            // _effectSelfDestroyTime is the time for the whole way from 0 to 1; a patch already at
            // 0.5 needs about half of it.
            effect.GradientModifier += Time.Delta / _effectSelfDestroyTime;
            yield return Wait.Frame;
        }
        // Leaves the pooled patch unseen, so that it does not flash up with an old gradient when
        // it is next taken.
        effect.GradientModifier = 1;
        PoolingSystem.ReleaseInstance(Object, effect.Object);
    }
}

/// <summary>One lit patch of a force field: two faces, a little apart.</summary>
public sealed class ForceFieldEffect : Component
{
    internal const string GradientMaterialProperty = "_GradientFactor";

    [Authored] internal Renderer[] _renderers = [];
    [Authored] internal Transform _upPlane = null!, _downPlane = null!;
    private float _gradientModifier = 1;
    private float _forceFieldWidth = 0.01f;

    /// <summary>0 is fully shown, 1 unseen.</summary>
    public float GradientModifier
    {
        get => _gradientModifier;
        set
        {
            _gradientModifier = Maths.Clamp01(value);
            foreach (var renderer in _renderers) renderer.SetFloat(GradientMaterialProperty, _gradientModifier);
        }
    }

    /// <summary>Distance of each face from the plane.</summary>
    public float ForceFieldWidth
    {
        get => _forceFieldWidth;
        set
        {
            // The planes are moved only on a real change. A new effect asked for 0.01 therefore
            // keeps its planes where the template has them, which must agree with the field's
            // starting value.
            if (Math.Abs(value - _forceFieldWidth) < 0.0001f) return;
            _forceFieldWidth = value;
            _upPlane.LocalPosition = new(0, value, 0);
            _downPlane.LocalPosition = new(0, -value, 0);
        }
    }

    public bool IsVisible => Object.ActiveInHierarchy && Math.Abs(_gradientModifier - 1) > 0.01f;

    /// <summary>
    /// Passes the stored value through the setter, since the field alone does not reach the
    /// renderers.
    /// </summary>
    protected override void OnStarted() => GradientModifier = _gradientModifier;
}

/// <summary>The flash of a shot that strikes a force field; it fills the life time of its pooled object.</summary>
public sealed class ForceFieldImpactEffect : Component
{
    [Authored] internal Renderer[] _renderers = [];
    [Authored] internal WaitAndDisable _waitAndDisable = null!;
    [Authored] internal float _gradientInTime = 0.01f, _gradientOutTime = 0.1f;
    private float _time;

    protected override void OnEnabled()
    {
        // Pooled objects are enabled again and again, so each use has to begin at 0.
        _time = 0;
        Show(1);
    }

    protected override void OnUpdate()
    {
        _time += Time.Delta;
        var timeLeft = _waitAndDisable.WaitTime - _time;
        // Fades in, stays at 0 and fades out by the end of WaitTime. With a WaitTime of 0.5 and
        // the default times, 0.005 seconds give 0.5, 0.2 give 0 and 0.45 give 0.5. The fade-in
        // takes precedence if the two overlap.
        Show(_time < _gradientInTime ? 1 - _time / _gradientInTime : timeLeft < _gradientOutTime ? 1 - timeLeft / _gradientOutTime : 0);
    }

    private void Show(float gradient)
    {
        foreach (var renderer in _renderers) renderer.SetFloat(ForceFieldEffect.GradientMaterialProperty, Maths.Clamp01(gradient));
    }
}

/// <summary>Registers a round target with every force field of the scene.</summary>
public class ForceFieldTargetSubscriber : Component
{
    private readonly List<ForceFieldManager> _forceFieldManagers = [];

    protected override void OnEnabled() => SubscribeToAll();

    // Fields that woke after the target are only there by now.
    protected override void OnStarted() => SubscribeToAll();

    protected override void OnDisabled()
    {
        // A field may have been destroyed before its target; one that never tracked this transform
        // ignores the call.
        foreach (var manager in _forceFieldManagers)
            if (manager.IsAlive()) manager.UnSubscribe(Transform);
    }

    /// <summary>
    /// Treats the X scale as the diameter. A subclass returns null when it has no shape, and the
    /// target is then not registered.
    /// </summary>
    protected virtual TargetSixPointShape? GetShape() => new(Transform.Scale.X / 2);

    private void SubscribeToAll()
    {
        _forceFieldManagers.Clear();
        Scenes.FindAll(_forceFieldManagers);
        if (_forceFieldManagers.Count == 0 || GetShape() is not { } shape) return;
        foreach (var manager in _forceFieldManagers) manager.Subscribe(Transform, shape);
    }
}

/// <summary>Registers a target with a capsule for a body.</summary>
public sealed class ForceFieldTargetSubscriberDynamicCapsule : ForceFieldTargetSubscriber
{
    [Authored] internal DynamicCapsule? _dynamicCapsule;
    [Authored] internal Transform? _headTransform;

    protected override TargetSixPointShape? GetShape()
    {
        // Without a living capsule there are no measurements, so SubscribeToAll registers nothing.
        if (!_dynamicCapsule.IsAlive()) return null;
        var center = _dynamicCapsule.Center;
        if (!_headTransform.IsAlive()) return new TargetSixPointShape(_dynamicCapsule.Height, _dynamicCapsule.Radius, center);
        var shape = new TargetSixPointShape(_dynamicCapsule.Height + _headTransform.LocalScale.Y, _dynamicCapsule.Radius, center);
        // The head widens the shape upward only.
        return shape with { Bottom = shape.Bottom + center * 2 };
    }
}

/// <summary>How far a target reaches from its centre.</summary>
public sealed record TargetSixPointShape(
    Vector3 Top, Vector3 Bottom, Vector3 Left, Vector3 Right, Vector3 Front, Vector3 Back, Vector3 CenterOffset = default)
{
    /// <summary>
    /// A ball is as high as it is wide: a radius of 0.5 puts all six points 0.5 from the centre.
    /// </summary>
    public TargetSixPointShape(float radius) : this(radius * 2, radius, default)
    {
    }

    public TargetSixPointShape(float height, float radius, Vector3 centerOffset) : this(
        new(0, height / 2, 0), new(0, -height / 2, 0), new(-radius, 0, 0), new(radius, 0, 0), new(0, 0, radius), new(0, 0, -radius), centerOffset)
    {
    }

    public TargetSixPointShape(Vector3 top, Vector3 bottom, float radius) : this(
        top, bottom, new(-radius, 0, 0), new(radius, 0, 0), new(0, 0, radius), new(0, 0, -radius))
    {
    }

    /// <summary>Distance of the nearest of its points, or of their middle, from a plane.</summary>
    public float DistanceToPlane(Transform target, Vector3 center, Vector3 normal)
    {
        // With opposite points mirrored this is zero, the shape's own centre, so a tilted plane
        // through the centre measures as 0 even if it misses the six points.
        var middle = (Top + Bottom + Left + Right + Front + Back) / 6;
        var nearest = float.MaxValue;
        foreach (var point in (ReadOnlySpan<Vector3>)[Top, Bottom, Left, Right, Front, Back, middle])
        {
            // Turned and moved with the target but not scaled, so the shape's measures have to be
            // in world units.
            var place = target.Position + Vector3.Transform(point + CenterOffset, target.Rotation);
            // The sign is dropped, so both sides of the plane count alike, and the normal must
            // have length 1 for a true distance. A ball of radius 0.5 whose centre is 2 above a
            // level plane gives 1.5.
            nearest = Math.Min(nearest, Math.Abs(Vector3.Dot(place - center, normal)));
        }
        return nearest;
    }
}
