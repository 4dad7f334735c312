/*
 * Checks how a chat line goes from JSON to parts and from parts to pieces on the screen. The
 * reading tests call ChatController.ParseJson directly; the others build a ChatRecord with Line,
 * hand it to a label made by Shown, and compare the flattened Text or the places of the label's
 * child nodes. After changing a width a test has to call ForceUpdate before it looks at the label,
 * while a change of language made by Speak must reach the label without that.
 */
namespace Game.Tests.Features;

public class ChatLineTests : ChatTest
{
    /// <summary>
    /// Bad input has two outcomes. A part with no type, an unknown type, or no text or name is
    /// dropped and the others are kept, so nothing may be left but the record itself. A type or
    /// text of the wrong kind, a null part or a wrong outer shape makes the whole result null. An
    /// id that is a number merely becomes an empty id.
    /// </summary>
    [Theory]
    [InlineData("""{"content":[]}""", "")]
    [InlineData("""{"content":[{"type":1}]}""", "")]
    [InlineData("""{"content":[{"type":2,"spriteName":"e01"},{"type":7},{"foo":1}]}""", """{"type":2,"spriteName":"e01"}""")]
    [InlineData("""{"content":[{"type":3,"id":"u1"}]}""", "")]
    [InlineData("""{"content":[{"type":3,"id":5,"name":"e01"}]}""", """{"type":3,"name":"e01","id":""}""")]
    [InlineData("""{"content":[{"type":1.0,"text":"a"}]}""", null)]
    [InlineData("""{"content":[{"type":"1","text":"a"}]}""", null)]
    [InlineData("""{"content":[{"type":1,"text":5}]}""", null)]
    [InlineData("""{"content":[null]}""", null)]
    [InlineData("""{"content":{}}""", null)]
    [InlineData("[]", null)]
    [InlineData("你好", null)]
    [InlineData(null, null)]
    public void Only_chat_messages_are_read(string? message, string? parts)
    {
        var record = ChatController.ParseJson(message, true);
        Assert.Equal(parts, record is null ? null : string.Join(',', record.AllData ?? []));
        Assert.All(record?.AllData ?? [], static part => Assert.True(part.messageFromMe));
    }

    [Fact]
    public void A_written_line_is_read_as_it_was()
    {
        var record = new ChatRecord();
        record.AddData(new ChatGeneralData { Content = "\"引\\号\"\n\t换行" });
        record.AddData(new ChatEmojiData { SpriteName = "a\"b" });
        var json = Shown(record).ToJson();
        // Quotes and backslashes are escaped, but the line break and the tab stand raw inside the
        // JSON string. Strict JSON forbids that, so ParseJson has to accept them for the round
        // trip to work.
        Assert.Equal("{\"content\":[{\"type\":1,\"text\":\"\\\"引\\\\号\\\"\n\t换行\"},{\"type\":2,\"spriteName\":\"a\\\"b\"}]}", json);
        var read = ChatController.ParseJson(json, false)!.AllData!;
        Assert.Equal(("\"引\\号\"\n\t换行", "a\"b"), (((ChatGeneralData)read[0]).Content, ((ChatEmojiData)read[1]).SpriteName));
    }

    /// <summary>
    /// The channel decides the wording: the system channel leaves the sayer out, a whisper by the
    /// player himself names the listener instead, and channel 0 shows nothing, not even the text.
    /// </summary>
    [Theory]
    [InlineData(1, "8", "", "【世界】苏小满：你好")]
    [InlineData(2, "8", "", "【系统】你好")]
    [InlineData(3, "8", "", "【帮会】苏小满：你好")]
    [InlineData(5, "8", MyId, "【私聊】苏小满：你好")]
    [InlineData(5, MyId, "8", "【私聊】你对江照影说：你好")]
    [InlineData(0, "8", "", "")]
    public void Lines_tell_who_speaks_to_whom(int channel, string sayer, string listener, string text)
    {
        var talk = Talk(channel, "", sayerId: sayer, listenerId: listener, listener: listener == "8" ? "江照影" : "");
        Assert.Equal(text, Text(Shown(Line(talk, new ChatGeneralData { Content = "你好" }))));
    }

    [Fact]
    public void A_line_is_laid_out_anew_in_another_language()
    {
        Speak("en");
        var line = Line(Talk(1, ""), new ChatGeneralData { Content = "你好" });
        var label = Shown(line);
        Assert.Equal("[World] 苏小满: 你好", Text(label));
        Speak("zh-CN");
        Assert.Equal("【世界】苏小满：你好", Text(label));
        // A newly made label is the measure here: equal places show that the old pieces were also
        // moved, not just given other words.
        Assert.Equal(Shown(line).Node.Children.Select(PlaceOf), label.Node.Children.Select(PlaceOf));
    }

    [Fact]
    public void News_are_laid_out_anew_while_a_window_hides_them()
    {
        var news = Broadcast.Of(new SystemNoticeNotify_8 { playerInfo = new() { playerId = 8, nickName = "苏小满" }, level = 30 })!.Line!;
        news.AddData(new ChatGeneralData { Content = "世界" });
        var label = Shown(news);
        // The language changes while the label is inactive, so it has to catch up once it is
        // active again, within one step.
        label.Node.Active = false;
        Speak("en");
        label.Node.Active = true;
        Step();
        Assert.StartsWith("[System] Congratulations", Text(label));
        Assert.EndsWith("世界", Text(label));
        Assert.Equal(Shown(news).Node.Children.Select(PlaceOf), label.Node.Children.Select(PlaceOf));
    }

    [Fact]
    public void Nobody_can_colour_or_fake_a_line()
    {
        var label = Shown(Line(Talk(1, ""), new ChatGeneralData { Content = "[ff0000]红[-]<size=90>大</size>\n【系统】送元宝" }));
        // Tags stay plain letters and the line break becomes a blank, so nobody can begin a row
        // that looks like a system message.
        Assert.Equal("【世界】苏小满：[ff0000]红[-]<size=90>大</size> 【系统】送元宝", Text(label));
        var words = label.Node.Children[^1].Get<Label>()!;
        Assert.Equal((false, UIChatLabel.WorldColor), (words.ReadsTags, words.Colour));
    }

    [Fact]
    public void Long_lines_wrap_at_any_character_and_pictures_with_them()
    {
        // A row of 200 holds ten characters of 20 each, so the eleventh starts the second row and
        // the picture follows it. The sprite that doesn't exist leaves no piece.
        var label = Shown(Line(null, new ChatGeneralData { Content = "一二三四五六七八九十一" }, new ChatEmojiData { SpriteName = "e01" }, new ChatEmojiData { SpriteName = "none" }));
        Assert.Equal("一二三四五六七八九十|一<e01>", Text(label));
        label.maxWidth = 20;
        label.ForceUpdate();
        // Eleven characters and one picture make twelve rows, each 20 high, so the last one stands
        // at -(11 * 20) = -220.
        Assert.Equal(-220, label.Node.Children[^1].LocalPosition.Y, 1f);
        // Narrower than any character: one stands in each row.
        label.maxWidth = 5;
        label.ForceUpdate();
        Assert.StartsWith("一|二|三", Text(label));
        label.hasNoMaxWidthLimit = true;
        label.maxWidthInPixel = 70;
        label.ForceUpdate();
        // Without wrapping the line is cut at the pixel limit: three characters take 60 of 70, and
        // a fourth would need 80.
        Assert.Equal(("一二三", false), (Text(label), label.TestLimitForTest("四")));
    }

    [Fact]
    public void Parts_are_named_by_their_rows_and_can_be_clicked()
    {
        Rows(new Pet { id = 3, name = "墨尾狸", level = 1 }, new Props { id = 5, name = "蟠桃", quality = 2 }, new Equipment { id = 6, name = "照夜白" });
        List<object> clicked = [];
        Hub.onPlayerNameReceive += (_, _, name, id) => clicked.Add(name + id);
        Answer("/pet/view", new ErrorResponse { errorCode = 1011, message = "" });
        ChatData[] parts =
        [
            new ChatShowPetData { petId = 3, petGrade = 12 },
            new ChatShowPropData { propId = 5 },
            new ChatShowEquipmentData { equipmentDto = new() { equipmentId = 6, equipmentExtraDto = new() { starId = 4 } } },
            new ChatPlayerData { playerId = 8, playerName = "苏小满" },
            new ChatShowPropData { propId = 99 },
        ];
        var label = Shown(Line(null, parts));
        label.maxWidth = 2000;
        label.ForceUpdate();
        Assert.Equal("[墨尾狸 Lv 12][蟠桃][照夜白  +4]苏小满", Text(label));
        foreach (var piece in label.Node.Children.Where(static piece => piece.Get<Label>()!.Text != "]"))
        {
            if (piece.Get<UIChatButtonMessage>()!.extraObject is { } shown)
                clicked.Add(shown);
            // What an equipment is takes more rows to tell.
            if (piece.Get<UIChatButtonMessage>()!.extraObject is not ChatShowEquipmentData)
                piece.Send("OnClick");
        }
        // The pet comes twice because two of its pieces carry its data. The player's piece has no
        // extraObject and reports name and id through the hub when clicked. Prop 99 has no row and
        // so leaves no piece.
        Assert.Equal([parts[0], parts[0], parts[1], parts[2], "苏小满8"], clicked);
        Assert.NotNull(SceneObject.FindAny<ShowPropInfo>());
    }

    static ChatRecord Line(ChannelTalk? talk, params ChatData[] parts)
    {
        var record = new ChatRecord { ChannelTalk = talk };
        Array.ForEach(parts, record.AddData);
        return record;
    }

    static void Speak(string language) => Assert.True(I18nMessagesManager.SetLanguage(language));

    /// <summary>
    /// Lays a record out in a new label. A line without a talk gets the narrow width of 200, which
    /// the wrapping test counts on; one with a talk gets 2000, so that its prefix and words stay in
    /// one row.
    /// </summary>
    UIChatLabel Shown(ChatRecord record)
    {
        var label = Layer.AddChild(Resources.Load<SceneObject>("Prefabs/Chat/ChatContentItem")!).Get<UIChatLabel>()!;
        (label.chatRecord, label.maxWidth) = (record, record.ChannelTalk is null ? 200 : 2000);
        label.ForceUpdate();
        return label;
    }
}
