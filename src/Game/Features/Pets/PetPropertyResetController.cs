/*
 * Lets the player pay items, or gold for those missing, to have the server draw new first
 * attributes, and then take them over or not. Open finds the item and Fill shows the pet with its
 * best values and the price. OnShuffle checks stock, gold and the price he knows before Draw asks
 * the server; the drawn values wait in _newPetProperty until OnReplace has them put in or
 * ForgetNew drops them. Both requests go through Send, whose flag _isPropResetRequesting lets only
 * one run at a time.
 */
using Game.Features.MainWindow;
using Game.Features.Recharge;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Pets;

/// <summary>Draws the first attributes of the pet on show anew. The player keeps the new ones or leaves the old.</summary>
public sealed class PetPropertyResetController : Component
{
    /// <summary>
    /// Colours for a drawn value that is below the old one, above it, or equal to the best
    /// possible.
    /// </summary>
    const int Worse = 0xFF4B4B, Better = 0x5CD880, Best = 0xFFC939;

    /// <summary>The best value of each attribute; null while it isn't known.</summary>
    readonly int?[] _maxima = new int?[5];
    string _petId = "";
    /// <summary>
    /// The draw that waits for a decision; null when there is none, and then OnReplace does
    /// nothing.
    /// </summary>
    PetQualificationDto? _newPetProperty;
    RealItem? _item;
    /// <summary>
    /// How many items one draw takes. ShowMaxima reads it from the realm or tier of the pet, and
    /// the price depends on it.
    /// </summary>
    int _essentialCount = 1;
    bool _isPropResetRequesting;
    IDisposable? _viewer;

    /// <summary>What the player knows that a press costs. When it costs more, he may not have seen it.</summary>
    int _knownPrice;

    [FromFile] public PetFigure petFigure;

    /// <summary>Nature, power, endurance, spirit, intelligence and agility as they are.</summary>
    [FromFile] public List<Label> preInfoList;

    /// <summary>The same as they were drawn.</summary>
    [FromFile] public List<Label> newInfoList;

    /// <summary>
    /// Holds the drawn values and is visible only while a draw waits.
    /// </summary>
    [FromFile] public SceneObject varContent;

    [FromFile] public SceneObject Shuffle;

    /// <summary>The best value of each, without the nature.</summary>
    [FromFile] public List<Label> tipInfoList;

    [FromFile] public Label propsTipLabel;
    [FromFile] public Label priceTipLabel;

    /// <summary>Lets gold pay for missing items.</summary>
    [FromFile] public CheckBox checkBox;

    /// <summary>
    /// The choice lives outside this window, so Open can restore the tick from it.
    /// </summary>
    static bool isChecked
    {
        get => Lifetime.Get<Choice>().PaysGold;
        set => Lifetime.Get<Choice>().PaysGold = value;
    }

    PetDto? Shown => PetCageModel.Instance.GetPetDto(_petId);

    /// <summary>
    /// Stock less need, so a shortage is negative: 3 in the bag with 5 needed gives -2. It is 0
    /// without an item.
    /// </summary>
    int _lackCount => _item is null ? 0 : PacketModel.Instance.getPropNumByID(_item.id) - _essentialCount;

    /// <summary>
    /// Gold pays only for the missing pieces: a shortage of -2 at a price of 10 costs 20, and a
    /// full stock costs 0.
    /// </summary>
    int buyPrice => Math.Max(0, -_lackCount) * (_item?.buyPrice ?? 0);

    public void Open()
    {
        checkBox.IsTicked = isChecked;
        varContent.Active = false;
        var itemId = (int)GameRules.getBaseFactor(QVStaticConfigs.PET_RESET_ITEM_ID, Known.GeneralItem.Renewal);
        _item = DataCache.getDtoByCls<GeneralItem>(itemId) as RealItem;
        // Fill still shows the old attributes after this, but neither best values nor a price.
        if (_item is null)
            Log.Error($"No item {itemId} to reset pets with");
        Fill();
    }

    /// <summary>What was drawn or kept last may have been told to nobody.</summary>
    protected override void OnCreated()
    {
        _viewer = PetCageModel.Instance.Viewers.Take(nameof(PetPropertyResetController));
        PetCageModel.Instance.Inquiry.Tell(this, Fill);
        PacketModel.Instance.Inquiry.Tell(this, ShowPrice);
        // The server tells what has left the bag after its reply.
        Purse.Tell(this, ShowPrice);
    }

    /// <summary>
    /// Gives back the place among the cage's viewers that OnCreated took.
    /// </summary>
    protected override void OnDestroyed() => _viewer?.Dispose();

    /// <summary>Shows the pet as it is now, or another one when it has left the cage.</summary>
    void Fill()
    {
        // The window stays with its own pet while the cage has it, even if another becomes
        // current. With no pet at all it leaves everything as it is.
        if ((Shown ?? PetCageModel.Instance.CurrPet) is not { } pet)
            return;
        var isAnother = pet.id != _petId;
        if (isAnother)
        {
            _petId = pet.id;
            petFigure.Show(pet.pet);
            // A draw belongs to the pet it was made for, so it can't be offered to the next one.
            ForgetNew();
        }
        ShowOld(pet);
        if (_item is null)
            return;
        // Has to come before anything that reads buyPrice, since it sets the number of items
        // needed.
        ShowMaxima(pet);
        // A newly shown pet starts with its price as known. A refresh of the same pet leaves the
        // known price alone, so that a rise is still asked about.
        if (isAnother)
            _knownPrice = buyPrice;
        ShowPrice();
    }

    /// <summary>
    /// Values, captions and labels are matched by position, so all three must keep the same order,
    /// the nature first.
    /// </summary>
    void ShowOld(PetDto pet)
    {
        string[] values =
        [
            AppUtils.getPetNature(pet.nature), Texts.Number(pet.initPower), Texts.Number(pet.initEndurance), Texts.Number(pet.initSpirit), Texts.Number(pet.initIntelligence), Texts.Number(pet.initAgility),
        ];
        string[] captions = ["属性：", "力量：", "耐力：", "精神：", "智力：", "敏捷："];
        for (var i = 0; i < preInfoList.Count; i++)
            preInfoList[i].Text = AppUtils.Term(captions[i]) + values[i];
    }

    void ShowMaxima(PetDto pet)
    {
        if (pet.variety == Pet.VarietyType_God && pet.cultivation is { } realm)
        {
            _essentialCount = realm.restoreItemCount;
            // The key joins pet and realm: pet 12 in realm 3 is row 1203.
            if (DataCache.getDtoByCls<GodsConfig>(pet.petId * 100 + pet.cultivationId) is { } god)
                Take(god.maxPower, god.maxEndurance, god.maxSpirit, god.maxIntelligence, god.maxAgility);
        }
        else if (pet is { variety: Pet.VarietyType_Ghost, pet: { } species })
        {
            // The cost goes by the tier the species starts with, not by the one the pet has
            // reached. Without a row the last count stays.
            _essentialCount = DataCache.getDtoByCls<PetLevel>(species.level)?.propsCount ?? _essentialCount;
            var growth = Growth(pet, species);
            Take(species.maxPower + growth[0], species.maxEndurance + growth[1], species.maxSpirit + growth[2],
                species.maxIntelligence + growth[3], species.maxAgility + growth[4]);
        }

        // Values come in the order of the labels. Each sum is both shown and kept in _maxima, by
        // which ShowNew recognises a best draw.
        void Take(params ReadOnlySpan<int> values)
        {
            var fed = Fed(pet);
            for (var i = 0; i < _maxima.Length; i++)
                tipInfoList[i].Text = Texts.Number((_maxima[i] = values[i] + fed[i]).Value);
        }
    }

    /// <summary>What the tiers above its first one have given the pet, in the order of the labels.</summary>
    static int[] Growth(PetDto pet, Pet species) => Array.ConvertAll(
        [species.evolvePowerGrowing, species.evolveEnduranceGrowing, species.evolveSpiritGrowing, species.evolveIntelligenceGrowing, species.evolveAgilityGrowing],
        growth => growth * (pet.level - species.level));

    /// <summary>What it has eaten to evolve stays with it, whatever is drawn.</summary>
    static int[] Fed(PetDto pet)
    {
        // The growth per item stands in the first item that has parameters of this type; it is
        // multiplied by the number the pet has eaten.
        var food = (DataCache.getArrayByCls<GeneralItem>() ?? []).OfType<Props>().Select(static item => item.propsParam).OfType<PropsParam_44>().FirstOrDefault() ?? new();
        return Array.ConvertAll(
            [food.powerGrowing, food.enduranceGrowing, food.spiritGrowing, food.intelligenceGrowing, food.agilityGrowing],
            growth => growth * pet.evloveItemCount);
    }

    void ShowPrice()
    {
        // Adding the need to the shortage gives the stock back: -2 + 5 = 3.
        propsTipLabel.Text = I18nMessagesManager.gettext("每次洗点消耗资质丹 x ") + AppUtils.StockText(_lackCount + _essentialCount, _essentialCount);
        priceTipLabel.Text = _lackCount < 0
            ? I18nMessagesManager.gettext("道具不足,消耗{0}元宝代替").Replace("{0}", Texts.Number(buyPrice))
            : I18nMessagesManager.gettext("道具不足，元宝代替");
        // The known price can only fall here. If it drops from 20 to 0 because items came in, a
        // later rise to 20 is asked about again.
        _knownPrice = Math.Min(_knownPrice, buyPrice);
        // The next ones would take the place of these.
        Shuffle.Means((Shown?.id, _newPetProperty));
    }

    void OnShuffle()
    {
        if (_isPropResetRequesting || Shown is not { } pet)
            return;
        // Without the tick gold is never spent: the player gets a tip with the price instead.
        if (_lackCount < 0 && !checkBox.IsTicked)
        {
            TipManager.AddRedTip(Texts.toText(I18nMessagesManager.gettext("资质丹数量不足，可消耗{}元宝代替"), Texts.Number(buyPrice)));
            return;
        }
        if (!GoldCheck.Covers(buyPrice, I18nMessagesManager.gettext("元宝不足，请先充值"), Recharge))
            return;
        // Stops a draw that has become dearer than the player knows, as when the last items have
        // just been used up.
        if (buyPrice > _knownPrice)
            WindowManager.openConfirmWindowUserDefault(
                Texts.toText(I18nMessagesManager.gettext("资质丹不够了，再洗一次要花{}元宝。继续吗？"), Texts.Number(buyPrice)), callBack: () =>
                {
                    // Recording the price first lets the repeated press get past this question. It
                    // goes through the other checks again, because pet, bag or gold may have
                    // changed while the window stood open.
                    _knownPrice = buyPrice;
                    if (!IsDestroyed)
                        OnShuffle();
                });
        else
            Draw(pet);
    }

    void Draw(PetDto pet) => Send(PetService.refreshQualification(pet.id), I18nMessagesManager.gettext("重置妖灵属性"), reply =>
    {
        if (reply is not PetQualificationDto drawn)
        {
            Log.Warning("newPetDto is null");
            return;
        }
        TipManager.AddGreenTip(I18nMessagesManager.gettext("妖灵初始属性洗点成功"));
        // The reply can come after the window has closed; the tip is still given, but the labels
        // are no longer touched.
        if (IsDestroyed)
            return;
        // Has to be set before ShowPrice, which hands it to the shuffle button.
        _newPetProperty = drawn;
        ShowNew(pet, drawn);
        ShowPrice();
    });

    void ShowNew(PetDto pet, PetQualificationDto drawn)
    {
        int[] values = [drawn.power, drawn.endurance, drawn.spirit, drawn.intelligence, drawn.agility],
            old = [pet.initPower, pet.initEndurance, pet.initSpirit, pet.initIntelligence, pet.initAgility],
            growth = pet.pet is { } species ? Growth(pet, species) : new int[5];
        // The nature has the first label, so the five numbers below start at index 1.
        newInfoList[0].Text = AppUtils.getPetNature(drawn.nature);
        for (var i = 0; i < values.Length; i++)
        {
            // The draw lacks what higher tiers give: 40 drawn, with a growth of 5 and two tiers
            // gained, counts as 50 against the old value.
            var value = values[i] + growth[i];
            // An unchanged value stays plain even if it is the best possible. Otherwise a loss is
            // tested first, then the best value, and any other gain is merely better.
            newInfoList[i + 1].Text = value == old[i]
                ? Texts.Number(value)
                : Texts.createColorText(Texts.Number(value), value < old[i] ? Worse : value == _maxima[i] ? Best : Better);
        }
        varContent.Active = true;
    }

    void OnReplace()
    {
        if (_isPropResetRequesting || _newPetProperty is null || Shown is not { } pet)
            return;
        Send(PetService.replaceQualification(pet.id), I18nMessagesManager.gettext("替换妖灵属性"), reply =>
        {
            if (reply is not PetDto changed)
                return;
            // The cage gets the new record even if the window has closed meanwhile, since the
            // server has already made the change.
            PetCageModel.Instance.UpDatePet(changed);
            TipManager.AddGreenTip(I18nMessagesManager.gettext("妖灵初始属性替换成功"));
            if (IsDestroyed)
                return;
            ForgetNew();
            ShowOld(changed);
        });
    }

    void Send(Request<GeneralResponse> request, string tip, Action<GeneralResponse> done)
    {
        // Set by refused and read by undo, so it only works if refused is called before undo.
        var isRefused = false;
        // Blocks both buttons until ended clears it, whichever way the request goes.
        _isPropResetRequesting = true;
        ServiceRequestAction.requestServer(request, tip, done, undo: () =>
        {
            // Without an answer nobody knows what the server would put in the place of the old ones now.
            if (!isRefused)
                ForgetNew();
        }, ended: () => _isPropResetRequesting = false, refused: error =>
        {
            // A real refusal leaves the waiting draw as it was; only a missing answer makes it
            // uncertain.
            isRefused = error is not NoAnswer;
            TipManager.ShowError(error);
        });
    }

    void ForgetNew()
    {
        _newPetProperty = null;
        // Can be reached from a late reply, when the scene object may no longer be touched.
        if (!IsDestroyed)
            varContent.Active = false;
    }

    /// <summary>
    /// Hands the shop a callback that closes this window and the main one.
    /// </summary>
    static void Recharge() => ProxyPayModule.OpenShop(static () =>
    {
        ProxyPetPropertyResetModule.Close();
        ProxyMainModule.Close();
    });

    /// <summary>Whoever ticks it has read the price beside it.</summary>
    void OnCheckbox(bool state) => (isChecked, _knownPrice) = (state, buyPrice);

    void OnClose() => ProxyPetPropertyResetModule.Close();

    sealed class Choice : IPlayerState
    {
        public bool PaysGold;
    }
}
