using Game.Model;
using Game.Net;

namespace Game.Features.Items;

/// <summary>Checks the use of an item, asks the player where needed and tells the server, which decides what comes of it.</summary>
abstract class PropUseLogic
{
    public virtual void usePropByPos(PackItemDto stack, Props item) => multiUseProByPos(stack, item, 1);

    public abstract void multiUseProByPos(PackItemDto stack, Props item, int count);

    /// <summary>The server has used it up.</summary>
    protected virtual void OnUsed(Props item, GeneralResponse reply)
    {
        if (!string.IsNullOrEmpty(item.applyTip))
            TipManager.AddGreenTip(I18nMessagesManager.gettext(item.applyTip));
    }

    /// <param name="ended">Runs however the request ends.</param>
    protected void Apply(PackItemDto stack, Props item, int count, Action? ended = null)
    {
        if (!PacketModel.Instance.IsStillThere(stack))
        {
            ended?.Invoke();
            return;
        }
        PropUse.Instance.TellUsed(item);
        ServiceRequestAction.requestServer(
            BackpackService.apply(stack.index, count),
            I18nMessagesManager.gettext("使用道具"),
            reply => OnUsed(item, reply),
            ended: ended,
            refused: TipManager.ShowError);
    }

    /// <returns>False, for the caller to pass on.</returns>
    protected static bool Refuse(string text)
    {
        TipManager.AddRedTip(text);
        return false;
    }
}
