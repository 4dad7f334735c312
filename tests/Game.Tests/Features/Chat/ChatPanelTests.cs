/*
 * Plays the chat panel as its user would: lines are pushed in as from the server, written and sent
 * with Say and clicked with Touch, and then the panel's state is compared with the requests it
 * made. Reading Asked or Heard takes the requests away, as TakeTold does with messages, so a test
 * has to read them in order and drop what it doesn't check. Many tests guard one rule: a whisper
 * belongs to a player's id, and neither a new name nor somebody else's whisper may change who gets
 * a begun line.
 */
using System.Numerics;
using PracticeServer;

namespace Game.Tests.Features;

public class ChatPanelTests : ChatTest
{
    /// <summary>
    /// Looked up at each use, so it means the new panel after a close and reopen. A panel kept in a
    /// variable would be the old one.
    /// </summary>
    ChatPanelController Panel => Shown<ChatPanelController>();

    string Players => string.Join(' ', Panel._playerChatTable.Node.Children.Select(static row => Text(row.Get<UIChatLabel>()!)));

    /// <summary>
    /// The first and fourth rows mark the limit for the world channel: grade 7 is refused and grade
    /// 8 passes. The guild channel asks for a guild only, so grade 1 is enough there.
    /// </summary>
    [Theory]
    [InlineData(1, 7, "9", "嗯", "red: 8级才能发言")]
    [InlineData(3, 30, "", "嗯", "red: 加入帮会才能发言")]
    [InlineData(1, 30, "", "", "red: 消息不能为空")]
    [InlineData(1, 8, "", "嗯", null)]
    [InlineData(3, 1, "9", "嗯", null)]
    public void Who_may_speak_depends_on_the_channel(int channel, int grade, string guild, string text, string? refusal)
    {
        Answer("/chat/talk", new SuccessResponse());
        Me.grade = grade;
        Me.guildId = guild;
        // The panel opens in the channel that was last used for sending, so this has to be set
        // before Open.
        Hub.lastSendChannel_Type = channel;
        Open();
        Say(text);
        // The two blanks after the channel enclose an empty listener id, since only a whisper has
        // a listener.
        Assert.Equal(refusal is null ? [$$"""/chat/talk {{channel}}  {"content":[{"type":1,"text":"嗯"}]}"""] : [], Asked);
        // A refused line stays in the input for another try, and a sent one is cleared. The empty
        // text has nothing to keep, so null is right there too.
        Assert.Equal((refusal, refusal is null || text == "" ? null : """{"content":[{"type":1,"text":"嗯"}]}"""), (Told.FirstOrDefault(), Panel._input.OrignalJsonText));
    }

    [Fact]
    public void Escape_leaves_the_choice_of_things_before_the_chat()
    {
        Open();
        Click(Panel.propButton);
        Assert.Single(Panel.parentPanelForChatElementSelector.Children);
        // The same way out is taken twice: it closes the innermost thing first, here the list of
        // props, and the panel only when that is gone.
        Assert.True(WayOut.Leave());
        Step();
        Assert.Empty(Panel.parentPanelForChatElementSelector.Children);
        Assert.True(WayOut.Leave());
        Step();
        Assert.Null(SceneObject.FindAny<ChatPanelController>());
        // Nor does a line hold him up in which he has written nothing.
        Open();
        StepSeconds(0.5);
        Assert.True(Panel._input.selected);
        Loop.Input.Queue(new InputEvent(InputKind.KeyDown, Code: (int)Key.Escape));
        Step();
        Assert.Null(SceneObject.FindAny<ChatPanelController>());
    }

    [Fact]
    public void Nobody_can_speak_all_the_time()
    {
        Open();
        Say("一");
        StepSeconds(2);
        Say("二");
        // The second line comes about two seconds after the first, and the rest of the wait is
        // told as 2 or 3 seconds.
        Assert.Matches("^red: 请[23]秒之后再发送$", Told.Single());
        StepSeconds(4);
        // Appends nothing and presses Send again, so what goes out now is the line that was
        // refused before. By then some six seconds have passed since the first one.
        Say("");
        Assert.Equal(2, Asked.Count);
    }

    [Fact]
    public void What_gets_no_answer_may_be_unheard_and_what_nobody_has_heard_stays()
    {
        // An error is a clear answer: its text is shown and the line stays in the input.
        Answer("/chat/talk", Answers.Error("歇一歇吧"));
        Open();
        Say("在吗");
        Assert.Equal(["red: 歇一歇吧"], TakeTold());
        StepSeconds(6);
        Answer("/chat/talk", Answers.Silence);
        Say("");
        // While no answer has come the input is empty, as if the line had been sent. Only when the
        // wait runs out, within 46 seconds, does the line return together with a warning.
        Assert.Null(Panel._input.OrignalJsonText);
        StepSeconds(46);
        Assert.Equal(["red: 刚才的话可能没有人听到"], TakeTold());
        var line = Panel._input.OrignalJsonText;
        Assert.Contains("在吗", line);
        // The link is cut during the request, which brings the line back without a message. The
        // next attempt finds no link at all, and that one is told as a failure at once.
        Answer("/chat/talk", Answers.CutLink);
        Say("");
        StepSeconds(6);
        // That he hears when he is back.
        Assert.Empty(TakeTold());
        Assert.Equal(line, Panel._input.OrignalJsonText);
        Say("还在吗");
        Assert.Equal(["red: 发送失败!"], TakeTold());
        Assert.Contains("还在吗", Panel._input.OrignalJsonText);
    }

    [Fact]
    public void A_whisper_finds_its_listener_by_name()
    {
        // An empty id is the server's answer for a name that nobody bears.
        Answer("/player/convertPlayerId", new PlayerIdDto { id = "" });
        Answer("/chat/talk", new SuccessResponse());
        Open();
        Click(Panel._channelHandler);
        Say("在吗");
        Panel._privateNameInput.Value = "云舟";
        Say("");
        Panel._privateNameInput.Value = "无名";
        Say("");
        // The three refusals come from the empty name, the player's own name and the unknown name,
        // in that order. The line has to survive all of them.
        Assert.Equal(["red: 姓名为空", "red: 不能对自己说话", "red: 玩家不存在"], TakeTold());
        Assert.Equal("""{"content":[{"type":1,"text":"在吗"}]}""", Panel._input.OrignalJsonText);
        // The blank at the end must not reach the server: the lookup below asks for the trimmed
        // name.
        Panel._privateNameInput.Value = "苏小满 ";
        Answer("/player/convertPlayerId", new PlayerIdDto { id = "8" });
        _ = Asked;
        Say("");
        Assert.Equal(["/player/convertPlayerId 苏小满", """/chat/talk 5 8 {"content":[{"type":1,"text":"在吗"}]}"""], Asked);
        ProxyChatPanelModule.Close();
        Step();
        Hub.OnChatPanelButtonClicked();
        Step();
        Assert.Equal("苏小满", Panel._privateNameInput.Value);

        // The line is free again when the link is lost meanwhile.
        StepSeconds(10);
        Answer("/player/convertPlayerId", Answers.CutLink);
        Panel._privateNameInput.Value = "陆行";
        Say("还在吗");
        Assert.Equal("red: 发送失败!", TakeTold()[^1]);
        // A second attempt must fail in the same way. If the input still waited for the lost
        // lookup, this would tell nothing.
        Say("");
        Assert.Equal("red: 发送失败!", TakeTold()[^1]);
    }

    [Fact]
    public void Looking_at_somebodys_menu_changes_no_whisper()
    {
        Push(Talk(1, "一", sayer: "陆行", sayerId: "9"));
        Open();
        StepSeconds(0.5);
        Panel.SetPrivatePlayer("苏小满", "8");
        Touch(Name("陆行"));
        Assert.True(Panel._playerOptionObject.Active);
        ProxyChatPanelModule.Close();
        Step();
        Hub.OnChatPanelButtonClicked();
        Step();
        Assert.Equal("苏小满", Panel._privateNameInput.Value);
        _ = Asked;
        Say("在吗");
        // No lookup comes before the talk, because SetPrivatePlayer gave the id along with the
        // name. Opening the menu of another player must not have replaced either.
        Assert.Equal(["""/chat/talk 5 8 {"content":[{"type":1,"text":"在吗"}]}"""], Asked);
    }

    [Fact]
    public void What_the_player_says_himself_is_always_seen()
    {
        Push(Talk(3, "一"));
        Open();
        Click(Panel._banghuiChannel);
        Push(Talk(1, "二"));
        // The world line that came meanwhile is kept but not shown, as the guild tab is open.
        Assert.Equal("【帮会】苏小满：一", Players);
        Push(Talk(1, "三", sayer: "云舟", sayerId: MyId));
        // His own line went to a channel that the open tab would hide, so the panel changes to the
        // tab of that channel.
        Assert.Equal("【世界】苏小满：二 【世界】云舟：三", Players);
        Assert.True(Panel._worldChannel.Node.Get<CheckBox>()!.IsTicked);
        Click(Panel._allChannel);
        // The tab for all channels shows his guild line already, so here no tab may change.
        Push(Talk(3, "四", sayer: "云舟", sayerId: MyId));
        Assert.Equal("【帮会】苏小满：一 【世界】苏小满：二 【世界】云舟：三 【帮会】云舟：四", Players);
    }

    [Fact]
    public void Each_channel_can_be_read_alone()
    {
        Push(Talk(1, "一"));
        Push(Talk(3, "二"));
        Open();
        Assert.Equal("【世界】苏小满：一 【帮会】苏小满：二", Players);
        Click(Panel._banghuiChannel);
        Push(Talk(1, "三"));
        Assert.Equal("【帮会】苏小满：二", Players);
        // 38 more make the hub forget the first world line, but not the guild's.
        for (var i = 0; i < 38; i++)
            Hub.AddMessage(1, "满");
        Assert.Equal("【帮会】苏小满：二", Players);
        Hub.AddMessage(1, "满");
        Assert.Equal("", Players);
        Click(Panel._allChannel);
        // An amount of 1 is the lower end, where the newest line stands.
        Assert.Equal((40, 1), (Panel._playerChatTable.Node.ChildCount, Panel._chatTableDragPanel.Amount.Y));
        var middle = Layer.Get<Camera>()!.ToScreen(Panel.Node.FindChild("PlayersWell")!.Position);
        // The pointer has to be over the list first, or the wheel would not turn it.
        Loop.Input.Queue(new InputEvent(InputKind.Move, new(middle.X, middle.Y)));
        Loop.Input.Queue(new InputEvent(InputKind.Wheel, default, Amount: 2));
        StepSeconds(2);
        Assert.InRange(Panel._chatTableDragPanel.Amount.Y, 0.1f, 0.9f);
        // What comes while he reads older lines leaves them where they are, though the oldest one goes.
        var read = Panel._playerChatTable.Node.Children[20];
        var place = read.Position;
        Push(Talk(1, "四"));
        Rename("8", "苏大满");
        Step();
        Assert.Equal(0, Vector3.Distance(place, read.Position), 1e-4f);
        // A line of his own is the exception: it takes him back to the lower end although he was
        // reading older ones.
        Push(Talk(1, "五", sayer: "云舟", sayerId: MyId));
        Step();
        Assert.Equal(1, Panel._chatTableDragPanel.Amount.Y);
    }

    [Fact]
    public void Who_opens_a_channel_is_heard_there_and_no_tab_gives_a_begun_line_more_listeners()
    {
        Server.Script("/chat/talk", Answers.Reply(static () => new SuccessResponse()), times: 9);
        Open();
        Push(Whisper("在吗", "苏小满", "8"));
        // A whisper that arrives while the chat is open doesn't change the channel he speaks in.
        // Only the click on the whisper tab does, and that also fills in who whispered last.
        Assert.Equal("世", Switch);
        Click(Panel._siliaoChannel);
        Assert.Equal(("苏小满", true, UIChatLabel.PrivalColor), (Panel._privateNameInput.Value, Panel._privateNameInput.Node.Active, Panel._input.label.colour));
        Click(Panel._allChannel);
        Reopen();
        Assert.Equal(("私", "苏小满"), (Switch, Panel._privateNameInput.Value));
        Say("在");
        Click(Panel._banghuiChannel);
        Say("来了");
        Click(Panel._worldChannel);
        Say("大家好");
        // Three lines go out one after another without a refusal, because the pause after a line
        // in one channel doesn't hold up another channel.
        Assert.Equal(["5 8", "3 ", "1 "], Heard());
        StepSeconds(6);
        // The line is begun in the world channel. The whisper tab may narrow it to one listener,
        // but the tabs for world and guild may not widen it again, so it is still a whisper when
        // sent.
        Panel._input.Append("早");
        Click(Panel._siliaoChannel);
        Click(Panel._worldChannel);
        Click(Panel._banghuiChannel);
        Say("");
        Assert.Equal(["5 8"], Heard());
        Assert.True(Panel._input.selected);
        Panel._input.Append("早");
        // The switch is a deliberate choice, unlike a tab, and moves even a begun line on, here
        // from whisper to guild.
        Click(Panel._channelHandler);
        Say("");
        Assert.Equal(["3 "], Heard());
    }

    [Fact]
    public void Who_opens_the_chat_after_a_whisper_answers_it()
    {
        Server.Script("/chat/talk", Answers.Reply(static () => new SuccessResponse()), times: 9);
        Push(Whisper("在吗", "苏小满", "8"));
        Push(Talk(1, "早"));
        Open();
        // The world line pushed after the whisper doesn't matter: an unanswered whisper decides
        // the channel and the name, and the input is ready for writing.
        Assert.Equal(("私", "苏小满", true), (Switch, Panel._privateNameInput.Value, Panel._input.selected));
        Click(Panel._worldChannel);
        Push(Whisper("人呢", "陆行", "9"));
        Reopen();
        // This whisper came while the chat was open, so he could see it, and reopening leaves him
        // in the world channel.
        Assert.Equal("世", Switch);
        ProxyChatPanelModule.Close();
        Step();
        Push(Whisper("你好", "陆行", "9"));
        Open();
        // He was in the world channel before, so the new name displaces nobody and the input may
        // be selected at once.
        Assert.True(Panel._input.selected);
        Say("在");
        Reopen();
        StepSeconds(2);
        Say("早");
        Assert.Equal(["5 9", "5 9"], Heard());
        // He may mean the one who was named, or the first of two who call him.
        ProxyChatPanelModule.Close();
        Push(Whisper("在吗", "苏小满", "8"));
        Open();
        // The last whisper went to player 9, and now player 8 is named. The input is left
        // unselected, so that he doesn't write to the new one by mistake.
        Assert.Equal(("苏小满", false), (Panel._privateNameInput.Value, Panel._input.selected));
        Click(Panel._worldChannel);
        ProxyChatPanelModule.Close();
        Push(Whisper("在吗", "苏小满", "8"));
        Push(Whisper("你好", "陆行", "9"));
        Open();
        // With two callers the later one is named, and again he has to click into the input
        // himself before he can write.
        Assert.Equal(("陆行", false), (Panel._privateNameInput.Value, Panel._input.selected));
    }

    [Fact]
    public void A_begun_line_keeps_its_listener_until_the_player_names_another()
    {
        Server.Script("/chat/talk", Answers.Reply(static () => new SuccessResponse()), times: 9);
        Push(Whisper("在吗", "苏小满", "8"));
        Open();
        Click(Panel._siliaoChannel);
        Panel._input.Append("在");
        // With a picture in it the line has more than one part, so the checks below show that all
        // of it is kept and not only its text.
        Panel._input.AppendEmoji("e01");
        var line = Panel._input.OrignalJsonText;
        Push(Whisper("你好", "陆行", "9"));
        // What he has just told the world comes back, and its tab opens by itself.
        Push(Talk(1, "早", sayer: "云舟", sayerId: MyId));
        Assert.True(Panel._worldChannel.Node.Get<CheckBox>()!.IsTicked);
        ProxyChatPanelModule.Close();
        Step();
        Push(Whisper("人呢", "陆行", "9"));
        Open();
        // Who clicks the switch once too often finds the same one on his way round.
        Click(Panel._channelHandler);
        Push(Whisper("人呢", "陆行", "9"));
        Click(Panel._channelHandler);
        Click(Panel._channelHandler);
        // Three clicks lead once round the channels and back to whispering. Neither the whispers,
        // the other tab nor the reopening may have changed the name or the line.
        Assert.Equal(("私", "苏小满", line), (Switch, Panel._privateNameInput.Value, Panel._input.OrignalJsonText));
        Touch(Name("陆行"));
        Click(Panel.itemTable.Node.FindChild("2_TalkBtn")!);
        // Choosing somebody from the menu names another listener for the same line.
        Assert.Equal(("陆行", line), (Panel._privateNameInput.Value, Panel._input.OrignalJsonText));
        ProxyChatPanelModule.Open("陆行", "9");
        Assert.Equal(line, Panel._input.OrignalJsonText);
        ProxyChatPanelModule.Open("苏小满", "8");
        // Opening the chat for another player from outside drops the begun line, whereas opening
        // it for the one already named, just above, keeps it.
        Assert.Equal(("苏小满", null), (Panel._privateNameInput.Value, Panel._input.OrignalJsonText));
    }

    [Fact]
    public void Among_whispers_nobody_takes_the_place_of_who_is_named()
    {
        Server.Script("/chat/talk", Answers.Reply(static () => new SuccessResponse()), times: 9);
        Open();
        Click(Panel._siliaoChannel);
        Panel._privateNameInput.IsSelected = true;
        Push(Whisper("在吗", "苏小满", "8"));
        // The name stays empty because he is in the name field and may be about to type one.
        Assert.Equal("", Panel._privateNameInput.Value);
        Panel._input.selected = true;
        Push(Whisper("在吗", "苏小满", "8"));
        // Now the empty name is filled in, but the input loses its selection, so that what he
        // types next doesn't go to somebody he hasn't noticed.
        Assert.Equal(("苏小满", false), (Panel._privateNameInput.Value, Panel._input.selected));
        Push(Whisper("你好", "陆行", "9"));
        Say("来了");
        Push(Whisper("人呢", "陆行", "9"));
        Assert.Equal("苏小满", Panel._privateNameInput.Value);
        Panel._privateNameInput.Value = "柳三娘";
        Push(Whisper("在吗", "苏小满", "8"));
        Reopen();
        // A typed name without an id counts as named too: neither a whisper nor reopening replaces
        // it.
        Assert.Equal("柳三娘", Panel._privateNameInput.Value);
        ProxyChatPanelModule.Open("陆行", "9");
        Push(Whisper("在吗", "苏小满", "8"));
        Click(Panel._siliaoChannel);
        Say("在");
        // Both lines are read together here. That works because Reopen and the direct call to the
        // module, unlike the Open helper, leave the requests in place.
        Assert.Equal(["5 8", "5 9"], Heard());
    }

    [Fact]
    public void A_whisper_that_nobody_has_heard_comes_back_for_the_same_one()
    {
        Server.Script("/chat/talk", Answers.Silence, times: 3);
        Push(Whisper("在吗", "苏小满", "8"));
        Open();
        Say("在");
        Push(Whisper("你好", "陆行", "9"));
        (Panel._privateNameInput.Value, Panel._privateNameInput.IsSelected) = ("陆", true);
        // The name field and the list of pets are both in use when the line comes back, so its
        // return has to take the selection from the one and close the other.
        Panel.petButton.IsActived = true;
        StepSeconds(46);
        CheckIsBack();
        Assert.Equal((false, false), (Panel._privateNameInput.IsSelected, Panel.petButton.IsActived));
        Say("");
        // The second time the wait runs out while the panel is closed, so the line has to be kept
        // outside it and appear on the next opening, before the newer whisper.
        ProxyChatPanelModule.Close();
        Push(Whisper("你好", "陆行", "9"));
        StepSeconds(46);
        Open();
        CheckIsBack();
        Say("");
        // The third time he has already begun something new, and a returning line must not mix
        // with it or replace it.
        Panel._input.Append("早");
        StepSeconds(46);
        Assert.DoesNotContain("在", Panel._input.OrignalJsonText);

        void CheckIsBack()
        {
            Assert.Equal(("私", "苏小满"), (Switch, Panel._privateNameInput.Value));
            Assert.Contains("在", Panel._input.OrignalJsonText);
        }
    }

    [Fact]
    public void Whoever_takes_an_old_name_gets_nothing_that_is_meant_for_another()
    {
        new ChatFeature().PlayerEnters();
        Push(Talk(1, "一", sayer: "小满"));
        Rename("8", "苏小满");
        // The board with the latest message follows the rename by player id as well, though no
        // panel is open yet.
        Assert.Equal("【世界】苏小满：一", Text(Hub.latestMessageBoard.label));
        Push(Whisper("在吗", "苏小满", "8"));
        // His own whisper to player 8 names that player as listener, so the rename has to reach
        // the listener's side of a line and not only the sayer's.
        Push(Talk(5, "在", "云舟", MyId, "8", "苏小满"));
        Push(new SystemNoticeNotify_7 { playerInfo = new() { playerId = 8, nickName = "苏小满" }, level = 20 });
        Open();
        Click(Panel._siliaoChannel);
        Click(Panel._allChannel);
        StepSeconds(0.5);
        Touch(Name("苏小满"));
        // Player 9 takes the name that player 8 has just given up, while the menu for player 8 is
        // open. Whatever still went by the old name would now reach player 9.
        Rename("8", "苏大满");
        Rename("9", "苏小满");
        Assert.Equal("【世界】苏大满：一 【私聊】苏大满：在吗 【私聊】你对苏大满说：在", Players);
        Assert.StartsWith("【系统】恭喜玩家苏大满成功", Text(Panel._systemMessageTable.Node.GetBelow<UIChatLabel>()!));
        Assert.Equal("苏大满", Panel._privateNameInput.Value);
        _ = Asked;
        Click(Panel.itemTable.Node.FindChild("1_AddFriendButton")!);
        // The server is asked by name, so the open menu must use the present name of player 8.
        Assert.Equal(["/friend/inviteByNickname 苏大满"], Asked);
        // A line is under way to whom the server has found by a typed name.
        Panel._privateNameInput.Value = "苏小满";
        Answer("/player/convertPlayerId", new PlayerIdDto { id = "9" });
        Answer("/chat/talk", Answers.Silence);
        Say("走吗");
        // Another listener is named while the line is under way. When it comes back it must bring
        // back player 9, by then under a third name.
        Panel.SetPrivatePlayer("陆行", "10");
        Rename("9", "苏二满");
        StepSeconds(46);
        Assert.Equal("苏二满", Panel._privateNameInput.Value);
        _ = Asked;
        Say("");
        Assert.Equal(["5 9"], Heard());
    }

    /// <summary>
    /// Three others whisper, call and take each other's names, while he opens and closes the chat, looks around, clicks on names and
    /// writes, and not all that he says is heard.
    /// </summary>
    [Fact]
    public void Each_line_is_read_by_the_one_shown_and_by_nobody_else()
    {
        new ChatFeature().PlayerEnters();
        // The fixed seed makes each run play the same deeds, so a failure can be repeated.
        var dice = new Random(1);
        var names = new Dictionary<string, string> { ["8"] = "苏小满", ["9"] = "陆行", ["10"] = "柳三娘" };
        // Four names for three players leave exactly one free. Each rename takes that one and
        // frees the old name, so Single always finds its name and a freed one is soon borne by
        // somebody else.
        string[] pool = [.. names.Values, "顾听澜"];
        List<string> deeds = [];
        var said = 0;
        // Answers from the present names, so a typed name is resolved as it stands at that moment,
        // and the free one gives an empty id.
        Server.Script("/player/convertPlayerId", (client, request) => client.Reply(request, new PlayerIdDto { id = IdOf((string)request.xparams[0]) }), int.MaxValue);
        for (var i = 0; i < 1000; i++)
        {
            var panel = SceneObject.FindAny<ChatPanelController>();
            var (id, before, couldWrite) = (names.Keys.ElementAt(dice.Next(3)), Shown(), panel?._input.selected is true);
            // With the panel closed only 0 to 4 are thrown, and 3 and 4 both open it. With it
            // open, 10 to 12 speak, and so do 7 and 8 when there is no name field or no link to
            // click.
            switch (dice.Next(panel is null ? 5 : 13))
            {
                case 0: Do("whisper " + id, () => Push(Whisper("在吗", names[id], id))); break;
                case 1: Do("call " + id, () => Push(Talk(1, "早", names[id], id))); break;
                case 2: Do("rename " + id, () => Rename(id, names[id] = pool.Except(names.Values).Single())); break;
                case 3 or 4 when panel is null: Do("open", Open); break;
                case 3: Do("close", ProxyChatPanelModule.Close); break;
                case 4: Do("wait", () => StepSeconds(dice.Next(5))); break;
                case 5: Do("switch", () => Click(panel!._channelHandler)); break;
                case 6: Do("tab", () => Click(dice.Next(3) switch { 0 => panel!._worldChannel, 1 => panel!._siliaoChannel, _ => panel!._allChannel })); break;
                case 7 when panel!._privateNameInput.Node.Active: Do("name", () => panel._privateNameInput.Value = pool[dice.Next(4)]); break;
                case 8 when panel!._playerChatTable.Node.GetAllBelow<UIChatButtonMessage>().LastOrDefault() is { } link:
                    Do("click " + link.name, () =>
                    {
                        StepSeconds(0.5);
                        Touch(link.Node);
                        // The rename falls between opening the menu and choosing to talk, and may
                        // hit the very player whose menu is open. The check below therefore goes
                        // by the link's id.
                        Rename(id, names[id] = pool.Except(names.Values).Single());
                        Click(panel.itemTable.Node.FindChild("2_TalkBtn")!);
                    });
                    Assert.Equal(names[link.id], panel._privateNameInput.Value);
                    break;
                case 9: Do("write", () => panel!._input.Append("好")); break;
                default: Speak(); break;
            }
            // If a whisper has changed the listener while he could write, the input must have lost
            // its selection, or his next words would go to somebody else.
            if (deeds[^1].StartsWith("whisper", StringComparison.Ordinal) && couldWrite && Shown() != before)
                Assert.False(panel!._input.selected, History());
        }
        // Many deeds end without a line being sent, so this makes sure that the checks in Speak
        // were reached often enough.
        Assert.True(said > 50, $"Said {said}");

        void Do(string deed, Action action)
        {
            // Noted before it is done, so the history in a failure message includes the deed that
            // failed.
            deeds.Add(deed);
            action();
            Step();
        }

        void Speak()
        {
            Loop.Step(1f / GameLoop.FramesPerSecond, 6);
            // Line and listener are noted before sending, as they are what the request must match.
            // One line in three is not heard.
            var (line, shown, isHeard) = (Panel._input.OrignalJsonText, Shown(), dice.Next(3) > 0);
            var refuse = () => { };
            // For an unheard line the request is held back: refuse does nothing until the request
            // arrives and then becomes the late error answer, which is given after the renames.
            Server.Script("/chat/talk", isHeard
                ? Answers.Reply(static () => new SuccessResponse())
                : (client, request) => refuse = () => Answers.Error("歇一歇吧")(client, request));
            _ = Asked;
            Do("say to " + shown, () => Say(""));
            // No talk is sent when the input is empty or the name belongs to nobody, and then
            // there is nothing to compare.
            if (Asked.Find(static request => request.StartsWith("/chat/talk", StringComparison.Ordinal)) is not { } talk)
                return;
            said++;
            Assert.True(talk == $"/chat/talk {shown} {line}", $"{talk}\n{History()}");
            if (isHeard)
                return;
            foreach (var id in names.Keys)
                Do("rename " + id, () => Rename(id, names[id] = pool.Except(names.Values).Single()));
            refuse();
            Step();
            // All three players have changed names since, so the same id can only be found if the
            // name field has followed its player.
            Assert.True((line, shown) == (Panel._input.OrignalJsonText, Shown()), History());
        }

        // The channel and who bears the name there.
        string Shown() => SceneObject.FindAny<ChatPanelController>() is not { } panel ? ""
            : Switch == "私" ? "5 " + IdOf(panel._privateNameInput.Value) : Switch == "世" ? "1 " : "3 ";

        // A name that nobody bears gives a default pair with a null key, hence the empty string.
        string IdOf(string name) => names.FirstOrDefault(one => one.Value == name).Key ?? "";

        string History() => string.Join('\n', deeds.TakeLast(20));
    }

    [Fact]
    public void A_whisper_is_answered_also_when_its_line_is_long_gone()
    {
        Answer("/chat/talk", new SuccessResponse());
        Push(Whisper("在吗", "苏小满", "8"));
        // These 40 lines fill all that the hub keeps, so the whisper itself is forgotten and only
        // the memory of who whispered can name him.
        for (var i = 0; i < 40; i++)
            Push(Talk(1, "满"));
        Open();
        Assert.Equal(("私", "苏小满"), (Switch, Panel._privateNameInput.Value));
        Say("在");
        Click(Panel._worldChannel);
        Say("早");
        Reopen();
        // The whisper has been answered, so it no longer draws the chat to itself. The switch
        // still finds the same player.
        Assert.Equal("世", Switch);
        Click(Panel._channelHandler);
        Assert.Equal(("私", "苏小满"), (Switch, Panel._privateNameInput.Value));
    }

    /// <summary>Clicks the middle of a word, whose node is at its corner.</summary>
    void Touch(SceneObject word)
    {
        // Goes through the screen and the input queue, so unlike Send it fails if the word is
        // hidden, covered or out of view. The extra steps let press and release be handled.
        var middle = word.InterfaceCamera()!.ToScreen(word.ToWorld(word.Get<BoxCollider>()!.Centre));
        Loop.Input.Queue(new InputEvent(InputKind.Press, new(middle.X, middle.Y)));
        Loop.Input.Queue(new InputEvent(InputKind.Release, new(middle.X, middle.Y)));
        Step(3);
    }

    [Fact]
    public void Clicked_names_offer_what_can_be_done_with_their_owners()
    {
        // The guild invitation is offered only by right of position, so the position's row and the
        // player's place in the guild are both needed. The request that fetches the guild is
        // dropped afterwards.
        Rows(new GuildPosition { id = 1, isInvita = 1 });
        Answer("/guild/getGuildById", new GuildDto { guildId = "9", players = [new() { playerId = MyId, position = 1 }] });
        GuildModel.Instance.upDateGuildInfo(null);
        Step();
        _ = Asked;
        Answer("/friend/inviteByNickname", new SuccessResponse());
        Answer("/guild/invite", new SuccessResponse());
        Answer("/pvp/invite", new PvpInviteResultDto { remainTime = 20 });
        Push(Talk(1, "一"));
        Push(Talk(1, "二", sayer: "云舟", sayerId: MyId));
        Open();
        // His own name opens no menu.
        Name("云舟").Send("OnClick");
        Assert.False(Panel._playerOptionObject.Active);
        _ = Asked;
        foreach (var name in (string[])["苏小满", "陆行"])
        {
            StepSeconds(0.5);
            if (name == "陆行")
                Push(new SystemNoticeNotify_7 { playerInfo = new() { playerId = 9, nickName = name }, level = 20 });
            else
                Push(Talk(1, "三"));
            StepSeconds(0.5);
            Touch(name == "陆行" ? Panel._systemMessageTable.Node.GetBelow<UIChatButtonMessage>()!.Node : Name(name));
            // One name comes from a chat line and the other from a system message, and both open
            // the same menu without asking the server anything.
            Assert.Equal((true, name, 0), (Panel._playerOptionObject.Active, Panel._clickedName.Text, Asked.Count));
            // The menu opens beside the clicked word, so its first row must not end up beyond the
            // edge of the screen.
            Assert.InRange(Panel._clickedName.Node.InterfaceCamera()!.ToScreen(Panel._clickedName.Node.Position).Y, 0, Loop.Screen.Size.Y - 20);
            Panel._playerOptionCollider.Send("OnClick");
        }
        StepSeconds(0.5);
        foreach (var item in (string[])["1_AddFriendButton", "3_GuildInvite", "4_Pvp"])
        {
            Touch(Name("苏小满"));
            Click(Panel.itemTable.Node.FindChild(item)!);
            StepSeconds(1);
        }
        // Friends are invited by name, guild members and opponents by id.
        Assert.Equal(["/friend/inviteByNickname 苏小满", "/guild/invite 8", "/pvp/invite 8"], Asked);
        Assert.NotEqual(0, PvpInviteResultDtoListener.TipsWinID);
        Shown<WindowTimerView>().Node.Send("OnCancelBtn");
        Step();
        // Cancelling has to reset the window's id as well as tell the server.
        Assert.Equal(0, PvpInviteResultDtoListener.TipsWinID);
        Assert.Equal(["/pvp/cancelInvite 8"], Asked);
        StepSeconds(0.5);
        Touch(Name("苏小满"));
        Click(Panel.itemTable.Node.FindChild("2_TalkBtn")!);
        Assert.Equal(("苏小满", false, true), (Panel._privateNameInput.Value, Panel._playerOptionObject.Active, Panel._input.selected));
    }

    [Fact]
    public void Pets_and_items_are_shown_from_a_list()
    {
        Rows(new Props { id = 5, name = "蟠桃", showable = true }, new Props { id = 6, name = "密信" }, new Equipment { id = 7, name = "照夜白" });
        Fill(20, 20, Stack(0, 5), Stack(1, 6), new() { index = 2, itemId = 7, count = 1, uniqueId = "u7", extra = new EquipmentDto { equipmentId = 7 } });
        Open();
        Show();
        // The request ends with an empty listener, as the item is shown to the world. The prop
        // that isn't showable is missing from the list.
        Assert.Equal(["/chat/channelShow 1 1 u7 "], Asked);
        // Somebody whose name he types is looked up first.
        Click(Panel._channelHandler);
        Panel._privateNameInput.Value = "苏小满";
        Answer("/player/convertPlayerId", new PlayerIdDto { id = "8" });
        Show();
        Assert.Equal(["/player/convertPlayerId 苏小满", "/chat/channelShow 5 1 u7 8"], Asked);

        void Show()
        {
            // Opens the list, picks the equipment and checks that the choice closes the list and
            // returns the selection to the input. The names are sorted, so the order of the cells
            // doesn't matter.
            Click(Panel.propButton);
            var items = Layer.GetAllBelow<PropCell>();
            Assert.Equal("照夜白 蟠桃", string.Join(' ', items.Select(static item => item.itemName.Text).Order()));
            items.Find(static item => item.itemName.Text == "照夜白")!.Node.GetBelow<ButtonMessage>()!.Node.Send("OnClick");
            Step();
            Assert.Equal((0, false, true), (Layer.GetAllBelow<PropCell>().Count, Panel.propButton.IsActived, Panel._input.selected));
        }
    }

    [Fact]
    public void The_input_takes_what_can_be_drawn_and_fits()
    {
        Open();
        var input = Panel._input;
        Assert.Same(input.caret, InterfaceInput.Current.Text?.Caret);
        input.Node.Send("OnInput", "你");
        // The line break and the character that can't be drawn are left out, and the rest of the
        // same input is taken.
        input.Node.Send("OnInput", "好\n\uE123");
        Assert.Equal("""{"content":[{"type":1,"text":"你好"}]}""", input.OrignalJsonText);
        // Text that doesn't fit is refused as a whole and not cut to the space that is left.
        input.Node.Send("OnInput", new string('长', 100));
        Assert.Equal(["red: 这句话太长了"], TakeTold());
        input.AppendEmoji("e01");
        Assert.Equal("""{"content":[{"type":1,"text":"你好"},{"type":2,"spriteName":"e01"}]}""", input.OrignalJsonText);
        // Three strokes clear the line, so a picture goes in one stroke just like a character.
        for (var i = 0; i < 3; i++)
            input.Node.Send("OnKey", Key.Backspace);
        Assert.Null(input.OrignalJsonText);
        input.Node.Send("OnInput", "旧");
        input.Node.Send("OnMarkAll");
        input.Node.Send("OnInput", "新");
        Assert.Equal("""{"content":[{"type":1,"text":"新"}]}""", input.OrignalJsonText);
        // What can't be taken takes nobody's place, and the line stays marked for what can.
        input.Node.Send("OnMarkAll");
        input.Node.Send("OnInput", new string('长', 100));
        input.Node.Send("OnInput", "\uE123");
        Assert.Equal("""{"content":[{"type":1,"text":"新"}]}""", input.OrignalJsonText);
        input.Node.Send("OnInput", new string('甲', 60));
        input.Node.Send("OnMarkAll");
        // The marked text is taken off before the length is checked: 60 fit, though 60 and 60
        // together would be more than the 100 refused above.
        input.Node.Send("OnInput", new string('乙', 60));
        Assert.Equal($$"""{"content":[{"type":1,"text":"{{new string('乙', 60)}}"}]}""", input.OrignalJsonText);
        input.Node.Send("OnMarkAll");
        input.Node.Send("OnInput", "新");
        // Clicks cost nothing of it, and End ends the mark.
        Touch(input.Node);
        Touch(input.Node);
        input.Node.Send("OnMarkAll");
        input.Node.Send("OnKey", Key.End);
        input.Node.Send("OnInput", "来");
        Assert.Equal("""{"content":[{"type":1,"text":"新来"}]}""", input.OrignalJsonText);
        input.Node.Send("OnKey", Key.Backspace);
        input.AppendEmoji("e01");
        input.Node.Send("OnMarkAll");
        input.Node.Send("OnCopy", true);
        // The true here cuts: the line is empty afterwards. The clipboard gets only the text,
        // without the picture.
        Assert.Equal(("新", null), (Loop.Host.Clipboard, input.OrignalJsonText));
        input.ClearAll();
        input.Append(new string('长', 60));
        Step();
        // Sixty characters of 14 each are wider than the field, so the label moves left until the
        // end of the text is at the right edge.
        Assert.Equal(input.visibleWidth - 60 * 14, input.label.Node.LocalPosition.X, 4f);
        input.Node.Send("OnKey", Key.Enter);
        Step();
        Assert.Single(Asked);
    }

    void Open()
    {
        // Drops earlier requests, so a test that wants to read across an opening has to use Reopen
        // or call the module itself.
        _ = Asked;
        ProxyChatPanelModule.Open("", "");
        Step();
    }

    void Reopen()
    {
        ProxyChatPanelModule.Close();
        Step();
        Hub.OnChatPanelButtonClicked();
        Step();
    }

    void Rename(string id, string name) => Push(new PlayerUpdateNicknameNotify { playerId = id, newNickname = name });

    /// <summary>Somebody tells the player alone.</summary>
    static ChannelTalk Whisper(string text, string sayer, string sayerId) => Talk(5, text, sayer, sayerId, MyId, "云舟");

    /// <summary>The channel and the listener of each line since the last call.</summary>
    IEnumerable<string> Heard() => Asked.Select(static line => string.Join(' ', line.Split(' ')[1..3]));

    string Switch => Panel._channelHandler.label.Text;

    void Say(string text)
    {
        // Adds to what is in the input already, so an empty text sends the present line once more.
        Panel._input.Append(text);
        Click(Panel.Node.FindChild("Speech/Send")!);
        Step();
    }

    /// <summary>
    /// Finds the first link with this name among the players' lines only; names in system messages
    /// have to be looked up in their own table.
    /// </summary>
    SceneObject Name(string name) => Panel._playerChatTable.Node.GetAllBelow<UIChatButtonMessage>().Find(link => link.name == name)!.Node;
}
