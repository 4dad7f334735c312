/*
 * Runs the client in gallery mode for at most four minutes, lets it write its pictures to a
 * folder, and checks that each gallery page has one of 1280 by 720.
 */
using Game.App.Gallery;

namespace Game.Tests.App;

[Collection("Gallery")]
public class GalleryTests
{
    [Fact]
    [Trait("Category", "Window")]
    public void Every_page_can_be_shown_in_the_real_window()
    {
        var folder = Client.Pictures("gallery");
        // Pictures of an earlier run would otherwise vouch for a page that is no longer drawn.
        if (Directory.Exists(folder))
            Directory.Delete(folder, recursive: true);
        var data = Directory.CreateTempSubdirectory("client-test-");
        try
        {
            Assert.Null(Client.Run(TimeSpan.FromMinutes(4), "--data", data.FullName, "--gallery", "--pictures", folder));
        }
        finally
        {
            data.Delete(recursive: true);
        }
        var pages = Engine.Gallery.PagesOf(typeof(GalleryScreen).Assembly);
        Assert.All(pages, page =>
        {
            // Single throws when a page has no picture or more than one.
            var picture = Texture.FromPicture(File.ReadAllBytes(Directory.GetFiles(folder, $"* {page.Name}.png").Single()));
            Assert.Equal((1280, 720), (picture.Width, picture.Height));
        });
    }
}
