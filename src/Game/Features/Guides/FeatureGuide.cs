using Game.Features.Activities;
using Game.Features.Items;
using Game.Features.MainWindow;
using Game.Goods;
using Game.Model;
using Game.UI;
using Game.World;
using static Game.Features.Guides.GuideTargets;
using static Game.Features.Guides.PointToGameObject;

namespace Game.Features.Guides;

/// <summary>Leads the player to something that has just opened to him, click by click from the main screen.</summary>
public abstract class FeatureGuide : BaseGuideAction
{
    /// <summary>Seconds for a hint that may also be missed.</summary>
    private protected const int Brief = 3;

    /// <summary>From the middle of a tab to its edge, where the bubble leaves its word and the other tabs free.</summary>
    const float TabEdge = 40;

    /// <summary>
    /// A mission may have been taken in a talk, or a level reached in a battle: the player sees to that first. While a scene
    /// loads, its picture covers the main screen, and as long as the hero hunts no other one opens.
    /// </summary>
    private protected override bool CanBegin => UIManager.Instance.GetMainUIObj() is { IsDestroyed: false, ActiveInHierarchy: true }
        && !SceneChangeEffect.IsShown && !PlayerModel.Instance.IsAutoHangUp();

    /// <summary>Where a hunt has come in between it begins anew after that.</summary>
    protected override void Pause()
    {
        if (PlayerModel.Instance.IsAutoHangUp())
            Excute();
        else
            base.Pause();
    }

    /// <summary>The portrait, behind which the main window is.</summary>
    private protected void LeadToHead(string tip, ClickFinishDelegate next) =>
        Lead(Buttons.Head, tip, next, keep: true, x: 25, y: -30);

    /// <summary>The hub of activities, unless it is open.</summary>
    private protected void LeadToHub(ClickFinishDelegate next) => Await(
        static () => SceneObject.Find(Places.Hub) ?? SceneObject.Find(Buttons.WindowHub),
        (pointer, found) =>
        {
            if (found is not null && found.Get<TabItem>() is null)
                next();
            else
                pointer.PointTo(found, next, Pause, guideTip: "点击进入洞府");
        });

    /// <summary>The button that folds the menu out, unless it is open.</summary>
    private protected void LeadToMenu(string tip, ClickFinishDelegate next, bool keep = false)
    {
        if (SceneObject.Find(Places.Menu) is not null)
            next();
        else
            Lead(Buttons.UnfoldMenu, tip, next, keep);
    }

    /// <summary>A function of the main window, unless it is chosen.</summary>
    private protected void LeadToFunction(string name, string tip, ClickFinishDelegate next) => Await(
        () => SceneObject.Find($"{Places.Functions}/{name}(Clone)"),
        (pointer, found) => PointUnless(found?.Get<TabItem>()?.Box.IsTicked is true, pointer, found, tip, next));

    /// <summary>A tab of a window, unless it is chosen.</summary>
    private protected void LeadToTab(string key, string tip, ClickFinishDelegate next) => Await(
        () => SceneObject.FindAll<UITabButton>().Find(tab => tab.getFunName() == key)?.Node,
        (pointer, found) => PointUnless(found?.Get<UITabButton>()?.IsSelected is true, pointer, found, tip, next, TabEdge));

    /// <summary>An item of the open backpack, on whichever page it is.</summary>
    private protected void LeadToItem(int id, string tip, ClickFinishDelegate next, bool force = false) => Await(
        () =>
        {
            var path = $"{Places.Items}/ItemCell_{id}";
            if (SceneObject.Find(path) is { } cell)
                return cell;
            SceneObject.FindAny<PacketNavigatorContent>()?.ShowItem(id);
            return SceneObject.Find(path);
        },
        (pointer, found) => pointer.PointTo(found, next, Pause, guideTip: tip, forceGuide: force));

    /// <summary>The first pet that can be chosen.</summary>
    private protected void LeadToPet(string tip, Func<PetDto, bool> isMeant, ClickFinishDelegate? next) => Await(
        () => SceneObject.Find(Places.Pets)?.GetAllBelow<PetTextureCell>(withInactive: false).Find(cell => cell.getData() is { } pet && isMeant(pet))?.Node,
        (pointer, found) => pointer.PointTo(found, next, Pause, guideTip: tip));

    void PointUnless(bool isDone, PointToGameObject pointer, SceneObject? target, string tip, ClickFinishDelegate next, float x = 0)
    {
        if (isDone)
            next();
        else
            pointer.PointTo(target, next, Pause, guideTip: tip, offsetX: x);
    }
}

/// <summary>To what nobody is let do who brings a load home: it waits until he has.</summary>
public abstract class UnladenGuide : FeatureGuide
{
    private protected override bool CanBegin => base.CanBegin && !ProxyEscortModule.JudgePlayerHasEscortBuff();
}
