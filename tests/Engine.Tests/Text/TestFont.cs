using System.Runtime.CompilerServices;

namespace Engine.Tests;

/// <summary>Gives all tests the game's font: as the content build packaged it, or else as the system has it.</summary>
static class TestFont
{
    const string SystemFonts = "/usr/share/fonts", FileName = "LXGWWenKai-Bold.ttf";

    public static string Path { get; } = Find();

    public static Font Usual { get; } = Font.Read(File.ReadAllBytes(Path), "Default");

    [ModuleInitializer]
    internal static void UseEverywhere() => Font.Default = Usual;

    static string Find()
    {
        var packaged = System.IO.Path.Combine(Folders.Content, "Resources", "Fonts", "Default.ttf");
        return File.Exists(packaged) ? packaged
            : Directory.EnumerateFiles(SystemFonts, FileName, SearchOption.AllDirectories).First();
    }
}
