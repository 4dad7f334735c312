/*
 * Counts battles and the player's deeds in them through the analytics helper. A battle with a
 * tollgate is counted among those against monsters, with the id of that place; the tollgate is
 * tested first, so the other categories apply only without one.
 */
using System.Globalization;

namespace Game.Battle;

/// <summary>What is counted about battles.</summary>
static class BattleAnalytics
{
    const string Monsters = "PvE_战斗", Players = "PvP_战斗";

    public static void TellBegin(GameVideo battle)
    {
        if (BattleManager.TollgateOf(battle) is { } place)
            Tell(Monsters, "开始战斗", NumberOf(place));
        else if (battle is PvpGameVideo)
            Tell(Players, "开始战斗", "乾坤斗阵");
    }

    public static void TellEnd(GameVideo battle, Outcome outcome)
    {
        var result = outcome switch { Outcome.Won => "战斗胜利", Outcome.Lost => "战斗失败", _ => "战斗平局" };
        if (BattleManager.TollgateOf(battle) is { } place)
        {
            Tell(Monsters, result, NumberOf(place));
            // A win or loss sends a second event, such as 关卡胜利_12 for place 12; a draw sends only
            // the first.
            if (outcome != Outcome.Drawn)
                UmengAnalyticsHelper.onEvent(I18nMessagesManager.gettext(outcome == Outcome.Won ? "关卡胜利_" : "关卡失败_") + NumberOf(place));
        }
        else if (battle is ChallengeGameVideo)
            Tell(Players, result, "乾坤斗阵");
    }

    /// <param name="deed">Such as "点击逃跑".</param>
    public static void TellDeed(string deed) => Tell("战斗操作", deed);

    static void Tell(params string[] texts) => UmengAnalyticsHelper.onEvent(string.Join(' ', texts.Select(I18nMessagesManager.gettext)));

    /// <summary>
    /// The invariant culture keeps the event names equal on devices of all languages.
    /// </summary>
    static string NumberOf(Tollgate place) => place.id.ToString(CultureInfo.InvariantCulture);
}
