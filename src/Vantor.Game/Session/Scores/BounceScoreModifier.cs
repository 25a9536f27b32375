namespace Vantor.Game.Runtime.Components;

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

    /// <summary>A change by percentage as an author reads it, such as (10%).</summary>
    public string ChangeLabel => _modifyScoreWith == ScoreChangeType.Percentage ? $"({(int)(_value * 100)}%)" : "";

    public float ModifyScore(float score) => _modifyScoreWith switch
    {
        ScoreChangeType.Percentage => score + _value * score,
        ScoreChangeType.FixedValue => score + _value,
        _ => throw new ArgumentOutOfRangeException(nameof(_modifyScoreWith), _modifyScoreWith, null),
    };

    protected override void Validate() => this.EnsureComponent(ref _scoreHolder);

    protected override void OnContact(Contact contact)
    {
        if (contact.Collider.Object.Tag == _floorTag) _scoreHolder.Score = ModifyScore(_scoreHolder.Score);
    }
}
