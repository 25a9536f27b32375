namespace Vantor.Frontend;

/// <summary>On the page that arranges the touch controls, which outlives all scenes: leads back to whatever opened it.</summary>
public sealed class TouchEditorExit : Component
{
    public void Leave()
    {
        if (MobileMainMenuController.Instance is { CurrentMainMenuCanvas: MobileMainMenuController.MainMenuCanvas.EditController } menu) menu.ButtonBack();
        else if (Scenes.Find<MobileMenuController>() is { } olderMenu) olderMenu.ButtonBack();
        else if (MenuController.IsExistInstance) Get<UIElement>()!.PopElement();
        Object.SetActive(false);
    }
}
