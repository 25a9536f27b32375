using System.Globalization;

namespace Vantor.Session;

/// <summary>A number that counts toward a new one over a fixed time.</summary>
public sealed class NumberCounter : Component
{
    [Authored] internal Label _numberText = null!;
    [Authored] internal float _animationTime = 1;
    [Authored] internal string _stringFormat = "000,000";
    [Authored] internal bool _showSign;

    public float AnimationTime
    {
        get => _animationTime;
        set => _animationTime = value;
    }

    public string StringFormat
    {
        get => _stringFormat;
        set => _stringFormat = value;
    }

    public float DesiredNumber { get; private set; }
    public float InitialNumber { get; private set; }
    public float CurrentNumber { get; private set; }
    public bool IsCounting => CurrentNumber != DesiredNumber;

    /// <summary>Counts toward the value, or jumps to it.</summary>
    public void SetNumber(float value, bool count) => Change(value, count ? CurrentNumber : value);

    /// <summary>Counts so much further, or jumps by so much and goes on with what is left to count.</summary>
    public void AddToNumber(float value, bool count) => Change(DesiredNumber + value, count ? CurrentNumber : CurrentNumber + value);

    protected override void OnCreated() => ShowNumber();

    protected override void OnUpdate()
    {
        if (!IsCounting) return;
        CurrentNumber = Maths.MoveTowards(CurrentNumber, DesiredNumber, MathF.Abs(DesiredNumber - InitialNumber) / _animationTime * Time.Delta);
        ShowNumber();
    }

    private void Change(float desired, float current)
    {
        // The pace is taken from here to the goal, so the two must differ while there is something to count.
        InitialNumber = desired == CurrentNumber ? current : CurrentNumber;
        (DesiredNumber, CurrentNumber) = (desired, current);
        ShowNumber();
    }

    private void ShowNumber()
    {
        Span<char> number = stackalloc char[64];
        Span<char> text = stackalloc char[64];
        var size = MathF.Abs(CurrentNumber);
        var length = 0;
        if (_showSign) text[length++] = CurrentNumber > 0 ? '+' : CurrentNumber < 0 ? '-' : ' ';
        size.TryFormat(number, out var numberLength, _stringFormat, CultureInfo.CurrentCulture);
        // A space in the format parts the thousands; shorter numbers have none.
        foreach (var figure in number[..numberLength])
            if (figure != ' ' || size >= 1000) text[length++] = figure;
        _numberText.SetText(text[..length]);
    }
}

/// <summary>Writes the value of a control beside it.</summary>
public sealed class NumberToText : Component
{
    [Authored] internal string _format = "#0";
    [Authored] internal Label? _text;
    [Authored] internal TextField? _inputField;

    public void UpdateFloatValue(float value) => Write(value.ToString(_format, CultureInfo.CurrentCulture));

    public void UpdateIntValue(int value) => Write(value.ToString(_format, CultureInfo.CurrentCulture));

    private void Write(string number)
    {
        if (_inputField.IsAlive()) _inputField.Text = number;
        else if (_text.IsAlive()) _text.Text = number;
    }
}
