/*
 * Shows a newcomer's stamina and gold benefits with their cooldowns, and claims them. The state is
 * all in the player's model; showInfo redraws from it every second, and CanTakePoints and
 * CanTakeGold decide both how a button looks and whether a click counts. A claim's answer replaces
 * the model's data before the redraw, then sends the star trail to the main screen.
 */
using System.Globalization;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Welfare;

/// <summary>Stamina and gold that a newcomer can claim from time to time.</summary>
public sealed class NewGuyController : Component
{
    const string Trail = "Common/Eff_game/Eff_game_StarTrail_01";

    [FromFile] public Label remainTimeLabel;
    [FromFile] public Label pointCdLabel;
    [FromFile] public Label goldCdLabel;
    [FromFile] public Button pointBtn;
    [FromFile] public Button goldBtn;
    [FromFile] public SceneObject effPoint;
    [FromFile] public SceneObject effGold;

    /// <summary>The player's model counts it down.</summary>
    static NewGuyBenefitDto? Benefit => PlayerModel.Instance.getNewGuyBenefitDto();

    /// <summary>
    /// Without benefit data the labels and buttons keep their last state.
    /// </summary>
    public void showInfo()
    {
        if (Benefit is not { } dto)
            return;
        remainTimeLabel.Text = Texts.toText(Text("剩余时间[6BFF5C]{}[-]"), DateUtil.getVipTime(Math.Max(0, dto.remainTime)));
        // The order matters: first whether anything can still come, then whether it can be taken
        // now, and last the countdown. A cooldown of 300 with 200 left counts as finished, since
        // it would outlast the offer.
        pointCdLabel.Text = dto.remainPointTimes < 1 || IsOverBefore(dto.pointCd, dto) ? Text("领取完毕")
            : CanTakePoints(dto) ? Text("还可以领取[FFC731]{}[-]次", dto.remainPointTimes)
            : DateUtil.getTimeString(dto.pointCd, true);
        goldCdLabel.Text = GoldText(dto);
        setBtnBoxEnabled(pointBtn, CanTakePoints(dto), effPoint);
        setBtnBoxEnabled(goldBtn, CanTakeGold(dto), effGold);
    }

    protected override void OnCreated() => CallEverySecond(showInfo);

    static string Text(string text, int? count = null) => count is null
        ? I18nMessagesManager.gettext(text)
        : Texts.toText(I18nMessagesManager.gettext(text), count.Value.ToString(CultureInfo.InvariantCulture));

    static bool CanTakePoints(NewGuyBenefitDto dto) => dto is { pointCd: < 1, remainPointTimes: > 0, remainTime: > 0 };

    /// <summary>
    /// The limit is inclusive: with a maximum of 7, a goldTimes of 7 still allows a claim and 8
    /// does not.
    /// </summary>
    static bool CanTakeGold(NewGuyBenefitDto dto) => dto is { goldCd: < 1, remainTime: > 0 } && dto.goldTimes <= dto.maxGoldTimes;

    /// <summary>What the player would have to wait for never comes.</summary>
    static bool IsOverBefore(int seconds, NewGuyBenefitDto dto) => seconds >= dto.remainTime;

    /// <summary>
    /// The first arm must stay first, as it overrides the rest. After it, false means a cooldown
    /// that will end in time: the gold is then promised for tomorrow or, with no configured amount,
    /// the countdown is shown.
    /// </summary>
    static string GoldText(NewGuyBenefitDto dto) => (dto.goldTimesConfig, CanTakeGold(dto)) switch
    {
        _ when dto.goldTimes > dto.maxGoldTimes || IsOverBefore(dto.goldCd, dto) => Text("领取完毕"),
        ({ gold: var gold }, true) => Text("点击领取[FFC731]{}[-]元宝", gold),
        ({ gold: var gold }, false) => Text("明天领取[FFC731]{}[-]元宝", gold),
        (null, true) => Text("点击领取[无数据]元宝"),
        (null, false) => DateUtil.getTimeString(dto.goldCd, true),
    };

    /// <summary>
    /// One value drives both, so the glow is seen exactly while the button can be used.
    /// </summary>
    static void setBtnBoxEnabled(Button button, bool isEnabled, SceneObject glow) => button.IsUsable = glow.Active = isEnabled;

    void OnPointBtn()
    {
        // Checks again on the click, because the button is only redrawn once a second and the data
        // may have changed since.
        if (Benefit is { } dto && CanTakePoints(dto))
            Claim(NewGuyService.receivePoint(), "领取体力", pointBtn, static hud => hud.PointLabel);
    }

    void OnGoldBtn()
    {
        if (Benefit is { } dto && CanTakeGold(dto))
            Claim(NewGuyService.receiveGold(), "领取元宝", goldBtn, static hud => hud.GoldLabel);
    }

    /// <param name="purse">Where the main screen shows what has come; a trail of stars flies there.</param>
    void Claim(Request<NewGuyBenefitDto> request, string tip, Button button, Func<IPurse, Label> purse) =>
        ServiceRequestAction.requestServer(request, Text(tip), dto =>
        {
            // Stored even if the screen has closed meanwhile, so the claim is not lost to the
            // model; only the drawing is skipped.
            PlayerModel.Instance.setNewGuyBenefitDto(dto);
            if (IsDestroyed)
                return;
            showInfo();
            // Without a main screen that has a purse there is no target, and the trail is left
            // out.
            if (UIManager.Instance.GetMainUIObj()?.GetBelow<IPurse>() is { } hud)
                ProxyPlayEffectModule.PlayAndMoveEff(Trail, static () => { }, button.Node.Position, purse(hud).Node.Position);
        });
}
