using Game.Features.Players;
using Game.Features.Social;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.MainWindow;

/// <content>The functions of the window, their tabs, and what the player must have reached for each.</content>
public sealed partial class UITabViewController
{
    public const string FUN_DONGFU = "Fun_DongFu";
    public const string FUN_PLAYER = "Fun_Player";
    public const string FUN_INTENSIFY = "Fun_Intensify";
    public const string FUN_PET = "Fun_Pet";
    public const string FUN_PACKET = "Fun_Packet";
    public const string FUN_SOCIAL = "Fun_Social";
    public const string FUN_GUILD = "Fun_Guild";
    public const string FUN_SYS = "Fun_Sys";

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
    public const string Fun_Intensify_Pet_Jianding = "Fun_Intensify_Pet_Jianding";
    public const string Fun_Intensify_Pet_Shengxing = "Fun_Intensify_Pet_Shengxing";
    public const string Fun_Intensify_Pet_Xilian = "Fun_Intensify_Pet_Xilian";
    public const string Fun_Intensify_Pet_Xiangqian = "Fun_Intensify_Pet_Xiangqian";
    public const string Fun_Intensify_Pet_Hecheng = "Fun_Intensify_Pet_Hecheng";
    public const string Fun_Intensify_Pet_Fenjie = "Fun_Intensify_Pet_Fenjie";
    public const string Fun_Intensify_Pet_MargeStar = "Fun_Intensify_Pet_MargeStar";

    /// <summary>The tabs of goods in the backpack, among those of all windows.</summary>
    const int PacketTabs = 1;

    static readonly TabInfo[] FixedTabs =
    [
        new(Tab_Dongfu_Main, "洞府", "TabDongfuContent/DongfuContainer"),
        new(Tab_Player_Info, "信息", "TabPlayerContent/PlayerInfoContentPane"),
        new(Tab_Player_Talent, "天赋", "TabPlayerContent/TalentUI/TalentContainer"),
        new(Tab_Player_Title, "称号", "TabPlayerContent/PlayerTitleContentPane"),
        new(Tab_Player_Mount, "坐骑", "TabPlayerContent/PlayerPetMountContentPane"),
        new(Tab_Pet_Cage, "妖笼", "TabPetContent/PetCageNavigatorContentPane"),
        new(Tab_Pet_Attribute, "属性", "TabPetContent/PetPropertyNavigatorContentPane"),
        new(Tab_Pet_Equipment, "装备", "TabPetContent/PetEquipment/PetEquipmentInfoContent"),
        new(Tab_Pet_Skill, "技能", "TabPetContent/PetSkillContent/PetSkillInfo"),
        new(Tab_Pet_Trick, "特技", "TabPetContent/PetTrickContent"),
        new(Tab_Pet_Team, "阵型", "TabPetContent/PetLineUpInfo/PetLineUpInfoPanel"),
        new(Tab_Mail_Friend, "好友", "TabMailContent/FriendContentPanePrefab"),
        new(Tab_Mail_All, "信件", "TabMailContent/MailContentPanePrefab"),
        new(Tab_Mail_System, "系统", "TabMailContent/MailSystemContentPanePrefab"),
        new(Tab_Mail_Search, "查找", "TabMailContent/FriendSearchContentPanePrefab"),
        new(Tab_Guild_QQ, "QQ群", "TabGuildContent/GuildQQContentPanePrefab"),
        new(Tab_Guild_Info, "帮会信息", "TabGuildContent/GuildInfoPanel"),
        new(Tab_Guild_Member, "帮会成员", "TabGuildContent/GuildMemberPanel"),
        new(Tab_Guild_Approval, "审批列表", "TabGuildContent/GuildApprovalPanel"),
        new(Tab_Guild_Rank, "帮会排行", "TabGuildContent/GuildRankPanel"),
        new(Tab_Guild_Diplomacy, "帮会外交", "TabGuildContent/GuildDiplomacyPanel"),
        new(Tab_Sys_Sound, "声效", "TabSysContent/SystemSetSoundContentPanePrefab"),
        new(Tab_Sys_Other, "其他", "TabSysContent/SystemSetOtherContentPanePrefab"),
        new(Tab_Sys_Tips, "提示", "TabSysContent/SystemTipsContentPanePrefab"),
        new(Tab_Sys_Account, "管理", "TabSysContent/SystemAccountContentPanePrefab"),
        new(Tab_Sys_Display, "画质", "TabSysContent/SystemSetDisplayContentPanePrefab"),
        new(Fun_Intensify_Pet_Jianding, "鉴定", "TabIntensifyContent/DetermineContainer"),
        new(Fun_Intensify_Pet_Shengxing, "升星", "TabIntensifyContent/RisingStarContainer"),
        new(Fun_Intensify_Pet_Xilian, "洗炼", "TabIntensifyContent/BaptizeContainer"),
        new(Fun_Intensify_Pet_Xiangqian, "镶嵌", "TabIntensifyContent/EmbedContainer"),
        new(Fun_Intensify_Pet_Hecheng, "合成", "TabIntensifyContent/BlendContainer"),
        new(Fun_Intensify_Pet_Fenjie, "分解", "TabIntensifyContent/DecomposeContainer"),
        new(Fun_Intensify_Pet_MargeStar, "融星", "TabIntensifyContent/MergeStarContainer"),
    ];

    /// <param name="name">The key of its translation; what the server names is shown as it is.</param>
    /// <param name="prefabPath">Of its pane, below the folder of all panes.</param>
    readonly record struct TabInfo(string type, string name, string prefabPath);

    /// <summary>The tabs of the forge that are open, with the files of their panes, for other windows that offer them.</summary>
    internal static IEnumerable<(string Type, string Name, string Path)> ForgingTabs() =>
        TabsOf(FUN_INTENSIFY).Select(static type => Array.Find(FixedTabs, tab => tab.type == type)).Select(static tab => (tab.type, tab.name, PaneFolder + tab.prefabPath));

    static List<Tab> PacketRows =>
        [.. (DataCache.getArrayByClsWithoutSort<Tab>() ?? []).Where(static row => row.type == PacketTabs).OrderBy(static row => row.order)];

    /// <summary>Talents are there once the player has reached the last of their levels.</summary>
    public static bool CanShowTalentTab() =>
        FunctionPermissionConst.talent()
        && DataCache.getDicByCls<Talent>() is { } talents
        && PlayerModel.Instance.GetPlayerGrade() >= talents.Values.Select(static talent => talent.playerGarde).DefaultIfEmpty().Max();

    /// <summary>The functions that have a button, in their order; the hub has one of its own.</summary>
    static IEnumerable<string> OpenFunctions()
    {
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

    /// <summary>The tabs that a function offers now.</summary>
    static IEnumerable<string> TabsOf(string function) => function switch
    {
        FUN_DONGFU => [Tab_Dongfu_Main],
        FUN_PLAYER => Open(
            (Tab_Player_Info, true),
            (Tab_Player_Talent, CanShowTalentTab()),
            (Tab_Player_Title, FunctionPermissionConst.playerTitle()),
            (Tab_Player_Mount, FunctionPermissionConst.playerMount(false))),
        FUN_INTENSIFY => Open(
            (Fun_Intensify_Pet_Jianding, FunctionPermissionConst.intensify_determine()),
            (Fun_Intensify_Pet_Shengxing, FunctionPermissionConst.intensify_risingStar()),
            (Fun_Intensify_Pet_Xilian, FunctionPermissionConst.intensify_baptize()),
            (Fun_Intensify_Pet_Xiangqian, FunctionPermissionConst.intensify_embed()),
            (Fun_Intensify_Pet_Hecheng, FunctionPermissionConst.intensify_blend()),
            (Fun_Intensify_Pet_Fenjie, FunctionPermissionConst.intensify_decompose()),
            (Fun_Intensify_Pet_MargeStar, FunctionPermissionConst.mergeStar())),
        FUN_PET => Open(
            (Tab_Pet_Cage, true),
            (Tab_Pet_Attribute, true),
            (Tab_Pet_Equipment, FunctionPermissionConst.petEquipment()),
            (Tab_Pet_Skill, FunctionPermissionConst.petSkill()),
            (Tab_Pet_Trick, FunctionPermissionConst.petTrick()),
            (Tab_Pet_Team, FunctionPermissionConst.petTeam())),
        FUN_PACKET => PacketRows.Select(static row => row.key),
        FUN_SOCIAL => Open(
            (Tab_Mail_Friend, FunctionPermissionConst.friend()),
            (Tab_Mail_All, true),
            (Tab_Mail_System, true),
            (Tab_Mail_Search, FunctionPermissionConst.friendSearch()),
            (Tab_Guild_QQ, true)),
        FUN_GUILD => Open(
            (Tab_Guild_Info, true),
            (Tab_Guild_Member, true),
            (Tab_Guild_Approval, GuildModel.Instance.getSelf()?.playerPosition is { isApproval: 1 }),
            (Tab_Guild_Rank, true),
            (Tab_Guild_Diplomacy, true)),
        FUN_SYS => [Tab_Sys_Sound, Tab_Sys_Other, Tab_Sys_Tips, Tab_Sys_Account],
        _ => [],
    };

    /// <summary>What the tabs of a function show. The server may not have told it yet.</summary>
    static IEnumerable<Inquiry> NeedsOf(string function) => function switch
    {
        FUN_PLAYER => [UITalentManger.Instance.Inquiry, IllustrationModel.Instance.Inquiry],
        FUN_INTENSIFY or FUN_PET => [PetCageModel.Instance.Inquiry, PacketModel.Instance.Inquiry],
        FUN_PACKET => [PacketModel.Instance.Inquiry],
        FUN_SOCIAL => [FriendModel.Instance.Inquiry],
        FUN_GUILD => [GuildModel.Instance.Inquiry],
        _ => [],
    };

    static IEnumerable<string> Open(params (string Tab, bool IsOpen)[] tabs) => tabs.Where(static tab => tab.IsOpen).Select(static tab => tab.Tab);

    /// <summary>The tab with which a function opens: its first one, but in the backpack the one that the server says.</summary>
    static string DefaultTabOf(string function, IReadOnlyList<string> offered) =>
        function == FUN_PACKET ? PacketRows.FindLast(static row => row.order == 1)?.key ?? "" : offered.FirstOrDefault() ?? "";
}
