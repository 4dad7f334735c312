using Game.Model;
using Game.UI;

namespace Game.Features.Pets;

/// <summary>What the player wants to mix; he chooses one after the other.</summary>
/// <param name="Locked">The parent whose species is to be kept.</param>
/// <param name="Nature">Of the result, or <see cref="PetMixCosts.RandomNature"/>.</param>
/// <param name="PaysIntimacy">With gold, for what the parents lack.</param>
/// <param name="Material">Used up with the silver; some results need none.</param>
sealed record PetMixPlan(PetDto? Yang, PetDto? Yin, PetDto? Result, PetDto? Locked, int Nature, bool PaysIntimacy, GeneralItem? Material, int MaterialCount, int Silver)
{
    public bool KeepsLocked => Locked is not null && Locked.petId == Result?.petId;
}

/// <summary>What stands in the way of a mix, or what it costs besides silver and material.</summary>
static class PetMixCosts
{
    public const int RandomNature = 3, MixedNature = 0;

    const string Refused = "FF0000", Payable = "5dc82d";

    public static string GradeHint => Texts.toText(
        I18nMessagesManager.gettext("妖灵{}级以上，所需亲密度和品阶相关"), Texts.Number(GameRules.GetStaticConfigValue(QVStaticConfigs.PET_COMPOSE_PET_GRADE_LIMIT, 0)));

    /// <returns>What the parents lack in intimacy, and the gold that makes up for it.</returns>
    public static (int Gap, int Gold) MissingIntimacy(PetMixPlan plan)
    {
        var gap = plan is { Yang: { } yang, Yin: { } yin } ? GapOf(yang) + GapOf(yin) : 0;
        return (gap, (int)MathF.Ceiling(GameRules.getBaseFactor(QVStaticConfigs.PET_COMEPOSE_INTIMATE_FACTOR, 0) * gap));
    }

    /// <returns>What the player is told, and whether he can mix.</returns>
    public static (string Text, bool CanMix) Judge(PetMixPlan plan)
    {
        if (plan is not { Yang: { } yang, Yin: { } yin })
        {
            var stranger = new[] { plan.Yang, plan.Yin }.FirstOrDefault(static pet => pet is not null && GapOf(pet) > 0);
            return (Red(stranger is null ? GradeHint : TooStrange(stranger)), false);
        }
        if (yang.id == yin.id)
            return (Red(I18nMessagesManager.gettext("阴阳二个位置的妖灵不能相同")), false);
        if (PlayerModel.Instance.GetWealth().silver < plan.Silver)
            return (Red(I18nMessagesManager.gettext("您的铜贝不足")), false);
        if (plan.Material is { } material && PacketModel.Instance.getPropNumByID(material.id) < plan.MaterialCount)
            return (Red(I18nMessagesManager.gettext("您的物品{}不足"), NameOf(I18nMessagesManager.gettext(material.name))), false);
        if (plan.Result is null)
            return (Red(I18nMessagesManager.gettext("没有合成结果")), false);
        var text = "";
        var (gap, gold) = MissingIntimacy(plan);
        if (gap > 0)
        {
            if (!plan.PaysIntimacy)
                return (string.Join("", new[] { yang, yin }.Where(static pet => GapOf(pet) > 0).Select(static (pet, i) => Red((i > 0 ? "," + I18nMessagesManager.WordGap : "") + TooStrange(pet))))
                    + Red(I18nMessagesManager.gettext("。它随升级和灵息北斗增长")), false);
            if (!AppUtils.HasGold(gold))
                return (Red(I18nMessagesManager.gettext("合成妖灵需要{}元宝"), Texts.Number(gold)), false);
            text = Green(I18nMessagesManager.gettext("合成妖灵需要{}元宝"), Texts.Number(gold));
        }
        var canMix = true;
        if (plan.Nature != RandomNature && !PayNature(ref text, ref gold, ref canMix))
            return (text, false);
        var refusal = text;
        if (plan.KeepsLocked && !PayLock(ref text, gold, plan.Nature))
            return (text, false);
        return canMix ? (text, true) : (refusal, false);
    }

    /// <param name="canMix">False when only the nature is too dear; the lock may then say something more urgent.</param>
    /// <returns>False when nothing more is to be said.</returns>
    static bool PayNature(ref string text, ref int gold, ref bool canMix)
    {
        if (!Find(QVStaticConfigs.PET_COMPOSE_SELECT_NATURE_PROPS, ref text, out var item, out var isHeld))
            return false;
        if (isHeld)
        {
            text = Green(I18nMessagesManager.gettext("选择混元宠物需要消耗{}"), NameOf(I18nMessagesManager.gettext(item!.name)));
            return true;
        }
        var isFirst = gold == 0;
        gold += item!.buyPrice;
        canMix = AppUtils.HasGold(gold);
        text = (isFirst, canMix) switch
        {
            (true, true) => Green(I18nMessagesManager.gettext("选择混元宠物需要{}元宝"), Texts.Number(gold)),
            (true, false) => Red(I18nMessagesManager.gettext("选择混元宠物需要消耗{}或{}元宝"), NameOf(I18nMessagesManager.gettext(item.name)), Texts.Number(gold)),
            (false, true) => Green(I18nMessagesManager.gettext("合成妖灵需要{}元宝"), Texts.Number(gold)),
            (false, false) => Red(I18nMessagesManager.gettext("合成妖灵需要{}或{}元宝"), NameOf(I18nMessagesManager.gettext(item.name)), Texts.Number(gold)),
        };
        return isFirst || canMix;
    }

    static bool PayLock(ref string text, int gold, int nature)
    {
        if (!Find(QVStaticConfigs.PET_COMPOSE_LOCK_PROPS, ref text, out var item, out var isHeld))
            return false;
        if (isHeld)
        {
            text += text == ""
                ? Green(I18nMessagesManager.gettext("锁定宠物需要消耗{}"), NameOf(I18nMessagesManager.gettext(item!.name)))
                : Green(I18nMessagesManager.gettext(",锁定宠物需要消耗{}"), NameOf(I18nMessagesManager.gettext(item!.name)));
            return true;
        }
        var isFirst = gold == 0;
        gold += item!.buyPrice;
        var canPay = AppUtils.HasGold(gold);
        text = (isFirst, canPay) switch
        {
            (true, true) => Green(I18nMessagesManager.gettext("锁定宠物需要消耗{}元宝"), Texts.Number(gold)),
            (true, false) => Red(I18nMessagesManager.gettext("锁定宠物需要消耗{}或{}元宝"), NameOf(I18nMessagesManager.gettext(item.name)), Texts.Number(gold)),
            (false, true) => Green(I18nMessagesManager.gettext("合成妖灵需要{}元宝"), Texts.Number(gold)),
            (false, false) when nature == RandomNature => Red(I18nMessagesManager.gettext("合成妖灵需要{}或{}元宝"), NameOf(I18nMessagesManager.gettext(item.name)), Texts.Number(gold)),
            (false, false) => Red(
                I18nMessagesManager.gettext("合成妖灵需要{},{}或{}元宝"), NameOf(I18nMessagesManager.gettext(ItemOf(QVStaticConfigs.PET_COMPOSE_SELECT_NATURE_PROPS)?.name ?? "神秘物品")),
                NameOf(I18nMessagesManager.gettext(item.name)), Texts.Number(gold)),
        };
        return canPay;
    }

    /// <returns>False, and a text for whoever keeps the tables, when the player has no such item and there is none.</returns>
    static bool Find(int rule, ref string text, out RealItem? item, out bool isHeld)
    {
        var id = (int)GameRules.getBaseFactor(rule, 0);
        item = ItemOf(rule);
        isHeld = item is not null && PacketModel.Instance.getPropNumByID(id) > 0;
        if (item is null)
            text = Texts.toText(I18nMessagesManager.gettext("当前数据表填写的消耗物品 id = {},数据有误,请检查数据"), Texts.Number(id));
        return item is not null;
    }

    static RealItem? ItemOf(int rule) => DataCache.getDtoByCls<GeneralItem>((int)GameRules.getBaseFactor(rule, 0)) as RealItem;

    static int GapOf(PetDto pet) => Math.Max((pet.pet?.composeIntimate ?? 0) - pet.intimate, 0);

    static string TooStrange(PetDto pet) =>
        Texts.toText(I18nMessagesManager.gettext("{}亲密度不足{}"), NameOf(I18nMessagesManager.gettext(pet.name)), Texts.Number(pet.pet?.composeIntimate ?? 0));

    /// <summary>The hints name pets and items in the player's language.</summary>
    static string NameOf(string name) => I18nMessagesManager.gettext(name);

    static string Red(string text, params ReadOnlySpan<string> values) => Texts.createColorText(Texts.toText(text, values), Refused);

    static string Green(string text, params ReadOnlySpan<string> values) => Texts.createColorText(Texts.toText(text, values), Payable);
}
