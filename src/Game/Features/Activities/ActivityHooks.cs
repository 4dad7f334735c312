using Game.App;

namespace Game.Features.Activities;

/// <summary>Does what other areas ask of the daily activities.</summary>
static class ActivityHooks
{
    /// <summary>Called once, when the game starts.</summary>
    public static void HookIn()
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
        EscortHooks.HookIn();
        Surroundings.Current.NextFloor = TowerModel.GetNextManualDto;
        Surroundings.Current.LoadCrossLobby = static whenLoaded => CrossLobbyUIInfoModel.Instance.SendRequestToService(whenLoaded, showTip: true);
        // The server forgets who waits when he is gone, and the lobby can't be closed while it searches.
        LinkLoss.Current.Lost += ProxyCrossPvPModuel.CancelSignup;
        CopyModel.HookIn();
        BossModel.HookIn();
        WorldNeighbours.Current.WorldBegan += static () => TowerModel.Instance.CheckMopUp();
    }
}
