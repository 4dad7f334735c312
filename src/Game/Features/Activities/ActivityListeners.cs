using Game.Net;

namespace Game.Features.Activities;

/// <summary>The player has done something that brings activity points.</summary>
sealed class ActiveEventNotifyListener() : PushAction<ActiveEventNotify>(static record => ActiveManager.instance.OnActiveEventChanged(record));

/// <summary>The activity points begin anew, and with them all that counts by the day.</summary>
sealed class PlayerActiveResetNotifyListener() : PushAction<PlayerActiveResetNotify>(static _ => SystemTimeManager.BeginDay());

/// <summary>How often the player may still enter the tower.</summary>
sealed class TowerNotifyListener() : PushAction<TowerNotify>(static record => TowerModel.Instance.UpdateCount(record));

sealed class TowerLevelUpdateNotifyListener() : PushAction<TowerLevelUpdateNotify>(static record =>
    TowerModel.Instance.UpdateTowerLevelInAuto(record.newLevel));

sealed class TowerAutoGameStopNotifyListener() : PushAction<TowerAutoGameStopNotify>(static record =>
    TowerModel.Instance.StopAutoGameInTower(record.currLevel));

/// <summary>The gold by which the pets climb faster has begun to work, or is spent.</summary>
sealed class TowerStateUpdateNotifyListener : PushListener<TowerStateUpdateNotify>
{
    protected override void process(TowerStateUpdateNotify record)
    {
        if (!record.goldExec)
            TowerModel.Instance.UpdateTowerGoldState(record.towerId);
    }
}
