/*
 * Takes the player through the download of an area, with a real client and a server on this
 * machine. The constructor publishes a release with one package, belonging to area 1001 in section
 * 5, starts the client and builds the interface. The package is still to be fetched then, so a
 * test makes the download fail by removing it from the server first. Callbacks write into _told,
 * which shows whether the player was let in, stayed or went back to the login.
 */
using Game.App;

namespace Game.Tests.Assets;

public class DownloadScreenTests : AssetTest
{
    const int Remote = 1;

    readonly List<string> _told = [];

    public DownloadScreenTests()
    {
        var folder = new FolderSource(Path.Combine(Folders.Content, "Resources"));
        // Only what the screens need is copied: prefabs, fonts, loading backgrounds, interface
        // sounds and the files that lie in no folder.
        foreach (var file in folder.Files)
            if (file.Split('/')[0] is "Prefabs" or "Fonts" || file.Contains("/LoadingBG/") || !file.Contains('/') || file.Contains("/sound_UI/"))
                Files[file] = folder.Read(file);
        var packer = new ReleasePacker(1);
        packer.AddArea(section: 5, "1001", packer.Add("GameResources/ui/a", "a", "ui"));
        // The release has to be on the server before the client starts and asks for it.
        packer.Publish(Server);
        Start(Remote);
        Update(1);
        InterfaceStage.Build();
        GameFeatures.Start();
        PlayerModel.Instance.UpdateDto(new QVPlayerDto { id = "1" });
        MapAreasDataController.Instance.Check(true);
    }

    static DownloadTipDialogue? Dialogue => SceneObject.FindAny<DownloadTipDialogue>();

    /// <summary>
    /// The values given here come back in the line that the first callback writes, as "enter 1001 3
    /// True False".
    /// </summary>
    void Open(bool isForced) => ProxyDownloadPanel.OpenDialogue(
        (scene, camera, pauses, teleports) => _told.Add($"enter {scene} {camera} {pauses} {teleports}"), () => _told.Add("stay"),
        "1001", 3, needPause: true, singleTeleport: false, isForced);

    [Fact]
    public void A_complete_area_lets_the_player_in()
    {
        Open(isForced: true);
        StepUntil(() => _told.Count > 0);
        // One more frame, in which a second answer would show.
        GameLoop.Current.Step();
        Assert.Equal(["enter 1001 3 True False"], _told);
        Assert.False(Dialogue.IsAlive());
        Assert.False(RequestLoadingTip.Current.IsWaiting);
    }

    [Fact]
    public void A_download_that_fails_can_be_left_also_when_it_was_forced()
    {
        Server.Files.TryRemove("packages/ui/1.ondrix", out _);
        Open(isForced: true);
        // Even a forced download offers its close button once it has failed.
        StepUntil(() => Dialogue is { closeButton.Active: true });
        Assert.True(Dialogue!.defaultStyle.Active);
        Assert.NotEmpty(TakeErrors());
        Dialogue.OnClose();
        Assert.Equal(["stay"], _told);
    }

    [Fact]
    public void Nobody_waits_for_a_land_when_he_is_sent_elsewhere()
    {
        Open(isForced: false);
        // Closing the dialogue from outside counts as staying, so the caller is not left without
        // an answer.
        UIManager.Instance.CloseOtherModule();
        GameLoop.Current.Step();
        Assert.Equal(["stay"], _told);
        Assert.False(Dialogue.IsAlive());
    }

    [Fact]
    public void Who_gives_up_the_first_scene_is_back_at_the_login()
    {
        Server.Files.TryRemove("packages/ui/1.ondrix", out _);
        LinkLoss.Current.BackToLogin = () => _told.Add("login");
        PlayerModel.Instance.GetPlayer().sceneId = 1001;
        // This way leads through the world and not through Open, so giving up ends at the login.
        WorldManager.Instance.Enter(0, -1, false);
        StepUntil(() => Dialogue is { closeButton.Active: true });
        Assert.NotEmpty(TakeErrors());
        // The failure alone sends nobody away; only closing the dialogue does.
        Assert.Empty(_told);
        Dialogue!.OnClose();
        GameLoop.Current.Step();
        Assert.Equal(["login"], _told);
        Assert.False(Dialogue.IsAlive() || UIManager.UILOCK || RequestLoadingTip.Current.IsWaiting);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_part_of_the_game_can_be_had_ahead_of_time(bool isTotal)
    {
        // Section 5 is the one to which the published area belongs.
        Rows(new Section { id = 10000 }, new Section { id = 5, name = "西山" });
        ProxyDownloadPanel.Open();
        StepUntil(static () => SceneObject.FindAny<downloadItem>() is not null);
        var item = SceneObject.FindAny<downloadItem>()!;
        Assert.Equal((DownLoadState.TYPE_START, 0), (item.info.state, item.info.precent));
        StepUntil(static () => !RequestLoadingTip.Current.IsShown);
        // He clicks twice, and means it once.
        for (var press = 0; press < 2; press++)
        {
            GameLoop.Current.Click((isTotal ? SceneObject.FindAny<SystemDownloadContentPane>()!._totalButton : item._controlBtn).Node);
            GameLoop.Current.Step();
        }
        // The release has a single area, so either button completes both the section and the
        // whole, and both rewards appear.
        StepUntil(() => item.info.state == DownLoadState.TYPE_OK);
        Assert.True(item._rewardBtn.Active);
        Assert.True(SceneObject.FindAny<SystemDownloadContentPane>()!._allResRewardBtn.Node.Active);
    }
}
