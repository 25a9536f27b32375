namespace Vantor.Targets;

/// <summary>Tells the surfaces of each group where the targets of that group are, so that they open around them.</summary>
public sealed class DissolveMaterialManager : Component
{
    private static readonly PerRun<DissolveMaterialManager?> _materialManager = new(() => null);

    private readonly Dictionary<int, List<DissolveMaterialTarget>> _targetGroups = [];
    private readonly Dictionary<int, List<DissolveMaterial>> _materialGroups = [];
    private readonly Vector4[] _positions = new Vector4[DissolveMaterial.MAX_TARGETS];

    /// <summary>The scene's own; made when it is first asked for.</summary>
    public static DissolveMaterialManager Instance
    {
        get
        {
            if (!_materialManager.Value.IsAlive())
                _materialManager.Value = new SceneObject("MaterialManagerHolder").Add<DissolveMaterialManager>();
            return _materialManager.Value!;
        }
    }

    /// <summary>The manager if there is one; what leaves must not make it anew.</summary>
    internal static DissolveMaterialManager? FindExisting() => _materialManager.Value.OrNone();

    public void RegisterMaterial(DissolveMaterial material) => Add(_materialGroups, material.DissolveGroup, material);

    public void UnregisterMaterial(DissolveMaterial material) => Remove(_materialGroups, material);

    public void AddTarget(DissolveMaterialTarget target) => Add(_targetGroups, target.DissolveGroup, target);

    public void RemoveTarget(DissolveMaterialTarget target) => Remove(_targetGroups, target);

    /// <summary>Where the targets are, as many as a surface can take. It holds until the next call.</summary>
    public Span<Vector4> GetPositionArray(List<DissolveMaterialTarget> targets)
    {
        var positions = _positions.AsSpan(0, Math.Min(targets.Count, _positions.Length));
        for (var i = 0; i < positions.Length; i++) positions[i] = new Vector4(targets[i].Transform.Position, 0);
        return positions;
    }

    protected override void OnLateUpdate()
    {
        foreach (var (group, materials) in _materialGroups)
        {
            if (!_targetGroups.TryGetValue(group, out var targets)) continue;
            var positions = GetPositionArray(targets);
            foreach (var material in materials) material.UpdateTargetPositions(positions);
        }
    }

    private static void Add<T>(Dictionary<int, List<T>> groups, int group, T item)
    {
        Remove(groups, item);
        if (!groups.TryGetValue(group, out var items)) groups.Add(group, items = []);
        items.Add(item);
    }

    // Out of whichever group it was in: its number may have changed since.
    private static void Remove<T>(Dictionary<int, List<T>> groups, T item)
    {
        foreach (var items in groups.Values) items.Remove(item);
    }
}

/// <summary>A point around which the surfaces of its group open.</summary>
public sealed class DissolveMaterialTarget : Component
{
    [Authored] internal int _group;

    public int DissolveGroup
    {
        get => _group;
        set
        {
            _group = value;
            if (IsActiveAndEnabled) DissolveMaterialManager.Instance.AddTarget(this);
        }
    }

    protected override void OnEnabled() => DissolveMaterialManager.Instance.AddTarget(this);

    protected override void OnDisabled() => DissolveMaterialManager.FindExisting()?.RemoveTarget(this);
}
