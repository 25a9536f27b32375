namespace Vantor.Engine;

/// <summary>The 32 layers on which objects can be; masks are plain sets of bits.</summary>
public static class Layers
{
    public const int Default = 0;
    public const int IgnoreRays = 2;
    public const int All = -1;

    /// <summary>What a query sees unless told otherwise.</summary>
    public const int AllButIgnoreRays = ~(1 << IgnoreRays);

    /// <summary>The number of a named layer, or −1.</summary>
    public static int Number(string name)
    {
        foreach (var (number, known) in Run.Current.Game.Layers)
            if (known == name) return number;
        return name == "Default" ? Default : -1;
    }

    public static string Name(int number) =>
        Run.Current.Game.Layers.TryGetValue(number, out var name) ? name : number == Default ? "Default" : "";

    public static int Mask(params ReadOnlySpan<int> layers)
    {
        var mask = 0;
        foreach (var layer in layers) mask |= 1 << layer;
        return mask;
    }

    public static bool Contains(int mask, int layer) => (mask & 1 << layer) != 0;
}
