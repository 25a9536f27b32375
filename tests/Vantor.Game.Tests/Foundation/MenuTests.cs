using static Vantor.Foundation.MenuController.ElementType;
using PointerLockUtility = Vantor.Session.PointerLockUtility;

namespace Vantor.Foundation.Tests;

public sealed class MenuTests : IDisposable
{
    private readonly Stage _stage = new(60, new TestLevel("Other"), new TestLevel("Played", scene => scene.Add<PointerLockUtility>("Pointer")));
    private readonly List<bool> _pauses = [];
    private readonly MenuController _menu;
    private readonly UIElement _hud;

    public MenuTests()
    {
        _menu = new SceneObject("Menu").Add<MenuController>(menu =>
            menu._popupBackground = new SceneObject("Background").Add<UIElement>(element => element._autoRegister = false));
        _hud = Add(UIElementID.StatsUI, MenuController.ElementType.Hud);
        _hud.Active = true;
        Bus.Listen<bool>(EventNames.TOGGLE_PAUSE, _pauses.Add);
    }

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void The_page_of_highest_priority_shows_and_the_hud_waits_for_the_last_one()
    {
        var low = Add(UIElementID.MobileMenuHome, Fullscreen, priority: 5);
        var high = Add(UIElementID.PauseMenu, Fullscreen, priority: 10);
        var wasDisabled = 0;
        low.IsDisabled.Add(() => wasDisabled++);

        _menu.PushFullscreenElement(low.ID);
        _menu.PushFullscreenElement(high.ID);
        Assert.Equal((false, true, false), (IsShown(low), IsShown(high), IsShown(_hud)));
        Assert.Equal(1, wasDisabled);

        // A widget that its owner switches on meanwhile stays hidden.
        _hud.Active = true;
        _menu.PopFullscreenElement(high.ID);
        Assert.Equal((true, false, false), (IsShown(low), IsShown(high), IsShown(_hud)));

        _menu.DisableActiveFullscreenElement();
        Assert.Equal((false, false, true), (IsShown(low), IsShown(high), IsShown(_hud)));
    }

    [Fact]
    public void The_game_pauses_once_a_frame_at_the_speed_of_what_shows()
    {
        var page = Add(UIElementID.PauseMenu, Fullscreen, timeScale: 0.25f);
        var popup = Add(UIElementID.ErrorMessage, Popup, timeScale: 0.5f);

        _menu.PushFullscreenElement(page.ID);
        _menu.PushPopupElement(popup.ID);
        Assert.Same(popup, _menu.ActiveElement);
        Assert.Equal(1, Time.Scale);
        ExpectAfterFrame(0.5f, true);

        _menu.PopPopupElement(popup.ID);
        ExpectAfterFrame(0.25f, true);

        _menu.PushFullscreenElement(page.ID);
        ExpectAfterFrame(0.25f);

        _menu.PopFullscreenElement(page.ID);
        ExpectAfterFrame(1, false);

        _menu.PushPopupElement(popup.ID);
        _menu.PopPopupElement(popup.ID);
        ExpectAfterFrame(1, false);
    }

    [Fact]
    public void A_scene_that_goes_takes_its_elements_along()
    {
        Add(UIElementID.PauseMenu, Fullscreen);
        _menu.PushFullscreenElement(UIElementID.PauseMenu);
        _stage.Frames(1);
        Assert.Equal(0, Time.Scale);

        _stage.Load("Other");
        _stage.Frames(1);
        Assert.Equal(1, Time.Scale);
        Assert.False(_menu.CheckUIElementID(UIElementID.PauseMenu));
        Assert.False(_menu.CheckUIElementID(UIElementID.StatsUI));

        // The next scene brings a page for the same purpose, and a second controller that gives way.
        var second = new SceneObject().Add<MenuController>();
        var page = Add(UIElementID.PauseMenu, Fullscreen);
        _stage.Frames(1);
        Assert.False(second.IsAlive());
        Assert.Same(_menu, MenuController.Instance);
        Assert.Same(page, _menu.GetElement(UIElementID.PauseMenu));
        Assert.Empty(_stage.Warnings);
    }

    [Fact]
    public void Removing_one_element_leaves_its_namesake_to_be_found()
    {
        var twin = Add(UIElementID.StatsUI, MenuController.ElementType.Hud);
        _hud.Object.Destroy();
        _stage.Frames(1);
        Assert.Same(twin, _menu.GetElement(UIElementID.StatsUI));
    }

    [Fact]
    public void Listed_objects_are_switched_in_place_of_the_elements_own()
    {
        SceneObject[] parts = [new("First"), new("Second")];
        var page = Add(UIElementID.PauseMenu, Fullscreen, parts: parts);
        Assert.All(parts, part => Assert.False(part.ActiveSelf));
        Assert.True(page.Object.ActiveSelf);

        _menu.ToggleFullscreenElement(page.ID);
        Assert.All(parts, part => Assert.True(part.ActiveSelf));
    }

    [Fact]
    public void The_pointer_is_captured_while_a_level_is_played()
    {
        _stage.Load("Played");
        Assert.True(Pointer.IsCaptured);

        Add(UIElementID.PauseMenu, Fullscreen);
        _menu.PushFullscreenElement(UIElementID.PauseMenu);
        Assert.False(Pointer.IsCaptured);
        _menu.PopFullscreenElement(UIElementID.PauseMenu);
        Assert.True(Pointer.IsCaptured);

        _stage.Load("Other");
        Assert.False(Pointer.IsCaptured);
    }

    [Fact]
    public void A_widget_that_first_wakes_when_the_hud_returns_joins_it()
    {
        _menu.PushFullscreenElement(Add(UIElementID.PauseMenu, Fullscreen).ID);
        var inner = new SceneObject("Combo", _hud.Object).Add<UIElement>(element =>
            (element._registerID, element._elementType) = (UIElementID.ComboDisplay, MenuController.ElementType.Hud));
        _menu.DisableActiveFullscreenElement();
        Assert.Same(inner, _menu.GetElement(UIElementID.ComboDisplay));
        ExpectAfterFrame(1, false);
    }

    private static bool IsShown(UIElement element) => element.Object.ActiveInHierarchy;

    private static UIElement Add(UIElementID id, MenuController.ElementType type, int priority = 0, float timeScale = 0, SceneObject[]? parts = null) =>
        new SceneObject(id.ToString()).Add<UIElement>(element =>
        {
            element._registerID = id;
            element._elementType = type;
            element._priority = priority;
            element._timeScale = timeScale;
            element._objectsToDisable = parts ?? [];
        });

    private void ExpectAfterFrame(float timeScale, params bool[] pauses)
    {
        _pauses.Clear();
        _stage.Frames(1);
        Assert.Equal(timeScale, Time.Scale);
        Assert.Equal(pauses, _pauses);
    }
}
