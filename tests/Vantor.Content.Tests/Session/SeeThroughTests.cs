/*
 * Checks that whatever covers part of the view, be it the weapon, the player's character or a
 * plate of the HUD, turns see-through when a target lies behind it. Two balls are placed along one
 * line of sight, one as target and one as scenery before it, and switched off in turn while the
 * cover's opacity is watched.
 */
using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Levels.Tests;
using Vantor.Player;

namespace Vantor.Session.Tests;

public sealed class SeeThroughTests
{
    /// <summary>
    /// The figures are the viewport point where each cover sits: x from the left, y from the
    /// bottom.
    /// </summary>
    [Theory]
    [InlineData("weapon", 0.7f, 0.2f)]
    [InlineData("character", 0.38f, 0.3f)]
    [InlineData("plate", 0.5f, 0.92f)]
    public void A_cover_gives_way_at_once_to_a_target_in_the_open_and_comes_back_without_a_flicker(string cover, float x, float y)
    {
        using var play = new Play("a-click-wall-1", setup: request => request.gameInfo.pov = cover == "character" ? "third" : "first");
        play.Fire();
        play.Seconds(1); // the countdown runs, and the wall is empty
        // With the session off, no targets but the test's own can come up.
        play.Session.Object.SetActive(false);
        var plate = Scenes.Find<StatsUI>()!.GetInChildren<SeeThroughPlate>()!._plate;
        var view = Scenes.Find<PlayerView>()!;
        // Reads the opacity afresh at each call. The plate is tested in first person too, so it
        // falls through to the last arm.
        Func<float> opacity = view switch
        {
            ThirdPersonPlayerView third => () => third._meshRenderer.GetColor("_Color").A,
            FirstPersonPlayerView first when cover == "weapon" => () => first._weaponCamera.Opacity,
            _ => () => plate.Rect.Opacity * plate.Tint.A,
        };

        // It must not give away what waits behind scenery.
        var (target, scenery) = (AddBall(GameLayers.Target, distance: 5), AddBall(GameLayers.Scenery, distance: 4));
        play.Frames(2);
        Assert.Equal(1, opacity());

        scenery.SetActive(false);
        // One frame must do for the fade.
        play.Frame();
        Assert.InRange(opacity(), 0.1f, 0.35f);

        target.SetActive(false);
        // Half a second after the target has gone the cover is still faint; it returns to exactly
        // 1 later, which prevents flicker between targets.
        play.Seconds(0.5);
        Assert.InRange(opacity(), 0.1f, 0.35f);
        play.Until(() => opacity() == 1, atMost: 6);

        SceneObject AddBall(int layer, float distance)
        {
            var ball = new SceneObject("Ball") { Layer = layer };
            // The same viewport point at another depth, so the nearer ball hides the farther one.
            ball.Transform.Position = Camera.Main!.ViewportToWorld(new Vector3(x, y, distance));
            ball.Add<SphereCollider>(static shape => shape.Radius = 0.1f);
            return ball;
        }
    }
}
