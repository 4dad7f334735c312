using Game.App;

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
        Surroundings.Current.OwnGuildMember = static () => GuildModel.Instance.getSelf();
        Surroundings.Current.InviteToGuild = static playerId => GuildModel.Instance.Invite(playerId);
        WorldHold.Current.IsHeroBound = static () => GuildBattleRightController.Shown is { IsActing: true };
        Surroundings.Current.InviteFriend = static name => FriendModel.Instance.inviteByNickname(name);
        Neighbours.Current.FriendRenamed += static (playerId, name) =>
        {
            FriendModel.Instance.ChangeFriendsNameInLocal(playerId, name);
            GuildModel.Instance.UpdatePlayerName(playerId, name);
        };
        WorldManager.Instance.Began += static () =>
        {
            FriendModel.Instance.SetUp();
            GuildBattleModel.Instance.SetUpGuildBattleInfo();
        };
    }

    public void PlayerEnters() => GuildModel.Instance.upDateGuildInfo(null);
}
