/*
 * Shows messages through ErrorMessage in a run whose only level holds a menu controller and a
 * popup canvas, then answers them by mouse or Escape. The constructor loads that level for every
 * test and Dispose ends the run. Three frames pass after each message and each change of input,
 * because the checks read what the interface shows by then.
 */
using Vantor.Content.Levels;
using Vantor.Content.Pages;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Game.Runtime;

namespace Vantor.Content.Tests;

public sealed class PopupTests : IDisposable
{
    private readonly TestRun _run = new(new RunOptions { Game = new GameDefinition { Levels = [new Menu()] } });

    public PopupTests()
    {
        Screen.Resize(1280, 720);
        Scenes.Load("Menu");
        Frames();
    }

    private static bool IsOpen => MenuController.Instance!.PopupVisible;

    public void Dispose() => _run.Dispose();

    [Fact]
    public void An_answer_closes_the_message_and_may_lead_to_the_next_one()
    {
        var heard = new List<string>();
        // The leading false makes this a warning, while the later messages, shown without it, are
        // expected as errors.
        ErrorMessage.Show(false, "Sure?", "It can't be undone.", () => heard.Add("closed"),
            new ButtonData("Yes", () => ErrorMessage.Show("Failed", "Nothing was undone.", null, new ButtonData("Close")), IsImportant: true),
            new ButtonData("Maybe"),
            new ButtonData("No", () => heard.Add("no")));
        Frames();
        Assert.Equal(["ErrorMessage >> Warning: Sure? | It can't be undone."], _run.Warnings);
        // Sorting the answers by their X gives their order on screen: the important one comes last
        // although it was passed first.
        Assert.Equal(["Maybe", "No", "Yes"], new[] { "Yes", "Maybe", "No" }.OrderBy(answer => _run.Interface.FindPlace(answer)!.Value.X));
        Click("Yes");

        Assert.Equal(["closed"], heard);
        _run.ExpectError("Failed | Nothing was undone.");
        Assert.True(IsOpen);
        Assert.NotNull(_run.Interface.FindByText("Failed"));
        Assert.Null(_run.Interface.FindByText("Maybe"));

        // The first button is used again and does only what it is for now.
        Click("Close");
        Assert.False(IsOpen);
        // Still a single entry: closing the second message must not run the callback of the first.
        Assert.Equal(["closed"], heard);
    }

    [Fact]
    public void A_message_without_answers_can_be_closed()
    {
        ErrorMessage.Show("Offline", "Try later.");
        Frames();
        Assert.True(IsOpen);
        Click("Close");
        Assert.False(IsOpen);

        ErrorMessage.Show("Offline", "Try later.");
        Frames();
        _run.Input.SetKey(Key.Escape, true);
        Frames();
        Assert.False(IsOpen);
        _run.ExpectError("Offline | Try later.", times: 2);
    }

    private void Frames() => _run.Frames(3);

    private void Click(string text)
    {
        // The text has to be on screen, since a missing place throws here.
        _run.Input.PlaceMouse(_run.Interface.FindPlace(text)!.Value);
        // Press and release get frames of their own, so that the interface sees both.
        _run.Input.SetMouseButton(MouseButton.Left, true);
        Frames();
        _run.Input.SetMouseButton(MouseButton.Left, false);
        Frames();
    }

    private sealed class Menu : Level
    {
        public override string Name => "Menu";

        protected override void Build(SceneBuilder scene)
        {
            scene.AddMenuController();
            scene.Canvas("Popups").MessagePopup(timeScale: 1);
        }
    }
}
