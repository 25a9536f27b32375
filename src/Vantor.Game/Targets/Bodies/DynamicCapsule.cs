namespace Vantor.Targets;

/// <summary>A capsule body whose centre, height and radius may change at any time, sized through the bones of its model.</summary>
public abstract class DynamicCapsule : Component
{
    private const string SKINNED_CAPSULE_INSTANCE_NAME = "SkinnedCapsuleInstance";
    private const string TopBone = "B_Top", BottomBone = "B_Bottom", MiddleBone = "B_Middle";

    [Authored] internal Vector3 _center;
    [Authored] internal float _height = 2;
    [Authored] internal float _radius = 0.5f;
    protected Renderer? _capsuleRenderer;
    private Transform? _baseTransform, _capsuleTop, _capsuleBottom, _capsuleMiddle;

    /// <summary>Takes effect with the next change of size, or with <see cref="RefreshMesh"/>.</summary>
    public Vector3 Center { get => _center; set => _center = value; }

    public float Height
    {
        get => _height;
        set => Resize(ref _height, value);
    }

    public float Radius
    {
        get => _radius;
        set => Resize(ref _radius, value);
    }

    public Transform? BaseTransform => _baseTransform;

    /// <summary>Name of the model in the catalogue.</summary>
    protected abstract string ModelName { get; }

    /// <summary>The height is never less than this many (scaled) radii.</summary>
    protected virtual float HeightClampScaler => 2.05f;
    protected virtual float RadiusScaler => 1;

    protected override void OnCreated()
    {
        if (_baseTransform.IsAlive()) return;
        LoadMesh();
        RefreshMesh();
    }

    protected override void OnDestroyed()
    {
        if (_baseTransform.IsAlive()) _baseTransform.Object.Destroy();
    }

    /// <summary>Replaces the model by a fresh one.</summary>
    public virtual void LoadMesh()
    {
        RemoveCapsuleInstances();
        if (Template.Find(ModelName) is not { } template) return;

        var model = template.Copy(Object);
        model.Name = SKINNED_CAPSULE_INSTANCE_NAME;
        _capsuleRenderer = model.GetInChildren<Renderer>(includeInactive: true);
        _capsuleTop = model.FindChild(TopBone)?.Transform;
        _capsuleBottom = model.FindChild(BottomBone)?.Transform;
        _capsuleMiddle = model.FindChild(MiddleBone)?.Transform;
        if (_capsuleTop.IsAlive() && _capsuleBottom.IsAlive()) _baseTransform = model.Transform;
        else model.Destroy();
    }

    public void RemoveCapsuleInstances()
    {
        foreach (var child in Transform.Children)
            if (child.Object.Name == SKINNED_CAPSULE_INSTANCE_NAME) child.Object.Destroy();
        _baseTransform = null;
    }

    /// <summary>Moves and scales the bones to the present size.</summary>
    public virtual void RefreshMesh()
    {
        if (!_baseTransform.IsAlive()) return;
        var radius = _radius * RadiusScaler;
        var half = Math.Max(_height, radius * HeightClampScaler) / 2;
        _capsuleTop!.LocalPosition = new(0, half, 0);
        _capsuleBottom!.LocalPosition = new(0, -half, 0);
        _baseTransform.LocalPosition = _center;
        _capsuleTop.LocalScale = _capsuleBottom.LocalScale = new(radius);
        if (_capsuleMiddle.IsAlive()) _capsuleMiddle.LocalScale = new(radius);
    }

    private void Resize(ref float size, float value)
    {
        if (size == value) return;
        size = Math.Max(value, 0);
        RefreshMesh();
    }
}

/// <summary>A plain capsule that keeps a material of its own, as force fields and copies use it.</summary>
public sealed class DynamicCapsuleMesh : DynamicCapsule
{
    [Authored] internal Material? _material;

    public Material? Material
    {
        get => _material;
        set
        {
            if (!_capsuleRenderer.IsAlive()) LoadMesh();
            _material = value;
            RefreshMesh();
        }
    }

    protected override string ModelName => "PF_SkinnedCapsule";

    public override void RefreshMesh()
    {
        base.RefreshMesh();
        if (_material is not null && _capsuleRenderer.IsAlive()) _capsuleRenderer.Material = _material;
    }
}

/// <summary>The body of a capsule target.</summary>
public sealed class DynamicCapsuleTarget : DynamicCapsule
{
    protected override string ModelName => "PF_Skinned_Capsule_Target";
    protected override float HeightClampScaler => 1.5f;
    protected override float RadiusScaler => 2.35f;
}

/// <summary>The body of a humanoid target.</summary>
public sealed class DynamicBotTarget : DynamicCapsule
{
    protected override string ModelName => "PF_Skinned_Bot_Target";
    protected override float HeightClampScaler => 1.5f;
    protected override float RadiusScaler => 2.35f;
}
