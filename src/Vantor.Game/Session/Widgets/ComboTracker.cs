using Vantor.Damage;

namespace Vantor.Session;

/// <summary>Counts the player's kills in a row. A miss ends the row, and so does waiting too long.</summary>
public sealed class ComboTracker : Component
{
    [Authored] internal bool _countHits; // every hit counts
    [Authored] internal float _timeLimit = 5;
    private float _timeLeft;

    public int CurrentCombo { get; set; }

    public void EndCombo() => CurrentCombo = 0;

    protected override void OnStarted()
    {
        Bus.Listen<DamageInfo>(EventNames.ON_HIT, this, OnHit);
        Bus.Listen<MissInfo>(EventNames.ON_MISS, this, _ => EndCombo());
    }

    protected override void OnUpdate()
    {
        if (_timeLeft <= 0) return;
        _timeLeft -= Time.Delta;
        if (_timeLeft <= 0) EndCombo();
    }

    private void OnHit(DamageInfo hit)
    {
        if (!hit.Source.IsPlayer() || !(_countHits || hit.IsLethal)) return;
        CurrentCombo++;
        _timeLeft = _timeLimit;
    }
}
