namespace Vantor.Foundation;

public static class PropertyUtilities
{
    /// <summary>Stores the value and tells about it, also when it is the same as before.</summary>
    public static void ModifyAndNotify<T>(ref T reference, T value, Action<T>? notification = null)
    {
        reference = value;
        notification?.Invoke(value);
    }
}
