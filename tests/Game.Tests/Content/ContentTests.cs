/*
 * Checks the packaged XML files and stories as the program itself reads them, through the static
 * Resources.Source. Each test first sets that property to null, after which reading it yields the
 * packaged source again. The test that puts its own Packaged source there sets null once more in a
 * finally block, so that later tests don't read through the filter.
 */
using System.Xml.Linq;
using Game.Tests.App;
using PracticeServer;
using Protocol.Stories;

namespace Game.Tests.Content;

public class ContentTests
{
    /// <summary>Screens, templates and styles, with all their mistakes in one message.</summary>
    [Fact]
    public void Every_packaged_file_can_be_loaded()
    {
        ComponentTypes.Add(typeof(GameInfo).Assembly);
        Resources.Source = null;
        var files = Resources.Source.Files.Where(file => file.EndsWith(".xml", StringComparison.Ordinal)).ToList();
        var mistakes = new List<string>();
        // Mistakes are collected from the log, so a file that merely logs an error doesn't keep
        // the rest from being tried. Log.Written is static and would hold on to Take after the
        // test, hence the finally block.
        Log.Written += Take;
        try
        {
            // Load wants the name without its ending: "Prefabs/X.xml" is asked for as "Prefabs/X".
            foreach (var file in files)
                Resources.Load(Path.ChangeExtension(file, null));
        }
        finally
        {
            Log.Written -= Take;
        }
        // With no files there would be no mistakes either, and the test would pass without having
        // loaded anything.
        Assert.NotEmpty(files);
        Assert.True(mistakes.Count == 0, string.Join('\n', mistakes));

        void Take(LogEntry entry)
        {
            if (entry.Kind == LogKind.Error)
                mistakes.Add(entry.Text);
        }
    }

    /// <summary>A build may have all else as bundles, which nobody opens while a screen is made.</summary>
    [Fact]
    public void Screens_are_made_of_templates_that_come_with_the_program()
    {
        Resources.Source = null;
        var source = Resources.Source;
        // Looks at template attributes at every depth of a screen, and only at how their paths
        // begin. What is left over reads "file: template", so a failure names both.
        Assert.Empty(source.Files.Where(static file => file.StartsWith("Prefabs/", StringComparison.Ordinal) && file.EndsWith(".xml", StringComparison.Ordinal))
            .SelectMany(file => XDocument.Load(new MemoryStream(source.Read(file))).Descendants().Attributes("template")
                .Where(static template => !template.Value.StartsWith("Prefabs/", StringComparison.Ordinal)).Select(template => $"{file}: {template.Value}")));
    }

    [Fact]
    public void Screens_open_without_what_a_build_may_bring_later()
    {
        ComponentTypes.Add(typeof(GameInfo).Assembly);
        Resources.Source = null;
        // The wrapper keeps the source it was given, so its reads don't come back to itself once
        // it has become Resources.Source.
        var packaged = new Packaged(Resources.Source);
        Resources.Source = packaged;
        try
        {
            var screens = packaged.Files.Where(static file => file.StartsWith("Prefabs/", StringComparison.Ordinal) && file.EndsWith(".xml", StringComparison.Ordinal));
            // A null result is what counts as a screen that can't be opened.
            Assert.DoesNotContain(screens, static file => Resources.Load(Path.ChangeExtension(file, null)) is null);
        }
        finally
        {
            Resources.Source = null;
        }
    }

    /// <summary>Anybody's collar would be mirrored on the other side.</summary>
    [Fact]
    public void People_in_stories_speak_on_the_side_for_which_their_faces_are_painted()
    {
        Resources.Source = null;
        // A line's style is "boy" for the player and otherwise comes from the Npc table, null if
        // the npc is unknown. Lines whose style has no "_face1" picture drop out. Position 1 is
        // the right side, so a style in PicturedFaces.OnTheRight must stand at 1 and any other at
        // 0.
        var lines = Resources.Source.Files.Where(static file => file.StartsWith("ConfigFiles/Story/", StringComparison.Ordinal))
            .SelectMany(static file => ((SceneStoryInfo)NoxGameStorySerializer.Deserialize(new MemoryStream(Resources.Source.Read(file)), typeof(SceneStoryInfo))).insts)
            .OfType<NpcDialogueInst>().Where(static line => line.avatarPos is 0 or 1)
            .Select(static line => (Style: line.npcId == NpcStoryInst.PLAYER_ID ? "boy" : Tables.Sample.Find<Npc>(line.npcId)?.style, IsRight: line.avatarPos == 1))
            .Where(static line => Resources.Exists($"ArtResources/Images/DialogueFace/{line.Style}_face1")).ToList();
        Assert.NotEmpty(lines);
        Assert.All(lines, static line => Assert.Equal(PicturedFaces.OnTheRight.Contains(line.Style), line.IsRight));
    }

    /// <summary>
    /// The list is filtered once, when the wrapper is made; Read passes names on unchanged.
    /// </summary>
    sealed class Packaged(IResourceSource all) : IResourceSource
    {
        public IEnumerable<string> Files { get; } = [.. all.Files.Where(static file => !file.StartsWith("ArtResources/", StringComparison.Ordinal))];

        public byte[] Read(string file) => all.Read(file);
    }
}
