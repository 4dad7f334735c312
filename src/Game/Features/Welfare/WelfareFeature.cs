using Game.Features.Activities;
using Game.Model;
using Game.Net;
using Game.Story;
using Game.UI;
using Game.World;

namespace Game.Features.Welfare;

/// <summary>Gifts for players, and the journal.</summary>
sealed class WelfareFeature : IFeature
{
    public IEnumerable<BaseDtoListener> Listeners =>
    [
        new NewGuyAchievementUpdateNotifyListener(),
        new JournalNotifyListener(),
    ];

    public void GameStarts()
    {
        NpcFunctions.Current.Add(NpcFunction.NpcFunctionType_DailyQuestion, ProxyQuizModule.Open);
        UIManager.Instance.RoomNeeded += ProxyQuizModule.Close;
        // Its tabs lie on it.
        UIManager.Instance.RoomNeeded += ProxyNewBiePanel.Close;
        // The server may have sent its records late.
        UIManager.Instance.WorldLeft += ProxyJournalModule.Close;
        WorldManager.Instance.Began += static () => ProxyOfflineExpModule.Open(LayerManager.Layer_Module);
        // A beginner has seen enough to be left to himself.
        SceneStoryManager.Instance.OnPlotFinish += static plot =>
        {
            if (plot == Known.Plot.Village)
                ProxySignBoardModule.Load();
        };
    }

    public void PlayerEnters()
    {
        // A VIP signs in for more.
        PlayerModel.Instance.OnVipChanged += static _ => ProxySignBoardModule.Load();
        UpgradeRewardController.Instance.Setup();
    }

    public void Load()
    {
        if (!PlayerModel.Instance.NewPlayerMode)
            ProxySignBoardModule.Load();
        ProxySevenDayActivityModule.CheckNewGuyAciviement();
        UpgradeRewardController.Instance.Load();
    }
}
