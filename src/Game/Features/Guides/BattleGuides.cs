using Game.Battle;
using Game.UI;
using static Game.Features.Guides.GuideTargets;

namespace Game.Features.Guides;

/// <summary>Teaches what is done between the rounds of a battle. Whoever does something else is left alone until the next battle.</summary>
public abstract class BaseBattleGuide : BaseGuideAction
{
    private protected const string Portrait = "BattlePortraitButton-", Skill = "SkillButton_";

    /// <summary>From the middle of a button to its edge, where the arrow leaves the caption free.</summary>
    private protected const float Edge = 34;

    private protected void Show(
        string name, string tip, PointToGameObject.ClickFinishDelegate? next, bool force = true, GuideTipDirection dir = GuideTipDirection.Auto, float x = 0, float y = 0, int height = 50) =>
        Await(() => SceneObject.Find(name) ?? FindLike(name), (pointer, target) => pointer.PointTo(target, next, null, null, tip, x, y, false, force, dir, height: height));

    private protected void ShowStart() => Show(Buttons.EndRound, "点击开战结束本回合操作", Finish, force: false, GuideTipDirection.RightBottom, y: -Edge);

    /// <summary>Who fights is up to the server. Any pet will do to learn with, and any of its skills.</summary>
    static SceneObject? FindLike(string name) =>
        Array.Find([Portrait, Skill], name.StartsWith) is { } kind
            ? LayerManager.getUILayer()?.AllBelow(withInactive: false).Find(node => node.Name.StartsWith(kind, StringComparison.Ordinal))
            : null;
}

/// <summary>A battle about which there is nothing to say.</summary>
public sealed class BattleGuide : BaseBattleGuide;

/// <summary>The pets can fight by themselves.</summary>
public sealed class BattleGuideRound1 : BaseBattleGuide
{
    protected override void DoExcute() => Show(Buttons.Fight, "点击开战本回合自动托管", Finish, dir: GuideTipDirection.LeftTop, y: Edge);
}

/// <summary>They can also be told what to do.</summary>
public sealed class BattleGuideRound2 : BaseBattleGuide
{
    /// <summary>All have their commands.</summary>
    public void KeepGuide() => ShowStart();

    protected override void DoExcute() => Show(Portrait + "441", "点击头像下达指令",
        // Beside the skill, whose name stands below its picture, and below the enemy's card, which a tall one has near the upper edge.
        () => Show(Skill + "2240025", "选择伤害类技能",
            () => Show(Places.BattleUnit, "选择技能攻击目标", null, force: false, GuideTipDirection.RightBottom, x: 72, y: -44), dir: GuideTipDirection.LeftBottom, x: -34, y: 10),
        dir: GuideTipDirection.RightTop, y: Edge);
}

/// <summary>From now on the player knows.</summary>
public sealed class BattleGuideRound3 : BaseBattleGuide
{
    protected override void DoExcute()
    {
        ProxyQuestionModule.MissionAcceptTips(I18nMessagesManager.gettext("接下来，胜负交给你了！"), true);
        Finish();
    }
}

/// <summary>A monster is caught.</summary>
public sealed class BattleGuideCatchPet : BaseBattleGuide
{
    /// <summary>The monsters come nearer, and show how they feel about it.</summary>
    const double Settling = 0.5;

    protected override void DoExcute()
    {
        if (PetCatching.Obstacle is { } obstacle)
            TipManager.AddRedTip(obstacle);
        else
            Show(Buttons.CatchPet, "消耗契印力,[捕捉]妖灵", () => CallLater(OnCatchButtonShow, Settling), x: -40);
    }

    void OnCatchButtonShow() => Show("BattleTargetHUD_Enemy",
        "亲昵：成功率很大\n平和：成功率较大\n中立：成功率略低\n警惕：成功率很低\n敌对：无法捕捉", Finish, force: false, GuideTipDirection.LeftBottom, x: -140, y: -30, height: 120);
}

/// <summary>One button leaves the whole battle to the pets.</summary>
public sealed class BattleGuideAutoBattle : BaseBattleGuide
{
    protected override void DoExcute() => Show(Buttons.FightByThemselves, "点击自动托管战斗", Finish);
}

/// <summary>One button leaves a round to them.</summary>
public sealed class BattleGuideStartBattle : BaseBattleGuide
{
    protected override void DoExcute() => Show(Buttons.Fight, "点击开战自动下达命令", Finish);
}

/// <summary>A pet is told to use a skill.</summary>
public sealed class BattleGuideUseSkill : BaseBattleGuide
{
    public void KeepGuide() => ShowStart();

    protected override void DoExcute() => Show(Portrait + "741", "点击头像下达指令",
        () => Show("SkillBlock2", "选择伤害类技能",
            () => Show(Skill + "2114041", "选择要使用的技能", null)));
}
