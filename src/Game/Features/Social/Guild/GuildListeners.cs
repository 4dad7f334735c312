/*
 * Turns the server's guild pushes into calls on the models, with one listener class for each kind
 * of record. Most of them hand the record straight to GuildModel, which decides there whether it
 * concerns the guild the player has loaded. The classes with a body of their own have to choose
 * first: between joining and hearing of a new member, between useful and idle grade records, or
 * between the parts of a title change.
 */
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Social;

/// <summary>The guild's name, level, funds or notice have changed.</summary>
sealed class GuildBaseDtoListener() : PushAction<GuildBaseDto>(static record => GuildModel.Instance.upDateMyGuildInfo(record));

/// <summary>Somebody has joined a guild, perhaps the player himself.</summary>
sealed class GuildAddPlayerNotifyListener : PushListener<GuildAddPlayerNotify>
{
    protected override void process(GuildAddPlayerNotify record)
    {
        var player = PlayerModel.Instance;
        // A player with a guild hears of another member, and addPlayer checks the guild's id. A
        // player without one cares only for a record that carries his own id, since that one takes
        // him in.
        if (player.hasGuild())
            GuildModel.Instance.addPlayer(record);
        else if (record.newPlayerDto?.playerId == player.GetPlayerId())
        {
            // The name comes with the record.
            player.setGuildIdAndName(record.guildId, "");
            // The id has to be stored before this call, which returns at once without a guild and
            // asks for the guild by that id. Join later puts in the name from the reply. Despite
            // its callback the request goes through the Inquiry, because the player did not ask
            // for it himself.
            GuildModel.Instance.upDateGuildInfo(static guild => GuildModel.TellJoined(guild.guildName), isWaitedFor: false);
            GuildBattleModel.Instance.upDateGuildBattleInfo();
        }
    }
}

sealed class GuildRemovePlayerNotifyListener() : PushAction<GuildRemovePlayerNotify>(static record => GuildModel.Instance.removePlayer(record));

sealed class GuildPlayerPositionUpNotifyListener() : PushAction<GuildPlayerPositionUpNotify>(static record =>
    GuildModel.Instance.upDatePlayerPosition(record));

sealed class GuildPlayerContributionNotifyListener() : PushAction<GuildPlayerContributionNotify>(static record =>
    GuildModel.Instance.upDateContribution(record));

/// <summary>Somebody wants to join the player's guild.</summary>
sealed class GuildApprovalPlayerDtoListener() : PushAction<GuildApprovalPlayerDto>(static record => GuildModel.Instance.addApprovalPlayer(record));

/// <summary>The guild has reached a level.</summary>
sealed class GuildUpGradeListener : PushListener<GuildUpGrade>
{
    protected override void process(GuildUpGrade record)
    {
        SocialNews.Current.TellGuildSaid(record.channelMsg);
        GuildModel.Instance.handleGuildUpGrade(record);
    }
}

/// <summary>A member has reached a level.</summary>
sealed class GuildMemberGradeListener : PushListener<PlayerExpNotify>
{
    protected override void process(PlayerExpNotify record)
    {
        // Drops the player's own record when his grade has stayed the same, such as 30 after 30.
        // Records of other players pass in either case.
        if (record.grade != record.oldGrade || record.playerId != PlayerModel.Instance.GetPlayerId())
            GuildModel.Instance.UpDatePlayerGrade(record);
    }
}

sealed class PlayerLogonNotifyListener() : PushAction<PlayerLogonNotify>(static record => GuildModel.Instance.playerLogon(record));

sealed class PlayerLogoutNotifyListener() : PushAction<PlayerLogoutNotify>(static record => GuildModel.Instance.playerLogout(record));

/// <summary>A player has won, changed or lost a rank in his guild, which is a title.</summary>
sealed class PlayerGuildTitleNotifyListener : PushListener<GuildTitleNofity>
{
    protected override void process(GuildTitleNofity record)
    {
        var player = PlayerModel.Instance;
        if (record.otType == TitleNotify.TitleNotifyOpType_Add && record.playerId == player.GetPlayerId() && record.title?.name is not null)
            TipManager.AddNews(I18nMessagesManager.gettext("获得新称号：【") + AppUtils.GuildTitle(record.guildName, I18nMessagesManager.gettext(record.playerPosition?.name))
                + I18nMessagesManager.gettext("】"));
        // Stands before the return below, so that guild and position in the scene are renewed even
        // by a record that brings no title.
        player.ChangeInScene(record.playerId, shown =>
        {
            shown.guildId = record.guildId;
            shown.guildName = record.guildName;
            shown.position = record.position;
            shown.playerPosition = record.playerPosition;
        });
        // Without a title there is only something to do when one is taken away.
        if (record.title is null && record.otType != TitleNotify.TitleNotifyOpType_Remove)
            return;
        player.UpdatePlayerTitle(record.playerId, record.title, record.otType);
        player.ChangeTitleDelegate(record.playerId, record.title, record.otType);
    }
}
