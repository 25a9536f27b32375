using static Vantor.Records.MobileGameRunTimeScriptableObject;

namespace Vantor.Records;

/// <summary>Keeps what the device knows of an account apart for each server. Settings are the same on all.</summary>
internal static class ServerRecords
{
    private const string BestsKey = "Server_Bests";

    private static readonly PerRun<string?> _server = new(() => null);

    /// <summary>The server that this run plays on; none for the services inside the game.</summary>
    public static string? Server
    {
        get => _server.Value;
        set => _server.Value = value;
    }

    /// <summary>Where a setting that belongs to an account is kept.</summary>
    public static string KeyOf(string key) => Server is { } server ? $"{key}@{server}" : key;

    public static List<ModeBests> LoadBests() => Json.TryRead<StoredBests>(Preferences.GetText(KeyOf(BestsKey)), out var stored) ? stored.Modes : [];

    public static void SaveBests(List<ModeBests> bests) => Preferences.SetText(KeyOf(BestsKey), Json.Write(new StoredBests { Modes = bests }));

    /// <summary>Puts these best scores into the record, and gives back those that it had.</summary>
    public static List<ModeBests> Exchange(MobileGameRunTimeScriptableObject record, List<ModeBests> bests)
    {
        var former = new List<ModeBests>();
        foreach (var skill in Enum.GetValues<Utils.TrainingSkills>())
        {
            foreach (var (mode, level) in (record.GetRunTimeLevelDataArray(skill) ?? []).Index())
            {
                former.Add(new ModeBests { Skill = skill, Mode = mode, Scores = level.ScoreData });
                level.ScoreData = bests.Find(best => best.Skill == skill && best.Mode == mode)?.Scores ?? new MobileScoreData?[level.ScoreData.Length];
            }
        }
        return former;
    }

    public sealed class ModeBests
    {
        public Utils.TrainingSkills Skill;
        public int Mode;
        public MobileScoreData?[] Scores = [];
    }

    private sealed class StoredBests
    {
        public List<ModeBests> Modes = [];
    }
}
