/*
 * Checks that LaunchOptions.Parse fills in each option given and throws a StartException for an
 * unknown name, a missing value or one out of range. The command line is split at spaces, so no
 * value in these tests may contain one.
 */
namespace Vantor.Engine.Tests;

public sealed class LaunchOptionsTests
{
    [Fact]
    public void Every_option_is_understood()
    {
        var options = LaunchOptions.Parse(
            "--offscreen --size 1920x1080 --data here --seed 7 --fps 60 --level S_Flicking/easy --script a.txt --report b.txt --seconds 2.5".Split(' '));
        Assert.True(options.IsOffscreen);
        Assert.Equal((1920, 1080), (options.Width, options.Height));
        Assert.Equal(("here", "S_Flicking/easy", "a.txt", "b.txt"), (options.DataFolder, options.Level, options.ScriptFile, options.ReportFile));
        // The seed is unsigned, which is why the tests below expect -1 to be refused.
        Assert.Equal((7u, 60, 2.5), (options.Seed, options.FramesPerSecond, options.Seconds));
    }

    [Theory]
    [InlineData("--bogus")]
    [InlineData("--size")]
    [InlineData("--size 1280")]
    [InlineData("--size 0x720")]
    [InlineData("--seed -1")]
    [InlineData("--fps 0")]
    [InlineData("--seconds never")]
    public void Nonsense_is_refused(string arguments) =>
        Assert.Throws<StartException>(() => LaunchOptions.Parse(arguments.Split(' ')));
}
