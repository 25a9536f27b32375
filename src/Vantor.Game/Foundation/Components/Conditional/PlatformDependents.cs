namespace Vantor.Foundation;

public static class Platform
{
    /// <summary>The phone, also where the game runs in a desktop window.</summary>
    public static BuildPlatform GetRuntimePlatform() => App.BuildPlatform;

    /// <summary>Whether a thing that is meant for the listed platforms, or for all but them, has no place on this one.</summary>
    internal static bool IsExcluded(List<BuildPlatform> platforms, bool isBlackList) =>
        platforms.Contains(GetRuntimePlatform()) == isBlackList;
}

/// <summary>An object for some platforms only.</summary>
public class PlatformDependentObject : ConditionDependentObject
{
    [Authored] internal List<BuildPlatform> _platformList = [];
    [Authored] internal bool _isBlackList;

    protected override bool IsConditionMet() => Platform.IsExcluded(_platformList, _isBlackList);
}

/// <summary>The same for widgets; it says in the log what it found.</summary>
public sealed class PlatformDependentUI : PlatformDependentObject
{
    protected override bool IsConditionMet()
    {
        var platform = Platform.GetRuntimePlatform();
        Log.Info($"PlatformDependentObject >> {Object.Name} >> {platform} || {_platformList.Contains(platform)}");
        return base.IsConditionMet();
    }
}

/// <summary>Several things for some platforms only.</summary>
public sealed class PlatformDependentObjectList : ConditionDependentObjectList
{
    [Authored] internal List<BuildPlatform> _platformList = [];
    [Authored] internal bool _isBlackList;

    protected override bool IsConditionMet()
    {
        var missing = conditionObjects.TrueForAll(static item => item.IsAlive()) ? "No null references" : "Has null references";
        Log.Info($"PlatformDependentObjectList >> {Object.Name}: List size {conditionObjects.Count} || contains  nulls = {missing}");
        return Platform.IsExcluded(_platformList, _isBlackList);
    }
}
