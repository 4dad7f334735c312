/*
 * Tests where ResourceLoader finds an asset: among the packaged resources, in a bundle already
 * fetched, or in one that a failed request causes to be fetched. Without Start the packaged
 * resources alone answer. The bundle tests publish a release, then call Start and Update, and step
 * the game loop until the asset has arrived. The last one follows bundles that need other bundles,
 * and how long these stay open.
 */
namespace Game.Tests.Assets;

public class ResourceLoaderTests : AssetTest
{
    [Fact]
    public void Packaged_resources_need_no_bundles_and_answer_at_once()
    {
        Files.Add("ui/a.txt", "a");
        var texts = new List<object?>();
        foreach (var path in (string?[])["ui/a", "UI/A", "ui/b", "", null])
            ResourceLoader.LoadAsync(path, asset => texts.Add(asset?.asset));
        // The callbacks have run before LoadAsync returned. Case does not matter, and an unknown,
        // empty or null path gives null, not an exception.
        Assert.Equal([ResourceLoader.Load("ui/a"), ResourceLoader.Load("ui/a"), null, null, null], texts);
        // The result replaces the list, which discards progress told earlier; a progress call
        // after the result would show up as an extra item. Found keys keep the caller's spelling.
        ResourceLoader.LoadAssetListAsync(["ui/a", "ui/b", "UI/A"], (found, missing) =>
            texts = [.. found.Keys, "-", .. missing], progress => texts.Add(progress));
        Assert.Equal(["ui/a", "UI/A", "-", "ui/b"], texts);
        Assert.True(ResourceLoader.IsAssetExist("ui/a") && !ResourceLoader.IsAssetExist("ui/b") && !ResourceLoader.IsGameResAssetExist("ui/a"));
        Assert.Empty(Directory.GetFiles(Folders.Persistent));
    }

    [Fact]
    public void A_bundle_goes_before_the_packaged_resource_save_for_interfaces()
    {
        foreach (var name in (string[])["ui/a", "Prefabs/a", "Materials/shadowmat", "ui/packaged"])
            Files.Add(name + ".txt", "packaged");
        var packer = new ReleasePacker(1);
        foreach (var name in (string[])["ui/a", "Prefabs/a", "Materials/shadowmat"])
            packer.Add("GameResources/" + name, "bundled");
        packer.Publish(Server);
        Start(1);
        Update(1);
        // The bundle has not been fetched at this point, so the packaged text fills in. It has to
        // be read before LoadText brings the bundle.
        Assert.Equal("packaged", Text("ui/a"));
        Assert.Equal("bundled", LoadText("ui/a"));
        // Prefabs/a and Materials/ShadowMat stay packaged although the release has bundles for
        // them, while ui/a has switched to its bundle.
        Assert.Equal(["bundled", "packaged", "packaged", "packaged"], ((string[])["ui/a", "Prefabs/a", "Materials/ShadowMat", "ui/packaged"]).Select(Text));
        Assert.Equal("packaged", LoadText("ui/packaged"));

        static string? Text(string path) => ResourceLoader.Load<TextAsset>(path)?.Text;
    }

    [Fact]
    public void What_was_looked_for_in_vain_comes_in_the_background()
    {
        var packer = new ReleasePacker(1);
        packer.Add("GameResources/ui/a", "a");
        packer.Publish(Server);
        Start(1);
        Update(1);
        Assert.False(ResourceLoader.IsAssetExist("ui/a"));
        // Asking with isCollectAsset still answers no, but it puts the asset down for fetching. It
        // arrives between 10 and 12 on the game clock.
        Assert.False(ResourceLoader.IsAssetExist("ui/a", isCollectAsset: true));
        StepUntil(() => ResourceLoader.IsAssetExist("ui/a"));
        Assert.InRange(GameLoop.Current.Clock.Now, 10, 12);
    }

    [Theory]
    [InlineData("ui/a")]
    [InlineData("assets/UI/A")]
    [InlineData(@"\Assets\GameResources\UI\a")]
    public void What_could_not_be_loaded_can_be_a_little_later(string name)
    {
        var packer = new ReleasePacker(1);
        packer.Add("GameResources/ui/a", "a");
        packer.Publish(Server);
        Start(1);
        Update(1);
        // The three spellings, with other case, backslashes or an "assets" prefix, must lead to
        // the same bundle. This first call fails but sets off the fetch, and the repeated calls
        // then succeed.
        Assert.Null(ResourceLoader.Load(name));
        StepUntil(() => ResourceLoader.Load(name) is not null);
    }

    [Fact]
    public void A_bundle_finds_what_it_needs_in_others()
    {
        // Box needs lid, and lid needs a bundle that the release does not have. The missing one
        // must not keep box from loading.
        var needs = new Dictionary<string, string[]>
        {
            ["gameresources/ui/box"] = ["gameresources/ui/lid"],
            ["gameresources/ui/lid"] = ["gameresources/ui/gone"],
        };
        var packer = new ReleasePacker(1);
        packer.Add("GameResources/gameresources", Pack("x.manifest", new BundleManifest(needs).ToBytes()));
        packer.Add("GameResources/ui/lid", Pack("gameresources/ui/lid.xml", """<node name="Lid"/>"""u8));
        packer.Add("GameResources/ui/box", Pack("box.xml", """<node name="Box"><use name="Lid" template="ui/lid"/></node>"""u8));
        packer.Publish(Server);
        Start(1);
        Update(1);
        // The second round shows that box and lid can be opened again after the reset has closed
        // them.
        for (var i = 0; i < 2; i++)
        {
            AssetBase? box = null;
            ResourceLoader.LoadAsync("ui/box", asset => box = asset);
            StepUntil(() => box is not null);
            Assert.Equal("Lid", box!.assetSceneObject!.Child(0).Name);
            AssetbundeMsgSyn.ResetStaticBundlesForRelogin();
            Assert.Null(Resources.Load("ui/lid"));
        }

        // What everything needs stays open for the rest of the run, with its own needs.
        AssetsConfig.Current.Index.commonObjs = ["gameresources/ui/box"];
        // Reads the common objects set just above. Only box is named there, so lid staying loaded
        // after the next reset shows that its needs are kept too.
        AssetbundleManager.Instance.DownLoadCommonAtlas();
        StepUntil(static () => Resources.Load("ui/lid") is not null);
        AssetbundeMsgSyn.ResetStaticBundlesForRelogin();
        Assert.NotNull(Resources.Load("ui/lid"));

        static byte[] Pack(string name, ReadOnlySpan<byte> content)
        {
            var writer = new BundleWriter();
            writer.Add(name, content);
            return writer.ToArray();
        }
    }
}
