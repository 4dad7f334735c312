using Game.Model;
using Game.Net;
using Game.UI;
using Game.World;

namespace Game.Features.Social;

/// <summary>Friends, letters and guilds.</summary>
sealed class SocialFeature : IFeature
{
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

    public void GameStarts()
    {
        var functions = NpcFunctions.Current;
        functions.Add(NpcFunction.NpcFunctionType_Guild, static _ => OpenGuild());
        functions.Add(NpcFunction.NpcFunctionType_GuildRank, static _ => ProxyGuildModule.OpenRank());
        functions.Add(NpcFunction.NpcFunctionType_HolyTree, static _ => ProxyGuildModule.OpenTree(), insteadOfTalk: true);
        UIManager.Instance.RoomNeeded += ProxyGuildModule.CloseAll;
        UIManager.Instance.RoomNeeded += ProxyFriendInfoModuel.ClosePresent;
        UIManager.Instance.RoomNeeded += ProxyFriendInfoModuel.Close;
        WorldManager.Instance.GuildPostReached += OpenPost;
    }

    public void PlayerEnters()
    {
        PlayerModel.Instance.OnPlayerChangeName += static (playerId, name) =>
        {
            FriendModel.Instance.ChangeFriendsNameInLocal(playerId, name);
            GuildModel.Instance.UpdatePlayerName(playerId, name);
        };
        PlayerModel.Instance.GuildChangedMeanwhile += GuildModel.Instance.CatchUp;
    }

    public void Load()
    {
        FriendModel.Instance.SetUp();
        GuildModel.Instance.upDateGuildInfo(null);
    }

    public void LoadNews() => GuildBattleModel.Instance.SetUpGuildBattleInfo();

    /// <summary>Members go home, others are shown how to found a guild.</summary>
    static void OpenGuild()
    {
        if (PlayerModel.Instance.hasGuild() && GuildModel.Instance.getMyGuildInfo() is { } guild)
            WorldManager.Instance.Enter(guild.guildSceneId, -1, false);
        else
            ProxyGuildModule.Open();
    }

    static void OpenPost(NpcStateDto post)
    {
        if (post is ResourceNpcStateDto ore)
            ProxyGuildModule.OpenGuildBattleResourceCollectOpt(ore);
        else if (post is GateNpcStateDto gate)
            ProxyGuildModule.OpenGuildBattleGateOpt(gate);
    }
}
