namespace Vantor.Engine;

/// <summary>All enabled components of one kind in the current run, for whoever draws or asks for them.</summary>
internal static class EnabledComponents<T>
{
    private static readonly PerRun<List<T>> _all = new(() => []);

    public static List<T> All => _all.Value;
}
