using System.Text.RegularExpressions;

namespace Game.World;

/// <content>The text of a mission. Those of a chain share one, in which "S" stands for a scene and "N" for whom or what it is about.</content>
public static partial class MissionConditionUtil
{
    public static string GetDescription(PlayerMissionDto record)
    {
        var text = T(record.mission?.description);
        if (record.mission is CycleMission)
            foreach (var condition in record.completions?.submitConditionArray.OfType<CycleSubmitCondition>() ?? [])
                text = Fill(T(record.mission.description), condition);
        return text;
    }

    static string Fill(string text, CycleSubmitCondition condition) => condition switch
    {
        SubmitCondition_23 c => Fill(text, PlaceName(c.sceneId), T(c.npcMonster?.name)),
        SubmitCondition_24 c => Fill(text, PlaceName(c.sceneId), YieldOf(c.npcCollection)),
        SubmitCondition_26 c => Fill(text, PlaceName(c.sceneId), T(DataCache.getDtoByCls<Npc>(c.npcId)?.name)),
        SubmitCondition_25 => FillWhole(text, "", ""),
        SubmitCondition_35 c => FillWhole(text, T(DataCache.getDtoByCls<Copy>(c.copyId)?.name), ""),
        SubmitCondition_37 c => FillWhole(text, "", T(c.equipment?.name)),
        SubmitCondition_38 c => FillWhole(text, "", T(c.equipment?.name)),
        _ => text,
    };

    static string Fill(string text, string scene, string target) =>
        Placeholder.Replace(text, found => found.Value == "S" ? scene : target == "" ? found.Value : target);

    /// <returns>"" when a letter would be left.</returns>
    static string FillWhole(string text, string scene, string target) =>
        Placeholder.Matches(text).Any(found => (found.Value == "S" ? scene : target) == "") ? "" : Fill(text, scene, target);

    /// <summary>A letter by itself; in an English text others are part of words.</summary>
    [GeneratedRegex("(?<![A-Za-z])[SN](?![A-Za-z])")]
    private static partial Regex Placeholder { get; }
}
