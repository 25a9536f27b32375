namespace Vantor.Session;

/// <summary>Tells what a mode asks for, until play begins.</summary>
public sealed class InstructionsUI : Component
{
    [Authored] internal LayoutRect _container = null!;
    [Authored] internal Label _instructionsTitle = null!;
    [Authored] internal Label _instructionsSubTitle = null!;
    [Authored] internal UIElement _uiElement = null!;
    [Authored] internal float _fadeTime = 0.3f;
    private bool _hasFadeStarted;

    public string Title
    {
        set => Show(_instructionsTitle, value);
    }

    public string SubTitle
    {
        set => Show(_instructionsSubTitle, value);
    }

    public LocalizedString TitleStringRef
    {
        set => Title = value.Text;
    }

    public LocalizedString SubTitleStringRef
    {
        set => SubTitle = value.Text;
    }

    public void Fade() => _hasFadeStarted = true;

    protected override void OnCreated() => Bus.Listen<int>(EventNames.ON_BEFORE_GAME_START, this, _ => Fade());

    protected override void OnUpdate()
    {
        var hasText = _instructionsTitle.Object.ActiveSelf || _instructionsSubTitle.Object.ActiveSelf;
        _container.Object.SetActive(hasText && SettingsUtils.HUDVisibilityState != 1);
        if (!_hasFadeStarted) return;
        _container.Opacity = MathF.Max(0, _container.Opacity - Time.Delta / _fadeTime);
        if (_container.Opacity <= 0) _uiElement.Active = false;
    }

    private static void Show(Label label, string text)
    {
        label.Text = text;
        label.Object.SetActive(text.Length > 0);
    }
}

/// <summary>A mode's own instructions, found by the mode's name.</summary>
public sealed class GameModeInstructionsInfo
{
    public string GameModeName = "skill-mode-variant";
    public LocalizedString TitlelocalizedString = new();
    public LocalizedString SubitlelocalizedString = new();
}
