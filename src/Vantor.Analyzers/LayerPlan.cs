using System.Text.RegularExpressions;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Text;

namespace Vantor.Analyzers;

/// <summary>What a project's <c>layers.txt</c> says: the order of the folders beside it, and the uses that may go against it.</summary>
internal sealed class LayerPlan
{
    public const string FileName = "layers.txt";

    private static readonly Regex _layerLine = new(@"^layer(?: +(?<folder>\w+))+$");
    private static readonly Regex _allowLine = new(@"^allow +(?<user>\w+) +-> +(?<used>[\w.]+|\*): +\S");

    private readonly string _root;
    private readonly Dictionary<string, int> _heights = [];

    public LayerPlan(string path, SourceText text)
    {
        _root = WithSlashes(path.Substring(0, path.Length - FileName.Length));
        foreach (var line in text.Lines)
        {
            var content = line.ToString().Trim();
            if (content.Length == 0 || content[0] == '#') continue;
            var location = Location.Create(path, line.Span, text.Lines.GetLinePositionSpan(line.Span));
            if (_layerLine.Match(content) is { Success: true } layer)
            {
                foreach (Capture folder in layer.Groups["folder"].Captures)
                {
                    if (_heights.ContainsKey(folder.Value)) Faults.Add((location, $"'{folder.Value}' already has a place"));
                    else _heights.Add(folder.Value, line.LineNumber);
                }
            }
            else if (_allowLine.Match(content) is { Success: true } allow)
            {
                Allowances.Add(new(allow.Groups["user"].Value, allow.Groups["used"].Value, location));
            }
            else
            {
                Faults.Add((location, "A line reads 'layer Folder' or 'allow User -> Used: reason'"));
            }
        }
    }

    public List<Allowance> Allowances { get; } = [];

    /// <summary>The lines that make no sense, and why.</summary>
    public List<(Location Location, string Message)> Faults { get; } = [];

    /// <summary>The layer of a source file; none outside the listed folders.</summary>
    public Layer? LayerOf(SyntaxTree file)
    {
        var path = WithSlashes(file.FilePath);
        if (!path.StartsWith(_root, StringComparison.Ordinal)) return null;
        var folder = path.Substring(_root.Length).Split('/')[0];
        return _heights.TryGetValue(folder, out var height) ? new Layer(folder, height) : null;
    }

    private static string WithSlashes(string path) => path.Replace('\\', '/');

    public sealed class Layer(string folder, int height)
    {
        public string Folder => folder;

        /// <summary>Folders of one line have the same.</summary>
        public int Height => height;
    }

    /// <summary>Lets one top-level type use a higher type, with its members and the types inside it.</summary>
    public sealed class Allowance(string user, string used, Location location)
    {
        public Location Location => location;

        public bool Covers(string userName, string usedName) =>
            userName == user && (used == "*" || usedName == used || usedName.StartsWith(used + ".", StringComparison.Ordinal));

        public override string ToString() => $"{user} -> {used}";
    }
}
