namespace Vantor.Engine;

/// <summary>
/// The groups that sounds are sent to, below one master group. A level is set by its own name, which may differ from the
/// group's.
/// </summary>
public sealed class AudioMixer : IAsset
{
    private readonly Dictionary<string, AudioGroup> _byLevelName = [];
    private readonly List<AudioGroup> _groups = [];

    public AudioMixer(string master = "Master")
    {
        Master = new AudioGroup(master, null);
        Include(Master, master);
    }

    public AudioGroup Master { get; }

    /// <param name="levelName">None: the name.</param>
    /// <param name="parent">None: the master group.</param>
    public AudioGroup Add(string name, string? levelName = null, AudioGroup? parent = null)
    {
        var group = new AudioGroup(name, parent ?? Master);
        Include(group, levelName ?? name);
        return group;
    }

    public AudioGroup? Find(string name)
    {
        foreach (var group in _groups)
            if (group.Name.Equals(name, StringComparison.OrdinalIgnoreCase)) return group;
        return null;
    }

    /// <summary>False when no level has the name.</summary>
    public bool SetLevel(string levelName, float decibels)
    {
        if (!_byLevelName.TryGetValue(levelName.ToLowerInvariant(), out var group)) return false;
        group.Level = decibels;
        return true;
    }

    public bool TryGetLevel(string levelName, out float decibels)
    {
        var isThere = _byLevelName.TryGetValue(levelName.ToLowerInvariant(), out var group);
        decibels = group?.Level ?? 0;
        return isThere;
    }

    private void Include(AudioGroup group, string levelName)
    {
        _groups.Add(group);
        _byLevelName.Add(levelName.ToLowerInvariant(), group);
    }
}
