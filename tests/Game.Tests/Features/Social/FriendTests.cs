/*
 * Follows the friend list, invitations and letters from the server's answers and pushes to the
 * panes and windows that show them. Load scripts the friend list and sets up the model, Open puts
 * a single pane on the screen, and Friend builds one entry. The tests then push notices or click,
 * and compare the visible names, the messages told and the requests sent.
 */
using PracticeServer;

namespace Game.Tests.Features;

public class FriendTests : ItemScreenTest
{
    const string Panes = "Prefabs/Module/MainView/TabView/TabMailContent/";

    static FriendModel Model => FriendModel.Instance;

    string Names => string.Join(' ', Layer.GetAllBelow<FriendCell>(withInactive: false).Select(static cell => cell.nameLabel.Text));

    [Fact]
    public void Friends_come_go_and_are_renamed_by_pushes()
    {
        new SocialFeature().PlayerEnters();
        // No list has been loaded yet, so this push is dropped and the friend does not count as
        // one.
        Push(Friend("1", "早来"));
        Assert.False(Model.isFriend("1"));
        // Entry 2 comes twice and is shown twice, as the server gave it. A pushed friend is added
        // once even if told twice, and removing 2 takes both entries away.
        Load(Friend("2", "林知秋"), Friend("3", "谢砚"), Friend("2", "林知秋"));
        var pane = Open<FriendContentPane>("FriendContentPanePrefab");
        Push(Friend("4", "程寻"));
        Push(Friend("4", "程寻"));
        // Nobody in the list has this id, and the list stays as it is.
        Push(new FriendRemoveNotify { friendId = "9" });
        Assert.Equal("林知秋 谢砚 林知秋 程寻", Names);
        Push(new FriendRemoveNotify { friendId = "2" });
        Assert.Equal("谢砚 程寻", Names);
        Push(new PlayerUpdateNicknameNotify { playerId = "3", newNickname = "谢二" });
        Assert.Equal("谢二 程寻", Names);
        // What friends are by now shows when the player looks at them again.
        pane.Destroy();
        // Load's two answers are used up by the login and the first pane, so the second pane needs
        // this one.
        Answer("/friend/enter", new PlayerFriendDto { friendRelations = [Friend("3", "谢三")] });
        Open<FriendContentPane>("FriendContentPanePrefab");
        Assert.Equal("谢三", Names);
    }

    [Theory]
    [InlineData("Lin", "Lin已经是您的好友", "")]
    [InlineData("lin", "成功邀请玩家:lin", "/friend/inviteByNickname lin")]
    [InlineData("", "", "")]
    public void Only_strangers_are_invited(string name, string told, string asked)
    {
        Load(Friend("2", "Lin"));
        Answer("/friend/randomPlayers", new DataList { items = [new ShortQVPlayerDto { id = "5", nickname = name }] });
        Answer("/friend/inviteByNickname", new SuccessResponse());
        var pane = Open<FriendSearchContentPane>("FriendSearchContentPanePrefab");
        _ = Asked;
        if (name != "")
            Click(Layer.GetBelow<FriendCell>()!.Node.FindChild("Row")!);
        Assert.Equal(name, pane.playerNameLabel.Value);
        // A blank behind it may come with a paste.
        pane.playerNameLabel.Value += " ";
        Click(pane.Node.FindChild("Invite")!);
        // The request has to carry the name without the blank that was added.
        Assert.Equal((told, asked), (string.Join(' ', TakeTold()), string.Join(' ', Asked)));
        if (name == "")
            return;
        // The blank is taken off again, so that the field holds just the clicked player's name
        // when his rename arrives.
        pane.playerNameLabel.Value = name;
        // The one whom he has clicked takes another name.
        PlayerModel.Instance.UpdatePlayerName("5", "Robin");
        Assert.Equal("Robin", pane.playerNameLabel.Value);
    }

    [Fact]
    public void An_invitation_is_accepted_once_though_it_is_told_twice()
    {
        Load();
        var letter = new MailDto { id = "8", type = MailDto.MailType_Invite, fromName = "谢砚", subject = "", body = "", attachment = [] };
        Answer("/friend/agree", Friend("3", "谢砚"));
        var (isDone, gone) = (false, "");
        // Has to be attached before the invitation is accepted, as the letter is deleted in the
        // course of that.
        MailModel.Instance.OnMailDel += id => gone = id;
        Model.agreeInvite(letter, () => isDone = true);
        // The answer to the request has already added this friend. The push names him again, yet
        // there must be one entry and one message.
        Push(Friend("3", "谢砚"));
        Assert.Equal((true, "8"), (isDone, gone));
        Assert.Equal(["同意玩家谢砚的好友邀请"], TakeTold());
        Assert.Single(Model.getFriendList()!);
    }

    [Fact]
    public void A_friend_can_be_written_to_and_left()
    {
        Load(Friend("3", "谢砚"));
        Open<FriendContentPane>("FriendContentPanePrefab");
        Click(Layer.GetBelow<FriendCell>()!.Node.FindChild("Row")!);
        var window = Shown<FriendInfoWinController>();
        Assert.Equal("谢砚  Lv 30", window.nameLabel.Text);
        Click(window.Node.FindChild("infoPanel/Write")!);
        window.sendInput.Value = "你好";
        // A refused letter closes the panel all the same, but its text is kept for the next
        // opening.
        Answer("/mail/send", Answers.Error("稍后再试"));
        _ = Asked;
        Click(window.Node.FindChild("sendPanel/Ok")!);
        Assert.Equal(["/mail/send 谢砚 好友信件 你好"], Asked);
        Assert.False(window.sendPanel.Active);
        // What the server has refused can be sent again.
        Click(window.Node.FindChild("infoPanel/Write")!);
        Assert.Equal("你好", window.sendInput.Value);
        // Another name is the same friend.
        new SocialFeature().PlayerEnters();
        PlayerModel.Instance.UpdatePlayerName("3", "谢墨");
        Assert.Equal(("谢墨  Lv 30", "谢墨"), (window.nameLabel.Text, window.sendToLabel.Text));
        Click(window.Node.FindChild("sendPanel/Cancel")!);
        Click(window.Node.FindChild("infoPanel/Write")!);
        // Neither the new name nor Cancel has cleared the draft.
        Assert.Equal("你好", window.sendInput.Value);
        Click(window.Node.FindChild("sendPanel/Cancel")!);
        Answer("/friend/remove", new SuccessResponse());
        _ = Asked;
        Click(window.delBtn);
        Assert.Equal("确定和谢墨解除好友关系吗？", Shown<WindowView>().infoLabel.Text);
        Click(Shown<WindowView>().Node.FindChild("Cancel")!);
        // Saying no sends nothing and leaves the window open. Only the Ok further down removes the
        // friend, and that closes the window too.
        Assert.Equal((0, false), (Asked.Count, window.IsDestroyed));
        Click(window.delBtn);
        Click(Shown<WindowView>().Node.FindChild("Ok")!);
        Assert.Equal(("", true), (Names, window.IsDestroyed));
    }

    [Fact]
    public void Whoever_is_looked_at_hears_what_is_said_to_him_under_another_name()
    {
        var talked = ("", "");
        SocialNews.Current.TalkWanted += (name, id) => talked = (name, id);
        // This player is not in the friend list, so the window has to follow his new name by
        // itself and hand it on with the unchanged id.
        ProxyFriendInfoModuel.OpenInfo(Friend("4", "陆行"));
        PlayerModel.Instance.UpdatePlayerName("4", "陆远");
        Click(Shown<FriendInfoWinController>().Node.FindChild("infoPanel/Talk")!);
        Assert.Equal(("陆远", "4"), talked);
    }

    [Fact]
    public void A_letter_alone_has_no_window_to_go_back_to()
    {
        ProxyFriendInfoModuel.OpenSendMail("谢砚", "2");
        Step();
        var window = Shown<FriendInfoWinController>();
        Assert.Equal((false, true), (window.infoPanel.Active, window.sendPanel.Active));
        // Nothing was written, so no letter goes out. With no info panel behind it the whole
        // window closes, where otherwise only the panel would.
        Click(window.Node.FindChild("sendPanel/Ok")!);
        Assert.Equal(["red: 内容不能为空"], TakeTold());
        Assert.True(window.IsDestroyed);
    }

    static FriendRelationDto Friend(string id, string name) => new() { player = new() { id = id, nickname = name, grade = 30 } };

    /// <summary>
    /// The list is captured and a new answer is built from it at each request. SetUp makes the
    /// first one, and a pane that is opened later makes the second.
    /// </summary>
    void Load(params List<FriendRelationDto> friends)
    {
        // Once at the login, and again when he looks at them.
        Server.Script("/friend/enter", Answers.Reply(() => new PlayerFriendDto { friendRelations = friends }), times: 2);
        Model.SetUp();
        Step();
    }

    T Open<T>(string file) where T : BaseTabContentView
    {
        var pane = Layer.AddChild(Resources.Load<SceneObject>(Panes + file)!).Get<T>()!;
        // Nobody clicks a tab here, so the pane is set up by hand before its first step.
        pane.InitView("");
        Step();
        return pane;
    }
}
