/*
 * Plays the level "a-click-figures-1" and checks how figures are traced corner by corner: what
 * they score, how they start, how much of the screen they fill and which kinds come. Tests that
 * need a figure under way call Begin, which sets up one square, looks at the marker and waits
 * until tracing starts. Sweep then moves the aim and the play fires. The static properties search
 * the running scene at each read, so they need a living Play and follow the current corner as it
 * changes.
 */
using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Levels.Tests;
using Vantor.Modes;
using Vantor.Parameters;
using Vantor.Player;
using Vantor.Spawning;
using static Vantor.Session.GameController;

namespace Vantor.Content.Tests;

public sealed class GoFigureTests
{
    private static ShapeTargetController Tracer => Scenes.Find<ShapeTargetController>()!;
    private static LookAtDetector Marker => Scenes.Find<LookAtDetector>(includeInactive: true)!;
    private static ScreenPositionValidator Sight => Scenes.Find<ScreenPositionValidator>()!;
    private static Vector3 Due => Tracer.Corners[Tracer.CurrentTarget].Transform.Position;

    /// <summary>A square takes five shots. Each is a hit by a straight way, a hit by a detour, or a miss.</summary>
    [Theory]
    [InlineData("sssss", 1000)]
    [InlineData("ssdss", 875)]
    [InlineData("ssmss", 600)]
    [InlineData("mssss", 700)]
    [InlineData("mmmmm", 0)]
    public void A_figure_is_worth_its_corners_raised_by_how_straight_its_lines_were(string shots, float score)
    {
        using var play = Begin();

        // Due is read anew for each shot, because a shot moves the figure on to its next corner, a
        // miss included.
        foreach (var shot in shots)
        {
            // The detour leads outward and up before the corner itself: for a corner 3 to the
            // right of the figure's middle it passes a point 9 to the right and 9 higher.
            if (shot == 'd') Sweep(play, Due + new Vector3(0, 9, 0) + (Due - Tracer.Transform.Position) * 2);
            Sweep(play, shot == 'm' ? Due + new Vector3(0, 0.8f, 0) : Due);
            play.Fire();
            play.Seconds(0.1);
        }
        Assert.False(Tracer.IsTracing);
        play.Until(() => play.Session.Status == GameStatus.ENDED, atMost: 3.7);

        // The tolerance is a fiftieth of the score, so 1000 may be off by 20, while five misses
        // must give exactly 0.
        Assert.Equal(score, play.Session.Score, score / 50);
    }

    [Fact]
    public void The_late_shot_for_a_corner_that_timed_out_does_not_cost_the_next()
    {
        using var play = Begin();
        // No shot is fired here, so the first corner can only have passed by running out of time.
        play.Until(static () => Tracer.CurrentTarget == 1, atMost: 2.6);

        play.Fire();
        play.Seconds(0.1);
        Assert.Equal(1, Tracer.CurrentTarget);
        play.Fire();
        Assert.Equal(2, Tracer.CurrentTarget);
    }

    [Fact]
    public void Another_look_while_a_figure_waits_for_its_place_brings_no_second()
    {
        // Two squares are ordered so that a second figure would be there to come if the second
        // look were heeded.
        using var play = new Play("a-click-figures-1", setup: static request => Squares(request.levelInfo, 2));
        play.Seconds(1);
        Assert.Equal(GameStatus.NOT_STARTED, play.Session.Status);

        Marker.OnLookAtEnter.Raise();
        Marker.OnLookAtEnter.Raise();
        play.Until(static () => Tracer.IsTracing);

        Assert.Equal(4, Tracer.Corners.Count);
    }

    [Theory]
    [InlineData(0, 10, 0.8f)]
    [InlineData(100, 25, 0.5f)]
    public void A_figure_fills_the_screen_but_for_its_margin(float scaleChance, float margin, float share)
    {
        // Equal least and greatest margins take chance out of the size. A margin of 10 percent
        // above and below leaves 0.8 of the height, from 0.1 to 0.9, and one of 25 leaves 0.5. The
        // cover areas are emptied because they could shrink the figure.
        using var play = Begin(isCovered: false, change: level =>
            (level.scaleChance, level.defaultVerticalSpawnMargin, level.minVerticalSpawnMargin, level.maxVerticalSpawnMargin) = (scaleChance, 10, margin, margin));
        var eye = Camera.Main!;

        var heights = Tracer.Corners.Select(corner => eye.WorldToScreen(corner.Transform.Position).Y / eye.PixelSize.Y).ToArray();

        Assert.Equal(0.5f + share / 2, heights.Max(), 0.02f);
        Assert.Equal(0.5f - share / 2, heights.Min(), 0.02f);
    }

    [Fact]
    public void A_figure_that_would_reach_behind_the_weapon_shrinks()
    {
        using var play = Begin(static level => level.defaultVerticalSpawnMargin = 28);

        Assert.All(Tracer.Corners, static corner => Assert.True(Sight.IsPositionValid(corner.Transform.Position)));
    }

    [Fact]
    public void Each_kind_comes_as_often_as_the_level_says()
    {
        using var play = new Play("a-click-figures-1", setup: static request =>
        {
            var level = request.levelInfo;
            Squares(level, 0);
            (level.numberOfTriangles, level.numberOfHexagons, level.numberOfDodecagons) = (2, 1, 1);
        });
        var corners = new List<int>();
        Tracer.OnShapeStart.Add(() => corners.Add(Tracer.Corners.Count));

        play.Autoplay(Hand.Strong);

        // Sorted, because only the number of each kind is checked and not the order in which they
        // came.
        Assert.Equal([3, 3, 6, 12], corners.Order());
    }

    /// <summary>
    /// Hexagons and dodecagons keep the numbers the level gives them.
    /// </summary>
    private static void Squares(SingletonParameters.LevelInfo level, int count) =>
        (level.numberOfTriangles, level.numberOfSquares, level.numberOfRectangles) = (0, count, 0);

    /// <summary>One square, whose first corner has just become due.</summary>
    private static Play Begin(Action<SingletonParameters.LevelInfo>? change = null, bool isCovered = true)
    {
        var play = new Play("a-click-figures-1", setup: request =>
        {
            Squares(request.levelInfo, 1);
            // Runs after the square is set, so a test's own change has the last word.
            change?.Invoke(request.levelInfo);
        });
        if (!isCovered) Sight._covered = [];
        play.Frame();
        Sweep(play, Marker.Transform.Position);
        play.Until(static () => Tracer.IsTracing);
        return play;
    }

    /// <summary>Moves the aim to a point, evenly and in a third of a second.</summary>
    private static void Sweep(Play play, Vector3 point)
    {
        var view = play.Session.Player!.View.CameraController;
        var eye = view.Camera.Transform;
        for (var left = 20; left > 0; left--)
        {
            // The angle still to go is measured again in each frame and shared among the frames
            // left: 40 degrees give 2 in the first of 20 and 38 / 19 = 2 in the next. The last
            // frame takes all that remains.
            play.Input.MoveMouse((Angles(point - eye.Position) - Angles(eye.Forward)) / left / view.DegreesPerCount);
            play.Frame();
        }

        // Yaw and pitch in degrees, with yaw 0 along +Z: (1, 0, 1) gives (45, 0) and (0, 1, 1)
        // gives (0, 45).
        static Vector2 Angles(Vector3 way) => new Vector2(MathF.Atan2(way.X, way.Z), MathF.Atan2(way.Y, way.Flattened().Length())) * Maths.RadiansToDegrees;
    }
}
