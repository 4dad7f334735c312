namespace Game.Tests.Assets;

/// <summary>A client whose assets come from a server on this machine.</summary>
public abstract class AssetTest : GameTest
{
    private protected FileServer Server { get; } = new();

    public override void Dispose()
    {
        GameLoop.Current.Dispose();
        Server.Dispose();
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>Ends the client if it runs and starts it anew, with the data folder that it has.</summary>
    protected void Start(int loadMode, bool directCheck = false)
    {
        _ = new GameLoop();
        Lifetime.Clear();
        Files["Setting/GameSettingData.json"] = System.Text.Encoding.UTF8.GetBytes($$"""
            {"loadMode":{{loadMode}},"httpPath":"{{Server.Root}}version/","resPath":"{{Server.Root}}packages/","directResourceDataCheck":{{(directCheck ? "true" : "false")}}}
            """);
        Package(Files);
        GameSetting.Setup();
    }

    /// <summary>Steps the game until something has happened that other threads work on.</summary>
    protected void StepUntil(Func<bool> condition)
    {
        for (var i = 0; i < 5000 && !condition(); i++)
        {
            GameLoop.Current.Step(0.02f);
            Thread.Sleep(1);
        }
        Assert.True(condition(), "It has not happened");
    }

    /// <summary>Runs the update of the start and gives the number of packages that it fetched.</summary>
    protected int Update(long release)
    {
        int? found = null;
        AssetbundleManager.Instance.Initialize(release, (_, packages, _, _) => found = packages);
        StepUntil(() => found is not null);
        var isFinished = found == 0;
        if (!isFinished)
            AssetbundleManager.Instance.StartLoad(null, () => isFinished = true);
        StepUntil(() => isFinished);
        AssetbundleManager.Instance.BeginGame();
        AssetbundleManager.Instance.InitializeFreeDownloader();
        return found!.Value;
    }

    protected string? LoadText(string path)
    {
        AssetBase? asset = null;
        var isAnswered = false;
        ResourceLoader.LoadAsync(path, answer => (asset, isAnswered) = (answer, true));
        StepUntil(() => isAnswered);
        return (asset?.asset as TextAsset)?.Text;
    }
}
