/*
 * Covers the chat corner of the main screen: the board with the latest line, the button that opens
 * the chat, the stored messages, the running strip and the list of channels. Messages come in
 * through Push, as from the server, or through Hub.AddMessage, and the tests then let time pass
 * and read labels, nodes and the model. Much of it depends on time: lines leave after some
 * seconds, texts wait for one another, and hiding the corner or entering a battle halts or moves
 * them.
 */
namespace Game.Tests.Features;

public class ChatHubTests : ChatTest
{
    UILatestMessageBoard Board => Hub.latestMessageBoard;

    [Fact]
    public void The_latest_line_takes_the_place_of_the_button_for_a_while()
    {
        Push(Talk(1, "一"));
        Assert.Equal(("【世界】苏小满：一", true, false), (Text(Board.label), Board.Node.Active, Hub.openingChatPanelButton.Active));
        StepSeconds(6);
        // The list of contents is empty, so the message is shown as it came. It also starts the
        // board's time anew; otherwise the board would be gone after the next 6 s.
        Push(new ChannelMessage { channelType = 1, message = """{"content":[]}""" });
        Assert.Equal("""【世界】{"content":[]}""", Text(Board.label));
        StepSeconds(6);
        // Time doesn't count while a story hides the corner.
        Corner.Active = false;
        StepSeconds(30);
        Corner.Active = true;
        // 6 s before the pause and 3 s after it make 9 s, and the board still stands. With 2 more
        // it is gone, so it stays for about 10 s of visible time.
        StepSeconds(3);
        Assert.True(Board.Node.Active);
        StepSeconds(2);
        Assert.Equal((false, true), (Board.Node.Active, Hub.openingChatPanelButton.Active));
        Push(new ChannelTalk { channelType = 1, message = "你好", sayerId = "", sayerName = "" });
        // The faulty talk is logged and not stored, so the two earlier messages remain the only
        // ones.
        Assert.Equal((2, "error message: channel 1"), (Hub.model.PlayerMessageCount, TakeErrors().Single()));
    }

    [Fact]
    public void In_a_battle_the_button_calls_instead()
    {
        UIManager.Instance.UIMode = UIManager.UI_MODES.BATTLE;
        Push(Talk(1, "一"));
        var seen = new HashSet<Colour>();
        // Forty frames are enough to catch both colours of the blinking button.
        for (var i = 0; i < 40; i++)
        {
            Step(1);
            seen.Add(Hub.mChatPanelSprite.Colour);
        }
        Assert.Equal((2, false), (seen.Count, Board.Node.Active));
        Hub.OnChatPanelButtonClicked();
        // Opening the panel ends the blinking and gives the button its plain colour back.
        Assert.Equal((Colour.White, true), (Hub.mChatPanelSprite.Colour, ChatPanelController.isOpenning));
        ProxyChatPanelModule.Close();
        Step();
        Assert.Equal((false, true), (ChatPanelController.isOpenning, Hub.openingChatPanelButton.Active));
    }

    [Fact]
    public void The_oldest_lines_make_room()
    {
        List<string> told = [];
        Hub.onPlayerNeedRemoveNotify += count => told.Add("-" + count);
        Hub.onPlayerMessageReceive += record => told.Add(((ChatGeneralData)record.AllData![0]).Content!);
        for (var i = 1; i <= 41; i++)
            Hub.AddMessage(3, i.ToString());
        // At most 40 lines are kept. The removal of the oldest is told before the new line
        // arrives, so a listener can drop its first entry and then append.
        Assert.Equal(["40", "-1", "41"], told[^3..]);
        Assert.Equal((40, "2"), (Hub.model.PlayerMessageCount, ((ChatGeneralData)Hub.model.PlayerChats[0].AllData![0]).Content));
        // The latest whispers wait for him, whatever everybody hears meanwhile.
        for (var i = 1; i <= 21; i++)
            Push(Talk(5, $"悄{i}", listenerId: MyId));
        for (var i = 1; i <= 50; i++)
            Hub.AddMessage(1, i.ToString());
        // Of 21 whispers and 50 public lines the last 20 of each stay, together 40. Public talk
        // can't push out these whispers, and the lines of the first loop are gone.
        string[] kept = [.. Enumerable.Range(2, 20).Select(static i => $"悄{i}"), .. Enumerable.Range(31, 20).Select(static i => i.ToString())];
        Assert.Equal(kept, Hub.model.PlayerChats.Select(static record => ((ChatGeneralData)record.AllData![0]).Content));
    }

    [Fact]
    public void Shown_pets_are_asked_for_unless_they_are_gone()
    {
        // The first pet is shown by the player himself, the second by somebody else.
        Push(new ChannelShowPet { ct = Talk(1, "", sayerId: MyId), playerPetId = "77" });
        Push(new ChannelShowPet { ct = Talk(1, ""), playerPetId = "78" });
        Answer("/pet/view", new ErrorResponse { errorCode = 1011, message = "" });
        _ = Asked;
        foreach (var record in Hub.model.PlayerChats)
            ChatController.ShowPet((ChatShowPetData)record.AllData![0]);
        Step();
        // His own pet is looked up without the server; only the other one is asked for. Both end
        // in the same words.
        Assert.Equal(["/pet/view 78"], Asked);
        Assert.Equal(["red: 妖灵不存在，无法查看", "red: 妖灵不存在，无法查看"], Told);
    }

    [Fact]
    public void Hints_come_again_and_again()
    {
        Rows(new TimingSystemNotice { id = 1, desc = "重新连接" }, new StaticConfig { id = QVStaticConfigs.TIMING_SYSTEMINFO_TIME, value = "1" });
        TimingNoticeManager.Instance.Setup();
        StepSeconds(125);
        // The setting of 1 means a minute, so 125 s bring two hints, both with full red.
        Assert.Equal([1f, 1f], Hub.model.PlayerChats.Select(static line => line.SpecifiedColor.R));
        Assert.Equal("【系统】重新连接", Text(Board.label));
        // Each reads them in his language, like all that the game itself says.
        I18nMessagesManager.SetLanguage("en");
        Step();
        Assert.EndsWith("Try again", Text(Board.label), StringComparison.Ordinal);
        // A line that the game adds to another channel follows the language too, in both
        // directions.
        Hub.AddMessage(ChannelTalk.ChannelType_GuildChannel, "重新连接");
        I18nMessagesManager.SetLanguage("zh-CN");
        Step();
        Assert.EndsWith("重新连接", Text(Board.label), StringComparison.Ordinal);
        I18nMessagesManager.SetLanguage("en");
        Step();
        Assert.EndsWith("Try again", Text(Board.label), StringComparison.Ordinal);
        // The timer outlives the corner. The next hint falls into these 61 s and must not bring
        // the chat back.
        Corner.DestroyNow();
        StepSeconds(61);
        Assert.Null(ChatController.Instance);
    }

    [Fact]
    public void Texts_run_through_one_after_the_other()
    {
        var marquee = Hub.marqueeTextList;
        Assert.False(marquee.Node.Active);
        marquee.AddText("[ff0000]甲[-]", Colour.White);
        marquee.AddWhiteText("乙");
        Step(2);
        // Half the strip and half a letter: from here a single letter lies just outside the edge.
        // A Chinese letter is as wide as it is high, so the height will do, and colour codes take
        // no room.
        var way = (marquee.width + marquee.mLabel.TextHeight) / 2;
        Assert.InRange(marquee.mLabel.Node.LocalPosition.X, way - 10, way);
        var seconds = 2 * way / marquee.moveSpeed;
        StepSeconds(seconds + 0.5);
        // The first text has reached the far side. The background then hides for a moment before
        // the next text starts.
        Assert.Equal((-way, "[ff0000]甲[-]"), (marquee.mLabel.Node.LocalPosition.X, marquee.mLabel.Text));
        Assert.False(marquee.mBackground.Node.Active);
        StepSeconds(1);
        Assert.Equal((true, "乙"), (marquee.mBackground.Node.Active, marquee.mLabel.Text));
        StepSeconds(seconds + 1.5);
        Assert.False(marquee.Node.Active);

        // What has come while a screen hid the strip is old by now.
        Corner.Active = false;
        foreach (var text in (string[])["一", "二", "三", "四", "五"])
            marquee.AddWhiteText(text);
        Corner.Active = true;
        Step(2);
        // Of the five texts only the last three are kept, so the strip begins with the third.
        Assert.Equal("三", marquee.mLabel.Text);
    }

    [Fact]
    public void Another_language_ends_the_news_of_the_last()
    {
        var marquee = Hub.marqueeTextList;
        marquee.AddWhiteText("玩家甲获得蟠桃");
        marquee.AddWhiteText("乙");
        StepSeconds(5);
        Assert.True(I18nMessagesManager.SetLanguage("en"));
        Step(2);
        // The running text and the waiting one are both dropped.
        Assert.False(marquee.Node.Active);
        marquee.AddWhiteText("New");
        Step(2);
        Assert.Equal((true, "New"), (marquee.Node.Active, marquee.mLabel.Text));
        // The new text has to start at the right edge, not where the old one was stopped.
        Assert.InRange(marquee.mLabel.Node.LocalPosition.X, marquee.width / 2, marquee.width);
    }

    [Fact]
    public void A_battle_moves_the_strip_and_the_text_goes_on_its_way()
    {
        var marquee = Hub.marqueeTextList;
        marquee.AddWhiteText("甲");
        Step(2);
        var (strip, text) = (marquee.Node.LocalPosition, marquee.mLabel.Node.LocalPosition.X);
        // In this time the text travels exactly one width of the strip, which the check below
        // allows 10 units to miss.
        var seconds = marquee.width / marquee.moveSpeed;
        UIManager.Instance.UIMode = UIManager.UI_MODES.BATTLE;
        StepSeconds(seconds);
        Assert.NotEqual(strip, marquee.Node.LocalPosition);
        Assert.InRange(marquee.mLabel.Node.LocalPosition.X, text - marquee.width - 10, text - marquee.width + 10);
        UIManager.Instance.UIMode = UIManager.UI_MODES.WORLD;
        StepSeconds(1);
        // The strip is back in its old place, and the text has run out in the meantime.
        Assert.Equal((strip, false), (marquee.Node.LocalPosition, marquee.mLabel.Node.ActiveInHierarchy));
    }

    [Fact]
    public void News_waits_until_the_words_about_a_battles_place_are_gone()
    {
        UIManager.Instance.UIMode = UIManager.UI_MODES.BATTLE;
        var words = new SceneObject("Words").Add<BattleDescribeTipPanel>();
        words.describeLbl = words.Node.AddChild("Label").Add<Label>();
        Hub.marqueeTextList.AddWhiteText("甲");
        Step(2);
        var text = Hub.marqueeTextList.mLabel.Node;
        Assert.True(text.ActiveInHierarchy);
        words.SetText("山", isAIManagement: false);
        Step();
        var place = text.LocalPosition;
        StepSeconds(8);
        // The text is hidden and also halted, so that no part of it passes unseen.
        Assert.Equal((false, place), (text.ActiveInHierarchy, text.LocalPosition));
        StepSeconds(2);
        // Between 8 and 10 s later it goes on from where it stopped.
        Assert.True(text.ActiveInHierarchy && text.LocalPosition.X < place.X);
    }

    [Fact]
    public void Queued_lines_are_shown_one_by_one()
    {
        var node = Layer.AddChild("Boards");
        var label = node.AddChild("Line").Add<UIChatLabel>();
        var boards = (UIMessageBoards)node.Add(new UIMessageBoards { mChatLabel = label });
        // The result tells whether the line is shown at once; the second has to wait for the
        // first.
        Assert.Equal((true, false), (boards.AddMessage(LineOf("一")), boards.AddMessage(LineOf("二"))));
        Step();
        Assert.Equal("一", Text(label));
        StepSeconds(10);
        Assert.Equal("二", Text(label));
        StepSeconds(10);
        // Ten seconds per line, and with the last one the whole board goes.
        Assert.Equal((true, false, ""), (boards.empty, node.Active, Text(label)));
    }

    [Fact]
    public void The_list_of_channels_reports_the_chosen_one()
    {
        var node = Layer.AddChild("Channels");
        // Put together by hand, with the box and the handler on one node, as no scene is loaded
        // here.
        var handler = new ChannelHandler { _parent = node, mLabel = node.Add<Label>(), _normalSprite = node.AddChild("A").Add<Sprite>(), _checkedSprite = node.AddChild("B").Add<Sprite>() };
        node.Add<CheckBox>();
        node.Add(handler);
        List<int> chosen = [];
        handler.onChannelSelectCompleted = chosen.Add;
        Step();
        // Ticking the box opens the list of channels; choosing one reports its number, renames the
        // label and closes the list.
        handler.Set(true);
        Step();
        Click(Shown<ChannelSelectController>().Node.FindChild("Guild")!);
        Assert.Equal((3, "帮"), (chosen.Single(), handler.mLabel.Text));
        Assert.Null(SceneObject.FindAny<ChannelSelectController>());
    }

    /// <summary>
    /// The record carries nothing but its content, so the label shows the bare text without a
    /// channel in front.
    /// </summary>
    static ChatRecord LineOf(string text)
    {
        var record = new ChatRecord();
        record.AddData(new ChatGeneralData { Content = text });
        return record;
    }
}
