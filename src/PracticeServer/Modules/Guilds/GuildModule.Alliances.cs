/*
 * Lets guilds ask each other for an alliance, answer and part again. A request lies in
 * approvalAlliances of the guild that is asked, while an alliance is kept twice, once in the
 * alliances of each side. The players' commands get their guild from Allowed, check the records
 * and hand over to AskForAlliance, Unite, TakeOff and Part, which change the lists and tell the
 * members. Those four look at no rights, so whoever calls them must have settled that before.
 */
namespace PracticeServer.Modules;

/// <content>Alliances between guilds.</content>
sealed partial class GuildModule
{
    public void ally(Player player, string guildId)
    {
        var (guild, other) = (Allowed(player, static rights => rights.ally), Find(guildId));
        if (guild == other || guild.Record.alliances.Exists(known => known.guildId == guildId))
            throw new Refusal("你们已经是同盟了");
        // The request waits in the other guild's record, so that is where a second one is noticed.
        if (other.Record.approvalAlliances.Exists(asking => asking.guildId == guild.Id))
            throw new Refusal("已经申请过了，请耐心等待");
        AskForAlliance(guild, other);
    }

    public void approvalAlliance(Player player, bool accept, string guildId)
    {
        var (guild, other) = (Allowed(player, static rights => rights.ally), Find(guildId));
        if (!guild.Record.approvalAlliances.Exists(asking => asking.guildId == guildId))
            throw new Refusal("该申请已经失效");
        if (accept)
        {
            // Comes before the request is taken off: when Unite refuses because one side has no
            // room, the request stays and can be accepted later.
            Unite(guild, other);
            // Both may have asked.
            TakeOff(other, guild.Id);
        }
        TakeOff(guild, guildId);
    }

    public void dismissAlliance(Player player, string guildId)
    {
        var guild = Allowed(player, static rights => rights.ally);
        if (!guild.Record.alliances.Exists(known => known.guildId == guildId))
            throw new Refusal("你们不是同盟");
        Part(guild, Find(guildId));
    }

    public void AskForAlliance(Guild guild, Guild other)
    {
        other.Record.approvalAlliances.Add(guild.Short);
        Tell(other, new AllyNotify { guild = guild.Short }, static rights => rights.ally);
    }

    public void Unite(Guild one, Guild other)
    {
        var most = Tables.Setting(QVStaticConfigs.MAX_ALLIANCES);
        // Both sides are checked before either list changes, so a refusal never leaves an alliance
        // that only one guild knows of.
        if (one.Record.alliances.Count >= most || other.Record.alliances.Count >= most)
            throw new Refusal("同盟数量已达上限");
        one.Record.alliances.Add(other.Short);
        other.Record.alliances.Add(one.Short);
        Tell(one, new AddAllianceNotify { guild = other.Short });
        Tell(other, new AddAllianceNotify { guild = one.Short });
    }

    /// <summary>A guild's request is settled; all who could have answered it hear so.</summary>
    void TakeOff(Guild guild, string asking)
    {
        if (guild.Record.approvalAlliances.RemoveAll(request => request.guildId == asking) > 0)
            Tell(guild, new AllyRemoveNotify { guildId = asking }, static rights => rights.ally);
    }

    void Part(Guild one, Guild other)
    {
        // Both halves have to go, since each guild reads only its own list to learn who its
        // friends are.
        one.Record.alliances.RemoveAll(ally => ally.guildId == other.Id);
        other.Record.alliances.RemoveAll(ally => ally.guildId == one.Id);
        Tell(one, new DismissAllianceNotify { guildId = other.Id });
        Tell(other, new DismissAllianceNotify { guildId = one.Id });
    }
}
