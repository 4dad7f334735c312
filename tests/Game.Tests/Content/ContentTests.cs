using System.Xml.Linq;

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
        Log.Written += Take;
        try
        {
            foreach (var file in files)
                Resources.Load(Path.ChangeExtension(file, null));
        }
        finally
        {
            Log.Written -= Take;
        }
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
        Assert.Empty(source.Files.Where(static file => file.StartsWith("Prefabs/", StringComparison.Ordinal) && file.EndsWith(".xml", StringComparison.Ordinal))
            .SelectMany(file => XDocument.Load(new MemoryStream(source.Read(file))).Descendants().Attributes("template")
                .Where(static template => !template.Value.StartsWith("Prefabs/", StringComparison.Ordinal)).Select(template => $"{file}: {template.Value}")));
    }

    [Fact]
    public void Screens_open_without_what_a_build_may_bring_later()
    {
        ComponentTypes.Add(typeof(GameInfo).Assembly);
        Resources.Source = null;
        var packaged = new Packaged(Resources.Source);
        Resources.Source = packaged;
        try
        {
            var screens = packaged.Files.Where(static file => file.StartsWith("Prefabs/", StringComparison.Ordinal) && file.EndsWith(".xml", StringComparison.Ordinal));
            Assert.DoesNotContain(screens, static file => Resources.Load(Path.ChangeExtension(file, null)) is null);
        }
        finally
        {
            Resources.Source = null;
        }
    }

    sealed class Packaged(IResourceSource all) : IResourceSource
    {
        public IEnumerable<string> Files { get; } = [.. all.Files.Where(static file => !file.StartsWith("ArtResources/", StringComparison.Ordinal))];

        public byte[] Read(string file) => all.Read(file);
    }
}
