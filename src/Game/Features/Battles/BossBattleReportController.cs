/*
 * Shows what a battle with the world boss brought and then leads on to the draw. setData finds the
 * player's own entry in the report and takes damage, silver and the buff from it. CloseReport,
 * which OnClose and the countdown also reach, does its work once: it stops the countdown, closes
 * the screen and passes the end of the battle on as a callback.
 */
using System.Globalization;
using Game.Battle;
using Game.Features.Activities;
using Game.Model;

namespace Game.Features.Battles;

/// <summary>What the player has done to the world's boss, and what he got for it.</summary>
public sealed class BossBattleReportController : Component
{
    const int ReadingTime = 5, MostBuffs = 9, BuffUnit = 100;

    Outcome _battleResult;
    GameVideo _gameVideo = null!;
    DrawAction? _drawAction;
    ReportCountdown? _countdown;
    bool _isClosed;

    [FromFile] public Sprite resultSprite;
    [FromFile] public Label exitBtnlbl;
    [FromFile] public Label DamageLabel;
    [FromFile] public Label RewardLabel;
    [FromFile] public SceneObject damageGroup;
    [FromFile] public SceneObject buffGroup;
    [FromFile] public Label effectLabel;

    /// <param name="drawAction">For who has felled the boss. If others have struck it too, his battle was undecided.</param>
    public void setData(GameReport? dto, Outcome battleResult, GameVideo gameVideo, DrawAction? drawAction)
    {
        (_battleResult, _gameVideo, _drawAction) = (battleResult, gameVideo, drawAction);
        resultSprite.SpriteName = "BattleEnd";
        // An entry of another type counts as none: the damage and buff groups are then hidden and
        // the reward reads "+0".
        var report = dto?.reports.Find(static entry => entry.playerDto?.id == PlayerModel.Instance.GetPlayerId()) as BossActivityPlayerGameReport;
        damageGroup.Active = report is { damage: not 0 };
        DamageLabel.Text = (report?.damage ?? 0).ToString(CultureInfo.InvariantCulture);
        var silver = report?.items.Find(static item => item.itemId == QVVirtualItem.VirtualItemEnum_SLIVER)?.itemCount ?? 0;
        RewardLabel.Text = "+" + silver.ToString(CultureInfo.InvariantCulture);
        ShowBuff(report?.buffs is [var first, ..] ? first : null);
        // Without a report no countdown starts, and the screen waits to be closed.
        if (dto is not null)
            (_countdown ??= new ReportCountdown(exitBtnlbl, OnClose)).Start(ReadingTime);
    }

    public void OnClose() => CloseReport(null);

    public void CloseReport(SceneDto? sceneDto)
    {
        if (_isClosed)
            return;
        _isClosed = true;
        _countdown?.Stop();
        ProxyBattleReportModule.CloseBoss();
        // The battle is destroyed in the callback, not here, so that its stage outlasts the
        // prizes.
        ProxyMainPremiusView.Open(_drawAction, () => BattleManager.Instance.BattleDestroy(_battleResult, sceneDto), _gameVideo.id);
    }

    void ShowBuff(BuffDto? gained)
    {
        buffGroup.Active = gained is not null;
        if (gained is null)
            return;
        // The gained buff only decides whether the group shows; the size of the player's first
        // buff in BossModel picks the text. A size of 10 reads as full, while 9 gives name and
        // percentage, where a buffValue of 1500 becomes 15%.
        effectLabel.Text = BossModel.Instance.activityInfo?.playerInfo?.buffs is [{ size: > MostBuffs }, ..]
            ? I18nMessagesManager.gettext("状态已满")
            : string.Create(CultureInfo.InvariantCulture, $"{I18nMessagesManager.gettext(gained.buff?.name) ?? gained.buffId.ToString(CultureInfo.InvariantCulture)}: {gained.buffValue / BuffUnit}%");
    }
}
