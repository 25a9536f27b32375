namespace Vantor.Engine;

/// <summary>Something of a scene object that can be seen while it is enabled.</summary>
public abstract class Renderer : Component
{
    private static readonly Asset<Material> _defaultMaterial = new(() => new Material { Name = "Default" });

    [Authored] private Material[] _materials = [];
    private Material[]? _ownMaterials;

    /// <summary>Its bounding box in the world.</summary>
    public abstract Bounds Bounds { get; }

    /// <summary>
    /// What it is drawn with, shared with whatever else uses it until <see cref="OwnMaterial"/> makes copies.
    /// </summary>
    public IReadOnlyList<Material> Materials
    {
        get => _ownMaterials ?? _materials;
        set
        {
            _materials = [.. value];
            _ownMaterials = null;
        }
    }

    /// <summary>The first of its materials.</summary>
    public Material Material
    {
        get => MaterialAt(0);
        set
        {
            if (Materials is not [var only] || only != value || _ownMaterials is not null) Materials = [value];
        }
    }

    internal int MaterialCount => Math.Max(1, Materials.Count);

    /// <summary>A material that only this renderer uses: a copy of the shared one, made when it is first asked for.</summary>
    public Material OwnMaterial(int index = 0)
    {
        if (_ownMaterials is null)
        {
            var own = new Material[MaterialCount];
            for (var i = 0; i < own.Length; i++) own[i] = MaterialAt(i).Copy();
            _ownMaterials = own;
        }
        return _ownMaterials[index];
    }

    /// <summary>Whether one of its materials has the named value.</summary>
    public bool HasValue(string name)
    {
        for (var i = 0; i < MaterialCount; i++)
            if (MaterialAt(i).Has(name)) return true;
        return false;
    }

    /// <summary>A colour of the first material that has it.</summary>
    public Color GetColor(string name)
    {
        for (var i = 0; i < MaterialCount; i++)
            if (MaterialAt(i).Has(name)) return MaterialAt(i).GetColor(name);
        return default;
    }

    /// <summary>Sets a colour of its own materials, of all that have it.</summary>
    public void SetColor(string name, Color color)
    {
        for (var i = 0; i < MaterialCount; i++) OwnMaterial(i).SetColor(name, color);
    }

    /// <summary>Sets a number of its own materials, of all that have it.</summary>
    public void SetFloat(string name, float value)
    {
        for (var i = 0; i < MaterialCount; i++) OwnMaterial(i).SetFloat(name, value);
    }

    /// <summary>Writes down what there is to draw for one camera.</summary>
    internal abstract void AddTo(DrawList list);

    /// <summary>The material for a part; the last one serves all parts beyond it.</summary>
    internal Material MaterialAt(int index)
    {
        var materials = _ownMaterials ?? _materials;
        return materials.Length == 0 ? _defaultMaterial.Value : materials[Math.Min(index, materials.Length - 1)];
    }

    protected override void OnEnabled() => EnabledComponents<Renderer>.All.Add(this);

    protected override void OnDisabled() => EnabledComponents<Renderer>.All.Remove(this);
}
