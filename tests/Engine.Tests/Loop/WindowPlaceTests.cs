namespace Engine.Tests;

public class WindowPlaceTests
{
    static readonly WindowPlace Main = new(0, 0, 1920, 1080), Left = new(-1280, 100, 1280, 800);

    [Theory]
    [InlineData(200, 100, 1280, 720, 200, 100, 1280, 720)] // as it was
    [InlineData(-1200, 150, 1000, 700, -1200, 150, 1000, 700)] // on the second screen
    [InlineData(2500, 300, 1280, 720, 640, 300, 1280, 720)] // on a screen that has gone
    [InlineData(100, 900, 1280, 720, 100, 360, 1280, 720)] // below the edge
    [InlineData(100, -50, 1280, 720, 100, 36, 1280, 720)] // its title out of reach
    [InlineData(300, 4, 1280, 720, 300, 36, 1280, 720)] // the same, though all of its picture is seen
    [InlineData(0, 0, 3840, 2160, 0, 36, 1920, 1044)] // from a larger screen
    public void Comes_back_where_all_of_it_is_seen(int x, int y, int width, int height, int newX, int newY, int newWidth, int newHeight) =>
        Assert.Equal(new WindowPlace(newX, newY, newWidth, newHeight), new WindowPlace(x, y, width, height).Within([Main, Left], 1));

    [Theory]
    [InlineData(1920, 1080, 0, 1, 320, 180, 1280, 720)]
    [InlineData(3840, 2160, 80, 2, 640, 360, 2560, 1440)]
    [InlineData(1920, 1080, 60, 1.5f, 102, 54, 1717, 966)] // as far as there is room between its title and the task bar
    [InlineData(1366, 768, 40, 1, 43, 36, 1280, 692)] // less than it would like
    public void Is_as_large_as_other_windows_at_first(int screenWidth, int screenHeight, int taskBar, float scale, int x, int y, int width, int height)
    {
        var place = new WindowPlace((screenWidth - 1280) / 2, (screenHeight - 720) / 2, 1280, 720);
        WindowPlace[] screens = [new(0, 0, screenWidth, screenHeight - taskBar)];
        Assert.Equal(new WindowPlace(x, y, width, height), place.Grown(screens, scale).Within(screens, scale));
    }
}
