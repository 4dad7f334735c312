/*
 * Lists the feedable items of the backpack and gives the selected one to PetCageModel's CurrPet.
 * Each change of the backpack runs upDateItem, which refills the cells and passes the selection to
 * OnClickItem, the one place that sets _currItemDto. OnUseBtn then refuses, hands a stack to the
 * batch window, asks about wasted experience or feeds at once. A successful feeding ends in OnFed.
 */
using System.Globalization;
using Game.Features.MainWindow;
using Game.Goods;
using Game.Model;
using Game.UI;

namespace Game.Features.Pets;

/// <summary>Feeds the pet on show with what the backpack holds for it: experience, or what lets it evolve.</summary>
public sealed class PetExpAddContent : Component
{
    /// <summary>
    /// Values of logicId that let an item into the list; other items are left out.
    /// </summary>
    const int Experience = 42, Evolution = 44;

    CellList<ItemCell> _cells = null!;
    PackItemDto? _currItemDto;

    [FromFile] public Grid itemTable;

    /// <summary>Scrolls the description.</summary>
    [FromFile] public ScrollView itemInfoPanel;

    [FromFile] public Label itemInfoLabel;
    [FromFile] public Label evloveItemCountLabel;
    [FromFile] public Button useBtn;

    public void Open()
    {
        ShowCount();
        upDateItem();
    }

    protected override void OnCreated()
    {
        _cells = new(itemTable, ItemCell.Template);
        PetCageModel.Instance.Inquiry.Tell(this, ShowCount);
        PacketModel.Instance.Inquiry.Insist();
        PacketModel.Instance.OnPacketItemUpDate += upDateItem;
    }

    protected override void OnDestroyed() => PacketModel.Instance.OnPacketItemUpDate -= upDateItem;

    /// <summary>
    /// Shows 0 while no pet is chosen.
    /// </summary>
    void ShowCount() => updateEvloveItemCountLabel(PetCageModel.Instance.CurrPet?.evloveItemCount ?? 0);

    void updateEvloveItemCountLabel(int count) =>
        evloveItemCountLabel.Text = I18nMessagesManager.gettext("已进化次数：") + count.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// The selected stack is kept only if both index and itemId still match, so another item that
    /// moves into its slot isn't taken for it.
    /// </summary>
    void upDateItem()
    {
        var food = (PacketModel.Instance.getData() ?? []).FindAll(static entry => entry.item is Props { logicId: Experience or Evolution });
        // Must be read before Fill changes the shown cells. It is also true when the list had run
        // empty, so the first new item is then selected.
        var isFirst = !_cells.Shown.Any();
        _cells.Fill(food, (cell, entry) => cell.setData(entry, OnClickItem));
        // The player goes on with the same stack while it lasts. Then he chooses anew: his next press would feed something else.
        OnClickItem(food.Find(entry => entry.index == _currItemDto?.index && entry.itemId == _currItemDto.itemId) ?? (isFirst ? food.FirstOrDefault() : null));
        // showItem is given the same label, so this text has to be set after it.
        if (food.Count == 0)
            itemInfoLabel.Text = I18nMessagesManager.gettext("您目前没有增加妖灵经验道具");
    }

    void OnClickItem(PackItemDto? item)
    {
        // He may be reading about it when others come.
        if (item?.itemId != _currItemDto?.itemId)
            itemInfoPanel.Reset();
        _currItemDto = item;
        useBtn.Node.Active = item is not null;
        ItemTipManager.Instance.showItem(item, itemInfoLabel);
        foreach (var cell in _cells.Shown)
            cell.SetSelect(item is not null && cell.dto?.index == item.index);
    }

    void OnUseBtn()
    {
        if (_currItemDto is not { } item || PetCageModel.Instance.CurrPet is not { } pet)
            return;
        // No portion fits, so the pet's limit is explained and nothing is sent.
        if (PetFood.PortionsFor(item, pet) == 0)
        {
            TipManager.AddRedTip(PetExperience.GetPetLimitReason(pet));
            return;
        }
        if (item is { count: > 1, item.batchUseable: true })
        {
            ProxyPetAddExpModule.OpenBatchUseAddPetExp(item, pet);
            return;
        }
        // Asks when more than half of the experience would be lost. With exp 100 and room 40, 80 <
        // 100 holds and the loss named is 60; with room 50 the pet is fed without a question.
        // Items without this kind of parameter skip the question.
        if (item.item is Props { propsParam: PropsParam_42 { exp: var exp } } && PetExperience.GetPetRoom(pet) is var room && 2 * room < exp)
            PetFood.AskAboutLoss(pet, exp - room, Feed);
        else
            Feed();

        // May run only after the question is answered, when the pane can already be gone. The
        // button takes no clicks until the request's last callback, so one press sends one item.
        void Feed()
        {
            if (IsDestroyed)
                return;
            useBtn.TakesClicks = false;
            PetFood.Give(item, 1, pet, OnFed, () =>
            {
                if (!IsDestroyed)
                    useBtn.TakesClicks = true;
            });
        }
    }

    void OnFed(PetDto pet)
    {
        if (IsDestroyed)
            return;
        updateEvloveItemCountLabel(pet.evloveItemCount);
        ProxyMainModule.OpenPetProperty();
    }

    void ClickCloseBtn() => ProxyPetAddExpModule.Close();
}
