using Game.App;

namespace Game.Features.Activities;

/// <summary>What a day has to offer: dungeons, escorts, the tower, the arena, the boss.</summary>
sealed class ActivityFeature : IFeature
{
    public IEnumerable<BaseDtoListener> Listeners =>
    [
        new CopyPassNotifyListener(),
        new MazeDelayResultDtoListener(),
        new EscortBuffNotifyListener(),
        new ActiveEventNotifyListener(),
        new PlayerActiveResetNotifyListener(),
        new TowerNotifyListener(),
        new TowerStateUpdateNotifyListener(),
        new TowerLevelUpdateNotifyListener(),
        new TowerAutoGameStopNotifyListener(),
    ];

    public void GameStarts()
    {
        Neighbours.Current.MarkOpenedFunctions += static grade =>
        {
            BaseUIInfoManager.Instance.JudgeFuctionOpenWhenPlayerUpGrade(grade);
            // What the level has added counts from the second time on, when the player's record has it.
            if (PlayerModel.Instance.GetPlayerGrade() != grade)
                return;
            DailyCopyUIInfoModel.Instance.SendRequestToService(null, showTip: false);
            ActiveManager.instance.RequestActiveInfo();
        };
        var functions = NpcFunctions.Current;
        functions.Add(NpcFunction.NpcFunctionType_ESCORT_INIT, static _ => ProxyEscortModule.Open());
        functions.Add(NpcFunction.NpcFunctionType_ESCORT_FINIAH, static _ => PlayerBuffControl.DoWhenEscortFinish(), ProxyEscortModule.JudgePlayerHasEscortBuff);
        functions.Add(NpcFunction.NpcFunctionType_Copy, ProxyCopyModule.Open, insteadOfTalk: true);
        EscortHooks.HookIn();
        Surroundings.Current.NextFloor = TowerModel.GetNextManualDto;
        Surroundings.Current.LoadCrossLobby = static whenLoaded => CrossLobbyUIInfoModel.Instance.SendRequestToService(whenLoaded, showTip: true);
        // The server forgets who waits when he is gone, and the lobby can't be closed while it searches.
        LinkLoss.Current.Lost += ProxyCrossPvPModuel.CancelSignup;
        CopyModel.HookIn();
        BossModel.HookIn();
        WorldManager.Instance.Began += static () => TowerModel.Instance.CheckMopUp();
    }

    public void PlayerEnters() => BaseUIInfoManager.Instance.SetUIInfo();
}
