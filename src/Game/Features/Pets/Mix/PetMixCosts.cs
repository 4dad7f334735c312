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
        I18nMessagesManager.gettext("妖灵{}级以上，所需亲密度和品阶相关"), Texts.Number(PetCageModel.LeastGradeToMix));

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
            return (Red(I18nMessagesManager.gettext("您的物品{}不足"), I18nMessagesManager.gettext(material.name)), false);
        if (plan.Result is null)
            return (Red(I18nMessagesManager.gettext("没有合成结果")), false);
        var gap = MissingIntimacy(plan).Gap;
        if (gap > 0 && !plan.PaysIntimacy)
            return (string.Join("", new[] { yang, yin }.Where(static pet => GapOf(pet) > 0).Select(static (pet, i) => Red((i > 0 ? "," + I18nMessagesManager.WordGap : "") + TooStrange(pet))))
                + Red(I18nMessagesManager.gettext("。它随升级和灵息北斗增长")), false);
        var extras = ExtrasOf(plan);
        if (extras.FindIndex(static extra => extra.Item is null) is >= 0 and var unknown)
            return (Texts.toText(I18nMessagesManager.gettext("当前数据表填写的消耗物品 id = {},数据有误,请检查数据"), Texts.Number(extras[unknown].Id)), false);
        var (gold, lacking) = (GoldOf(plan), extras.FindAll(static extra => !extra.IsHeld));
        if (!AppUtils.HasGold(gold))
            return (gap > 0
                ? Red(I18nMessagesManager.gettext("合成妖灵需要{}元宝"), Texts.Number(gold))
                : Red(I18nMessagesManager.gettext("合成妖灵需要{}或{}元宝"), string.Join("," + I18nMessagesManager.WordGap, lacking.Select(static extra => extra.Name)), Texts.Number(gold)), false);
        var lines = extras.Where(static extra => extra.IsHeld).Select(static extra => Green(I18nMessagesManager.gettext(extra.Use), extra.Name));
        return (string.Join('\n', gold > 0 ? lines.Prepend(Green(I18nMessagesManager.gettext("合成妖灵需要{}元宝"), Texts.Number(gold))) : lines), true);
    }

    /// <summary>All that a mix uses up but silver.</summary>
    public static List<(string Name, int Count)> UsedBy(PetMixPlan plan)
    {
        IEnumerable<(string Name, int Count)> used =
        [
            (I18nMessagesManager.gettext("元宝"), GoldOf(plan)),
            (I18nMessagesManager.gettext(plan.Material?.name) ?? "", plan.Material is null ? 0 : plan.MaterialCount),
            .. ExtrasOf(plan).Where(static extra => extra.IsHeld).Select(static extra => (extra.Name, 1)),
        ];
        return [.. used.GroupBy(static entry => entry.Name, static entry => entry.Count, static (name, counts) => (Name: name, Count: counts.Sum())).Where(static entry => entry.Count > 0)];
    }

    /// <summary>For intimacy, and for the things that the player hasn't got.</summary>
    static int GoldOf(PetMixPlan plan) => MissingIntimacy(plan).Gold + ExtrasOf(plan).Where(static extra => !extra.IsHeld).Sum(static extra => extra.Item?.buyPrice ?? 0);

    /// <summary>The things that go for what the player has chosen.</summary>
    static List<Extra> ExtrasOf(PetMixPlan plan)
    {
        List<Extra> extras = [];
        if (plan.Nature != RandomNature)
            Add(QVStaticConfigs.PET_COMPOSE_SELECT_NATURE_PROPS, "选择混元宠物需要消耗{}");
        if (plan.KeepsLocked)
            Add(QVStaticConfigs.PET_COMPOSE_LOCK_PROPS, "锁定宠物需要消耗{}");
        return extras;

        void Add(int rule, string use)
        {
            var id = (int)GameRules.getBaseFactor(rule, 0);
            // What the pet is made of can't go for anything else.
            extras.Add(new(id, use, PacketModel.Instance.getPropNumByID(id) > (plan.Material?.id == id ? plan.MaterialCount : 0)));
        }
    }

    static int GapOf(PetDto pet) => Math.Max((pet.pet?.composeIntimate ?? 0) - pet.intimate, 0);

    static string TooStrange(PetDto pet) =>
        Texts.toText(I18nMessagesManager.gettext("{}亲密度不足{}"), I18nMessagesManager.gettext(pet.name), Texts.Number(pet.pet?.composeIntimate ?? 0));

    static string Red(string text, params ReadOnlySpan<string> values) => Texts.createColorText(Texts.toText(text, values), Refused);

    static string Green(string text, params ReadOnlySpan<string> values) => Texts.createColorText(Texts.toText(text, values), Payable);

    /// <param name="Use">Says what it is for.</param>
    /// <param name="IsHeld">The player gives his own; else it is paid in gold.</param>
    readonly record struct Extra(int Id, string Use, bool IsHeld)
    {
        public RealItem? Item => DataCache.getDtoByCls<GeneralItem>(Id) as RealItem;

        public string Name => I18nMessagesManager.gettext(Item?.name) ?? "";
    }
}
