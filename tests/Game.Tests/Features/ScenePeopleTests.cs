/*
 * Tests the list of other players that slides out beside the maps: its pages, its order, the menu
 * of each row and how it follows changes in the world. The constructor enters a scene, opens the
 * window on the list's tab and empties Asked. Enter then swaps in a whole new world with the given
 * players, and Cells and Names read back what the list displays. Some tests change the world model
 * directly, others let the server push a notice, which needs a step to arrive.
 */
using static Game.UI.SwipeEventHandler;

namespace Game.Tests.Features;

/// <summary>The other players of the scene, in the window with the maps.</summary>
public class ScenePeopleTests : PetScreenTest
{
    readonly ScenesPlayerController _list;

    public ScenePeopleTests()
    {
        Enter(SceneMap.SceneType_Trunk);
        ProxyMapAndScenesModule.CurrTabType = 3;
        ProxyMapAndScenesModule.Open();
        Step();
        _list = SceneObject.FindAny<ScenesPlayerController>()!;
        _ = Asked;
    }

    [Fact]
    public void Players_stand_twenty_to_a_page()
    {
        // At X = -108 the list is tucked away and its button is there; at 108 it is out and the
        // button is gone.
        Assert.Equal(-108, _list.Node.LocalPosition.X);
        Tap("showBtn");
        Assert.Equal(("1/1", ""), (_list.pageLbl.Text, Names()));
        Step(20);
        // Hiding the window and showing it again two steps later must bring the list back to its
        // tucked place, not leave it out or halfway.
        _list.OnHideWin();
        Step(2);
        _list.OnShowWin();
        Step(20);
        Assert.Equal((-108, true), (_list.Node.LocalPosition.X, _list.showBtn.Active));
        Tap("showBtn");
        Step(20);
        Assert.Equal((108, false), (_list.Node.LocalPosition.X, _list.showBtn.Active));

        // With 20 to a page, 22 players need two pages, and the second holds 21 and 22. Swiping
        // right on the first page leads nowhere.
        foreach (var number in Enumerable.Range(1, 22))
            WorldManager.Instance.worldModel!.AddPlayer(Passer(number));
        Assert.Equal(("1/2", 20), (_list.pageLbl.Text, Names().Split(',').Length));
        _list.OnSwipe(SwipeDirection.Right);
        Assert.Equal("1/2", _list.pageLbl.Text);
        _list.OnSwipe(SwipeDirection.Left);
        Assert.Equal(("2/2", "21,22"), (_list.pageLbl.Text, Names()));
        // Somebody goes, and he whose menu is open comes on to the first page.
        Cells()[0].OnClick();
        // Without player 1, number 21 moves up to the twentieth place, the last of page one. The
        // list turns to that page and his menu stays open. When he goes too, 20 are left and one
        // page is enough.
        WorldManager.Instance.worldModel!.RemovePlayer("1");
        Assert.Equal(("1/2", "21"), (_list.pageLbl.Text, Assert.Single(Cells(), static cell => cell.playerControlPanel.Active).dto.id));
        WorldManager.Instance.worldModel!.RemovePlayer("21");
        Assert.Equal("1/1", _list.pageLbl.Text);

        // The world goes on after the window has closed.
        ProxyMapAndScenesModule.Close();
        Step();
        // The closed list must no longer listen, or this player would reach a window that is gone.
        WorldManager.Instance.worldModel!.AddPlayer(Passer(30));
    }

    [Theory]
    [InlineData(SceneMap.SceneType_Escort, "5,3,4")]
    [InlineData(SceneMap.SceneType_Trunk, "4")]
    public void Who_escorts_something_comes_first_where_he_can_be_robbed(int sceneType, string order)
    {
        // In the escort scene those with a load come first, escort 1 before escort 3. In the other
        // scene they are left out, so only 4 remains. The player himself is in the world but not
        // in his own list.
        Enter(sceneType, Passer(3, escorts: 3), Passer(4), Passer(5, escorts: 1), new SimpleQVPlayerDto { id = PlayerModel.Instance.GetPlayerId(), nickname = "" });
        Tap("showBtn");
        Assert.Equal(order, Names());
        var first = Cells()[0];
        Assert.Equal(sceneType == SceneMap.SceneType_Escort, first.escortSprite.Node.Active);
        first.OnClick();
        Assert.Equal(sceneType == SceneMap.SceneType_Escort, first.itemTable.Node.FindChild("3_Rob") is not null);

        // The same row for somebody without a load.
        Enter(sceneType, Passer(4));
        _list.OnPlayerSelectionChange();
        Assert.False(Cells()[0].escortSprite.Node.Active);
    }

    [Fact]
    public void A_click_offers_what_can_be_done_with_a_player()
    {
        Enter(SceneMap.SceneType_Trunk, Passer(3), Passer(4));
        Tap("showBtn");
        Step(20);
        // Opening the menu of the first row closes that of the second.
        Cells()[1].OnClick();
        Cells()[0].OnClick();
        Assert.Equal((true, false), (Cells()[0].playerControlPanel.Active, Cells()[1].playerControlPanel.Active));
        Step();
        Tap("1_AddFriendButton");
        Assert.Equal(["/friend/inviteByNickname 3"], Asked);
        Cells()[0].OnClick();
        Step();
        // The prepared reply starts a wait of 30 for player 3. A refusal from 4 must leave the
        // message standing; only that of 3 takes it away.
        Server.Script("/pvp/invite", PracticeServer.Answers.Reply(static () => new PvpInviteResultDto { remainTime = 30, targetId = "3" }));
        Tap("4_Pvp");
        // Who says no now had been asked before.
        Server.Push(new PvpInviteResultDto { code = PvpInviteResultDto.CODE_REFUSE, targetId = "4" });
        Step();
        Assert.True(Reads("正在对3发起切磋请求"));
        Server.Push(new PvpInviteResultDto { code = PvpInviteResultDto.CODE_REFUSE, targetId = "3" });
        Step();
        Assert.False(Reads("正在对3发起切磋请求"));
        Assert.Null(Cells()[0].itemTable.Node.FindChild("6_watch"));
        // The entry for watching exists only while the player is in a battle, so it is looked for
        // before and after this change.
        WorldManager.Instance.worldModel!.UpdatePlayerGameState("3", true);
        Cells()[0].OnClick();
        Step();
        Tap("6_watch");
        Assert.Equal(["/pvp/invite 3", "/watchGame/watchGame 3"], Asked);
        // During an escort the client itself refuses duels and watching, so nothing is sent.
        MissionGuidePathFinder.Instance.InEscortMark = true;
        Cells()[0].OnClick();
        Step();
        Tap("4_Pvp");
        Assert.True(Reads("问途中无法切磋"));
        Cells()[0].OnClick();
        Step();
        Tap("6_watch");
        Assert.True(Reads("问途中无法观战"));
        Assert.Empty(Asked);
    }

    [Fact]
    public void Friends_come_first_and_a_row_tells_what_has_become_of_somebody()
    {
        PlayerModel.Instance.Friends = new() { friendRelations = [new() { player = new() { id = "4" } }] };
        Enter(SceneMap.SceneType_Trunk, Passer(3), Passer(4));
        Tap("showBtn");
        Assert.Equal("4,3", Names());
        Cells()[1].OnClick();
        // The new grade is written into the existing row, and the menu opened on it survives.
        Server.Push(new PlayerExpNotify { playerId = "3", oldGrade = 9, grade = 46 });
        Step();
        Assert.EndsWith("46", Cells()[1].nameLabel.Text);
        Assert.True(Cells()[1].playerControlPanel.Active);

        // What he has escorted is there, and a duel comes to where a robbery was offered.
        Enter(SceneMap.SceneType_Escort, Passer(3, escorts: 1));
        _list.OnPlayerSelectionChange();
        Cells()[0].OnClick();
        StepSeconds(0.5);
        _ = Asked;
        // The notice replaces the offer to rob by one to duel. A tap one step later was meant for
        // the old entry and must not send an invitation.
        Server.Push(new EscortBuffNotify { playerId = "3" });
        Step();
        Loop.Tap(Cells()[0].itemTable.Node.FindChild("4_Pvp")!);
        Step();
        Assert.Empty(Asked);
    }

    /// <summary>
    /// Puts a fresh world in place each time, so no players of the previous scene remain.
    /// </summary>
    static void Enter(int sceneType, params List<SimpleQVPlayerDto> players)
    {
        WorldManager.Instance.Put(new WorldModel());
        WorldManager.Instance.worldModel!.UpdateSceneDto(new SceneDto { id = 1340, name = "", playerDtos = players, sceneMap = new SceneMap { id = 1340, name = "", sceneType = sceneType, provinceMapId = 1 } });
    }

    /// <summary>
    /// Id and nickname are the same number, so that Names can be compared with plain numbers.
    /// </summary>
    static SimpleQVPlayerDto Passer(int number, int escorts = 0) => new() { id = $"{number}", nickname = $"{number}", grade = 9, escortId = escorts };

    /// <summary>
    /// Leaves out rows that are switched off, so the count is what the page really shows.
    /// </summary>
    List<ScenesPlayerCell> Cells() => _list.playerGroup.Node.GetAllBelow<ScenesPlayerCell>().FindAll(static cell => cell.Node.Active);

    string Names() => string.Join(',', Cells().Select(static cell => cell.dto.nickname));
}
