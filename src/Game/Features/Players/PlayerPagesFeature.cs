/*
 * Lists the tabs for the player and the system settings, and connects the talent manager to the
 * player's progress. Load sets that manager up, and PlayerEnters subscribes it to new records and
 * upgrades.
 */
using Game.Features.MainWindow;
using Game.Model;
using Game.Net;
using Game.UI;
using static Game.Features.MainWindow.UITabViewController;

namespace Game.Features.Players;

/// <summary>The pages about the hero himself.</summary>
sealed class PlayerPagesFeature : IFeature, IMainTabs
{
    /// <summary>
    /// Built anew on each read. Some entries bring a function, which puts off the question of
    /// permission until it is called.
    /// </summary>
    public IEnumerable<MainTab> Tabs =>
    [
        new(FUN_PLAYER, Tab_Player_Info, "信息", "TabPlayerContent/PlayerInfoContentPane"),
        new(FUN_PLAYER, Tab_Player_Talent, "天赋", "TabPlayerContent/TalentUI/TalentContainer", UITalentManger.CanShowTalentTab),
        new(FUN_PLAYER, Tab_Player_Title, "称号", "TabPlayerContent/PlayerTitleContentPane", FunctionPermissionConst.playerTitle),
        new(FUN_PLAYER, Tab_Player_Mount, "坐骑", "TabPlayerContent/PlayerPetMountContentPane", static () => FunctionPermissionConst.playerMount(false)),
        new(FUN_SYS, Tab_Sys_Sound, "声效", "TabSysContent/SystemSetSoundContentPanePrefab"),
        new(FUN_SYS, Tab_Sys_Other, "其他", "TabSysContent/SystemSetOtherContentPanePrefab"),
        new(FUN_SYS, Tab_Sys_Tips, "提示", "TabSysContent/SystemTipsContentPanePrefab"),
        new(FUN_SYS, Tab_Sys_Account, "管理", "TabSysContent/SystemAccountContentPanePrefab"),
        new(FUN_SYS, Tab_Sys_Display, "画质", "TabSysContent/SystemSetDisplayContentPanePrefab", static () => false),
    ];

    public void PlayerEnters()
    {
        // The lambda drops the record, which the handler does not take. Each call of PlayerEnters
        // adds both handlers again, so a second call on the same PlayerModel would run them twice.
        PlayerModel.Instance.OnPlayerDtoInit += static _ => UITalentManger.Instance.HandlePlayerGradeUpdate();
        PlayerModel.Instance.OnPlayerUpgrade += UITalentManger.Instance.OnPlayerUpgrade;
    }

    public void Load() => UITalentManger.Instance.Setup();
}
