/*
 * GameController fills in title and subtitle, each as plain text or as a localized string, and the
 * later write wins. The panel stays until ON_BEFORE_GAME_START, which CountdownUI sends in its
 * last second, starts the fade. OnUpdate then lowers the opacity and switches the whole element
 * off at zero.
 */
using Vantor.Localization;

namespace Vantor.Session;

/// <summary>Tells what a mode asks for, until play begins.</summary>
public sealed class InstructionsUI : Component
{
    [Authored] internal LayoutRect _container = null!;
    [Authored] internal LocalizeMultiLangStringEvent _instructionsTitleLocalizer = null!;
    [Authored] internal LocalizeMultiLangStringEvent _instructionsSubTitleLocalizer = null!;
    [Authored] internal UIElement _uiElement = null!;
    [Authored] internal float _fadeTime = 0.3f;
    private bool _hasFadeStarted;

    public string Title
    {
        set => Show(_instructionsTitleLocalizer, null, value);
    }

    public string SubTitle
    {
        set => Show(_instructionsSubTitleLocalizer, null, value);
    }

    public LocalizedString TitleStringRef
    {
        set => Show(_instructionsTitleLocalizer, value, "");
    }

    public LocalizedString SubTitleStringRef
    {
        set => Show(_instructionsSubTitleLocalizer, value, "");
    }

    public void Fade() => _hasFadeStarted = true;

    public void OnFaded() => _uiElement.Active = false;

    protected override void OnCreated() => Bus.Listen<int>(EventNames.ON_BEFORE_GAME_START, this, _ => Fade());

    protected override void OnUpdate()
    {
        var hasText = _instructionsTitleLocalizer.Object.ActiveSelf || _instructionsSubTitleLocalizer.Object.ActiveSelf;
        // Checked each frame, so a changed HUD setting or text takes effect at once.
        _container.Object.SetActive(hasText && SettingsUtils.HUDVisibilityState != 1);
        if (!_hasFadeStarted) return;
        // With 0.3 s, a frame of 0.03 s takes away a tenth of full opacity.
        _container.Opacity = MathF.Max(0, _container.Opacity - Time.Delta / _fadeTime);
        if (_container.Opacity <= 0) OnFaded();
    }

    private static void Show(LocalizeMultiLangStringEvent line, LocalizedString? text, string plain)
    {
        line.Show(text, plain);
        // A line with neither plain nor localized text is switched off, and with both lines off
        // OnUpdate hides the container.
        line.Object.SetActive(plain.Length > 0 || text is { IsEmpty: false });
    }
}

/// <summary>A mode's own instructions, found by the mode's name.</summary>
public sealed class GameModeInstructionsInfo
{
    /// <summary>
    /// Compared with the controller's GameModeName regardless of case; the first match in the list
    /// is used.
    /// </summary>
    public string GameModeName = "skill-mode-variant";
    public LocalizedString TitlelocalizedString = new();
    public LocalizedString SubitlelocalizedString = new();
}
