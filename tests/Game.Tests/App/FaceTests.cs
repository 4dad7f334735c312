/*
 * Has a client process paint the dialogue faces anew and compares each with the kept picture of
 * the same name. Those that differ too much are listed in the failure, with the folder to copy
 * them from.
 */
using Raylib_cs;

namespace Game.Tests.App;

/// <summary>
/// Tests in one xUnit collection don't run at the same time.
/// </summary>
[Collection("Faces")]
public class FaceTests
{
    /// <summary>The root mean square of all colours. Another graphics driver makes 0.004, and a skirt of another shade 0.014.</summary>
    const double MostDifference = 0.008;

    [Fact]
    [Trait("Category", "Window")]
    public void Faces_beside_words_show_the_figures_as_they_are()
    {
        var (kept, painted) = (Path.Combine(Folders.Content, "Resources/ArtResources/Images/DialogueFace"), Client.Pictures("faces"));
        List<string> files = [.. Directory.GetFiles(kept).Select(static file => Path.GetFileName(file)).Order()];
        Assert.NotEmpty(files);
        // Null means that the painting succeeded. The program gets the bare names, without the
        // ending.
        Assert.Null(Client.RunProgram("Game.Tests.dll", TimeSpan.FromMinutes(3), ["faces", painted, .. files.Select(static file => file.Replace("_face1.png", ""))]));
        var stale = files.Where(file => Difference(Path.Combine(kept, file), Path.Combine(painted, file)) > MostDifference);
        Assert.True(!stale.Any(), $"Copy {string.Join(", ", stale)} from {painted} to content/Resources/ArtResources/Images/DialogueFace: the figures look like that now.");
    }

    static double Difference(string one, string other)
    {
        var (first, second) = (Pixels(one), Pixels(other));
        // If all bytes differ by 2 the result is 2 / 255 = 0.0078, which passes; by 3 it is
        // 0.0118, which doesn't.
        return Math.Sqrt(first.Zip(second, static (a, b) => Math.Pow((a - b) / 255.0, 2)).Average());
    }

    /// <summary>Where a picture is clear its colours don't count.</summary>
    static unsafe byte[] Pixels(string file)
    {
        // Four bytes a pixel come first, as the length below counts on them. The copy is made
        // before unloading frees the memory.
        var picture = Raylib.LoadImage(file);
        Raylib.ImageFormat(ref picture, PixelFormat.UncompressedR8G8B8A8);
        Raylib.ImageAlphaPremultiply(ref picture);
        var pixels = new ReadOnlySpan<byte>(picture.Data, picture.Width * picture.Height * 4).ToArray();
        Raylib.UnloadImage(picture);
        return pixels;
    }
}
