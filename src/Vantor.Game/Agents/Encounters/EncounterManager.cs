namespace Vantor.Agents;

/// <summary>Knows all encounters of its scene, so that an ambush can wait for the end of a fight.</summary>
public sealed class EncounterManager : Component
{
    private static readonly PerRun<EncounterManager?> _instance = new(() => null);
    private readonly List<AgentEncounter> _encounters = [];

    /// <summary>The scene's own, or none.</summary>
    public static EncounterManager? Instance => _instance.OrFound();

    public bool EncounterActive => _encounters.Exists(static encounter => encounter.Status == EncounterStatus.Triggered);

    public void AddEncounters(IEnumerable<AgentEncounter> encounters) => _encounters.AddRange(encounters);

    public void AddEncounter(AgentEncounter encounter)
    {
        _encounters.Add(encounter);
        Log.Info($"ECM >> Adding encounter, encounter count is now {_encounters.Count}");
    }

    public void SetEncounters(List<AgentEncounter> encounters)
    {
        _encounters.Clear();
        AddEncounters(encounters);
    }
}
