/*
 * Turns notices about pets and items that players got into broadcasts. Many cases look up their
 * table rows in the when guard, so an id without a row makes the case fail and the notice ends at
 * the default with null. The rows of parts carry ids through Prop and Kind, while the text made by
 * Fill carries translated names, so both versions have to be changed together. Drawn serves the
 * two notices about drawing a pet.
 */
using Game.UI;

namespace Game.Features.Chat;

/// <content>What players have got.</content>
sealed partial record Broadcast
{
    /// <summary>
    /// Reward uses this text for its lookup too, so a change shows in both places.
    /// </summary>
    const string UnknownProp = "The propId is not in the GeneralItem dictionary , the id is  ";

    static Broadcast? OfFind(SystemNotify notice)
    {
        switch (notice)
        {
            case SystemNoticeNotify_4 n:
                return AmongPlayers(null, Text("恭喜玩家"), Player(n.playerInfo), Text("在"), Text(() => SceneName(n.sceneId)), Text("获得宠物"),
                    Kind(n.petId), Text("，"), Kind(n.petId), Text("怕生，围观者不要摸头。"));
            // The notice brings just an equipment id, so it is wrapped in a new dto to suit
            // Equipment.
            case SystemNoticeNotify_5 n:
                return AmongPlayers(null, Text("恭喜玩家"), Player(n.playerInfo), Text("在副本"), Text(() => SceneName(n.sceneId)), Text("获得装备"),
                    Equipment(new() { equipmentId = n.equipmentId }), Text("，鸿运当头！今日副本"), Text(() => SceneName(n.sceneId)), Text("实乃观光胜地，还不速速前往？"));
            // Drawn gets the source twice, as a part for the row and as a translated name for the
            // whole text. It looks up the pet itself, so a missing pet gives null here just as a
            // missing draw does.
            case SystemNoticeNotify_10 n:
                return Row<PetDraw>(n.petDrawId, "pw == null , the id = ") is { } draw ? Drawn(n.playerInfo, n.petId, Text(draw.name), I18nMessagesManager.gettext(draw.name)) : null;
            // Differs from the case above in that the source is an item and its part is made by
            // Prop.
            case SystemNoticeNotify_14 n:
                return Row<GeneralItem>(n.propId, "generalItem == null , the id = ") is { } key ? Drawn(n.playerInfo, n.petId, Prop(n.propId), I18nMessagesManager.gettext(key.name)) : null;
            case SystemNoticeNotify_11 n when Row<Pet>(n.petId, "pet == null , the id is ") is { } pet:
                // Four values fill six slots, since colour {2} and name {3} each come twice. The
                // colour stands in brackets before the name and [-] ends it, so slots and brackets
                // have to stay together.
                return News(
                    Fill("灵珑洞天觅灵珑！契印师{0}在灵珑洞天中归融化形，修得{1}阶珍稀妖灵[{2}]{3}[-]。[{2}]{3}[-]灵气逼人，山河星辉莫能与之相较！",
                        NameOf(n.playerInfo), Texts.Number(pet.level), AppUtils.GetColorByPetQuality(pet), I18nMessagesManager.gettext(pet.name)),
                    Text("灵珑洞天觅灵珑！契印师"), Player(n.playerInfo), Text("在灵珑洞天中归融化形，修得"), Raw(pet.level), Text("阶珍稀妖灵"),
                    Kind(n.petId), Text("。"), Kind(n.petId), Text("灵气逼人，山河星辉莫能与之相较！"));
            case SystemNoticeNotify_16 n when Row<GeneralItem>(n.itemId, "item == null , the id is ") is { } item:
                // An unknown shop does not stop the broadcast: its name becomes "**" in the whole
                // text, and the part still carries the shop's id.
                return News(
                    Fill("福瑞齐天！{0}居然在{1}买到了一个{2}，实力陡增！", NameOf(n.playerInfo),
                        I18nMessagesManager.gettext(DataCache.getDtoByCls<com.zevazozadu.qv.modules.player.data.Shop>(n.shopId)?.name) ?? "**", I18nMessagesManager.gettext(item.name)),
                    Text("福瑞齐天！"), Player(n.playerInfo), Text("居然在"), new ChatShowShopData { shopId = n.shopId }, Text("买到了一个"),
                    Prop(n.itemId), Text("，实力陡增！"));
            // Both rows are needed. The box is looked up first, and if it is missing the item is
            // not looked up at all.
            case SystemNoticeNotify_17 n when Row<GeneralItem>(n.propId, UnknownProp) is { } box
                && Row<GeneralItem>(n.itemId, "The itemId is not in the GeneralItem dictionary , the id is ") is { } item:
                return News(Fill("人品爆发！玩家{0}打开{1}，获得了一个{2}", NameOf(n.playerInfo), I18nMessagesManager.gettext(box.name), I18nMessagesManager.gettext(item.name)),
                    Text("人品爆发！玩家"), Player(n.playerInfo), Text("打开"), Prop(n.propId), Text("，获得了一个"), Prop(n.itemId));
            case SystemNoticeNotify_26 n:
                // Here a missing pet costs just the whole text, which becomes null; the row of
                // parts is still sent with the pet's id.
                return News(
                    DataCache.getDtoByCls<Pet>(n.petId) is { } ally ? Fill("轩辕帝龙唤神魔！{0}通过“招募”招兵买马，唤出{1}来相助！", NameOf(n.playerInfo), I18nMessagesManager.gettext(ally.name)) : null,
                    Text("轩辕帝龙唤神魔！"), Player(n.playerInfo), Text("通过“招募”招兵买马，唤出"), Kind(n.petId), Text("来相助！"));
            // The notice names an offer of the mall, so the item's name and id are both taken from
            // that row.
            case SystemNoticeNotify_27 n when Row<MallItem>(n.mallId, "The mallId is not in the MallItem dictionary , the id is  ") is { } offer:
                return News(Fill("{0}以电卷星飞之势抢得商城中的珍稀物品{1}，怕是夜寐梦中也会嘴带笑意啊！", NameOf(n.playerInfo), I18nMessagesManager.gettext(offer.item?.name)),
                    Player(n.playerInfo), Text("以电卷星飞之势抢得商城中的珍稀物品"), Prop(offer.itemId), Text("，怕是夜寐梦中也会嘴带笑意啊！"));
            case SystemNoticeNotify_29 n:
                // Ids without a row come back as null and OfType drops them: from two ids of which
                // one is unknown, one present is told.
                var presents = n.itemIds.Select(static id => DataCache.getDtoByCls<GeneralItem>(id)).OfType<GeneralItem>().ToList();
                // The number of parts depends on the presents, so they are spread into the row.
                // The comma and gap between names belong to the whole text alone.
                return AmongPlayers(
                    Fill("{0}手不释“卷”，连续签到{1}天，勤修苦练之心得偿奇珍，获得奖励{2}！", NameOf(n.playerInfo), Texts.Number(n.days),
                        string.Join(',' + I18nMessagesManager.WordGap, presents.Select(static item => I18nMessagesManager.gettext(item.name)))),
                    [Player(n.playerInfo), Text(() => Fill("手不释“卷”，连续签到{0}天，勤修苦练之心得偿奇珍，获得奖励", Texts.Number(n.days))),
                        .. presents.Select(static item => Prop(item.id)), Text("!")]);
            // Passes null where other cases give Row a message; a missing row still makes the case
            // fail.
            case SystemNoticeNotify_30 n when Row<GeneralItem>(n.itemId, null) is { } item:
                return News(Fill("喜从天降！{0}通过“招募”获得珍稀物品{1}！", NameOf(n.playerInfo), I18nMessagesManager.gettext(item.name)),
                    Text("喜从天降！"), Player(n.playerInfo), Text("通过“招募”获得珍稀物品"), Prop(n.itemId), Text("！"));
            case SystemNoticeNotify_31 n when Row<GeneralItem>(n.itemId, null) is { } item:
                return News(Fill("{0}在洞天福地获得了{1}元宝，并惊喜的发现了{2}！", NameOf(n.playerInfoNotify), Texts.Number(n.count), I18nMessagesManager.gettext(item.name)),
                    Player(n.playerInfoNotify), Text("在洞天福地获得了"), Raw(n.count), Text("元宝,"), Text("并惊喜的发现了"), Prop(n.itemId));
            // Goes to the constructor directly with one filled text, where the other cases hand a
            // row of parts to a helper.
            case SystemNoticeNotify_32 n:
                return new(null, false, Fill("{0}在洞天福地获得了{1}元宝！", NameOf(n.playerInfoNotify), Texts.Number(n.amount)));
            default:
                return null;
        }
    }

    /// <param name="source">What the pet was drawn with.</param>
    static Broadcast? Drawn(PlayerInfoNotify? player, int petId, ChatData source, string sourceName) =>
        Row<Pet>(petId, "pet == null , the id = ") is not { } pet ? null : News(
            Fill("天风云涌！{0}开启，恭喜玩家{1}获得{2}阶妖灵[{3}]{4}[-]!", sourceName, NameOf(player), Texts.Number(pet.level), AppUtils.GetColorByPetQuality(pet), I18nMessagesManager.gettext(pet.name)),
            Text("天风云涌！"), source, Text("开启，恭喜玩家"), Player(player), Text(() => Fill("获得{0}阶妖灵", Texts.Number(pet.level))), Kind(petId), Raw("!"));
}
