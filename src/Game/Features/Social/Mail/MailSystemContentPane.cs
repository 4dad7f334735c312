/*
 * Shows system letters with their attachments, and lets the player take the attachments or delete
 * the letters. MailPane keeps the rows, the ticks and _currDto; this class adds the currency slots
 * and item cells, and decides which of the two buttons is visible. Showing a letter runs
 * base.showMail, which comes back through setMailVisible and handleSelect here, and only then are
 * the slots filled. When the model reports that a letter's attachments were taken, onExtract
 * brings the row, the buttons and the open letter up to date.
 */
using System.Globalization;
using Game.Goods;
using Game.Model;
using Game.UI;

namespace Game.Features.Social;

/// <summary>Letters of the system, and what comes with them.</summary>
public sealed class MailSystemContentPane : MailPane
{
    /// <summary>Ids below it are currencies.</summary>
    const int FirstItem = 100;

    const int ItemCells = 3;

    /// <summary>
    /// Filled once in OnCreated and reused for each letter. ItemCell.Make may give null, so there
    /// can be fewer cells than ItemCells.
    /// </summary>
    readonly List<ItemCell> itemList = [];

    [FromFile] public Button receiveBtn;
    [FromFile] public Grid itemGroup;

    /// <summary>Holds all that came with the letter.</summary>
    [FromFile] public SceneObject Things;

    /// <summary>Icons of currencies, each with its number in the other list.</summary>
    [FromFile] public List<Sprite> wealthSpriteList;

    [FromFile] public List<Label> wealthLblList;

    protected override List<MailDto> Mails => Model.getMails(MailDto.MailType_System);

    public override void showMail(MailDto dto)
    {
        // Must come first: it ends in setMailVisible, which empties the currency and item slots
        // that are filled below.
        base.showMail(dto);
        var things = dto.attachment ?? [];
        Things.Active = things.Count > 0;
        // Id 99 goes to the currencies, 100 to the items.
        ShowCurrencies(things.FindAll(static thing => thing.itemId < FirstItem));
        ShowItems(things.FindAll(static thing => thing.itemId >= FirstItem));
    }

    /// <summary>
    /// With several ticked, just one button shows: a single attachment among them brings up
    /// receiving and hides deleting. With one or none ticked, the shown letter counts too, and both
    /// buttons can be visible at once.
    /// </summary>
    public override void handleSelect()
    {
        var ticked = Ticked;
        var hasThings = ticked.Exists(MailModel.HasAttachment);
        if (ticked.Count > 1)
            (receiveBtn.Node.Active, delBtn.Node.Active) = (hasThings, !hasThings);
        else
            (receiveBtn.Node.Active, delBtn.Node.Active) = (hasThings || _currDto is { } mail && MailModel.HasAttachment(mail), Meant.Count > 0);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        for (var i = 0; i < ItemCells; i++)
            if (ItemCell.Make(itemGroup.Node) is { } cell)
                itemList.Add(cell);
    }

    protected override void OnStart()
    {
        Model.OnExtract += onExtract;
        base.OnStart();
    }

    protected override void OnDestroyed()
    {
        Model.OnExtract -= onExtract;
        base.OnDestroyed();
    }

    protected override void setMailVisible(bool b)
    {
        base.setMailVisible(b);
        ShowCurrencies([]);
        ShowItems([]);
    }

    void ShowCurrencies(List<MailAttachmentDto> things)
    {
        // Slots go by position: the first currency takes slot 0, and slots left over are hidden
        // and their labels emptied. wealthLblList needs at least as many entries as
        // wealthSpriteList.
        for (var i = 0; i < wealthSpriteList.Count; i++)
        {
            var thing = things.ElementAtOrDefault(i);
            wealthSpriteList[i].Node.Active = thing is not null;
            if (thing is not null)
                wealthSpriteList[i].Node.GetOrAdd<IconAtlasSprite>().UpdateIcon(DataCache.getDtoByCls<GeneralItem>(thing.itemId)?.icon);
            wealthLblList[i].Text = thing?.count.ToString(CultureInfo.InvariantCulture) ?? "";
        }
    }

    void ShowItems(List<MailAttachmentDto> things)
    {
        for (var i = 0; i < itemList.Count; i++)
        {
            PackItemDto? stack = null;
            if (things.ElementAtOrDefault(i) is { } thing)
            {
                stack = PackItemUtils.getPackitemDto(thing.itemId);
                stack.count = thing.count;
            }
            itemList[i].Node.Active = stack is not null;
            itemList[i].setData(stack);
        }
        itemGroup.IsFlagged = true;
    }

    /// <summary>Takes what came with the ticked letters, or else with the one that is shown.</summary>
    void onReceiveBtn()
    {
        // FindAll makes a new list, so adding to it doesn't alter the ticks. The shown letter is
        // used when no ticked one has an attachment.
        var mails = Ticked.FindAll(MailModel.HasAttachment);
        if (mails.Count == 0 && _currDto is { } mail && MailModel.HasAttachment(mail))
            mails.Add(mail);
        mails.ForEach(Model.extract);
    }

    void OnDelAllBtn()
    {
        var mails = Meant;
        // One attachment among the letters blocks the deletion of all of them.
        if (mails.Exists(MailModel.HasAttachment))
            TipManager.AddGreenTip(I18nMessagesManager.gettext("请先领取附件"));
        else if (mails.Count > 0)
            Delete(mails);
    }

    void onExtract(MailDto dto)
    {
        // Comes before handleSelect, which reads the ticked letters from the rows and so needs the
        // new data in them.
        Redraw(dto);
        handleSelect();
        if (_currDto?.id == dto.id)
            showMail(dto);
    }
}
