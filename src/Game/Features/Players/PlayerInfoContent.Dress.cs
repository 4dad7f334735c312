/*
 * Shows the three worn parts and runs the exchange of clothes with the server. A click on a part
 * opens the explanation of what is worn there, or the chooser if nothing is, and the callbacks of
 * those panels lead to TakeOffCallBack or WearDress. Both go through Change, which lets one
 * request run at a time, updates the record and redraws. The model is hidden while a panel lies
 * over it, so each way back has to show it again.
 */
using System.Globalization;
using Game.Features.Pets;
using Game.Goods;
using Game.Model;
using Game.Net;
using Game.World;

namespace Game.Features.Players;

/// <content>Puts clothes on the hero and takes them off. The server decides, and one change waits for the other.</content>
public sealed partial class PlayerInfoContent
{
    const int ChooserDepth = -23;

    /// <summary>Clothes, face and hair, whose numbers begin at 1.</summary>
    internal const int Cloth = 1, Face = 2, Hair = 3;

    /// <summary>
    /// Filled by MakePlaces in the order Cloth, Face, Hair, so part n stands at index n - 1: Hair,
    /// 3, is at index 2. ShowDress needs it filled.
    /// </summary>
    readonly List<Place> _places = [];
    /// <summary>
    /// The first flag blocks a second request while one is under way. The second is read in
    /// OnDestroyed, where the hero in the world is dressed anew.
    /// </summary>
    bool isDressChanging, needToResetPlayerDress;

    [FromFile] public SceneObject ClothItem;
    [FromFile] public SceneObject FaceItem;
    [FromFile] public SceneObject HairItem;

    void MakePlaces()
    {
        foreach (var node in (ReadOnlySpan<SceneObject>)[ClothItem, FaceItem, HairItem])
            _places.Add(new(node));
    }

    /// <summary>Shows in each place what the record says.</summary>
    void ShowDress()
    {
        for (var part = Cloth; part <= Hair; part++)
            _places[part - 1].Show(Worn(part) is { } worn ? ItemOf(worn) : null);
    }

    /// <summary>
    /// Null if there is no dress record, no entry for the part, or an entry without its dressProp.
    /// </summary>
    static DressDto? Worn(int part) => Me.dress?.dress.Find(worn => worn.part == part && worn.dressProp is not null);

    /// <summary>
    /// Wraps a worn piece as a pack item, because the cells and the explanation panel take that
    /// type. Its index is not filled in, so it suits dressOff, which goes by uniqueId, but not
    /// dressOn.
    /// </summary>
    static PackItemDto ItemOf(DressDto dress) =>
        new() { count = 1, itemId = dress.dressPropId, item = dress.dressProp, uniqueId = dress.uniqueId, expireAt = dress.expireAt };

    void OnClickClothBtn() => OnClickPart(Cloth);

    void OnClickFaceBtn() => OnClickPart(Face);

    void OnClickHairBtn() => OnClickPart(Hair);

    void OnClickPart(int part)
    {
        if (Worn(part) is not { } worn)
        {
            OpenChooser(part);
            return;
        }
        playerView.Node.Active = false;
        ProxyEquipmentExpainPanel.OpenExplainPanel(ItemOf(worn), TakeOffCallBack, ChangeCallBack, closeViewCallBack_: CloseExPlainViewCallBack);
    }

    /// <summary>What the hero could put on there.</summary>
    internal static List<PackItemDto> ChoicesFor(int part) => (PacketModel.Instance.getData() ?? []).FindAll(item =>
        item.item is DressProp { itemType: QVItem.ItemType_Dress, dress: { } dress } && dress.part == part && dress.sex == Me.gender);

    void OpenChooser(int part)
    {
        ProxyChangeEquipModule.Open(
            ChoicesFor(part), WearDress, null, I18nMessagesManager.gettext("※时装能更改角色外形"), I18nMessagesManager.gettext("变更"),
            I18nMessagesManager.gettext("暂无此部位：时装"), ChooserDepth, CloseChangeView);
        playerView.Node.Active = false;
    }

    /// <summary>
    /// The model is shown before the chooser opens and hides it again, so it stays visible if the
    /// item turns out not to be a dress.
    /// </summary>
    void ChangeCallBack(PackItemDto packItemDto_)
    {
        ProxyEquipmentExpainPanel.CloseExplainPanel();
        playerView.Node.Active = true;
        if (packItemDto_.item is DressProp { dress: { } dress })
            OpenChooser(dress.part);
    }

    void CloseExPlainViewCallBack() => playerView.Node.Active = true;

    void CloseChangeView() => playerView.Node.Active = true;

    void TakeOffCallBack(PackItemDto packItemDto_)
    {
        playerView.Node.Active = true;
        if (packItemDto_.item is not DressProp { dress: { } row } item)
            return;
        // Built before the request, so the reply handler knows which piece and part to clear from
        // the record.
        var taken = new DressDto { dressProp = item, uniqueId = packItemDto_.uniqueId, dressPropId = item.id, part = row.part };
        Change(DressService.dressOff(taken.uniqueId), I18nMessagesManager.gettext("脱掉时装"),
            _ => PlayerModel.Instance.UpdatePlayerDressDtoWhenDressOff(taken));
    }

    void WearDress(PackItemDto packItemDto_)
    {
        // The request names the piece by its index in the pack, so the pack is asked first whether
        // the item is still there.
        if (PacketModel.Instance.IsStillThere(packItemDto_))
            Change(DressService.dressOn(packItemDto_.index.ToString(CultureInfo.InvariantCulture)), I18nMessagesManager.gettext("换装中"), static reply =>
            {
                // The reply may carry several pieces, and each is put into the record. A reply
                // that is not a DataList changes nothing.
                foreach (var worn in (reply as DataList)?.items.OfType<DressDto>() ?? [])
                    PlayerModel.Instance.UpdatePlayerDressDtoWhenDressOn(worn);
            });
    }

    /// <summary>
    /// Sends one change and lets take write the reply into the record before anything is drawn from
    /// it. A call during a running change is dropped, not queued.
    /// </summary>
    void Change(Request<GeneralResponse> request, string tip, Action<GeneralResponse> take)
    {
        if (isDressChanging)
            return;
        isDressChanging = true;
        ServiceRequestAction.requestServer(request, tip, reply =>
        {
            take(reply);
            if (IsDestroyed)
            {
                // OnDestroyed has already run by now and could not know of this change, so the
                // hero in the world is dressed here.
                WorldManager.Instance.worldView?.ResetPlayerDress();
                return;
            }
            needToResetPlayerDress = true;
            ShowDress();
            // Also brings back the model that the chooser had hidden.
            ShowFigure();
        }, ended: () => isDressChanging = false, refused: TipManager.ShowError);
    }

    /// <summary>Where a part of the body shows what covers it.</summary>
    sealed class Place
    {
        readonly SceneObject _empty;
        readonly ItemCell? _cell;

        public Place(SceneObject node)
        {
            _empty = node.FindChild("Empty")!;
            _cell = ItemCell.Make(node.FindChild("Cell")!);
            // A tap is for the place.
            _cell?.Node.Get<BoxCollider>()?.Enabled = false;
        }

        public void Show(PackItemDto? item)
        {
            // Exactly one of the two is visible. The cell may be null, and then a worn piece
            // merely hides the empty mark.
            _empty.Active = item is null;
            _cell?.Node.Active = item is not null;
            if (item is not null)
                _cell?.setData(item);
        }
    }
}
