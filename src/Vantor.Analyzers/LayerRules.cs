/*
 * Warns where a name refers to a type or member declared in a higher folder of layers.txt. The
 * start of a compilation reads the plan and makes one Check for it; without that file nothing more
 * is registered. Check then judges names and types, possibly on several threads, and notes which
 * allow lines were needed. The end action reports faulty lines and unneeded allowances, which it
 * can tell only once the other actions are done.
 */
using System.Collections.Concurrent;
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Vantor.Analyzers;

/// <summary>
/// Keeps the folders of a project in the order of its <c>layers.txt</c>. The place of a file decides, not its namespace.
/// A project without that file is not checked.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class LayerRules : DiagnosticAnalyzer
{
    private static readonly DiagnosticDescriptor _upwardUse = new(
        "KV020",
        "A folder uses only those below it",
        "'{0}' in {1} uses '{2}' of the higher folder {3}; move one of them, or list the pair with its reason in layers.txt",
        "House", DiagnosticSeverity.Warning, isEnabledByDefault: true);

    private static readonly DiagnosticDescriptor _noLayer = new(
        "KV021",
        "Every type lies in a layer",
        "'{0}' lies in no folder that layers.txt lists",
        "House", DiagnosticSeverity.Warning, isEnabledByDefault: true);

    /// <summary>
    /// The message is a bare placeholder because two sorts of line share it: those the plan could
    /// not read, and allowances that stayed unused. Both come from the end action, hence the tag.
    /// </summary>
    private static readonly DiagnosticDescriptor _faultyLine = new(
        "KV022",
        "Every line of layers.txt counts",
        "{0}",
        "House", DiagnosticSeverity.Warning, isEnabledByDefault: true, customTags: WellKnownDiagnosticTags.CompilationEnd);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [_upwardUse, _noLayer, _faultyLine];

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterCompilationStartAction(start =>
        {
            var file = start.Options.AdditionalFiles.FirstOrDefault(one => Path.GetFileName(one.Path) == LayerPlan.FileName);
            if (file?.GetText(start.CancellationToken) is not { } text) return;
            var check = new Check(new LayerPlan(file.Path, text), start.Compilation);
            start.RegisterSyntaxNodeAction(check.Use, SyntaxKind.IdentifierName, SyntaxKind.GenericName);
            start.RegisterSymbolAction(check.Place, SymbolKind.NamedType);
            start.RegisterCompilationEndAction(check.Lines);
        });
    }

    /// <summary>The check of one compilation.</summary>
    private sealed class Check(LayerPlan plan, Compilation compilation)
    {
        /// <summary>
        /// Filled before the actions are registered and only read afterwards, so threads can share
        /// it without a lock. Files outside the listed folders are kept with null.
        /// </summary>
        private readonly Dictionary<SyntaxTree, LayerPlan.Layer?> _layers = compilation.SyntaxTrees.ToDictionary(file => file, plan.LayerOf);
        /// <summary>
        /// Serves as a set of the allow lines that let something through, written to from several
        /// threads. Allowances compare by reference, so two lines of the same text count
        /// separately.
        /// </summary>
        private readonly ConcurrentDictionary<LayerPlan.Allowance, bool> _needed = new();

        public void Use(SyntaxNodeAnalysisContext context)
        {
            var name = (SimpleNameSyntax)context.Node;
            // The word var binds to the inferred type, though the code does not name it, and a
            // cref in a documentation comment is no use.
            if (LayerOf(name.SyntaxTree) is not { } own || name.IsVar || name.IsPartOfStructuredTrivia()) return;
            var symbol = context.SemanticModel.GetSymbolInfo(name, context.CancellationToken).Symbol;
            if (symbol is not (INamedTypeSymbol or IMethodSymbol or IPropertySymbol or IFieldSymbol or IEventSymbol)) return;
            if (symbol.ContainingType is { IsTupleType: true } or { IsAnonymousType: true }) return;
            if (LowestLayerOf(symbol) is not { } other || other.Height <= own.Height) return;
            if (UserOf(name) is not { } user || OnlyLeadsToNestedType(name, context)) return;

            var used = NameOf(symbol as INamedTypeSymbol ?? symbol.ContainingType);
            // Only the first line that covers the pair is marked. If 'allow Door -> *' stands
            // above 'allow Door -> Lamp', the second stays unmarked and Lines reports it.
            if (plan.Allowances.Find(one => one.Covers(user, used)) is { } allowance) _needed[allowance] = true;
            else context.ReportDiagnostic(Diagnostic.Create(_upwardUse, name.GetLocation(), user, own.Folder, used, other.Folder));
        }

        public void Place(SymbolAnalysisContext context)
        {
            // Nested types go with their outer type. A partial type passes if one of its files
            // lies in a listed folder.
            if (context.Symbol.ContainingType is null && LowestLayerOf(context.Symbol) is null)
                context.ReportDiagnostic(Diagnostic.Create(_noLayer, context.Symbol.Locations[0], context.Symbol.Name));
        }

        public void Lines(CompilationAnalysisContext context)
        {
            foreach (var (location, message) in plan.Faults)
                context.ReportDiagnostic(Diagnostic.Create(_faultyLine, location, message));
            foreach (var spare in plan.Allowances.Where(one => !_needed.ContainsKey(one)))
                context.ReportDiagnostic(Diagnostic.Create(_faultyLine, spare.Location, $"Nothing needs '{spare}'; remove the line"));
        }

        private LayerPlan.Layer? LayerOf(SyntaxTree? file) => file is not null && _layers.TryGetValue(file, out var layer) ? layer : null;

        /// <summary>A partial type may be named wherever one of its files may; its members each have their own place.</summary>
        private LayerPlan.Layer? LowestLayerOf(ISymbol symbol)
        {
            LayerPlan.Layer? lowest = null;
            // A type with parts at heights 0 and 2 counts as 0. On a tie the first location wins,
            // and its folder is the one the warning names.
            foreach (var location in symbol.Locations)
                if (LayerOf(location.SourceTree) is { } layer && (lowest is null || layer.Height < lowest.Height)) lowest = layer;
            return lowest;
        }

        /// <summary>The top-level type in which a name stands; none in a using directive.</summary>
        private static string? UserOf(SyntaxNode name) => name.Ancestors()
            .Select(node => (node as BaseTypeDeclarationSyntax)?.Identifier.Text ?? (node as DelegateDeclarationSyntax)?.Identifier.Text)
            .LastOrDefault(found => found is not null);

        /// <summary><c>Outer.Inner</c> uses the inner type alone, so that allowing an enumeration does not allow the class around it.</summary>
        private static bool OnlyLeadsToNestedType(SimpleNameSyntax name, SyntaxNodeAnalysisContext context)
        {
            // Take Outer in N.Outer.Inner: it is the right side of N.Outer, so whole becomes
            // N.Outer and next is Inner, a type, and Outer is let off. In Outer.Run() next is a
            // method, so Outer is judged itself.
            var whole = RightOf(name.Parent) == name ? name.Parent! : name;
            return RightOf(whole.Parent) is { } next
                && context.SemanticModel.GetSymbolInfo(next, context.CancellationToken).Symbol is INamedTypeSymbol;
        }

        /// <summary>
        /// A dotted name is parsed as a qualified name where a type is expected and as a member
        /// access in an expression, so both are tried.
        /// </summary>
        private static SimpleNameSyntax? RightOf(SyntaxNode? node) =>
            (node as QualifiedNameSyntax)?.Right ?? (node as MemberAccessExpressionSyntax)?.Name;

        // An extension block is a type without a name.
        private static string NameOf(INamedTypeSymbol type) =>
            type.ContainingType is null ? type.Name : $"{NameOf(type.ContainingType)}.{type.Name}".TrimEnd('.');
    }
}
