/*
 * Merges the stars of a second piece into the one on the anvil. SetSecondary is the centre: it
 * checks the second piece against Candidates, then redraws the glow, button, price and comparison
 * lines from it. A new main piece clears the second, while Renew tries to keep it. A merge goes to
 * the server, and its reply first takes the lost piece off the anvil, then spreads the new record
 * through the base class.
 */
using Game.Features.Pets;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Forging;

/// <summary>Gives a piece the stars of another one, which is lost.</summary>
public sealed class MargeStarController : AnvilPane
{
    const string LineTemplate = "Prefabs/Module/MainView/TabView/TabIntensifyContent/IntensifyIncreaseItem";

    CellList<IntensifyIncreaseItem>? _lines;

    [FromFile] public EquipmentItem _secondaryEquipment;
    [FromFile] public Label _margeStarSilverLabel;
    [FromFile] public Button _mergeButtonObject;
    [FromFile] public Label _mergeLabel;
    [FromFile] public Grid _leftGridObject;

    /// <summary>
    /// Null until a second piece is chosen; the price is then 0 and the lines show present values
    /// only.
    /// </summary>
    EquipmentStar? Offered => _secondaryEquipment.equipmentDto?.equipmentExtraDto?.star;

    int mNeedSilverCount => Offered?.mixStarConsume ?? 0;

    /// <summary>What the piece can take stars from.</summary>
    List<PackItemDto> Candidates => (PacketModel.Instance.getData() ?? []).FindAll(item => item.uniqueId != equipmentDto?.uniqueId
        && item.extra is EquipmentDto { equipmentExtraDto: { } extra }
        && extra.embedGemList is null or []
        && extra.starId > equipmentDto?.equipmentExtraDto?.starId);

    protected override void SetEquipmentInfo()
    {
        base.SetEquipmentInfo();
        _mergeLabel.Text = equipmentDto is null ? ChooseCaption : I18nMessagesManager.gettext("融星");
        SetSecondary(null);
    }

    /// <summary>
    /// The second piece was used up by the merge, so SetEquipmentInfo, which empties its place,
    /// fits here where Renew would not.
    /// </summary>
    protected override void OnEquipmentDtoUpdate()
    {
        SetEquipmentInfo();
        Anvil.ShowResultParticle();
    }

    protected override void Renew()
    {
        // Taken before the base call, because SetEquipmentInfo empties the second place. The id is
        // then looked up among the present candidates, so a piece that no longer qualifies is
        // dropped.
        var second = _secondaryEquipment.equipmentDto?.uniqueId;
        base.Renew();
        SetSecondary(second);
    }

    /// <param name="id">Of a piece that gives its stars; null for none.</param>
    void SetSecondary(string? id)
    {
        // With no main piece there are no candidates, since comparing a star with null is false;
        // the second place is then empty whatever the id.
        var piece = Candidates.Find(item => item.uniqueId == id)?.extra as EquipmentDto;
        _secondaryEquipment.piece = new(null, null, piece);
        _secondaryEquipment.UpdateView();
        Anvil.Glow.Active = piece is not null;
        // Without a main piece the button stays usable, as it then opens the picker. With a main
        // piece it waits for a second one.
        _mergeButtonObject.IsUsable = equipmentDto is null || piece is not null;
        _margeStarSilverLabel.Text = ForgeText.Fill("[549686]需铜贝:[-] {0}", mNeedSilverCount);
        _lines ??= new(_leftGridObject, LineTemplate);
        _lines.Fill(Values(), static (line, value) => line.UpdateView(value.Now, value.New));
    }

    /// <summary>The star and the main properties, now and after the merge.</summary>
    IEnumerable<(string Now, string New)> Values()
    {
        if (equipmentDto is not { equipment: { } row, equipmentExtraDto: { } extra })
            yield break;
        // The right side is the star the piece would get: a +3 piece offered star 5 shows "+3" and
        // "5".
        yield return (ForgeText.Fill("[549686]当前星级[-] [00FF1E]+{0}[-]", extra.starId), Offered is null ? "" : $"[00FF1E]{Offered.id}[-]");
        foreach (var (i, id) in row.mainPropertyId.Index())
            if (DataCache.getDtoByCls<QVProperty>(id) is { } property)
            {
                var now = RisingStarPropItem.ValueAt(extra.star, row, property, i, extra.nimbus);
                // Unlike the star line, this is the difference, not the new total: 40 now and 55
                // after gives 15. Both values use the main piece's own nimbus, so only the star
                // differs. A gain below 1 gives "", which hides the arrows.
                var gain = Offered is null ? 0 : RisingStarPropItem.ValueAt(Offered, row, property, i, extra.nimbus) - now;
                var unit = property.percent ? "%" : "";
                yield return ($"[549686]{I18nMessagesManager.gettext(property.name)}[-] [00FF1E]+{now}{unit}[-]", gain < 1 ? "" : $"[00FF1E]{gain}{unit}[-]");
            }
    }

    void OnSecondaryItemClicked()
    {
        if (equipmentDto is null)
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext("请先选择主装备"));
            return;
        }
        // The list is made at the click; SetSecondary checks the selected piece again against what
        // the backpack has by then.
        ProxyChangeEquipModule.Open(
            Candidates, OnSelectEquipmentPackItemDto, _secondaryEquipment.equipmentDto?.uniqueId, "", I18nMessagesManager.gettext("选择"),
            I18nMessagesManager.gettext("没有适合融星的装备\n\n1.主装备只可融掉高于本身星级的副装备\n\n2.副装备取下全部镶嵌宝石才可以进行融合"), LayerManager.Layer_Dialogue);
    }

    void OnSelectEquipmentPackItemDto(PackItemDto dto)
    {
        // The picker is a separate window and may answer when this pane is already gone.
        if (!IsDestroyed)
            SetSecondary(dto.uniqueId);
    }

    void OnMargeStarButtonClicked()
    {
        // Both records are held in locals, so the reply deals with the pieces that were sent even
        // if the player has changed the anvil meanwhile.
        if (equipmentDto is not { } main || _secondaryEquipment.equipmentDto is not { } lost)
            OpenPicker();
        else if (AppUtils.CheckSilverPass(mNeedSilverCount))
            ServiceRequestAction.requestServer(
                PetEquipmentService.moveStar(main.uniqueId, lost.uniqueId, false), I18nMessagesManager.gettext("正在融星..."), merged =>
                {
                    // Comes before the update, so that neither this pane nor its parent still
                    // holds the used-up piece when the news of the merged one goes round.
                    Forget([lost.uniqueId]);
                    UpdateEquipmentDto(merged);
                }, refused: TipManager.ShowError);
    }

    void OnShowHelp() => AppUtils.ShowHelpWindow(Known.HelpDesc.MergingStars);
}
