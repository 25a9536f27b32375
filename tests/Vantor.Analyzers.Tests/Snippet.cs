using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Text;
using Vantor.Engine;

namespace Vantor.Analyzers.Tests;

/// <summary>A few lines of code, compiled against the engine as if they were a project of the game.</summary>
internal sealed class Snippet
{
    private static readonly MetadataReference[] _libraries =
    [
        .. Directory.GetFiles(Path.GetDirectoryName(typeof(object).Assembly.Location)!, "System.*.dll")
            .Where(path => !path.Contains(".Native.", StringComparison.Ordinal))
            .Append(typeof(Bus).Assembly.Location)
            .Select(path => MetadataReference.CreateFromFile(path)),
    ];

    private readonly List<AdditionalText> _additionalFiles = [];
    private CSharpCompilation _compilation;

    public Snippet(string assembly = "Vantor.Game")
    {
        _compilation = CSharpCompilation.Create(assembly, references: _libraries,
            options: new(OutputKind.DynamicallyLinkedLibrary, nullableContextOptions: NullableContextOptions.Enable));
        With("global using System; global using Vantor.Engine;", "Usings.cs");
    }

    /// <summary>Adds a source file.</summary>
    public Snippet With(string code, string path = "Snippet.cs")
    {
        _compilation = _compilation.AddSyntaxTrees(CSharpSyntaxTree.ParseText(code, path: path));
        return this;
    }

    /// <summary>Adds a file that only analyzers read.</summary>
    public Snippet WithAdditionalFile(string text, string path)
    {
        _additionalFiles.Add(new AdditionalFile(text, path));
        return this;
    }

    /// <summary>Builds another snippet and refers to its assembly.</summary>
    public Snippet Referencing(Snippet library)
    {
        using var image = new MemoryStream();
        Assert.Empty(library._compilation.Emit(image).Diagnostics.Where(IsError).ToArray());
        _compilation = _compilation.AddReferences(MetadataReference.CreateFromImage(image.ToArray()));
        return this;
    }

    /// <summary>What the analyzer reports, by file and position. Fails if the code does not compile.</summary>
    public async Task<Diagnostic[]> Check<TAnalyzer>() where TAnalyzer : DiagnosticAnalyzer, new()
    {
        Assert.Empty(_compilation.GetDiagnostics().Where(IsError).ToArray());
        var found = await _compilation.WithAnalyzers([new TAnalyzer()], new AnalyzerOptions([.. _additionalFiles])).GetAnalyzerDiagnosticsAsync();
        return [.. found.OrderBy(one => one.Location.SourceTree?.FilePath, StringComparer.Ordinal).ThenBy(one => one.Location.SourceSpan.Start)];
    }

    /// <summary>The ids of what the analyzer reports, joined by spaces; empty for clean code.</summary>
    public async Task<string> Ids<TAnalyzer>() where TAnalyzer : DiagnosticAnalyzer, new() =>
        string.Join(' ', (await Check<TAnalyzer>()).Select(one => one.Id));

    private static bool IsError(Diagnostic diagnostic) => diagnostic.Severity == DiagnosticSeverity.Error;

    private sealed class AdditionalFile(string text, string path) : AdditionalText
    {
        public override string Path => path;

        public override SourceText GetText(CancellationToken cancellationToken = default) => SourceText.From(text);
    }
}
