using Game.Model;

namespace Game.World;

/// <summary>Says what a mission asks for and how far the player is, in one line for each condition.</summary>
public static partial class MissionConditionUtil
{
    /// <summary>One line for each condition of a mission.</summary>
    public static string GetConditionsHtml(PlayerMissionDto playerMissionDto)
    {
        var done = playerMissionDto.completions?.submitConditionArray ?? [];
        return string.Join('\n', (playerMissionDto.mission?.submitConditions?.submitConditionArray ?? []).Select((condition, i) =>
            GetConditionHtml(i < done.Count ? done[i] : new SubmitCondition(), condition, playerMissionDto)));
    }

    /// <param name="current">How far the player is; what the line says is written back to it.</param>
    /// <param name="submit">What the mission asks for.</param>
    public static string GetConditionHtml(SubmitCondition current, SubmitCondition submit, PlayerMissionDto playerMissionDto)
    {
        var isDone = playerMissionDto.status == PlayerMissionDto.PlayerMissionStatus_Submitable;
        current.currentCount = isDone ? TargetOf(submit) ?? current.currentCount : CountOf(submit, current);
        // In other languages the rest begins with a colon, also where no place stands before it.
        return Describe(submit, current.currentCount, playerMissionDto.mission).TrimStart(':', ' ') + (isDone ? T(" (完成)") : "");
    }

    /// <summary>A mission under way asks for a talk with somebody first, and all else that it asks for is done.</summary>
    public static bool IsTalkLeft(PlayerMissionDto record, int npcId)
    {
        var (asked, done) = (record.mission?.submitConditions?.submitConditionArray ?? [], record.completions?.submitConditionArray ?? []);
        return record.status == PlayerMissionDto.PlayerMissionStatus_Progress && asked is [SubmitCondition_13 talk, ..] && talk.npcId == npcId
            && asked.Index().Skip(1).All(other => other.Index < done.Count && CountOf(other.Item, done[other.Index]) >= TargetOf(other.Item));
    }

    static int CountOf(SubmitCondition submit, SubmitCondition current) => submit is SubmitCondition_3 ? PlayerModel.Instance.GetPlayerGrade() : current.currentCount;

    /// <summary>The count with which a condition is met; null for those that count nothing.</summary>
    static int? TargetOf(SubmitCondition submit) => submit switch
    {
        SubmitCondition_1 c => c.missionTargetCount,
        SubmitCondition_2 c => c.itemCount,
        SubmitCondition_3 c => c.grade,
        SubmitCondition_4 => 1,
        SubmitCondition_5 c => c.contribution,
        SubmitCondition_6 c => c.applyCount,
        SubmitCondition_7 c => c.identifyCount,
        SubmitCondition_8 c => c.refreshCount,
        SubmitCondition_9 c => c.embedGemCount,
        SubmitCondition_10 c => c.gemCount,
        SubmitCondition_11 c => c.tollgateCount,
        SubmitCondition_12 c => c.tollgateWinCount,
        SubmitCondition_13 c => c.talkCount,
        SubmitCondition_15 c => c.count,
        SubmitCondition_16 c => c.count,
        SubmitCondition_17 c => c.questionType?.rightNum,
        SubmitCondition_18 c => c.starCount,
        SubmitCondition_19 c => c.star,
        SubmitCondition_20 c => c.escortCount,
        SubmitCondition_22 c => c.gold,
        SubmitCondition_23 c => c.winCount,
        SubmitCondition_24 c => c.itemCount,
        SubmitCondition_25 c => c.itemCount,
        SubmitCondition_26 c => c.talkCount,
        SubmitCondition_27 c => c.itemCount,
        SubmitCondition_28 c => c.petCount,
        SubmitCondition_29 c => c.petCount,
        SubmitCondition_32 c => c.petCount,
        SubmitCondition_33 c => c.applyCount,
        SubmitCondition_34 c => c.passCount,
        SubmitCondition_35 c => c.passCount,
        SubmitCondition_36 c => c.identifyCount,
        SubmitCondition_37 c => c.refreshCount,
        SubmitCondition_38 c => c.starCount,
        SubmitCondition_39 c => c.escortCount,
        SubmitCondition_40 c => c.count,
        SubmitCondition_41 c => c.winCount,
        _ => null,
    };

    /// <summary>A scene with its province; "" when there is no such scene.</summary>
    internal static string PlaceName(int sceneId) => DataCache.getDtoByCls<SceneMap>(sceneId) is { } scene ? T(scene.name) + ProvinceOf(scene) : "";

    /// <summary>
    /// Nothing for a province that bears the name of its scene. Places have longer names in other languages, which say enough.
    /// </summary>
    static string ProvinceOf(SceneMap scene) =>
        scene.provinceMap is { } province && province.name != scene.name && I18nMessagesManager.CurrentLanguage == I18nMessagesManager.DefaultLanguage
            ? $"({province.name})" : "";

    static string To(int sceneId) => PlaceName(sceneId) is { Length: > 0 } place ? string.Format(T("到{0}"), place) : "";

    static string Talk(int npcId, int sceneId) => DataCache.getDtoByCls<Npc>(npcId) is { } npc
        ? string.Format(T("与{0}{1}对话"), PlaceName(sceneId), T(npc.name))
        : T("与NPC对话");

    static string ItemName(int id) => T(DataCache.getDtoByCls<GeneralItem>(id)?.name);

    static string YieldOf(Npc? thing) => T((thing as NpcCollection)?.logicParam is NpcCollectionParam_1 yield ? yield.item?.name : null);

    /// <summary>A text of the designers, who put some in quotes.</summary>
    static string Plain(string? text) => string.IsNullOrEmpty(text) ? "" : T(text).Replace("'", "");

    /// <summary>What is put together here needs words that fit each other, other ones than a button with the same caption.</summary>
    static string T(string? text) => string.IsNullOrEmpty(text) ? "" : I18nMessagesManager.gettext(text, "mission");
}
