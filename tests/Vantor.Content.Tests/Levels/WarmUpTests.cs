/*
 * Plays the catalogue's warm-up on the catalogue itself and checks the text it returns.
 */
using Vantor.Content;

namespace Vantor.Levels.Tests;

public sealed class WarmUpTests
{
    [Fact]
    public void What_is_played_behind_the_menu_goes_without_a_mistake() =>
        Assert.Equal("", Catalogue.Korvex.WarmUp!.Play(Catalogue.Korvex));
}
