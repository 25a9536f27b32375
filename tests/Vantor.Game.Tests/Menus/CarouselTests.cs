/*
 * Runs the menu carousel in a small built scene and checks where its tiles stand after one frame
 * and after a hundred more. The scene callback makes a row of four tiles, and Tile fills in the
 * parts each one needs. The carousel variable is set inside that callback, so it is usable only
 * once the scene has been built.
 */
using Vantor.Foundation.Tests;

namespace Vantor.Menus.Tests;

public sealed class CarouselTests
{
    [Fact]
    public void Tiles_drift_to_the_left_and_come_back_at_the_other_end()
    {
        var carousel = default(MobileBattleMenuCarousel)!;
        var level = new TestLevel("Menu", scene =>
        {
            var row = scene.Canvas("Canvas").Child("Row");
            carousel = row.Object.Add<MobileBattleMenuCarousel>(made =>
            {
                (made._speed, made._tileSize, made._canvasSize) = (60, 100, 400);
                made._scaleAnimation = Curve.Linear((0, 0), (1, 1));
                for (var i = 0; i < 4; i++) made._carouselElements.Add(Tile(row, i * 100));
            });
        });
        using var stage = new Stage(60, level);
        stage.Load("Menu");
        stage.Frames(1);

        // The first step takes the first tile past the edge; its place is taken by the next one.
        var tiles = carousel._carouselElements;
        Assert.Equal([99, 199, 300], tiles.Select(tile => tile.Place));
        // The scale is the curve read at place over canvas width; with a linear curve, 99 of 400
        // gives 0.2475.
        Assert.Equal(99 / 400f, tiles[0].Content.Transform.LocalScale.X, 0.0001f);
        var next = tiles[0];
        // The tile at 99 reaches -1 after 100 frames, so the same object returns as the last of
        // three.
        stage.Frames(100);
        Assert.Same(next, tiles[2]);
        Assert.Equal(3, carousel.Transform.ChildCount);
    }

    private static MobileBattleCarouselElement Tile(Widget row, float left)
    {
        var tile = row.Child("Tile").At(left, 0, 100, 100);
        var content = tile.Child("Content");
        var image = content.Image(Color.White);
        return tile.Object.Add<MobileBattleCarouselElement>(made =>
        {
            (made._content, made._gameModeImage, made._difficultyImage) = (content, image, image);
            made._gameModeOptions = made._difficultyOptions = [new LineDrawing(24)];
        });
    }
}
