/*
 * Shows a lost or drawn battle and leads the player out of it. setData fills the screen: the dead
 * get two revival buttons, others an exit button and a countdown that ends in OnClose. Both ways
 * of closing pass through Leave, which succeeds once. OnClose shows pets and a draw before the
 * battle is taken down, whereas CloseReport takes it down directly, with the scene to wake up in.
 * Revival requests go through Ask, which counts them in _asked so that CanAsk can hold back
 * further clicks.
 */
using System.Globalization;
using Game.Battle;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Battles;

/// <summary>The report of a battle against monsters that was not won: what helps, or how the player comes back to life.</summary>
public sealed class BattleReportController : Component
{
    const int ReadingTime = 10, UsualStone = 24011;

    PlayerGameReport? _dto;
    DrawAction? drawAction;
    GameVideo gameVideo = null!;
    string _gameVideoTips = "";
    Outcome _battleResult;
    ReportCountdown? _countdown;
    Counsel? _counsel;
    /// <summary>
    /// Revival requests under way. It is a count because a refused first request starts a second
    /// from its callback; with a flag, the end of the first could clear the mark while the second
    /// still runs.
    /// </summary>
    int _asked;
    bool _isClosed;

    [FromFile] public Sprite resultSprite;
    [FromFile] public Label failAndDrawLabel;

    /// <summary>What this player can do right now; or that there were no more rounds.</summary>
    [FromFile] public Label counselLabel;

    /// <summary>What coming back to life on the spot costs.</summary>
    [FromFile] public Label resurrectionLabel;

    /// <summary>Back to life on the spot, or elsewhere for nothing.</summary>
    [FromFile] public Button chungeButton;

    [FromFile] public Button resurrectionButton;
    [FromFile] public SceneObject exitBtn_failed;
    [FromFile] public Label exitBtnlbl_failed;

    /// <summary>To become stronger.</summary>
    [FromFile] public Grid ways;

    [FromFile] public SceneObject button_petCapture;

    [FromFile] public SceneObject button_upgrade;

    /// <summary>Leads to what <see cref="counselLabel"/> says.</summary>
    [FromFile] public SceneObject button_counsel;

    [FromFile] public Label button_counselLabel;

    bool CanAsk => _asked == 0 && !_isClosed;

    public void setData(
        PlayerGameReport? dto, Outcome battleResult, bool isDeath, string failTip, int reliveSceneId, DrawAction? _drawAction, GameVideo _gameVideo,
        string gameVidenTips)
    {
        _dto = dto;
        _battleResult = battleResult;
        drawAction = _drawAction;
        gameVideo = _gameVideo;
        _gameVideoTips = gameVidenTips;
        // Any outcome other than Lost gets the picture of a draw.
        resultSprite.SpriteName = battleResult == Outcome.Lost ? "BattleFailed" : "BattleDraw";
        failAndDrawLabel.Text = failTip;
        chungeButton.Node.Active = resurrectionButton.Node.Active = isDeath;
        exitBtn_failed.Active = !isDeath;
        // Neither the dead nor those who come from a guild battle are offered ways to grow
        // stronger.
        var canGrow = !isDeath && gameVideo is not GuildBattlePvpGameVideo;
        button_upgrade.Active = canGrow && FunctionPermissionConst.intensify(false);
        button_petCapture.Active = canGrow && FunctionPermissionConst.liangYiMen(false);
        _counsel = gameVideo is GuildBattlePvpGameVideo ? null : Counsel.Best();
        // A draw by rounds goes before the counsel's words: with a maxRound of 30, the next round
        // must be at least 31.
        counselLabel.Text = battleResult == Outcome.Drawn && BattleManager.Instance.NextGameRound > gameVideo.maxRound
            ? I18nMessagesManager.gettext("已达最大回合数，不分胜负")
            : _counsel?.Words ?? "";
        button_counsel.Active = canGrow && _counsel is not null;
        button_counselLabel.Text = I18nMessagesManager.gettext(_counsel?.Place) ?? "";
        // Moves the grid left by half the distance between its first and last active child to
        // centre them: 3 children in cells 100 wide give X = -100, a single one gives 0. Children
        // must be switched on or off before this count.
        var shown = ways.Node.Children.Count(static way => way.Active);
        ways.Node.LocalPosition = ways.Node.LocalPosition with { X = -(shown - 1) * ways.CellSize.X / 2 };
        resurrectionLabel.Text = "";
        // The dead must choose.
        if (isDeath)
            OfferRevival();
        else
            (_countdown ??= new ReportCountdown(exitBtnlbl_failed, OnClose)).Start(ReadingTime);
    }

    public void OnClose()
    {
        if (!Leave())
            return;
        // BackToWorld is handed on and runs only after the last pet and the draw. Without a report
        // the queue is empty and the draw comes at once.
        BattleSpoils.Show(gameVideo, new Queue<int>(_dto?.petIds ?? []), drawAction, BackToWorld);
        if (!string.IsNullOrEmpty(_gameVideoTips))
            TipManager.AddGreenTip(_gameVideoTips);
    }

    /// <param name="sceneDto">Where the player wakes up; null for where he fell.</param>
    public void CloseReport(SceneDto? sceneDto)
    {
        if (Leave())
            BattleManager.Instance.BattleDestroy(_battleResult, sceneDto);
    }

    /// <summary>
    /// OnClose goes along as a callback, because the report has to be closed before the next screen
    /// opens.
    /// </summary>
    public void OnPetCaptureClick() => BattleReportWays.CapturePets(OnClose);

    public void OnCounselClick()
    {
        if (_counsel is not null)
            BattleReportWays.Follow(_counsel, OnClose);
    }

    public void OnUpgradeClick() => BattleReportWays.Upgrade(OnClose);

    /// <summary>When the stone doesn't help, the ordinary way is taken at once.</summary>
    public void OnChungeButton()
    {
        if (CanAsk)
            Ask(SceneService.advancedRelive(), I18nMessagesManager.gettext("请求原地复活"), _ =>
            {
                TipManager.AddGreenTip(I18nMessagesManager.gettext("成功原地复活"));
                CloseReport(null);
            }, refused: error =>
            {
                TipManager.AddGreenTip(I18nMessagesManager.gettext("原地复活失败 ") + error.message);
                // Goes past CanAsk on purpose: the refused request may still be counted, and the
                // check would then block this one.
                Revive();
            });
    }

    public void OnResurrectionButton()
    {
        if (CanAsk)
            Revive();
    }

    void OfferRevival()
    {
        // A missing entry, or one that is no QVItem, gives null: the text then names no stone or
        // price, and the button can't be used.
        var stone = DataCache.getDtoByCls<GeneralItem>((int)GameRules.getBaseFactor(QVStaticConfigs.RELIVE_ADVANCED, UsualStone)) as QVItem;
        resurrectionLabel.Text = stone is null
            ? I18nMessagesManager.gettext("原地复活需要消耗[检查数据]，若没有复活石则扣除[检查数据]元宝")
            : Texts.toText(
                I18nMessagesManager.gettext("原地复活需要消耗{}，若没有{}则扣除{}元宝"), I18nMessagesManager.gettext(stone.name), I18nMessagesManager.gettext(stone.name), stone.buyPrice.ToString(CultureInfo.InvariantCulture));
        // One stone in the bag is enough, and so is gold equal to the price: at a price of 20, a
        // player with 20 can pay.
        chungeButton.IsUsable = stone is not null
            && (PacketModel.Instance.getPropNumByID(stone.id) >= 1 || PlayerModel.Instance.GetWealth().gold >= stone.buyPrice);
    }

    /// <summary>
    /// Closes the report on refusal too, so the player isn't stuck in it. No scene is passed then,
    /// nor when the reply is not a SceneDto.
    /// </summary>
    void Revive() => Ask(SceneService.relive(), I18nMessagesManager.gettext("请求普通复活"), reply =>
    {
        TipManager.AddGreenTip(I18nMessagesManager.gettext("普通复活"));
        CloseReport(reply as SceneDto);
    }, refused: error =>
    {
        CloseReport(null);
        TipManager.AddRedTip(I18nMessagesManager.gettext("普通复活失败 ") + error.message);
    });

    void Ask(Request<GeneralResponse> request, string tip, Action<GeneralResponse> answered, Action<ErrorResponse> refused)
    {
        // Counted before the request is sent, so that a second click finds CanAsk false at once.
        _asked++;
        ServiceRequestAction.requestServer(request, tip, answered, ended: () => _asked--, refused: refused);
    }

    /// <summary>
    /// True for the first caller only. The countdown, a click and a revival reply can each try to
    /// close the report, and the battle must be taken down once.
    /// </summary>
    bool Leave()
    {
        if (_isClosed)
            return false;
        _isClosed = true;
        // Null for the dead, for whom no countdown was started.
        _countdown?.Stop();
        ProxyBattleReportModule.ClosePvE();
        return true;
    }

    void BackToWorld() => BattleManager.Instance.BattleDestroy(_battleResult, null);
}
