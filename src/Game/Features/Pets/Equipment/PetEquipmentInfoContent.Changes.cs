/*
 * Carries the player's choice of equipment to the server and the answer back to the view. Single
 * pieces come from the chooser or the explain window, whole sets from the two buttons for
 * everything. Requests all pass through Send, and OnChanged stores the pet that comes back and
 * redraws it if it is still on show. Wearing, taking off one piece and equipping everything go
 * through Change as well, whose flag _isEquipChanging lets only one of them run at a time.
 */
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Pets;

/// <content>Puts equipment on and takes it off. The server decides, and the pet's new record is shown.</content>
public sealed partial class PetEquipmentInfoContent
{
    bool _isEquipChanging;

    /// <summary>
    /// True sorts above false in descending order and the sort is stable, so A (unsuitable), B and
    /// C (both suitable) become B, C, A. With no pet on show the order of the pack is kept.
    /// </summary>
    void OpenChooser(int part)
    {
        // The first one is chosen already, so what the pet can't wear yet comes last.
        List<PackItemDto> candidates =
        [
            .. from item in PacketModel.Instance.getData() ?? []
               let row = item.item as Equipment
               where row is not null && PetOutfit.Fits(row, part)
               orderby Shown is { } pet && PetOutfit.Suits(row, pet) descending
               select item,
        ];
        // One piece may fit several places, so the place that was clicked is noted on it;
        // WearEquipmentInPack reads it back.
        foreach (var item in candidates)
            item.partType = part;
        ProxyChangeEquipModule.Open(
            candidates, WearEquipmentInPack, null, I18nMessagesManager.gettext("※装备的基础属性和附加属性随灵气值增加"),
            I18nMessagesManager.gettext("变更"), I18nMessagesManager.gettext("暂无此部位：装备"), LayerManager.Layer_FourModule, pet: Shown);
    }

    void ChangeCallBack(PackItemDto packItemDto) => OpenChooser(packItemDto.partType);

    void WearEquipmentInPack(PackItemDto item)
    {
        if (_isEquipChanging || Shown is not { } pet)
            return;
        // The explain window stays open behind the chooser when a worn piece is being changed, so
        // it is closed here.
        ProxyEquipmentExpainPanel.CloseExplainPanel();
        // The pack may have changed while the chooser was open; for a piece that is gone nothing
        // is sent.
        if (PacketModel.Instance.IsStillThere(item))
            Change(PetEquipmentService.wear(pet.id, PetOutfit.Wear(item, item.partType)), I18nMessagesManager.gettext("穿装备中"));
    }

    void TakeOffEQCallBack(PackItemDto item)
    {
        // A worn piece is named by its unique id, whereas wearing names a piece by its index in
        // the pack.
        if (!_isEquipChanging && Shown is { } pet && item.extra is EquipmentDto worn)
            Change(PetEquipmentService.takeoff(pet.id, worn.uniqueId), I18nMessagesManager.gettext("脱掉"));
    }

    void EquipAllBtn_clickHandler()
    {
        if (_isEquipChanging || Shown is not { } pet)
            return;
        var chosen = PetOutfit.Choose(pet, PacketModel.Instance.getPacketItemListByItemType(QVItem.ItemType_Equipment) ?? []);
        if (chosen.Count == 0)
            TipManager.AddRedTip(I18nMessagesManager.gettext("没有适合更换的装备"));
        else
            Change(PetEquipmentService.wear(pet.id, string.Join(',', chosen)), I18nMessagesManager.gettext("换装中"), takeAllBtn);
    }

    /// <summary>Waits for nothing else, and nothing else for it.</summary>
    void takeoffAllBtn_clickHandler()
    {
        if (Shown is not { equipmentDtos: var worn } pet)
            return;
        if (worn.Count == 0)
            TipManager.AddRedTip(I18nMessagesManager.gettext("这只妖灵没有穿戴装备"));
        else if (AppUtils.JudgePackct(worn.Count))
            Send(PetEquipmentService.takeoff(pet.id, string.Join(',', worn.Select(static piece => piece.uniqueId))), I18nMessagesManager.gettext("卸装中"), takeOffBtn, static () => { });
    }

    void Change(Request<PetDto> request, string tip, Button? button = null)
    {
        // Set before sending; set afterwards, it could overwrite an end that was reported at once
        // and block later changes.
        _isEquipChanging = true;
        Send(request, tip, button, () => _isEquipChanging = false);
    }

    void Send(Request<PetDto> request, string tip, Button? button, Action finished)
    {
        button?.IsUsable = false;
        ServiceRequestAction.requestServer(request, tip, OnChanged, ended: () =>
        {
            // Runs even when the view is gone; only the button needs a living view.
            finished();
            if (!IsDestroyed)
                button?.IsUsable = true;
        }, refused: TipManager.ShowError);
    }

    void OnChanged(PetDto pet)
    {
        // The cage gets the new record whatever is on show, because Shown reads from it.
        Cage.UpDatePet(pet);
        // The player may look at another pet by now.
        if (!IsDestroyed && _petId == pet.id)
            ShowWorn(pet);
    }
}
