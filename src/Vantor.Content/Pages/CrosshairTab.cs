/*
 * Builds the crosshair tab: settings at the left, a preview and the colours at the right. Each
 * part of a new crosshair gets its own column of controls, and the segments at the top choose
 * which column is visible. The controls, the preview, the colour picker and a CrosshairManager are
 * then handed to the CrosshairEditor that is returned, and the editor connects the settings with
 * the picture.
 */
using Vantor.Content.Look;
using Vantor.Content.Views;
using Vantor.Content.Weapons;
using Vantor.Engine;
using Vantor.Menus;
using Vantor.Weapons;
using static Vantor.Weapons.CrosshairComponent;

namespace Vantor.Content.Pages;

/// <summary>The tab on which players shape their crosshair, beside a view that shows it as it will be.</summary>
internal static class CrosshairTab
{
    public static CrosshairEditor Add(Widget tab)
    {
        // The order of these names must follow the numbers of CrosshairComponentType, since the
        // loop below uses the enum's value as an index into the members.
        var parts = tab.Segments("Dot", "Cross", "Circle").At(40, 96, 616, 48);
        var list = tab.SettingList(40, 616, top: 152);
        var controls = new List<CrosshairEditor.Tab>();
        foreach (var part in AimHud.NewCrosshair())
        {
            var rows = list.Column();
            controls.Add(Controls(rows, part));
            // The column is tied to its segment, so choosing another part hides these rows and
            // shows the other part's.
            parts.Members[(int)part.CrosshairComponentType].ShowWhen(true, rows.Object);
        }
        parts.Index = (int)CrosshairComponentType.Cross;
        parts.Members[0].IsFirst = true;
        list.Switch<MobileMenuActionUseCustomCrosshairForADS>("Keep while aiming down sights");
        list.Dropdown<MobileMenuActionHitMiss>("Hit markers", "Hits and misses", "None", "Hits only", "Misses only");

        // The view has exactly the backdrop's width and height, which is what lets the note below
        // promise the actual size.
        var view = tab.Image(CrosshairBackdrop.Thumbnail.Value).At(696, 96, CrosshairBackdrop.Width, CrosshairBackdrop.Height).Named("View");
        (view.Radius, view.KeepsAspect) = (12, true);
        var note = view.Image(Palette.Plate, radius: 14).TopLeft(16, 16).Height(28).AsRow(padding: (12, 0));
        note.Label("Actual size", Styles.CaptionStrong);
        var crosshair = view.Crosshair();

        var colors = tab.Colors("Colour", Color.White, Palette.Go, Color.Parse("#00FFFF"), Color.Parse("#00FF00"),
            Color.Parse("#FFEB04"), Color.Parse("#FF8A2A"), Color.Parse("#FF00FF"), Palette.Loss).At(696, 456, 544, 144);
        // The defaults come from a crosshair of their own call. The loop above reads only the type
        // and the scaling of its parts, and changes nothing in them.
        var manager = tab.Object.Add<CrosshairManager>(made => made._crosshairDefaults = AimHud.NewCrosshair());
        return tab.Object.Add<CrosshairEditor>(editor =>
        {
            (editor._crosshairManager, editor._colorPicker) = (manager, colors);
            (editor._crosshair, editor._tabs) = (crosshair.Transform, [.. controls]);
        });
    }

    /// <summary>
    /// A part that scales uniformly has one size, and other parts have a line width and two ends.
    /// The places that don't apply are null, so code that reads a Tab must check for that.
    /// </summary>
    private static CrosshairEditor.Tab Controls(Column rows, CrosshairComponentSettings part)
    {
        var isShown = rows.SettingRow($"Show the {part.CrosshairComponentType.ToString().ToLowerInvariant()}").Switch();
        var opacity = rows.Number("Opacity", 0, 1, step: 0.05f, NumberForm.Percent);
        return part.ScaleUniform
            ? new(isShown, opacity, rows.Number("Size", 0.5f, 5, step: 0.5f), null, null, null)
            : new(isShown, opacity, null,
                rows.Number("Line width", 1, 10, step: 0.5f), rows.Number("Inner end", 0, 30, step: 0.5f), rows.Number("Outer end", 0, 30, step: 0.5f));
    }
}
