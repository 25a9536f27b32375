using Vantor.Online;

namespace Vantor.Menus;

/// <summary>The player's gold. It stirs when some comes or goes.</summary>
public sealed class MobileTotalCoinDisplay : Component
{
    public const string Gain = "Gain", Spend = "Spend";

    [Authored] internal MobileUserRecordScriptableObject UserRecord = null!;
    [Authored] internal Label _display = null!;
    [Authored] internal Animator? _animator;
    [Authored] internal AudioClip? _gainSound;
    private int _lastTotal;

    public void UpdateTotal(int total)
    {
        _display.Text = Utils.ToFigure(total);
        // On a hidden page the trigger would wait, and fire when the change is long past.
        if (total != _lastTotal && IsActiveAndEnabled)
        {
            _animator.OrNone()?.SetTrigger(total > _lastTotal ? Gain : Spend);
            if (total > _lastTotal && _gainSound is not null) Interface.Current.Sounds.Play(_gainSound);
        }
        _lastTotal = total;
    }

    protected override void OnEnabled() => _display.Text = Utils.ToFigure(UserRecord.TotalCoins);

    protected override void OnStarted()
    {
        UserRecord.OnTotalCoinChange += UpdateTotal;
        // Counted from 0, the first purchase would look like a gain.
        UpdateTotal(_lastTotal = UserRecord.TotalCoins);
    }

    protected override void OnDestroyed() => UserRecord.OnTotalCoinChange -= UpdateTotal;
}
