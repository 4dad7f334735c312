/*
 * Keeps the auto-hunt button and the boss button in step with the player, the scene and the news.
 * OnStart stores the two models, subscribes, and draws once from the present state; later events
 * lead to ShowState, which paints the hunt button, or to ShowButtons, which works out anew what is
 * visible. Entering another scene, and the news that a copy is passed, both switch the hunt off
 * through the player model. OnDestroyed takes back the subscriptions that OnStart made.
 */
using Game.Features.Activities;
using Game.Features.Recharge;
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
    /// <summary>
    /// What IsCopyPassed was at the last news, so that Follow can tell a change from a repetition.
    /// </summary>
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
        // Without a start the model fields are still null, and there is nothing to unsubscribe.
        if (!IsStarted)
            return;
        _player.OnPlayerAutoHangUp -= ShowState;
        _player.AutoGameTimesUsedUp -= OfferMoreTimes;
        _player.OnPlayerUpgrade -= OnUpgrade;
        _news.Changed -= Follow;
        WorldManager.Instance.OnSceneChanged -= OnSceneChanged;
    }

    /// <summary>The hero has had all battles of the day; VIPs get more, up to the highest level.</summary>
    internal static void OfferMoreTimes()
    {
        // A player without a VIP record fails this pattern like one below the highest level, and
        // gets the window.
        if (PlayerModel.Instance.GetPlayer().vip?.vip is { IsHighest: true })
            TipManager.AddRedTip(I18nMessagesManager.gettext("今日挂机次数已用完"));
        else
            WindowManager.CloseWithDay(WindowManager.openConfirmWindowUserDefault(
                Texts.toText(I18nMessagesManager.gettext("今日已使用挂机功能{}次，剩余次数不足，提升vip等级可获得更多次数"), PlayerModel.Instance.AutoGameTimes.ToString()),
                I18nMessagesManager.gettext("查看特权"),
                static () => ProxyVipModule.Open(LayerManager.Layer_FourModule)));
    }

    void OnRunBtn() => AutoHunt.Switch();

    void ShowState(bool isOn)
    {
        // The picture stands for what a press would do: while the hunt is on, it is the stop
        // sprite.
        arrowSprite.SpriteName = isOn ? stopAutoHangUpStr : onAutoHangUpStr;
        runButton.Means(isOn);
    }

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
        // Only the step from false to true stops the hunt. If the news says false, true, true, it
        // stops once, at the second; a hunt started after that is left alone by the third.
        if (_news.IsCopyPassed && !_wasPassed)
            _player.SetAutoHangUp(false);
        _wasPassed = _news.IsCopyPassed;
    }
}
