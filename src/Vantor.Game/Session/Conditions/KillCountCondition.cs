using Vantor.Game;
using Vantor.Records;

namespace Vantor.Session;

/// <summary>Met when enough targets have died, or enough rounds of them.</summary>
public sealed class KillCountCondition : HUDDisplayedCondition
{
    [Authored] internal int _targetKillCount;
    [Authored] internal bool _includeAutoKilled; // count targets that went by themselves
    [Authored] internal bool _countPerSession; // count only when all that was out is gone
    private int _killCount;

    public override string HUDKey => StatKeys.KillCount;
    public override string DisplayName => "Kill Count";

    public override void Initialize() => AddStat(_targetKillCount, StatsUiSettings.StatistickType.Default);

    protected override void StartCondition()
    {
        if (_countPerSession) Subscriptions.Listen<int>(EventNames.ON_ALL_OBJECTS_RELEASED, _ => Count());
        else Subscriptions.Listen<SceneObject>(EventNames.ON_TARGET_DEATH, OnTargetDeath);
    }

    private void OnTargetDeath(SceneObject target)
    {
        if (_includeAutoKilled || !target.TryGet<AutoKillAfterSeconds>(out _)) Count();
    }

    private void Count()
    {
        UpdateStat(_targetKillCount - ++_killCount);
        if (_killCount >= _targetKillCount) InvokeOnConditionMet();
    }
}
