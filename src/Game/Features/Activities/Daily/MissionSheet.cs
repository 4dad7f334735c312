namespace Game.Features.Activities;

/// <summary>What a mission asks for, what it is about and what it pays.</summary>
public sealed class MissionSheet : Component
{
    /// <summary>A chain's pay is told in ten-thousandths.</summary>
    const long Whole = 10000;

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
        Conditions.Text = entry.Record is { status: not PlayerMissionDto.PlayerMissionStatus_Acceptable } ? MissionConditionUtil.GetConditionsHtml(entry.Record) : entry.Place;
        Description.Text = entry.Text;
        var rewards = entry.Record?.mission?.submitRewards is { } pay ? MissionManager.RewardsOf(pay) : [];
        var (experience, money) = (Count(QVVirtualItem.VirtualItemEnum_EXP), Count(QVVirtualItem.VirtualItemEnum_SLIVER));
        guildRewardGroup.Active = false;
        if (entry.Record is { mission: CycleMission { cycleMissionType: { } chain } } record)
            (experience, money) = ShowChain(record, chain);
        eXPLbl.Text = $"{experience}";
        moneyLabel.Text = $"{money}";
        Rewards.Show(rewards.Where(static item => item.itemId > QVVirtualItem.VirtualItemEnum_PETEXP).Select(static item => (item.itemId, item.itemCount)));

        long Count(int id) => rewards.Find(item => item.itemId == id)?.itemCount ?? 0;
    }

    /// <summary>Chains pay more with the player's level and with each mission of a round.</summary>
    (long Experience, long Money) ShowChain(PlayerMissionDto record, CycleMissionType chain)
    {
        var progress = MissionManager.Instance.model.GetCycleProgress(chain.id);
        Description.Text += AppUtils.toText(I18nMessagesManager.gettext(" [4bff39](每完成{}次可获得额外奖励，当前第{}次)"), $"{chain.extraRewardCount}", $"{progress}");
        guildRewardGroup.Active = chain.id == CycleMissionType.CycleMissionTypeEnum_GUILD;
        assetsLabel.Text = $"{chain.guildAssetsFactor2 + chain.guildAssetsFactor1 * progress}";
        contributionLabel.Text = $"{chain.contributionFactor2 + chain.contributionFactor1 * progress}";
        if (record is PlayerCycleRefreshMissonDto bounty)
            return (BountyMissionsInfoView.GetExpInMissionForCycle(bounty.rewardLevel), BountyMissionsInfoView.GetSliverInMissionForCycle(bounty.rewardLevel));
        long grade = PlayerModel.Instance.GetPlayerGrade();
        return (grade * grade * (progress + chain.expFactor2) * chain.expFactor1 / Whole, grade * grade * (progress + chain.silverFactor2) * chain.silverFactor1 / Whole);
    }
}
