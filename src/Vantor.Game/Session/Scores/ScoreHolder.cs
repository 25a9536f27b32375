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
