/*
 * Checks how a server notice becomes a line in the chat and a text running across the screen. Each
 * row of News names the notice, the list it belongs to, the line as read there and the running
 * text, where an empty string means that nothing is shown. The single test sends the notice
 * through its listeners and compares both places and the error log with the row.
 */
namespace Game.Tests.Features;

public class BroadcastTests : ChatTest
{
    /// <summary>
    /// The name looks like a colour tag on purpose. The player has to read it as typed, so the
    /// running text escapes its bracket as "[[]".
    /// </summary>
    static readonly PlayerInfoNotify Somebody = new() { playerId = 8, nickName = "[ff0000]满" };

    /// <summary>
    /// The notices carry ids only and find their names in these rows. Item 99 is missing on
    /// purpose: a list of items leaves it out, so that [1005, 99, 5] names two, while a notice
    /// about it alone isn't shown.
    /// </summary>
    static readonly object[] Tables =
    [
        new Props { id = 5, name = "铜贝" }, new Props { id = 1005, name = "蟠桃" }, new Pet { id = 3, name = "蕈山熊", level = 2 },
        new NpcMonster { id = 4, name = "灯蛾" }, new PetDraw { id = 1, name = "凡灵台" }, new Equipment { id = 6, name = "照夜白" },
        new MallItem { id = 7, itemId = 1005 },
    ];

    /// <summary>What was told, where the line went, and what runs across the screen.</summary>
    public static TheoryData<SystemNotify, string, string, string> News => new()
    {
        { new TextNotify { content = "[00ff00]放灯[-]" }, "player", "[00ff00]放灯[-]", "[00ff00]放灯[-]" },
        { new SystemNoticeNotify_1 { playerInfo = Somebody, equipmentDto = new() { equipmentId = 6 } }, "system",
            "凌云之志正逢乘风之时！恭喜玩家[ff0000]满气运正熙，成功把照夜白升星到15级。", "凌云之志正逢乘风之时！恭喜玩家[[]ff0000]满气运正熙，成功把照夜白升星到15级。" },
        { new SystemNoticeNotify_2 { playerInfo = Somebody, equipmentDto = new() { equipmentId = 6, equipmentExtraDto = new() { starId = 9 } } }, "player",
            "福星高照！恭喜玩家[ff0000]满，成功把照夜白升星到9级。", "" },
        { new SystemNoticeNotify_10 { playerInfo = Somebody, petDrawId = 1, petId = 3 }, "system",
            "天风云涌！凡灵台开启，恭喜玩家[ff0000]满获得2阶妖灵蕈山熊!", "天风云涌！凡灵台开启，恭喜玩家[[]ff0000]满获得2阶妖灵[COLOUR]蕈山熊[-]!" },
        { new SystemNoticeNotify_19 { playerInfo = Somebody, npcMonsterId = 4, itemId = 5, itemCount = 3 }, "system",
            "【[ff0000]满】奋勇当先，首先对恶兽【灯蛾】发动攻击，实乃师门表率！获得师门嘉奖【铜贝x3】！",
            "【[[]ff0000]满】奋勇当先，首先对恶兽【灯蛾】发动攻击，实乃师门表率！获得师门嘉奖【铜贝x3】！" },
        { new SystemNoticeNotify_21 { playerInfo = Somebody, itemId = 1005, itemCount = 3 }, "player",
            "百邪侵岁，天星退魔！[ff0000]满在本次击杀中表现卓绝，贡献第一！获得师门嘉奖[蟠桃]！",
            "百邪侵岁，天星退魔！[[]ff0000]满在本次击杀中表现卓绝，贡献第一！获得师门嘉奖蟠桃！" },
        { new SystemNoticeNotify_27 { playerInfo = Somebody, mallId = 7 }, "system",
            "[ff0000]满以电卷星飞之势抢得商城中的珍稀物品[蟠桃]，怕是夜寐梦中也会嘴带笑意啊！",
            "[[]ff0000]满以电卷星飞之势抢得商城中的珍稀物品蟠桃，怕是夜寐梦中也会嘴带笑意啊！" },
        { new SystemNoticeNotify_29 { playerInfo = Somebody, days = 7, itemIds = [1005, 99, 5] }, "player",
            "[ff0000]满手不释“卷”，连续签到7天，勤修苦练之心得偿奇珍，获得奖励[蟠桃][铜贝]!",
            "[[]ff0000]满手不释“卷”，连续签到7天，勤修苦练之心得偿奇珍，获得奖励蟠桃,铜贝！" },
        { new SystemNoticeNotify_32 { playerInfoNotify = Somebody, amount = 20 }, "", "", "[[]ff0000]满在洞天福地获得了20元宝！" },
        { new SystemNoticeNotify_16 { playerInfo = Somebody, itemId = 99 }, "", "", "" },
        { new SystemNoticeNotify_7 { level = 3 }, "", "", "" },
    };

    [Theory]
    [MemberData(nameof(News))]
    public void News_are_told_in_the_chat_and_across_the_screen(SystemNotify news, string list, string line, string marquee)
    {
        Rows(Tables);
        // Listeners are chosen by the exact class of the notice, as each row stands for one class.
        foreach (var listener in WorldNotifyListener.ForSession().Where(listener => listener.RecordClass == news.GetType()))
            listener.process(news);
        // A notice may run across the screen without leaving a line. Then the record is null and
        // the label has to be empty.
        var record = list == "player" ? Assert.Single(Hub.model.PlayerChats) : list == "system" ? Assert.Single(Hub.model.SystemMessages) : null;
        // Counting both lists shows that the line didn't land in the other one as well.
        Assert.Equal(list == "" ? 0 : 1, Hub.model.PlayerMessageCount + Hub.model.SystemMessageCount);
        var label = Layer.AddChild("Line").Add<UIChatLabel>();
        (label.chatRecord, label.hasNoMaxWidthLimit) = (record, true);
        label.ForceUpdate();
        Assert.Equal(line == "" ? "" : "【系统】" + line, Text(label));
        Step(2);
        // A notice that reaches neither place has to leave one error, any other none.
        Assert.Equal(list + marquee == "" ? 1 : 0, TakeErrors().Count);
        // The colour depends on the pet's quality and is looked up here, since the row can only
        // hold a placeholder for it.
        Assert.Equal(marquee.Replace("COLOUR", AppUtils.GetColorByPetQuality(new Pet { level = 2 })), Hub.marqueeTextList.mLabel.Text);
        if (record is null)
            return;
        // It reads the same when it came while the player had another language.
        I18nMessagesManager.SetLanguage("en");
        // The line is made under English and read under Chinese. It can only match if the words
        // are chosen when the label is drawn, not when the notice arrives.
        label.chatRecord = Broadcast.Of(news)!.Line;
        I18nMessagesManager.SetLanguage("zh-CN");
        label.ForceUpdate();
        Assert.Equal("【系统】" + line, Text(label));
    }
}
