using Vantor.Engine;
using Vantor.Gallery;

namespace Vantor.Content.Tests.DevTools;

public sealed class GalleryTests
{
    public static TheoryData<string> Levels => [.. GalleryCatalogue.Korvex.Levels.Except(Catalogue.Korvex.Levels).Select(static level => level.Name)];

    // With nothing selected, every component draws its detailed gizmos too.
    [Theory]
    [MemberData(nameof(Levels))]
    public void Every_level_runs_with_its_gizmos_and_can_be_left(string level)
    {
        using var run = new DeveloperRun(level);

        for (var step = 0; step < 8; step++)
        {
            run.Seconds(0.2);
            Assert.All(run.Run.Gizmos!.Lines, static line => Assert.True(float.IsFinite((line.To - line.From).Length())));
            run.Press(Key.Tab); // the next exhibit, where there are several
        }

        run.Load("Gallery edge");
    }
}
