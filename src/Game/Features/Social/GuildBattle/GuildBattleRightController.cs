using Game.Net;
using Game.UI;
using Game.World;

namespace Game.Features.Social;

/// <summary>Beside the battlefield of the guilds: the time, who is there, and the way out of what the player does.</summary>
public sealed class GuildBattleRightController : Component
{
    IDisposable? _bound;

    WorldModel? _world;

    [FromFile] public Label expirelbl;
    [FromFile] public Label numberLbl;
    [FromFile] public Button actionBtn;

    /// <summary>Takes the touches of a player who can't act, and tells him why.</summary>
    [FromFile] public SceneObject actionBox;

    /// <summary>The one on the main screen.</summary>
    public static GuildBattleRightController? Shown =>
        UIManager.Instance.GetMainUIObj()?.FindBelow("TopRightCopyAnchor")?.FindBelow("TopRightGuildBattle")?.Get<GuildBattleRightController>();

    /// <summary>The player digs, guards or waits at a gate.</summary>
    static bool IsActing => Model.Deed != ResourceCollectUnit.Type_Null;

    static GuildBattleModel Model => GuildBattleModel.Instance;

    protected override void OnCreated()
    {
        _world = WorldManager.Instance.worldModel;
        _world?.OnPlayerListUpdate += OnPlayerListUpdate;
        I18nMessagesManager.LabelsTranslated += OnPlayerListUpdate;
        OnPlayerListUpdate();
        ShowActionBtn();
        CallEverySecond(OnTime, atOnce: true);
    }

    protected override void OnEnabled() => ShowActionBox();

    protected override void OnDestroyed()
    {
        _bound?.Dispose();
        Model.SetInAction(false);
        _world?.OnPlayerListUpdate -= OnPlayerListUpdate;
        I18nMessagesManager.LabelsTranslated -= OnPlayerListUpdate;
    }

    /// <summary>The player comes, or is back after a lost link: if he had a place there, others may have it now.</summary>
    void SetData()
    {
        ShowActionBtn();
        ProxyGuildModule.RenewGuildBattleOpts();
        Model.SetInAction(false);
    }

    /// <summary>Shows the way out of what the player does, as long as he does it.</summary>
    public void ShowActionBtn()
    {
        if (IsActing)
            _bound ??= UIManager.Instance.HeroBound.Take(nameof(GuildBattleRightController));
        else
        {
            _bound?.Dispose();
            _bound = null;
        }
        actionBtn.Node.Active = IsActing;
        ShowActionBox();
        actionBtn.Caption!.Text = I18nMessagesManager.gettext(Model.Deed switch
        {
            ResourceCollectUnit.Type_Collect => "退出采集",
            ResourceCollectUnit.Type_Defence => "退出守护",
            _ => "退出守关",
        });
    }

    void ShowActionBox() => actionBox.Active = IsActing || Model.IsGuildBattleReadyState() || Model.IsPlayerReliveCdState();

    void OnPlayerListUpdate() =>
        numberLbl.Text = I18nMessagesManager.gettext("参加人数:") + (_world?.players.Count ?? 0);

    void OnTime()
    {
        if (Model.remainTime > 0)
            expirelbl.Text = DateUtil.getTimeString(Model.remainTime--, true);
        if (Model.playerInfo is { reliveCd: > 0 } own)
            own.reliveCd--;
        ShowActionBox();
    }

    void OnActionBtn()
    {
        switch (Model.Deed)
        {
            case GateUnit.Type_DefenceGate:
                ProxyGuildModule.CloseGuildBattleGateOpt();
                LeaveQueue();
                break;
            case ResourceCollectUnit.Type_Defence:
                ProxyGuildModule.CloseGuildBattleResourceCollectOpt();
                LeaveQueue();
                break;
            case ResourceCollectUnit.Type_Collect:
                ProxyGuildModule.CloseGuildBattleResourceCollectOpt();
                WindowManager.openConfirmWindowUserDefault(
                    I18nMessagesManager.gettext("是否确认退出采集?"), I18nMessagesManager.gettext("退出"), () => LeaveQueue(), I18nMessagesManager.gettext("取消"));
                break;
        }
    }

    /// <summary>The button goes when the server says that the player is out.</summary>
    internal static void LeaveQueue(Action? then = null) => ServiceRequestAction.requestServer(GuildBattleService.leaveQueue(), "离开采集/防守队列", _ =>
    {
        Model.SetInAction(false);
        then?.Invoke();
    });

    void OnActionBox()
    {
        var why = Model.IsGuildBattleReadyState() ? "帮战开始后才可以行动"
            : Model.IsPlayerReliveCdState() ? "腿脚酸软，全身无力，暂时无法行动"
            : Model.Deed switch
            {
                ResourceCollectUnit.Type_Collect => "当前正在采集中，无法分心",
                ResourceCollectUnit.Type_Defence => "当前正在保护队列中，无法分心",
                GateUnit.Type_DefenceGate => "当前正在守关队列中，无法分心",
                _ => "",
            };
        if (why != "")
            TipManager.AddRedTip(I18nMessagesManager.gettext(why));
    }

    void OnLeaveBtn() => WindowManager.openConfirmWindowUserDefault(
        I18nMessagesManager.gettext("您确定要退出帮会战吗？"), I18nMessagesManager.gettext("退出"),
        static () => ServiceRequestAction.requestServer(GuildBattleService.quit(), "离开"),
        callBackCanel: SecondButton.Leaves(MissionGuidePathFinder.Instance.StayHere));

    void OnGuildRankBtn() => ProxyGuildModule.OpenGuildBattleRank();
}
