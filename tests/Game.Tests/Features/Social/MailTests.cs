/*
 * Tests the mail panes: the order of letters, unread marks, ticking, replying, deleting and taking
 * what is attached. Each test calls Open with its letters, which scripts the list, loads the pane
 * into _pane and waits for the rows, and then works on rows counted from 0 with Choose and Tick.
 * Choosing shows a letter, ticking selects it for the buttons, and much here is about keeping the
 * two apart. The ids double as sending times, so a higher id is a newer letter.
 */
using PracticeServer;

namespace Game.Tests.Features;

public class MailTests : ItemScreenTest
{
    /// <summary>
    /// Set by Open. The button helper reads it, so it can't be used earlier.
    /// </summary>
    MailPane _pane = null!;

    string Listed => string.Join(' ', Layer.GetAllBelow<MailCell>().Select(static cell => cell.getData().id));

    [Fact]
    public void Unread_letters_stand_first_and_the_first_one_is_opened()
    {
        // The subscription comes before the pane opens, so no report is missed.
        List<(bool, int)> marks = [];
        MailModel.Instance.UnreadChanged += (isNew, type) => marks.Add((isNew, type));
        Open<MailContentPane>("MailContentPane", Mail("1", isRead: true), Mail("2"), Mail("3", isRead: true), Mail("4"), Mail("5", MailDto.MailType_System));
        // Letters 4 and 2 are unread and go first, newer before older, then 3 and 1. Letter 5 is
        // of the system and has no row in this pane. Opening shows 4 and marks it as read.
        Assert.Equal("4 2 3 1", Listed);
        Assert.Equal(["/mail/mine", "/mail/mark 4"], Asked);
        // Row 2 holds letter 3, which is read already, so only letter 2 in row 1 leads to a
        // request.
        Choose(2);
        Choose(1);
        Assert.Equal(["/mail/mark 2"], Asked);
        StepSeconds(0.5);
        // Another one comes, and a tick in this moment isn't meant for it.
        Answer("/mail/mine", new DataList { items = [Mail("1", isRead: true), Mail("2"), Mail("3", isRead: true), Mail("4"), Mail("5", MailDto.MailType_System), Mail("6", isRead: true)] });
        MailModel.Instance.upDate(_pane);
        Step(6);
        // The list still calls 2 and 4 unread, but he has read them here. That must hold, so all
        // are ordered by time alone.
        Assert.Equal("6 4 3 2 1", Listed);
        // A new letter has just taken the first row, and a tap this early must tick nothing.
        Loop.Tap(Layer.GetAllBelow<MailCell>()[0].Node.FindChild("Tick")!);
        Step();
        Assert.DoesNotContain(Layer.GetAllBelow<MailCell>(), static cell => cell.getState());
        _pane.Destroy();
        Step();
        // The one of the system is still unread.
        Assert.Equal([(true, MailDto.MailType_System)], marks);
    }

    [Fact]
    public void A_letter_that_comes_while_he_reads_joins_the_list_and_stays_unread()
    {
        List<bool> marks = [];
        MailModel.Instance.UnreadChanged += (isNew, _) => marks.Add(isNew);
        Open<MailContentPane>("MailContentPane", Mail("1"), Mail("2"));
        var pane = (MailContentPane)_pane;
        // Ticks letter 1 while letter 2 is shown, so that tick and highlight can be followed
        // separately.
        Tick(1);
        Click(pane.replyBtn);
        pane.sendInput.Value = "好";
        _ = Asked;
        // When the server made this list it hadn't heard yet that he reads the second one.
        Answer("/mail/mine", new DataList { items = [Mail("1"), Mail("2"), Mail("3")] });
        MailModel.Instance.TellNewMail(MailDto.MailType_Player);
        Step(6);
        // Letter 3 and the unread 1 stand before 2. The words he has begun must survive the new
        // list.
        Assert.Equal(("3 1 2", "好"), (Listed, pane.sendInput.Value));
        // Tick and highlight belong to letters and not to rows: the tick is still on 1, the
        // highlight on 2, which is now in the last row.
        Assert.Equal([false, true, false], Layer.GetAllBelow<MailCell>().Select(static cell => cell.getState()));
        Assert.Equal([false, false, true], Layer.GetAllBelow<MailCell>().Select(static cell => cell.bgSprite.Active));
        // No mark request may go out, since the new letter has arrived but hasn't been shown.
        Assert.Equal(["/mail/mine"], Asked);
        _pane.Destroy();
        Step();
        Assert.Equal([true, true], marks);
    }

    [Fact]
    public void A_letter_that_he_has_not_seen_keeps_its_mark()
    {
        List<bool> marks = [];
        MailModel.Instance.UnreadChanged += (isNew, _) => marks.Add(isNew);
        Open<MailContentPane>("MailContentPane", Mail("1"));
        // The new list never arrives, so he closes the pane without having seen the letter. No
        // report of false may follow, or the mark would go out.
        Server.Script("/mail/mine", Answers.Silence);
        MailModel.Instance.TellNewMail(MailDto.MailType_Player);
        _pane.Destroy();
        Step();
        Assert.Equal([true], marks);
    }

    [Fact]
    public void Several_letters_are_deleted_at_once_and_an_invitation_by_refusing_it()
    {
        Open<MailContentPane>("MailContentPane", Mail("1"), Mail("2"), Mail("3"), Mail("4", MailDto.MailType_Invite));
        Assert.Equal("同意 拒绝", Buttons());
        // The invitation is still the one shown, but a tick goes before it.
        Tick(1);
        // Both are for the ticked letter.
        Assert.Equal("回复 删除", Buttons());
        Tick(2);
        // A reply can go to one letter only, so with two ticked just deleting is left.
        Assert.Equal("删除", Buttons());
        Answer("/mail/remove", new SuccessResponse());
        _ = Asked;
        Click(_pane.delBtn);
        // One request names both letters, in the order of the rows. The invitation that was only
        // shown stays.
        Assert.Equal(["/mail/remove 3,2"], Asked);
        Assert.Equal("4 1", Listed);
        // After deleting, no letter is shown until he chooses one.
        Assert.DoesNotContain(Layer.GetAllBelow<MailCell>(), static cell => cell.bgSprite.Active);
        StepSeconds(0.5);
        Choose(1);
        Assert.Equal("回复 删除", Buttons());
    }

    [Fact]
    public void It_is_the_ticked_invitation_that_he_accepts()
    {
        Open<MailContentPane>("MailContentPane", Mail("1", MailDto.MailType_Invite), Mail("2", MailDto.MailType_Invite));
        // Letter 2 is shown and letter 1 ticked, and accepting must concern the ticked one.
        Tick(1);
        Answer("/friend/agree", new FriendRelationDto { player = new() { id = "3", nickname = "谢砚" } });
        _ = Asked;
        Click(((MailContentPane)_pane).replyBtn);
        Assert.Equal(["/friend/agree 1"], Asked);
        // A second press doesn't accept the other one.
        Assert.Equal(("2", ""), (Listed, Buttons()));
    }

    [Fact]
    public void A_letter_that_the_server_keeps_can_be_deleted_later()
    {
        Open<MailContentPane>("MailContentPane", Mail("1"), Mail("2"));
        // The first attempt fails and the letter stays. It must not be left in a state in which
        // the second press sends nothing.
        Server.Script("/mail/remove", Answers.Error("稍后再试"));
        Click(_pane.delBtn);
        Answer("/mail/remove", new SuccessResponse());
        _ = Asked;
        Click(_pane.delBtn);
        Assert.Equal(["/mail/remove 2"], Asked);
        Assert.Equal(("1", ""), (Listed, Buttons()));
    }

    [Theory]
    [InlineData("好友信件", "回复:好友信件")]
    [InlineData("帮战", "回复:帮战")]
    public void A_reply_names_what_it_answers(string subject, string answered)
    {
        // The subject of a reply is the old one with 回复: before it, whatever the old one says.
        Open<MailContentPane>("MailContentPane", Mail("1", subject: subject));
        var pane = (MailContentPane)_pane;
        Answer("/mail/send", new SuccessResponse());
        Click(pane.replyBtn);
        Assert.Equal("亲爱的朋友,我在召唤你!", pane.sendInput.Value);
        // His own words take its place.
        pane.sendInput.Node.Send("OnInput", "好");
        // The letter may go before he has finished, and somebody else may get the old name of its sender.
        MailModel.Instance.delMail(Mail("1"), isTip: false);
        // The reply has its own hold on the sender, so it outlives the letter. It follows the
        // player's id, 3, and so the new name appears in the title and in the request.
        Assert.Equal("回复谢砚", pane.replyTitle.Text);
        PlayerModel.Instance.UpdatePlayerName("3", "谢墨");
        Assert.Equal("回复谢墨", pane.replyTitle.Text);
        _ = Asked;
        Click(pane.replyPane.FindChild("Ok")!);
        Assert.Equal([$"/mail/send 谢墨 {answered} 好"], Asked);
        // What has been sent is no longer kept as a draft for that player.
        Assert.Equal("", MailModel.Instance.UnsentTo("谢墨"));
    }

    [Fact]
    public void What_came_with_a_letter_is_taken_before_it_can_be_deleted()
    {
        Rows(new QVVirtualItem { id = 2, icon = "6001" }, new Props { id = 1001, icon = "6002" });
        Open<MailSystemContentPane>("MailSystemContentPane", Mail("1", MailDto.MailType_System), Mail("2", MailDto.MailType_System, things: [(2, 500), (1001, 3)]));
        var pane = (MailSystemContentPane)_pane;
        // Item 2 is a virtual one and is written as an amount, item 1001 is a real thing and gets
        // a cell with its count.
        Assert.Equal(("500", 3), (pane.wealthLblList[0].Text, Layer.GetAllBelow<ItemCell>()[0].dto?.count));
        Click(pane.delBtn);
        // With both letters ticked the gift in one of them is enough to hide deleting.
        Tick(0, 1);
        Assert.Equal("领取", Buttons());
        Assert.Equal(["请先领取附件"], TakeTold());
        Answer("/mail/extract", new SuccessResponse());
        _ = Asked;
        Click(pane.receiveBtn);
        // Only letter 2 is named, as letter 1 has nothing to take. Afterwards the amount is gone
        // and deleting is offered.
        Assert.Equal(["/mail/extract 2"], Asked);
        Assert.Equal(("删除", ""), (Buttons(), pane.wealthLblList[0].Text));
    }

    [Fact]
    public void Each_thing_that_came_with_a_letter_has_a_place_of_its_own()
    {
        Rows([.. Enumerable.Range(1001, 3).Select(static id => new Props { id = id, icon = "6002" })]);
        Open<MailSystemContentPane>("MailSystemContentPane",
            Mail("1", MailDto.MailType_System, things: [(1001, 1), (1002, 1), (1003, 1)]), Mail("2", MailDto.MailType_System, things: [(1001, 1)]));
        // Goes from a letter with one thing to one with three, so cells have to be added to those
        // on screen. Three different positions show that none lies on another.
        Choose(1);
        Step(2);
        Assert.Equal(3, Layer.GetAllBelow<ItemCell>(withInactive: false).Select(static cell => cell.Node.LocalPosition.X).Distinct().Count());
    }

    [Theory]
    [InlineData("1")]
    [InlineData("2")]
    public void The_gift_is_taken_whether_its_letter_is_ticked_or_shown(string gift)
    {
        Open<MailSystemContentPane>("MailSystemContentPane", [.. new[] { "1", "2" }.Select(id => Mail(id, MailDto.MailType_System, things: id == gift ? [(2, 500)] : []))]);
        // Letter 2 is shown and letter 1 ticked. The gift is in one or the other, and the request
        // must name the letter that has it.
        Tick(1);
        Assert.Contains("领取", Buttons());
        Answer("/mail/extract", new SuccessResponse());
        _ = Asked;
        Click(((MailSystemContentPane)_pane).receiveBtn);
        Assert.Equal(["/mail/extract " + gift], Asked);
    }

    [Fact]
    public void What_players_write_is_printed_as_they_wrote_it()
    {
        // If this were read as markup, the text would be many times higher than the 5 units
        // allowed below.
        const string loud = "<size=999>大";
        var mail = Mail("1", subject: loud);
        mail.body = loud;
        Open<MailContentPane>("MailContentPane", mail);
        Assert.All([_pane.mailLabel, Layer.GetBelow<MailCell>()!.mailNameLabel], static label => Assert.InRange(label.UnitSize.Y, 1, 5));
    }

    [Fact]
    public void Nobody_translates_what_players_write()
    {
        // Both letters have the same body, a word with an English translation. The player's letter
        // keeps it, the invitation shows Ember, so the type of letter decides.
        var (mail, news) = (Mail("2"), Mail("1", MailDto.MailType_Invite));
        mail.body = news.body = "赤羽";
        Open<MailContentPane>("MailContentPane", mail, news);
        I18nMessagesManager.SetLanguage("en");
        Assert.Equal("赤羽", _pane.mailLabel.Text);
        Choose(1);
        Assert.Equal("Ember", _pane.mailLabel.Text);
    }

    /// <summary>
    /// The id has to be a number, since the time is parsed from it. The sender is always player 3,
    /// whom the reply test renames.
    /// </summary>
    static MailDto Mail(string id, int type = MailDto.MailType_Player, bool isRead = false, string subject = "", params (int Item, int Count)[] things) => new()
    {
        id = id,
        type = type,
        subject = subject,
        body = "",
        fromId = "3",
        fromName = "谢砚",
        createTime = long.Parse(id),
        readStatus = isRead ? MailDto.MailReadStatus_Read : MailDto.MailReadStatus_Unread,
        attachment = [.. things.Select(static thing => new MailAttachmentDto { itemId = thing.Item, count = thing.Count })],
    };

    void Open<T>(string file, params List<object> mails) where T : MailPane
    {
        // The list must be scripted before the prefab is added, since the pane asks for it on its
        // own. Marking is answered up to nine times, because opening and choosing unread letters
        // both send it.
        Answer("/mail/mine", new DataList { items = mails });
        Server.Script("/mail/mark", Answers.Reply(static () => new SuccessResponse()), times: 9);
        _pane = Layer.AddChild(Resources.Load<SceneObject>($"Prefabs/Module/MainView/TabView/TabMailContent/{file}Prefab")!).Get<T>()!;
        Step(6);
    }

    void Choose(int row) => Click(Layer.GetAllBelow<MailCell>()[row].Node.FindChild("Row")!);

    void Tick(params int[] rows)
    {
        // The rows are looked up again for each click, as a click may change them.
        foreach (var row in rows)
            Click(Layer.GetAllBelow<MailCell>()[row].Node.FindChild("Tick")!);
    }

    /// <summary>
    /// Reads the captions of the visible buttons directly below the pane. The children are in the
    /// reverse of the order expected, so they are turned round. With no button to show the result
    /// is empty.
    /// </summary>
    string Buttons() => string.Join(' ', _pane.Node.Children.Where(static node => node.ActiveInHierarchy).Select(static node => node.Get<Button>()?.Caption?.Text)
        .OfType<string>().Reverse());
}
