/*
 * Tests the builds that carry bundles in the packaged folder, from the first start through
 * background copying to updates from a server. The constructor puts eleven of twelve bundles into
 * the package, and the tests add an index, call Start with a load mode, then Prepare for the
 * package or Update for the server. Calling Start again within a test plays a restart: the files
 * in the packaged and persistent folders stay and decide what the next run finds. File contents,
 * error counts and server requests show which source was used.
 */
using System.Text;
using Protocol.Gateway;

namespace Game.Tests.Assets;

/// <summary>Builds that bring bundles along.</summary>
public class PackagedBundleTests : AssetTest
{
    /// <summary>
    /// Constants, because the InlineData attributes below accept only compile-time values.
    /// </summary>
    const int Remote = 1, Full = 2, Experience = 3;

    readonly ReleasePacker _packer = new(7);

    public PackagedBundleTests()
    {
        // Bundles a0 to a10 carry the isEp mark and a11 does not, which is why the experience
        // package further down counts 11 and misses 1.
        for (var i = 0; i < 12; i++)
            _packer.Add($"GameResources/UI/a{i}", ReleasePacker.Bundle("a", $"text {i}"), isEp: (byte)(i < 11 ? 1 : 0));
        // Leaves out a11, since the dictionary yields its entries in the order they were added as
        // long as none is removed. The index still lists a11, so the package is one bundle short.
        foreach (var (path, bundle) in _packer.Bundles.Take(11))
            AddFile(path, bundle);
    }

    static void AddFile(string path, byte[] content) => SafeFile.Replace(Path.Combine(Folders.Packaged, path), content);

    int Prepare()
    {
        int? found = null;
        AssetbundleManager.Instance.InitializeLocalPackage(7, (_, packages, _, _) => found = packages);
        // Throws if the callback has not run by now, so the helper also demands that the
        // preparation answers before it returns.
        return found!.Value;
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_full_package_plays_at_once_and_is_copied_while_the_player_plays(bool hasStartupIndex)
    {
        AddFile("ResourceData.bytes", _packer.Index());
        // Three stray bytes stand for an unreadable startup index: preparing then logs one error
        // and goes on with ResourceData.bytes.
        AddFile("LocalPackageStartupData.bytes", hasStartupIndex ? _packer.StartupIndex() : [1, 2, 3]);
        Start(Full);
        Assert.True(GameSetting.IsUpdateLocalPackage);
        Assert.Equal(0, Prepare());
        Assert.Equal(hasStartupIndex ? 0 : 1, TakeErrors().Count);
        Assert.Equal("text 3", LoadText("UI/a3"));
        // The text came straight from the package, as nothing has been copied yet.
        Assert.False(File.Exists(Copy(3)));
        Assert.Equal("资源准备中... 检查中", LocalAssetbundleDownLoader.GetBackgroundCopyProgressText());

        Directory.CreateDirectory(Path.GetDirectoryName(Copy(1))!);
        // A wrong file already in the place of a copy must be replaced; the comparison of bytes
        // below includes a1.
        File.WriteAllText(Copy(1), "damaged");
        // The pause outlasts the start that follows: progress reaches a percentage, yet a3 is not
        // copied until the call made after the first map.
        LocalAssetbundleDownLoader.PauseBackgroundCopyForWorldScene();
        LocalAssetbundleDownLoader.StartDeferredBackgroundCopyDuringSdkLogin();
        StepUntil(() => LocalAssetbundleDownLoader.GetBackgroundCopyProgressText().EndsWith("0%"));
        Assert.False(File.Exists(Copy(3)));
        LocalAssetbundleDownLoader.StartDeferredBackgroundCopyAfterFirstMap();
        StepUntil(() => LocalAssetbundleDownLoader.GetBackgroundCopyProgressText().Contains("完成"));
        // The one failure is a11, which the package lacks. With a failure no complete marker is
        // written, so a later start tries again.
        Assert.Equal("资源准备中... 完成 失败1", LocalAssetbundleDownLoader.GetBackgroundCopyProgressText());
        Assert.All(Enumerable.Range(0, 11), number => Assert.Equal(_packer.Bundles[$"gameresources/ui/a{number}.bundle"], File.ReadAllBytes(Copy(number))));
        Assert.False(LocalAssetbundleDownLoader.HasBackgroundCopyCompleteMarker());
        Assert.Single(TakeErrors());

        // With a11 supplied the next run can finish and leave its marker. The start after that
        // finds the marker and has no progress to show.
        AddFile("gameresources/ui/a11.bundle", _packer.Bundles["gameresources/ui/a11.bundle"]);
        Start(Full);
        Prepare();
        // Drops the error that the unreadable startup index causes again on this start in the
        // second case.
        TakeErrors();
        LocalAssetbundleDownLoader.StartDeferredBackgroundCopyDuringSdkLogin();
        StepUntil(LocalAssetbundleDownLoader.HasBackgroundCopyCompleteMarker);
        Start(Full);
        Assert.Equal(0, Prepare());
        Assert.Equal("", LocalAssetbundleDownLoader.GetBackgroundCopyProgressText());

        // A newer package raises a3 to version 2 but leaves a4 at version 1 with other content.
        var next = new ReleasePacker(8);
        next.Add("GameResources/UI/a3", "new", version: 2);
        next.Add("GameResources/UI/a4", "not new");
        AddFile("LocalPackageStartupData.bytes", [1, 2, 3]);
        AddFile("ResourceData.bytes", next.Index());
        foreach (var (path, bundle) in next.Bundles)
            AddFile(path, bundle);
        Start(Full);
        Prepare();
        // The packaged a4 has been overwritten, so "text 4" can only come from the earlier copy:
        // the version decides, not the content.
        Assert.Equal(["new", "text 4"], ((string[])["UI/a3", "UI/a4"]).Select(LoadText));
        TakeErrors();

        static string Copy(int number) => Path.Combine(Folders.Persistent, $"gameresources/ui/a{number}.bundle");
    }

    [Theory]
    [InlineData(Remote, false)]
    [InlineData(Full, false)]
    [InlineData(Full, true)]
    public void A_land_is_where_the_newest_release_has_it(int loadMode, bool hasStartupIndex)
    {
        // Both releases hold scene 1001 but in different folders, so the second pass must move the
        // scene's path and drop the old folder from the local index.
        for (var release = 1; release <= 2; release++)
        {
            var packer = new ReleasePacker(release);
            packer.Add($"GameResources/lands{release}/1001", ReleasePacker.Bundle("a", "land"), isScene: true);
            packer.Publish(Server);
            AddFile("ResourceData.bytes", packer.Index());
            if (hasStartupIndex)
                AddFile("LocalPackageStartupData.bytes", packer.StartupIndex());
            Start(loadMode);
            if (loadMode == Full)
                Prepare();
            else
                Update(release);
        }
        var index = AssetsConfig.Current.Index;
        Assert.Equal("GameResources/lands2/1001", index.scenes["1001"]);
        // In the full package the new land counts as local on the word of the index, whereas the
        // remote mode has only learned where it is.
        Assert.Equal((false, loadMode == Full), (index.localAssetDic.ContainsKey("GameResources/lands1/1001"), index.localAssetDic.ContainsKey("GameResources/lands2/1001")));
    }

    [Theory]
    [InlineData("""{"version":7,"localAssetDic":{"a":{"version":1}},"commonObjs":[]}""", true)]
    [InlineData("""{"version":7,"localAssetDic":{"a":{"version":1}},"scenes":{"1002":"b"},"commonObjs":[]}""", false)]
    public void A_startup_index_that_lacks_scenes_or_areas_is_left_alone(string index, bool hasAreas)
    {
        _packer.Add("GameResources/lands/1001", ReleasePacker.Bundle("a", "land"), isScene: true);
        AddFile("ResourceData.bytes", _packer.Index());
        var data = ResourceData.Read(_packer.StartupIndex())!;
        // If the startup index were used, the first case would give no scenes and the second 1002.
        // Getting 1001 shows that ResourceData.bytes was read instead.
        AddFile("LocalPackageStartupData.bytes", (data with { Index = Zlib.Compress(Encoding.UTF8.GetBytes(index)), Areas = hasAreas ? data.Areas : [] }).Assemble());
        Start(Full);
        Prepare();
        Assert.Equal(["1001"], AssetsConfig.Current.Index.scenes.Keys);
    }

    [Fact]
    public void A_startup_index_that_another_program_holds_is_left_alone()
    {
        AddFile("ResourceData.bytes", _packer.Index());
        AddFile("LocalPackageStartupData.bytes", _packer.StartupIndex());
        Start(Full);
        // FileShare.None makes other attempts to open the file fail until the end of the test, so
        // preparing has to fall back on the full index.
        using var held = new FileStream(Path.Combine(Folders.Packaged, "LocalPackageStartupData.bytes"), FileMode.Open, FileAccess.Read, FileShare.None);
        Prepare();
        Assert.Equal("text 3", LoadText("UI/a3"));
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 2)]
    public void Another_build_looks_only_into_copies_that_were_not_finished(bool isFinished, int missing)
    {
        AddFile("ResourceData.bytes", _packer.Index());
        AddFile("gameresources/ui/a11.bundle", _packer.Bundles["gameresources/ui/a11.bundle"]);
        Start(Full);
        Prepare();
        LocalAssetbundleDownLoader.StartDeferredBackgroundCopyDuringSdkLogin();
        StepUntil(LocalAssetbundleDownLoader.HasBackgroundCopyCompleteMarker);
        if (!isFinished)
            LocalAssetbundleDownLoader.DeleteMarker();
        // With the marker the damaged a1 is taken as it is and only the deleted a2 is missing,
        // which gives 1. Without it the contents are looked into, a1 fails as well, and the number
        // is 2.
        File.WriteAllText(Path.Combine(Folders.Persistent, "gameresources/ui/a1.bundle"), "no bundle");
        File.Delete(Path.Combine(Folders.Persistent, "gameresources/ui/a2.bundle"));

        _packer.Publish(Server);
        Start(Remote);
        Update(8);
        Assert.Equal(missing, AssetsConfig.Current.Missing.missingAssets.Count);
    }

    [Fact]
    public void A_full_package_takes_updates_from_the_server()
    {
        var (packaged, update) = (new ReleasePacker(1), new ReleasePacker(2));
        packaged.Add("GameResources/b", "old");
        packaged.Add("GameResources/c", "old");
        update.Add("GameResources/b", "new", version: 2);
        // The text differs but the version stays 1, so the packaged "old" must remain in use.
        update.Add("GameResources/c", "not fetched");
        AddFile("ResourceData.bytes", packaged.Index());
        foreach (var (path, bundle) in packaged.Bundles)
            AddFile(path, bundle);
        update.Publish(Server);
        Start(Full, directCheck: true);
        Prepare();
        GameSetting.SetUpdateLocalPackageFlag();
        Assert.Equal(1, Update(2));
        Assert.Equal(["new", "old"], ((string[])["b", "c"]).Select(LoadText));
        // After a restart the fetched b must win over the older one in the package, with nothing
        // left to update.
        Start(Full, directCheck: true);
        Prepare();
        Assert.Equal(0, Update(2));
        Assert.Equal("new", LoadText("b"));
    }

    [Fact]
    public void An_experience_package_copies_its_bundles_first_and_misses_the_rest()
    {
        AddFile("ResourceData.bytes", _packer.Index());
        Start(Experience);
        Assert.Equal(11, Prepare());
        var (progress, isFinished) = (new List<int>(), false);
        AssetbundleManager.Instance.StartLoad(progress.Add, () => isFinished = true);
        StepUntil(() => isFinished);
        // Progress is told in steps, not once a bundle: eleven bundles make two calls.
        Assert.Equal(2, progress.Count);
        Assert.Equal((11, 1, 7), (AssetsConfig.Current.Index.localAssetDic.Count, AssetsConfig.Current.Missing.missingAssets.Count, AssetsConfig.Current.Index.version));
        Assert.False(GameSetting.IsUpdateLocalPackage);
        Assert.Equal("text 10", LoadText("UI/a10"));
    }

    [Fact]
    public void Experience_packages_come_as_one_zip_a_folder()
    {
        _packer.Publish(Server);
        // The twelve bundles share one folder, the first the packer numbers and therefore 1, so a
        // single zip brings them and the merged package is not requested.
        Server.Files["version/minipackage/1.zOndrix"] = _packer.Zip("gameresources/ui/");
        Start(Experience);
        Assert.Equal(1, Update(7));
        Assert.Equal(["version/ResourceData.bytes", "version/minipackage/1.zOndrix"], Server.Requests);
        Assert.Equal("text 10", LoadText("UI/a10"));
    }

    [Theory]
    [InlineData(7, 1)]
    [InlineData(6, 2)]
    public void A_small_version_file_spares_the_index_when_nothing_is_new(long held, int requests)
    {
        new ReleasePacker(7).Publish(Server);
        Start(Full, directCheck: true);
        // Holding version 7 ends the update after the small version file, one request. Holding 6
        // makes the index the second request.
        AssetsConfig.Current.Index.version = held;
        Update(7);
        Assert.Equal(requests, Server.Requests.Count);
    }
}
