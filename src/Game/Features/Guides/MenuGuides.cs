using Game.Features.MainWindow;
using Game.Features.Maps;
using Game.Features.Pets;
using Game.Features.Players;
using Game.Model;
using Game.UI;
using static Game.Features.Guides.GuideTargets;

namespace Game.Features.Guides;

/// <summary>To the book of all pets, which also says where to find them.</summary>
public sealed class GuideOpenPetHandBook : FeatureGuide
{
    protected override void DoExcute()
    {
        NeedReExcute = true;
        LeadToMenu("【召唤妖灵】功能已开启", () => Lead(Buttons.MenuHandbook, "查看妖灵图鉴", FindPet, keep: true));
    }

    /// <summary>Nobody is led to pay.</summary>
    void FindPet()
    {
        NeedReExcute = false;
        if (!PetCageModel.Instance.isFull() && SceneObject.FindAny<PetHandBookController>()?.ShowCallable() is true)
            End(Buttons.CallPet, "尝试召唤妖灵");
        else
            Finish();
    }
}

/// <summary>To the pets on which the hero rides. Whoever rides already knows them.</summary>
public sealed class GuideOpenPetRiding : FeatureGuide
{
    static PetRidingModel Riding => PetRidingModel.Instance;

    /// <summary>He has been given gold for his first saddle. His savings are his own.</summary>
    static PetMount? Proposed => Riding.BestRidable(
        DataCache.getDtoByCls<Mission>(Known.Mission.Riding)?.acceptRewards?.rewardArray.Find(static item => item.itemId == QVVirtualItem.VirtualItemEnum_GOLD)?.itemCount ?? int.MaxValue);

    protected override void DoExcute()
    {
        if (Riding.isRiding || Proposed is null)
        {
            Finish();
            return;
        }
        NeedReExcute = true;
        LeadToMenu("打开快捷菜单", () => Lead(Buttons.MenuPlayer, "使用【坐骑】功能", ShowMounts, keep: true));
    }

    void ShowMounts()
    {
        NeedReExcute = false;
        LeadToTab(UITabViewController.Tab_Player_Mount, "查看角色坐骑", () => Await(static () => SceneObject.Find(Buttons.Ride), (_, _) =>
        {
            // The window begins with the dearest one. Its price stands above the button.
            SceneObject.FindAny<PetMountPageController>()?.LookAt(Proposed?.id ?? 0);
            End(Buttons.Ride, "尝试召唤坐骑", y: -20, dir: GuideTipDirection.LeftBottom);
        }));
    }
}

/// <summary>To the hero's first new clothes.</summary>
public sealed class GuideOpenPlayerDressUp : FeatureGuide
{
    protected override void DoExcute()
    {
        // He may wear them already, or have sold them.
        if (PlayerInfoContent.ChoicesFor(PlayerInfoContent.Cloth).Count == 0)
        {
            Finish();
            return;
        }
        NeedReExcute = true;
        LeadToMenu("获得了师门赠送的【时装】", () => Lead(Buttons.MenuPlayer, "点击打开【角色-时装】界面",
            () => Lead(Buttons.Clothes, "查看时装-裙甲", PutOn), keep: true));
    }

    void PutOn()
    {
        NeedReExcute = false;
        End(Buttons.PutOnClothes, "点击穿戴时装");
    }
}

/// <summary>To the bead that opens the ways through the earth, and then to the map on which they are.</summary>
public sealed class GuideUseSceneChangeProp : UnladenGuide
{
    /// <summary>The main screen comes back first, or the map.</summary>
    const double Settling = 0.5;

    protected override void DoExcute()
    {
        if (PacketModel.Instance.getPropNumByID(Known.GeneralItem.TravelPearl) == 0)
        {
            OpenMap();
            return;
        }
        NeedReExcute = true;
        LeadToMenu("打开快捷菜单", OpenBackpack);
    }

    void OpenBackpack()
    {
        NeedReExcute = false;
        Lead(Buttons.MenuBackpack, "点击打开物品栏",
            () => LeadToItem(Known.GeneralItem.TravelPearl, "点击选中潜地珠",
                () => Lead(Buttons.UseItem, "使用潜地珠", CloseBackpack)));
    }

    /// <summary>The bead may have carried the hero away, and the window has closed by itself. Nobody else may take the pointer meanwhile.</summary>
    void CloseBackpack() => PointToGameObject.Instance?.PointTo(SceneObject.Find(Buttons.CloseWindow), GoOn, GoOn, guideTip: "关闭物品栏");

    void GoOn() => StartRoutine(AwaitMainScreen());

    IEnumerator<Wait?> AwaitMainScreen()
    {
        yield return Wait.RealSeconds(Settling);
        while (!CanBegin || UIManager.UILOCK)
            yield return null;
        OpenMap();
    }

    void OpenMap()
    {
        Lead(Buttons.Map, "打开寻路界面", () => StartRoutine(AwaitMap()), keep: true, x: -60, y: -12);
        WorldMapPanelController.KeepsTop = true;
    }

    /// <summary>The game's own time stands still behind the map.</summary>
    IEnumerator<Wait?> AwaitMap()
    {
        yield return Wait.RealSeconds(Settling);
        ShowRegion();
    }

    void ShowRegion()
    {
        // The map opens on the page where the player was last.
        if (SceneObject.Find(Places.Scenes) is not null)
            ChooseScene();
        else
            Lead(Buttons.RegionMap, "打开世界地图", ChooseScene);
    }

    void ChooseScene() => End(Places.Scenes + "/SceneButton_Guide", "传送到桃源乡");
}
