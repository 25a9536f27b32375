namespace Vantor.Foundation;

public static class CoroutineUtil
{
    /// <summary>Waits by the wall clock, also while the game stands still; no time costs no frame.</summary>
    public static IEnumerator<Wait> WaitForRealSeconds(float time)
    {
        if (time > 0)
            yield return Wait.RealSeconds(time);
    }
}

/// <summary>A wait of scaled seconds that a condition can end early. Yield it like any other wait.</summary>
public sealed class WaitForSecondsOrUntil(float seconds, Func<bool> predicate)
{
    private double _timer = seconds;

    public static implicit operator Wait(WaitForSecondsOrUntil wait) => Wait.Until(wait.IsOver);

    private bool IsOver() => (_timer -= Time.Delta) <= TimerX.Tolerance || predicate();
}

/// <summary>A wait until a condition holds, which is only asked once the scaled seconds have passed.</summary>
public sealed class WaitForSecondsAndUntil(float seconds, Func<bool> predicate)
{
    private double _timer = seconds;

    public static implicit operator Wait(WaitForSecondsAndUntil wait) => Wait.Until(wait.IsOver);

    private bool IsOver() => (_timer -= Time.Delta) <= TimerX.Tolerance && predicate();
}
