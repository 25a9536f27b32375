namespace Vantor.Game.Runtime.Components;

/// <summary>What a target is worth. Every life starts with the same worth.</summary>
public sealed class ScoreHolder : Component, IResettable
{
    [Authored] internal float _startingScore;

    public float Score { get; set; }

    public float StartingScore
    {
        get => _startingScore;
        set => _startingScore = value;
    }

    public void ResetValues() => Score = _startingScore;

    protected override void OnCreated() => ResetValues();
}

/// <summary>Changes the target's worth whenever it bounces off the floor.</summary>
public sealed class BounceScoreModifier : Component
{
    [Authored] internal ScoreHolder _scoreHolder = null!;
    [Authored] internal ScoreChangeType _modifyScoreWith;
    [Authored] internal float _value; // 0.1 adds a tenth, or that many points
    [Authored] internal string _floorTag = "";

    public enum ScoreChangeType
    {
        Percentage,
        FixedValue,
    }

    public float ModifyScore(float score) => _modifyScoreWith switch
    {
        ScoreChangeType.Percentage => score + _value * score,
        ScoreChangeType.FixedValue => score + _value,
        _ => throw new ArgumentOutOfRangeException(nameof(_modifyScoreWith), _modifyScoreWith, null),
    };

    protected override void OnContact(Contact contact)
    {
        if (contact.Collider.Object.Tag == _floorTag) _scoreHolder.Score = ModifyScore(_scoreHolder.Score);
    }
}
