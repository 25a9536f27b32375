/*
 * Runs the gallery's edge level and checks the countdown label that appears when the player leaves
 * the training ground and goes away when they return. The test moves the player directly and
 * samples the label every half second.
 */
using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Gallery;

namespace Vantor.Player.Tests;

public sealed class DeadZoneTests
{
    [Fact]
    public void Whoever_leaves_the_training_ground_is_counted_down_until_they_are_back()
    {
        // A frame is 1/16 s, which a float holds exactly, so eight frames make half a second with
        // no rounding error to tip the halves.
        using var run = new TestRun(new RunOptions { FixedFrameTime = 0.5f / 8, Game = GalleryCatalogue.Korvex });
        run.Load("Gallery edge");
        run.Frame();
        // Inactive objects are included because the counter is hidden until the player steps out.
        var counter = Scenes.FindAll<Label>(includeInactive: true).Find(label => label.Object.Name == "OutOfBounds_counter")!;
        var player = Scenes.FindByTag(Tags.Player)!;
        Assert.False(counter.Object.ActiveInHierarchy);

        player.Transform.Position = new Vector3(0, 0, 9);
        run.Frame(); // the eye follows at the end of the frame
        var shown = new List<string>();
        for (var halves = 0; halves < 12; halves++)
        {
            run.Frames(8);
            shown.Add(counter.Text);
        }
        // From 4.5 on in halves, which go to the even neighbour; nothing ends at zero.
        Assert.Equal(["4", "4", "4", "3", "2", "2", "2", "1", "0", "0", "0", "-1"], shown);
        Assert.True(counter.Object.ActiveInHierarchy);

        player.Transform.Position = default;
        // Two frames again: the eye catches up at the end of the first, so the second is the first
        // to see the player back inside.
        run.Frame();
        run.Frame();
        Assert.False(counter.Object.ActiveInHierarchy);
    }
}
