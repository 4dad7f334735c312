/*
 * Keeps the gate window's labels in step with the player's draw record, gold and charms. Enter
 * asks the server for the record, and OnEnterSuccess stores it in _playerPetDrawDto when the model
 * reports it loaded. From then on ExcuteDto takes over the server's changes and onTimer counts the
 * waiting times down; before that both do nothing. The other half of the class reads the same
 * record to decide whether a call is free. OnClose and OnPay both tell the server through Leave
 * before the window closes.
 */
using Game.Battle;
using Game.Features.Recharge;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Pets;

/// <summary>
/// The gate through which new pets come: one after a plain call, a better one after a stronger call, or ten at once. Some
/// calls are free; others cost a charm or gold. The server decides who comes.
/// </summary>
public sealed partial class PetDrawEx2Controller : Component, IDtoListenerExcute
{
    /// <summary>
    /// The colour that Charms gives to a count of zero.
    /// </summary>
    const string None = "f23939";
    /// <summary>
    /// These numbers are keys of the PetCallPlatform rows and also go to the server with a call, so
    /// they have to agree with both.
    /// </summary>
    internal const int Normal = 1, Advance = 2;
    /// <summary>
    /// TenPets is the room a Super call needs in the cage: with 95 pets and space for 100, 95 - 100
    /// + 10 = 5 places are missing.
    /// </summary>
    const int Super = 3, TenPets = 10;

    readonly MultipleNotifyListener _listener = new();

    /// <summary>Shared with the mark of the gate, which looks at the free calls too.</summary>
    PlayerPetDrawDto? _playerPetDrawDto;

    /// <summary>All that is not the show after ten calls.</summary>
    [FromFile] public SceneObject PetDrawPanel;

    [FromFile] public SupperDrawEffectController supperDrawEffectController;
    [FromFile] public Label superCostlbl;
    [FromFile] public Label superCostTips;
    [FromFile] public SceneObject Lv1Btn;
    [FromFile] public Label Lv1Costlbl;

    /// <summary>The free calls that are left, or when there will be another one.</summary>
    [FromFile] public Label lv1Countlbl;

    [FromFile] public SceneObject Lv2Btn;
    [FromFile] public Label Lv2Costlbl;
    [FromFile] public Label lv2Countlbl;
    [FromFile] public Label goldlbl;
    [FromFile] public Label paylbl;
    [FromFile] public Label normalItemLabel;
    [FromFile] public Label advanceItemLabel;

    static PetDrawExUIInfoModel Model => PetDrawExUIInfoModel.Instance;

    public void Enter()
    {
        Model.SendRequestToService(null, showTip: true);
        CallEverySecond(onTimer);
        _listener.AddNotify(typeof(PetDrawUpdateNotify));
        _listener.AddNotify(typeof(PlayerPetDrawUpdateNotify));
        _listener.Start(this);
    }

    /// <summary>The server has changed what is in the gate, or given the player another free call.</summary>
    public void ExcuteDto(object dto)
    {
        // A change that arrives before the record is dropped, as there is nothing yet to apply it
        // to.
        if (_playerPetDrawDto is not { } draws)
            return;
        if (dto is PetDrawUpdateNotify pool)
            draws.petDrawInfo = pool.petDrawDto;
        else if (dto is PlayerPetDrawUpdateNotify free)
        {
            (draws.normalRemainFreeTimes, draws.normalFreeCd) = (free.normalRemainFreeTimes, free.normalFreeCd);
            (draws.advanceRemainFreeTimes, draws.advanceFreeCd) = (free.advanceRemainFreeTimes, free.advanceFreeCd);
            ShowFreeCalls();
            // The model judges by these same counts and times, so it is asked only after they have
            // been written.
            Model.Judge();
        }
    }

    protected override void OnCreated()
    {
        supperDrawEffectController.Node.Active = false;
        paylbl.Text = I18nMessagesManager.gettext("充值");
        Purse.Tell(this, handleGoldlbl);
        Model.Loaded += OnEnterSuccess;
        // When a battle cuts a show short, the pets still in _unseen are told as news; EndShow
        // empties that list once they have been seen.
        BattleManager.Instance.Replaced += TellUnseen;
        handleGoldlbl();
    }

    protected override void OnDestroyed()
    {
        // The model and the battle manager hold these handlers, and would go on calling a
        // destroyed window if they were not removed.
        Model.Loaded -= OnEnterSuccess;
        BattleManager.Instance.Replaced -= TellUnseen;
        _listener.Stop();
    }

    void OnEnterSuccess(PlayerPetDrawDto dto)
    {
        _playerPetDrawDto = dto;
        superCostlbl.Text = Texts.Number(PriceOf(Super)) + I18nMessagesManager.gettext("  十连抽");
        superCostTips.Text = I18nMessagesManager.gettext("必定获得[bc7bff]神灵x1[-]");
        (Lv1Costlbl.Text, Lv2Costlbl.Text) = (Texts.Number(PriceOf(Normal)), Texts.Number(PriceOf(Advance)));
        ShowFreeCalls();
    }

    /// <summary>
    /// Takes one second off each waiting time and stops at 0. Reaching 0 grants no free call here:
    /// the count changes only through a new record, a notify or the reply to a call.
    /// </summary>
    void onTimer()
    {
        if (_playerPetDrawDto is not { } draws)
            return;
        draws.normalFreeCd = Math.Max(0, draws.normalFreeCd - 1);
        draws.advanceFreeCd = Math.Max(0, draws.advanceFreeCd - 1);
        if (draws.petDrawInfo is { } pool)
            pool.remainTime = Math.Max(0, pool.remainTime - 1);
        ShowFreeCalls();
    }

    /// <summary>
    /// Needs the record, so callers check for it or set it first.
    /// </summary>
    void ShowFreeCalls()
    {
        lv1Countlbl.Text = FreeCalls(_playerPetDrawDto!.normalRemainFreeTimes, _playerPetDrawDto.normalFreeCd);
        lv2Countlbl.Text = FreeCalls(_playerPetDrawDto.advanceRemainFreeTimes, _playerPetDrawDto.advanceFreeCd);
    }

    /// <summary>
    /// The order of the cases matters: 2 free calls with 30 seconds to wait show the count, 0 with
    /// 30 seconds show the time, and 0 with 0 show nothing.
    /// </summary>
    static string FreeCalls(int remaining, int seconds) => (remaining, seconds) switch
    {
        ( > 0, _) => AppUtils.Term("剩余免费次数:") + Texts.Number(remaining),
        (_, > 0) => AppUtils.Term("免费抽取:") + DateUtil.getTimeString(seconds, true),
        _ => "",
    };

    void handleGoldlbl()
    {
        goldlbl.Text = AppUtils.SumText(PlayerModel.Instance.GetWealth().gold);
        normalItemLabel.Text = Charms(Known.GeneralItem.Charm) ?? I18nMessagesManager.gettext("     无物品[21064]数据");
        advanceItemLabel.Text = Charms(Known.GeneralItem.RareCharm) ?? I18nMessagesManager.gettext("无物品[21065]数据");
    }

    /// <summary>
    /// Gives null when the item has no QVItem row, and the caller then puts its own missing-data
    /// text in the label.
    /// </summary>
    static string? Charms(int id)
    {
        if (DataCache.getDtoByCls<GeneralItem>(id) is not QVItem item)
            return null;
        var count = PacketModel.Instance.getPropNumByID(id);
        return Texts.toText("{} {}", I18nMessagesManager.gettext(item.name), count == 0 ? Texts.createColorText("0", None) : Texts.Number(count));
    }

    static int PriceOf(int platform) => DataCache.getDtoByCls<PetCallPlatform>(platform)?.param ?? 0;

    void OnShowHelp() => AppUtils.ShowHelpWindow(Known.HelpDesc.Calling);

    void OnPay()
    {
        // Checked before anything closes, so the gate stays open when gold can't be bought.
        if (!ProxyPayModule.CheckOpen())
            return;
        Leave();
        // Unlike Close, this doesn't run the callback that was given to ProxyPetDrawModule.Open.
        ProxyPetDrawModule.CloseWhenPay();
        ProxyPayModule.Open(LayerManager.Layer_Module);
    }

    void OnClose()
    {
        Leave();
        ProxyPetDrawModule.Close();
    }

    static void Leave() => ServiceRequestAction.requestServer(PetDrawService.exit());
}
