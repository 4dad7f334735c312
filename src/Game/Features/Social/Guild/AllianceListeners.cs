/*
 * Passes alliance news pushed by the server on to GuildModel, which holds the guild's allies and
 * the guilds that ask to be one. Nothing is drawn here.
 */
using Game.Net;

namespace Game.Features.Social;

/// <summary>Another guild asks for an alliance.</summary>
sealed class AllyNotifyListener : PushListener<AllyNotify>
{
    protected override void process(AllyNotify record)
    {
        TipManager.AddNews(I18nMessagesManager.gettext("您有结盟申请"));
        GuildModel.Instance.TellAllyWaits();
        // A record without a guild still brings the news and TellAllyWaits, but puts no request on
        // the list.
        if (record.guild is { } guild)
            GuildModel.Instance.addApprovalAlliance(guild);
    }
}

/// <summary>It no longer does.</summary>
sealed class AllyRemoveNotifyListener() : PushAction<AllyRemoveNotify>(static record => GuildModel.Instance.remvoeApprovalAlliance(record.guildId));

sealed class AddAllianceNotifyListener : PushListener<AddAllianceNotify>
{
    protected override void process(AddAllianceNotify record)
    {
        // Without a guild in the record there is nothing to add, so the record is passed over.
        if (record.guild is { } guild)
            GuildModel.Instance.addAlliance(guild);
    }
}

sealed class DismissAllianceNotifyListener() : PushAction<DismissAllianceNotify>(static record =>
    GuildModel.Instance.dismissAlliance(record.guildId));
