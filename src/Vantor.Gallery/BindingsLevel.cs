/*
 * Shows keyboard and gamepad bindings in two scrolling lists on one page. The popup canvas has
 * order 50 so that messages lie above the page.
 */
using Vantor.Content.Levels;
using Vantor.Content.Look;
using Vantor.Content.Pages;
using Vantor.Content.Player;
using Vantor.Engine;

namespace Vantor.Gallery;

/// <summary>The rows for keys and gamepad buttons, side by side.</summary>
internal sealed class BindingsLevel : Level
{
    public override string Name => "Gallery bindings";

    protected override void Build(SceneBuilder scene)
    {
        scene.AddMenuController();
        scene.Canvas("Popups", order: 50).MessagePopup(timeScale: 1);
        var page = scene.Page("Bindings");
        page.TopBar("Bindings");
        var keys = List(page, 40);
        // The builder takes two columns; the same one is given twice, so all the keyboard rows end
        // up in a single list.
        var all = page.KeyboardBindings(keys, keys);
        List(page, 680).GamepadBindings();
        page.Button("Reset keys", Icons.Restart).TopRight(40, 24).Clicked.Bind(all, static a => a.ResetKeyBindings());
    }

    private static Column List(Widget page, float left)
    {
        // Lists are 560 wide, so those at 40 and 680 leave a gap of 80.
        var view = page.ScrollView().At(left, 96, 560, 600);
        return view.Column(padding: (0, 0, 20, 0)).FillWidth();
    }
}
