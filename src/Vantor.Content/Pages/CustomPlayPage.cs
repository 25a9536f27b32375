/*
 * Builds the page on which a mode's Custom level is edited. Add lays out an empty list of
 * sections, a panel about the mode and the buttons, and gives them to a CustomPlayMenu. The rows
 * are not built here: MakeSection prepares a hidden section template that carries templates for a
 * heading, a slider and a switch, and the menu fills the list from these. MakeRow holds what
 * sliders and switches have in common, above all the way that focus enters and leaves a row.
 */
using Vantor.Content.Look;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Menus;
using Vantor.UI;

namespace Vantor.Content.Pages;

/// <summary>The editor of a mode's Custom level: its sections at the left, the mode and the way out at the right.</summary>
internal static class CustomPlayPage
{
    /// <summary>
    /// The keys repeat the English labels used in Add word for word. Change a label and its key
    /// together, or the Arabic text is no longer found.
    /// </summary>
    public static Translations Texts => new()
    {
        { "Custom play", "لعب مخصص" },
        { "Open a section and make the mode your own. Every row begins as it is on Medium.", "افتح قسمًا واضبط النمط كما تشاء. تبدأ كل القيم كما في المستوى المتوسط." },
        { "Custom sessions are not ranked, and leave your other records alone.", "الجلسات المخصصة لا تدخل الترتيب ولا تغيّر أرقامك الأخرى." },
        { "Reset to Medium", "العودة إلى المتوسط" },
    };

    public static SceneObject Add<T>(Canvas canvas, T menu, Action<T> goBack) where T : class
    {
        var page = canvas.Page("Custom play");
        page.Register(UIElementID.MobileMenuCustomPlay);
        page.Top("Custom play", menu, goBack);
        // The search takes the first button it finds, so it runs while the page holds only its
        // header. The result serves below as the target for moving up out of the list.
        var back = page.GetInChildren<Button>(includeInactive: true)!;

        // The view reaches beyond the list, so that it doesn't cut the focus ring.
        var view = page.ScrollView().At(32, 88, 896, 600);
        var list = view.Column(padding: (8, 4, 16, 4)).Named("Sections").FocusedFirst();
        var follower = view.Get<ControllerUIEventScrollFollow>()!;
        // The follower works from a list it is given. The update component that MakeSection adds
        // to a section receives this same follower for that purpose.
        follower._useManualList = true;

        var about = page.Panel().At(936, 96, 304, 440);
        // The tinted image lies behind the preview and shows where a picture that keeps its aspect
        // doesn't fill the frame.
        var preview = about.Image(Palette.Tint, radius: 8).At(16, 16, 272, 175).Image(Color.White, radius: 8).Fill();
        preview.KeepsAspect = true;
        var words = about.Column(gap: 12).At(24, 208).Width(256);
        var name = words.Label("", Styles.Title).Live();
        words.Label("Open a section and make the mode your own. Every row begins as it is on Medium.", Styles.Body.In(Palette.Text2));
        words.Label("Custom sessions are not ranked, and leave your other records alone.", Styles.Body.In(Palette.Text3));
        var reset = page.Button("Reset to Medium", Icons.Restart).At(936, 552, 304, 48);
        var done = page.MainButton("Done", Icons.Check).At(936, 616, 304, 64);

        // The templates live under a hidden child, so they stay out of sight and serve only to be
        // copied.
        var section = MakeSection(page.Child("Templates").Hidden(), follower);
        var editor = page.Object.Add<CustomPlayMenu>(editor =>
        {
            (editor._contentHolder, editor._tabMenuElement, editor._controllerUIEventScrollFollow) = (list.Transform, section, follower);
            (editor._modeName, editor._modePreview) = (name, preview);
            // From the sections, up leads to the back button and right to Done. Explicit
            // navigation guesses no other neighbours.
            editor._contentGroupNavigation = new(NavigationMode.Explicit, Up: back, Right: done);
        });
        reset.Calls(editor, static editor => editor.ResetData());
        // Saving is attached before goBack, so that the data is stored before the page is left.
        // Reset, by contrast, stays on the page.
        done.Calls(editor, static editor => editor.SaveCurrentData()).Calls(menu, goBack);
        return page.Object;
    }

    /// <summary>
    /// The section carries its row templates in its own fields, so the menu needs only this one
    /// element to build a whole section with its contents.
    /// </summary>
    private static CustomPlayTabElement MakeSection(Widget templates, ControllerUIEventScrollFollow follower)
    {
        var (section, _) = templates.Section<CustomPlayTabElement>("");
        // The template is switched off itself, besides its parent being hidden, so a copy has to
        // be activated before it shows.
        section.Object.SetActive(false);
        var head = section.ToggleButton;
        head.Navigation = new(NavigationMode.Explicit);
        var groups = section.Object.Add<ControllerUIEventScrollFollowManualListUpdate>(made => (made._head, made.UIEventScrollFollow) = (head, follower));
        // A press on the head swaps the group's entries in the follower's list, which keeps
        // scrolling in step with the section being open or closed.
        head.Calls(groups, static groups => groups.Swap());
        (section._controllerUIEventScrollFollowManualListUpdate, section._titleStringLocalize) = (groups, section.Title.Live());
        (section._subTitlePrefab, section._numberVariablePrefab, section._boolVariablePrefab) = (MakeHeading(templates), MakeSlider(templates), MakeSwitch(templates));
        return section;
    }

    private static MobileSubTitleParameter MakeHeading(Widget templates)
    {
        var title = templates.Label("", Styles.CaptionStrong.In(Palette.Text3)).Height(40);
        title.VerticalAlign = 0.8f;
        return title.Object.Add<MobileSubTitleParameter>(row => (row._title, row._labelStringEvent) = (title, title.Live()));
    }

    /// <summary>As on the settings pages, keys and gamepad stop at the row and go into the slider to move it.</summary>
    private static MobileSliderParameter MakeSlider(Widget templates) => MakeRow<MobileSliderParameter>(templates, static (row, stop) =>
    {
        var scale = stop.Child("Scale").Size(220, 24);
        // The range from 0 to 1 and the empty limits are placeholders until a parameter is put in
        // the row.
        var slider = scale.Slider(0, 1, 0).Centre().Width(220);
        slider.RingMargin = (14, 4, 14, 18); // round its limits too
        var limit = Styles.Caption.In(Palette.Text3);
        (row._minValue, row._maxValue) = (scale.Label("", limit).TopLeft(0, 23), scale.Label("", limit).TopRight(0, 23));
        var number = stop.Row(gap: 8);
        (row._slider, row.InputField) = (slider, number.NumberField().Width(76));
        row._titleInput = number.Label("", Styles.Caption).Width(64);
        row._unitStringEvent = row._titleInput.Live();
        // Neither the slider nor the field can be reached by direction, so moving through the page
        // stops once per row.
        slider.Navigation = row.InputField.Navigation = Navigation.None;

        // Pressing the row selects the slider, and submitting on the slider selects the row again.
        // Without the second step, keys and gamepad would be stuck in the slider, which has no
        // navigation.
        stop.Calls(slider.Object.Add<EventSystemSelectionHelper>(), static focus => focus.SelectSelf());
        slider.Object.Add<ControllerUISlider>(stick => stick._speed = 3).SumbitEvent.Bind(stop.Object.Add<EventSystemSelectionHelper>(), static focus => focus.SelectSelf());
    });

    private static MobileToggleParameter MakeSwitch(Widget templates) => MakeRow<MobileToggleParameter>(templates, static (row, stop) =>
    {
        var (pill, off, on) = stop.SwitchButtons();
        stop.Space(52); // in line with the number fields
        (row._toggleCanvas, row._disableRect, row._enableRect) = (pill.Object, off.Object, on.Object);
        (row._defaultColor, row._highlightColor, row._backgroundColor) = (Palette.Hover, Palette.Go, Palette.Hover.WithAlpha(0));
        (row._activeColor, row._inactiveColor) = (Palette.Ink, Palette.Text3);
        off.Navigation = on.Navigation = Navigation.None;
        // The halves set a definite value, so pressing the one already chosen changes nothing. A
        // press on the row itself goes through PressOther instead.
        off.Calls(row, static row => row.IsToggled = false);
        on.Calls(row, static row => row.IsToggled = true);
        stop.Calls(row, static row => row.PressOther());
    });

    /// <summary>A name over its meaning, and at their right whatever is added to the row's stop.</summary>
    private static T MakeRow<T>(Widget templates, Action<T, Button> addControls) where T : ParameterSetting, new()
    {
        // A row has two buttons: the marker on the whole column, and the stop on the visible line.
        // The stop's four directions lead to the marker, so the marker is the row's link to its
        // neighbours.
        var whole = templates.Column();
        var marker = whole.Object.Add<Button>();
        var line = whole.Row(gap: 20).Height(68);
        line.Line().Floating().Bottom().FillWidth().TakesPointer = false;
        var stop = line.Object.Add<Button>(made =>
            (made.Transition, made.RingMargin, made.Navigation) = (Transition.None, (8, -3), new(NavigationMode.Explicit, marker, marker, marker, marker)));
        var words = line.Column(gap: 2).Grow();
        var (title, meaning) = (words.Label("", Styles.Body), words.Label("", Styles.Caption.In(Palette.Text3)));
        // The labels let the pointer through, so that a click on the words still reaches the stop.
        title.TakesPointer = meaning.TakesPointer = false;
        var row = whole.Object.Add<T>(made =>
        {
            (made._title, made._labelStringEvent, made.ToolTip, made._toolTipStringEvent) = (title, title.Live(), meaning, meaning.Live());
            made._disabledColor = Palette.Disabled;
        });
        // The controls need both the row and its stop, so they come after these. The group
        // navigation is reset last, when the row's buttons and controls are in place.
        addControls(row, stop);
        whole.Object.Add<SelectableGroupNavigation>().Reset();
        return row;
    }
}
