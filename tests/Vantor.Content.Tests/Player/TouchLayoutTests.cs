/*
 * Checks that an arrangement of touch controls made on the edit page survives a restart, a wider
 * window, a left-handed layout, a changed set of controls and a damaged file. Tests open the page
 * through Arrange, act on it with Drag or the selection controller, and read the outcome through
 * Place. Where a restart matters, two Walks share one OwnFolder, and the first must be disposed
 * before the second starts and reads the data. BeginPlay is called before places are checked in
 * such a later run.
 */
using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Records;

namespace Vantor.Player.Tests;

public sealed class TouchLayoutTests
{
    /// <summary>
    /// Inside this class the name hides System.IO.File, so file calls below are written out in
    /// full.
    /// </summary>
    private const string File = "persistentData/CustomControllerData.qorv";
    /// <summary>
    /// Expected starting place of the reload control in screen pixels. The thirds in it are why
    /// places are compared with a tolerance.
    /// </summary>
    private static readonly Vector2 _reload = new(926.6667f, 263.3333f);

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_moved_control_stays_where_it_was_put(bool byMouse)
    {
        // The folder outlives both walks, so the second one finds what the first one saved.
        using var folder = new OwnFolder();
        using (var walk = new Walk(dataFolder: folder.Path))
        {
            // Taken hold of beside its middle, it moves as far as the hand does.
            Arrange(walk, () => Drag(walk, byMouse, _reload + new Vector2(10, 0), new Vector2(-200, 130)));
            Assert.Equal(_reload + new Vector2(-200, 130), Place(KeyAction.reload), Near);
        }
        using (var walk = new Walk(dataFolder: folder.Path))
        {
            // The control keeps its distance from the right edge: 320 pixels more width turn the
            // shift of -200 into +120, while the height and the 130 stay.
            Screen.Resize(1600, 720);
            walk.Run.Frame();
            MobileController.Instance!.BeginPlay();
            // A wider window: as far from the right edge as before.
            Assert.Equal(_reload + new Vector2(120, 130), Place(KeyAction.reload), Near);

            // The hand is changed in the run-time data and takes effect with the next BeginPlay.
            // The place is then mirrored across the window: 1600 - 1046.6667 = 553.3333.
            MobileScriptableObjectHolder.Instance!.MobileGameRunTimeData.RunTimeContollerData.IsRightHanded = false;
            MobileController.Instance.BeginPlay();
            Assert.Equal(1600 - _reload.X - 120, Place(KeyAction.reload).X, 0.01f);
        }
    }

    [Fact]
    public void The_joystick_moves_by_its_square_and_stays_in_its_half()
    {
        using var walk = new Walk();
        Arrange(walk, () =>
        {
            Drag(walk, byMouse: false, new Vector2(500, 600), new Vector2(50, -50));
            // A control that follows the hand by (50, -50) and ends here began at (150, 263.3333),
            // so the finger took hold of it far from its middle.
            Assert.Equal(new Vector2(200, 213.3333f), Place(KeyAction.move), Near);
            Drag(walk, byMouse: false, new Vector2(200, 213), new Vector2(900, 0));
        });
        // Unhindered, the second drag would carry the joystick to 200 + 900 = 1100. It is held at
        // 640, the middle of a window 1280 wide.
        Assert.Equal(640, Place(KeyAction.move).X, 0.01f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Sizes_go_by_steps_and_reset_undoes_everything(bool areDefaultsLost)
    {
        using var folder = new OwnFolder();
        using var walk = new Walk(dataFolder: folder.Path);
        Arrange(walk, () =>
        {
            // A drag over no distance is a click, which selects the control without moving it.
            Drag(walk, byMouse: true, _reload, Vector2.Zero);
            var selection = Scenes.Find<MobileEditSelectedController>()!;
            var sizes = new List<float>();
            // Eight steps are more than the range holds, so the last ones show that the size stays
            // at 300 instead of growing further.
            for (var i = 0; i < 8; i++)
            {
                selection.IncreaseSize();
                sizes.Add(selection.GetSelectedController()!.Size);
            }
            Assert.Equal([150, 200, 225, 250, 275, 300, 300, 300], sizes);
            walk.Frames(2);
            // The frame is two thirds of the size: 300 gives 200 here, and a size of 100 gives the
            // 66.667 expected after the reset.
            Assert.Equal(200, MobileInputManager.Instance.GetAssignedInput(KeyAction.reload)!.FrameSize, 0.01f);
            // Broken JSON takes the place of the stored defaults, so the reset has to reach the
            // same size without them.
            if (areDefaultsLost) new PersistentString("CustomControllerData_Default", "{").Save();
            MobileController.Instance!.EditController.resetToDefault();
        });
        Assert.Equal(66.667f, MobileInputManager.Instance.GetAssignedInput(KeyAction.reload)!.FrameSize, 0.01f);
    }

    [Fact]
    public void A_selected_control_shows_its_picture_and_loses_its_frame_when_locked()
    {
        using var walk = new Walk();
        Arrange(walk, () =>
        {
            Drag(walk, byMouse: true, Place(KeyAction.primaryfire), Vector2.Zero);
            var selection = Scenes.Find<MobileEditSelectedController>()!;
            var fire = MobileController.Instance!.GetControllerConfig(KeyAction.primaryfire)!;
            // The panel must show the very sprite object of the control's configuration, not
            // merely an equal one.
            Assert.Same(fire.InputHandleSprite, selection.SelectedImage.Sprite);
            Assert.True(fire.Controller!.Frame.Get<Image>()!.Enabled);
            selection.LockInput();
            // The frame is looked at two frames after locking, not at once.
            walk.Frames(2);
            Assert.False(fire.Controller!.Frame.Get<Image>()!.Enabled);
        });
    }

    [Fact]
    public void New_and_gone_controls_leave_the_others_where_the_player_put_them()
    {
        using var folder = new OwnFolder();
        using (var walk = new Walk(dataFolder: folder.Path))
            Arrange(walk, () => Drag(walk, byMouse: true, _reload, new Vector2(-200, 130)));

        // The first walk is disposed by now, so the file holds its finished arrangement and can be
        // edited from outside.
        var data = Json.Read<ConfigSaveData>(System.IO.File.ReadAllText(Path.Combine(folder.Path, File)));
        foreach (var layout in data.List)
        {
            layout.List.RemoveAll(control => control.Action == KeyAction.jump);
            // Putting a new control first and dropping another shifts the positions in the list.
            // Reload keeps its place only if saved entries are matched by something other than
            // their index.
            layout.List.Insert(0, new ControllerCustomizeData { Name = "Charge", Action = KeyAction.charge, Size = 100 });
        }
        System.IO.File.WriteAllText(Path.Combine(folder.Path, File), Json.Write(data));

        using (var walk = new Walk(dataFolder: folder.Path))
        {
            MobileController.Instance!.BeginPlay();
            Assert.Equal(_reload + new Vector2(-200, 130), Place(KeyAction.reload), Near);
            // Jump has no saved entry any more, so this place cannot come from the file.
            Assert.Equal(new Vector2(1220, 246.6667f), Place(KeyAction.jump), Near);
        }
    }

    /// <summary>
    /// The cases are text cut off in the middle, sound JSON with no layouts at all, and sound JSON
    /// whose size lies beyond the range of a float and whose second layout has no list.
    /// </summary>
    [Theory]
    [InlineData("{\"List\":[{\"Config\":0,\"List\":[{\"Name\":")]
    [InlineData("{\"List\":[]}")]
    [InlineData("{\"List\":[{\"List\":[{\"Name\":\"Fire\",\"Action\":8,\"Size\":1e999}]},{\"Config\":1}]}")]
    public void An_unreadable_arrangement_is_set_aside(string text)
    {
        using var folder = new OwnFolder();
        // The text has to be on disk before the Walk is made, and the subfolder does not exist yet
        // in a new folder.
        Directory.CreateDirectory(Path.Combine(folder.Path, "persistentData"));
        System.IO.File.WriteAllText(Path.Combine(folder.Path, File), text);
        using var walk = new Walk(dataFolder: folder.Path);
        MobileController.Instance!.BeginPlay();
        Assert.Equal(_reload, Place(KeyAction.reload), Near);
        // The player's text is kept word for word under a second name, while play goes on with the
        // usual places.
        Assert.Equal(text, System.IO.File.ReadAllText(Path.Combine(folder.Path, File + ".unreadable")));
    }

    /// <summary>
    /// Passed to Assert.Equal as the comparer. It measures the distance between the points, so both
    /// axes share the one tolerance of 0.01 pixels.
    /// </summary>
    private static bool Near(Vector2 expected, Vector2 actual) => Vector2.Distance(expected, actual) < 0.01f;

    private static Vector2 Place(KeyAction action) => MobileInputManager.Instance.GetAssignedInput(action)!.InitPosition.ScreenPosition;

    /// <summary>
    /// Opens the edit page, runs the given steps and closes the page again. The pointer is released
    /// first so that the mouse can work on the page, and frames run after each change so that the
    /// game takes it in before the next.
    /// </summary>
    private static void Arrange(Walk walk, Action arrange)
    {
        Pointer.Capture(false);
        var page = MobileController.Instance!.EditController.Object;
        page.SetActive(true);
        walk.Frames(2);
        arrange();
        walk.Frames(2);
        page.SetActive(false);
        walk.Frames(2);
    }

    /// <summary>
    /// Presses, moves in five equal steps and lets go at from + way. A way of (-200, 130) goes by
    /// (-40, 26) a frame. Two frames pass after the press, so it is seen at the starting point
    /// before any movement.
    /// </summary>
    private static void Drag(Walk walk, bool byMouse, Vector2 from, Vector2 way)
    {
        var input = walk.Run.Input;
        if (byMouse)
        {
            input.PlaceMouse(from);
            input.SetMouseButton(MouseButton.Left, true);
        }
        else input.Touch(1, TouchPhase.Began, from);
        walk.Frames(2);
        for (var i = 1; i <= 5; i++)
        {
            if (byMouse)
            {
                // The mouse reports both how far it moved and where it now is, so the two are
                // given together and must agree.
                input.MoveMouse(way / 5);
                input.PlaceMouse(from + way * i / 5);
            }
            else input.Touch(1, TouchPhase.Moved, from + way * i / 5);
            walk.Run.Frame();
        }
        if (byMouse) input.SetMouseButton(MouseButton.Left, false);
        else input.Touch(1, TouchPhase.Ended, from + way);
        walk.Frames(3);
    }
}
