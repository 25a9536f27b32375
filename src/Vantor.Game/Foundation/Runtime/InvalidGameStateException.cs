namespace Vantor.Foundation;

/// <summary>Something was asked of the game that its present state does not allow.</summary>
public sealed class InvalidGameStateException : Exception
{
    public InvalidGameStateException()
    {
    }

    public InvalidGameStateException(string message) : base(message)
    {
    }

    public InvalidGameStateException(string message, Exception innerException) : base(message, innerException)
    {
    }
}
