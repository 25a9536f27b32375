/*
 * Builds the screen for moving and resizing touch controls, on two canvases: one for the page with
 * its head, areas and tools, one for the marks round the selected control. Add makes the page and
 * its editor first, then the selection, which needs the editor, and stores the selection in the
 * editor, so that each knows the other. The tool buttons act on the editor, the round ones on the
 * selection. Callers get the editor back.
 */
using Vantor.Content.Look;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Frontend;
using Vantor.Localization;
using Vantor.Player;

namespace Vantor.Content.Player;

/// <summary>The page on which players arrange their touch controls. Everything of it keeps clear of where controls usually are.</summary>
internal static class TouchLayoutPage
{
    private const int Order = 30; // the controls themselves show above it, and what belongs to the selected one above them

    /// <summary>Adds the page, switched off. Switching its object on begins the arranging, switching it off saves.</summary>
    public static MobileControllerCustomize Add(SceneObject parent)
    {
        // Built asleep: it is older than the menus, which would hear of an open page.
        var canvas = parent.Canvas("Touch layout", Order).Hidden();
        var page = canvas.Page("Touch layout page").Hidden();
        // The page below is already off, so waking the canvas does not open it. From here on the
        // page's own object is the switch.
        canvas.Object.SetActive(true);
        page.Rect.IsModal = true;
        page.Object.Add<UIElement>(element =>
            (element._registerID, element._autoRegister, element._timeScale, element._priority) = (UIElementID.MobileMenuControllerEditor, false, 1, 1));
        var areas = page.Child("Areas");
        areas.FillsWindow = true;
        // Only a frame shows, and it takes no pointer, so a drag that begins on it reaches what
        // lies beneath. The editor gets its rectangle below.
        var square = page.Image(Color.Clear, radius: 12).Centre().Named("Joystick square");
        (square.Frame, square.FrameColor, square.TakesPointer) = (1, Palette.Hover, false);

        var head = page.Column(gap: 4).Top(28);
        head.Align = Alignment.Center;
        head.Label("Touch controls", Styles.Title);
        head.Label("Drag a control to its place. Tap it to change its size.", Styles.Body.In(Palette.Text2));

        var editor = page.Object.Add<MobileControllerCustomize>(made =>
        {
            made._ignoreActions =
            [
                KeyAction.look, KeyAction.nextweapon, KeyAction.charge, KeyAction.debug, KeyAction.debug0, KeyAction.debug1, KeyAction.debug2,
                KeyAction.debug3, KeyAction.debug4, KeyAction.debug5, KeyAction.debug6, KeyAction.debug7, KeyAction.debug8, KeyAction.debug9,
            ];
            made._customRectTransform = square.Rect;
            made._controllerZones =
            [
                Areas(areas, MobileControllerConfig.ContollerConfigs.SplitScreen, ("Move", 0, 0.5f), ("Look", 0.5f, 1)),
                Areas(areas, MobileControllerConfig.ContollerConfigs.TapToShoot, ("Look", 0, 1)),
            ];
        });
        // The selection's canvas hangs under the parent, beside the page's canvas, so switching
        // the page off does not by itself switch it off.
        editor._selectedControllerEditor = Selection(parent, editor);
        Tools(page, editor);
        // Comes after all that puts text on the page, so that no label is added behind its back.
        PageTexts.Localize(page.Object);
        return editor;
    }

    /// <summary>
    /// Makes one layout's areas as strips of full height. From and To are shares of the width: Move
    /// from 0 to 0.5 is the left half, Look from 0.5 to 1 the right. The border stands in the
    /// centre, which fits only parts that meet at 0.5.
    /// </summary>
    private static CustomControllerZones Areas(Widget page, MobileControllerConfig.ContollerConfigs layout, params (string Name, float From, float To)[] parts)
    {
        var areas = page.Child(layout.ToString()).Fill();
        return areas.Object.Add<CustomControllerZones>(zones =>
        {
            zones._config = layout;
            foreach (var (name, from, to) in parts)
            {
                var area = areas.Child(name);
                (area.AnchorMin, area.AnchorMax) = (new(from, 0), new(to, 1));
                area.Label(name, Styles.Caption.In(Palette.Text3)).Top(128);
                zones._zones.Add(area);
            }
            // A line between two areas, clear of the page's head and tools.
            if (parts.Length > 1) areas.Image(Palette.Line).Centre().Width(2).FillHeight(144, 96).Named("Border");
        });
    }

    private static void Tools(Widget page, MobileControllerCustomize editor)
    {
        var tools = page.Row(gap: 12).Bottom(20).Height(48).Named("Tools");
        tools.Button("Reset", Icons.Restart).Clicked.Bind(editor, static e => e.resetToDefault());
        tools.Button("Switch hands").Clicked.Bind(editor, static e => e.ToggleHandedness());
        var done = tools.MainButton("Done", size: ButtonSize.Normal);
        done.Clicked.Bind(page.Object.Add<TouchEditorExit>(), static exit => exit.Leave());
        // Cancelling is tied to the same button, so both ways out run through the one exit
        // component.
        page.Object.Add<CancelClick>(cancel => cancel.Button = done);
    }

    private static MobileEditSelectedController Selection(SceneObject parent, MobileControllerCustomize editor)
    {
        var canvas = parent.Canvas("Selected control", Order + 2);
        // A point without size, on which mark and tools are centred. The caption stays outside it,
        // at the top of the canvas.
        var root = canvas.Child("Selection").Centre().Size(0, 0).Hidden();
        var mark = root.Image(Color.Clear, radius: 12).Centre().Named("Mark");
        (mark.Frame, mark.FrameColor, mark.TakesPointer) = (2, Color.White, false);
        var caption = canvas.Row().Top(90).Height(48);
        caption.Align = Alignment.Center;
        var picture = caption.Image(Icons.Plus, 48).Hidden();
        var name = caption.Label("", Styles.Control);
        // All three tools start on the same spot; nothing here spreads them out, but the component
        // below gets their rectangles.
        var larger = Tool(root, "Larger", Icons.Plus);
        var smaller = Tool(root, "Smaller", Icons.Minus);
        var toggle = Tool(root, "Lock the view", Icons.Lock);
        var selection = canvas.Object.Add<MobileEditSelectedController>(made =>
        {
            (made._editor, made._canvas, made._ControllerPositionCanvas, made._selectedAction) = (editor, root, mark.Rect, name);
            (made._scalePlus, made._scaleMin, made._lockCanvas) = (larger.Rect, smaller.Rect, toggle.Rect);
            made._selectedImage = picture;
            // Relies on the icon being the button's first child. The exclamation mark checks
            // nothing: without an Image there, null would be stored.
            made._lockImage = toggle.Transform[0].Object.Get<Image>()!;
            (made._lockClosedSprite, made._lockOpenSprite) = (Icons.Lock, Icons.Unlock);
        });
        larger.Clicked.Bind(selection, static s => s.IncreaseSize());
        smaller.Clicked.Bind(selection, static s => s.DecreaseSize());
        toggle.Clicked.Bind(selection, static s => s.LockInput());
        return selection;
    }

    private static Canvas Canvas(this SceneObject parent, string name, int order) => parent.Child(name).Add<Canvas>(canvas => canvas.Order = order);

    /// <summary>
    /// A radius of 22, half of the 44 a side, makes the button round. The cast throws if the
    /// button's target is not an Image.
    /// </summary>
    private static Button Tool(Widget parent, string name, Sprite icon)
    {
        var button = parent.Button("", icon, ButtonSize.Compact).Centre().Size(44, 44).Named(name);
        ((Image)button.Target!).Radius = 22;
        return button;
    }
}
