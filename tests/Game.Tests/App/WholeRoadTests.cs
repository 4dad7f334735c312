/*
 * Runs the "road" program of the tests in a process of its own, and passes if it returns null and
 * leaves one PNG for each station.
 */
namespace Game.Tests.App;

[Collection("Whole road")]
public class WholeRoadTests
{
    [Fact]
    [Trait("Category", "Window")]
    public void A_new_player_comes_from_the_first_picture_into_the_village_and_back_again()
    {
        var folder = Client.Pictures("road");
        // Pictures of an earlier run would be counted too.
        if (Directory.Exists(folder))
            Directory.Delete(folder, recursive: true);
        Directory.CreateDirectory(folder);
        Assert.Null(Client.RunProgram("Game.Tests.dll", TimeSpan.FromMinutes(3), "road", folder));
        Assert.Equal(PicturedRoad.Stations.Count, Directory.GetFiles(folder, "*.png").Length);
    }
}
