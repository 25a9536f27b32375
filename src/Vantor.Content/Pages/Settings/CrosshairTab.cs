/*
 * Builds the crosshair tab for both settings pages: a scrolling list of controls on the left, a
 * preview and a colour picker on the right. Add makes one Section for each part that
 * AimHud.NewCrosshair() yields, then hands the resulting controls, the preview's crosshair, the
 * picker and a CrosshairManager to one CrosshairEditor. Beside that runs the scroll follower,
 * whose groups are listed by hand here, so a new row also needs a group.
 */
using Vantor.Content.Look;
using Vantor.Content.Views;
using Vantor.Content.Weapons;
using Vantor.Engine;
using Vantor.Menus;
using Vantor.UI;
using Vantor.Weapons;
using static Vantor.Weapons.CrosshairComponent;

namespace Vantor.Content.Pages;

/// <summary>The tab on which players shape their crosshair, beside a view that shows it as it will be.</summary>
internal static class CrosshairTab
{
    /// <returns>With the editor, the switch that keeps the crosshair while aiming, which is for the page to bind.</returns>
    public static (CrosshairEditor Editor, Toggle WhileAiming) Add(Widget tab)
    {
        var list = tab.LeftList(top: 92);
        var follower = list.GetInParents<ControllerUIEventScrollFollow>(includeInactive: true)!;
        follower._useManualList = true;
        // The spread runs Section at once for every part, so the sections and their groups precede
        // the switch that is added next.
        CrosshairEditor.Tab[] controls = [.. AimHud.NewCrosshair().Select(part => Section(list, follower, part))];
        var whileAiming = list.PlainSwitch("Use my crosshair when aiming");
        // PlainSwitch takes the toggle itself out of navigation and makes its row the stop, so the
        // group is built from the toggle's parent.
        follower.Elements.Add(GroupOf(whileAiming.Object.Parent!));

        var view = tab.Image(CrosshairBackdrop.Thumbnail.Value).At(696, 96, CrosshairBackdrop.Width, CrosshairBackdrop.Height).Named("View");
        (view.Radius, view.KeepsAspect) = (12, true);
        var note = view.Image(Palette.Plate, radius: 14).TopLeft(16, 16).Height(28).AsRow(padding: (12, 0));
        note.Label("Actual size", Styles.CaptionStrong);
        var crosshair = view.Crosshair();

        // Ends at 456 + 144 = 600, above the 616 at which RightList stops to leave room for the
        // page's buttons.
        var colors = tab.Colors("Colour", Color.White, Palette.Go, Color.Parse("#00FFFF"), Color.Parse("#00FF00"),
            Color.Parse("#FFEB04"), Color.Parse("#FF8A2A"), Color.Parse("#FF00FF"), Palette.Loss).At(696, 456, 544, 144);
        var manager = tab.Object.Add<CrosshairManager>(made => made._crosshairDefaults = AimHud.NewCrosshair());
        return (tab.Object.Add<CrosshairEditor>(editor =>
        {
            (editor._crosshairManager, editor._colorPicker) = (manager, colors);
            (editor._crosshair, editor._tabs) = (crosshair.Transform, controls);
        }), whileAiming);
    }

    /// <summary>The rows of one part of the crosshair. Those of the cross are open to begin with.</summary>
    private static CrosshairEditor.Tab Section(Column list, ControllerUIEventScrollFollow follower, CrosshairComponentSettings part)
    {
        var (section, rows) = list.Section<TabMenuComponenent>(part.CrosshairComponentType.ToString());
        var isShown = rows.PlainSwitch($"Show the {part.CrosshairComponentType.ToString().ToLowerInvariant()}");
        var opacity = rows.Number("Opacity", 0, 1, step: 0.05f, NumberForm.Percent).TakesText();
        // A uniform part has only a size, any other has three lengths; the unused places stay
        // null. Rows appear in the order these arguments are evaluated.
        CrosshairEditor.Tab controls = part.ScaleUniform
            ? new(isShown, opacity, Length("Size", 0.5f, 5), null, null, null)
            : new(isShown, opacity, null, Length("Thickness", 1, 10), Length("Gap", 0, 30), Length("Outer end", 0, 30));
        // Must come before the setup below, which reads section.Toggled for its starting state.
        if (part.CrosshairComponentType == CrosshairComponentType.Cross) section.ToggleTab();

        var head = GroupOf(section.ToggleButton.Object);
        follower.Elements.Add(head);
        section.ToggleButton.Calls(section.Object.Add<ControllerUIEventScrollFollowManualListUpdate>(groups =>
        {
            (groups._head, groups.UIEventScrollFollow, groups._usingAlt) = (section.ToggleButton, follower, section.Toggled);
            groups.DefaultElements.Add(head);
            // Reads the rows as they are now, so all of them must exist already: a uniform part
            // has 3 rows and gives 4 groups with the head, another has 5 and gives 6.
            groups.AlternativeElements.AddRange([head, .. rows.Transform.Select(static row => GroupOf(row.Object))]);
        }), static groups => groups.Swap());
        return controls;

        // With a step of 0.5, a range of 0 to 30 has 60 steps and a stick speed of 6; 0.5 to 5 has
        // 9, which comes to 0 and is raised to 2.
        SliderSetting Length(string name, float from, float to) => rows.Number(name, from, to, step: 0.5f).TakesText();
    }

    private static ControllerUIEventScrollFollow.SelectableGroup GroupOf(SceneObject row) => new() { ElementList = [row.Get<Selectable>()!] };
}
