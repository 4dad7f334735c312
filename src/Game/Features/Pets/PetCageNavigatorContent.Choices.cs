/*
 * Handles two things that the player can do with Cage.CurrPet. A follower is chosen locally:
 * Follow writes it to the follow model and redraws marks and button, and OnDestroyed sends it.
 * Giving a pet up takes three steps, from onSellButton, which refuses or asks, through
 * onSellOkBtn, which sends the request, to OnDropped, which takes the pet out of the cage.
 * _petToDrop carries the pet's id from the question to the answer.
 */
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Pets;

/// <content>Lets the chosen pet follow the player, or gives it up.</content>
public sealed partial class PetCageNavigatorContent
{
    /// <summary>The player has sent his follower away.</summary>
    bool removeFollowPet;

    /// <summary>
    /// The first stops news of the cage from overwriting a choice not yet sent; the second lets
    /// only one drop request run at a time.
    /// </summary>
    bool _hasChosenFollower, _isDropping;

    /// <summary>The pet that the question names.</summary>
    string _petToDrop = "";

    static PetFollowModel Followers => PetFollowModel.Instance;

    /// <summary>Who follows him as the server knows it.</summary>
    static void TakeFollower() => Followers.CurFollowPetId = Cage.GetPetCageDto()?.followPetId is { Length: > 0 } follower ? follower : null;

    void SetFollowMarks()
    {
        foreach (var cell in _cells)
            cell.SetFollowSelect();
    }

    void SetFollowButton(PetDto? dto)
    {
        FollowPetBtn.Active = dto is not null && FunctionPermissionConst.followPet();
        // Without a pet and without a follower both sides are null and this is true. The button is
        // hidden then, and Means gets null instead.
        var follows = dto?.id == Followers.CurFollowPetId;
        I18nMessagesManager.SetRuntimeLabelText(FollowPetBtn.GetBelow<Label>(), follows ? "收起" : "跟随");
        FollowPetBtn.Means(dto is null ? null : follows);
        // The click handler is named here, so it changes together with the caption.
        FollowPetBtn.Get<ButtonMessage>()!.Operation = follows ? nameof(OnClickRemoveFollowPet) : nameof(OnSetFollowPet);
    }

    void OnSetFollowPet()
    {
        if (Cage.CurrPet is not { } pet)
            return;
        if (pet.pet is { followScale: 0 } shy)
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext(shy.name) + I18nMessagesManager.gettext(" 不愿意显示样貌出来!"));
            return;
        }
        Follow(pet.id);
    }

    void OnClickRemoveFollowPet() => Follow(null);

    /// <summary>The server is told when the pane closes.</summary>
    void Follow(string? petId)
    {
        (Followers.CurFollowPetId, removeFollowPet) = (petId, petId is null);
        // Until the pane closes, the cage data may still name the old follower, so TakeFollower
        // must not run from now on.
        _hasChosenFollower = true;
        SetFollowMarks();
        SetFollowButton(Cage.CurrPet);
    }

    void onSellButton()
    {
        if (Cage.CurrPet is not { } pet)
            return;
        // The first reason that applies is shown; an empty text means that nothing stands in the
        // way.
        var refusal = PlayerModel.Instance.isPetInBattleLine(pet.id) ? "已上阵的妖灵无法炼魂"
            : pet.equipmentDtos is [_, ..] ? "妖灵身上有装备,无法炼魂"
            : Cage.GetPetsCount() == 1 ? "您只有1个妖灵身,无法炼魂"
            : "";
        if (refusal != "")
        {
            TipManager.AddGreenTip(I18nMessagesManager.gettext(refusal));
            return;
        }
        // Kept by id, since CurrPet can change while the question is open.
        _petToDrop = pet.id;
        ShowSellPane(true);
        priceLabel.Text = Texts.toText(
            I18nMessagesManager.gettext("妖灵炼魂后摒弃外形，本源归于妖界，人间将不复得见。虽可再聚，但必不再相识。确认要对{}使用炼魂之术吗？"), I18nMessagesManager.gettext(pet.name));
    }

    void onSellExitBtn() => ShowSellPane(false);

    void onSellOkBtn()
    {
        // Looks the pet up again, as it may have left the cage since the question was asked.
        if (_isDropping || Cage.GetPetDto(_petToDrop) is not { } pet)
            return;
        _isDropping = true;
        ShowSellPane(false);
        ServiceRequestAction.requestServer(
            PetService.drop(pet.id), I18nMessagesManager.gettext("炼魂妖灵"), _ => OnDropped(pet), ended: () => _isDropping = false, refused: TipManager.ShowError);
    }

    void OnDropped(PetDto pet)
    {
        TipManager.AddGreenTip(Texts.toText(I18nMessagesManager.gettext("您炼魂了妖灵:{}"), I18nMessagesManager.gettext(pet.name)));
        // The model is updated even if the pane has been closed meanwhile; only the redraw needs
        // the pane.
        Cage.removePet(pet.id);
        if (!IsDestroyed)
            RefreshPetList(false);
    }

    void ShowSellPane(bool isShown)
    {
        sellPane.Active = isShown;
        btnPane.Active = !isShown;
    }
}
