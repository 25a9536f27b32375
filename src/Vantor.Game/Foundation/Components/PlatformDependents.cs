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
public sealed class PlatformDependentObject : ConditionDependentObject
{
    [Authored] internal List<BuildPlatform> _platformList = [];
    [Authored] internal bool _isBlackList;

    protected override bool IsConditionMet() => Platform.IsExcluded(_platformList, _isBlackList);
}

/// <summary>Several things for some platforms only.</summary>
public sealed class PlatformDependentObjectList : ConditionDependentObjectList
{
    [Authored] internal List<BuildPlatform> _platformList = [];
    [Authored] internal bool _isBlackList;

    protected override bool IsConditionMet() => Platform.IsExcluded(_platformList, _isBlackList);
}
