using Game.Assets;
using Game.Goods;
using Game.Model;
using Game.Net;

namespace Game.Features.Forging;

/// <content>Each move of a gem is a request. Until it is answered, no other gem moves.</content>
public sealed partial class EmbedController
{
    /// <summary>A gem that was taken out comes with a push; after so many seconds it won't come any more.</summary>
    const double Patience = 5;

    /// <summary>The gem whose move is under way.</summary>
    GemEmbedData? mTaskingData;

    double _deadline = double.MaxValue;
    NoxInvGameItem? _told;
    bool _isOld;

    [FromFile] public Label _gemNameLabel;
    [FromFile] public Label _gemDescLabel;

    bool isBusy => mTaskingData is not null;

    protected override void Init()
    {
        base.Init();
        PacketModel.Instance.onPacketItemUpdateNotify += OnPacketItemUpdateNotify;
    }

    /// <summary>The gem that he is taking or holds, or that is on its way, gets there first.</summary>
    protected override void Renew() => _isOld = true;

    /// <summary>Tells about the gem in the player's hand.</summary>
    protected override void OnUpdate()
    {
        if (Clock.RealNow > _deadline)
            Undo();
        if (_isOld && !isBusy && NoxStorageSlot.mDraggedItem is null && InterfaceInput.Current.Pressed is null)
            SetEquipmentInfo();
        var held = NoxStorageSlot.mDraggedItem?.SelfItem;
        if (held != _told)
            ShowGemInfo(held);
    }

    void ShowGemInfo(NoxInvGameItem? held)
    {
        _told = held;
        var gem = ForgeGoods.RowOf(held) as Gem;
        var hasGems = PacketModel.Instance.getPacketItemListByItemType(QVItem.ItemType_Gem) is [_, ..];
        _gemNameLabel.Text = I18nMessagesManager.gettext(gem?.name) ?? (hasGems ? "" : I18nMessagesManager.gettext("您目前没有宝石"));
        _gemNameLabel.Colour = gem is null ? Colour.White : PackItemUtils.GetColorByItemQuality(gem.quality);
        _gemDescLabel.Text = gem is null ? "" : EquipmentValues.GetPropertyDescription(gem.mainPropertyId, gem.mainPropertyEffect);
    }

    bool OnCustomConditionInGemSlot(NoxInvGameItem? selfItem, NoxInvGameItem placeItem)
    {
        if (!isBusy && selfItem is not null)
            TipManager.AddRedTip(I18nMessagesManager.gettext("您必须先卸下此处的宝石"));
        return !isBusy && selfItem is null;
    }

    bool OnCustomPickConditionInGemSlot(NoxInvGameItem item)
    {
        if (isBusy || item.Data is not GemEmbedData gem)
            return !isBusy;
        var hasRoom = PacketModel.Instance.GetAvaliableSpaceForItemId(gem.ItemId) > 0;
        if (!hasRoom)
            TipManager.AddRedTip(I18nMessagesManager.gettext("背包已满,不能摘下宝石"));
        return hasRoom;
    }

    void OnEquipNotifyInGemSlot(int id, NoxInvGameItem item)
    {
        if (isBusy || equipmentDto is not { } piece || item.Data is not GemEmbedData gem || gem.position == id)
            return;
        if (gem.Stack is { } stack)
        {
            if (!PacketModel.Instance.IsStillThere(stack))
            {
                _isOld = true;
                return;
            }
            ForgeText.Record("镶嵌宝石");
            Request(gem, id, PetEquipmentService.embedGem(piece.uniqueId, stack.index, id), "正在嵌入宝石", null);
        }
        else if (gem.isInGemSlot)
            Request(gem, id, PetEquipmentService.moveGem(piece.uniqueId, gem.position, id), "正在变更位置", "变更失败,请重试!");
    }

    void OnEquipNotifyInBackpack(int id, NoxInvGameItem item)
    {
        if (!isBusy && equipmentDto is { } piece && item.Data is GemEmbedData { isInGemSlot: true } gem)
            Request(gem, null, PetEquipmentService.pickGem(piece.uniqueId, gem.position), "正在取下宝石", "取下宝石失败 请重试");
    }

    /// <param name="hole">Where the gem goes; null for the backpack.</param>
    /// <param name="late">Said when no answer comes.</param>
    void Request(GemEmbedData gem, int? hole, Request<GeneralResponse> request, string tip, string? late)
    {
        mTaskingData = gem;
        var old = gem.position;
        ServiceRequestAction.requestServer(request, I18nMessagesManager.gettext(tip), reply =>
        {
            if (reply is EquipmentDto changed)
                UpdateEquipmentDto(changed);
            else
                Note(gem.ItemId, old, hole);
            if (hole is { } position)
                Arrive(gem, position);
            else if (mTaskingData == gem)
                _deadline = Clock.RealNow + Patience;
        }, Undo, refused: error =>
        {
            if (error is not NoAnswer)
                TipManager.ShowError(error);
            else if (late is not null)
                TipManager.AddRedTip(I18nMessagesManager.gettext(late));
        }, owner: this);
    }

    /// <summary>The gem is in its hole.</summary>
    void Arrive(GemEmbedData gem, int hole)
    {
        if (gem.isInPackback)
            AudioManager.Instance.PlayTune(Tunes.Forged);
        gem.InGemSlot(hole);
        mTaskingData = null;
    }

    /// <summary>Writes the move into the piece's record, for a server that says no more than that it is done.</summary>
    void Note(int gemId, int from, int? to)
    {
        if (equipmentDto?.equipmentExtraDto?.embedGemList is not { } gems)
            return;
        gems.RemoveAll(set => set.position == from);
        if (to is { } hole && DataCache.getDtoByCls<GeneralItem>(gemId) is Gem row)
            gems.Add(new() { gemId = gemId, position = hole, extraProperty = new() { id = row.mainPropertyId, effect = row.mainPropertyEffect } });
    }

    /// <summary>Shows the gems where they really are.</summary>
    void Undo()
    {
        (mTaskingData, _deadline) = (null, double.MaxValue);
        SetEquipmentInfo();
    }

    /// <summary>The gem that was taken out has come into the backpack, or others have been won meanwhile.</summary>
    void OnPacketItemUpdateNotify(PackItemNotify notify)
    {
        if (mTaskingData is { isInGemSlot: true } gem && notify.traceType?.code == "GEM_PCIK_GAIN"
            && notify.updateItems.Find(stack => stack.itemId == gem.ItemId) is { } stack)
        {
            gem.InPackback(stack);
            (mTaskingData, _deadline) = (null, double.MaxValue);
        }
        _isOld |= notify.updateItems.Exists(static stack => stack.item is Gem);
    }
}
