using Game.App;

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
}
