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

    [FromFile] public SceneObject BossBtnSprite;

    static SceneMap? Scene => WorldManager.Instance.worldModel?.sceneDto?.sceneMap;

    protected override void OnStart()
    {
        (_player, _news) = (PlayerModel.Instance, HudNews.Current);
        _player.OnPlayerAutoHangUp += ShowState;
        _news.Changed += Follow;
        WorldManager.Instance.OnSceneChanged += OnSceneChanged;
        Surroundings.Current.IsBossActive ??= static () => HudNews.Current.BossScene != 0;
        ShowState(_player.IsAutoHangUp());
    }

    protected override void OnDestroyed()
    {
        if (!IsStarted)
            return;
        _player.OnPlayerAutoHangUp -= ShowState;
        _news.Changed -= Follow;
        WorldManager.Instance.OnSceneChanged -= OnSceneChanged;
    }

    void OnRunBtn()
    {
        if (_player.IsAutoHangUp())
        {
            PlayerInfoPaneController.StopHero();
            _player.SetAutoHangUp(false);
        }
        else if (_player.InEscort)
            TipManager.AddRedTip(I18nMessagesManager.gettext("问途中不能使用挂机功能"));
        else if (CanHunt())
        {
            PlayerInfoPaneController.StopHero();
            // When no runs are left today it offers more of them instead.
            _player.SetAutoHangUp(true);
        }
    }

    bool CanHunt()
    {
        if (!_player.hasAutoGameTimes())
            return true;
        TipManager.AddGreenTip(AppUtils.toText(I18nMessagesManager.gettext("当前还剩挂机次数：{}"), _player.GetLastAutoGameTimes()));
        var reason = Scene is { sceneType: SceneMap.SceneType_Duplication }
            ? _news.HasMonsters?.Invoke() is false ? "该副本已没有妖灵" : _news.IsCopyPassed ? "该副本已通关" : null
            : WorldManager.Instance.worldModel?.randomTollgateInfo is [_, ..] ? null : "该场景没有妖灵出没";
        if (reason is not null)
            TipManager.AddRedTip(I18nMessagesManager.gettext(reason));
        return reason is null;
    }

    void ShowState(bool isOn) => arrowSprite.SpriteName = isOn ? stopAutoHangUpStr : onAutoHangUpStr;

    void OnSceneChanged(SceneDto scene) => _player.SetAutoHangUp(false);

    void Follow()
    {
        if (Scene is { sceneType: SceneMap.SceneType_Duplication or SceneMap.SceneType_Maze })
            BossBtnSprite.Active = _news.BossScene != 0;
        if (_news.IsCopyPassed && !_wasPassed)
            _player.SetAutoHangUp(false);
        _wasPassed = _news.IsCopyPassed;
    }
}
