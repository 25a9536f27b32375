/*
 * Reports three habits as warnings: testing scene references for null, writing authored fields
 * from outside their type, and static state that can change. Initialize ties each check to the
 * syntax or symbols it reads. The null checks each find the expression under test in their own
 * kind of syntax and share CheckReference, which decides by its type; the other two checks report
 * by themselves.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Vantor.Analyzers;

/// <summary>Watches the slips that compile well and bite later.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class HouseRules : DiagnosticAnalyzer
{
    private static readonly DiagnosticDescriptor _aliveTest = Rule(
        "KV001",
        "Scene references are tested with IsAlive()",
        "'{0}' may be destroyed and still not be null; test it with IsAlive() or take OrNone()");

    private static readonly DiagnosticDescriptor _foreignField = Rule(
        "KV002",
        "Authored fields belong to content",
        "'{0}' is set by content; give its type an operation instead of writing the field from here");

    private static readonly DiagnosticDescriptor _staticState = Rule(
        "KV003",
        "Nothing static changes",
        "'{0}' would be shared by all runs of the process; declare it as PerRun<T> or Asset<T>");

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [_aliveTest, _foreignField, _staticState];

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        // Checks may run at the same time, so they keep nothing in fields; the static ones here
        // are only read.
        context.EnableConcurrentExecution();
        context.RegisterSyntaxNodeAction(CheckComparison, SyntaxKind.EqualsExpression, SyntaxKind.NotEqualsExpression);
        context.RegisterSyntaxNodeAction(CheckPattern, SyntaxKind.IsPatternExpression);
        context.RegisterSyntaxNodeAction(CheckConditionalAccess, SyntaxKind.ConditionalAccessExpression);
        context.RegisterSyntaxNodeAction(CheckCoalesce, SyntaxKind.CoalesceExpression, SyntaxKind.CoalesceAssignmentExpression);
        context.RegisterSyntaxNodeAction(CheckAssignment, SyntaxKind.SimpleAssignmentExpression, SyntaxKind.AddAssignmentExpression);
        context.RegisterSymbolAction(CheckStatic, SymbolKind.Field, SymbolKind.Property);
    }

    private static DiagnosticDescriptor Rule(string id, string title, string message) =>
        new(id, title, message, "House", DiagnosticSeverity.Warning, isEnabledByDefault: true);

    private static void CheckComparison(SyntaxNodeAnalysisContext context)
    {
        // The null may stand on either side. A comparison of two references has no null literal
        // and passes.
        var comparison = (BinaryExpressionSyntax)context.Node;
        if (comparison.Right.IsKind(SyntaxKind.NullLiteralExpression)) CheckReference(context, comparison.Left);
        else if (comparison.Left.IsKind(SyntaxKind.NullLiteralExpression)) CheckReference(context, comparison.Right);
    }

    private static void CheckPattern(SyntaxNodeAnalysisContext context)
    {
        var test = (IsPatternExpressionSyntax)context.Node;
        // Takes off one `not`, so that `is null` and `is not null` are treated alike. Other
        // patterns, such as `is { }`, pass.
        var pattern = test.Pattern is UnaryPatternSyntax not ? not.Pattern : test.Pattern;
        if (pattern is ConstantPatternSyntax constant && constant.Expression.IsKind(SyntaxKind.NullLiteralExpression))
            CheckReference(context, test.Expression);
    }

    /// <summary>
    /// `door?.Open()` tests for null as well, and the part before the question mark is what counts.
    /// </summary>
    private static void CheckConditionalAccess(SyntaxNodeAnalysisContext context) =>
        CheckReference(context, ((ConditionalAccessExpressionSyntax)context.Node).Expression);

    /// <summary>
    /// For `a ?? b` and `a ??= b` alike, the left side is what is tested.
    /// </summary>
    private static void CheckCoalesce(SyntaxNodeAnalysisContext context) => CheckReference(context, context.Node switch
    {
        BinaryExpressionSyntax coalesce => coalesce.Left,
        AssignmentExpressionSyntax assignment => assignment.Left,
        _ => null,
    });

    private static void CheckReference(SyntaxNodeAnalysisContext context, ExpressionSyntax? reference)
    {
        while (reference is ParenthesizedExpressionSyntax inner) reference = inner.Expression;
        // Searches never answer with something destroyed, and a cast asks for the type, not for life.
        if (reference is null or InvocationExpressionSyntax || reference.IsKind(SyntaxKind.AsExpression)) return;
        // The static type decides: a scene object held in a variable of type object isn't noticed.
        var type = context.SemanticModel.GetTypeInfo(reference, context.CancellationToken).Type;
        if (type is not null && IsSceneThing(type))
            context.ReportDiagnostic(Diagnostic.Create(_aliveTest, context.Node.GetLocation(), reference.ToString()));
    }

    private static void CheckAssignment(SyntaxNodeAnalysisContext context)
    {
        // Other assemblies may write these fields. The cheap tests come first, since this runs for
        // every assignment.
        if (context.Compilation.AssemblyName != "Vantor.Game") return;
        var target = ((AssignmentExpressionSyntax)context.Node).Left;
        // A bare name, as in `Speed = 3` or in an object initializer, isn't looked at; only
        // `other.Speed = 3` goes on.
        if (target is not MemberAccessExpressionSyntax) return;
        if (context.SemanticModel.GetSymbolInfo(target, context.CancellationToken).Symbol is not IFieldSymbol field) return;
        if (!field.GetAttributes().Any(attribute => attribute.AttributeClass?.Name == "AuthoredAttribute")) return;
        // Climbs from the writing type to its outer types and, from the outermost, to the base
        // types. If Door derives from Panel, Door may write a field declared in Panel. Original
        // definitions are compared, so that Panel<int> counts as Panel<T>.
        for (var own = context.ContainingSymbol?.ContainingType; own is not null; own = own.ContainingType ?? own.BaseType)
            if (SymbolEqualityComparer.Default.Equals(own.OriginalDefinition, field.ContainingType.OriginalDefinition)) return;
        context.ReportDiagnostic(Diagnostic.Create(_foreignField, target.GetLocation(), field.Name));
    }

    private static void CheckStatic(SymbolAnalysisContext context)
    {
        // A field counts if it is neither const nor readonly. A property counts if it has a setter
        // and a backing field, so `static int Count { get; set; }` is reported and one that
        // computes its value isn't. Backing fields are declared implicitly and left out of the
        // first case, or such a property would be reported twice.
        var changes = context.Symbol switch
        {
            IFieldSymbol field => field is { IsStatic: true, IsConst: false, IsReadOnly: false, IsImplicitlyDeclared: false },
            IPropertySymbol { IsStatic: true, SetMethod: not null } property => property.ContainingType.GetMembers()
                .OfType<IFieldSymbol>()
                .Any(field => SymbolEqualityComparer.Default.Equals(field.AssociatedSymbol, property)),
            _ => false,
        };
        if (changes)
            context.ReportDiagnostic(Diagnostic.Create(_staticState, context.Symbol.Locations[0], context.Symbol.Name));
    }

    /// <summary>
    /// Looks at the type itself and then at each base type. The namespace is compared too, so a
    /// Transform from elsewhere doesn't count.
    /// </summary>
    private static bool IsSceneThing(ITypeSymbol type)
    {
        for (var current = type; current is not null; current = current.BaseType)
            if (current.Name is "Component" or "SceneObject" or "Transform"
                && current.ContainingNamespace.ToDisplayString() == "Vantor.Engine") return true;
        return false;
    }
}
