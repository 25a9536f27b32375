using Vantor.Localization;

namespace Vantor.Logging;

/// <summary>Takes messages of three weights, each with the object that it is about or without.</summary>
public interface ILogger
{
    void Log(object message);

    void Log(object message, object? context);

    void LogWarning(object message);

    void LogWarning(object message, object? context);

    void LogError(object message);

    void LogError(object message, object? context);
}

/// <summary>The status line of a loading page: shows the latest message. In the log all of them are ordinary lines.</summary>
public sealed class UITextLogger : Component, ILogger
{
    [Authored] internal Label _text = null!;
    [Authored] internal Color _messageColor = Color.White;
    [Authored] internal Color _warningColor = Color.FromBytes(255, 235, 4, 255);
    [Authored] internal Color _errorColor = Color.FromBytes(255, 0, 0, 255);
    [Authored] internal bool _toUpper;

    public void Log(object message) => Log(message, null);

    public void Log(object message, object? context) => Write(message, context, _messageColor);

    public void LogWarning(object message) => LogWarning(message, null);

    public void LogWarning(object message, object? context) => Write(message, context, _warningColor);

    public void LogError(object message) => LogError(message, null);

    public void LogError(object message, object? context) => Write(message, context, _errorColor);

    public void ShowMessage(object message, Color color, bool toUpper)
    {
        // A loader goes on when its page has made way for the level.
        if (!_text.IsAlive()) return;
        var text = message.ToString() ?? "";
        _text.Color = color;
        PageTexts.Show(_text, toUpper ? text.ToUpperInvariant() : text);
    }

    private void Write(object message, object? context, Color color)
    {
        Engine.Log.Info(context is null ? $"{message}" : $"{message} ({context})");
        ShowMessage(message, color, _toUpper);
    }
}
