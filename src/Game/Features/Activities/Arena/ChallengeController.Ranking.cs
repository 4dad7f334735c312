/*
 * Shows the arena's side panels: the heroes' list with the rewards of its ranks, the player's own
 * reward, and the strong opponents open to somebody far down the ladder. Tapping a rank leads
 * through OnRankingCell to showRankAwards, which the player's own reward uses as well with a fixed
 * place. The strong opponents are kept in _elite and drawn by the same ShowOpponents as the
 * ordinary ones, and the one-second timer counts down their protection too.
 */
using System.Numerics;
using System.Text;
using Game.Features.Shop;
using Game.Net;
using Game.UI;

namespace Game.Features.Activities;

/// <content>The best of the arena, what ranks earn, and the leap from far below to the best.</content>
public sealed partial class ChallengeController
{
    const int ArenaRank = 1, ElitePlaces = 3;
    const float TipDepth = -5;

    /// <summary>Where the reward and the frame of each rank stand; a rank has its place in the table of two columns.</summary>
    static readonly (float TipY, float FrameY)[] Rows = [(133, 179), (60, 102), (-12, 28), (-68, -48), (-85, -123)];

    /// <summary>
    /// Odd ranks use the first entry and even ranks the second.
    /// </summary>
    static readonly (float TipX, float FrameX)[] Columns = [(-213, -385), (188, 5)];

    /// <summary>The heroes' list.</summary>
    [FromFile] public SceneObject topPanel;

    [FromFile] public List<Label> topList;
    [FromFile] public SceneObject rewardTipsGroup;
    [FromFile] public Label rewardTips;
    [FromFile] public SceneObject rewardSelectSprite;
    [FromFile] public SceneObject rankSelectSprite;
    [FromFile] public SceneObject rewardButton;
    [FromFile] public SceneObject btnEff;
    [FromFile] public SceneObject leapfrogChallengePanel;
    [FromFile] public Grid leapfrogGroup;
    [FromFile] public SceneObject challengeBtn;

    /// <summary>How the leap is earned.</summary>
    [FromFile] public Label challengeTipsLbl;

    /// <summary>
    /// Empty until the panel's first answer, so the timer finds nobody to count down before then.
    /// </summary>
    List<ChallengePlayerDto> _elite = [];

    CellList<ChallengeCell> Elite => field ??= new(leapfrogGroup, CellPrefab);

    void onRankingBtn()
    {
        // The callback may run again with new names. Only its first run opens the panel, so a list
        // that the player has closed meanwhile is refreshed without popping up again.
        var isOpened = false;
        ServiceRequestAction.requestReadOnly(ChallengeService.refreshHeroRank(), I18nMessagesManager.gettext("刷新英雄榜"), heroes =>
        {
            // Goes by the labels and not by the heroes, so places without a hero are emptied
            // instead of keeping an old name.
            for (var i = 0; i < topList.Count; i++)
                topList[i].Text = heroes.heroRanks.ElementAtOrDefault(i)?.player is { } player ? $"{player.nickname} {AppUtils.LevelOf(player.grade)}" : "";
            // The next day brings others, whether the player still looks at them or not.
            if (isOpened)
                return;
            isOpened = topPanel.Active = true;
            OnCloseTips();
        }, owner: this);
    }

    void onTopPane() => topPanel.Active = false;

    void OnRanking1() => OnRankingCell(1);

    void OnRanking2() => OnRankingCell(2);

    void OnRanking3() => OnRankingCell(3);

    void OnRanking4() => OnRankingCell(4);

    void OnRanking5() => OnRankingCell(5);

    void OnRanking6() => OnRankingCell(6);

    void OnRanking7() => OnRankingCell(7);

    void OnRanking8() => OnRankingCell(8);

    void OnRanking9() => OnRankingCell(9);

    void OnRanking10() => OnRankingCell(10);

    void OnRankingCell(int rank)
    {
        // Ranks run across and then down: rank 7 gives column 6 % 2 = 0 and row 6 / 2 = 3, so its
        // frame stands at (-385, -48). Only 1 to 10 fit the tables; anything else would index
        // outside them.
        var (column, row) = (Columns[(rank - 1) % 2], Rows[(rank - 1) / 2]);
        if (DataCache.getDtoByCls<RankAwards>(rank) is { } awards)
            showRankAwards(awards, column.TipX, row.TipY);
        rankSelectSprite.LocalPosition = new Vector3(column.FrameX, row.FrameY, 0);
        rankSelectSprite.Active = true;
    }

    void OnMyRanking()
    {
        // Without awards for the player's rank nothing opens.
        if (Info.rankAwards is not { } awards)
            return;
        rewardSelectSprite.Active = true;
        showRankAwards(awards, 163, 65);
    }

    void OnCloseTips() => rewardTipsGroup.Active = rewardSelectSprite.Active = rankSelectSprite.Active = false;

    void showRankAwards(RankAwards row, float x, float y)
    {
        rewardTipsGroup.LocalPosition = new Vector3(x, y, TipDepth);
        rewardTipsGroup.Active = true;
        var text = new StringBuilder(Texts.createColorText(I18nMessagesManager.gettext("昨日排名奖励:") + "\n", "f4d85b"));
        // Packages unknown to the cache are skipped. Items and counts are paired by position, and
        // Zip stops at the shorter list, so an item without a count isn't shown.
        foreach (var package in row.itemConfigId.Select(static id => DataCache.getDtoByCls<ItemConfig>(id)).OfType<ItemConfig>())
            foreach (var (item, count) in package.itemId.Zip(package.itemCount))
                text.Append(Texts.createColorText($"\n{I18nMessagesManager.gettext(DataCache.getDtoByCls<GeneralItem>(item)?.name)}{I18nMessagesManager.Times(count)}", "37d82a"));
        rewardTips.Text = text.ToString();
    }

    void OnGetMyReward() => ServiceRequestAction.requestServer(RankService.receive(ArenaRank), I18nMessagesManager.gettext("获取奖励"), _ =>
    {
        // Marking the reward as received before ShowReward is what hides the button and its
        // effect, and it keeps them hidden when the view is redrawn from the same Info.
        Info.status = ChallengeInfo.PlayerRankStatus_Received;
        Model.TellReward();
        if (!IsDestroyed)
            ShowReward();
    });

    void ShowReward() => rewardButton.Active = btnEff.Active = Info.status == ChallengeInfo.PlayerRankStatus_Receiveable;

    void handleChallenge()
    {
        // There are three cases: up to rank 100 neither button nor hint shows; below that the
        // button shows if onOff is set, and otherwise the hint on how to earn it.
        var isLow = Info.rank > Ranks;
        challengeBtn.Active = isLow && Info.onOff;
        challengeTipsLbl.Text = isLow && !Info.onOff ? I18nMessagesManager.gettext("连胜5场可挑战百强精英") : "";
    }

    void OnLeapfrogChallenge()
    {
        // The panel opens at once and fills when the answer comes. The list is stored in _elite in
        // the same step, because the timer later lowers the protection times in that very list.
        leapfrogChallengePanel.Active = true;
        ServiceRequestAction.requestReadOnly(ChallengeService.challengeList(), I18nMessagesManager.gettext("玩家连胜挑战列表"),
            elite => ShowOpponents(Elite, _elite = elite.playerDtos, ElitePlaces), owner: this);
    }

    void OnCloseLeapfrogChallenge() => leapfrogChallengePanel.Active = false;

    void OnShoptBtn() => ProxyShopModule.Open(Known.Shop.Arena, LayerManager.Layer_SubModule);

    void OnShowHelp() => AppUtils.ShowHelpWindow(Known.HelpDesc.Arena);
}
