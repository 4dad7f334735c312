namespace Testing;

/// <summary>Gives all tests the game's font, as the content build packaged it.</summary>
public static class TestFont
{
    public static string Path { get; } = Directory.EnumerateFiles(System.IO.Path.Combine(Folders.Content, "Resources", "Fonts"), "Default.tt?").Single();

    public static Font Usual { get; } = Font.Read(File.ReadAllBytes(Path), "Default");

}
