namespace Vantor.Engine;

/// <summary>The program cannot start; the message tells the person at the machine what to do about it.</summary>
public sealed class StartException(string message) : Exception(message);
