using System.Globalization;
using Vantor.Localization;

namespace Vantor.Battle;

/// <summary>One figure of a weapon, as it is and as the next level would make it.</summary>
public sealed class MobileSelectWeaponStatsElement : Component
{
    /// <summary>Figures nearer than this are the same.</summary>
    internal const float Tolerance = 0.01f;

    [Authored] internal LocalizeMultiLangStringEvent _title = null!;
    [Authored] internal Label _currentValue = null!, _nextValue = null!;
    [Authored] internal string _maxedOut = "Maxed out";
    [Authored] internal Color _positiveColor = new(0, 1, 0), _negativeColor = new(1, 0, 0);
    [Authored] internal Color _maxedColor = Color.White, _allMaxedColor = new(0.2157f, 0.2431f, 0.3647f);

    public void UpdateStats(LocalizedString name, float current, float next, bool isAllMaxed)
    {
        _title.Show(name);
        _currentValue.Text = Write(current);
        (var text, _nextValue.Color) = MathF.Abs(next - current) >= Tolerance ? (Write(next), next > current ? _positiveColor : _negativeColor)
            : isAllMaxed ? (_maxedOut, _allMaxedColor)
            : (Write(current), _maxedColor);
        PageTexts.Show(_nextValue, text);
    }

    private static string Write(float value) => value.ToString(value - MathF.Truncate(value) < Tolerance ? "0" : "0.00", CultureInfo.CurrentCulture);
}
