using Vantor.Content.Levels;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Frontend;
using Vantor.Gallery;
using Vantor.Menus;
using Vantor.Online;
using Vantor.Services;

namespace Vantor.Content.Tests;

/// <summary>The program from its start, with a hand on the mouse.</summary>
internal sealed class MenuVisit : GameRun
{
    /// <param name="setup">Changes the records before the menu opens.</param>
    /// <param name="hasAccepted">The player has accepted the policy at an earlier start.</param>
    /// <param name="economy">In place of the usual one, such as <see cref="GameRun.EverythingOwned"/>.</param>
    /// <param name="galleryMenu">A level of the gallery to begin with, in place of the main menu.</param>
    /// <param name="server">In place of the services inside the game.</param>
    public MenuVisit(string folder, Action? setup = null, bool hasAccepted = true, Economy? economy = null, string? galleryMenu = null, string? server = null)
        : base(new RunOptions
        {
            Game = server is null ? (galleryMenu is null ? Catalogue.Korvex : GalleryCatalogue.Korvex).WithLocalServices(economy) : Catalogue.Korvex.WithServices(),
            Server = server,
            Seed = 1,
            FixedFrameTime = 1 / 60f,
            DataFolder = folder,
        })
    {
        Screen.Resize(1280, 720);
        SharedRecords.RunTime.Value.AcceptedPolicy |= hasAccepted;
        setup?.Invoke();
        Scenes.Load(galleryMenu ?? Run.Game.Levels[0].Name);
        Frames();
    }

    /// <summary>The page or popup on top.</summary>
    public static UIElementID Shown => MenuController.Instance!.ActiveElement?.ID ?? UIElementID.None;

    /// <summary>As when the player closes the window.</summary>
    public override void Dispose()
    {
        Run.Quit();
        base.Dispose();
    }

    public bool Shows(string text) => Interface.FindByText(text) is not null;

    /// <summary>Whether a label says it, also one beneath a popup.</summary>
    public static bool Says(string text) => Scenes.FindAll<Label>().Exists(label => label.Text == text);

    /// <summary>Lets a page come in, and whatever was pressed take effect.</summary>
    public void Frames() => Frames(15);

    /// <summary>The row of a setting that is seen, by its English name.</summary>
    public static T Row<T>(string name) where T : Component => Scenes.FindAll<T>().Single(row => row.Object.Name == name);

    public void Switch(string name, bool isOn) => Press(isOn ? Row<MobileToggleSetting>(name).EnableButton : Row<MobileToggleSetting>(name).DisableButton);

    public override void Click(string text) => Press(Interface.FindByText(text)!.GetInParents<Selectable>()!);

    public void Press(Selectable control)
    {
        // Some pages take no click at first.
        Until(static () => !Scenes.FindAll<ClickGuard>().Exists(static guard => guard._cover.Enabled));
        Input.PlaceMouse(control.Rect.ScreenRect.Center);
        Input.SetMouseButton(MouseButton.Left, true);
        Frame();
        Input.SetMouseButton(MouseButton.Left, false);
        Frames();
        // In a level, a shot any sooner would be the second half of a double click.
        if (Pointer.IsCaptured) Frames();
    }

    public override void Press(Control control)
    {
        Input.Set(control, true, 1);
        Frame();
        Input.Set(control, false, 1);
        Frames();
    }

    public void Write(string name, string text)
    {
        Press(Row<Row>(name).GetInChildren<TextField>()!);
        foreach (var character in text.EnumerateRunes()) Input.Type(character);
        Frame();
        Input.SetKey(Key.Return, true);
        Input.SetKey(Key.Return, false);
        Frames(2);
    }
}
