using Game.App;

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
        Surroundings.Current.LoadJournal = static whenLoaded => JournalInfoModel.instance.GetData(whenLoaded);
        AppNeighbours.Current.OpenSignBoard = static () => ProxySignBoardModule.Load();
        SystemTimeManager.NewDay += static () => ProxySignBoardModule.Load();
    }

    public void PlayerEnters()
    {
        ProxySevenDayActivityModule.CheckNewGuyAciviement();
        UpgradeRewardController.Instance.Setup();
    }
}
