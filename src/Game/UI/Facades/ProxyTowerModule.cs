/*
 * Opens and closes the tower's four screens: entry, challenge, ranking and the mop-up result. The
 * opening methods pass their data to the controller found below the screen, and do nothing more
 * when the screen or controller is missing. The floor challenged last is kept in state fetched
 * through Lifetime, and OpenAppointTowerView derives the next floor from it. ServiveUpMopUpData
 * fetches the mop-up report and hands it to OpenFinishMopUpView.
 */
namespace Game.UI;

/// <summary>The screens of the tower.</summary>
public sealed class ProxyTowerModule : IPlayerState
{
    /// <summary>
    /// Internal, unlike the other paths, so that code elsewhere in the assembly can refer to the
    /// challenge screen.
    /// </summary>
    internal const string NAME_CHALLENGE = "Prefabs/Module/TowerPrefab/TowerChallengeView";
    const string NAME_ENTRY = "Prefabs/Module/TowerPrefab/TowerEntryView";
    const string NAME_RANKING = "Prefabs/Module/TowerPrefab/TowerRankingListView";
    const string NAME_MOP_UP = "Prefabs/Module/TowerPrefab/TowerMopUpFinishView";

    /// <summary>
    /// Null until a floor has been set; OpenAppointTowerView then opens nothing.
    /// </summary>
    TowerDto? _challenged;

    /// <summary>The floor that the player has challenged last; he comes back to it from the battle.</summary>
    public static TowerDto? challengeTowerDto
    {
        get => Lifetime.Get<ProxyTowerModule>()._challenged;
        set => Lifetime.Get<ProxyTowerModule>()._challenged = value;
    }

    public static void OpenEntryView(TowerDto towerDto) => Screens.OpenFull(NAME_ENTRY)?.GetBelow<ITowerEntryViewContent>()?.SetUp(towerDto);

    public static void CloseEntryView() => Screens.CloseFull(NAME_ENTRY);

    public static void OpenChallengeViewName(TowerDto towerDto, int towerId) =>
        Screens.OpenFull(NAME_CHALLENGE)?.GetBelow<ITowerChallengeViewContent>()?.SetDataAndCheckAutoGameState(towerDto, towerId);

    /// <summary>Shows the floor after the one that has just been won.</summary>
    public static void OpenAppointTowerView()
    {
        // Needs both a remembered floor and an answer from NextFloor; if either is null, no screen
        // opens. The remembered floor itself is not moved on here.
        if (challengeTowerDto is { } won && Surroundings.Current.NextFloor?.Invoke(won) is { } next)
            OpenChallengeViewName(next, next.towerId);
    }

    public static void CloseChallengeViewName() => Screens.CloseFull(NAME_CHALLENGE);

    public static void OpenRankingView(TowerDto towerDto_) =>
        Screens.OpenFull(NAME_RANKING, LayerManager.Layer_SubModule, Screens.Large)?.GetBelow<ITowerRankingController>()?.GetTowerRankingData(towerDto_);

    public static void CloseRankingView() => Screens.CloseFull(NAME_RANKING);

    /// <summary>Shows what the pets have won in the tower by themselves, if there is anything.</summary>
    public static void ServiveUpMopUpData() =>
        ServiceRequestAction.requestServer(TowerService.showAutoGameReport(), I18nMessagesManager.gettext("获取玩家扫荡信息"), static reply =>
        {
            // A report whose reward list is null or empty ends here without a word, whereas
            // passing it straight to OpenFinishMopUpView would show the red tip.
            if (reply is TowerAutoGameDto { rewardItems: [_, ..] } report)
                OpenFinishMopUpView(report);
        });

    public static void OpenFinishMopUpView(TowerAutoGameDto towerAutoGameDto)
    {
        // The pattern asks for at least one element: a single reward opens the window, while a
        // null or empty list leads to the tip.
        if (towerAutoGameDto.rewardItems is [_, ..])
            Screens.OpenFull(NAME_MOP_UP, LayerManager.Layer_SubModule, Screens.Large)?.GetBelow<ITowerMopUpFinishController>()?.SetMopUpFinishData(towerAutoGameDto);
        else
            TipManager.AddRedTip(I18nMessagesManager.gettext("没有任何奖励"));
    }

    public static void CloseMopUpView() => Screens.CloseFull(NAME_MOP_UP);
}

interface ITowerEntryViewContent
{
    void SetUp(TowerDto towerDto);
}

interface ITowerChallengeViewContent : IActivityScreen
{
    void SetDataAndCheckAutoGameState(TowerDto _towerDto, int _towerId);
}

interface ITowerRankingController
{
    void GetTowerRankingData(TowerDto towerDto);
}

interface ITowerMopUpFinishController
{
    void SetMopUpFinishData(TowerAutoGameDto dto);
}
