/*
 * Starts the game from packaged bundles and a test server, and steps it until the login or an
 * error window appears. Boot does a whole start and can be called repeatedly in one test, which is
 * how the second starts after a finished, a stopped and a failed one are played. What is packaged
 * or published has to be in its folder or on the server before the step that reads it.
 */
using Game.App;
using Game.Tests.Assets;

namespace Game.Tests.App;

/// <summary>The start of a build whose assets are bundles.</summary>
public class StartTests : AssetTest
{
    const int Remote = 1, Full = 2, Experience = 3;

    [Fact]
    public void Bundles_are_copied_and_updated_before_the_login_appears()
    {
        // Release 1 has twelve old bundles; release 2 below differs in a3 alone, which has new
        // content and version 2.
        var packaged = new ReleasePacker(1);
        for (var i = 0; i < 12; i++)
            packaged.Add($"GameResources/ui/a{i}", ReleasePacker.Bundle("a", "old"), isEp: 1);
        // The index travels as one more file beside the bundles it describes.
        foreach (var (path, bundle) in packaged.Bundles.Append(new("ResourceData.bytes", packaged.Index())))
            SafeFile.Replace(Path.Combine(Folders.Packaged, path), bundle);
        var release = new ReleasePacker(2);
        for (var i = 0; i < 12; i++)
            release.Add($"GameResources/ui/a{i}", i == 3 ? "new" : "old", version: i == 3 ? 2 : 1);
        release.Publish(Server);

        Boot();
        Assert.False(OriginMain.IsStartupResourceReady());
        var texts = new HashSet<string>();
        // The label changes while the start goes on, so its texts are gathered at each check and
        // compared as a set afterwards.
        StepUntil(() =>
        {
            if (SceneObject.FindAny<OriginMain>() is { } screen)
                texts.Add(screen.updateMessageLabel.Text);
            return SceneObject.FindAny<Login>() is not null;
        });
        Assert.True(OriginMain.IsStartupResourceReady());
        Assert.Superset(new HashSet<string> { "正在准备游戏，不会消耗流量 ", "正在下载资源，请稍候 " }, texts);
        Assert.Equal(["old", "new"], new[] { "ui/a2", "ui/a3" }.Select(LoadText));

        Boot();
        StepUntil(() => SceneObject.FindAny<Login>() is not null);
        // One bundle request fits the one bundle that differs; asked after the second start, so
        // that a repeated download would show.
        Assert.Single(Server.Requests, request => request.EndsWith(".ondrix"));
    }

    [Fact]
    public void A_copy_that_was_cut_off_goes_on_at_the_next_start()
    {
        var packer = new ReleasePacker(1);
        for (var i = 0; i < 5; i++)
            packer.Add($"GameResources/ui/a{i}", "a");
        packer.Publish(Server);
        foreach (var (path, bundle) in packer.Bundles.Append(new("ResourceData.bytes", packer.Index())))
            SafeFile.Replace(Path.Combine(Folders.Packaged, path), bundle);

        Boot(Full);
        // Halts in the middle: the copy has begun, and the missing marker below proves that it
        // hasn't ended.
        StepUntil(() => SceneObject.FindAny<BackgroundCopyLine>()?.label.Text == "资源准备中... 40%");
        LocalAssetbundleDownLoader.PauseBackgroundCopyForWorldScene();
        Assert.False(LocalAssetbundleDownLoader.HasBackgroundCopyCompleteMarker());

        Boot(Full);
        Assert.False(GameSetting.IsUpdateLocalPackage);
        StepUntil(LocalAssetbundleDownLoader.HasBackgroundCopyCompleteMarker);
        Assert.All(packer.Bundles.Keys, path => Assert.True(File.Exists(Path.Combine(Folders.Persistent, path))));

        Boot(Full);
        StepUntil(() => SceneObject.FindAny<Login>() is not null);
        // With the marker written, a third start has no progress to tell.
        Assert.Equal("", LocalAssetbundleDownLoader.GetBackgroundCopyProgressText());
    }

    [Fact]
    public void A_start_without_a_server_can_be_tried_again_and_damaged_tips_do_not_stop_it()
    {
        // Nothing is published yet, and the tips are XML whose elements are left open.
        Boot(Remote, tips: "<tips><tip>");
        StepUntil(() => SceneObject.FindAny<WindowView>() is not null);
        Assert.Null(SceneObject.FindAny<Login>());
        Assert.Contains(TakeErrors(), error => error.Contains("资源下载提示启动失败"));

        // Published before the click, because the click is what starts the next try. The label
        // lies inside the button, hence its parent.
        new ReleasePacker(1).Publish(Server);
        GameLoop.Current.Click(SceneObject.FindAny<WindowView>()!.okLabel.Node.Parent!);
        StepUntil(() => SceneObject.FindAny<Login>() is not null);
    }

    void Boot(int loadMode = Experience, string? tips = null)
    {
        Start(loadMode);
        var screens = new FolderSource(Path.Combine(Folders.Content, "Resources"));
        // Art stays out except paths with sound_UI, and so does the game setting.
        foreach (var file in screens.Files)
            if ((!file.StartsWith("ArtResources/") || file.Contains("sound_UI")) && !file.StartsWith("Setting/GameSetting"))
                Files[file] = screens.Read(file);
        // Replaces the file just copied, so it must follow the loop and precede Package.
        if (tips is not null)
            Files["Setting/LoadingTipsData.txt"] = System.Text.Encoding.UTF8.GetBytes(tips);
        Package(Files);
        InterfaceStage.Build();
        GameFeatures.Start();
        OriginMain.Begin();
    }
}
