using Vantor.Content.Levels;
using Vantor.Content.Look;
using Vantor.Content.Views;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Menus;
using Vantor.UI;

namespace Vantor.Content.Pages;

/// <summary>What stands round the tabs of both settings pages.</summary>
internal static class SettingsFrame
{
    /// <summary>The page with its way back and an empty panel for each tab.</summary>
    /// <param name="timeScale">How fast time passes behind it: 1 in the menu, 0 over a level, which waits.</param>
    /// <param name="owner">Whose <paramref name="goBack"/> closes the page.</param>
    public static (T Settings, LayoutRect[] Tabs) Add<T, TOwner>(Canvas canvas, float timeScale, TOwner owner, Action<TOwner> goBack, params string[] tabs)
        where T : TabbedSettings, new() where TOwner : class
    {
        var page = canvas.Page("Settings");
        page.Register(UIElementID.MobileMenuSettings, timeScale);
        page.Top("Settings", owner, goBack);
        page.Object.Add<ThumbnailPrefetch>(made => made._thumbnail = CrosshairBackdrop.Thumbnail);
        var settings = page.Object.Add<T>(made => made._runTimeData = SharedRecords.RunTime);
        var row = page.Row().TopLeft(216, 24).Named("Tabs");
        Button[] stops = [page.GetInChildren<Button>(includeInactive: true)!, .. tabs.Select((name, index) => row.TabButton(name, index, settings))];
        for (var i = 1; i < stops.Length; i++) stops[i].Navigation = new(NavigationMode.Explicit, Left: stops[i - 1], Right: stops.ElementAtOrDefault(i + 1));

        LayoutRect[] panels = [.. tabs.Select(page.Child)];
        settings._tabContent = [.. panels.Select(static panel => panel.Object)];
        return (settings, panels);
    }

    /// <summary>Ends a page whose tabs have been filled: leads the focus into them, and adds the button that resets the open one.</summary>
    public static UIMenuPanelResetButton Finish<T>(this T settings, Action<T> reset) where T : TabbedSettings
    {
        settings._tabStartSelectable = settings._tabContent.ConvertAll(static tab =>
            tab.GetAllInChildren<Selectable>(includeInactive: true).Find(static control => control.Navigation.Mode != NavigationMode.None)!);
        var question = settings.Get<LayoutRect>()!.ResetButton();
        question.OnResetConfirmed.Bind(settings, reset);
        // The question was about the tab that is left.
        foreach (var tab in settings._tabButtons) ((Button)tab._component!).Calls(question, static question => question.DeclineReset());
        return question;
    }

    /// <summary>Bottom right on a page. It asks first.</summary>
    public static UIMenuPanelResetButton ResetButton(this Widget page)
    {
        var corner = page.Row().BottomRight(40, 40).Height(48).Named("Reset");
        var ask = corner.Button("Reset", Icons.Restart);
        var answers = corner.Row(gap: 12).Named("Question").Hidden();
        answers.Label("Reset these settings?", Styles.Control);
        // The harmless answer comes to lie under the pointer, so a double click resets nothing.
        var (confirm, keep) = (answers.Button("Reset", Icons.Restart), answers.Button("Keep them"));
        var question = corner.Object.Add<UIMenuPanelResetButton>(made => (made._resetObject, made._confirmResetObject) = (ask.Object, answers.Object));
        var (toQuestion, back) = (keep.Object.Add<EventSystemSelectionHelper>(), ask.Object.Add<EventSystemSelectionHelper>());
        ask.Calls(question, static question => question.RequestReset()).Calls(toQuestion, static focus => focus.SelectSelf());
        keep.Calls(question, static question => question.DeclineReset()).Calls(back, static focus => focus.SelectSelf());
        confirm.Calls(question, static question => question.ConfirmReset()).Calls(back, static focus => focus.SelectSelf());
        answers.Object.Add<CancelClick>(cancel => cancel.Button = keep);
        return question;
    }

    /// <summary>A dot marks the tab that is open.</summary>
    private static Button TabButton(this Row row, string name, int index, TabbedSettings settings)
    {
        var surface = row.Image(Color.White, radius: 8).Height(48).AsRow(padding: (20, 0), gather: Alignment.Center).Named(name);
        var label = surface.Label(name, Styles.Control);
        var button = surface.Object.Add<Button>(made => (made.Target, made.Colors) = (surface, Look.Buttons.Quiet));
        settings._tabButtons.Add(surface.Dot().Floating().Bottom(2).Object.Add<ButtonDisplayComponent>(look =>
        {
            (look._isTogglable, look._component, look._text) = (false, button, label);
            (look._activeColor, look._inactiveColor, look._activeTextColor, look._inactiveTextColor) = (Palette.Go, Color.Clear, Palette.Text, Palette.Text2);
        }));
        return button.Gives(index, settings, static (settings, index) => settings.OpenTab(index));
    }
}
