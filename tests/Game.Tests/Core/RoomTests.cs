using System.Text.RegularExpressions;

namespace Game.Tests.Core;

/// <summary>The folders of the client, in the order in which its README lists them.</summary>
public class RoomTests
{
    [Fact]
    public void No_room_knows_one_above_it()
    {
        var client = AppContext.BaseDirectory;
        while (!Directory.Exists(Path.Combine(client, "src")))
            client = Path.GetDirectoryName(client) ?? throw new DirectoryNotFoundException("The sources");
        client = Path.Combine(client, "src", "Game");
        var rooms = File.ReadLines(Path.Combine(client, "README.md")).Where(static line => line.StartsWith("| `", StringComparison.Ordinal))
            .SelectMany(static line => Regex.Matches(line.Split('|')[1], @"\w+")).Select(static name => name.Value).ToList();
        var upwards = from room in rooms
                      from file in Directory.EnumerateFiles(Path.Combine(client, room), "*.cs", SearchOption.AllDirectories)
                      from known in Regex.Matches(File.ReadAllText(file), @"\bGame\.([A-Z]\w+)")
                      where rooms.IndexOf(known.Groups[1].Value) > rooms.IndexOf(room)
                      select $"{Path.GetRelativePath(client, file)}: {known}";
        Assert.Equal("App", rooms[^1]);
        Assert.Empty(upwards);
    }
}
