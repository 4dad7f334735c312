using Game.Features.Activities;
using Game.Features.MainWindow;
using Game.Features.Pets;

namespace Game.Features.Guides;

/// <summary>The arena has a reward for the player's place.</summary>
public sealed class GuideChallengeAwards : BaseGuideIconTipAction
{
    protected override void DoExcute() => AddReward("Common/arena", "斗阵", nameof(OnGuideChallengeAwards));

    void OnGuideChallengeAwards()
    {
        if (!ProxyEscortModule.RefuseDuringEscort())
            Open(ProxyChallengeModule.Open);
    }
}

/// <summary>Pets have done growing in one of the seven stars.</summary>
public sealed class GuideLingxiBeidouTip : BaseGuideIconTipAction
{
    protected override void DoExcute() => AddGuideTip("GuideLingxi", nameof(OnGuideLingxi));

    void OnGuideLingxi() => Open(ProxyLingxiBeidouModule.OpenLingxiBeidou);
}

/// <summary>A letter has come.</summary>
public sealed class GuideNewMail : BaseGuideIconTipAction
{
    /// <summary>Tells in which of the boxes it lies.</summary>
    public int Type { get; set; }

    protected override void DoExcute() => AddGuideTip("GuideNewMailButton", nameof(OnGuideNewMail));

    void OnGuideNewMail() => Open(() => ProxyMainModule.openMail(Type));
}

/// <summary>The backpack holds a card that becomes a pet.</summary>
public sealed class GuideNewPetCard : BaseGuideIconTipAction
{
    protected override void DoExcute() => AddGuideTip("NewPetGuideButton", nameof(OnGuideNewPetCard));

    void OnGuideNewPetCard() => Open(ProxyMainModule.OpenPacket);
}

/// <summary>A box of the day's activity points can be opened.</summary>
public sealed class GuideOpenActive : BaseGuideIconTipAction
{
    protected override void DoExcute() => AddReward("Atlas/icon/itemIcon/ItemIconAtlas/6013", "活跃度", nameof(OnGuideReward));

    void OnGuideReward() => Open(ProxySingleDailyMissionContent.OpenActive, stays: true);
}

/// <summary>The pets have won something in the tower by themselves.</summary>
public sealed class GuideOpenMopUp : BaseGuideIconTipAction
{
    protected override void DoExcute() => AddGuideTip("GuideOpenMopUp", nameof(GuideOpenMopUpView));

    void GuideOpenMopUpView() => Open(ProxyTowerModule.ServiveUpMopUpData);
}

/// <summary>The hero has talents to choose.</summary>
public sealed class GuideOpenTalent : BaseGuideIconTipAction
{
    protected override void DoExcute() => AddGuideTip("GuideTalent", nameof(OnGuideTalent));

    void OnGuideTalent() => Open(ProxyMainModule.OpenTalent, stays: true);
}

/// <summary>The backpack has hardly any room.</summary>
public sealed class GuidePacketFull : BaseGuideIconTipAction
{
    protected override void DoExcute() => AddGuideTip("GuidePacketFullButton", nameof(OnGuidePacketFull));

    void OnGuidePacketFull() => Open(ProxyMainModule.OpenPacket);
}

/// <summary>The hero has his strength back.</summary>
public sealed class GuidePlayerPoint : BaseGuideIconTipAction
{
    protected override void DoExcute() => AddGuideTip("GuidePlayerPointButton", nameof(OnGuidePlayerPoint));

    void OnGuidePlayerPoint() => Open(static () => { });
}

/// <summary>The player can sign in today.</summary>
public sealed class GuideSign : BaseGuideIconTipAction
{
    protected override void DoExcute() => AddGuideTip("SignGuideButton", nameof(OnGuideSign));

    void OnGuideSign() => Open(static () => ProxySingleDailyMissionContent.OpenDailyContent(ProxySingleDailyMissionContent.type_sign));
}

/// <summary>Another guild wants to be an ally.</summary>
public sealed class GuidGuildAlly : BaseGuideIconTipAction
{
    protected override void DoExcute() => AddGuideTip("GuideGuildAllyButton", nameof(OnGuideGuildAlly));

    void OnGuideGuildAlly() => Open(ProxyMainModule.OpenGuildDiplomacy);
}
