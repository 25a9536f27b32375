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
    public static void Register(this Widget page, UIElementID id, float timeScale = 1) =>
        page.TakesFocus().Object.Add<UIElement>(element => (element._registerID, element._timeScale) = (id, timeScale));

    /// <summary>Lets a button lead to another page.</summary>
    public static Button Opens(this Button button, MobileMainMenuController menu, MainMenuCanvas page)
    {
        button.Clicked.Bind(menu, menu => menu.SwitchCanvas((int)page));
        return button;
    }

    /// <summary>Lets a button do something.</summary>
    public static Button Calls<T>(this Button button, T target, Action<T> call) where T : class
    {
        button.Clicked.Bind(target, call);
        return button;
    }

    /// <summary>Lets one of several buttons say its number.</summary>
    public static Button Gives<T>(this Button button, int number, T target, Action<T, int> call) where T : class =>
        button.Calls(target, target => call(target, number));

    /// <summary>Leaves an entry out where the menu lacks the page or popup that it leads to.</summary>
    public static T Needs<T>(this T entry, UIElementID element) where T : Widget
    {
        entry.Object.Add<ShownWithElement>(shown => shown._element = element);
        return entry;
    }

    /// <summary>The way back by click, key and gamepad, and the name of the page.</summary>
    public static Label Top(this Widget page, string title) =>
        page.Top(title, page.Action<MobileMenuActionBackButton>(), static action => action.ButtonBack());

    /// <summary>The same with a way back of its own.</summary>
    public static Label Top<T>(this Widget page, string title, T target, Action<T> goBack) where T : class
    {
        var (back, label) = page.TopBar(title);
        back.Clicked.Bind(target, goBack);
        page.Rect.IsModal = true;
        page.Object.Add<CancelClick>(cancel => cancel.Button = back);
        return label;
    }

    /// <summary>Keeps pointer and keys from the page for its first moment. Add it last.</summary>
    public static void AddClickGuard(this Widget page)
    {
        var guard = page.Image(Color.Clear).Named("Click guard");
        guard.Rect.FillsWindow = true;
        guard.Object.Add<ClickGuard>(made => made._cover = guard);
    }

    /// <summary>Keeps the second half of the double click that opened the page from it. Add it last.</summary>
    public static ClickGuard AddDoubleClickGuard(this Widget page)
    {
        var guard = page.Image(Color.Clear).Centre().Size(80, 80).Named("Click guard");
        return guard.Object.Add<ClickGuard>(made => (made._cover, made._isForDoubleClicks) = (guard, true));
    }

    /// <summary>One of the menus' buttons or settings.</summary>
    public static T Action<T>(this Widget widget) where T : MobileMenuAction, new() => widget.Object.Add<T>(action =>
    {
        action._runTimeData = SharedRecords.RunTime;
        action._presetData = TrainingModes.All;
    });

    /// <summary>A text of the pages, named by its English.</summary>
    public static LocalizedString PageText(string english) => new(LocalizationConstants.PAGES_TABLE_REF, english);

    /// <summary>A text of the table that all parts of the game share.</summary>
    public static LocalizedString Text(string entry) => new(LocalizationConstants.GENERAL_TABLE_REF, entry);
}
