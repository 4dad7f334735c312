/*
 * Connects friends, mail and guilds to the rest of the game. Listeners and Tabs hand over message
 * listeners and tab descriptions, GameStarts and PlayerEnters attach callbacks to NPC functions,
 * the world, the interface and the player, and Load and LoadNews set up the models. The class
 * holds no state of its own: its callbacks go to the models or open windows through
 * ProxyGuildModule. An NPC's guild function, for instance, ends in OpenGuild, which enters the
 * guild's scene or opens the guild window.
 */
using Game.Features.MainWindow;
using Game.Model;
using Game.Net;
using Game.UI;
using Game.World;
using static Game.Features.MainWindow.UITabViewController;

namespace Game.Features.Social;

/// <summary>Friends, letters and guilds.</summary>
sealed class SocialFeature : IFeature, IMainTabs
{
    /// <summary>
    /// Builds new listener objects at each read, so a caller that later needs the same ones has to
    /// keep the list.
    /// </summary>
    public IEnumerable<BaseDtoListener> Listeners =>
    [
        new FriendAddListener(),
        new FriendRemoveNotifyListener(),
        new DonateFlowerNotifyListener(),
        new MailNotifyListener(),
        new GuildBaseDtoListener(),
        new GuildAddPlayerNotifyListener(),
        new GuildRemovePlayerNotifyListener(),
        new GuildPlayerPositionUpNotifyListener(),
        new GuildPlayerContributionNotifyListener(),
        new GuildApprovalPlayerDtoListener(),
        new GuildUpGradeListener(),
        new GuildInvitaDtoListener(),
        new GuildInvitaResultDtoListener(),
        new GuildMemberGradeListener(),
        new PlayerLogonNotifyListener(),
        new PlayerLogoutNotifyListener(),
        new PlayerGuildTitleNotifyListener(),
        new AllyNotifyListener(),
        new AllyRemoveNotifyListener(),
        new AddAllianceNotifyListener(),
        new DismissAllianceNotifyListener(),
        new GuildBattleForecastListener(),
        new GuildBattleEnterNotifyListener(),
        new GuildBattleBeginNotifyListener(),
        new GuildBattleEndNotifyListener(),
        new GuildBattleCleanNotifyListener(),
        new ResourcePointUpdateNotifyListener(),
        new PlayerCollectResultNotifyListener(),
        new QueueInNotifyListener(),
        new QueueOutNotifyListener(),
        new PlayerGuildBattleInfoDtoListener(),
    ];

    /// <summary>
    /// Built anew at each read as well. The approval tab's condition is a lambda, so the player's
    /// position is looked up whenever it is called; it gives false when getSelf or the position is
    /// null, or isApproval is not 1.
    /// </summary>
    public IEnumerable<MainTab> Tabs =>
    [
        new(FUN_SOCIAL, Tab_Mail_Friend, "好友", "TabMailContent/FriendContentPanePrefab", FunctionPermissionConst.friend),
        new(FUN_SOCIAL, Tab_Mail_All, "信件", "TabMailContent/MailContentPanePrefab"),
        new(FUN_SOCIAL, Tab_Mail_System, "系统", "TabMailContent/MailSystemContentPanePrefab"),
        new(FUN_SOCIAL, Tab_Mail_Search, "查找", "TabMailContent/FriendSearchContentPanePrefab", FunctionPermissionConst.friendSearch),
        new(FUN_SOCIAL, Tab_Guild_QQ, "QQ群", "TabGuildContent/GuildQQContentPanePrefab"),
        new(FUN_GUILD, Tab_Guild_Info, "帮会信息", "TabGuildContent/GuildInfoPanel"),
        new(FUN_GUILD, Tab_Guild_Member, "帮会成员", "TabGuildContent/GuildMemberPanel"),
        new(FUN_GUILD, Tab_Guild_Approval, "审批列表", "TabGuildContent/GuildApprovalPanel", static () => GuildModel.Instance.getSelf()?.playerPosition is { isApproval: 1 }),
        new(FUN_GUILD, Tab_Guild_Rank, "帮会排行", "TabGuildContent/GuildRankPanel"),
        new(FUN_GUILD, Tab_Guild_Diplomacy, "帮会外交", "TabGuildContent/GuildDiplomacyPanel"),
    ];

    /// <summary>
    /// The static lambdas look up their singletons when they run, whereas the events are attached
    /// to the WorldManager and UIManager instances that are present now.
    /// </summary>
    public void GameStarts()
    {
        var functions = NpcFunctions.Current;
        functions.Add(NpcFunction.NpcFunctionType_Guild, static _ => OpenGuild());
        functions.Add(NpcFunction.NpcFunctionType_GuildRank, static _ => ProxyGuildModule.OpenRank());
        functions.Add(NpcFunction.NpcFunctionType_HolyTree, static _ => ProxyGuildModule.OpenTree(), insteadOfTalk: true);
        WorldManager.Instance.GuildPostReached += OpenPost;
        UIManager.Instance.WorldReturned += static _ => GuildInvitations.Current.AskAgain();
        WorldManager.Instance.Arrived += static (_, _) => GuildInvitations.Current.AskAgain();
    }

    public void PlayerEnters()
    {
        // One rename goes to three models, each looked up at the moment of the event.
        PlayerModel.Instance.OnPlayerChangeName += static (playerId, name) =>
        {
            FriendModel.Instance.ChangeFriendsNameInLocal(playerId, name);
            GuildModel.Instance.UpdatePlayerName(playerId, name);
            MailModel.Instance.ChangeName(playerId, name);
        };
        // A method group binds the GuildModel instance of this moment, unlike the lambda above. If
        // Instance gave another object later, this handler would still call the first one.
        PlayerModel.Instance.GuildChangedMeanwhile += GuildModel.Instance.CatchUp;
    }

    /// <summary>
    /// Guild battle data is not part of this; LoadNews sets it up.
    /// </summary>
    public void Load()
    {
        FriendModel.Instance.SetUp();
        GuildModel.Instance.upDateGuildInfo(null);
    }

    public void LoadNews() => GuildBattleModel.Instance.SetUpGuildBattleInfo();

    /// <summary>Members go home, others are shown how to found a guild.</summary>
    static void OpenGuild()
    {
        // Both are needed, as the scene's id comes from the guild info: a member whose info is
        // null gets the window, like a player without a guild.
        if (PlayerModel.Instance.hasGuild() && GuildModel.Instance.getMyGuildInfo() is { } guild)
            WorldManager.Instance.Enter(guild.guildSceneId, -1, false);
        else
            ProxyGuildModule.Open();
    }

    /// <summary>
    /// Goes by the run-time type of the post: a resource opens the collecting options, a gate the
    /// gate options, and other kinds do nothing.
    /// </summary>
    static void OpenPost(NpcStateDto post)
    {
        if (post is ResourceNpcStateDto ore)
            ProxyGuildModule.OpenGuildBattleResourceCollectOpt(ore);
        else if (post is GateNpcStateDto gate)
            ProxyGuildModule.OpenGuildBattleGateOpt(gate);
    }
}
