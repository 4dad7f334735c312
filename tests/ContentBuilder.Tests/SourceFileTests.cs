/*
 * Checks that a mistake in a source file stops the whole build with a message that leads to it.
 * Each case writes one faulty file into an empty temporary folder, runs the build on that folder
 * and compares the start of the message.
 */
namespace ContentBuilder.Tests;

public sealed class SourceFileTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Theory]
    [InlineData("art/Signs/red.svg", "<svg>\n<path>\n</svg>", "red.svg(3): ")]
    [InlineData("art/Signs/red.svg", "<svg xmlns=\"http://www.w3.org/2000/svg\">\n<use href=\"../parts.svg#dot\"/>\n</svg>", "red.svg(2): there is no ../parts.svg")]
    [InlineData("battles/cameras.json", "{\n\"bodies\": [1;2]\n}", "cameras.json(2): ")]
    [InlineData("battles/cameras.json", "{\n\"bodies\": [1, 2, 3]\n}", "cameras.json(3): ")]
    [InlineData("sounds/rain.score", "tempo 60\ntakes two\nzither 1: 1", "rain.score(2): ")]
    public void A_slip_ends_the_build_with_its_file_and_line(string file, string text, string message)
    {
        var path = Path.Combine(_folder, file);
        // The file names contain folders, which WriteAllText does not create.
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
        // The output lies inside the temporary folder, so Dispose removes it together with the
        // sources.
        var build = new ContentBuild(new ContentFolders(_folder, Path.Combine(_folder, "output")));
        Assert.StartsWith(message, Assert.Throws<InvalidDataException>(() => build.Run()).Message, StringComparison.Ordinal);
    }
}
