/*
 * Wraps IsAlive as null tests that also inform the compiler's null analysis, and looks in the
 * scenes for an object of a given type.
 */
using System.Diagnostics.CodeAnalysis;

namespace Vantor.Foundation;

/// <summary>What is destroyed counts as none.</summary>
public static class EngineObjectExtensions
{
    public static bool IsNull<T>([NotNullWhen(false)] this T? item) where T : class => !item.IsAlive();

    public static bool IsNotNull<T>([NotNullWhen(true)] this T? item) where T : class => item.IsAlive();

    public static bool TryFindObjectOfType<T>([NotNullWhen(true)] out T? found) where T : class => (found = Scenes.Find<T>()) is not null;
}
