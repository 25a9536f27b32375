/*
 * Checks that Browser.Open accepts http and https addresses and returns false for other schemes, a
 * missing scheme, localhost and an empty text.
 */
namespace Vantor.Engine.Tests;

public sealed class BrowserTests
{
    [Theory]
    [InlineData("https://example.org/invite?to=us", true)]
    [InlineData("http://example.org", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("javascript:alert(1)", false)]
    [InlineData("example.org", false)]
    [InlineData("http://localhost:5080/community", false)]
    [InlineData("", false)]
    public void Only_addresses_of_the_web_are_opened(string address, bool isOpened)
    {
        using var run = new TestRun();
        Assert.Equal(isOpened, Browser.Open(address));
    }
}
