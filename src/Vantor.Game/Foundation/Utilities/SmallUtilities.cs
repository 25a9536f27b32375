namespace Vantor.Foundation;

public static class DateTimeExtensions
{
    public static TimeSpan GetTimeUntilMidnight(this DateTime time) => time.Date.AddDays(1) - time;
}

public static class PropertyUtilities
{
    /// <summary>Stores the value and tells about it, also when it is the same as before.</summary>
    public static void ModifyAndNotify<T>(ref T reference, T value, Action<T>? notification = null)
    {
        reference = value;
        notification?.Invoke(value);
    }
}

public static class ObjectUtility
{
    public static void SwapFields<T>(ref T a, ref T b) => (a, b) = (b, a);
}
