namespace Vantor.Targets;

/// <summary>
/// Tells which of the registered targets the player is going for: the one nearest the view direction,
/// once it has been that for a while.
/// </summary>
public sealed class ActiveTargetDetector : Component
{
    [Authored] internal float _switchDelay; // seconds
    [Authored] internal Transform? _lookTransform; // none: the main camera
    private readonly List<TargetInfo> _targets = [];
    private float _candidateTimer;

    /// <summary>Raised with the new target, which may be none.</summary>
    public Signal<TargetInfo?> OnTargetChanged { get; } = new();

    public float SwitchDelay { get => _switchDelay; set => _switchDelay = value; }
    public TargetInfo? CurrentTarget { get; set; }

    /// <summary>In the order in which they came.</summary>
    public IReadOnlyList<TargetInfo> Targets => _targets;

    public Transform LookTransform
    {
        get => _lookTransform.IsAlive() ? _lookTransform : Camera.Main is { } camera ? camera.Transform : Transform;
        set => _lookTransform = value;
    }

    public void AddTarget(TargetInfo target) => _targets.Add(target);

    public void RemoveTarget(TargetInfo target)
    {
        if (CurrentTarget == target) CurrentTarget = null;
        _targets.Remove(target);
    }

    public void RemoveTargetByOwner(Component owner)
    {
        foreach (var target in _targets)
        {
            if (target.Owner != owner) continue;
            RemoveTarget(target);
            return;
        }
    }

    protected override void OnUpdate()
    {
        var candidate = FindCandidate();
        if (candidate == CurrentTarget)
        {
            _candidateTimer = 0;
            return;
        }
        // It measures how long the current target has not been the best, whichever others took turns.
        _candidateTimer += Time.Delta;
        if (_candidateTimer < _switchDelay) return;
        _candidateTimer = 0;
        CurrentTarget = candidate;
        OnTargetChanged.Raise(candidate);
    }

    protected override void OnDrawGizmos()
    {
        if (CurrentTarget is null) return;
        var (sum, count) = (Vector3.Zero, 0);
        for (var i = 0; i < CurrentTarget.Components.Count; i++)
            if (CurrentTarget.Components[i].OrNone() is { } point) (sum, count) = (sum + point.Position, count + 1);
        if (count > 0) Gizmos.DrawWireSphere(sum / count, 0.5f);
    }

    private TargetInfo? FindCandidate()
    {
        var view = LookTransform;
        var (eye, forward) = (view.Position, view.Forward);
        var smallest = float.PositiveInfinity;
        TargetInfo? candidate = null;
        foreach (var target in _targets)
        {
            var angle = target.AngleTo(eye, forward);
            if (angle >= smallest) continue;
            (candidate, smallest) = (target, angle);
        }
        return candidate;
    }

    /// <summary>One target: whose it is, and the points of it that count.</summary>
    public sealed class TargetInfo(Component owner, IEnumerable<Transform>? components)
    {
        private readonly List<Transform> _components = components is null ? [] : [.. components];

        public Component Owner { get; } = owner;
        public IReadOnlyList<Transform> Components => _components;

        public Collider[] GetColliders()
        {
            var found = new List<Collider>();
            foreach (var component in _components)
                if (component.IsAlive() && component.Object.Get<Collider>() is { } collider) found.Add(collider);
            return [.. found];
        }

        /// <summary>Degrees between the view and the nearest of its points; a target without any comes last.</summary>
        internal float AngleTo(Vector3 eye, Vector3 forward)
        {
            var smallest = float.MaxValue;
            foreach (var component in _components)
                if (component.IsAlive()) smallest = Math.Min(smallest, Maths.Angle(forward, component.Position - eye));
            return smallest;
        }
    }
}

/// <summary>Registers its object with the scene's detector for as long as it is awake.</summary>
public sealed class ActiveTargetDetectorTarget : Component
{
    [Authored] internal Transform[] _transforms = []; // none: those of the marked children
    private ActiveTargetDetector? _activeTargetDetector;
    private ActiveTargetDetector.TargetInfo _self = null!;

    public ActiveTargetDetector? ActiveTargetDetector =>
        _activeTargetDetector.IsAlive() ? _activeTargetDetector : _activeTargetDetector = Scenes.Find<ActiveTargetDetector>();

    protected override void OnCreated()
    {
        if (_transforms.Length == 0)
            _transforms = [.. GetAllInChildren<ActiveTargetDetectorTargetComponent>().Select(static marker => marker.Transform)];
        _self = new ActiveTargetDetector.TargetInfo(this, _transforms);
    }

    protected override void OnEnabled() => ActiveTargetDetector.OrNone()?.AddTarget(_self);

    protected override void OnDisabled()
    {
        if (_activeTargetDetector.IsAlive()) _activeTargetDetector.RemoveTarget(_self);
    }
}

/// <summary>Marks a child as one of the points of its target.</summary>
public sealed class ActiveTargetDetectorTargetComponent : Component;
