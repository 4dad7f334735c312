/*
 * Lets the player raise the stars of the chosen piece, first by buying them and then by smelting.
 * SetEquipmentInfo stores the shown star in currentStar, from which Next decides what the button
 * does and which texts appear. A click either opens the picker or asks the server; the reply goes
 * on to UpdateEquipmentDto. OnEquipmentDtoUpdate then compares the new star with the stored one,
 * so currentStar must stay old until that is done.
 */
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Forging;

/// <summary>Gives a piece more stars. Beyond the last one that can be bought, a VIP may smelt it a few times.</summary>
public sealed partial class RisingStarController : AnvilPane
{
    const string PropertyTemplate = "Prefabs/Module/MainView/TabView/TabIntensifyContent/RisingStarPropItem";

    /// <summary>More stars come from smelting.</summary>
    const int LastRisenStar = 15;

    CellList<RisingStarPropItem>? mPropertieItems;

    [FromFile] public Grid _leftGridObj;
    [FromFile] public TextImageItem mTitleItem;
    [FromFile] public ForgeCosts Costs;
    [FromFile] public Label _shengXingBtnLabel;
    [FromFile] public SceneObject Forge;

    /// <summary>
    /// Choose stands for no star to work on, Rise for a star with a propsId, and the other two for
    /// a star without one. With a maximum of 3, two smeltings done still give Smelt, while three
    /// give Change, which offers another piece.
    /// </summary>
    enum Work { Choose, Rise, Smelt, Change }

    /// <summary>Of the piece as it was shown last.</summary>
    EquipmentStar? currentStar { get; set; }

    EquipmentExtraDto? Extra => equipmentDto?.equipmentExtraDto;

    /// <summary>
    /// Without a VIP row this is 0, and Next then skips Smelt altogether.
    /// </summary>
    static int MostSmeltings => PlayerModel.Instance.GetVip()?.vip?.maxRefineCount ?? 0;

    /// <summary>What the button does.</summary>
    Work Next => currentStar switch
    {
        null => Work.Choose,
        { propsId: not 0 } => Work.Rise,
        _ => Extra!.refineCount < MostSmeltings ? Work.Smelt : Work.Change,
    };

    protected override void SetEquipmentInfo()
    {
        base.SetEquipmentInfo();
        // Has to come before the three Show methods, which all depend on it. A piece without a
        // star is logged and then treated as if none were chosen.
        currentStar = Extra?.star;
        if (equipmentDto is not null && currentStar is null)
            Log.Error("currentStar == null");
        ShowProperties();
        ShowChances();
        ShowCosts();
    }

    protected override void OnEquipmentDtoUpdate()
    {
        // Measured against the star shown before: from 5 to 6 gives 1, from 5 to 4 gives -1. An
        // unchanged star gives 0 and counts as a failure too.
        var gained = Extra!.starId - (currentStar?.id ?? 0);
        if (gained <= 0)
            TipManager.AddRedTip(I18nMessagesManager.gettext("升星失败"));
        else
            TipManager.AddGreenTip(I18nMessagesManager.gettext(Extra.starId > LastRisenStar ? "熔炼成功" : "升星成功"));
        // Overwrites currentStar and blanks the smelting message, hence its place after the
        // comparison and before the message.
        SetEquipmentInfo();
        if (gained > 0 && Extra.starId > LastRisenStar)
            _vipRisingStarSuccessTipsLabel.Text = Texts.toText(
                I18nMessagesManager.gettext("熔炼成功，{}获得了升华，当前星级[00FF1E]+{}[-]"), I18nMessagesManager.gettext(equipmentDto!.equipment?.name) ?? "", Texts.Number(Extra.starId));
        Anvil.ShowResultParticle(hasFailed: gained <= 0);
    }

    void ShowProperties()
    {
        var row = equipmentDto?.equipment;
        // Tied to the row, so that star and row are either both there or the list is emptied.
        var star = row is null ? null : currentStar;
        mTitleItem.Node.Active = star is not null;
        mTitleItem._label.Text = ForgeText.Fill("[549686]当前星级[-] [00FF1E]+{0}[-]", star?.id);
        mPropertieItems ??= new(_leftGridObj, PropertyTemplate);
        mPropertieItems.Fill(
            star is null ? [] : MainProperties(row!), (line, property) => line.UpdateView(star!, row!, property.Kind, property.Index, Extra!.nimbus));
    }

    /// <summary>
    /// The index is the place in mainPropertyId, and unknown ids keep theirs: if the second of
    /// three is missing, 0 and 2 come out. RisingStarPropItem uses it to pick the matching factors.
    /// </summary>
    static IEnumerable<(int Index, QVProperty Kind)> MainProperties(Equipment row)
    {
        foreach (var (i, id) in row.mainPropertyId.Index())
            if (DataCache.getDtoByCls<QVProperty>(id) is { } kind)
                yield return (i, kind);
            else
                Log.Error($"id,{id} is not exist!");
    }

    void OnShengxingButtonClicked()
    {
        if (Next is Work.Choose or Work.Change)
            OpenPicker();
        else if (Costs.IsCovered(_ => ForgeText.Fill("{0}不足，无法{1}", Costs.Need.Name, _shengXingBtnLabel.Text)))
        {
            ForgeText.Record("点击升星");
            ServiceRequestAction.requestServer(
                PetEquipmentService.star(equipmentDto!.uniqueId, Costs.isUseCrash), I18nMessagesManager.gettext("正在升星,请稍后..."), OnShengxingRequestSuccessed);
        }
    }

    void OnShengxingRequestSuccessed(EquipmentDto piece)
    {
        // Compares the holes while Extra still belongs to the old piece, so it must precede the
        // update. The player may have chosen another piece or left before the reply came; then
        // there is no tip.
        if (!IsDestroyed && piece.uniqueId == equipmentDto?.uniqueId && piece.equipmentExtraDto is { } extra && extra.holeCount > Extra?.holeCount)
            TipManager.AddRedTip(ForgeText.Fill("装备升到{0}星，额外增加1个宝石孔", extra.starId));
        UpdateEquipmentDto(piece);
    }

    /// <summary>
    /// The new state is not needed here, since ShowCosts reads isUseCrash from Costs.
    /// </summary>
    void OnStateChange(bool state) => ShowCosts();

    void OnShowHelp() => AppUtils.ShowHelpWindow(Known.HelpDesc.RisingStar);
}
