/*
 * Opens and closes panels by writing their local scale. Each button method works out which panels
 * to show and hands them to Open or Close, which both end in Scale. Most pages go through
 * OpenAlone, which shuts the other pages first and leaves the options frame around them alone. The
 * delayed variants run the same button methods after a short wait.
 */
namespace Vantor.Frontend;

// The older layout, whose panels are always on and are opened and closed by their scale. A page may have any of them.
public sealed partial class UIManager
{
    private const float ClickDelay = 0.5f;

    [Authored] internal Vector3 _scaleOpen = Vector3.One;
    [Authored] internal Vector3 _scaleClose = Vector3.Zero;
    [Authored] internal SceneObject? CanvasPanel, MainPanel, MainMenu, OptionsMenu, OptionsMenuMainPanel;
    [Authored] internal SceneObject? GraphicsMenu, SoundMenu, ControlsMenu, HUDMenu, Scrollbar;
    [Authored] internal SceneObject? CrosshairEditorMenu, CrosshairSelectPanel, CrosshairEditorPanel, CrosshairButtonLayoutGroup;
    [Authored] internal SceneObject? CrosshairGreenLayoutPanel, CrosshairWhiteLayoutPanel, CrosshairYellowLayoutPanel;
    [Authored] internal SceneObject? CrosshairBlueLayoutPanel, CrosshairPurpleLayoutPanel;
    /// <summary>
    /// The click still waiting to run, or the last one that did; ClickWithDelay checks it.
    /// </summary>
    private Step? _delayedClick;

    /// <summary>
    /// Shuts the option pages but leaves MainMenu, OptionsMenu and OptionsMenuMainPanel as they
    /// are; callers switch those themselves.
    /// </summary>
    public void CloseEverything()
    {
        Close(GraphicsMenu, SoundMenu, ControlsMenu, HUDMenu, Scrollbar, CrosshairEditorMenu, CrosshairSelectPanel, CrosshairEditorPanel);
        OpenColor(null);
        ControlsMenu.OrNone()?.SetActive(false);
    }

    public void BackButton()
    {
        CloseEverything();
        Close(OptionsMenu, OptionsMenuMainPanel);
        Open(MainMenu);
    }

    public void OptionsButton()
    {
        Open(OptionsMenu, OptionsMenuMainPanel);
        Close(MainMenu);
    }

    public void GraphicsButton() => OpenAlone(GraphicsMenu);

    public void SoundButton() => OpenAlone(SoundMenu);

    public void ControlsButton()
    {
        OpenAlone(ControlsMenu, Scrollbar);
        // Scale alone isn't enough here, because CloseEverything, called through OpenAlone, has
        // just deactivated this object.
        ControlsMenu.OrNone()?.SetActive(true);
    }

    public void HudButton()
    {
        CloseEverything();
        Open(HUDMenu);
    }

    public void CrosshairEditor() =>
        OpenAlone(CrosshairEditorMenu, CrosshairSelectPanel, CrosshairEditorPanel, CrosshairButtonLayoutGroup, CrosshairGreenLayoutPanel);

    public void GreenButton() => OpenColor(CrosshairGreenLayoutPanel);

    public void WhiteButton() => OpenColor(CrosshairWhiteLayoutPanel);

    public void YellowButton() => OpenColor(CrosshairYellowLayoutPanel);

    public void BlueButton() => OpenColor(CrosshairBlueLayoutPanel);

    public void PurpleButton() => OpenColor(CrosshairPurpleLayoutPanel);

    public void ClickOptionsButtonWithDelay() => ClickWithDelay(OptionsButton);

    public void ClickBackButtonWithDelay() => ClickWithDelay(BackButton);

    private static void Scale(Vector3 scale, ReadOnlySpan<SceneObject?> panels)
    {
        // Panels a page doesn't have are skipped, which is also how OpenColor(null) closes the
        // five colours and opens none.
        foreach (var panel in panels)
            if (panel.IsAlive()) panel.Transform.LocalScale = scale;
    }

    private void ClickWithDelay(Action click)
    {
        // A click made while another waits is dropped, not queued: options at 0 s and back at 0.3
        // s runs only OptionsButton, at 0.5 s.
        if (_delayedClick is not { IsDone: false }) _delayedClick = this.InvokeDelayed(click, ClickDelay, realtime: true);
    }

    private void OpenAlone(params ReadOnlySpan<SceneObject?> panels)
    {
        // Closing comes first, since the panels to open are usually among those closed here. The
        // crosshair button group is closed separately because CloseEverything doesn't include it.
        CloseEverything();
        Close(CrosshairButtonLayoutGroup);
        Open(panels);
    }

    private void OpenColor(SceneObject? panel)
    {
        Close(CrosshairGreenLayoutPanel, CrosshairWhiteLayoutPanel, CrosshairYellowLayoutPanel, CrosshairBlueLayoutPanel, CrosshairPurpleLayoutPanel);
        Open(panel);
    }

    private void Open(params ReadOnlySpan<SceneObject?> panels) => Scale(_scaleOpen, panels);

    private void Close(params ReadOnlySpan<SceneObject?> panels) => Scale(_scaleClose, panels);
}
