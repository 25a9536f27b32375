using Vantor.Damage;
using Vantor.Player;
using Vantor.Targets;
using Vantor.Weapons;
using MarkerPool = Vantor.Foundation.GenericObjectPool.ObjectPool<Vantor.Engine.SceneObject>;

namespace Vantor.DevTools;

/// <summary>
/// A target that no hit harms. It marks where each shot was aimed and where it struck, below its first child and on a copy of
/// its face elsewhere; Tab clears the marks.
/// </summary>
public sealed class HitTrackerTarget : Target
{
    [Authored] public Transform? mirrorTarget;
    [Authored] internal SceneObject _hitMarker = null!, _aimMarker = null!;
    private float _distance;
    private MarkerPool _aimPool = null!, _hitPool = null!;
    private PlayerController? _player;

    /// <summary>From the eye to the last point of a target that was under the crosshair.</summary>
    public float Distance { get => _distance; set => _distance = value; }

    /// <summary>Metres by which the last hit lay below its aim.</summary>
    public float Drop { get; private set; }

    /// <summary>Metres across the face from its middle to the last hit.</summary>
    public float DistanceFromCenter { get; private set; }

    public float AccuracyFromCenter => 100 - DistanceFromCenter / Transform.LocalScale.Length() * 100;

    public override void Damage(DamageInfo damage)
    {
        var hit = damage.HitPosition;
        var aim = FindAim(damage) ?? hit;
        Drop = aim.Y - hit.Y;
        DistanceFromCenter = Utils.ProjectVectorOntoPlane(hit - Transform.Position, Transform.Forward).Length();
        // A beam would leave a mark in every frame.
        if (damage.EffectType == DamageInfo.DamageEffectType.LASER) return;
        Mark(_aimPool, aim);
        Mark(_hitPool, hit);
    }

    public void ClearHits()
    {
        if (mirrorTarget.IsAlive()) Utils.DestroyAllChilderen(mirrorTarget);
        Utils.DestroyAllChilderen(Transform[0]);
    }

    /// <summary>Metres along a forward axis to what it meets first, if that is tagged as a target.</summary>
    internal static float? Measure(Transform from, float reach) =>
        Physics.Raycast(from.Position, from.Forward, out var hit, reach, GameLayers.SolidMask | GameLayers.TargetMask) && hit.Collider.Object.Tag == Tags.Target
            ? hit.Distance
            : null;

    protected override void OnCreated()
    {
        base.OnCreated();
        (_hitPool, _aimPool) = (MarkerPool.GetPool(_hitMarker)!, MarkerPool.GetPool(_aimMarker)!);
        _player = Scenes.FindByTag(Tags.Player)?.Get<PlayerController>();
        if (!mirrorTarget.IsAlive()) return;
        mirrorTarget.LocalScale = Transform.LocalScale;
        mirrorTarget.Position = mirrorTarget.Position with { Y = Transform.Position.Y };
    }

    protected override void OnUpdate()
    {
        if (Keyboard.WentDown(Key.Tab)) ClearHits();
        if (!_player.IsAlive()) return;
        var eye = _player.View.CameraController.Camera.Transform;
        if (Measure(eye, Vector3.Distance(eye.Position, Transform.Position)) is { } distance) _distance = MathF.Round(distance, 2);
    }

    protected override void OnDestroyed()
    {
        MarkerPool.ReleasePool(_hitPool);
        MarkerPool.ReleasePool(_aimPool);
    }

    /// <summary>Where the shot would have met the face, had it flown straight.</summary>
    private Vector3? FindAim(DamageInfo damage)
    {
        if (damage.ShotInfo is not { Direction: var direction } || damage.Source.OrNone()?.Object.Get<GunFiring>() is not { Origin.Position: var origin }) return null;
        var approach = Vector3.Dot(direction, Transform.Forward);
        return MathF.Abs(approach) < 0.01f ? null : origin + direction * (Vector3.Dot(damage.HitPosition - origin, Transform.Forward) / approach);
    }

    private void Mark(MarkerPool pool, Vector3 point)
    {
        pool.Get(point, Transform[0], active: true);
        if (mirrorTarget.IsAlive()) pool.Get(mirrorTarget.TransformPoint(Transform.InverseTransformPoint(point)), mirrorTarget, active: true);
    }
}
