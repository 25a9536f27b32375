namespace Vantor.Statistics;

/// <summary>Which statistics of each level of an assessment are posted.</summary>
public sealed class AssessmentStatisticsScriptableObject : IAsset
{
    public string Name { get; init; } = "Assessment statistics";

    public List<AssessmentGameModeStatistics> StatsList { get; init; } = [new("game_mode", "name", "{ }")];

    /// <summary>The entry of one level of an assessment, or none.</summary>
    public AssessmentGameModeStatistics? GetGameModeStatisticsInfo(string gameMode, string name) =>
        Refreshed(StatsList.Find(entry => entry.GameMode == gameMode && entry.Name == name), gameMode, name);

    /// <summary>The first entry of an assessment, or none.</summary>
    public AssessmentGameModeStatistics? GetGameModeStatisticsInfo(string gameMode) =>
        Refreshed(StatsList.Find(entry => entry.GameMode == gameMode), gameMode, Name);

    private static AssessmentGameModeStatistics? Refreshed(AssessmentGameModeStatistics? entry, string gameMode, string name)
    {
        if (entry is null)
            Log.Info($"AssessmentStatisticsScriptableObject.GetGameModeStatisticsInfo() >> No StatisticsInfo found for {gameMode} ({name}). Returning null!");
        entry?.SetFromJSON();
        return entry;
    }

    /// <param name="gameMode">The assessment's code.</param>
    /// <param name="name">The level's name.</param>
    /// <param name="json">A <see cref="GameModeStatisticsInfo"/>.</param>
    public sealed class AssessmentGameModeStatistics(string gameMode = "game_mode", string name = "name", string json = "json")
    {
        public string GameMode => gameMode;
        public string Name => name;
        public string JSON => json;
        public GameModeStatisticsInfo Info { get; private set; } = new();

        public void SetFromJSON() => Info = GameModeStatisticsInfo.InfoFromJson(json);
    }
}
