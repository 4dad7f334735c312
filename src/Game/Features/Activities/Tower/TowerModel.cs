using Game.Features.MainWindow;
using Game.UI;

namespace Game.Features.Activities;

/// <summary>The way into the tower, and the news from there for the screen that is open.</summary>
public sealed class TowerModel : IPlayerState
{
    public static TowerModel Instance => Lifetime.Get<TowerModel>();

    /// <summary>The top floor; 0 without a tower.</summary>
    public static int LastFloor => (DataCache.getArrayByCls<Tower>() ?? []).Select(static floor => floor.id).DefaultIfEmpty().Max();

    public event Action<TowerNotify>? CallUpdateTowerCount;

    /// <summary>The pets have reached a floor by themselves.</summary>
    public event Action<int>? UpdateTowerLevel;

    /// <summary>The pets have stopped there.</summary>
    public event Action<int>? callBackStopAuto;

    /// <summary>They climb on from there as fast as before; the gold is spent.</summary>
    public event Action<int>? _callBackUpdateTowerState;

    /// <summary>What the pets have won there by themselves waits for the player, or he has seen it.</summary>
    public event Action<bool>? PrizesWait;

    public void OnClickTowerBtn()
    {
        if (!FunctionPermissionConst.tower(true) || ProxyEscortModule.RefuseDuringEscort())
            return;
        TowerUIInfoModel.Instance.SendRequestToService(OpenTower, showTip: true, UIManager.Instance.Stay);
    }

    /// <summary>The record moves on from a floor that the player has won.</summary>
    public static TowerDto GetNextManualDto(TowerDto dto)
    {
        var best = dto.difficultyType - 1;
        if (dto.tower is not null && best >= 0 && best < dto.historyTop.Count)
            dto.historyTop[best] = Math.Max(dto.historyTop[best], dto.towerId);
        SetFloor(dto, dto.towerId + 1);
        return dto;
    }

    /// <summary>The best floor in the record's difficulty; 0 for none.</summary>
    public static int BestFloor(TowerDto dto, int difficulty) => Math.Clamp(dto.historyTop.ElementAtOrDefault(difficulty - 1), 0, LastFloor);

    public void UpdateCount(TowerNotify notify)
    {
        if (TowerUIInfoModel.Instance.Record is { } record)
            record.remainCount = notify.remainCount;
        TowerUIInfoModel.Instance.Judge();
        CallUpdateTowerCount?.Invoke(notify);
    }

    public void UpdateTowerLevelInAuto(int level) => UpdateTowerLevel?.Invoke(level);

    public void StopAutoGameInTower(int curLevel)
    {
        if (callBackStopAuto is { } open)
            open(curLevel);
        else
            TellPrizes(wait: true);
    }

    public void TellPrizes(bool wait) => PrizesWait?.Invoke(wait);

    public void UpdateTowerGoldState(int towerId) => _callBackUpdateTowerState?.Invoke(towerId);

    internal static void SetFloor(TowerDto dto, int floor) => (dto.towerId, dto.tower) = (floor, DataCache.getDtoByCls<Tower>(floor));

    static void OpenTower(TowerDto record)
    {
        ProxyTowerModule.IsFromWindow = ProxyMainModule.IsThere;
        ProxyMainModule.Hide();
        if (record.towerId == 0)
            ProxyTowerModule.OpenEntryView(record);
        else
            ProxyTowerModule.OpenChallengeViewName(record, record.towerId);
    }
}
