namespace Vantor.Foundation;

/// <summary>An argument of the form name=value; without the sign there is no value.</summary>
public sealed class CommandLineArg
{
    public CommandLineArg(string input)
    {
        var parts = input.Split('=', 2);
        (Name, Value) = (parts[0], parts.ElementAtOrDefault(1));
    }

    public string Name { get; }
    public string? Value { get; }
}
