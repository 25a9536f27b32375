namespace Vantor.Foundation;

/// <summary>An optional part of an environment scene, by name, and whether it is on.</summary>
public record struct EnvironmentalSceneVariant(string Name, bool Enabled);

/// <summary>Holds an environment scene's optional parts.</summary>
public sealed class EnvironmentalSceneVariantProvider : Component
{
    [Authored] internal EnvironmentalSceneVariantElement[] _environmentalSceneVariantElements = [];

    public EnvironmentalSceneVariantElement[] EnvironmentalSceneVariantElements => _environmentalSceneVariantElements;

    public void UpdateAllElements()
    {
        foreach (var element in _environmentalSceneVariantElements)
            element.UpdateVariant();
    }
}

/// <summary>Sits in a logic scene and switches parts of the environment scene that is loaded beside it.</summary>
public sealed class EnvironmentalSceneVariantController : Component
{
    [Authored] internal EnvironmentalSceneVariant[] _environmentalSceneVariants = [];

    public void UpdateSceneVariantElements()
    {
        var provider = Scenes.Find<EnvironmentalSceneVariantProvider>();
        if (!provider.IsAlive())
            return;

        foreach (var variant in _environmentalSceneVariants)
        {
            var element = provider.EnvironmentalSceneVariantElements.Find(
                candidate => candidate.Name.Equals(variant.Name, StringComparison.OrdinalIgnoreCase));
            if (element is not null)
                element.Enabled = variant.Enabled;
        }
    }

    // By the next frame the environment has been created too.
    protected override void OnCreated() => this.InvokeNextFrame(UpdateSceneVariantElements);
}
