/*
 * Shows the player's standing in the battles across servers and keeps the search in step with the
 * server. Open fills the labels from a CrossLobby; it is called when the lobby opens and again
 * whenever CrossLobbyUIInfoModel raises Loaded. ExcuteDto takes the notice that ends a search from
 * outside. Everything subscribed to in OnCreated must be released in OnDestroyed, because the
 * models live on without this screen. Closing goes through ProxyCrossPvPModuel, which also decides
 * about the main window.
 */
using Game.Features.Shop;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Activities;

/// <summary>
/// The lobby for battles against players of other servers: what the player's score has brought him, and the search for an
/// opponent. When one is found the server sends the battle itself.
/// </summary>
public sealed partial class CrossPvpController : Component, IDtoListenerExcute
{
    readonly MultipleNotifyListener _listener = new();
    CellList<StairCell>? _stairCells;
    /// <summary>
    /// Empty until Open, so that the stair panel can read a stairId at any time.
    /// </summary>
    CrossLobby _dto = new();

    [FromFile] public Sprite headSprite;
    [FromFile] public Label nameLbl;
    [FromFile] public Label pvpLvLbl;
    [FromFile] public Label scoreLbl;
    [FromFile] public Label rewardLbl;
    [FromFile] public Label rankingLbl;
    [FromFile] public Label wealthLbl;
    [FromFile] public Label weeklyTipsLbl;
    [FromFile] public SceneObject stairPanel;
    [FromFile] public Grid stairGrid;
    [FromFile] public CrossPvpRankingController crossPvpRankingController;

    public void Open(CrossLobby dto)
    {
        _dto = dto;
        var player = PlayerModel.Instance.GetPlayer();
        // Brings the player's own record up to the stair that the server has just named.
        player.stairId = dto.stairId;
        headSprite.SpriteName = AppUtils.GetHeroFaceName(player.gender);
        nameLbl.Text = $"{player.nickname}  {AppUtils.LevelOf(player.grade)}";
        pvpLvLbl.Text = CrossScore.NameOf(dto.stair);
        scoreLbl.Text = $"{dto.score}";
        rewardLbl.Text = CrossScore.RewardOf(dto.score);
        // Ranks count from 1; anything below means that he has no place.
        rankingLbl.Text = dto.localRank < 1 ? I18nMessagesManager.gettext("未进入排名") : Texts.toText(I18nMessagesManager.gettext("第{}名"), $"{dto.localRank}");
        OnWealthChanged(PlayerModel.Instance.GetWealth());
        // Counts down to the battles needed this week: with 10 needed and 7 fought it says 3 more,
        // from 10 on it says that the week is done. Without a stair there is no such number and
        // the line stays empty.
        weeklyTipsLbl.Text = dto.stair is not { minJoinCount: var needed } ? ""
            : dto.joinCount < needed
                ? Texts.toText(I18nMessagesManager.gettext("再打[ffffff]{}[-]场,周日[ffffff]24:00[-]可获得大量凭虚笺"), $"{needed - dto.joinCount}")
                : Texts.toText(I18nMessagesManager.gettext("本周已打满[ffffff]{}[-]场,周日[ffffff]24:00[-]可获得大量凭虚笺"), $"{needed}");
        // The server's word decides. A search that is shown already is left alone, since Search
        // would set its clock back to zero.
        if (!dto.crossStatus)
            CancelSignup();
        else if (!_inSearch)
            Search();
    }

    /// <summary>
    /// Looks at no running search; that check is in OnCloseBtn, so callers from outside close the
    /// lobby even while he waits.
    /// </summary>
    public void Quit(bool needOpenMainModule) => ProxyCrossPvPModuel.CloseView(needOpenMainModule);

    /// <summary>The server has found nobody after all. Whatever it says to the end of the search, the player is free again.</summary>
    public void ExcuteDto(object dto)
    {
        // A notice that comes when the search has ended here already would only confuse the
        // player.
        if (!_inSearch)
            return;
        TipManager.AddRedTip(I18nMessagesManager.gettext("寻找对手出错,请重新尝试"));
        // Locked until the request has ended; CancelSignup unlocks it. As it is the end and not
        // the success of the request that calls it, a refusal also leads out of the search.
        signupBtn.TakesClicks = false;
        ServiceRequestAction.requestServer(CrossService.cancel(), I18nMessagesManager.gettext("取消报名"), refused: TipManager.ShowError, ended: CancelSignup);
    }

    protected override void OnCreated()
    {
        stairPanel.Active = crossPvpRankingController.Node.Active = false;
        // Gives button, texts and tips the state of no search before any data arrives; Open then
        // starts one if the server says so.
        CancelSignup();
        _listener.AddNotify(typeof(CancelCrossSignupNotify));
        _listener.Start(this);
        PlayerModel.Instance.OnWealthChanged += OnWealthChanged;
        CrossLobbyUIInfoModel.Instance.Loaded += Open;
    }

    protected override void OnDestroyed()
    {
        _listener.Stop();
        PlayerModel.Instance.OnWealthChanged -= OnWealthChanged;
        CrossLobbyUIInfoModel.Instance.Loaded -= Open;
    }

    /// <summary>Letters are spent in the shop, which opens before the lobby.</summary>
    void OnWealthChanged(WealthNotify wealth) => wealthLbl.Text = AppUtils.SumText(wealth.letter);

    void OnShowStairPanel()
    {
        stairPanel.Active = true;
        // Cells are made at the first opening and kept. SetData only stores the stair in its cell;
        // the texts are written by SetSelect, so the loop below must run each time, and it also
        // moves the green mark when the stair has changed.
        if (_stairCells is null)
            (_stairCells = new(stairGrid, "Prefabs/Module/CrossPvPModuel/StairCell")).Fill(DataCache.getArrayByCls<Stair>() ?? [], static (cell, stair) => cell.SetData(stair));
        foreach (var cell in _stairCells.Shown)
            cell.SetSelect(_dto.stairId);
    }

    void OnCloseStairPanel() => stairPanel.Active = false;

    void OnRankingBtn() => crossPvpRankingController.Show();

    void OnCloseBtn()
    {
        // He has to cancel first, so that he doesn't leave the lobby while the server still looks
        // for an opponent.
        if (_inSearch)
            TipManager.AddRedTip(I18nMessagesManager.gettext("需要取消匹配才能关闭界面"));
        else
            Quit(true);
    }

    void OnShowHelp() => AppUtils.ShowHelpWindow(Known.HelpDesc.CrossServer);

    void OnShopBtn() => ProxyShopModule.Open(Known.Shop.CrossServer, LayerManager.Layer_SubModule);
}
