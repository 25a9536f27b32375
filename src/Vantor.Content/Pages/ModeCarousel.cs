/*
 * Builds a clipped strip of mode tiles and gives them to MobileBattleMenuCarousel, which has the
 * speed and sizes to move them. The tiles share one list of previews and one list of difficulty
 * pictures to choose from.
 */
using Vantor.Content.Look;
using Vantor.Content.Modes;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Menus;

namespace Vantor.Content.Pages;

/// <summary>Thumbnails of modes that drift by, each with a difficulty; the one in the middle is the largest.</summary>
internal static class ModeCarousel
{
    private const float Tile = 320, Height = 216;

    private static readonly Asset<List<Sprite>> _difficulties = new(() => [Dots(1), Dots(2), Dots(3)]);

    public static LayoutRect Carousel(this Widget parent, float width)
    {
        var window = parent.Child("Carousel").TopLeft().Size(width, Height);
        window.Clips = true;
        // Gathers the previews of all skills. OfType drops modes without one, so the list holds no
        // null.
        List<Sprite> modes =
        [
            .. Enum.GetValues<Utils.TrainingSkills>().SelectMany(static skill => TrainingModes.All.Value.GetPresetLevelDataArray(skill)!)
                .Select(static mode => mode.Preview).OfType<Sprite>(),
        ];
        window.Object.Add<MobileBattleMenuCarousel>(carousel =>
        {
            (carousel._speed, carousel._tileSize, carousel._canvasSize) = (40, Tile, width - Tile);
            // Scale peaks at 1 in the middle, 0.5, and falls evenly to 0.7 one unit to either
            // side, so at 0 it is 0.85.
            carousel._scaleAnimation = Curve.Linear((-0.5f, 0.7f), (0.5f, 1), (1.5f, 0.7f));
            // Starts one tile before the window and ends one after it, so no gap opens while tiles
            // move. A width of 960 gives lefts from -320 to 1280, six tiles.
            for (var left = -Tile; left <= width + Tile; left += Tile) carousel._carouselElements.Add(AddTile(window, left, modes));
        });
        return window;
    }

    private static MobileBattleCarouselElement AddTile(Widget window, float left, List<Sprite> modes) => window.Make<MobileBattleCarouselElement>("Tile", tile =>
    {
        var content = tile.Panel().Centre().Size(Tile - 16, Height - 16);
        var image = content.Image(Color.White, radius: 12).Fill();
        image.KeepsAspect = true;
        (tile._content, tile._gameModeImage, tile._gameModeOptions) = (content.Rect, image, modes);
        (tile._difficultyImage, tile._difficultyOptions) = (content.Image(_difficulties.Value[0], 32).BottomLeft(16, 4), _difficulties);
    }).At(left, 0, Tile, Height);

    private static LineDrawing Dots(int lit)
    {
        var dots = new LineDrawing(24);
        // The centres lie at 4, 12 and 20 of 24. With lit at 2, the first two dots are white.
        for (var i = 0; i < 3; i++) dots.Dot(4 + 8 * i, 12, 2.5f, i < lit ? Color.White : Palette.Unlit);
        return dots;
    }
}
