using Game.Net;
using Game.UI;

namespace Game.Features.Activities;

/// <summary>Hands in the load that the player escorts.</summary>
public static class PlayerBuffControl
{
    /// <summary>He has brought it to the man who waits for it.</summary>
    public static void DoWhenEscortFinish()
    {
        if (!ProxyEscortModule.JudgePlayerHasEscortBuff())
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext("您目前没有在押镖"));
            return;
        }
        ServiceRequestAction.requestServer(EscortService.stopEscort(), done: static result =>
        {
            if (result.success)
                AppUtils.GetItemDtos(result.items, true);
        });
    }
}
