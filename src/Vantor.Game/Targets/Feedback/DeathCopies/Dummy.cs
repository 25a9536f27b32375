namespace Vantor.Targets;

/// <summary>
/// On a target it names the template of the copy that stays behind when the target dies. On that copy it takes over the
/// dead target's pose, materials and effect settings, runs the effects, and releases the copy when all of them are done.
/// </summary>
public class Dummy : Component
{
    [Authored] internal SceneObject? _prefab;
    [Authored] internal bool _overrideLayer;
    [Authored] internal int _layer;
    [Authored] internal bool _keepCollidersEnabled;
    [Authored] internal bool _keepChildrenEnabled = true;
    [Authored] internal bool _updateBaseMaterial = true;
    private readonly List<DummyEffect> _dummyEffects = [];
    private readonly List<Renderer> _renderers = [];
    private readonly List<Material[]> _originalMaterials = [];
    private readonly List<Collider> _colliders = [];

    /// <summary>Raised once when the copy has played out; its listeners go with it.</summary>
    public Signal OnRelease { get; } = new();

    public IReadOnlyList<DummyEffect> DummyEffects => _dummyEffects;
    public SceneObject? Prefab => _prefab;
    public bool UpdateBaseMaterial { get => _updateBaseMaterial; set => _updateBaseMaterial = value; }
    public bool KeepChildrenEnabled { get => _keepChildrenEnabled; set => _keepChildrenEnabled = value; }
    public bool KeepCollidersEnabled { get => _keepCollidersEnabled; set => _keepCollidersEnabled = value; }

    protected override void OnCreated()
    {
        Object.GetAllInChildren(_dummyEffects, includeInactive: true);
        Object.GetAllInChildren(_renderers);
        Object.GetAllInChildren(_colliders);
        foreach (var renderer in _renderers) _originalMaterials.Add([.. renderer.Materials]);
    }

    public virtual void Release()
    {
        OnRelease.Raise();
        OnRelease.RemoveAll();
    }

    /// <summary>Makes this pooled copy a copy of the source and starts its effects.</summary>
    public virtual void CreateCopy(Dummy source)
    {
        Transform.SetPositionAndRotation(source.Transform.Position, source.Transform.Rotation);
        Utils.SetGlobalScale(Transform, source.Transform.Scale);
        CopyPose(source);

        for (var i = 0; i < _renderers.Count; i++) _renderers[i].Materials = _originalMaterials[i];
        if (_overrideLayer) Object.Layer = _layer;
        _keepChildrenEnabled = source._keepChildrenEnabled;
        _keepCollidersEnabled = source._keepCollidersEnabled;
        _updateBaseMaterial = source._updateBaseMaterial;
        Utils.ToggleAllChildren(Transform, _keepChildrenEnabled);
        foreach (var collider in _colliders) collider.Enabled = _keepCollidersEnabled;
        CopyLook(source);

        var running = 0;
        foreach (var effect in _dummyEffects)
            if (effect.TryPrepare(source._dummyEffects)) running++;
        Object.SetActive(true);
        if (running == 0)
        {
            // Nothing would ever end it.
            Release();
            return;
        }
        foreach (var effect in _dummyEffects)
        {
            if (!effect.IsPrepared) continue;
            effect.OnDone.AddOnce(OnEffectFinished);
            effect.Activate();
        }
    }

    private void OnEffectFinished()
    {
        // An effect that has switched the copy off has ended the others too.
        foreach (var effect in _dummyEffects)
            if (effect.IsPrepared && !effect.IsDone && effect.Object.ActiveInHierarchy) return;
        Release();
    }

    // Part by part, each takes the place of the source's part with the same mesh.
    private void CopyPose(Dummy source)
    {
        foreach (var part in _renderers)
            foreach (var match in source._renderers)
            {
                if (!match.IsAlive() || !HaveSameShape(part, match)) continue;
                part.Transform.SetPositionAndRotation(match.Transform.Position, match.Transform.Rotation);
                Utils.SetGlobalScale(part.Transform, match.Transform.Scale);
                break;
            }
    }

    private void CopyLook(Dummy source)
    {
        if (!_updateBaseMaterial || source._renderers.Count == 0) return;
        for (var i = 0; i < _renderers.Count; i++)
        {
            var renderer = _renderers[i];
            var match = i == 0 && renderer.Object == Object
                ? source._renderers[0]
                : source._renderers.Find(other => other.IsAlive() && other.Object.Name == renderer.Object.Name);
            if (!match.IsAlive()) continue;
            renderer.Materials = match.Materials;
            renderer.OwnMaterial(); // the source may change its colours as soon as it lives again
        }
    }

    private static bool HaveSameShape(Renderer part, Renderer other) =>
        part is MeshRenderer mesh ? other is MeshRenderer match && mesh.Mesh == match.Mesh : part.GetType() == other.GetType();
}
