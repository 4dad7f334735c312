/*
 * Covers what GameSetting takes from its JSON file, how AgencyPlatform translates channel numbers,
 * and when the packaged index is to be made. Setup reads the file and fills static values, so each
 * test adds its file first and calls Setup again whenever something on disk has changed.
 */
namespace Game.Tests.Core;

public class GameSettingTests : GameTest
{
    /// <summary>
    /// Unknown names are ignored. A clientVersion of 0 gives 18914, and a resPath that is no text
    /// gives "". A loadMode of 1.5 or a release of 1 spoils the whole file with one logged error,
    /// so even a good clientMode is lost. A list or a missing file gives the defaults silently.
    /// </summary>
    [Theory]
    [InlineData("""{"loadMode":2,"clientVersion":19000,"clientMode":10,"release":true,"resPath":"http://a/","other":1}""", 2, 19000, 10, "http://a/")]
    [InlineData("""{"loadMode":1,"clientVersion":0,"resPath":5}""", 1, 18914, 0, "")]
    [InlineData("""{"loadMode":1.5,"clientMode":10,"resPath":"http://a/"}""", 0, 18914, 0, "", "JSON")]
    [InlineData("""{"loadMode":1,"release":1}""", 0, 18914, 0, "", "JSON")]
    [InlineData("[1]", 0, 18914, 0, "")]
    [InlineData(null, 0, 18914, 0, "")]
    public void A_broken_settings_file_changes_nothing(string? json, int loadMode, int version, int client, string resPath, string? error = null)
    {
        if (json is not null)
            Files.Add("Setting/GameSettingData.json", json);
        GameSetting.Setup();
        // The flags stand in the order of the loadMode numbers, so the place of the first true one
        // is the mode; none at all would give -1.
        bool[] modes = [GameSetting.IsLoadLocalAssets, GameSetting.IsRemoteAssets, GameSetting.IsLoadLocalBundleAssets, GameSetting.IsExperiencePack];
        Assert.Equal(loadMode, Array.IndexOf(modes, true));
        Assert.Equal((version, client, resPath), (Version.ver, Version.ClientMode, GameSetting.httpResPath));
        var errors = TakeErrors();
        Assert.Equal(error is null ? 0 : 1, errors.Count);
        Assert.All(errors, text => Assert.Contains(error!, text));
    }

    /// <summary>
    /// Numbers without a channel give "NULL", which leads back to 0. Codes are compared with their
    /// case: "steam" gives 33, "STEAM" gives 0.
    /// </summary>
    [Theory]
    [InlineData(33, "steam", "Steam", "steam", 33)]
    [InlineData(11, "appstore", "NULL", "appstore", 11)]
    [InlineData(10, "gmtest", "GM", "gmtest", 10)]
    [InlineData(34, "NULL", "NULL", "NULL", 0)]
    [InlineData(-1, "NULL", "NULL", "NULL", 0)]
    public void A_build_s_channel_is_known_by_its_number(int index, string code, string name, string suffix, int found)
    {
        Assert.Equal((code, name, suffix), (AgencyPlatform.GetComeFrom(index), AgencyPlatform.GetBuildDir(index), AgencyPlatform.GetBuildSuffix(index)));
        Assert.Equal((found, 0), (AgencyPlatform.GetComeFromIndex(code), AgencyPlatform.GetComeFromIndex(code.ToUpperInvariant())));
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, false)]
    [InlineData(2, true)]
    [InlineData(3, true)]
    [InlineData(7, false)]
    public void The_packaged_index_is_made_once_for_each_version(int loadMode, bool hasIndex)
    {
        Files.Add("Setting/GameSettingData.json", $$"""{"loadMode":{{loadMode}}}""");
        GameSetting.Setup();
        Assert.Equal(hasIndex, GameSetting.IsUpdateLocalPackage);
        GameSetting.ResetVersionFlags();
        Assert.Equal(hasIndex, GameSetting.IsUpdateLocalPackage);
        // Marks the index as made for the current version.
        GameSetting.SetUpdateLocalPackageFlag();
        Assert.False(GameSetting.IsUpdateLocalPackage);

        var versionData = Path.Combine(Folders.Persistent, "ResourceVersionData.bytes");
        File.WriteAllBytes(versionData, [1]);
        // While the version data is there, another Setup leaves the index marked as made. A higher
        // version asks for it again, and so does the same version once the file is gone and Setup
        // has run.
        GameSetting.Setup();
        Assert.False(GameSetting.IsUpdateLocalPackage);
        Version.ver++;
        Assert.Equal(hasIndex, GameSetting.IsUpdateLocalPackage);
        // The version is static, so it is put back.
        Version.ver--;
        File.Delete(versionData);
        GameSetting.Setup();
        Assert.Equal(hasIndex, GameSetting.IsUpdateLocalPackage);
    }
}
