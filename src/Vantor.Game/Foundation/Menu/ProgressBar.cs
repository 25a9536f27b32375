/*
 * Turns a number within a range into the fill amount and colour of an image. The value setters and
 * Clockwise store their input and run Redraw at once, as does creation; the other setters only
 * store, so their change waits for the next Redraw. Redraw first brings the stored limits and
 * value into order, then pushes the complete fill state to the image. Enabling and disabling the
 * component only switches the image on and off.
 */
namespace Vantor.Foundation;

// Where the fill begins, for each fill method.
public enum OriginHorizontal { Left, Right }

public enum OriginVertical { Bottom, Top }

/// <summary>
/// FillOrigin casts these members to int, so their order is part of the contract: TopRight, for
/// instance, reaches the image as 2.
/// </summary>
public enum Origin90 { BottomLeft, TopLeft, TopRight, BottomRight }

public enum Origin180 { Bottom, Left, Top, Right }

public enum Origin360 { Bottom, Right, Top, Left }

/// <summary>A value between two others as a partly filled image, coloured by how full it is.</summary>
public sealed class ProgressBar : Component
{
    [Authored] internal Image? _image;
    [Authored] internal float _minValue;
    [Authored] internal float _maxValue = 1;
    [Authored] internal float _currentValue;
    [Authored] internal FillMethod _fillMethod;
    [Authored] internal bool _clockWise = true;
    [Authored] internal Gradient _colorGradient = Gradient.Between(Color.White, Color.White);
    [Authored] internal bool _invertGradient;

    public float MinValue
    {
        get => _minValue;
        set => Set(ref _minValue, value);
    }

    public float MaxValue
    {
        get => _maxValue;
        set => Set(ref _maxValue, value);
    }

    public float CurrentValue
    {
        get => _currentValue;
        set => Set(ref _currentValue, value);
    }

    public bool Clockwise
    {
        get => _clockWise;
        set
        {
            _clockWise = value;
            Redraw();
        }
    }

    // The following show with the next value.
    public FillMethod FillMethod { get => _fillMethod; set => _fillMethod = value; }
    [field: Authored] public OriginHorizontal OriginHorizontal { get; set; }
    [field: Authored] public OriginVertical OriginVertical { get; set; }
    [field: Authored] public Origin90 Origin90 { get; set; }
    [field: Authored] public Origin180 Origin180 { get; set; }
    [field: Authored] public Origin360 Origin360 { get; set; }
    public Gradient ColorGradient { get => _colorGradient; set => _colorGradient = value; }
    public bool InvertGradient { get => _invertGradient; set => _invertGradient = value; }
    public Image? Image { get => _image; set => _image = value; }

    /// <summary>The origin that belongs to the fill method.</summary>
    public int FillOrigin => _fillMethod switch
    {
        FillMethod.Horizontal => (int)OriginHorizontal,
        FillMethod.Vertical => (int)OriginVertical,
        FillMethod.Radial90 => (int)Origin90,
        FillMethod.Radial180 => (int)Origin180,
        FillMethod.Radial360 => (int)Origin360,
        _ => -1,
    };

    protected override void OnCreated() => Redraw();

    protected override void OnEnabled() => ShowImage(true);

    protected override void OnDisabled() => ShowImage(false);

    /// <summary>
    /// Writes straight into the backing field, so that Redraw sees the new number and may correct
    /// it there; a getter can therefore answer something else than was set.
    /// </summary>
    private void Set(ref float field, float value)
    {
        field = value;
        Redraw();
    }

    private void Redraw()
    {
        // Must come before the clamp, since Math.Clamp throws when the minimum exceeds the
        // maximum. Raising the minimum past the maximum drags the maximum up for good; lowering
        // the minimum later does not bring it back.
        _maxValue = MathF.Max(_minValue, _maxValue);
        // With limits 0 and 10, a value of 15 is stored as 10 and fills the image completely. This
        // happens even without an image, so the fields stay in order.
        _currentValue = Math.Clamp(_currentValue, _minValue, _maxValue);
        if (!_image.IsAlive()) return;
        var filled = Maths.InverseLerp(_minValue, _maxValue, _currentValue);
        _image.IsFilled = true;
        _image.FillMethod = _fillMethod;
        _image.FillOrigin = FillOrigin;
        _image.FillClockwise = _clockWise;
        _image.FillAmount = filled;
        // A bar filled to 0.25 takes its colour from 0.75 of the gradient when inverted; the fill
        // amount itself is unaffected.
        _image.Color = _colorGradient.Evaluate(_invertGradient ? 1 - filled : filled);
    }

    private void ShowImage(bool isShown)
    {
        if (_image.IsAlive()) _image.Enabled = isShown;
    }
}
