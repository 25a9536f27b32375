namespace Vantor.Online;

public enum WriteEventType
{
    RegisteredAccount,
    StartedBattle,
    PlayedSession,
    UpgradedWeapon,
    ChangedGoldBalance,
    FinishedTraining,
}

/// <summary>Why the gold has changed.</summary>
public enum GoldChangeEventType
{
    DailyAdWatched = 1,
    TrainingFinished,
    TrainingAdWatched,
    TrainingModeUnlocked,
    BattleWon,
    BattleWonAdWatched,
    BattleDraw,
    BattleDrawAdWatched,
    BattleLost,
    BattleLostAdWatched,
    BattleOpponentSurrendered,
    BattleOpponentSurrenderedAdWatched,
    WeaponUpgraded,
    ProgressiveReward,
}

/// <summary>What can be noted of a battle. Events use only the time at which the player began to search.</summary>
public sealed class BattleModeEventData
{
    public string? BattleId, IdPlayerA, IdPlayerB, NicknamePlayerA, NicknamePlayerB;
    public int RatingPlayerA, RatingPlayerB;
    public DateTime StartMatchingTimestampPlayerA, StartMatchingTimestampPlayerB, BattleModeChoosingTimestamp;
    public string? BattleModeFirstPick, BattleModeFirstPickDifficulty;
    public int BattleModeRerolled;
    public string? BattleModeSecondPick, BattleModeSecondPickDifficulty;
    public DateTime BattleTimestampStart, BattleTimestampEnd;
    public int ScorePlayerA, ScorePlayerB, WeaponLevelPlayerA, WeaponLevelPlayerB;
}
