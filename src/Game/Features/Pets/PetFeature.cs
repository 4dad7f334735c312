/*
 * Connects the pet screens to the rest of the game. It describes the tabs of the main window,
 * supplies a listener, and makes both pets earned in missions and pets won in the cage open the
 * same kind of window through ProxyPetGetModule.
 */
using Game.Features.MainWindow;
using Game.Model;
using Game.Net;
using Game.UI;
using Game.World;
using static Game.Features.MainWindow.UITabViewController;

namespace Game.Features.Pets;

/// <summary>The screens about pets.</summary>
sealed class PetFeature : IFeature, IMainTabs
{
    /// <summary>
    /// The checks are passed as methods, not as results, so they can be asked later than the list
    /// is built. The first two tabs have none.
    /// </summary>
    public IEnumerable<MainTab> Tabs =>
    [
        new(FUN_PET, Tab_Pet_Cage, "妖笼", "TabPetContent/PetCageNavigatorContentPane"),
        new(FUN_PET, Tab_Pet_Attribute, "属性", "TabPetContent/PetPropertyNavigatorContentPane"),
        new(FUN_PET, Tab_Pet_Equipment, "装备", "TabPetContent/PetEquipment/PetEquipmentInfoContent", FunctionPermissionConst.petEquipment),
        new(FUN_PET, Tab_Pet_Skill, "技能", "TabPetContent/PetSkillContent/PetSkillInfo", FunctionPermissionConst.petSkill),
        new(FUN_PET, Tab_Pet_Trick, "特技", "TabPetContent/PetTrickContent", FunctionPermissionConst.petTrick),
        new(FUN_PET, Tab_Pet_Team, "阵型", "TabPetContent/PetLineUpInfo/PetLineUpInfoPanel", FunctionPermissionConst.petTeam),
    ];

    public IEnumerable<BaseDtoListener> Listeners => [new PetNotUpgradeNotifyListener()];

    public void GameStarts()
    {
        // Adds a handler at each call, so a second call would open the window twice for one pet.
        MissionManager.Instance.PetEarned += ProxyPetGetModule.OpenAndStart;
    }

    public void PlayerEnters()
    {
        // Won pets have nothing to follow them, hence the null.
        PetCageModel.Instance.PetWon += static pet => ProxyPetGetModule.Present(pet, null);
        PetLineupSkillUIInfoModel.Instance.Start();
    }

    public void Load() => IllustrationManager.Instance.SetUp();

    public void LoadNews() => LingxiBeidouManager.Instance.AskForHoles();
}
