namespace Vantor.Engine;

/// <summary>A mixer bus: sounds that share a level. A group's level adds to those of the groups it lies in.</summary>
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
