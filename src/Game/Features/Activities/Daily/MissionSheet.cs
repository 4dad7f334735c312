/*
 * Fills the sheet beside the list from one MissionEntry. Show first takes the texts and the
 * rewards from the player's record; if ChainOf then finds a chain, ShowChain replaces experience
 * and money and adds the progress of the round. An entry without a record has no reward list, so
 * its experience and money come from the chain alone. The sheet is used again for the next
 * mission, which is why Show resets the guild's group before a chain may turn it on.
 */
using Game.Features.Missions;
using Game.Goods;
using Game.Model;
using Game.World;

namespace Game.Features.Activities;

/// <summary>What a mission asks for, what it is about and what it pays.</summary>
public sealed class MissionSheet : Component
{
    /// <summary>A chain's pay is told in ten-thousandths.</summary>
    const long Whole = 10000;

    /// <summary>What any bounty of the board pays at least.</summary>
    const int PlainBounty = 1;

    [FromFile] public Label Title;
    [FromFile] public Label Conditions;
    [FromFile] public Label Description;
    [FromFile] public Label eXPLbl;
    [FromFile] public Label moneyLabel;
    [FromFile] public Label assetsLabel;
    [FromFile] public Label contributionLabel;

    /// <summary>What a guild gets, and the player from it.</summary>
    [FromFile] public SceneObject guildRewardGroup;

    [FromFile] public RewardStrip Rewards;

    internal void Show(MissionEntry entry)
    {
        Title.Text = entry.Title;
        Conditions.Text = entry.Record is { } asked ? MissionConditionUtil.GetConditionsHtml(asked) : entry.Place;
        // This has to come before ShowChain, which appends the progress to the text.
        Description.Text = entry.Text;
        var rewards = entry.Record?.mission?.submitRewards is { } pay ? RewardsOf(pay) : [];
        var (experience, money) = (Count(QVVirtualItem.VirtualItemEnum_EXP), Count(QVVirtualItem.VirtualItemEnum_SLIVER));
        guildRewardGroup.Active = false;
        // The fallback to PlainBounty matters where only the giver is known, since there is no
        // record to tell the level of the bounty.
        if (ChainOf(entry) is { } chain)
            (experience, money) = ShowChain((entry.Record as PlayerCycleRefreshMissonDto)?.rewardLevel ?? PlainBounty, chain);
        // At the top grade the label shows 0, whatever the mission or the chain gives.
        eXPLbl.Text = $"{(PlayerModel.Instance.IsAtTopGrade ? 0 : experience)}";
        moneyLabel.Text = $"{money}";
        // Only ids above VirtualItemEnum_PETEXP go on as things; experience and money have labels
        // of their own.
        var things = rewards.FindAll(static item => item.itemId > QVVirtualItem.VirtualItemEnum_PETEXP);
        // The things for a bounty follow from its rewardLevel, not from the reward list of the
        // mission.
        Rewards.Show(entry.Record is PlayerCycleRefreshMissonDto bounty
            ? BountyMissionsInfoView.GetThingsInMissionForCycle(bounty.rewardLevel)
            : things.Select(static item => (item.itemId, item.itemCount)));
        foreach (var unknown in things.Where(static item => item.item is null))
            TipManager.AddRedTip(I18nMessagesManager.gettext("任务奖励配置错误， 没有物品id") + unknown.itemId);

        // The first item with this id counts, and a list without one gives 0.
        long Count(int id) => rewards.Find(item => item.itemId == id)?.itemCount ?? 0;
    }

    /// <summary>
    /// The two genders have separate lists, and whoever is not Gender_Female gets maleRewardArray.
    /// </summary>
    static List<ItemDto> RewardsOf(SubmitRewards pay) =>
        PlayerModel.Instance.GetPlayer().gender == QVPlayerDto.Gender_Female ? pay.rewardArray : pay.maleRewardArray;

    /// <summary>Where only the giver knows the mission, its kind tells at least what it pays.</summary>
    static CycleMissionType? ChainOf(MissionEntry entry) =>
        entry.Record is { } record ? (record.mission as CycleMission)?.cycleMissionType : DataCache.getDtoByCls<CycleMissionType>(entry.Chain);

    /// <summary>Chains pay more with the player's level and with each mission of a round.</summary>
    (long Experience, long Money) ShowChain(int bounty, CycleMissionType chain)
    {
        var progress = MissionManager.Instance.model.GetCycleProgress(chain.id);
        Description.Text += Texts.toText(I18nMessagesManager.gettext(" [4bff39](每完成{}次可获得额外奖励，当前第{}次)"), $"{chain.extraRewardCount}", $"{progress}");
        guildRewardGroup.Active = chain.id == CycleMissionType.CycleMissionTypeEnum_GUILD;
        // The second factor is the base and the first is added for each step: 10 and 5 at progress
        // 3 give 25.
        assetsLabel.Text = $"{chain.guildAssetsFactor2 + chain.guildAssetsFactor1 * progress}";
        contributionLabel.Text = $"{chain.contributionFactor2 + chain.contributionFactor1 * progress}";
        if (chain.id == CycleMissionType.CycleMissionTypeEnum_CYCLE_REFRESH)
            return (BountyMissionsInfoView.GetExpInMissionForCycle(bounty), BountyMissionsInfoView.GetSliverInMissionForCycle(bounty));
        long grade = PlayerModel.Instance.GetPlayerGrade();
        // The division comes last, so the fraction is lost only once, and the long grade keeps the
        // product in 64 bits. At grade 50, progress 3, a second factor of 7 and a first of 20,
        // this is 2500 * 10 * 20 / 10000 = 50.
        return (grade * grade * (progress + chain.expFactor2) * chain.expFactor1 / Whole, grade * grade * (progress + chain.silverFactor2) * chain.silverFactor1 / Whole);
    }
}
