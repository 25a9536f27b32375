/*
 * Labels the pause page once, on creation, with the name of the level's game mode, or with the
 * level's own name when no mode is found.
 */
using Vantor.Localization;
using Vantor.Parameters;
using Vantor.Records;

namespace Vantor.Frontend;

/// <summary>Tells on the pause page which level it is.</summary>
public sealed class PauseMenuView : Component
{
    [Authored] internal LocalizeMultiLangStringEvent _gameModeText = null!;

    protected override void OnCreated()
    {
        var level = SingletonParameters.Level;
        var mode = MobileScriptableObjectHolder.Instance.OrNone()?.MobilePresets.FindMode(level.game_mode);
        _gameModeText.Show(mode?.NameStringRef, level.name);
    }
}
