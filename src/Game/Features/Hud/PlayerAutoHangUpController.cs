using Game.Features.Activities;
using Game.Features.Players;
using Game.Model;
using Game.UI;
using Game.World;

namespace Game.Features.Hud;

/// <summary>The button that lets the hero hunt by himself, and the way to the world's boss out of a copy or maze.</summary>
public sealed class PlayerAutoHangUpController : Component
{
    const string stopAutoHangUpStr = "autoHangUpStop";
    const string onAutoHangUpStr = "autoHangUpStart";

    PlayerModel _player = null!;
    HudNews _news = null!;
    bool _wasPassed;

    [FromFile] public Sprite arrowSprite;

    [FromFile] public SceneObject runButton;

    [FromFile] public SceneObject BossBtnSprite;

    [FromFile] public Grid TopRightFuncBtnGrid;

    static SceneMap? Scene => WorldManager.Instance.worldModel?.sceneDto?.sceneMap;

    protected override void OnStart()
    {
        (_player, _news) = (PlayerModel.Instance, HudNews.Current);
        _player.OnPlayerAutoHangUp += ShowState;
        _player.AutoGameTimesUsedUp += OfferMoreTimes;
        _player.OnPlayerUpgrade += OnUpgrade;
        _news.Changed += Follow;
        WorldManager.Instance.OnSceneChanged += OnSceneChanged;
        ShowState(_player.IsAutoHangUp());
        ShowButtons();
    }

    protected override void OnDestroyed()
    {
        if (!IsStarted)
            return;
        _player.OnPlayerAutoHangUp -= ShowState;
        _player.AutoGameTimesUsedUp -= OfferMoreTimes;
        _player.OnPlayerUpgrade -= OnUpgrade;
        _news.Changed -= Follow;
        WorldManager.Instance.OnSceneChanged -= OnSceneChanged;
    }

    /// <summary>Begins or ends the hunt, or says why it can't begin.</summary>
    internal static void SwitchHunt()
    {
        var player = PlayerModel.Instance;
        if (player.IsAutoHangUp())
        {
            PlayerInfoPaneController.StopHero();
            player.SetAutoHangUp(false);
        }
        else if (player.InEscort)
            TipManager.AddRedTip(I18nMessagesManager.gettext("问途中不能使用挂机功能"));
        else if (CanHunt(player))
        {
            PlayerInfoPaneController.StopHero();
            // When no runs are left today it offers more of them instead.
            player.SetAutoHangUp(true);
        }
    }

    /// <summary>The hero has had all battles of the day; VIPs get more.</summary>
    internal static void OfferMoreTimes() => WindowManager.openConfirmWindowUserDefault(
        Texts.toText(I18nMessagesManager.gettext("今日已使用挂机功能{}次，剩余次数不足，提升vip等级可获得更多次数"), PlayerModel.Instance.AutoGameTimes.ToString()),
        I18nMessagesManager.gettext("查看特权"),
        static () => ProxyVipModule.Open(LayerManager.Layer_FourModule));

    void OnRunBtn() => SwitchHunt();

    static bool CanHunt(PlayerModel player)
    {
        if (!player.hasAutoGameTimes())
            return true;
        TipManager.AddGreenTip(Texts.toText(I18nMessagesManager.gettext("当前还剩挂机次数：{}"), player.GetLastAutoGameTimes()));
        var news = HudNews.Current;
        var reason = Scene is { sceneType: SceneMap.SceneType_Duplication }
            ? !CopyModel.HasMonsters ? "该副本已没有妖灵" : news.IsCopyPassed ? "该副本已通关" : null
            : player.InHuntingGround ? null : "该场景没有妖灵出没";
        if (reason is not null)
            TipManager.AddRedTip(I18nMessagesManager.gettext(reason));
        return reason is null;
    }

    void ShowState(bool isOn) => arrowSprite.SpriteName = isOn ? stopAutoHangUpStr : onAutoHangUpStr;

    void OnSceneChanged(SceneDto scene)
    {
        _player.SetAutoHangUp(false);
        ShowButtons();
    }

    void OnUpgrade(QVPlayerDto player, int oldGrade) => ShowButtons();

    void ShowButtons()
    {
        var scene = Scene?.sceneType ?? 0;
        runButton.Active = FunctionPermissionConst.autoHangUp(false)
            && scene is not (SceneMap.SceneType_Maze or SceneMap.SceneType_WorldBossActivity or SceneMap.SceneType_GuildBattlefield);
        TopRightFuncBtnGrid.IsFlagged = true;
        // Elsewhere the boss has its place among the other entries.
        BossBtnSprite.Active = _news.BossScene != 0 && scene is (SceneMap.SceneType_Duplication or SceneMap.SceneType_Maze);
    }

    void Follow()
    {
        ShowButtons();
        if (_news.IsCopyPassed && !_wasPassed)
            _player.SetAutoHangUp(false);
        _wasPassed = _news.IsCopyPassed;
    }
}
