/*
 * Tests how MapAreasDataController counts missing assets by section, by asset type and in total,
 * and how it decides that a scene's area is complete. Setup fills the settings, the controller's
 * areas and the tables of asset numbers and missing assets, which the tests then change directly.
 * Check only starts the work, and the game loop finishes it, so final numbers are read after Step.
 */
using static Game.Assets.ASSIGN_ASSET_TYPE;

namespace Game.Tests.Assets;

public class MapAreaTests : GameTest
{
    static MapAreasDataController Areas => MapAreasDataController.Instance;

    public MapAreaTests() => Files.Add("Setting/GameSettingData.json", """{"loadMode":1}""");

    /// <summary>Two sections, of whose assets "1:1" to "1:4" are missing.</summary>
    static void Setup()
    {
        GameSetting.Setup();
        // The number 7 among the scenes and the 5 in place of a list must not stop the reading.
        // The 5 adds nothing to the section's total.
        Areas.Setup(AssetJson.Read<MapAreasData>("""
            {
              "areas": [
                { "section": 1, "scenes": ["10", 7], "assets": { "1": ["1", "2"], "9": 5 } },
                { "section": 1, "scenes": ["10", "11"], "assets": { "1": ["2", "9"] } },
                { "section": 2, "scenes": ["12"] }
              ],
              "assets": { "assets": { "1": ["3", "8"] } }
            }
            """u8));
        AssetPathReferenceManager.Instance.Setup(new AssetPathReferenceList
        {
            folderRefDict = new() { ["GameResources/"] = 1 },
            assetRefDict = new() { ["a"] = 1, ["b"] = 2, ["c"] = 3, ["d"] = 4 },
        });
        // Sizes are 2, 4, 8 and 16, so a sum shows which assets went into it: 30 is the four
        // together.
        for (uint i = 1; i <= 4; i++)
            AssetsConfig.Current.Missing.missingAssets.Add($"1:{i}", new AssetPrefab { size = 1u << (int)i });
    }

    static (int, uint) Number(int section)
    {
        Areas.GetUnFinishAssetsNunmberFromSection(section, out var count, out var size);
        return (count, size);
    }

    [Fact]
    public void A_check_tells_what_is_missing_by_area_kind_and_in_all()
    {
        Setup();
        var order = new List<string>();
        Areas.Check(true, () => order.Add("checked"));
        Areas.Check(true, () => Assert.Fail("It has joined the first"));
        Areas.WaitChecking(() => order.Add("waited"));
        // Until the check has run, the total reads as one missing asset of size 0, not as nothing
        // missing.
        Areas.TotalMissingResourceNumber(out var count, out var size);
        Assert.Equal((1, 0u), (count, size));
        Step(2);
        Areas.WaitChecking(() => order.Add("at once"));
        Assert.Equal(["checked", "waited", "at once"], order);

        Areas.TotalMissingResourceNumber(out count, out size);
        Assert.Equal((4, 30u), (count, size));
        // Asset 1:2 counts once for each area that lists it: 1:1, 1:2 and 1:2 give 3 missing and 2
        // + 4 + 4 = 10, and 1:9 makes the total 4. An unknown section gives zeros.
        Assert.Equal(((3, 10u), 4, (0, 0u)), (Number(1), Areas.GetTotalAssetsNunmberFromSection(1), Number(3)));
        Areas.UnFinishAssignAssetsNumber(TYPE_MODEL, out count, out size);
        Assert.Equal((1, 8u, 2, 0), (count, size, Areas.TotalAssignAssetsNumber(TYPE_MODEL), Areas.TotalAssignAssetsNumber(TYPE_AUDIO)));
        Assert.True(!Areas.IsAreaComplete("10") && !Areas.IsAreaComplete("11") && Areas.IsAreaComplete("12"));
    }

    [Fact]
    public void What_has_arrived_completes_the_first_area_of_a_scene_for_good()
    {
        Setup();
        foreach (var name in (string[])["a", "b"])
            AssetsConfig.Current.Index.localAssetDic.Add("gameresources/" + name, new LocalAssetPrefab(1, false, false));
        Areas.Check(false);
        Step(2);
        Assert.True(Areas.IsAreaComplete("10"));
        Assert.Equal(["1:3", "1:4"], AssetsConfig.Current.Missing.missingAssets.Keys);
        // No new check runs after this, and the area keeps the completeness it has reached.
        AssetsConfig.Current.Missing.missingAssets.Add("1:1", new AssetPrefab());
        Assert.True(Areas.IsAreaComplete("10"));
    }

    [Fact]
    public void Packaged_resources_are_complete_and_unknown_scenes_are_not()
    {
        Areas.Check(true, () => Assert.Fail("There is nothing to check"));
        // With no check under way the callback runs at once, so Setup has taken effect before the
        // lines below.
        Areas.WaitChecking(Setup);
        var told = new List<string>();
        TipManager.Current.Told += (text, _, _) => told.Add(text);
        Assert.False(Areas.IsAreaComplete("99"));
        Assert.Single(told);
        Assert.Single(TakeErrors());
        Lifetime.Clear();
        Assert.True(Areas.IsAreaComplete("99"));
    }
}
