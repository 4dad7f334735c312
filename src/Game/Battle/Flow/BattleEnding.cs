using Game.Assets;
using Game.Model;
using Game.UI;
using Game.World;
using Side = Game.Battle.MonsterController.MonsterSide;

namespace Game.Battle;

/// <summary>From the decision to the world: what is shown, and the way out.</summary>
public sealed class BattleEnding(BattleController battle)
{
    const string Banners = "Prefabs/BattleResult/", Victory = "Sprite (Success)";
    const float FadeTime = 0.6f, ReportDelay = 0.07f;

    /// <summary>After which a banner that is missing counts as shown.</summary>
    const float MissingBannerTime = 0.5f;

    /// <summary>For which the pets rejoice before the stage is taken down.</summary>
    const float CelebrationTime = 1.8f;

    GameReport? _gameReport;
    DrawAction? _drawAction;

    public Outcome Outcome { get; private set; }

    BattleEnd End => new(battle.gameVideo, Outcome, _gameReport, _drawAction, battle.Catching.Caught, battle.Words.ForReport);

    static bool IsInOpening => WorldManager.GameStartPlotMode;

    public void SetGameReport(GameReport report) => _gameReport = report;

    public void SetGameDrawAction(DrawAction drawAction) => _drawAction = drawAction;

    /// <summary>The last round has been played.</summary>
    /// <param name="winner">The player whose pets still stand; none for a draw.</param>
    public void Decide(string winner) => Outcome = winner == "" ? Outcome.Drawn : winner == PlayerModel.Instance.GetPlayerId() ? Outcome.Won : Outcome.Lost;

    /// <summary>Tells the player how it has ended, and leads him out.</summary>
    public void Announce()
    {
        if (BattleManager.Instance.isWatchMode())
            ExitWatchBattle();
        else if (Outcome == Outcome.Won && !battle.IsPvP)
        {
            // A pet that was caught says it himself.
            if (battle.Catching.Caught is null)
                Show(Victory, null);
            battle.CallLater(ExitPvEBattle, CelebrationTime);
        }
        else
        {
            var banner = Outcome switch { Outcome.Won => Victory, Outcome.Lost => "Sprite (Fail)", _ => "SpriteBattleDrawGame" };
            Show(banner, ShowBattleReport);
            if (Outcome != Outcome.Drawn)
                Show(banner + "2", null);
        }
    }

    /// <summary>The server has said whether the player gets away.</summary>
    /// <param name="fightOn">If not, the enemies have their turn.</param>
    public void TakeEscape(bool succeeds, Action fightOn)
    {
        // The banner comes where advice stands.
        battle.Panels.Describing?.Hide();
        Show(succeeds ? "EscapeSuccess" : "EscapeFailed", succeeds ? ResetEscapeSuccessState : fightOn);
    }

    /// <summary>He has got away, or the battle is gone: it counts as lost.</summary>
    public void ResetEscapeSuccessState()
    {
        Outcome = Outcome.Lost;
        ExitBattleWithoutReport();
        if (battle.IsBossBattle)
            PetsFear.Begin();
        if (PlayerModel.Instance.IsAutoHangUp())
            PlayerModel.Instance.CallBackPlayerAutoHangUp(false);
    }

    public void ExitWatchBattle()
    {
        Outcome = Outcome.Watched;
        ExitBattleWithoutReport();
    }

    /// <summary>Monsters were beaten: what they leave is shown one after the other.</summary>
    void ExitPvEBattle()
    {
        if (battle.Catching.Caught?.pet is not null)
            BattleManager.Instance.TellSpoils(End, Leave);
        else if (!IsInOpening && _gameReport?.reports.Find(static entry => entry.playerDto?.id == PlayerModel.Instance.GetPlayerId()) is { } own)
        {
            BattleManager.Instance.TellSpoils(End, LeaveStage);
            ShowReward(own.items);
            if (own.backupFull)
                TipManager.AddNews(I18nMessagesManager.gettext("背包已满，有些战利品没能带走"));
            if (own.petcageFull)
                TipManager.AddNews(I18nMessagesManager.gettext("妖笼已满，想跟来的妖灵走了"));
        }
        else
            Leave();
    }

    /// <summary>Shows what came of the battle.</summary>
    void ShowBattleReport()
    {
        if (IsInOpening)
            ExitBattleWithoutReport();
        else
            ProxyBattleReportTransition.Open(() => battle.CallLater(OpenReport, ReportDelay));
    }

    void ExitBattleWithoutReport() => ScreenFadeInOut.FadeOut(Leave, "", FadeTime);

    /// <summary>Two ways out may end here, such as a flight from a battle that is called off.</summary>
    void Leave()
    {
        if (!battle.IsAlive())
            return;
        battle.Destory();
        BattleManager.Instance.BattleDestroy(Outcome, null);
    }

    static void ShowReward(List<ItemDto> items)
    {
        var others = new List<string>();
        foreach (var item in items)
            switch (item.itemId)
            {
                case QVVirtualItem.VirtualItemEnum_EXP when PlayerModel.Instance.IsAtTopGrade:
                case QVVirtualItem.VirtualItemEnum_PETEXP when PlayerModel.Instance.HasFullGrownRow:
                    break;
                case QVVirtualItem.VirtualItemEnum_SLIVER or QVVirtualItem.VirtualItemEnum_PETEXP or QVVirtualItem.VirtualItemEnum_EXP:
                    TipManager.AddNews(Texts.toText(I18nMessagesManager.gettext("获得{}:{}"), I18nMessagesManager.gettext(item.item?.name) ?? "", $"{item.itemCount}"));
                    break;
                default:
                    others.Add(I18nMessagesManager.gettext(item.item?.name) + I18nMessagesManager.Times(item.itemCount));
                    break;
            }
        if (others.Count == 0)
            return;
        AudioManager.Instance.PlaySound(Tunes.Reward);
        TipManager.AddNews(I18nMessagesManager.gettext("获得物品:") + I18nMessagesManager.List(others));
    }

    void LeaveStage()
    {
        PrepareWorld();
        Leave();
    }

    void OpenReport()
    {
        ProxyBattleReportTransition.Close();
        // Where a whole side has fallen, nobody had to judge.
        var isJudged = battle.gameVideo is CrossPvpGameVideo && battle.battleRound == battle.gameVideo.maxRound && HasLeft(Side.Player) && HasLeft(Side.Enemy);
        battle.Destory();
        PrepareWorld();
        BattleManager.Instance.ShowLand();
        if (isJudged)
            if (Outcome == Outcome.Won)
                TipManager.AddGreenTip(I18nMessagesManager.gettext("已达最大回合数，系统判定您获胜"));
            else
                TipManager.AddWhiteTip(I18nMessagesManager.gettext("已达最大回合数，系统判定对方获胜"));
        BattleManager.Instance.TellReport(End);

        bool HasLeft(Side side) => battle.Units.GetMonsterList(side, includeDead: false).Count > 0;
    }

    static void PrepareWorld()
    {
        if (WorldManager.KeepSceneMode)
            WorldManager.Instance.PreRestoreScene();
    }

    /// <param name="shown">Not called when the battle has been called off meanwhile.</param>
    void Show(string banner, Action? shown)
    {
        if (LayerManager.AddScreen(Banners + banner, LayerManager.Layer_HUD)?.GetBelow<UIShowUp>() is { } entrance)
            entrance.Show(() =>
            {
                if (battle.IsAlive())
                    shown?.Invoke();
            });
        else if (shown is not null)
            battle.CallLater(shown, MissingBannerTime);
    }
}
