/*
 * Pins down two filters: SafeAddress.Of throws for an address that may not be called, and
 * Global.PageAt answers null for one that may not be opened outside the game.
 */
namespace Hemline.Tests;

public class AddressTests
{
    [Theory]
    [InlineData("https://hemline.example/api/", true)]
    [InlineData("http://127.0.0.1:5080/", true)]
    [InlineData("http://192.168.1.20:5080/", true)]
    [InlineData("http://hemline.example/api/", false)]
    [InlineData("http://192.169.1.20/", false)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("api/", false)]
    public void Only_near_machines_are_asked_in_the_open(string address, bool isSafe)
    {
        if (isSafe) Assert.Equal(address, SafeAddress.Of(address).AbsoluteUri);
        else Assert.Throws<HttpRequestException>(() => SafeAddress.Of(address));
    }

    /// What else the system could be asked to open may be a program.
    [Theory]
    [InlineData("https://hemline.example/a page?openid=1", "https://hemline.example/a%20page?openid=1")]
    [InlineData("file:///usr/bin/calc", null)]
    [InlineData("/usr/bin/calc", null)]
    [InlineData("calc.exe", null)]
    [InlineData("ms-settings:about", null)]
    [InlineData("", null)]
    public void Only_pages_are_opened_outside_of_the_game(string url, string? page) => Assert.Equal(page, Global.PageAt(url));
}
