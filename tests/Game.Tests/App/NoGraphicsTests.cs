namespace Game.Tests.App;

public class NoGraphicsTests
{
    [Fact]
    [Trait("Category", "Window")]
    public void Where_no_window_can_open_the_client_says_why()
    {
        const string version = "MESA_GL_VERSION_OVERRIDE";
        Environment.SetEnvironmentVariable(version, "2.1");
        try
        {
            Assert.Contains("offers no OpenGL 3.3", Client.Run(TimeSpan.FromSeconds(30)));
        }
        finally
        {
            Environment.SetEnvironmentVariable(version, null);
        }
    }
}
