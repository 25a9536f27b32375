namespace Vantor.Game.Runtime;

/// <summary>Tells the player something that must be seen and answered. Works in every scene that has the message popup.</summary>
public static class ErrorMessage
{
    /// <param name="popupClosed">Done when the popup closes, however that came about.</param>
    public static void Show(string title, string message, Action? popupClosed = null, params ButtonData[] buttons)
    {
        Log.Error($"{title} | {message}");
        Bus.Send(EventNames.SHOW_ERROR_POPUP, new ErrorPopupData(title, message, popupClosed, buttons));
    }

    /// <param name="isError">False for warnings and questions.</param>
    /// <param name="popupClosed">Done when the popup closes, however that came about.</param>
    public static void Show(bool isError, string title, string message, Action? popupClosed = null, params ButtonData[] buttons)
    {
        var line = $"{nameof(ErrorMessage)} >> {(isError ? "Error" : "Warning")}: {title} | {message}";
        // A question to the player is nothing that went wrong.
        if (isError) Log.Error(line);
        else Log.Warning(line);
        Bus.Send(EventNames.SHOW_ERROR_POPUP, new ErrorPopupData(isError, title, message, popupClosed, buttons));
    }

    /// <summary>What the message popup shows.</summary>
    public readonly record struct ErrorPopupData(bool IsError, string Title, string Message, Action? PopupClosed, ButtonData[] Buttons)
    {
        public ErrorPopupData(string title, string message, Action? popupClosed, ButtonData[] buttons)
            : this(true, title, message, popupClosed, buttons) { }
    }
}

/// <summary>One answer of a message. Pressing it closes the popup and then does what it is for.</summary>
public readonly record struct ButtonData(string Text, Action? OnButtonPressed = null, bool IsImportant = false);
