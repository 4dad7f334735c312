namespace Game.Tests.Assets;

public class PetFaceTests : GameTest
{
    /// <summary>
    /// The same picture serves under every name, so the differing widths come from the loader. Pet
    /// 10005 shares the face of 5, and 77 has none, so its population picks 1001, 1002 or 1003.
    /// </summary>
    static readonly byte[] Picture = Convert.FromBase64String(
        "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==");

    [Theory]
    [InlineData(5, 1, "face1_5", 240)]
    [InlineData(10005, 1, "face1_5", 240)]
    [InlineData(0, 1, "face_nothing", 240)]
    [InlineData(77, 1, "face1_1001", 240)]
    [InlineData(5, 2, "face3_5", 563)]
    [InlineData(77, 2, "face3_1002", 563)]
    [InlineData(77, 3, "face4_1003", 772)]
    public void A_missing_face_has_a_stand_in_of_its_size(int petId, int population, string face, float width)
    {
        foreach (var name in (string[])["PetFace1/face1_5", "PetFace1/face1_1001", "PetFace1/face_nothing", "PetLineupFace/face3_5", "PetLineupFace/face3_1002", "PetLineupFace/face4_1003"])
            Files.Add($"ArtResources/Images/{name}.png", Picture);
        var widget = new SceneObject("face").Add<TextureWidget>();
        PetFaceIcon1Loader.LoadPopulationToUITexture(widget, petId, population);
        Assert.Equal((face, width), (widget.Texture!.Name, widget.Size.X));
    }
}
