namespace Vantor.Session;

/// <summary>Counts down to the start of play: a figure in a ring that loses one segment a second.</summary>
public sealed class GameStartCounterView : Component
{
    [Authored] internal Label _number = null!;
    [Authored] internal BrokenRing _ring = null!;
    private int _shown;

    public void StartCounting(float seconds)
    {
        _ring.Segments = Math.Max(1, (int)MathF.Ceiling(seconds));
        Show(seconds);
    }

    public void Show(float secondsLeft)
    {
        var seconds = (int)MathF.Ceiling(secondsLeft);
        if (seconds == _shown) return;
        _shown = seconds;
        _number.SetNumber(seconds);
        _ring.Lit = seconds;
    }
}
