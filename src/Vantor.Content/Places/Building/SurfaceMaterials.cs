using Vantor.Engine;

namespace Vantor.Content.Places;

/// <summary>What solid things are made of. Marks and sounds of shots go by it.</summary>
internal static class SurfaceMaterials
{
    public static readonly Asset<SurfaceMaterial> Wall = new(() => new SurfaceMaterial());
    public static readonly Asset<SurfaceMaterial> Floor = new(() => new SurfaceMaterial());
    public static readonly Asset<SurfaceMaterial> Target = new(() => new SurfaceMaterial());

    /// <summary>Targets that bounce for ever.</summary>
    public static readonly Asset<SurfaceMaterial> Rubber = new(() => new SurfaceMaterial { Bounciness = 1 });

    public static readonly Asset<SurfaceMaterial> Shield = new(() => new SurfaceMaterial());
}
