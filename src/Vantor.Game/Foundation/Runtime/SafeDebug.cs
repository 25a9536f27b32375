/*
 * Joins a message and the object it concerns into one line of text and passes it to the engine's
 * log as info, warning or error.
 */
namespace Vantor.Foundation;

/// <summary>Logs any object, together with the one it concerns.</summary>
public static class SafeDebug
{
    public static void Log(object? message, object? context = null) => Engine.Log.Info(Line(message, context));

    public static void LogWarning(object? message, object? context = null) => Engine.Log.Warning(Line(message, context));

    public static void LogError(object? message, object? context = null) => Engine.Log.Error(Line(message, context));

    /// <summary>
    /// A null message becomes empty text.
    /// </summary>
    private static string Line(object? message, object? context) => context is null ? $"{message}" : $"{message} ({context})";
}
