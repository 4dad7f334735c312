/*
 * Turns the record of an arena battle into one line of text for the list of results. Of picks a
 * sentence by outcome, using Any for victories and defeats, appends what was won, and fills in the
 * opponent's name last.
 */
using System.Text;

namespace Game.Features.Activities;

/// <summary>Tells how a battle of the arena ended, in words of encouragement or comfort.</summary>
static class ChallengeStory
{
    const string Gain = "22ff00";

    /// <summary>
    /// Each sentence needs exactly one empty pair of braces, the place for the opponent's name.
    /// </summary>
    static string[] Victories =>
    [
        I18nMessagesManager.gettext("烽烟云幕遮，沙场试炼疾！[FFA800]{}[-]完全不是你的对手，已然败下阵来！"),
        I18nMessagesManager.gettext("你战胜了[FFA800]{}[-]！趁胜追击，再挑战下一局吧！"),
        I18nMessagesManager.gettext("近日的修行颇有成效，恭喜你战胜了[FFA800]{}[-]，记得安慰一下他，别忘了同门之谊！"),
    ];

    static string[] Defeats =>
    [
        I18nMessagesManager.gettext("勤能补拙！今日虽然惜败给[FFA800]{}[-]，但继续修行，必有克敌之日。"),
        I18nMessagesManager.gettext("居然又输了，看来还得挑个黄道吉日才能前来切磋挑战……[FFA800]{}[-]，来日再战！"),
        I18nMessagesManager.gettext("让人沮丧，你输给了[FFA800]{}[-]。到底何原因，也许你应该问问他修行法门？"),
    ];

    public static string Of(ChallengeRecordDto record)
    {
        // A draw is worded by who began it, and any result other than a draw or a win counts as a
        // defeat. Among three sentences the time decides: 1000 % 3 = 1 picks the second.
        var text = new StringBuilder(record.result switch
        {
            ChallengeRecordDto.ChallengeResult_Draw when record.type == ChallengeRecordDto.ChallengeType_Initiative => I18nMessagesManager.gettext("你挑战了[FFA800]{}[-]，平局了"),
            ChallengeRecordDto.ChallengeResult_Draw => I18nMessagesManager.gettext("[FFA800]{}[-]挑战了你，平局了"),
            ChallengeRecordDto.ChallengeResult_Win => Any(Victories, record) + "\n",
            _ => Any(Defeats, record) + "\n",
        });
        // Without a bonus this part is left out. An item whose name can't be found is shown by its
        // id.
        if (record.bonusList.Count > 0)
            text.Append(I18nMessagesManager.gettext("获得")).AppendJoin(',' + I18nMessagesManager.WordGap, record.bonusList.Select(static item =>
                Texts.toText(I18nMessagesManager.gettext("{}{}"), I18nMessagesManager.gettext(item.item?.name) ?? $"{item.itemId}", Texts.createColorText($"{item.itemCount}", Gain))));
        return Texts.toText(text.Append('\n').ToString(), record.nickname);
    }

    /// <summary>A battle is told in the same words whenever the list is asked for anew.</summary>
    static string Any(string[] texts, ChallengeRecordDto record) => texts[(int)((ulong)record.time % (ulong)texts.Length)];
}
