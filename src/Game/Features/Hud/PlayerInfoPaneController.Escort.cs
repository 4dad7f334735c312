using Game.Features.Activities;
using Game.Model;
using Game.Net;

namespace Game.Features.Hud;

/// <content>The load that the player escorts.</content>
public sealed partial class PlayerInfoPaneController
{
    const int Escort = Known.Buffer.Escort;

    /// <summary>What leads him to his goal.</summary>
    [FromFile] public EscortContainer escortContainer;

    void FollowEscort()
    {
        _player.BuffChanged += OnBuff;
        if (_player.GetBuffs().Find(static buff => buff.buffId == Escort) is { } escort)
            FetchEscort(escort);
    }

    void LeaveEscort() => _player.BuffChanged -= OnBuff;

    void OnBuff(PlayerBuffNotify buff)
    {
        if (buff.buffId != Escort)
            return;
        if (buff.opType == PlayerBuffNotify.PlayerBuffOpType_Remove)
            EndEscort(isLate: buff.remainTime == 0);
        else
            ShowEscort(buff);
    }

    /// <summary>He has come back to a running escort, whose load only the server knows.</summary>
    void FetchEscort(PlayerBuffNotify buff) => ServiceRequestAction.requestServer(EscortService.getEscortDto(), done: escort =>
    {
        ProxyEscortModule.MyEscortDto = escort;
        if (!IsDestroyed && _player.GetBuffs().Contains(buff))
            ShowEscort(buff);
    }, undo: static () => ProxyEscortModule.MyEscortDto = null);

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
