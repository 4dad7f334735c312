namespace Game.Features.Activities;

/// <summary>What a score in the battles across servers is worth.</summary>
static class CrossScore
{
    /// <summary>The letters that it brings each week.</summary>
    public static string RewardOf(int score) =>
        DataCache.getDtoByCls<Score>(score)?.itemConfigId is [var first, ..] && DataCache.getDtoByCls<ItemConfig>(first)?.itemCount is [var count, ..] ? $"{count}" : "0";

    public static string NameOf(Stair? stair) => I18nMessagesManager.gettext(stair?.name) ?? I18nMessagesManager.gettext("无云阶");
}
