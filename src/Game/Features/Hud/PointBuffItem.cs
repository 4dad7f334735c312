/*
 * Counts down the stamina gift by means of TimedIcon, and on a click asks the server for it unless
 * the player's stamina is full.
 */
using Game.Model;
using Game.Net;

namespace Game.Features.Hud;

/// <summary>Stamina as a gift, which the player claims with a click while it waits.</summary>
public sealed class PointBuffItem : TimedIcon
{
    PlayerGoodsDto? _gift;

    public void UpdateBuff(PlayerGoodsDto dto)
    {
        _gift = dto;
        // The name holds the goods id, so a second update for the same goods resets the running
        // countdown.
        CountDown("pointBuff_" + dto.goodsId, dto.remainTime);
    }

    protected override void WhenTimesUp() => Label.Text = "";

    void OnClick()
    {
        // Before the first UpdateBuff there is no gift to claim.
        if (_gift is not { id: var id })
            return;
        if (PlayerModel.Instance.GetWealth().point >= PlayerModel.Instance.MostPoint)
            TipManager.AddWhiteTip(I18nMessagesManager.gettext("您的体力已满，不能领取"));
        else
            ServiceRequestAction.requestServer(GoodsService.receive(id), done: _ => PlayerGoodsModel.Instance.RemoveGoodsDto(id));
    }
}
