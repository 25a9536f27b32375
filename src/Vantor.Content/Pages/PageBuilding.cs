using Vantor.Content.Levels;
using Vantor.Content.Look;
using Vantor.Content.Modes;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Frontend;
using Vantor.Localization;
using static Vantor.Frontend.MobileMainMenuController;

namespace Vantor.Content.Pages;

/// <summary>What the pages of the main menu have in common.</summary>
internal static class PageBuilding
{
    /// <summary>Makes a page known to the menu, which shows it when its turn comes. Time goes on in menus.</summary>
    public static void Register(this Widget page, UIElementID id, float timeScale = 1) => page.Object.Add<UIElement>(element =>
    {
        element._registerID = id;
        element._timeScale = timeScale;
    });

    /// <summary>Lets a button lead to another page.</summary>
    public static Button Opens(this Button button, MobileMainMenuController menu, MainMenuCanvas page)
    {
        button.Clicked.Bind(menu, menu => menu.SwitchCanvas(page));
        return button;
    }

    /// <summary>The way back by click, key and gamepad, and the name of the page.</summary>
    public static Label Top(this Widget page, string title)
    {
        var (back, label) = page.TopBar(title);
        var action = page.Action<MobileMenuActionBackButton>();
        back.Clicked.Bind(action, static action => action.ButtonBack());
        page.Rect.IsModal = true;
        page.Object.Add<CancelClick>(cancel => cancel.Button = back);
        return label;
    }

    /// <summary>One of the menus' buttons or settings.</summary>
    public static T Action<T>(this Widget widget) where T : MobileMenuAction, new() => widget.Object.Add<T>(action =>
    {
        action._runTimeData = SharedRecords.RunTime;
        action._presetData = TrainingModes.All;
    });

    /// <summary>A text of the table that all parts of the game share.</summary>
    public static LocalizedString Text(string entry) => new(LocalizationConstants.GENERAL_TABLE_REF, entry);
}
