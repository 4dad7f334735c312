/*
 * Shows the chosen piece's revealed properties as lines with a lock each, and has the server
 * reroll the ones left unlocked. SetEquipmentInfo fills the lines for a newly shown piece,
 * OnEquipmentDtoUpdate writes a reply into the same lines, and Renew refills them and then puts
 * the locks back. The locks are held nowhere but in the lines' isUnlocked; Locked reads them from
 * there, and both the price and the request depend on it. A tap on the button leads through
 * OnXilianButtonClicked, and for precious properties a confirmation, to Wash.
 */
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Forging;

/// <summary>Rolls the known properties of a piece anew, but for those that the player has locked.</summary>
public sealed class BaptizeController : AnvilPane
{
    const string LineTemplate = "Prefabs/Module/MainView/TabView/TabIntensifyContent/TextImageCheckItem";
    const int MostLocks = 4;

    CellList<TextImageCheckItem>? _propertyList;

    [FromFile] public Grid _leftGridObj;
    [FromFile] public ForgeCosts Costs;
    [FromFile] public Label _xiLianLabel;
    [FromFile] public SceneObject Forge;

    /// <summary>
    /// Empty until the first Fill. Lines that stand for a still hidden property carry no Extra and
    /// are passed over, so they count neither as lockable nor as washable.
    /// </summary>
    IEnumerable<TextImageCheckItem> Revealed => (_propertyList?.Shown ?? []).Where(static line => line.Extra is not null);

    List<ExtraPropertyDto> Locked => [.. Revealed.Where(static line => !line.isUnlocked).Select(static line => line.Extra!)];

    protected override void SetEquipmentInfo()
    {
        base.SetEquipmentInfo();
        var (row, nimbus) = (equipmentDto?.equipment, equipmentDto?.equipmentExtraDto?.nimbus ?? 0);
        _propertyList ??= new(_leftGridObj, LineTemplate);
        // The handler is taken off while a line is reset, so that nothing the reset raises reaches
        // it while the list is half filled. Taking it off first also keeps a reused line from
        // being subscribed twice.
        _propertyList.Fill(AllProperties, (line, property) =>
        {
            line.onTextImageCheckStatusChanged -= OnTextImageCheckStatusChanged;
            line.isUnlocked = true;
            line.SetData(row, property, nimbus);
            line.onTextImageCheckStatusChanged += OnTextImageCheckStatusChanged;
        });
        Anvil.Glow.Active = Revealed.Any();
        // The caption must agree with OnXilianButtonClicked, which opens the picker unless some
        // property is revealed.
        _xiLianLabel.Text = equipmentDto is null ? ChooseCaption : Revealed.Any() ? I18nMessagesManager.gettext("洗练") : ChangeCaption;
        ShowCosts();
    }

    /// <summary>A lock stays as long as it keeps what the player has locked.</summary>
    protected override void Renew()
    {
        // Read before base.Renew, which refills the lines and unlocks each of them.
        var locked = Locked;
        base.Renew();
        // Id and effect must both match: a lock on id 7 with effect 30 is dropped if the property
        // now has effect 35.
        foreach (var line in Revealed)
            line.isUnlocked = !locked.Exists(old => (old.id, old.effect) == (line.Extra!.id, line.Extra.effect));
    }

    /// <summary>The lines stay, and with them their locks.</summary>
    protected override void OnEquipmentDtoUpdate()
    {
        // Lines and properties are paired by position. Zip would silently drop a surplus on either
        // side, so differing counts are reported and the lines left as they are.
        var (now, old) = (KnownProperties, Revealed.ToList());
        if (now.Count != old.Count)
        {
            Log.Error(ForgeText.Fill("有一项属性离奇失踪了! now = {0} , old = {1}", now.Count, old.Count));
            return;
        }
        foreach (var (line, property) in old.Zip(now))
            line.SetData(equipmentDto!.equipment, property, equipmentDto.equipmentExtraDto!.nimbus);
        ShowCosts();
        Anvil.Show(this);
        Anvil.ShowResultParticle();
    }

    protected override void ShowCosts()
    {
        // The next washing would take what this one has brought.
        Forge.Means(equipmentDto);
        Costs.Node.Active = Revealed.Any();
        if (!Revealed.Any())
            return;
        // The number of locks is the key of the price row: two locks look up row 2, none row 0.
        // That is why each change of a lock comes back here.
        if (DataCache.getDtoByCls<EquipmentRefreshLock>(Locked.Count) is not { } price)
        {
            Log.Error("equipRefresh == null!");
            return;
        }
        Costs.Need = new(price.propsId, price.propsAmount, price.silver);
        Costs.Show(ForgeText.Fill(
            Costs.isUseCrash ? "[636363]需{0}: {1}/{2}[-]" : "[549686]需{0}:[-] {1}/[f1b74c]{2}[-]",
            Costs.Need.Name, PacketModel.Instance.getPropNumByID(price.propsId), price.propsAmount));
    }

    void OnTextImageCheckStatusChanged(TextImageCheckItem item)
    {
        // The new lock is already counted here, so the fifth gives 5 > 4 and is undone at once.
        if (Locked.Count > MostLocks)
        {
            item.isUnlocked = true;
            TipManager.AddRedTip(I18nMessagesManager.gettext("最多锁定四条属性"));
            return;
        }
        ShowCosts();
    }

    void OnXilianButtonClicked()
    {
        if (!Revealed.Any())
            OpenPicker();
        else if (Costs.IsCovered(missing => ForgeText.Fill("缺少{0}{1}个,无法洗炼", Costs.Need.Name, missing)))
        {
            // Built before the confirmation, so it carries the locks and the payment choice as
            // they were at the tap. The three joined lists all come from Locked in the same order,
            // so the entries at one place in them belong to one property.
            var request = PetEquipmentService.refresh(
                equipmentDto!.uniqueId, Join(static property => property.id), Join(static property => property.effect), Costs.isUseCrash, Join(static property => property.time));
            if (Revealed.Where(IsPrecious).Select(NameOf).ToList() is [_, ..] precious)
                WindowManager.openConfirmWindowUserDefault(
                    Texts.toText(I18nMessagesManager.gettext("洗练后无法找回：{}。确定要洗练吗？"), string.Join(I18nMessagesManager.gettext("、"), precious)), callBack: () => Wash(request));
            else
                Wash(request);
        }
    }

    /// <summary>Washing would take a property that can hardly become better.</summary>
    bool IsPrecious(TextImageCheckItem line) => line.isUnlocked && equipmentDto?.equipment is { } row && EquipmentValues.IsOfBestColour(row, line.Extra!);

    string NameOf(TextImageCheckItem line)
    {
        var colour = "";
        var value = EquipmentValues.getAdditionValueString(equipmentDto!.equipment!, line.Extra!, equipmentDto.equipmentExtraDto!.nimbus, ref colour, out _);
        return Texts.createColorText($"{I18nMessagesManager.gettext(line.Extra!.property!.name)}{I18nMessagesManager.WordGap}+{value}", colour);
    }

    void Wash(Request<EquipmentDto> request)
    {
        ForgeText.Record("点击洗练");
        ServiceRequestAction.requestServer(request, "", UpdateEquipmentDto);
    }

    string Join(Func<ExtraPropertyDto, long> value) => string.Join(',', Locked.Select(value).Select(Texts.Number));

    /// <summary>
    /// The new state needn't be passed on, as ShowCosts reads Costs.isUseCrash itself.
    /// </summary>
    void OnStateChange(bool state) => ShowCosts();

    void OnShowHelp() => AppUtils.ShowHelpWindow(Known.HelpDesc.Baptizing);
}
