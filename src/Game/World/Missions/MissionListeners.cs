using Game.Net;

namespace Game.World;

/// <summary>A mission is on offer, has got further or is over.</summary>
sealed class PlayerMissionDtoListener : PushListener<PlayerMissionDto>
{
    protected override void process(PlayerMissionDto record)
    {
        var model = MissionManager.Instance.model;
        model.JudgeForgeMissionDto(record);
        model.UpdateMission(record);
    }
}

/// <summary>How far the player is in his chains of missions.</summary>
sealed class CycleMissionProgressNotifyListener() : PushAction<CycleMissionProgressNotify>(static record =>
    MissionManager.Instance.model.TakeProgress(record));
