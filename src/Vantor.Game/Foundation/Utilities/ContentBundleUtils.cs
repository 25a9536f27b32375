/*
 * Converts sizes, normalises scene names and bundle keys, and lists or releases the downloads of
 * the current LevelCatalogue. The ref overloads store the result in the caller's variable and
 * return it too.
 */
namespace Vantor.Foundation;

public static class ContentBundleUtils
{
    public static float ConvertBytesToMegabytes(float bytes) => bytes / 1024 / 1024;

    public static float ConvertKilobytesToMegabytes(float kilobytes) => kilobytes / 1024;

    /// <summary>academy_flicking_easy becomes Academy_Flicking_Easy, the form under which level scenes are found.</summary>
    public static string StandardizeSceneName(string sceneName) => string.Join('_', sceneName.Split('_').Select(StringExtensions.Capitalize));

    public static string StandardizeSceneName(ref string sceneName) => sceneName = StandardizeSceneName(sceneName);

    /// <summary>Removes every "_Mobile"; from a key without one, every "_mobile".</summary>
    public static string StripPlatformSuffix(string key) => key.Replace(key.Contains("_Mobile") ? "_Mobile" : "_mobile", "");

    /// <summary>
    /// One spelling goes, not both: "a_Mobile_mobile" becomes "a_mobile".
    /// </summary>
    public static string StripPlatformSuffix(ref string key) => key = StripPlatformSuffix(key);

    /// <summary>
    /// A new list, so the release loop below can walk it even if Downloads changes meanwhile.
    /// </summary>
    public static List<LevelDownload> GetAllAsyncOperationHandles() => [.. LevelCatalogue.Current.Downloads];

    public static void ReleaseAsyncOperationHandles(List<LevelDownload> handles)
    {
        foreach (var handle in handles)
        {
            // An unfinished download is logged but does not stop the loop.
            if (!handle.IsDone)
                Log.Error($"ContentBundleUtils >> {handle} is not complete yet and is released anyway.");
            LevelCatalogue.Current.Release(handle);
        }
    }
}
