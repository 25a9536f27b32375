/*
 * Subtracts from the start of the next day, so midnight itself gives 24 hours.
 */
namespace Vantor.Foundation;

public static class DateTimeExtensions
{
    public static TimeSpan GetTimeUntilMidnight(this DateTime time) => time.Date.AddDays(1) - time;
}
