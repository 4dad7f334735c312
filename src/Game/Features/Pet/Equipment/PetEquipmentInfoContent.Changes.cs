/*
 * Turns clicks on a pet's equipment into wear and takeoff requests. Pieces to wear come from the
 * backpack, through the chooser or PetOutfit.Choose. Requests go out through Send, and OnChanged
 * stores the pet from the reply and redraws it. Change also raises _isEquipChanging, which holds
 * back wearing and single takeoffs until the request finishes.
 */
namespace Game.Features.Pets;

/// <content>Puts equipment on and takes it off. The server decides, and the pet's new record is shown.</content>
public sealed partial class PetEquipmentInfoContent
{
    bool _isEquipChanging;

    void OpenChooser(int part)
    {
        var candidates = (PacketModel.Instance.getData() ?? []).FindAll(item => item.item is Equipment row && PetOutfit.Fits(row, part));
        // The chooser hands back only the item, so the slot is written on it here;
        // WearEquipmentInPack and ChangeCallBack read it again.
        foreach (var item in candidates)
            item.partType = part;
        ProxyChangeEquipModule.Open(
            candidates, WearEquipmentInPack, null, I18nMessagesManager.gettext("※装备的基础属性和附加属性随人物等级成长"),
            I18nMessagesManager.gettext("变更"), I18nMessagesManager.gettext("暂无此部位：装备"), LayerManager.Layer_FourModule);
    }

    void ChangeCallBack(PackItemDto packItemDto) => OpenChooser(packItemDto.partType);

    void WearEquipmentInPack(PackItemDto item)
    {
        if (_isEquipChanging || _petDto is not { } pet)
            return;
        ProxyEquipmentExpainPanel.CloseExplainPanel();
        Change(PetEquipmentService.wear(pet.id, PetOutfit.Wear(item, item.partType)), I18nMessagesManager.gettext("穿装备中"));
    }

    void TakeOffEQCallBack(PackItemDto item)
    {
        if (!_isEquipChanging && _petDto is { } pet && item.extra is EquipmentDto worn)
            Change(PetEquipmentService.takeoff(pet.id, worn.uniqueId), I18nMessagesManager.gettext("脱掉"));
    }

    void EquipAllBtn_clickHandler()
    {
        if (_isEquipChanging || _petDto is not { } pet)
            return;
        // A null backpack list counts as empty and ends in the red tip, with no request and the
        // flag untouched.
        var chosen = PetOutfit.Choose(pet, PacketModel.Instance.getPacketItemListByItemType(QVItem.ItemType_Equipment) ?? []);
        if (chosen.Count == 0)
            TipManager.AddRedTip(I18nMessagesManager.gettext("没有适合更换的装备"));
        else
            Change(PetEquipmentService.wear(pet.id, string.Join(',', chosen)), I18nMessagesManager.gettext("换装中"), takeAllBtn);
    }

    /// <summary>Waits for nothing else, and nothing else for it.</summary>
    void takeoffAllBtn_clickHandler()
    {
        // Needs at least one worn piece, and backpack room for the whole set: four worn pieces ask
        // for four places.
        if (_petDto is { equipmentDtos: [_, ..] worn } pet && AppUtils.JudgePackct(worn.Count))
            Send(PetEquipmentService.takeoff(pet.id, string.Join(',', worn.Select(static piece => piece.uniqueId))), I18nMessagesManager.gettext("卸装中"), takeOffBtn, static () => { });
    }

    void Change(GeneralRequest request, string tip, Button? button = null)
    {
        _isEquipChanging = true;
        Send(request, tip, button, () => _isEquipChanging = false);
    }

    void Send(GeneralRequest request, string tip, Button? button, Action finished)
    {
        button?.IsUsable = false;
        ServiceRequestAction.requestServer(request, tip, OnChanged, TipManager.ShowError, onFinish: () =>
        {
            // Comes before the IsDestroyed check, so the flag falls even when the window has gone;
            // only the button needs a living window.
            finished();
            if (!IsDestroyed)
                button?.IsUsable = true;
        });
    }

    void OnChanged(GeneralResponse reply)
    {
        if (reply is not PetDto pet)
            return;
        // The cage is updated first, so the change is kept even when this window is closed or
        // shows another pet.
        Cage.UpDatePet(pet);
        // The player may look at another pet by now.
        if (IsDestroyed || _petDto?.id != pet.id)
            return;
        _petDto = pet;
        ShowWorn(pet);
    }
}
