/*
 * Runs the client with Mesa held to OpenGL 2.1 and expects it to name the missing 3.3.
 */
namespace Game.Tests.App;

public class NoGraphicsTests
{
    [Fact]
    [Trait("Category", "Window")]
    public void Where_no_window_can_open_the_client_says_why() =>
        Assert.Contains("offers no OpenGL 3.3", Client.RunIn(new() { ["MESA_GL_VERSION_OVERRIDE"] = "2.1" }, "Game.dll", TimeSpan.FromSeconds(30)));
}
