/*
 * Keeps the mode last drawn and shows its icon, name and difficulty. SetElement switches the
 * object on, stores the three values and draws them through UpdateElement, while DisableElement
 * hides the object and leaves the values in place.
 */
using Vantor.Localization;

namespace Vantor.Battle;

/// <summary>Names the mode that has been drawn.</summary>
public sealed class BattleModeGameSelectedElement : Component
{
    [Authored] internal Image _icon = null!;
    [Authored] internal Label _modeName = null!;
    [Authored] internal Label _modeDifficulty = null!;
    [Authored] internal ModeIcons[] _iconList = [];

    /// <summary>In the order of the difficulties.</summary>
    [Authored] internal LocalizedString[] _difficultyNames = [];

    private Utils.TrainingSkills _currentSkill;
    private string _currentMode = "";
    private Utils.Difficulties _currentDifficulty;

    /// <param name="modeName">As the player reads it.</param>
    public void SetElement(Utils.TrainingSkills skill, string modeName, Utils.Difficulties difficulty)
    {
        Object.SetActive(true);
        (_currentSkill, _currentMode, _currentDifficulty) = (skill, modeName, difficulty);
        UpdateElement();
    }

    public void UpdateElement()
    {
        // First throws when no entry fits, so the list needs one for each skill that can be drawn;
        // of two for the same skill the earlier counts.
        var icon = _iconList.First(entry => entry.Skill == _currentSkill);
        (_icon.Sprite, _icon.Transform.LocalScale) = (icon.Icon, new Vector3(icon.Scale, icon.Scale, 0));
        PageTexts.Show(_modeName, _currentMode);
        // The difficulty's number is the index into the names. Past the end of the array, the
        // enum's own name is shown instead.
        PageTexts.Show(_modeDifficulty, _difficultyNames.ElementAtOrDefault((int)_currentDifficulty)?.Text ?? _currentDifficulty.ToString());
    }

    public void DisableElement() => Object.SetActive(false);

    public sealed record ModeIcons(Sprite Icon, Utils.TrainingSkills Skill, float Scale = 1);
}
