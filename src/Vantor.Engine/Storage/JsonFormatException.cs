namespace Vantor.Engine;

/// <summary>A text is no JSON, or a value in it does not fit what is to take it. The message names the place.</summary>
public sealed class JsonFormatException(string problem, Exception? inner = null) : FormatException(problem, inner)
{
    private string _place = "";

    public override string Message => _place.Length == 0 ? base.Message : $"{_place}: {base.Message}";

    /// <summary>Puts the surrounding field or list position before the place, on the way out of it.</summary>
    internal void Enter(string place) => _place = _place.Length == 0 || _place[0] == '[' ? place + _place : $"{place}.{_place}";
}
