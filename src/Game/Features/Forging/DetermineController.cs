/*
 * Shows all properties of the chosen piece, with those still hidden in a different colour, and
 * asks the server to reveal them. HasUnknown steers the caption, the glow, the costs and what a
 * tap does. Each reply comes back through UpdateEquipmentDto, after which the whole view is built
 * again.
 */
using Game.Net;
using Game.UI;

namespace Game.Features.Forging;

/// <summary>Finds out, one by one, the properties that a piece hides.</summary>
public sealed class DetermineController : AnvilPane
{
    const string LineTemplate = "Prefabs/Module/MainView/TabView/TabIntensifyContent/TextImageItem";

    CellList<TextImageItem>? _lines;

    [FromFile] public Grid _leftGridObj;
    [FromFile] public ForgeCosts Costs;
    [FromFile] public Label _jianDingLabel;
    [FromFile] public SceneObject Forge;

    /// <summary>
    /// With 2 known of 4 there is something to find. Without a piece the right side is null and the
    /// comparison false, so the pane then offers the picker.
    /// </summary>
    bool HasUnknown => KnownProperties.Count < equipmentDto?.equipment?.extraCount;

    protected override void SetEquipmentInfo()
    {
        base.SetEquipmentInfo();
        var (row, nimbus) = (equipmentDto?.equipment, equipmentDto?.equipmentExtraDto?.nimbus ?? 0);
        _lines ??= new(_leftGridObj, LineTemplate);
        // AllProperties pads the list with nulls up to the piece's extraCount, so hidden
        // properties get lines too.
        _lines.Fill(AllProperties, (line, property) => line._sprite.Colour = line.Show(row, property, nimbus) ? Colour.White : Colour.Parse("5a6274"));
        _jianDingLabel.Text = equipmentDto is null ? ChooseCaption : HasUnknown ? I18nMessagesManager.gettext("鉴定") : ChangeCaption;
        Forge.Means(HasUnknown);
        Anvil.Glow.Active = HasUnknown;
        ShowCosts();
    }

    protected override void OnEquipmentDtoUpdate()
    {
        // Unlike the washing pane, the lines hold no choice of the player's, so they can be filled
        // from scratch.
        SetEquipmentInfo();
        Anvil.ShowResultParticle();
    }

    protected override void ShowCosts()
    {
        Costs.Node.Active = HasUnknown;
        if (!HasUnknown || equipmentDto?.equipment is not { } row)
            return;
        if (DataCache.getDtoByCls<EquipmentQuality>(row.quality) is not { } quality)
        {
            Log.Error($"No quality {row.quality} of equipment");
            return;
        }
        Costs.Need = new(quality.propsId, quality.propsAmount, quality.silver);
        // An item id of 0 marks a quality that can't be identified. It is stored in Costs.Need all
        // the same, because the button reads it there to refuse.
        if (quality.propsId == 0)
            Costs.Show(I18nMessagesManager.gettext("[FF4B4B]此装备无法鉴定[-]"), "", "");
        else
            Costs.Show(ForgeText.Fill(Costs.isUseCrash ? "[636363]需要{0}: {1}个[-]" : "[549686]需要{0}:[-] {1}个", Costs.Need.Name, Costs.Stock));
    }

    void OnJiandingButtonClicked()
    {
        // The order matters: with nothing hidden the costs may stem from an earlier piece, so they
        // are looked at only after this check.
        if (!HasUnknown)
            OpenPicker();
        else if (Costs.Need.ItemId == 0)
            TipManager.AddRedTip(I18nMessagesManager.gettext("此装备无法鉴定"));
        else if (Costs.IsCovered(missing => ForgeText.Fill("缺少{0}{1}个,无法鉴定", Costs.Need.Name, missing)))
        {
            ForgeText.Record("点击鉴定");
            ServiceRequestAction.requestServer(
                PetEquipmentService.identify(equipmentDto!.uniqueId, Costs.isUseCrash), I18nMessagesManager.gettext("正在鉴定,请稍后..."), UpdateEquipmentDto);
        }
    }

    void OnStateChange(bool state) => ShowCosts();

    void OnShowHelp() => AppUtils.ShowHelpWindow(Known.HelpDesc.Identifying);
}
