/*
 * Checks the path from a published release to a loaded asset, against a test server that records
 * what is asked of it. A release is packed and published, Start begins a run in one of the load
 * modes, Update brings the index and returns how many packages had to be fetched, and LoadText
 * reads an asset, fetching it first where needed. Calling Start again stands for the next launch,
 * with the persistent folder kept from the run before. The recorded requests show what was
 * downloaded, and damaged files, cut connections and blocked paths show what survives a failure.
 */
using System.Text;
using Protocol.Gateway;

namespace Game.Tests.Assets;

public class UpdateTests : AssetTest
{
    /// <summary>
    /// In Remote mode an update fetches no packages and a changed asset comes when it is loaded. In
    /// Experience mode the update itself fetches the changed assets that are already held.
    /// </summary>
    const int Remote = 1, Experience = 3;

    /// <summary>
    /// The last letter names the package, so ui/a travels in pack-a and models/d in pack-d, and the
    /// requests tell which asset was fetched.
    /// </summary>
    static readonly string[] Names = ["ui/a", "ui/b", "ui/c", "models/d"];

    /// <summary>A release whose assets hold the number of the release that they last changed in.</summary>
    ReleasePacker Publish(long release, params string[] changed)
    {
        var packer = new ReleasePacker(release);
        foreach (var name in Names)
            packer.Add("GameResources/" + name, $"{name} {(changed.Contains(name) ? release : 1)}", "pack-" + name[^1], changed.Contains(name) ? release : 1);
        packer.Publish(Server);
        return packer;
    }

    [Fact]
    public void A_fresh_install_fetches_what_it_needs_when_it_needs_it()
    {
        var packer = new ReleasePacker(1);
        var shared = packer.Add("GameResources/ui/a", "a", "ui");
        packer.Add("GameResources/ui/b", "b", "ui");
        packer.AddArea(section: 5, "1001", shared, packer.Add("GameResources/models/c", "c", "models"));
        packer.Publish(Server);
        Start(Remote);
        // No package is fetched yet; the next check shows that the index was the one thing asked
        // for.
        Assert.Equal(0, Update(1));
        Assert.Equal(["version/ResourceData.bytes"], Server.Requests);
        Server.Requests.Clear();

        var areas = MapAreasDataController.Instance;
        var isChecked = false;
        areas.Check(true, () => isChecked = true);
        StepUntil(() => isChecked);
        areas.GetUnFinishAssetsNumFormScene("1001", out var count, out var size);
        // The area needs the shared asset a and the asset c; b is in the release but not in the
        // area.
        Assert.Equal((2, false), (count, areas.IsAreaComplete("1001")));
        Assert.True(size > 0);

        var texts = new List<string?>();
        // Three of the loads are sent before any answer: a twice, under different spellings, and
        // b. Upper case, backslashes, prefix and extension must all lead to the same asset.
        foreach (var name in (string[])["UI/A", "ui/b", "assets\\GameResources\\ui\\a.bundle", "nowhere"])
            ResourceLoader.LoadAsync(name, asset => texts.Add((asset?.asset as TextAsset)?.Text));
        StepUntil(() => texts.Count == 4);
        // Answers may come in another order, so they are sorted, and null, for the unknown name,
        // sorts first. One request serves a and b, since they share a package.
        Assert.Equal([null, "a", "a", "b"], texts.Order());
        Assert.Equal(["packages/ui/1.ondrix"], Server.Requests);
        Assert.Equal("a", Assert.IsType<TextAsset>(ResourceLoader.Load("ui/a")).Text);

        var (progress, isFinished) = (new List<int>(), false);
        AssetbundleManager.Instance.DownLoadAssets(
            areas.GetUnFinishAssetsRefIdFormScene("1001").Select(asset => asset.refId), progress.Add, () => isFinished = true);
        StepUntil(() => isFinished);
        // The asset a has been held since the loads above, so one package is left, and progress
        // goes from 0 straight to 100.
        Assert.Equal([0, 100], progress);
        Assert.True(areas.IsAreaComplete("1001"));

        // The version is the one already held, so the second run asks for nothing, not even the
        // index, and the list of requests stays as it was.
        Start(Remote);
        Assert.Equal(0, Update(1));
        Assert.Equal("c", LoadText("models/c"));
        Assert.Equal(["packages/ui/1.ondrix", "packages/models/1.ondrix"], Server.Requests);
    }

    [Theory]
    [InlineData(Remote)]
    [InlineData(Experience)]
    public void An_update_brings_the_three_assets_that_changed(int loadMode)
    {
        Publish(1);
        Start(loadMode);
        Update(1);
        foreach (var name in Names)
            Assert.Equal(name + " 1", LoadText(name));
        Publish(2, "ui/a", "ui/c", "models/d");
        Server.Requests.Clear();
        Start(loadMode);
        Assert.Equal(loadMode == Remote ? 0 : 3, Update(2));
        Assert.Equal(["ui/a 2", "ui/b 1", "ui/c 2", "models/d 2"], Names.Select(LoadText));
        // The index and three packages, in both modes. ui/b has not changed and is not fetched
        // again.
        Assert.Equal(4, Server.Requests.Count);
        Assert.Equal(2, AssetsConfig.Current.Index.version);
    }

    [Fact]
    public void A_download_that_is_cut_off_goes_on_in_the_same_run_and_in_the_next()
    {
        Publish(1);
        Start(Experience);
        Update(1);
        foreach (var name in Names)
            LoadText(name);
        Publish(2, Names);
        // pack-d is the package that can't be had in this run, so the load must stay unfinished
        // while the other three arrive.
        Server.Overload = "packages/pack-d/1.ondrix";
        Start(Experience);
        // Set after Start, so that the two cuts fall on this run's downloads, which must carry on
        // by themselves.
        Server.Cuts = 2;
        var packages = 0;
        AssetbundleManager.Instance.Initialize(2, (_, count, _, _) => packages = count);
        StepUntil(() => packages == 4);
        AssetbundleManager.Instance.StartLoad(null, () => Assert.Fail("It can't have ended"));
        // Three assets are noted at version 2 while the run as a whole is incomplete. The next run
        // relies on these notes.
        StepUntil(() => AssetsConfig.Current.Index.localAssetDic.Values.Count(asset => asset.version == 2) == 3);

        Server.Overload = null;
        Server.Requests.Clear();
        Start(Experience);
        // One package is left, as the three finished ones were noted before the first run was
        // given up.
        Assert.Equal(1, Update(2));
        // The last attempt of the run before may still be under way.
        Assert.Equal(["packages/pack-d/1.ondrix", "version/ResourceData.bytes"], Server.Requests.Distinct().Order());
        Assert.Equal("models/d 2", LoadText("models/d"));
    }

    [Fact]
    public void Of_an_asset_that_a_release_names_twice_the_first_entry_counts()
    {
        var packer = new ReleasePacker(1);
        var bundle = ReleasePacker.Bundle("a", "a");
        packer.Add("GameResources/ui/a", bundle, "first");
        // The same asset path again, in another package. The requests below show that only "first"
        // is fetched.
        packer.Add("GameResources/ui/a", bundle, "second", isCommon: true);
        packer.Publish(Server);
        Start(Remote);
        Update(1);
        Assert.Equal("a", LoadText("ui/a"));
        Assert.Equal(["version/ResourceData.bytes", "packages/first/1.ondrix"], Server.Requests);
    }

    /// <summary>
    /// A table that can be read replaces the old one and names one asset for section 5. The other
    /// cases bring no usable table, so the two assets of release 1 remain.
    /// </summary>
    [Theory]
    [InlineData("""{"areas":[{"section":5,"assets":{"1":["1"]}}],"assets":[],"effs":[],"audios":""}""", 1)]
    [InlineData("[]", 2)]
    [InlineData("null", 2)]
    [InlineData("", 2)]
    public void A_release_may_leave_its_areas_empty(string table, int assets)
    {
        var packer = new ReleasePacker(1);
        packer.AddArea(section: 5, "1001", packer.Add("GameResources/ui/a", "a"), packer.Add("GameResources/ui/b", "b"));
        packer.Publish(Server);
        Start(Remote);
        Update(1);

        var next = ResourceData.Read(new ReleasePacker(2).Index())!;
        // The packer has no way to write such tables, so the finished index is taken apart, given
        // the raw one and put together again.
        Server.Files["version/ResourceData.bytes"] = (next with { Areas = table == "" ? [] : Zlib.Compress(Encoding.UTF8.GetBytes(table)) }).Assemble();
        Start(Remote);
        Update(2);
        // Without a new table that of the last release stays.
        Assert.Equal((2, assets), (AssetsConfig.Current.Index.version, MapAreasDataController.Instance.GetTotalAssetsNunmberFromSection(5)));
    }

    [Fact]
    public void A_damaged_package_is_fetched_again_at_the_next_start()
    {
        Publish(1);
        Start(Experience);
        Update(1);
        foreach (var name in Names)
            LoadText(name);
        Publish(2, "ui/a", "ui/b");
        var sound = Server.Files["packages/pack-a/1.ondrix"];
        // Two kinds of damage: one package keeps its length but ends in zeros, the other is far
        // too short.
        Server.Files["packages/pack-a/1.ondrix"] = [.. sound[..^20], .. new byte[20]];
        Server.Files["packages/pack-b/1.ondrix"] = [1, 2, 3];
        Start(Experience);
        Assert.Equal(2, Update(2));
        // The old bundles must still load, so a new one may take their place only after it has
        // proved sound.
        Assert.Equal(["ui/a 1", "ui/b 1"], Names[..2].Select(LoadText));
        Assert.NotEmpty(TakeErrors());

        // Publishing again puts sound packages on the server. The count of 2 below shows that the
        // failed ones were not noted as fetched.
        Publish(2, "ui/a", "ui/b");
        Start(Experience);
        Assert.Equal(2, Update(2));
        Assert.Equal(["ui/a 2", "ui/b 2"], Names[..2].Select(LoadText));
    }

    [Fact]
    public void A_bundle_that_is_damaged_on_the_disk_is_fetched_again_at_the_next_start()
    {
        Publish(1);
        Start(Remote);
        Update(1);
        Assert.Equal("ui/a 1", LoadText("ui/a"));
        var file = Path.Combine(Folders.Persistent, "gameresources/ui/a.bundle");
        // Another program only looks at it.
        using (File.Open(file, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
            Assert.Null(LoadText("ui/a"));
        // The file itself is sound, so a lock held by another program must be taken as a passing
        // failure and not lead to the bundle being given up.
        Assert.Equal("ui/a 1", LoadText("ui/a"));

        // The beginning stays as it was and the rest becomes zeros, so the damage shows only once
        // the content is read.
        File.WriteAllBytes(file, [.. File.ReadAllBytes(file)[..8], .. new byte[40]]);
        Assert.Null(LoadText("ui/a"));
        // One error comes from the locked file and one from the damaged file.
        Assert.Equal(2, TakeErrors().Count);
        Start(Remote);
        Update(long.MaxValue);
        Assert.Equal("ui/a 1", LoadText("ui/a"));
    }

    [Fact]
    public void A_bundle_that_can_not_be_written_is_told_and_not_taken_for_held()
    {
        Publish(1);
        Start(Experience);
        Update(1);
        LoadText("ui/a");
        LoadText("ui/b");
        Publish(2, "ui/a", "ui/b");
        Start(Experience);
        var told = new List<string>();
        ErrorManager.ShowErrorTipsAndQuit = (text, _) => told.Add(text);
        var file = Path.Combine(Folders.Persistent, "gameresources/ui/a.bundle");
        var packages = 0;
        AssetbundleManager.Instance.Initialize(2, (_, count, _, _) => packages = count);
        StepUntil(() => packages == 2);
        // The bundle gives way to a folder of the same name with something in it, which can't be
        // overwritten by a file. This waits until Initialize has counted both packages, so the
        // plan is made while the old file is there.
        File.Delete(file);
        Directory.CreateDirectory(file + "/in the way");
        var isFinished = false;
        AssetbundleManager.Instance.StartLoad(null, () => isFinished = true);
        StepUntil(() => isFinished && told.Count > 0);
        Assert.Equal(["文件读写错误。。。"], told);
        // The failed asset stays at version 1 and the other one moves on to 2. The index keeps
        // version 1, since the release hasn't been taken over completely.
        Assert.Equal((1, 2, 1), (Version("ui/a"), Version("ui/b"), AssetsConfig.Current.Index.version));
        TakeErrors();

        static long Version(string name) => AssetsConfig.Current.Index.localAssetDic["GameResources/" + name].version;
    }

    [Fact]
    public void No_name_of_the_index_leads_out_of_the_download_folder()
    {
        var packer = new ReleasePacker(1);
        // The name climbs two folders up. The download must still come to its end and the sound
        // asset beside it must load, while nothing named stolen appears anywhere below Folder.
        var refId = packer.Add("GameResources/../../stolen", "x");
        packer.Add("GameResources/ui/a", "a");
        packer.Publish(Server);
        Start(Remote);
        Update(1);
        var isFinished = false;
        AssetbundleManager.Instance.DownLoadAssets([refId], null, () => isFinished = true);
        StepUntil(() => isFinished);
        Assert.Equal("a", LoadText("ui/a"));
        Assert.Null(LoadText("../../stolen"));
        Assert.Empty(Directory.GetFiles(Folder, "stolen*", SearchOption.AllDirectories));
        Assert.NotEmpty(TakeErrors());
    }

    [Fact]
    public void Clearing_the_cache_spares_the_files_of_others_and_the_next_start_begins_anew()
    {
        Publish(1);
        Start(Remote);
        Update(1);
        LoadText("ui/a");
        // This file belongs to somebody else but lies in the folder that is to be cleared.
        File.WriteAllText(Path.Combine(Folders.Persistent, "report"), "mine");
        AssetbundleManager.Instance.CleanCache();
        // The running session goes on working after the cache is cleared, and can still load an
        // asset it had not loaded before.
        Assert.Equal("ui/b 1", LoadText("ui/b"));
        Server.Requests.Clear();
        Start(Remote);
        // By the next start everything of the assets at the top of the folder has gone, the local
        // index included. That is why the index is requested again below.
        Assert.Equal(["report"], Directory.GetFiles(Folders.Persistent).Select(Path.GetFileName));
        Update(1);
        Assert.Equal("ui/b 1", LoadText("ui/b"));
        Assert.Equal(["version/ResourceData.bytes", "packages/pack-b/1.ondrix"], Server.Requests);
    }

    [Fact]
    public void An_index_that_can_not_be_read_is_told_and_a_damaged_local_one_starts_anew()
    {
        Publish(1);
        Start(Remote);
        // Written after Start and before Update, so that the update is what meets the damaged
        // local index. It costs one error and the assets still load.
        File.WriteAllText(Path.Combine(Folders.Persistent, "ResourceVersionData.bytes"), "damaged");
        Update(1);
        Assert.Equal("ui/a 1", LoadText("ui/a"));
        Assert.Contains("File Read Error", Assert.Single(TakeErrors()));

        Server.Files["version/ResourceData.bytes"] = [1, 2, 3];
        Start(Remote);
        var told = new List<string>();
        ErrorManager.ShowErrorTipsAndQuit = (text, _) => told.Add(text);
        // Without a readable index there is nothing to count, so the callback must stay silent and
        // the player is told instead.
        AssetbundleManager.Instance.Initialize(2, (_, _, _, _) => Assert.Fail("There is no answer"));
        StepUntil(() => told.Count > 0);
        Assert.Equal(2, TakeErrors().Count);
    }
}
