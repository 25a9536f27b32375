/*
 * Checks the width of the first window, which is 1280 times the display's scale unless that does
 * not fit: 1613 wide is about 907 high, nine tenths of the free 1008.
 */
namespace Vantor.Engine.Tests;

public sealed class WindowOptionsTests
{
    [Theory]
    [InlineData(1, 3840, 2160, 1280)]
    [InlineData(2, 3840, 2160, 2560)]
    [InlineData(1.25f, 1920, 1032, 1600)]
    [InlineData(1.5f, 1920, 1008, 1613)] // 1920 would fill the display
    [InlineData(2, 1366, 728, 1280)]
    public void The_first_window_grows_with_the_displays_scale_as_far_as_it_fits(float scale, int freeWidth, int freeHeight, int width) =>
        Assert.Equal(width, new WindowOptions(1280, 720).SizeAt(scale, (freeWidth, freeHeight)).Width);
}
