/*
 * Fills delegates and events of Surroundings, WorldHold, Neighbours and WorldNeighbours with
 * lambdas that look up the friend and guild models only when they are called, so that the users of
 * those hooks need not name the models.
 */
using Game.App;

namespace Game.Features.Social;

/// <summary>Does what other areas ask of friends, mail and guilds.</summary>
static class SocialHooks
{
    /// <summary>Called once, when the game starts.</summary>
    public static void HookIn()
    {
        Surroundings.Current.OwnGuildMember = static () => GuildModel.Instance.getSelf();
        Surroundings.Current.InviteToGuild = static playerId => GuildModel.Instance.Invite(playerId);
        // Gives false when Shown is null too, as the pattern then doesn't match.
        WorldHold.Current.IsHeroBound = static () => GuildBattleRightController.Shown is { IsActing: true };
        Surroundings.Current.InviteFriend = static name => FriendModel.Instance.inviteByNickname(name);
        Neighbours.Current.FriendRenamed += static (playerId, name) =>
        {
            FriendModel.Instance.ChangeFriendsNameInLocal(playerId, name);
            GuildModel.Instance.UpdatePlayerName(playerId, name);
        };
        WorldNeighbours.Current.WorldBegan += static () =>
        {
            FriendModel.Instance.SetUp();
            GuildBattleModel.Instance.SetUpGuildBattleInfo();
        };
    }
}
