/*
 * Handles items whose logicId has no entry in PropUse. A single use either puts on clothes through
 * PutOn or goes on to multiUseProByPos, which asks MayUse and sends the request through Apply.
 * Each way has its own flag, set before the request and cleared when it ends, so a second click in
 * between sends nothing. PropUse keeps one object of this class, so the flags hold across all
 * items that come here.
 */
using Game.Features.Battles;
using Game.Features.MainWindow;
using Game.Model;
using Game.Net;
using Game.World;

namespace Game.Features.Items;

/// <summary>The way of all items that have none of their own; clothes are put on.</summary>
sealed class PackItemUserLogicDef : PropUseLogic
{
    const int Escape = 34;
    const int HelpBook = 35;

    bool _isPropUseRequesting;
    bool _isDressUseRequesting;

    public override void usePropByPos(PackItemDto stack, Props item)
    {
        if (item is DressProp dress)
            PutOn(stack, dress);
        else
            multiUseProByPos(stack, item, 1);
    }

    public override void multiUseProByPos(PackItemDto stack, Props item, int count)
    {
        // MayUse comes first, so its tip is shown even while an earlier request is still running.
        if (!MayUse(item) || _isPropUseRequesting)
            return;
        _isPropUseRequesting = true;
        // Apply also runs this callback when the stack is gone and nothing is sent; otherwise the
        // flag would stay set and block further uses.
        Apply(stack, item, count, () => _isPropUseRequesting = false);
    }

    /// <summary>
    /// For a choice, agility carries the slot, grade the number to use, id the offered item ids and
    /// name their counts, in the order that showUseTip takes them.
    /// </summary>
    protected override void OnUsed(Props item, GeneralResponse reply)
    {
        if (item.logicId == Escape)
            return;
        // A pet's record stands for the choice between several things, with its fields put to other uses.
        if (reply is PetDto choice)
            WindowUseTips.showUseTip(item, choice.agility, choice.grade, choice.id, I18nMessagesManager.gettext(choice.name));
        base.OnUsed(item, reply);
    }

    /// <summary>
    /// The first arm that fits decides. Clothes are refused here because only usePropByPos leads to
    /// PutOn, which wears a single piece.
    /// </summary>
    static bool MayUse(Props item) => item switch
    {
        { itemType: QVItem.ItemType_Dress } => Refuse(I18nMessagesManager.gettext("时装不能叠加使用")),
        { logicId: Escape or HelpBook } when ProxyMainPremiusView.IsInPremiumState =>
            Refuse(I18nMessagesManager.gettext("此时不能使用此道具")),
        { logicId: Escape } when PlayerModel.Instance.InEscort => Refuse(I18nMessagesManager.gettext("您现在正在运镖，无法使用遁术")),
        _ => true,
    };

    void PutOn(PackItemDto stack, DressProp item)
    {
        if (_isDressUseRequesting || !PacketModel.Instance.IsStillThere(stack))
            return;
        _isDressUseRequesting = true;
        ServiceRequestAction.requestServer(
            DressService.dressOn(stack.index.ToString()),
            I18nMessagesManager.gettext("换装中"),
            _ => OnPutOn(stack, item),
            ended: () => _isDressUseRequesting = false,
            refused: TipManager.ShowError);
    }

    static void OnPutOn(PackItemDto stack, DressProp item)
    {
        // The new dress is put together from the stack and its item, since the reply is not read;
        // part becomes 0 when the item has no dress data.
        PlayerModel.Instance.UpdatePlayerDressDtoWhenDressOn(new DressDto
        {
            dressProp = item,
            dressPropId = stack.itemId,
            uniqueId = stack.uniqueId,
            part = item.dress?.part ?? 0,
            expireAt = stack.expireAt,
        });
        WorldManager.Instance.worldView?.ResetPlayerDress();
        TipManager.AddGreenTip($"{I18nMessagesManager.gettext("恭喜你，换上了新时装[")}{PackItemUtils.GetColorByItemQualityToString(item.quality)}]{I18nMessagesManager.gettext(item.name)}");
        ProxyMainModule.Close();
    }
}
