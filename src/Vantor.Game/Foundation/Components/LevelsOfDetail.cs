namespace Vantor.Foundation;

/// <summary>Light is baked for a model's finest level only. This gives a coarser level the light of its counterparts there.</summary>
public sealed class LightmappedLOD : Component
{
    public void RendererInfoTransfer()
    {
        var (renderer, group) = (Get<MeshRenderer>(), GetInParents<LodGroup>());
        if (!renderer.IsAlive() || !group.IsAlive())
            return;

        var level = Array.FindLastIndex(group.Levels, level => level.Renderers.Contains(renderer));
        if (level < 0)
            Log.Info("Lightmapped LOD : lod index not found on " + Object.Name);
        else
            ApplyLod0SettingsToCurrentLod(group.Levels, level);
    }

    /// <summary>Renderers are paired by their places in the two lists.</summary>
    public void ApplyLod0SettingsToCurrentLod(LodLevel[] levels, int currentLevel)
    {
        foreach (var (index, renderer) in levels[currentLevel].Renderers.Index())
        {
            if (!renderer.IsAlive())
                continue;
            var source = levels[0].Renderers.ElementAtOrDefault(index);
            if (source.IsAlive())
                renderer.BakedLight = source.BakedLight;
            else
                Log.Info("Lightmapped LOD : Error setting lightmap settings on " + Object.Name);
        }
    }

    protected override void OnCreated() => RendererInfoTransfer();
}

/// <summary>Gives its object's renderer the baked light of another, each time it is enabled.</summary>
public sealed class StealLightmap : Component
{
    [Authored] internal MeshRenderer? _lightmappedObject;

    public void RendererInfoTransfer()
    {
        if (_lightmappedObject.IsAlive() && TryGet<MeshRenderer>(out var renderer))
            renderer.BakedLight = _lightmappedObject.BakedLight;
    }

    protected override void OnCreated() => RendererInfoTransfer();

    protected override void OnEnabled() => RendererInfoTransfer();
}

/// <summary>Gives its object's group another size and reference point, and so other distances at which its levels change.</summary>
public sealed class LODGroupOverride : Component
{
    [Authored] internal float _lodSize = 1;

    [field: Authored] public Vector3 LocalReference { get; set; }

    protected override void OnStarted()
    {
        if (TryGet<LodGroup>(out var group))
            (group.Size, group.LocalReferencePoint) = (_lodSize, LocalReference);
    }
}
