namespace Vantor.Statistics;

public enum StatisticDisplayType { Show, Disabled }

/// <summary>One key of a level's statistics. It is posted however it is to be displayed.</summary>
public sealed record GameModeStatisticInfo
{
    public string Key = StatKeys.Accuracy;
    public StatisticDisplayType Display;
}

/// <summary>The statistics that count in one level of an assessment.</summary>
public sealed class GameModeStatisticsInfo()
{
    public string GameMode = "game_mode";
    public string Name = "name";
    public List<GameModeStatisticInfo> Statistics = [new()];

    public GameModeStatisticsInfo(string gameMode, string name, IEnumerable<GameModeStatisticInfo> statistics) : this() =>
        (GameMode, Name, Statistics) = (gameMode, name, [.. statistics]);

    public string AsJson => Json.Write(this, indented: true);

    public static GameModeStatisticsInfo InfoFromJson(string json) => Json.Read<GameModeStatisticsInfo>(json);

    public static string InfoToJson(GameModeStatisticsInfo info) => Json.Write(info);

    public void CopyToClipboard() => ClipboardUtililty.Set(AsJson);
}
