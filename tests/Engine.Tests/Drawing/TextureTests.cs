/*
 * Checks that textures know their size when there is no window to upload them to, and that a file
 * shorter than its header claims is refused. Without a window the Id stays 0.
 */
using System.Buffers.Binary;

namespace Engine.Tests.Drawing;

public class TextureTests : SceneTest
{
    const string Png = "iVBORw0KGgoAAAANSUhEUgAAAAMAAAACCAIAAAASFvFNAAAAC0lEQVR4nGNgwAoAABoAAXRnWfAAAAAASUVORK5CYII=";

    [Fact]
    public void A_picture_has_its_size_without_a_window()
    {
        var texture = Texture.FromPicture(Convert.FromBase64String(Png));
        Assert.Equal((3, 2, 0u), (texture.Width, texture.Height, texture.Id));
        texture.Free();
        Assert.True(texture.IsFreed);
    }

    [Fact]
    public void Half_floats_come_from_a_file_that_is_as_long_as_it_says()
    {
        // The file is 148 bytes of header and 4 × 2 pixels of 8 bytes, 212 in all.
        var file = new byte[148 + 4 * 2 * 8];
        "DDS "u8.CopyTo(file);
        "DX10"u8.CopyTo(file.AsSpan(84));
        foreach (var (place, number) in new[] { (12, 2), (16, 4), (128, 10) })
            BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(place), number);
        Assert.Equal((4, 2), (Texture.FromPicture(file).Width, Texture.FromPicture(file).Height));
        // One pixel is cut off the end, so the data no longer fills the stated size.
        Assert.Throws<InvalidDataException>(() => Texture.FromPicture(file[..^8], "map"));
    }

    [Fact]
    public void The_screen_can_be_copied_without_a_window() =>
        Assert.Equal((1280, 720), (Texture.OfScreen().Width, Texture.OfScreen().Height));
}
