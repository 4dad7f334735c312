/*
 * Shows the download panel and its prompt over a made-up release that is partly there.
 * DownloadSample fills the shared tables, the list of missing assets, the paths and the map areas,
 * and then runs the check on them. Only after that does DownloadPage open the screen, and a
 * component on the page's parent closes it when destroyed.
 */
using Game.Assets;
using Game.Features.Downloads;
using Game.Model;

namespace Game.App.Gallery;

/// <summary>A screen of the downloads, with half a release to come; it goes when the page is turned.</summary>
abstract class DownloadPage(string name, Action open, Action close) : IGalleryPage
{
    public string Name => name;

    public bool FillsScreen => true;

    public void Build(SceneObject parent)
    {
        // This has to come first, because the screen opens at once in the next line and not after
        // a delay.
        DownloadSample.Prepare();
        open();
        parent.Add<DownloadCloser>().Close = close;
    }

    sealed class DownloadCloser : Component
    {
        public Action? Close;

        protected override void OnDestroyed() => Close?.Invoke();
    }
}

sealed class DownloadsPage() : DownloadPage("Downloads", ProxyDownloadPanel.Open, ProxyDownloadPanel.Close);

/// <summary>
/// Scene "33" is the SceneMap row of the sample and also the scene of section 3, so the prompt has
/// an area with missing assets.
/// </summary>
sealed class DownloadPromptPage() : DownloadPage("Download prompt",
    static () => ProxyDownloadPanel.OpenDialogue(static (_, _, _, _) => { }, null, "33", 0, false, false, false), ProxyDownloadPanel.CloseDialogue);

/// <summary>A release of which the client has a part.</summary>
static class DownloadSample
{
    /// <summary>
    /// The first five are the sections that get a map area below, which relies on their order and
    /// on ids 1 to 5. The four with high ids have neither name nor area.
    /// </summary>
    static readonly (int Id, string Name)[] Sections =
    [
        (1, "西山昆仑"), (2, "东海蓬莱仙岛"), (3, "南疆"), (4, "北冥"), (5, "中原"), (10000, ""), (10001, ""), (10002, ""), (10003, ""),
    ];

    public static void Prepare()
    {
        List<GeneralItem> items = [new Props { id = 1, name = "玉露葫芦", icon = "6003", quality = 3, description = "饮一口，妖灵恢复200点生命。" }];
        DataCache.setup(new()
        {
            [typeof(GeneralItem).FullName!] = new() { items = [.. items] },
            [typeof(SceneMap).FullName!] = new() { items = [new SceneMap { id = 33, name = "落霞村" }] },
            [typeof(ItemConfig).FullName!] = new() { items = [new ItemConfig { id = 1, itemId = [1], itemCount = [20] }] },
            [typeof(Section).FullName!] = new()
            {
                items = [.. Sections.Select(static section => new Section { id = section.Id, name = section.Name, itemConfigId = 1 })],
            },
        });
        // Thirty assets, "0" to "29". The first twelve count as present and the other eighteen as
        // missing, with a size of 2048 each.
        var needs = Enumerable.Range(0, 30).Select(static number => number.ToString()).ToList();
        AssetsConfig.Current.Missing = new ResourcesMissingMessage
        {
            totalGameResNumber = 120,
            missingAssets = needs.Skip(12).ToDictionary(static number => "1:" + number, static _ => new AssetPrefab { size = 2048 }),
        };
        AssetPathReferenceManager.Instance.Setup(new AssetPathReferenceList
        {
            folderRefDict = new() { ["GameResources/"] = 1 },
            assetRefDict = needs.ToDictionary(static number => "asset" + number, int.Parse),
        });
        // Section n needs the assets from 2n up to, but not including, 6n. Sections 1 and 2 thus
        // lack nothing, section 3 lacks 6 of 12, section 4 lacks 12 of 16, and section 5 lacks 18
        // of 20. Section 5 ends at 30, the length of the list, so a sixth area would run past it
        // and throw.
        MapAreasDataController.Instance.Setup(new MapAreasData
        {
            areas =
            [
                .. Sections.Take(5).Select(section => new MapAreasData.Area
                {
                    section = section.Id,
                    scenes = [$"{section.Id * 11}"],
                    assets = new() { ["1"] = needs[(section.Id * 2)..(section.Id * 6)] },
                }),
            ],
            effs = new() { assets = new() { ["1"] = needs } },
        });
        // Runs once the missing assets, paths and areas are all set, since it has to see this
        // sample and not what was there before.
        MapAreasDataController.Instance.RunCheck(isFirst: true);
        PlayerModel.Instance.UpdateDto(new QVPlayerDto { id = "1", nickname = "云中谁寄锦书", grade = 30 });
    }
}
