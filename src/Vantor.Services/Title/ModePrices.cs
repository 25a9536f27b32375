namespace Vantor.Services;

/// <summary>What the difficulties of a mode cost.</summary>
public sealed class ModePrices
{
    public int Easy = 25;
    public int Medium = 50;
    public int Hard = 50;
    public int Custom = 100;

    /// <summary>The difficulties that every account has. A price of 0 is not the same: that must still be asked for.</summary>
    public List<string> Free = [];

    public static ModePrices Owned(params string[] difficulties) => new() { Free = [.. difficulties] };

    internal List<GameModeVersion> ToVersions() =>
        [Version(nameof(Easy), Easy), Version(nameof(Medium), Medium), Version(nameof(Hard), Hard), Version(nameof(Custom), Custom)];

    private GameModeVersion Version(string name, int cost) => new() { Name = name, Unlocked = Free.Contains(name), Cost = Free.Contains(name) ? 0 : cost };
}
