namespace Vantor.Engine;

/// <summary>Sounds that share a level. A group's level adds to those of the groups it lies in.</summary>
public sealed class AudioGroup : IAsset
{
    private const float Silence = -80;

    private readonly AudioGroup? _parent;
    private float _level;
    private float _ownGain = 1;

    internal AudioGroup(string name, AudioGroup? parent)
    {
        Name = name;
        _parent = parent;
    }

    public string Name { get; }

    /// <summary>In decibels; -80 and below is silence.</summary>
    public float Level
    {
        get => _level;
        set
        {
            _level = value;
            _ownGain = value > Silence ? MathF.Pow(10, value / 20) : 0;
        }
    }

    /// <summary>What samples are multiplied by, the groups around this one included.</summary>
    internal float Gain => _ownGain * (_parent?.Gain ?? 1);

    public override string ToString() => Name;
}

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

    public AudioGroup Add(string name, string? levelName = null)
    {
        var group = new AudioGroup(name, Master);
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
