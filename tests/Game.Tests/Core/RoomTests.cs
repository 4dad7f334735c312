/*
 * Reads the client's sources as text and checks that no folder mentions one listed after it in the
 * README. Upwards does this twice: for the rooms under Game, then for the features under
 * Game.Features.
 */
using System.Text.RegularExpressions;

namespace Game.Tests.Core;

/// <summary>The folders of the client, in the order in which its README lists them.</summary>
public class RoomTests
{
    [Fact]
    public void No_room_knows_one_above_it()
    {
        // Climbs from the test's output folder to the first one holding "src"; above the root
        // GetDirectoryName gives null, which ends the search with an exception.
        var client = AppContext.BaseDirectory;
        while (!Directory.Exists(Path.Combine(client, "src")))
            client = Path.GetDirectoryName(client) ?? throw new DirectoryNotFoundException("The sources");
        client = Path.Combine(client, "src", "Game");
        // The text before a row's first bar is part 0, so part 1 is the first cell, which may name
        // several rooms.
        var rooms = File.ReadLines(Path.Combine(client, "README.md")).Where(static line => line.StartsWith("| `", StringComparison.Ordinal))
            .SelectMany(static line => Regex.Matches(line.Split('|')[1], @"\w+")).Select(static name => name.Value).ToList();
        Assert.Equal("App", rooms[^1]);
        Assert.Empty(Upwards(client, "Game", rooms));
        var features = File.ReadLines(Path.Combine(client, "README.md")).Where(static line => line.StartsWith("A feature, too, knows only those before it", StringComparison.Ordinal))
            .SelectMany(static line => Regex.Matches(line, @"(?<=`)\w+(?=`)")).Select(static name => name.Value).ToList();
        client = Path.Combine(client, "Features");
        Assert.Equal(Directory.GetDirectories(client).Select(Path.GetFileName).Order(StringComparer.Ordinal), features.Order(StringComparer.Ordinal));
        Assert.Empty(Upwards(client, @"Game\.Features", features));
    }

    /// <summary>
    /// The name is part of a pattern, hence the escaped dot in the second call. Names not in the
    /// list have index -1 and are never reported.
    /// </summary>
    static IEnumerable<string> Upwards(string folder, string name, List<string> rooms) =>
        from room in rooms
        from file in Directory.EnumerateFiles(Path.Combine(folder, room), "*.cs", SearchOption.AllDirectories)
        from known in Regex.Matches(File.ReadAllText(file), $@"\b{name}\.([A-Z]\w+)")
        where rooms.IndexOf(known.Groups[1].Value) > rooms.IndexOf(room)
        select $"{Path.GetRelativePath(folder, file)}: {known}";
}
