/*
 * Shows a battle's result as a label in a matching colour. Enabling sets it back to None, so a
 * result has to be set after that in order to stay visible.
 */
using Vantor.Localization;
using static Vantor.Foundation.MobileUtils;

namespace Vantor.Battle;

/// <summary>A battle's result in a word or two.</summary>
public sealed class BattleModeResultElement : Component
{
    [Authored] internal Label _resultText = null!;
    [Authored] internal string _winLabel = "You Won", _lostLabel = "You Lost", _drawLabel = "Draw", _noneLabel = "...";
    [Authored] internal Color _winColor = new(0.0784f, 0.7804f, 0.6118f);
    [Authored] internal Color _lostColor = new(0.7647f, 0.1294f, 0.2745f);
    [Authored] internal Color _drawColor = new(0.9647f, 0.7608f, 0.3608f);
    [Authored] internal Color _noneColor = Color.White;

    public BattleModeResult Result { get; private set; } = BattleModeResult.None;

    /// <summary>
    /// The switch is worked out before anything is assigned, so an undefined value throws and
    /// leaves text, colour and Result as they were.
    /// </summary>
    public void SetResult(BattleModeResult result)
    {
        (var label, _resultText.Color) = result switch
        {
            BattleModeResult.Win => (_winLabel, _winColor),
            BattleModeResult.Lost => (_lostLabel, _lostColor),
            BattleModeResult.Draw => (_drawLabel, _drawColor),
            BattleModeResult.None => (_noneLabel, _noneColor),
            _ => throw new ArgumentOutOfRangeException(nameof(result), result, null),
        };
        // Holds the result that is on show, and is None again after each enabling.
        Result = result;
        PageTexts.Show(_resultText, label);
    }

    protected override void OnEnabled() => SetResult(BattleModeResult.None);
}
