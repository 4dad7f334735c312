using Game.Features.Activities;
using Game.Net;

namespace Game.Features.Hud;

/// <content>The load that the player escorts.</content>
public sealed partial class PlayerInfoPaneController
{
    const int Escort = Known.Buffer.Escort;

    /// <summary>What leads him to his goal.</summary>
    [FromFile] public EscortContainer escortContainer;

    PlayerBuffNotify? Load => _player.GetBuffs().Find(static buff => buff.buffId == Escort);

    void FollowEscort()
    {
        _player.BuffChanged += OnBuff;
        if (Load is not null)
            FetchEscort();
    }

    void LeaveEscort() => _player.BuffChanged -= OnBuff;

    void OnBuff(PlayerBuffNotify buff)
    {
        if (buff.buffId != Escort)
            return;
        if (buff.opType == PlayerBuffNotify.PlayerBuffOpType_Remove)
            EndEscort(isLate: buff.remainTime == 0);
        else if (ProxyEscortModule.MyEscortDto is null)
            FetchEscort();
        else
            ShowEscort(buff);
    }

    /// <summary>He has come back to a running escort, or it began while the link was lost: only the server knows the load.</summary>
    void FetchEscort() => ServiceRequestAction.requestReadOnly(EscortService.getEscortDto(), done: escort =>
    {
        if (Load is not { } buff)
            return;
        ProxyEscortModule.MyEscortDto = escort;
        ShowEscort(buff);
    }, owner: this);

    void ShowEscort(PlayerBuffNotify buff)
    {
        if (ProxyEscortModule.GetEscortNpc() is { } npc)
            escortContainer.SetNotify(buff, npc);
    }

    void EndEscort(bool isLate)
    {
        escortContainer.Hide();
        if (isLate)
            TipManager.AddRedTip(I18nMessagesManager.gettext("押镖时间到，请重新押镖"));
        AutoHunt.StopHero();
        ProxyEscortModule.MyEscortDto = null;
    }
}
