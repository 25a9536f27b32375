/*
 * Compares the payload type that a string parameter asks for with the one that the name passed to
 * it carries. CheckArgument sees every argument and goes on only if PayloadOf finds a type on the
 * parameter. CheckName then follows the expression down to the names it can yield and reports each
 * at its own place, as KV010 for another type or KV011 for a constant without one.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Vantor.Analyzers;

/// <summary>
/// Holds senders and listeners to the payload that an event's name is marked with: at run time a mismatch delivers nothing and
/// says nothing. Names that are only known at run time pass unchecked.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class EventRules : DiagnosticAnalyzer
{
    private static readonly DiagnosticDescriptor _wrongPayload = new(
        "KV010",
        "An event has one payload type",
        "'{0}' carries {1}, not {2}; nothing would be delivered",
        "House", DiagnosticSeverity.Warning, isEnabledByDefault: true);

    private static readonly DiagnosticDescriptor _unmarkedName = new(
        "KV011",
        "Event names are constants marked with their payload",
        "'{0}' has no payload type; use a constant marked [Payload<{1}>]",
        "House", DiagnosticSeverity.Warning, isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [_wrongPayload, _unmarkedName];

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterOperationAction(CheckArgument, OperationKind.Argument);
    }

    private static void CheckArgument(OperationAnalysisContext context)
    {
        var argument = (IArgumentOperation)context.Operation;
        // Only strings whose parameter is marked are names; all other arguments end here.
        if (argument.Parameter is { Type.SpecialType: SpecialType.System_String } parameter && PayloadOf(parameter) is { } used)
            CheckName(context, argument.Value, used);
    }

    private static void CheckName(OperationAnalysisContext context, IOperation? name, ITypeSymbol used)
    {
        // Conversions, conditionals and switch expressions are taken apart, so in `flag ? A : B`
        // only the name that doesn't fit is reported. A missing operation matches no case.
        switch (name)
        {
            case IConversionOperation conversion:
                CheckName(context, conversion.Operand, used);
                break;
            case IConditionalOperation choice:
                CheckName(context, choice.WhenTrue, used);
                CheckName(context, choice.WhenFalse, used);
                break;
            case ISwitchExpressionOperation choice:
                foreach (var arm in choice.Arms) CheckName(context, arm.Value, used);
                break;
            // Has to come before the case for constants: a marked constant has a constant value
            // too, and would be reported as unmarked.
            case not null when PayloadOf(name) is { } carried:
                if (!SymbolEqualityComparer.Default.Equals(carried, used))
                    context.ReportDiagnostic(Diagnostic.Create(_wrongPayload, name.Syntax.GetLocation(), name.Syntax, Show(carried), Show(used)));
                break;
            case { ConstantValue.HasValue: true }:
                context.ReportDiagnostic(Diagnostic.Create(_unmarkedName, name.Syntax.GetLocation(), name.Syntax, Show(used)));
                break;
        }
    }

    /// <summary>
    /// Fields and parameters can carry a mark. A method that passes on its own marked parameter is
    /// thus checked like one that uses a constant.
    /// </summary>
    private static ITypeSymbol? PayloadOf(IOperation name) => name switch
    {
        IFieldReferenceOperation reference => PayloadOf(reference.Field),
        IParameterReferenceOperation reference => PayloadOf(reference.Parameter),
        _ => null,
    };

    /// <summary>
    /// The type comes from the mark itself or, for an event name on a generic method, from the
    /// method's first type argument. At a call such as `Send&lt;int&gt;(name)` that is int, as the
    /// parameter belongs to the method with its types filled in. Null means unmarked.
    /// </summary>
    private static ITypeSymbol? PayloadOf(ISymbol symbol)
    {
        foreach (var attribute in symbol.GetAttributes())
        {
            if (attribute.AttributeClass is { Name: "PayloadAttribute", Arity: 1 } mark) return mark.TypeArguments[0];
            if (attribute.AttributeClass?.Name == "EventNameAttribute" && symbol.ContainingSymbol is IMethodSymbol { Arity: > 0 } method)
                return method.TypeArguments[0];
        }
        return null;
    }

    private static string Show(ITypeSymbol type) => type.ToDisplayString(SymbolDisplayFormat.CSharpShortErrorMessageFormat);
}
