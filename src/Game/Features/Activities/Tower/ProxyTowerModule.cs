using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Activities;

/// <summary>The screens of the tower.</summary>
public sealed class ProxyTowerModule : IPlayerState
{
    internal static readonly Screen<TowerChallengeViewContent> Floor = new("Prefabs/Module/TowerPrefab/TowerChallengeView");
    static readonly Screen<TowerEntryViewContent> Entry = new("Prefabs/Module/TowerPrefab/TowerEntryView");
    static readonly Screen<TowerRankingController> Ranking = new("Prefabs/Module/TowerPrefab/TowerRankingListView", isLarge: true);
    static readonly Screen<TowerMopUpFinishController> MopUp = new("Prefabs/Module/TowerPrefab/TowerMopUpFinishView", isLarge: true);

    TowerDto? _challenged;
    bool _isFromWindow;

    /// <inheritdoc cref="ProxyChallengeModule.IsFromWindow"/>
    internal static bool IsFromWindow
    {
        get => Lifetime.Get<ProxyTowerModule>()._isFromWindow;
        set => Lifetime.Get<ProxyTowerModule>()._isFromWindow = value;
    }

    /// <summary>The floor that the player has challenged last; he comes back to it from the battle.</summary>
    public static TowerDto? challengeTowerDto
    {
        get => Lifetime.Get<ProxyTowerModule>()._challenged;
        set => Lifetime.Get<ProxyTowerModule>()._challenged = value;
    }

    /// <summary>In place of the floor.</summary>
    public static void OpenEntryView(TowerDto towerDto)
    {
        Entry.OpenFull()?.SetUp(towerDto);
        Floor.Close();
        // The pets have done with the last floor while nobody looked.
        if (towerDto.towerState == TowerDto.TowerState_STOP)
            ServiveUpMopUpData();
    }

    public static void CloseEntryView() => Entry.Close();

    /// <summary>In place of the entry, unless there is no such floor.</summary>
    public static void OpenChallengeViewName(TowerDto towerDto, int towerId)
    {
        Floor.OpenFull()?.SetDataAndCheckAutoGameState(towerDto, towerId);
        if (Floor.Found is not null)
            Entry.Close();
    }

    /// <summary>Shows the floor after the one that has just been won.</summary>
    public static void OpenAppointTowerView()
    {
        if (challengeTowerDto is not { } won)
            return;
        var next = TowerModel.GetNextManualDto(won);
        OpenChallengeViewName(next, next.towerId);
    }

    public static void CloseChallengeViewName() => Floor.Close();

    public static void OpenRankingView(TowerDto towerDto_) =>
        Ranking.OpenFull(LayerManager.Layer_SubModule)?.GetTowerRankingData(towerDto_);

    public static void CloseRankingView() => Ranking.Close();

    /// <summary>The pets have stopped climbing: shows what they have won, if there is anything, and says why they are not at the top.</summary>
    public static void ServiveUpMopUpData() =>
        ServiceRequestAction.requestServer(TowerService.showAutoGameReport(), I18nMessagesManager.gettext("获取玩家扫荡信息"), static report =>
        {
            if (report.rewardItems.Count > 0)
                OpenFinishMopUpView(report);
            else
                TowerModel.Instance.TellPrizes(wait: false);
            // Below the player's best floor servers stop them for want of room, and perhaps for other reasons.
            if (PacketModel.Instance.IsAlmostFull() && TowerUIInfoModel.Instance.Record is { } tower && report.towerId < TowerModel.BestFloor(tower, tower.difficultyType))
                TipManager.AddRedTip(I18nMessagesManager.gettext("背包已满，妖灵没能继续往上爬"));
        }, owner: UIManager.Instance.Stay);

    public static void OpenFinishMopUpView(TowerAutoGameDto towerAutoGameDto)
    {
        if (towerAutoGameDto.rewardItems is [_, ..])
            MopUp.OpenFull(LayerManager.Layer_SubModule, comesAgain: true)?.SetMopUpFinishData(towerAutoGameDto);
        else
            TipManager.AddRedTip(I18nMessagesManager.gettext("没有任何奖励"));
    }

    public static void CloseMopUpView() => MopUp.Close();
}
