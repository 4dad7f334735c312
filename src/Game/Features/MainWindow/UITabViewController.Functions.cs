/*
 * Supplies the string keys that tell the main window's functions and tabs apart, and decides which
 * functions get a button. Init walks OpenFunctions once and hands each key to TabBar.AddItem. When
 * a function is chosen, OnTabItemChanged compares its key with these constants and takes its title
 * from TabItem. Tab keys are matched against the types of the tabs in MainTabs.
 */
using Game.Model;
using Game.UI;

namespace Game.Features.MainWindow;

/// <content>The keys of the functions and of their tabs, and which functions the player has reached.</content>
public sealed partial class UITabViewController
{
    /// <summary>
    /// Keys a row of sprite and name in TabItem; a key without a row there gets an empty sprite
    /// name and title. The key is not the sprite's name: this one stands for the sprite Fun_Dongfu,
    /// and FUN_SYS for Fun_Settings.
    /// </summary>
    public const string FUN_DONGFU = "Fun_DongFu";
    public const string FUN_PLAYER = "Fun_Player";
    public const string FUN_INTENSIFY = "Fun_Intensify";
    public const string FUN_PET = "Fun_Pet";
    public const string FUN_PACKET = "Fun_Packet";
    public const string FUN_SOCIAL = "Fun_Social";
    public const string FUN_GUILD = "Fun_Guild";
    public const string FUN_SYS = "Fun_Sys";

    /// <summary>
    /// OpenSubTab takes such a key. One that matches no type in MainTabs makes TabToOpen fall back
    /// to the function's leading tab.
    /// </summary>
    public const string Tab_Dongfu_Main = "Tab_Dongfu_Main";
    public const string Tab_Player_Info = "Tab_Player_Info";
    public const string Tab_Player_Talent = "Tab_Player_Talent";
    public const string Tab_Player_Title = "Tab_Player_Title";
    public const string Tab_Player_Mount = "Tab_Player_Mount";
    public const string Tab_Pet_Cage = "Tab_Pet_Cage";
    public const string Tab_Pet_Attribute = "Tab_Pet_Attribute";
    public const string Tab_Pet_Equipment = "Tab_Pet_Equipment";
    public const string Tab_Pet_Skill = "Tab_Pet_Skill";
    public const string Tab_Pet_Trick = "Tab_Pet_Trick";
    public const string Tab_Pet_Team = "Tab_Pet_Team";
    public const string Tab_Packet_All = "Tab_Packet_All";
    public const string Tab_Mail_Friend = "Tab_Mail_Friend";
    public const string Tab_Mail_All = "Tab_Mail_All";
    public const string Tab_Mail_System = "Tab_Mail_System";
    public const string Tab_Mail_Search = "Tab_Mail_Search";
    public const string Tab_Guild_QQ = "Tab_Guild_QQ";
    public const string Tab_Guild_Info = "Tab_Guild_Info";
    public const string Tab_Guild_Member = "Tab_Guild_Member";
    public const string Tab_Guild_Approval = "Tab_Guild_Approval";
    public const string Tab_Guild_Rank = "Tab_Guild_Rank";
    public const string Tab_Guild_Diplomacy = "Tab_Guild_Diplomacy";
    public const string Tab_Sys_Sound = "Tab_Sys_Sound";
    public const string Tab_Sys_Other = "Tab_Sys_Other";
    public const string Tab_Sys_Tips = "Tab_Sys_Tips";
    public const string Tab_Sys_Account = "Tab_Sys_Account";
    public const string Tab_Sys_Display = "Tab_Sys_Display";
    /// <summary>
    /// Begins like a function's key, but has no row in TabItem's table, so GetNameByType gives ""
    /// for it.
    /// </summary>
    public const string Fun_Intensify_Pet_Jianding = "Fun_Intensify_Pet_Jianding";
    public const string Fun_Intensify_Pet_Shengxing = "Fun_Intensify_Pet_Shengxing";
    public const string Fun_Intensify_Pet_Xilian = "Fun_Intensify_Pet_Xilian";
    public const string Fun_Intensify_Pet_Xiangqian = "Fun_Intensify_Pet_Xiangqian";
    public const string Fun_Intensify_Pet_Hecheng = "Fun_Intensify_Pet_Hecheng";
    public const string Fun_Intensify_Pet_Fenjie = "Fun_Intensify_Pet_Fenjie";
    public const string Fun_Intensify_Pet_MargeStar = "Fun_Intensify_Pet_MargeStar";

    /// <summary>The functions that have a button, in their order; the hub has one of its own.</summary>
    static IEnumerable<string> OpenFunctions()
    {
        // FUN_DONGFU is left out because Init adds it through AddSeparateItem; yielding it here
        // would add it a second time. With no condition met the result is player, packet and sys;
        // with all met, seven keys.
        yield return FUN_PLAYER;
        if (FunctionPermissionConst.intensify(false))
            yield return FUN_INTENSIFY;
        if (FunctionPermissionConst.pet())
            yield return FUN_PET;
        yield return FUN_PACKET;
        if (FunctionPermissionConst.social())
            yield return FUN_SOCIAL;
        if (PlayerModel.Instance.hasGuild())
            yield return FUN_GUILD;
        yield return FUN_SYS;
    }
}
