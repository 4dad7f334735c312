/*
 * Decides whether the mix button shows and what the hint beside it says. UpdateTip works out the
 * missing intimacy and its price in gold, then lets Judge go through the obstacles in order; the
 * first one found gives the text. Gold adds up along the way: intimacy first, then the nature in
 * PayNature, then the lock in PayLock, each checked against the total so far. The nature and the
 * lock can instead be paid with an item the player holds.
 */
namespace Game.Features.Pets;

/// <content>What stands in the way of a mix, or what it costs besides silver and material.</content>
public sealed partial class PetMixController
{
    /// <summary>
    /// These values are sent to the server as they stand. The random nature is the one that skips
    /// PayNature and so costs nothing extra.
    /// </summary>
    const int RandomNature = 3, MixedNature = 0;
    const string Refused = "FF0000", Payable = "5dc82d";

    int _resultNature = RandomNature;

    [FromFile] public Label tiplbl;

    /// <summary>Pays gold for what the parents lack in intimacy.</summary>
    [FromFile] public CheckBox intimateCheckbox;

    [FromFile] public SceneObject mixBtn;
    [FromFile] public SceneObject randomNatureCellSelectSprite;
    [FromFile] public SceneObject mixNatureCellSelectSprite;

    void OnIntimateCheckboxStateChange(bool b) => UpdateTip();

    void OnRandomNatureCell()
    {
        SetNature(RandomNature);
        UpdateTip();
    }

    void OnMixNatureCell()
    {
        // A mixed nature needs both parents; the random one can be chosen at any time.
        if (PositivePet is null || NegativePet is null)
            return;
        SetNature(MixedNature);
        UpdateTip();
    }

    void SetNature(int nature)
    {
        _resultNature = nature;
        randomNatureCellSelectSprite.Active = nature == RandomNature;
        mixNatureCellSelectSprite.Active = nature == MixedNature;
    }

    void UpdateTip()
    {
        // With a parent missing there is no gap, so the price is 0 and the checkbox is hidden.
        var (lacking, gap) = PositivePet is null || NegativePet is null ? ("", 0) : MissingIntimacy();
        // Rounded up, so a fraction costs a whole piece: a factor of 0.1 and a gap of 25 give 2.5,
        // hence 3 gold.
        var gold = (int)MathF.Ceiling(AppUtils.getBaseFactor(QVStaticConfigs.PET_COMEPOSE_INTIMATE_FACTOR, 0) * gap);
        intimateCheckbox.Node.Active = gap > 0;
        intimateCheckbox.Node.GetBelow<Label>()!.Text = AppUtils.toText(I18nMessagesManager.gettext("花费{}元宝补足亲密度"), Number(gold));
        var (text, canMix) = Judge(lacking, gold);
        tiplbl.Text = text;
        mixBtn.Active = canMix;
    }

    (string Text, bool CanMix) Judge(string lacking, int gold)
    {
        if (PositivePet is not { } yang || NegativePet is not { } yin)
        {
            // Warns about a single picked parent already. An empty place compares null with null,
            // which is false, so it is not taken for a stranger.
            var stranger = new[] { PositivePet, NegativePet }.FirstOrDefault(static pet => pet?.intimate < pet?.pet?.composeIntimate);
            return (Red(stranger is null ? GradeHint : TooStrange(stranger)), false);
        }
        if (yang.id == yin.id)
            return (Red(I18nMessagesManager.gettext("阴阳二个位置的妖灵不能相同")), false);
        if (PlayerModel.Instance.GetWealth().silver < _const)
            return (Red(I18nMessagesManager.gettext("您的铜贝不足")), false);
        if (_itemDto?.item is { } material && PacketModel.Instance.getPropNumByID(material.id) < _itemCount)
            return (Red(I18nMessagesManager.gettext("您的物品{}不足"), NameOf(material.name)), false);
        if (_resultPet is null)
            return (Red(I18nMessagesManager.gettext("没有合成结果")), false);
        var text = "";
        if (lacking != "")
        {
            // Without the tick the player has not agreed to pay, so the hint lists what is lacking
            // and the mix is refused.
            if (!intimateCheckbox.IsTicked)
                return (lacking, false);
            if (!AppUtils.CheckGoldPass(gold))
                return (Red(I18nMessagesManager.gettext("合成妖灵需要{}元宝"), Number(gold)), false);
            text = Green(I18nMessagesManager.gettext("合成妖灵需要{}元宝"), Number(gold));
        }
        var canMix = true;
        if (_resultNature != RandomNature && !PayNature(ref text, ref gold, ref canMix))
            return (text, false);
        // Kept because PayLock may write over or add to the text. When the nature is too dear but
        // the lock can be paid with an item, this refusal is shown, not the lock's green text.
        var refusal = text;
        if (_lockPet is not null && _lockPet.petId == _resultPet.petId && !PayLock(ref text, gold))
            return (text, false);
        return canMix ? (text, true) : (refusal, false);
    }

    /// <param name="canMix">False when only the nature is too dear; the lock may then say something more urgent.</param>
    /// <returns>False when nothing more is to be said.</returns>
    static bool PayNature(ref string text, ref int gold, ref bool canMix)
    {
        // Only a missing table row fails here. When it succeeds the item is not null, which the
        // later uses of item! rely on.
        if (!Find(QVStaticConfigs.PET_COMPOSE_SELECT_NATURE_PROPS, ref text, out var item, out var isHeld))
            return false;
        if (isHeld)
        {
            text = Green(I18nMessagesManager.gettext("选择混元宠物需要消耗{}"), NameOf(item!.name));
            return true;
        }
        // Tells whether gold is already owed for intimacy. With 30 owed and a price of 50 the hint
        // names the total of 80; with nothing owed it speaks of the nature alone.
        var isFirst = gold == 0;
        gold += item!.buyPrice;
        canMix = AppUtils.CheckGoldPass(gold);
        text = (isFirst, canMix) switch
        {
            (true, true) => Green(I18nMessagesManager.gettext("选择混元宠物需要{}元宝"), Number(gold)),
            (true, false) => Red(I18nMessagesManager.gettext("选择混元宠物需要消耗{}或{}元宝"), NameOf(item.name), Number(gold)),
            (false, true) => Green(I18nMessagesManager.gettext("合成妖灵需要{}元宝"), Number(gold)),
            (false, false) => Red(I18nMessagesManager.gettext("合成妖灵需要{}或{}元宝"), NameOf(item.name), Number(gold)),
        };
        // A refusal over the nature alone lets Judge go on to the lock. One that already includes
        // intimacy ends the matter.
        return isFirst || canMix;
    }

    static bool PayLock(ref string text, int gold)
    {
        if (!Find(QVStaticConfigs.PET_COMPOSE_LOCK_PROPS, ref text, out var item, out var isHeld))
            return false;
        if (isHeld)
        {
            text += text == ""
                ? Green(I18nMessagesManager.gettext("锁定宠物需要消耗{}"), NameOf(item!.name))
                : Green(I18nMessagesManager.gettext(",锁定宠物需要消耗{}"), NameOf(item!.name));
            return true;
        }
        // False when intimacy or nature has already cost gold; the hint then gives the sum for the
        // whole mix, not for the lock.
        var isFirst = gold == 0;
        gold += item!.buyPrice;
        var canPay = AppUtils.CheckGoldPass(gold);
        // Used only when the sum cannot be paid, where the hint names the nature's item beside the
        // lock's.
        var nature = NameOf(ItemOf(QVStaticConfigs.PET_COMPOSE_SELECT_NATURE_PROPS)?.name ?? "神秘物品");
        text = (isFirst, canPay) switch
        {
            (true, true) => Green(I18nMessagesManager.gettext("锁定宠物需要消耗{}元宝"), Number(gold)),
            (true, false) => Red(I18nMessagesManager.gettext("锁定宠物需要消耗{}或{}元宝"), NameOf(item.name), Number(gold)),
            (false, true) => Green(I18nMessagesManager.gettext("合成妖灵需要{}元宝"), Number(gold)),
            (false, false) => Red(I18nMessagesManager.gettext("合成妖灵需要{},{}或{}元宝"), nature, NameOf(item.name), Number(gold)),
        };
        return canPay;
    }

    /// <returns>False, and a text for whoever keeps the tables, when the player has no such item and there is none.</returns>
    static bool Find(int rule, ref string text, out RealItem? item, out bool isHeld)
    {
        // The rule's static value is an item id. It is read apart from the item, so the error text
        // can name an id that has no row.
        var id = (int)AppUtils.getBaseFactor(rule, 0);
        item = ItemOf(rule);
        isHeld = item is not null && PacketModel.Instance.getPropNumByID(id) > 0;
        if (item is null)
            text = AppUtils.toText(I18nMessagesManager.gettext("当前数据表填写的消耗物品 id = {},数据有误,请检查数据"), Number(id));
        return item is not null;
    }

    static RealItem? ItemOf(int rule) => DataCache.getDtoByCls<GeneralItem>((int)AppUtils.getBaseFactor(rule, 0)) as RealItem;

    (string Text, int Gap) MissingIntimacy()
    {
        // Both parents must be set. Gaps add up: with 100 needed, 80 and 95 give 20 + 5 = 25, and
        // each parent gets its own part of the text.
        var (text, gap) = ("", 0);
        foreach (var pet in new[] { PositivePet!, NegativePet! })
            if (pet.pet is { } species && pet.intimate < species.composeIntimate)
            {
                text += text == "" ? Red(TooStrange(pet)) : Red("," + TooStrange(pet));
                gap += species.composeIntimate - pet.intimate;
            }
        return (text, gap);
    }

    static string TooStrange(PetDto pet) =>
        AppUtils.toText(I18nMessagesManager.gettext("{}亲密度不足{}"), NameOf(pet.name), Number(pet.pet?.composeIntimate ?? 0));

    /// <summary>The hints name pets and items in the player's language.</summary>
    static string NameOf(string name) => I18nMessagesManager.gettext(name);

    static string Red(string text, params ReadOnlySpan<string> values) => AppUtils.createColorText(AppUtils.toText(text, values), Refused);

    static string Green(string text, params ReadOnlySpan<string> values) => AppUtils.createColorText(AppUtils.toText(text, values), Payable);
}
