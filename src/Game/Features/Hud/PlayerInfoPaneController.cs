/*
 * Shows the player's head, name, level, experience and present scene on the main screen. OnStart
 * subscribes and then draws from what the models already hold, since events raised before it did
 * not reach this component. OnPlayerDtoInit redraws everything that comes from the player record,
 * while name, wealth, VIP and scene also have events of their own. The escort is followed and left
 * together with these, so OnStart and OnDestroyed have to be changed as a pair.
 */
using Game.Assets;
using Game.Features.MainWindow;
using Game.Features.Maps;
using Game.Model;
using Game.UI;
using Game.World;

namespace Game.Features.Hud;

/// <summary>On the main screen: who the player is, what he has and where he stands.</summary>
public sealed partial class PlayerInfoPaneController : Component, IPurse
{
    /// <summary>A full bar.</summary>
    const float ExpWidth = 100, ExpHeight = 6;

    const double SecondsOfStars = 1;

    /// <summary>Of this login; another one may have begun when the screen is removed.</summary>
    PlayerModel _player = null!;
    /// <summary>
    /// The level last shown, 0 before the first record; ShowGrade compares with it to find a rise.
    /// </summary>
    int _grade;

    [FromFile] public Sprite HeadSprite;

    [FromFile] public Label playerLvLbl;

    /// <summary>Plays whenever it is switched on.</summary>
    [FromFile] public SceneObject UpgradeEffect;

    [FromFile] public Label PlayerName;

    [FromFile] public Sprite ExpSlider;

    /// <summary>Also the way to the maps.</summary>
    [FromFile] public Label ScenesName;

    /// <summary>A round picture of where he is.</summary>
    [FromFile] public TextureWidget Land;

    protected override void OnStart()
    {
        _player = PlayerModel.Instance;
        _player.OnPlayerDtoInit += OnPlayerDtoInit;
        _player.OnWealthChanged += OnWealthChanged;
        _player.OnPlayerChangeName += OnPlayerChangeName;
        _player.OnVipChanged += OnVip;
        I18nMessagesManager.LabelsTranslated += ShowWealth;
        WorldManager.Instance.OnSceneChanged += OnSceneChanged;
        // This has to come after _player is set, because it looks among his buffs at once for an
        // escort that is already running.
        FollowEscort();
        OnPlayerDtoInit(_player.GetPlayer());
        if (WorldManager.Instance.worldModel?.sceneDto is { } scene)
            OnSceneChanged(scene);
    }

    protected override void OnDestroyed()
    {
        // _player is set only in OnStart; without a start it is null and unsubscribing would fail.
        if (!IsStarted)
            return;
        _player.OnPlayerDtoInit -= OnPlayerDtoInit;
        _player.OnWealthChanged -= OnWealthChanged;
        _player.OnPlayerChangeName -= OnPlayerChangeName;
        _player.OnVipChanged -= OnVip;
        I18nMessagesManager.LabelsTranslated -= ShowWealth;
        WorldManager.Instance.OnSceneChanged -= OnSceneChanged;
        LeaveEscort();
    }

    /// <summary>The stars would fly again when the screen comes back.</summary>
    protected override void OnDisabled() => UpgradeEffect.Active = false;

    void OnPlayerDtoInit(QVPlayerDto dto)
    {
        HeadSprite.SpriteName = dto.gender == QVPlayerDto.Gender_Male ? "head_boy" : "head_girl";
        ShowGrade(dto.grade);
        ShowWealth();
        OnPlayerChangeName(dto.id, dto.nickname);
        // The share of the level that is done, from 0 to 1. At the top grade the bar is full;
        // without a grade row, or with a needExp of 0, it is empty. 150 of 600 gives 0.25, and
        // more than is needed is held at 1.
        var share = _player.IsAtTopGrade ? 1 : dto.expGrade is { needExp: > 0 } row ? Math.Clamp((float)dto.exp / row.needExp, 0, 1) : 0;
        // A share of 0.25 makes the bar 25 wide; a share of 0 still leaves a width of 1.
        ExpSlider.Size = new(share == 0 ? 1 : share * ExpWidth, ExpHeight);
        ShowVip();
    }

    void OnPlayerChangeName(string playerId, string newName)
    {
        // The event brings the id of the player it is about, and the label is only for his own
        // name.
        if (playerId == _player.GetPlayerId())
            PlayerName.Text = newName;
    }

    void ShowGrade(int grade)
    {
        // The stars need a level that was shown before, a higher one now, and a visible screen.
        // From 0 to 30 is the first drawing and stays quiet, 30 to 31 plays, and a record that
        // comes again with 31 does not.
        if (_grade > 0 && grade > _grade && Node.ActiveInHierarchy)
        {
            // The effect may still be on from the last rise; without switching it off first,
            // switching it on would change nothing.
            UpgradeEffect.Active = false;
            UpgradeEffect.Active = true;
            // The hiding planned by an earlier rise would come too soon and cut the new stars
            // short.
            CancelCalls(nameof(HideStars));
            CallLater(HideStars, SecondsOfStars);
        }
        _grade = grade;
        playerLvLbl.Text = grade.ToString();
    }

    void HideStars() => UpgradeEffect.Active = false;

    void OnSceneChanged(SceneDto scene)
    {
        I18nMessagesManager.SetRuntimeLabelText(ScenesName, scene.name);
        Land.Texture = ResourceLoader.Load<Texture>($"ArtResources/Land/{WorldModel.MapOf(scene)}/plan");
    }

    void OnPlayerInfoBtn() => ProxyMainModule.Open(false);

    /// <summary>Opens the maps, but for a copy there is none.</summary>
    public void onScenesName()
    {
        // Before a scene is known the pattern fails as well, and the click does nothing.
        if (WorldManager.Instance.worldModel?.sceneDto?.sceneMap is { sceneType: not SceneMap.SceneType_Duplication })
        {
            UmengAnalyticsHelper.onEvent($"{I18nMessagesManager.gettext("世界地图")} {I18nMessagesManager.gettext("点击右上角场景名字")}");
            ProxyMapAndScenesModule.Open();
        }
    }
}
