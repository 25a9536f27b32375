namespace Vantor.Targets;

internal static class ChildRenderers
{
    /// <summary>The renderers that an author chose; without any, all below the effect whose materials have the value that it drives.</summary>
    public static Renderer[] OrAllWith(this Renderer[] chosen, string value, Component effect) =>
        chosen.Length > 0 ? chosen : [.. effect.GetAllInChildren<Renderer>(includeInactive: true).Where(renderer => renderer.HasValue(value))];
}
