using Vantor.Online;

namespace Vantor.Menus;

/// <summary>A price, in another colour while the player's gold doesn't cover it.</summary>
public sealed class MobileExchangeValueView : Component
{
    [Authored] internal MobileUserRecordScriptableObject UserRecordData = null!;
    [Authored] internal Color _buyableColor = Color.White;
    [Authored] internal Color _lockedColor = new(0.94f, 0.19f, 0.33f, 1);
    private int _value;

    public int ExchangeValue
    {
        get => _value;
        set
        {
            _value = value;
            ValueCheck(value);
            Text.Text = Utils.ToFigure(value);
        }
    }

    public bool UnlockAble { get; private set; }

    private Label Text => this.Require<Label>();

    public void CheckCurrentValue() => ValueCheck(_value);

    public void ValueCheck(int price)
    {
        UnlockAble = UserRecordData.TotalCoins >= price;
        Text.Color = UnlockAble ? _buyableColor : _lockedColor;
    }

    protected override void OnStarted()
    {
        UserRecordData.OnTotalCoinChange += OnGoldChanged;
        CheckCurrentValue();
    }

    protected override void OnDestroyed() => UserRecordData.OnTotalCoinChange -= OnGoldChanged;

    private void OnGoldChanged(int total) => CheckCurrentValue();
}
