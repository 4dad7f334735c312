using Game.Net;

namespace Game.Features.Activities;

/// <summary>The player has done something that brings activity points.</summary>
sealed class ActiveEventNotifyListener : PushListener<ActiveEventNotify>
{
    protected override void process(ActiveEventNotify record) => ActiveManager.instance.OnActiveEventChanged(record);
}

/// <summary>The activity points begin anew.</summary>
sealed class PlayerActiveResetNotifyListener : PushListener<PlayerActiveResetNotify>
{
    protected override void process(PlayerActiveResetNotify record) => ActiveManager.instance.RequestActiveInfo();
}

/// <summary>How often the player may still enter the tower.</summary>
sealed class TowerNotifyListener : PushListener<TowerNotify>
{
    protected override void process(TowerNotify record) => TowerModel.Instance.UpdateCount(record);
}

sealed class TowerLevelUpdateNotifyListener : PushListener<TowerLevelUpdateNotify>
{
    protected override void process(TowerLevelUpdateNotify record) => TowerModel.Instance.UpdateTowerLevelInAuto(record.newLevel);
}

sealed class TowerAutoGameStopNotifyListener : PushListener<TowerAutoGameStopNotify>
{
    protected override void process(TowerAutoGameStopNotify record) => TowerModel.Instance.StopAutoGameInTower(record.currLevel);
}

/// <summary>The gold by which the pets climb faster has begun to work, or is spent.</summary>
sealed class TowerStateUpdateNotifyListener : PushListener<TowerStateUpdateNotify>
{
    protected override void process(TowerStateUpdateNotify record)
    {
        if (!record.goldExec)
            TowerModel.Instance.UpdateTowerGoldState(record.towerId);
    }
}
