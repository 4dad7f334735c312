namespace Game.Features.Guides;

/// <summary>To the book of all pets, which also says where to find them.</summary>
public sealed class GuideOpenPetHandBook : FeatureGuide
{
    protected override void DoExcute()
    {
        NeedReExcute = true;
        LeadToMenu("【召唤妖灵】功能已开启", () => Lead(Menu + "/BtnGroup/2/Illustrations", "查看妖灵图鉴", FindPet, keep: true));
    }

    void FindPet()
    {
        NeedReExcute = false;
        End("PetHandBookContainer(Clone)/PetInfo/GetPetButton", "尝试召唤湘灵");
    }
}

/// <summary>To the pets on which the hero rides.</summary>
public sealed class GuideOpenPetRiding : FeatureGuide
{
    protected override void DoExcute()
    {
        NeedReExcute = true;
        LeadToMenu("打开快捷菜单", () => Lead(Menu + "/BtnGroup/3/4_Player", "使用【坐骑】功能", ShowMounts, keep: true));
    }

    void ShowMounts()
    {
        NeedReExcute = false;
        LeadToTab(UITabViewController.Tab_Player_Mount, "查看角色坐骑",
            () => End("PlayerPetMountContentPane(Clone)/rightContentAnchor/curPetInfoPan/PetRidingButton", "尝试召唤坐骑"));
    }
}

/// <summary>To the hero's first new clothes.</summary>
public sealed class GuideOpenPlayerDressUp : FeatureGuide
{
    protected override void DoExcute()
    {
        NeedReExcute = true;
        LeadToMenu("获得了师门赠送的【时装】", () => Lead(Menu + "/BtnGroup/3/4_Player", "点击打开【角色-时装】界面",
            () => Lead("PlayerInfoContentPane(Clone)/ClothsPanel/ClothItem", "查看时装-裙甲", PutOn), keep: true));
    }

    void PutOn()
    {
        NeedReExcute = false;
        End("ChangeEquipContainer(Clone)/ChangeEQButton", "点击穿戴时装");
    }
}

/// <summary>To the bead that opens the ways through the earth, and then to the map on which they are.</summary>
public sealed class GuideUseSceneChangeProp : FeatureGuide
{
    const string Map = "MapAndScenesWin(Clone)/";

    /// <summary>The main screen comes back first, or the map.</summary>
    const double Settling = 0.5;

    /// <summary>The map is to begin with the first of its scenes, to which the guide leads.</summary>
    static bool HasGuide { get => Lifetime.Get<Mark>().IsSet; set => Lifetime.Get<Mark>().IsSet = value; }

    /// <summary>Tells it to the map, once.</summary>
    public static bool TakeMark()
    {
        var isSet = HasGuide;
        HasGuide = false;
        return isSet;
    }

    protected override void DoExcute()
    {
        NeedReExcute = true;
        LeadToMenu("打开快捷菜单", OpenBackpack);
    }

    void OpenBackpack()
    {
        NeedReExcute = false;
        Lead(Menu + "/BtnGroup/6/5_Packet", "点击打开物品栏",
            () => LeadToItem(25001, "点击选中潜地珠",
                () => Lead(Backpack + "UseButton", "使用潜地珠",
                    () => Lead(CloseWindow, "关闭物品栏", () => CallLater(OpenMap, Settling)))));
    }

    void OpenMap()
    {
        Lead(Main + "TopRightAnchor/ScenesName", "打开寻路界面", () => CallLater(ShowWorld, Settling), keep: true, x: -60, y: -12);
        HasGuide = true;
    }

    void ShowWorld()
    {
        if (SceneObject.Find(Map + "WorldMapPanel") is not null)
            ChooseScene();
        else
            Lead(Map + "TabBtnGroup/1_WorldMapButton", "打开世界地图", ChooseScene);
    }

    void ChooseScene() => End("MapGroupPrefab_1700(Clone)/SceneGroup/SceneButton_Guide", "传送到桃源乡");

    sealed class Mark
    {
        public bool IsSet;
    }
}
