using System.Globalization;
using Game.Features.Pets;
using Game.Model;
using Game.UI;
using Game.World;

namespace Game.Features.Guides;

/// <content>What can happen to a player.</content>
public sealed partial class GuideManager
{
    const int FirstGrowthGrade = 12, LastGradeWithoutBetter = 34, PetCard = 32;

    /// <summary>Missions whose guide has begun since the login.</summary>
    readonly HashSet<int> _explained = [];

    /// <summary>The kind of a letter that has come too early.</summary>
    int? _waitingMail;

    public void ActiveGuide(string type, string param)
    {
        if (type == ActiveType_AcceptMission)
            ActiveAcceptMissionGuide(param);
    }

    public void ActiveAcceptMissionGuide(string param)
    {
        var accepted = NumberOf(param);
        _explained.Add(accepted);
        switch (accepted)
        {
            case (Known.Mission.ComingRain or Known.Mission.LostPage) and var mission: ActiveGuideMissionPathFinder(mission); break;
            case Known.Mission.Arena: Start<GuideOpenChallenge>(); break;
            case Known.Mission.Riding: Start<GuideOpenPetRiding>(); break;
            case Known.Mission.Clothes: Start<GuideOpenPlayerDressUp>(); break;
            case Known.Mission.Downloads: Start<GuideOpenDownloadPanel>(); break;
            case Known.Mission.Tower: ActiveGuideOpenTower(); break;
            case Known.Mission.TravelPearl: Start<GuideUseSceneChangeProp>(); break;
            case Known.Mission.FirstCall: Start<GuideOpenPetDraw>(); break;
            case Known.Mission.HandBook: Start<GuideOpenPetHandBook>(); break;
            case Known.Mission.MoreMissions: Start<GuideReadMoreMission>(); break;
        }
    }

    /// <summary>
    /// The hero is being led on in a mission; for some the player has to know a feature. Where the mission leads somewhere else once is
    /// enough: whoever follows every pointer would never get there.
    /// </summary>
    public void ActiveGuideFromMissionGuide(string param)
    {
        if (NumberOf(param) is (Known.Mission.Arena or Known.Mission.Tower) and var mission
            && !(_explained.Contains(mission) && MissionManager.Instance.model.GetPlayerMissionDto(mission) is { } record && MissionGuidePathFinder.LeadsOn(record)))
            ActiveGuide(ActiveType_AcceptMission, param);
    }

    /// <summary>Another guide may have taken the pointer from this one, which begins anew then.</summary>
    /// <param name="mission">0 for the one that the player should go on with.</param>
    public void ActiveGuideMissionPathFinder(int mission = 0)
    {
        var guide = Find<GuideMissionPathFinder>();
        if (guide is not null)
            guide.Excute();
        else
            guide = Start<GuideMissionPathFinder>();
        if (mission != 0)
            guide?.Mission = mission;
    }

    /// <param name="oldGrade">What waited for him while he was away can lift him over several levels.</param>
    public void ActiveHeroLevelUp(int grade, int oldGrade)
    {
        if (_waitingMail is { } mail)
            ActiveGuideNewMail(true, mail);
        if (HasReached(FirstGrowthGrade) && LingxiBeidouManager.Instance.isFull)
            ActiveGuideLingxi(true);
        if (HasReached(FunctionPermissionConst.GetCrossLobbyFunctionOpenGrade()))
            ActiveGuideCrossPVP();

        bool HasReached(int level) => oldGrade < level && level <= grade;
    }

    public void ActiveNewPackItem(PackItemDto dto)
    {
        if (dto.item is Props { logicId: PetCard })
            ActiveGuideNewPetCard(true);
    }

    public void OnItemUsed(Props item)
    {
        if (item.logicId == PetCard)
            ActiveGuideNewPetCard(false);
    }

    public void ActiveGuideChangeNewEquip(PackItemDto newItemDto)
    {
        if (PlayerModel.Instance.GetPlayerGrade() > LastGradeWithoutBetter && GuideChangeNewEquip.GetGuidePetDto(newItemDto) is not null)
            Start<GuideChangeNewEquip>()?.SetGuideEquip(newItemDto);
    }

    public void DisActiveGuideChangeNewEquip() => Find<GuideChangeNewEquip>()?.DestroyIt();

    /// <param name="guide">The player is led through it step by step. The icon may have been there for a while.</param>
    public void ActivePetLearnSkillGuide(bool active, bool guide)
    {
        if (guide)
            Find<GuidePetLearnSkill>()?.DestroyIt();
        StartOrEnd<GuidePetLearnSkill>(active)?.SetGuide(guide);
    }

    /// <param name="type">In which of the boxes the letter lies.</param>
    public void ActiveGuideNewMail(bool active, int type)
    {
        // A newcomer has nowhere to read it yet.
        _waitingMail = active && !FunctionPermissionConst.social() ? type : null;
        StartOrEnd<GuideNewMail>(active && _waitingMail is null);
        Find<GuideNewMail>()?.Type = type;
    }

    public void ActiveGuideChallenge(bool active, ChallengeInviteNotify? notify)
    {
        StartOrEnd<GuideChallenge>(active);
        if (notify is not null)
            Find<GuideChallenge>()?.setData(notify);
    }

    public void ActiveLearn(bool active, PvpInviteNotify? notify)
    {
        StartOrEnd<GuideLearn>(active);
        if (notify is not null)
            Find<GuideLearn>()?.setData(notify);
    }

    public void ActiveGuideLingxi(bool active)
    {
        if (!active || FunctionPermissionConst.lingXiBeiDouWithoutTip())
            StartOrEnd<GuideLingxiBeidouTip>(active);
    }

    public void ActiveGuideOpenTalent(bool active)
    {
        if (FunctionPermissionConst.talent())
            StartOrEnd<GuideOpenTalent>(active);
    }

    /// <param name="leads">The player has asked for it, and the hero may go where it can be done.</param>
    public void ActiveGuideAutoHangUp(bool leads = false)
    {
        Start<GuideAutoHandUp>();
        if (leads)
            Find<GuideAutoHandUp>()?.LeadThere();
    }

    /// <summary>The player has asked for it.</summary>
    public void ActiveGuideOpenPetDraw()
    {
        Start<GuideOpenPetDraw>();
        Find<GuideOpenPetDraw>()?.LeadThere();
    }

    public void ActiveGuideNewPetCard(bool active) => StartOrEnd<GuideNewPetCard>(active);
    public void ActiveGuidePacketFull(bool active) => StartOrEnd<GuidePacketFull>(active);
    public void ActiveGuideOpenActive(bool active) => StartOrEnd<GuideOpenActive>(active);
    public void ActiveGuideGuildAlly(bool active) => StartOrEnd<GuidGuildAlly>(active);
    public void ActiveChallengeAwards(bool active) => StartOrEnd<GuideChallengeAwards>(active);
    public void ActiveGuideSign(bool active) => StartOrEnd<GuideSign>(active);
    public void ActiveGuideOpenMopUpView(bool b) => StartOrEnd<GuideOpenMopUp>(b);

    public void ActiveGuideOpenTower() => Start<GuideOpenTower>();
    public void ActiveGuideCrossPVP() => Start<GuideCrossPVP>();
    public void ActiveGuideFindMonsterInCopy() => Start<GuideFindMonsterInCopy>();
    public void ActiveGuideNewGuy() => Start<GuideNewGuy>();
    public void ActiveGuideJuBaoPot() => Start<GuideJuBaoPot>();
    public void ActiveGuideNewGuySevenDay() => Start<GuideNewGuySevenDay>();
    public void ActiveGuideGodAltarModule() => Start<GuideGodAltarModule>();
    public void ActiveGuideOpenPetMix() => Start<GuideOpenPetMix>();
    public void ActiveGuideLingXiBeiDou() => Start<GuideLingXiBeiDou>();
    public void ActiveGuideOpenRefine() => Start<GuideOpenRefine>();

    public void KeepLingxibeidouGuide() => Find<GuideLingXiBeiDou>()?.KeepGuide();
    public void KeepPetMixGuide() => Find<GuideOpenPetMix>()?.KeepGuide();
    public void GoOnAtPetMix() => Find<GuideOpenPetMix>()?.ChooseSkills();
    public void KeepChallengeGuide() => Find<GuideOpenChallenge>()?.KeepGuide();
    public void KeepGodAltarModuleGuide() => Find<GuideGodAltarModule>()?.KeepGuide();
    public void GoOnAtGodAltar(PetDto pet) => Find<GuideGodAltarModule>()?.ChooseMaterials(pet);

    public void ActiveBattleGuideCatchPet() => StartInBattle<BattleGuideCatchPet>();

    /// <summary>The first rounds of the opening battle.</summary>
    public void ActiveBattleGuideRound(int round)
    {
        if (!WorldManager.GameStartPlotMode)
            return;
        switch (round)
        {
            case 1: Start<BattleGuideRound1>(); break;
            case 2: Start<BattleGuideRound2>(); break;
            case 3: Start<BattleGuideRound3>(); break;
        }
    }

    /// <summary>All pets have their commands in a round of the opening battle.</summary>
    public void KeepActivePlotBattleGuideRound(int round)
    {
        if (WorldManager.GameStartPlotMode && round == 2)
            Find<BattleGuideRound2>()?.KeepGuide();
    }

    // Nothing in this client asks for these.

    public void ActiveGuidePlayerPoint(bool active) => StartOrEnd<GuidePlayerPoint>(active);
    public void ActiveGuideHeroHead(string tip) => Start<GuideHeroHeadSprite>()?.OpenGuide(tip);
    public void ActiveOpenHelpBook() => Start<GuideOpenHelpBook>();
    public void ActiveGuideChangeEuip() => Start<GuideChangeEquip>();
    public void ActiveGuideVirtualJoystick() => Start<GuideVirtualJoystick>();
    public void ActiveGuideNextCopyScene() => Start<GuideNextCopyScene>();
    public void ActiveGuideOpenPacket() => Start<GuideOpenPacket>();
    public void ActiveBattleGuide() => Start<BattleGuide>();
    public void ActiveBattleGuideStartBattle() => StartInBattle<BattleGuideStartBattle>();
    public void ActiveBattleGuideUseSkill() => StartInBattle<BattleGuideUseSkill>();

    public void ActiveBattleGuideAutoBattle(int round)
    {
        if (round == 1)
            StartInBattle<BattleGuideAutoBattle>();
    }

    public void KeepActiveBattleGuideRound(int round)
    {
        if (round == 1)
            Find<BattleGuideUseSkill>()?.KeepGuide();
    }

    static int NumberOf(string mission) => int.TryParse(mission, CultureInfo.InvariantCulture, out var number) ? number : 0;

    /// <summary>Battles hide the pointer otherwise.</summary>
    void StartInBattle<T>() where T : BaseGuideAction, new()
    {
        UIManager.Instance.ShowPointerInBattle();
        Start<T>();
    }
}
