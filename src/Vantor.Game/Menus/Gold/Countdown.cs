using System.Globalization;

namespace Vantor.Menus;

/// <summary>A wait in real time, as texts of two digits. It calls back once a second, not once a frame.</summary>
internal sealed class Countdown
{
    private TimerX? _timer;
    private int _secondsLeft;

    /// <summary>Days count as 24 of them.</summary>
    public string Hours => Digits(_secondsLeft / 3600);

    public string Minutes => Digits(_secondsLeft / 60 % 60);
    public string Seconds => Digits(_secondsLeft % 60);

    /// <summary>Takes the place of the wait before.</summary>
    /// <param name="seconds">Above 0.</param>
    /// <param name="onSecond">Called at once, and whenever the texts have changed.</param>
    /// <param name="onComplete">Called at the end.</param>
    public void Start(float seconds, Action onSecond, Action onComplete)
    {
        Cancel();
        _secondsLeft = (int)seconds;
        onSecond();
        var end = Time.UtcNow.AddSeconds(seconds);
        _timer = TimerX.Register(seconds, onComplete, passed =>
        {
            // The timer stands still while the machine sleeps, and the date may be set back: what is further counts.
            var left = Math.Min(seconds - passed, (end - Time.UtcNow).TotalSeconds);
            if (left <= 0 && passed < seconds)
            {
                Cancel();
                onComplete();
            }
            else if ((int)left != _secondsLeft)
            {
                _secondsLeft = (int)left;
                onSecond();
            }
        }, useRealTime: true);
    }

    public void Cancel() => TimerX.Cancel(_timer);

    private static string Digits(int number) => number.ToString("00", CultureInfo.InvariantCulture);
}
