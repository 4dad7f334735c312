/*
 * Turns one submit condition and the count reached so far into the line that tells a player what
 * to do and how far he is. Describe picks the wording by the condition's type and hands those of a
 * chain to DescribeOfChain. Both leave wordings that several kinds share, or that have fallbacks,
 * to the helpers below them. The count comes from the caller and is printed unclamped, so 7 of 5
 * reads "7/5". No state is kept here.
 */
namespace Game.World;

/// <content>The line of each kind of condition.</content>
public static partial class MissionConditionUtil
{
    /// <summary>
    /// Stands in for the whole line, scene and count included, when Bring has no item or Gather
    /// finds no yield. It is the raw key, so each use passes it through T.
    /// </summary>
    const string NoItem = "所要收集物品不存在";

    /// <summary>
    /// A kind that neither switch knows gives "", not an error, so a new kind needs an arm here or,
    /// if it is a CycleSubmitCondition, in DescribeOfChain.
    /// </summary>
    static string Describe(SubmitCondition submit, int count, Mission? mission)
    {
        // Without a mission the scene is 0. Chain conditions don't use this value, as they carry
        // their own sceneId.
        var scene = mission?.sceneId ?? 0;
        // The first arm that fits wins, so the bare SubmitCondition_19 must stay behind its two
        // narrower ones: an id whose equipment is missing, then known equipment, then any
        // equipment. An equipmentId of 0 in kinds 7 to 9 also means any. Templates for
        // string.Format need numbered places within the arguments given, or it throws; the bare {}
        // of kind 3 goes through Texts.toText instead.
        return submit switch
        {
            SubmitCondition_1 c => $"{To(scene)}{T("击杀")}{T(c.missionTarget?.name)} {count}/{c.missionTargetCount}",
            SubmitCondition_2 c => Bring(c.item, scene, count, c.itemCount),
            SubmitCondition_3 c => Texts.toText(T("角色达到 {}/{}等级"), $"{count}", $"{c.grade}"),
            SubmitCondition_4 => T("加入或创建帮派"),
            SubmitCondition_5 c => $"{T("帮会贡献度达到")} {count}/{c.contribution}",
            SubmitCondition_6 c => $"{T("使用")}{ItemName(c.propsId)} {count}/{c.applyCount}",
            SubmitCondition_7 c => $"{(c.equipmentId != 0 ? T("鉴定") + ItemName(c.equipmentId) : T("鉴定装备"))} {count}/{c.identifyCount}",
            SubmitCondition_8 c => $"{(c.equipmentId != 0 ? T("洗练") + ItemName(c.equipmentId) : T("洗练装备"))} {count}/{c.refreshCount}",
            SubmitCondition_9 c => $"{(c.equipmentId != 0 ? T("为") + ItemName(c.equipmentId) + T("镶嵌宝石") : T("为装备镶嵌宝石"))} {count}/{c.embedGemCount}",
            SubmitCondition_10 c => $"{T("合成")}{ItemName(c.gemId)} {count}/{c.gemCount}",
            SubmitCondition_11 c => $"{string.Format(T("与{0}战斗"), T(c.tollgateName))}{count}/{c.tollgateCount}",
            SubmitCondition_12 c => $"{T("战胜")}{T(c.tollgateName)} {count}/{c.tollgateWinCount}",
            SubmitCondition_13 c => $"{Talk(c.npcId, scene)} {count}/{c.talkCount}",
            SubmitCondition_14 c => Plain(I18nMessagesManager.gettext(c.description)) is { Length: > 0 } text ? text : T("前往") + (PlaceName(scene) is { Length: > 0 } place ? place : T("未知区域")),
            SubmitCondition_15 c => $"{T("参加乾坤斗阵战斗")} {count}/{c.count}",
            SubmitCondition_16 c => $"{T("挑战延维塔")} {count}/{c.count}",
            SubmitCondition_17 c => $"{(mission?.acceptNpc is { } npc ? string.Format(T("回答{0}的问题"), T(npc.name)) : T("回答问题"))} {count}/{c.questionType?.rightNum}",
            SubmitCondition_18 c => $"{T("任意装备升星次数 ")}{count}/{c.starCount}",
            SubmitCondition_19 { equipmentId: not 0, equipment: null } => T("找不到所需升星装备"),
            SubmitCondition_19 { equipment: { } equipment } c => $"{T("将")}{T(equipment.name)}{T("升星到")}{c.star}{T("星")}",
            SubmitCondition_19 c => $"{T("将任意装备升星到")}{c.star}{T("星")}",
            SubmitCondition_20 c => $"{T("完成问途 ")}{count}/{c.escortCount}",
            SubmitCondition_21 => T("成为Vip"),
            SubmitCondition_22 c => $"{T("充值达")}{c.gold}{T("元宝")}",
            SubmitCondition_27 c => Gather(c.npcCollection, Plain(T(c.description)), scene, count, c.itemCount),
            SubmitCondition_28 c => string.Format(T("获得{0}个{1}种族的妖灵"), c.petCount, T(c.race?.name)) + $"{count}/{c.petCount}",
            SubmitCondition_29 c => string.Format(T("获得{0}个{1}品阶以上的妖灵"), c.petCount, c.level) + $"{count}/{c.petCount}",
            SubmitCondition_30 c => T("激活技能:") + T(c.skill?.name),
            SubmitCondition_31 c => string.Format(T("获得{0}特技的妖灵"), T(c.trick?.name)),
            SubmitCondition_32 c => $"{(c.pet is { } pet ? T("获得妖灵") + T(pet.name) : T("获得妖灵?"))} {count}/{c.petCount}",
            SubmitCondition_33 c => $"{UseAt(c)} {count}/{c.applyCount}",
            CycleSubmitCondition c => DescribeOfChain(c, count),
            _ => "",
        };
    }

    /// <summary>Missions of a chain name their own scene.</summary>
    static string DescribeOfChain(CycleSubmitCondition submit, int count) => submit switch
    {
        SubmitCondition_23 c => $"{To(c.sceneId)}{T("击杀")}{T(c.npcMonster?.name)} {count}/{c.winCount}",
        SubmitCondition_24 c => Gather(c.npcCollection, "", c.sceneId, count, c.itemCount),
        SubmitCondition_25 c => Bring(c.item, c.sceneId, count, c.itemCount),
        SubmitCondition_26 c => $"{Talk(c.npcId, c.sceneId)} {count}/{c.talkCount}",
        SubmitCondition_34 c => Pass(c.copyId, count, c.passCount),
        SubmitCondition_35 c => Pass(c.copyId, count, c.passCount),
        SubmitCondition_36 c => Forge(c.equipment, "鉴定装备 ", "装备鉴定 ", count, c.identifyCount),
        SubmitCondition_37 c => Forge(c.equipment, "洗练装备 ", "装备洗练 ", count, c.refreshCount),
        SubmitCondition_38 c => Forge(c.equipment, "升星装备 ", "装备升星 ", count, c.starCount),
        SubmitCondition_39 c => $"{T("完成问途")}{count}/{c.escortCount}{T("次")}",
        SubmitCondition_40 c => $"{T("乾坤斗阵挑战")}{count}/{c.count}{T("次")}",
        SubmitCondition_41 c => $"{T("乾坤斗阵挑战胜利")}{count}/{c.winCount}{T("次")}",
        _ => "",
    };

    static string Bring(QVItem? item, int scene, int count, int target) =>
        item is null ? T(NoItem) : $"{To(scene)}{T("收集")}{T(item.name)} {count}/{target}";

    /// <summary>
    /// The verb is printed as it comes, so callers pass it ready for display; "" takes the usual
    /// gathering verb.
    /// </summary>
    static string Gather(Npc? thing, string verb, int scene, int count, int target) =>
        YieldOf(thing) is { Length: > 0 } item ? $"{To(scene)}{(verb == "" ? T("采集") : verb)}{item} {count}/{target}" : T(NoItem);

    /// <summary>
    /// Goes by the condition's own sceneId, not the mission's.
    /// </summary>
    static string UseAt(SubmitCondition_33 use)
    {
        var scene = DataCache.getDtoByCls<SceneMap>(use.sceneId);
        // A description of its own wins over the scene's name, even where a province is known. The
        // province form is reached only with an empty description and a provinceMap, which also
        // proves that scene isn't null there.
        return !string.IsNullOrEmpty(use.description) || scene?.provinceMap is null
            ? string.Format(T("前往{0}使用{1}"), string.IsNullOrEmpty(use.description) ? T(scene?.name) : T(use.description), ItemName(use.propsId))
            : string.Format(T("前往{0}{1}使用{2}"), T(scene.name), ProvinceOf(scene), ItemName(use.propsId));
    }

    /// <summary>
    /// A copyId that finds no Copy still gives a line with the count, only without a name.
    /// </summary>
    static string Pass(int copyId, int count, int target) => DataCache.getDtoByCls<Copy>(copyId) is { } copy
        ? $"{T("通关")}{T(copy.name)} {count}/{target}{T("次")}"
        : $"{T("通关副本")}{count}/{target}{T("次")}";

    /// <summary>
    /// Unlike Gather's verb, both texts are raw keys that go through T here. Their trailing space
    /// parts them from what follows, so with 2 of 5 the line ends in " 2/5次" with or without a
    /// name.
    /// </summary>
    static string Forge(Equipment? equipment, string one, string any, int count, int target) =>
        $"{(equipment is null ? T(any) : T(one) + T(equipment.name) + " ")}{count}/{target}{T("次")}";
}
