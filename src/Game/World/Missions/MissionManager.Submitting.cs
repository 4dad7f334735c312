using Game.Assets;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.World;

/// <content>From a finished mission to its reward, and on to the next one.</content>
public sealed partial class MissionManager
{
    public void SubmitMission(PlayerMissionDto? mission)
    {
        if (mission is not null)
            ServiceRequestAction.requestServer(MissionService.submit(mission.missionId), I18nMessagesManager.gettext("提交任务"), reply =>
            {
                GoOnAfter(mission);
                SubmitMissionSuccessed(mission, reply as SubmitRewards, null);
            }, refused: MissionError);
    }

    /// <summary>Has a bounty finished for gold.</summary>
    /// <param name="petExp">The pets' part of what it pays; all else is booked by the server.</param>
    public void FinishMission(PlayerMissionDto mission, int petExp) =>
        ServiceRequestAction.requestServer(MissionService.autoFinish(mission.missionId), I18nMessagesManager.gettext("提交任务"), _ =>
        {
            SubmitMissionSuccessed(mission, null, null);
            PlayerModel.Instance.AddPetExp(petExp);
        }, refused: MissionError);

    /// <summary>The server has taken a mission.</summary>
    /// <param name="acceptMissionAfterSubmitSuccess">The next one, if the server has given it at the same time.</param>
    public void SubmitMissionSuccessed(PlayerMissionDto mission, SubmitRewards? dto, PlayerMissionDto? acceptMissionAfterSubmitSuccess)
    {
        UmengAnalyticsHelper.onEvent(I18nMessagesManager.gettext("提交任务_") + mission.missionId);
        AudioManager.Instance.PlayTune(SubmitSound);
        if (mission.mission is CycleMission { cycleMissionTypeId: var type })
            model.AddCycleProgress(type);
        mission.status = PlayerMissionDto.PlayerMissionStatus_Over;
        MissionGuidePathFinder.Instance.ClearPlayerChoseMissionDto(mission);
        model.UpdateMission(mission);
        model.VirtualAndGetTrunkMissionDto();
        ProxyQuestionModule.MissionCompletesTips(NameOf(mission));
        if (dto is not null)
            AppUtils.GetItemDtos(RewardsOf(dto), showTip: true);
        if (dto?.pet is { } pet && PetEarned is { } earned)
            earned(pet, Finish);
        else
            Finish();

        void Finish() => SubmitMissionFinish(mission, acceptMissionAfterSubmitSuccess);
    }

    /// <summary>What a mission pays to this player.</summary>
    public static List<ItemDto> RewardsOf(SubmitRewards rewards) =>
        PlayerModel.Instance.GetPlayer().gender == QVPlayerDto.Gender_Male ? rewards.maleRewardArray : rewards.rewardArray;

    /// <summary>In a chain he who gave the mission has the next one; after a story another one may follow.</summary>
    void GoOnAfter(PlayerMissionDto mission)
    {
        if (mission.mission?.type != Mission.MissionType_Cycle)
            HandedIn?.Invoke(mission.missionId);
        else if (mission.mission.acceptNpc is NpcCycleMission npc)
        {
            var place = WorldManager.Instance.GetHeroView()?.Position;
            ServiceRequestAction.requestServer(SceneService.talk(npc.id), done: talk =>
            {
                if (talk.acceptables is not [var next, ..])
                    return;
                if (WorldManager.Instance.GetHeroView()?.Position == place)
                    AcceptMission(next);
                else
                    // The player has sent him elsewhere meanwhile, and the errand doesn't lead him back.
                    AcceptMission(next.missionId);
            });
        }
    }

    void SubmitMissionFinish(PlayerMissionDto mission, PlayerMissionDto? followUp)
    {
        Submitted?.Invoke(mission.missionId);
        if (followUp is not null)
            AccetMissionSuccessed(model.GetPlayerMissionDto(followUp.missionId), followUp);
        else if (mission.mission is { nextMissionId: > 0 and var next } row && PlayerModel.Instance.GetPlayerGrade() >= MissionModel.GetAcceptMissionMinGrade(row.nextMission))
            AcceptMission(next);
    }
}
