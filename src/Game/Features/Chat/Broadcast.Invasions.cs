/*
 * Turns notices about invading monsters, and about the players who beat them, into broadcasts.
 * Invader and Reward serve as guards: if the monster's name or the prize can't be told, the case
 * fails and the result is null. Reward gives the prize both as a chat part and as plain text, one
 * for each version of the sentence. Ranked builds the three notices of merit, which differ in
 * their wording.
 */
namespace Game.Features.Chat;

/// <content>The monsters that invade the land, and who has beaten them.</content>
sealed partial record Broadcast
{
    /// <summary>Items below this id are currencies, which are told with their amount.</summary>
    const int FirstRealItem = 100;

    static Broadcast? OfInvasion(SystemNotify notice)
    {
        switch (notice)
        {
            case SystemNoticeNotify_12 n:
                if (n.npcMonster is not { } beast)
                {
                    Log.Warning($"A broadcast names monster {n.npcMonsterId}, which has no row");
                    return null;
                }
                var region = beast.brushBoss?.region ?? "某地区";
                return News(Fill("凶兽{0}出现在{1}附近祸害百姓，请有能力的契印师赶快前往把其降服，击杀后可获得丰厚奖励", I18nMessagesManager.gettext(beast.name), I18nMessagesManager.gettext(region)),
                    Text("凶兽"), Text(beast.name), Text("出现在"), Text(region), Text("附近祸害百姓，请有能力的契印师赶快前往把其降服，击杀后可获得丰厚奖励"));
            // The scene's name comes as text in the notice, so it is put in as it is, with no
            // lookup.
            case SystemNoticeNotify_18 n:
                return News(Fill("百邪侵岁再生凶鬼，祸乱苍生！诸位契印师速往“{0}”击杀恶兽，除魔降妖！", n.sceneName),
                    Text("百邪侵岁再生凶鬼，祸乱苍生！诸位契印师速往“"), Raw(n.sceneName), Text("”击杀恶兽，除魔降妖！"));
            // The pattern var (part, prize) does not match null, so a prize without a row fails
            // the case. Invader stands first, so without a monster's name the reward is not looked
            // up.
            case SystemNoticeNotify_19 n when Invader(n.npcMonster, n.npcMonsterId) is { } name && Reward(n.itemId, n.itemCount) is var (part, prize):
                return News(Fill("【{0}】奋勇当先，首先对恶兽【{1}】发动攻击，实乃师门表率！获得师门嘉奖【{2}】！", NameOf(n.playerInfo), I18nMessagesManager.gettext(name), prize),
                    Text("【"), Player(n.playerInfo), Text("】奋勇当先，首先对恶兽【"), Text(name), Text("】发动攻击，实乃师门表率！获得师门嘉奖【"), part, Text("】！"));
            case SystemNoticeNotify_20 n when Invader(n.npcMonster, n.npcMonsterId) is { } name && Reward(n.itemId, n.itemCount) is var (part, prize):
                return News(
                    Fill("{0}破邪除恶，完成致命一击！于本次百邪侵岁中击杀{1}级恶兽{2}！获得{3}！！", NameOf(n.playerInfo), Texts.Number(n.bossGrade), I18nMessagesManager.gettext(name), prize),
                    Raw(""), Player(n.playerInfo), Text("破邪除恶，完成致命一击！于本次百邪侵岁中击杀"), Raw(n.bossGrade), Text("级恶兽"), Text(name),
                    Text("！获得"), part, Text("！"));
            // The praise goes into the row of parts and is repeated inside the marquee text, so
            // the two strings have to be changed together.
            case SystemNoticeNotify_21 n:
                return Ranked(n.playerInfo, n.itemId, n.itemCount, "在本次击杀中表现卓绝，贡献第一！获得师门嘉奖",
                    "百邪侵岁，天星退魔！{0}在本次击杀中表现卓绝，贡献第一！获得师门嘉奖{1}！");
            case SystemNoticeNotify_22 n:
                return Ranked(n.playerInfo, n.itemId, n.itemCount, "在本次击杀中表现不凡，贡献排名第二！获得师门嘉奖",
                    "百邪侵岁，天星退魔！{0}在本次击杀中表现不凡，贡献排名第二！获得师门嘉奖{1}！");
            case SystemNoticeNotify_23 n:
                return Ranked(n.playerInfo, n.itemId, n.itemCount, "在本次击杀中表现优秀，贡献排名第三！获得师门嘉奖",
                    "百邪侵岁，天星退魔！{0}在本次击杀中表现优秀，贡献排名第三！获得师门嘉奖{1}！");
            default:
                return null;
        }
    }

    /// <summary>
    /// The marquee text needs slot {0} for the player and {1} for the prize.
    /// </summary>
    static Broadcast? Ranked(PlayerInfoNotify? player, int itemId, int count, string praise, string marquee) =>
        Reward(itemId, count) is not var (part, prize) ? null : AmongPlayers(
            Fill(marquee, NameOf(player), prize), Text("百邪侵岁，天星退魔！"), Player(player), Text(praise), part, Text("！"));

    /// <summary>
    /// A missing monster is logged with its id; a monster whose name is null fails the caller's
    /// guard without a log entry.
    /// </summary>
    static string? Invader(NpcMonster? monster, int id)
    {
        if (monster is null)
            Log.Error("The npcMonsterId is not in the NpcMonster dictionary , the id is  " + Texts.Number(id));
        return monster?.name;
    }

    static (ChatData Part, string Name)? Reward(int itemId, int count)
    {
        if (Row<GeneralItem>(itemId, UnknownProp) is not { } item)
            return null;
        // Id 100 already counts as a real item and is told without its count; id 99 is told as its
        // name followed by Times(count).
        if (itemId >= FirstRealItem)
            return (Prop(itemId), I18nMessagesManager.gettext(item.name));
        // The same function serves the part and the plain text, so both name the same amount.
        return (Text(Amount), Amount());

        string Amount() => $"{I18nMessagesManager.gettext(item.name)}{I18nMessagesManager.Times(count)}";
    }
}
