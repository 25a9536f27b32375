/*
 * Launches a body that enters the volume if its collider's layer is allowed, the strength is above
 * zero and no marker on its object objects. Markers are components that the trigger adds to the
 * launched object, and later entries ask them through CanImpulse. One kind refuses all triggers,
 * one refuses those it has listed, and one refuses until a time is reached. Switching the object
 * off disposes of them, so a pooled object can be launched again.
 */
namespace Vantor.Game.Components;

/// <summary>Launches the bodies that enter its volume, as a jump pad does.</summary>
public sealed class ImpulseTrigger : Component
{
    [Authored] internal float _impulse = 5;
    [Authored] internal bool _useImpulseRange;
    [Authored] internal Vector2 _impulseRange = new(5, 5);
    [Authored] internal Vector2 _angleXRange, _angleYRange; // degrees of tilt about its forward and its right axis
    [Authored] internal bool _applyMarkers = true;
    [Authored] internal bool _applySingleImpulseMarker; // a launched body is never launched again
    [Authored] internal bool _applyIgnoreThisImpulseMarker; // this trigger launches a body once
    [Authored] internal bool _applyDelayImpulseNextMarker;
    [Authored] internal float _delayNextImpulseTime;
    [Authored] internal bool _enableLayerWhiteList = true;
    [Authored] internal int _layerWhiteList = GameLayers.TargetMask;

    /// <summary>
    /// This and the next method each switch the other's marker off; the delay marker is set
    /// separately and can be combined with either.
    /// </summary>
    public void ApplySingleImpulseMarker() => (_applySingleImpulseMarker, _applyIgnoreThisImpulseMarker) = (true, false);

    public void ApplyUseThisImpulseOnceMarker() => (_applySingleImpulseMarker, _applyIgnoreThisImpulseMarker) = (false, true);

    public void ClearMarkerOption() => ApplySingleImpulseMarker();

    protected override void OnTriggerEnter(Collider other)
    {
        if (_enableLayerWhiteList && !Layers.Contains(_layerWhiteList, other.Object.Layer)) return;
        // The collider may sit on a child, so the body is sought upwards. Markers go on the body's
        // object, which lets all its colliders share them.
        if (other.GetInParents<Body>() is not { } body) return;
        var strength = _useImpulseRange ? GameRandom.Range(_impulseRange.X, _impulseRange.Y) : _impulse;
        if (strength <= 0 || !MayLaunch(body)) return;

        // Must come after MayLaunch, or a fresh SingleImpulseMarker would refuse the very launch
        // it records.
        if (_applyMarkers) Mark(body.Object);
        // Clears the arrival speed, so that a fast and a slow body are launched alike.
        body.Velocity = Vector3.Zero;
        body.AddForce(DrawDirection() * strength, ForceMode.Impulse);
    }

    private bool MayLaunch(Body body)
    {
        foreach (var component in body.Object.Components)
            if (component is IImpulseMarker marker and not ImpulseMarker { IsDisposed: true } && component.IsAlive() && !marker.CanImpulse(this)) return false;
        return true;
    }

    private void Mark(SceneObject launched)
    {
        if (_applySingleImpulseMarker) FindOrAdd<SingleImpulseMarker>(launched);
        if (_applyIgnoreThisImpulseMarker) FindOrAdd<IgnoreImpulseMarker>(launched).RegisterTrigger(this);
        if (_applyDelayImpulseNextMarker && _delayNextImpulseTime > 0)
            FindOrAdd<DelayNextImpulseMarker>(launched).RegisterDelay(_delayNextImpulseTime);
    }

    /// <summary>
    /// Reusing a marker that is still valid keeps one list of triggers and one delay per object; a
    /// disposed one is passed over because it is about to vanish.
    /// </summary>
    private static T FindOrAdd<T>(SceneObject launched) where T : ImpulseMarker, new() =>
        launched.Components.OfType<T>().FirstOrDefault(static marker => !marker.IsDisposed) ?? launched.Add<T>();

    private Vector3 DrawDirection()
    {
        var aside = Rotation.AngleAxis(GameRandom.Range(_angleXRange.X, _angleXRange.Y), Transform.Forward);
        var along = Rotation.AngleAxis(GameRandom.Range(_angleYRange.X, _angleYRange.Y), Transform.Right);
        // The sum points midway between the two tilted directions, so a tilt of 30 degrees about
        // one axis and 0 about the other launches at 15 degrees from up.
        return Maths.Normalize(Vector3.Transform(Transform.Up, aside) + Vector3.Transform(Transform.Up, along));
    }
}

/// <summary>Has a say in whether its body is launched.</summary>
public interface IImpulseMarker
{
    bool CanImpulse(ImpulseTrigger trigger);
}

/// <summary>Remembers a launch until its object is switched off, as pools do.</summary>
public abstract class ImpulseMarker : Component, IImpulseMarker
{
    /// <summary>It has no say any more, though it stays on its object until the frame ends.</summary>
    public bool IsDisposed { get; private set; }

    public abstract bool CanImpulse(ImpulseTrigger trigger);

    public virtual void Dispose()
    {
        IsDisposed = true;
        Destroy();
    }

    protected override void OnDisabled() => Dispose();
}

public sealed class SingleImpulseMarker : ImpulseMarker
{
    public override bool CanImpulse(ImpulseTrigger trigger) => false;
}

public sealed class IgnoreImpulseMarker : ImpulseMarker
{
    private readonly List<ImpulseTrigger> _impulseList = [];

    public override bool CanImpulse(ImpulseTrigger trigger) => !_impulseList.Contains(trigger);

    public void RegisterTrigger(ImpulseTrigger trigger)
    {
        if (!_impulseList.Contains(trigger)) _impulseList.Add(trigger);
    }
}

public sealed class DelayNextImpulseMarker : ImpulseMarker
{
    private double _freeAt;

    public override bool CanImpulse(ImpulseTrigger trigger) => Time.Now >= _freeAt;

    /// <summary>
    /// A delay of 0.5 registered at 10 refuses launches until 10.5; a later call replaces that
    /// time.
    /// </summary>
    public void RegisterDelay(float seconds) => _freeAt = Time.Now + seconds;
}
