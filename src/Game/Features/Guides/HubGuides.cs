using Game.Features.Activities;
using Game.Features.Pets;
using Game.Model;
using static Game.Features.Guides.GuideTargets;

namespace Game.Features.Guides;

/// <summary>To the tower.</summary>
public sealed class GuideOpenTower : UnladenGuide
{
    protected override void DoExcute()
    {
        NeedReExcute = true;
        LeadToHead("【延维塔】功能开启!", EnterHub);
    }

    void EnterHub()
    {
        NeedReExcute = false;
        LeadToHub(() => End(Buttons.Tower, "点击进入延维塔"));
    }
}

/// <summary>To the arena.</summary>
public sealed class GuideOpenChallenge : UnladenGuide
{
    /// <summary>He may have found the way himself, and fought today.</summary>
    public void KeepGuide()
    {
        if (ChallengeUIInfoModel.Instance.Record?.challengeInfo is { remainCount: 0 } or { coolTime: > 0 })
            Finish();
        else
            End(Places.Opponents + "/ChallengeCell_1", "点头像进入挑战", y: -136, dir: GuideTipDirection.RightBottom);
    }

    protected override void DoExcute()
    {
        NeedReExcute = true;
        LeadToHead("【乾坤斗阵】功能已开启", () => LeadToHub(() => Lead(Buttons.Arena, "点击进入乾坤斗阵", stays: true)));
    }
}

/// <summary>To the altar on which a pet rises. Whoever has none that could rise now finds only the way there.</summary>
public sealed class GuideGodAltarModule : FeatureGuide
{
    /// <summary>The altar has yet to show the pets that could lie on it.</summary>
    const double Settling = 0.5;

    public void KeepGuide() => CallLater(ChooseGod, Settling);

    /// <summary>A pet lies on the altar, however the player has found it. The places for its friends stay in sight.</summary>
    public void ChooseMaterials(PetDto pet)
    {
        if (GodAltarController.HasHelpToAdvance(pet))
            End(Places.AltarMaterials, "选择消耗的材料", x: -45, y: -52, dir: GuideTipDirection.RightBottom);
        else
            Finish();
    }

    protected override void DoExcute()
    {
        NeedReExcute = true;
        LeadToHead("【灵神枢】功能已开启", () => LeadToHub(() => Lead(Buttons.Altar, "灵神枢，可使妖灵进阶", stays: true)));
    }

    void ChooseGod()
    {
        if (PetCageModel.Instance.getGodsWithoutMaxLv().Find(GodAltarController.HasHelpToAdvance) is { } pet)
            Await(() => SceneObject.FindAny<GodAltarController>()?.choices.Reveal(pet), (pointer, cell) => pointer.PointTo(cell, null, Pause, guideTip: "选择要进阶的妖灵"));
        else
            Finish();
    }
}

/// <summary>To the seven stars in which pets grow.</summary>
public sealed class GuideLingXiBeiDou : FeatureGuide
{
    const int PlainMat = 1;

    public void KeepGuide()
    {
        // Whoever has used it already would have to pay gold, and the plainest mat has its price too.
        if (SceneObject.Find(Buttons.GrowthHole)?.Get<LingxiBeidouHole>() is { isCoolDowning: true }
            || DataCache.getDtoByCls<PetGrowthTool>(PlainMat)?.consumeSilver > PlayerModel.Instance.GetWealth().silver)
            Finish();
        else
            // The star's name stands above it.
            Lead(Buttons.GrowthHole, "选择瑶光星",
                () => LeadToPet("选择一个妖灵", static _ => true,
                    () => End(Buttons.Grow, "点击吸取灵气")),
                dir: GuideTipDirection.RightBottom);
    }

    protected override void DoExcute()
    {
        NeedReExcute = true;
        LeadToHead("【灵息北斗】功能已开启", EnterHub);
    }

    void EnterHub()
    {
        NeedReExcute = false;
        LeadToHub(() => Lead(Buttons.GrowthHoles, "进入灵息北斗"));
    }
}

/// <summary>To where two pets become one.</summary>
public sealed class GuideOpenPetMix : FeatureGuide
{
    /// <summary>The player has chosen a pet, or taken one back.</summary>
    public void KeepGuide()
    {
        var screen = Screen;
        if (FindParents(screen?.PositivePet, screen?.NegativePet) is not { } parents || screen is { PositivePet: not null, NegativePet: not null, mixBtn.Active: false })
            Leave();
        else if (screen?.PositivePet is null)
            Choose(parents.Yang, "选择阳属性或混元属性妖灵");
        else if (screen.NegativePet is null)
            Choose(parents.Yin, "选择阴属性或混元属性妖灵");
        else
            // What the player chooses from stays readable.
            Lead(Places.MixResults + "/PetMixResultCell(Clone)/PetTextureCellPrefab(Clone)", "选择合成想要的妖灵", ChooseSkills, dir: GuideTipDirection.LeftTop);
    }

    /// <summary>The player has ticked a skill, or taken one back. The mix comes when no more can be kept: the others are lost.</summary>
    public void ChooseSkills() => CallLater(() =>
    {
        if (Screen?.NextSkill is null)
            End(Buttons.Mix, "");
        else
            Await(static () => Screen?.NextSkill, (pointer, skill) =>
                pointer.PointTo(skill, null, Pause, guideTip: "选择要保留的技能系", offsetY: -40, dir: GuideTipDirection.RightBottom));
    }, 0);

    static PetMixController? Screen => SceneObject.Find(Places.MixWindow)?.Get<PetMixController>();

    protected override void DoExcute()
    {
        NeedReExcute = true;
        LeadToHead("【妖灵合成】功能开启！", EnterHub);
    }

    void EnterHub()
    {
        NeedReExcute = false;
        LeadToHub(() => Lead(Buttons.PetMix, "点击进入玲珑洞天", KeepGuide));
    }

    /// <summary>The names of all whom he can choose stay readable.</summary>
    void Choose(PetDto parent, string tip) => Await(
        () => Screen?.choices.Reveal(parent),
        (pointer, cell) => pointer.PointTo(cell, null, Pause, guideTip: tip, dir: GuideTipDirection.LeftTop));

    /// <summary>
    /// A mix that would cost the player one who fights is no good advice, nor is one for which he has to buy their fondness, or that
    /// makes nothing. He may have chosen one or both already.
    /// </summary>
    static (PetDto Yang, PetDto Yin)? FindParents(PetDto? yang, PetDto? yin)
    {
        var (yangs, yins) = (Idle(yang, PetCageModel.Instance.getMixPositivePets()), Idle(yin, PetCageModel.Instance.getMixNegativePets()));
        foreach (var one in yangs)
            if (yins.Find(other => other.id != one.id && PetMixRule.GoTogether(one, other)) is { } partner)
                return (one, partner);
        return null;

        static List<PetDto> Idle(PetDto? chosen, List<PetDto> others) =>
            (chosen is null ? others : [chosen]).FindAll(static pet => !PlayerModel.Instance.isPetInBattleLineFirst(pet.id) && pet.intimate >= pet.pet?.composeIntimate);
    }

    /// <summary>The player looks around by himself.</summary>
    void Leave()
    {
        PointToGameObject.Instance?.PointTo(null);
        Finish();
    }
}

/// <summary>To the battles between servers.</summary>
public sealed class GuideCrossPVP : UnladenGuide
{
    /// <summary>The level that has opened them is still being celebrated.</summary>
    const double Settling = 1;

    protected override void DoExcute() => CallLater(DelayGuideActive, Settling);

    void DelayGuideActive()
    {
        NeedReExcute = true;
        const string News = "【凭虚舞】功能开启";
        // Where the menu is open already, nothing has told him yet what for.
        var isTold = SceneObject.Find(Places.Menu) is null;
        LeadToMenu(News, () => EnterHub(isTold ? "进入洞府" : News), keep: true);
    }

    /// <summary>The stage's name stands below it.</summary>
    void EnterHub(string tip) => Lead(Buttons.MenuHub, tip, () => Lead(Buttons.CrossServer, "打开凭虚舞", Join, dir: GuideTipDirection.RightTop), keep: true);

    void Join()
    {
        NeedReExcute = false;
        End(Buttons.JoinCrossServerBattle, "点击参与凭虚舞战斗");
    }
}
