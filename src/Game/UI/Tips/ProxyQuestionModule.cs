namespace Game.UI;

/// <summary>Shows banners: what has become of a mission, what the player has got or lost.</summary>
public static class ProxyQuestionModule
{
    const string MissionTipsName = "Prefabs/Module/Question/MissionTips";

    /// <param name="isSkill">The text says itself what has happened.</param>
    public static void MissionAcceptTips(string tips, bool isSkill = false) => MissionTips(tips, 0, isSkill);

    /// <inheritdoc cref="MissionAcceptTips"/>
    public static void MissionCompletesTips(string tips, bool isSkill = false) => MissionTips(tips, 3, isSkill);

    /// <param name="type">3 for a completed mission, 0 for an accepted one.</param>
    /// <inheritdoc cref="MissionAcceptTips"/>
    public static void MissionTips(string tips, int type, bool isSkill) => Show(MessageRank.Outcome, banner => banner.SetTips(tips, type, isSkill));

    /// <summary>For what the player has got.</summary>
    public static void ShowGreenTips(string tips, MessageRank rank = MessageRank.Outcome) => Show(rank, banner => banner.SetGreenBgTips(tips));

    /// <summary>For news that later ones overtake: whoever has read or fought meanwhile is only told the latest.</summary>
    /// <param name="isLatest">Asked when their turn comes.</param>
    public static void ShowNews(string tips, Func<bool> isLatest) => Show(MessageRank.News, banner => banner.SetGreenBgTips(tips), isLatest);

    /// <summary>For what he has lost.</summary>
    public static void ShowRedTips(string tips) => Show(MessageRank.Outcome, banner => banner.SetRedBgTips(tips));

    static void Show(MessageRank rank, Action<MissonTips> fill, Func<bool>? holds = null) => MessageColumn.Show(rank, () =>
    {
        if (holds?.Invoke() is false || LayerManager.AddScreen(MissionTipsName, LayerManager.Layer_MissonTips)?.Get<MissonTips>() is not { } banner)
            return null;
        fill(banner);
        return banner.Node;
    });
}
