/*
 * Spreads three clamped values over bars, quarter circles and corner arcs, and switches those
 * groups on and off. The value setters write to the widgets at once, so nothing is polled per
 * frame. ShowHeat decides which bars a later charge or heat write reaches, while CanCharge gates
 * the display choice. Charge and over-charge also share the text label through a flag that
 * outlasts the full over-charge.
 */
namespace Vantor.Weapons;

/// <summary>Shows the charge, over-charge and heat of a weapon that charges, each from 0 to 1. It starts hidden.</summary>
public sealed class ChargeIndicator : Component
{
    public enum ChargeIndicatorDisplay { Bar = 0, Circle = 1, Spread = 2, All = 10, None = 11 }

    /// <summary>One of four quarter arcs that close in on the crosshair as the charge rises.</summary>
    /// <param name="Direction">Its diagonal, y up.</param>
    public sealed record Corner(LayoutRect Background, ProgressBar Charge, ProgressBar OverCharge, Vector2 Direction);

    private const string Overload = "OVERLOAD";
    /// <summary>
    /// A full arc fills a quarter of its ring, so a charge of 0.5 is written as 0.125.
    /// </summary>
    private const float Quarter = 0.25f, CornerDistance = 50;

    [Authored] internal SceneObject _barParent = null!, _circleParent = null!, _spreadParent = null!, _counterParent = null!;
    [Authored] internal ProgressBar _chargeBar = null!, _overChargeBar = null!, _heatBarLeft = null!, _heatBarRight = null!;
    [Authored] internal SceneObject _heatLeft = null!, _heatRight = null!;
    [Authored] internal ProgressBar _chargecircle = null!, _overChargecircle = null!, _chargeHeatcircle = null!;
    [Authored] internal Corner[] _corners = [];
    [Authored] internal Label _chargeText = null!, _overChargeText = null!;
    /// <summary>
    /// Set when over-charge reaches 1; cleared only by a charge write made while over-charge is 0.
    /// </summary>
    private bool _isOverloaded;

    /// <summary>
    /// The initial value goes straight into the backing field without running the setter, so no
    /// group is touched before the first assignment.
    /// </summary>
    public ChargeIndicatorDisplay ChargeIndicatorDisplayType
    {
        get;
        set
        {
            field = value;
            _barParent.SetActive(CanCharge && value is (ChargeIndicatorDisplay.Bar or ChargeIndicatorDisplay.All));
            _circleParent.SetActive(CanCharge && value is (ChargeIndicatorDisplay.Circle or ChargeIndicatorDisplay.All));
            _spreadParent.SetActive(CanCharge && value is (ChargeIndicatorDisplay.Spread or ChargeIndicatorDisplay.All));
        }
    } = ChargeIndicatorDisplay.All;

    /// <summary>Shows or hides everything; choose the display afterwards.</summary>
    public bool CanCharge
    {
        get;
        set
        {
            field = value;
            foreach (var group in (ReadOnlySpan<SceneObject>)[_barParent, _circleParent, _spreadParent, _counterParent]) group.SetActive(value);
        }
    } = true;

    public bool ShowCounter { get; set => _counterParent.SetActive(field = value); } = true;
    public bool ShowChargeProcent { get => _chargeText.Enabled; set => _chargeText.Enabled = value; }
    public bool ShowOverChargeProcent { get => _overChargeText.Enabled; set => _overChargeText.Enabled = value; }

    /// <summary>The main bar shows heat, and the charge moves to the two bars beside it.</summary>
    public bool ShowHeat
    {
        get;
        set
        {
            // Values already drawn stay where they are; the next charge and heat writes fill the
            // bars of the new layout.
            field = value;
            _heatLeft.SetActive(value);
            _heatRight.SetActive(value);
            _chargeHeatcircle.Object.Parent.OrNone()?.SetActive(value);
        }
    } = true;

    public float ChargeProcent
    {
        get;
        set
        {
            field = Maths.Clamp01(value);
            if (ShowHeat) _heatBarLeft.CurrentValue = _heatBarRight.CurrentValue = field;
            else _chargeBar.CurrentValue = field;
            _chargecircle.CurrentValue = field * Quarter;
            foreach (var corner in _corners)
            {
                corner.Charge.CurrentValue = field * Quarter;
                // Normalizing gives each corner the same distance whatever its direction's length:
                // at charge 0.6 it sits 20 out, at 1 it is home. A zero direction would yield NaN.
                corner.Background.Offset = Vector2.Normalize(corner.Direction) * ((1 - field) * CornerDistance);
            }
            // This can only clear the flag. With over-charge back at 0.4 the overload text stays.
            _isOverloaded &= OverChargeProcent > 0;
            if (!_isOverloaded) ShowPercent(_chargeText, field);
        }
    }

    public float OverChargeProcent
    {
        get;
        set
        {
            _overChargeBar.CurrentValue = field = Maths.Clamp01(value);
            _overChargecircle.CurrentValue = field * Quarter;
            foreach (var corner in _corners) corner.OverCharge.CurrentValue = field * Quarter;
            ShowPercent(_overChargeText, field);
            // After clamping, 1.3 counts as full too.
            if (field < 1) return;
            _isOverloaded = true;
            _chargeText.Text = Overload;
        }
    }

    public float HeatProcent
    {
        get;
        set
        {
            field = Maths.Clamp01(value);
            if (ShowHeat) (_chargeBar.CurrentValue, _chargeHeatcircle.CurrentValue) = (field, field * Quarter);
        }
    }

    protected override void OnStarted()
    {
        ChargeIndicatorDisplayType = ChargeIndicatorDisplay.None;
        ShowCounter = CanCharge = false;
        // Assignment runs right to left, so over-charge is already 0 when the charge setter checks
        // it.
        ChargeProcent = OverChargeProcent = 0;
    }

    /// <summary>
    /// Halves round to the even number: 0.125 shows 12.
    /// </summary>
    private static void ShowPercent(Label text, float share) => text.SetNumber((int)MathF.Round(share * 100), "00");
}
