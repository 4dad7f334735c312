namespace Testing;

/// <summary>Each test starts with an empty scene, and fails when the engine has logged an error it did not expect.</summary>
public abstract class SceneTest : IDisposable
{
    readonly List<string> _errors = [];
    string? _folder;
    bool _hasPackage;

    protected SceneTest()
    {
        Font.Default = TestFont.Usual;
        Log.Output = null;
        Log.Written += Remember;
    }

    /// <summary>It is noon of the same day in each run, wherever the machine stands.</summary>
    protected GameLoop Loop { get; } = new() { Clock = { Start = new(new DateTime(2020, 1, 1, 12, 0, 0, DateTimeKind.Local)) } };

    /// <summary>The errors logged so far; taking them says that they were expected.</summary>
    protected List<string> TakeErrors()
    {
        var errors = _errors.ToList();
        _errors.Clear();
        return errors;
    }

    /// <summary>An empty folder that goes away with the test.</summary>
    protected string Folder => _folder ??= Directory.CreateTempSubdirectory("engine-test-").FullName;

    /// <summary>Makes these the packaged files while the test runs.</summary>
    protected void Package(IResourceSource files)
    {
        Resources.Source = files;
        _hasPackage = true;
    }

    protected void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
            Loop.Step();
    }

    protected void StepSeconds(double seconds) => Step((int)Math.Round(seconds * GameLoop.FramesPerSecond));

    /// <summary>
    /// What the game allocates meanwhile, if it does so each time. Once it may seem to: when the runtime collects in the background, it
    /// counts as taken what this thread still had in hand.
    /// </summary>
    protected static long MemoryFor(Action frames)
    {
        var least = long.MaxValue;
        for (var i = 0; i < 3; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            frames();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }

    public virtual void Dispose()
    {
        Loop.Dispose();
        if (_hasPackage)
            Resources.Source = null;
        if (_folder is not null)
            Directory.Delete(_folder, recursive: true);
        Log.Written -= Remember;
        GC.SuppressFinalize(this);
        Assert.True(_errors.Count == 0, string.Join('\n', _errors));
    }

    void Remember(LogEntry entry)
    {
        if (entry.Kind == LogKind.Error)
            _errors.Add(entry.Text);
    }
}
