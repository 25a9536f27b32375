namespace Vantor.Foundation;

/// <summary>Fills references that an author left empty from what is found at or below an object.</summary>
public static class Validation
{
    /// <summary>Takes the first of the names that is found; without any, the reference stays as it is.</summary>
    public static void FillTransform(Transform parent, ref Transform? reference, string fieldName, bool overwrite, params string[] names)
    {
        if (IsKept(reference, fieldName, overwrite))
            return;

        var found = names.Select(parent.FindRecursive).FirstOrDefault(static candidate => candidate.IsAlive());
        if (found.IsAlive())
            reference = found;
        else
            LogMissing(fieldName);
    }

    public static void FillComponent<T>(Transform parent, ref T? reference, string fieldName, bool overwrite, bool inChildren = false) where T : class
    {
        if (IsKept(reference, fieldName, overwrite))
            return;

        reference = inChildren ? parent.Object.GetInChildren<T>() : parent.Object.Get<T>();
        if (!reference.IsAlive())
            LogMissing(fieldName);
    }

    private static bool IsKept(object? reference, string fieldName, bool overwrite)
    {
        if (overwrite || !reference.IsAlive())
            return false;
        Log.Info($"{fieldName} already filled in; Skipping. If you want filled in fields to be overridden, use AutoSetup (override) instead.");
        return true;
    }

    private static void LogMissing(string fieldName) => Log.Error($"Couldn't find an object to assign to {fieldName}.");
}
