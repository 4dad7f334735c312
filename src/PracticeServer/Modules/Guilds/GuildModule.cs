/*
 * Keeps the list of guilds and moves players into them by founding, application or invitation.
 * Membership is recorded twice, as the guild id in the player's record and as an entry in the
 * guild's players, and Join writes both. Found also goes through Join, as does an accepted
 * invitation, while Ask only queues an application. Actions that need a right pass through
 * Allowed, and news reaches members through Tell. Restored repairs the list when players are no
 * longer known.
 */
namespace PracticeServer.Modules;

/// <summary>Guilds: who belongs to which, and how one comes into them.</summary>
sealed partial class GuildModule : Module
{
    /// <summary>Who leaves a guild of his own will has to wait so long before he can join another one. He may still found one.</summary>
    static readonly TimeSpan Rest = TimeSpan.FromHours(24);

    /// <summary>
    /// Rank sorts this list in place, so an index into it does not stay valid; look guilds up by
    /// id.
    /// </summary>
    [Kept] readonly List<Guild> _guilds = [];

    /// <summary>No guild ever gets the id of one that is gone.</summary>
    [Kept] int _lastGuild = 9000;

    /// <summary>
    /// Hangs on the player and not on the guild's entry for him, so it does not depend on which
    /// guild he is in.
    /// </summary>
    sealed class Membership
    {
        /// <summary>How often the player has watered the tree, on which of its days.</summary>
        public (int Count, DateOnly Day) Watered;

        /// <summary>The fruit that he has yet to pick.</summary>
        public int Fruit;

        /// <summary>What is left of his merit while he has no guild.</summary>
        public long Merit;

        /// <summary>When he left a guild of his own will.</summary>
        public DateTimeOffset? Left;
    }

    /// <summary>The guilds into which a player is invited, by who invites him.</summary>
    [Passing]
    sealed class Invitations
    {
        /// <summary>
        /// Keyed by the inviter's id, so a second invitation from the same player replaces his
        /// first.
        /// </summary>
        public Dictionary<string, Guild> By { get; } = [];
    }

    internal IReadOnlyList<Guild> Guilds => _guilds;

    /// <summary>
    /// Null also when the stored id matches no guild in the list, so a player whose guild was
    /// removed counts as having none.
    /// </summary>
    public Guild? GuildOf(Player player) => _guilds.Find(guild => guild.Id == player.Record.guildId);

    /// <summary>The player among the members of his guild.</summary>
    public GuildPlayerDto? EntryOf(Player player) => GuildOf(player)?.Member(player.Id);

    /// <summary>
    /// Pages count from 1. With 21 guilds and a page size of 10 there are (21 + 9) / 10 = 3 pages,
    /// and page 3 skips 20 and shows one. A page beyond the last has an empty list.
    /// </summary>
    public GuildListDto getAllGuild(Player player, int pageIndex, int pageSize)
    {
        if (pageIndex < 1 || pageSize < 1)
            throw new Refusal("请求参数错误");
        // Grades and assets may have changed since the last sort, so order and rank are renewed
        // before the page is cut.
        Rank();
        return new GuildListDto
        {
            list = [.. _guilds.Skip((pageIndex - 1) * pageSize).Take(pageSize).Select(static guild => guild.Record)],
            total = _guilds.Count,
            pageCount = (_guilds.Count + pageSize - 1) / pageSize,
            pageSize = pageSize,
            pageIndex = pageIndex,
            offset = (pageIndex - 1) * pageSize,
        };
    }

    /// <summary>
    /// Member entries hold copies of player data, so they are refreshed from the players' records
    /// before the guild is handed out.
    /// </summary>
    public GuildDto getGuildById(Player player, string guildId)
    {
        var guild = Find(guildId);
        Rank();
        foreach (var entry in guild.Record.players)
            Update(entry, Server.WithId(entry.playerId));
        // They have grown, too.
        foreach (var other in guild.Record.alliances.Concat(guild.Record.approvalAlliances))
            other.grade = _guilds.Find(known => known.Id == other.guildId)?.Record.grade ?? other.grade;
        return guild.Record;
    }

    public GuildDto createNewGuild(Player player, string guildName)
    {
        if (GuildOf(player) is not null)
            throw new Refusal("您已经有帮会了");
        if (player.Record.grade < Tables.Setting(QVStaticConfigs.GUILD_CREATE_PLAYER_GRADE))
            throw new Refusal($"创建帮会需要{Tables.Setting(QVStaticConfigs.GUILD_CREATE_PLAYER_GRADE)}级以上");
        if (_guilds.Exists(guild => guild.Record.guildName == guildName))
            throw new Refusal("这个帮会名字已经有人用了");
        // Payment follows all the checks above, so a refused founder has lost no silver.
        Purse.Pay(Server, player, QVVirtualItem.VirtualItemEnum_SLIVER, Tables.Setting(QVStaticConfigs.GUILD_CREATE_CONSUME_SLIVER), Trace.Shop);
        return Found(player, guildName).Record;
    }

    /// <summary>
    /// Only places the application in the guild's queue; the player's own record stays as it is
    /// until somebody calls Join.
    /// </summary>
    public void applyJoin(Player player, string strGuildId)
    {
        var guild = Find(strGuildId);
        if (GuildOf(player) is not null)
            throw new Refusal("您已经有帮会了");
        if (player.Record.grade < Tables.Setting(QVStaticConfigs.GUILD_JOIN_PLAYER_GRADE))
            throw new Refusal($"加入帮会需要{Tables.Setting(QVStaticConfigs.GUILD_JOIN_PLAYER_GRADE)}级以上");
        if (IsResting(player))
            throw new Refusal("离开帮会24小时后才可再次加入帮会");
        // One open application for each guild; he may still apply to several guilds, and Join
        // clears them all.
        if (guild.Record.approvalPlayers.Exists(asking => asking.playerId == player.Id))
            throw new Refusal("您已经申请过了，请耐心等待");
        Ask(guild, player);
    }

    public void invite(Player player, string byInvitePlayerId)
    {
        var guild = Allowed(player, static rights => rights.isInvita);
        var invited = Server.WithId(byInvitePlayerId);
        if (GuildOf(invited) is not null)
            throw new Refusal("对方已经有帮会了");
        if (IsResting(invited))
            throw new Refusal("对方刚离开帮会，24小时后才可再次加入");
        // Invitations are refused for anybody who is offline, since the question is pushed to him
        // right away.
        if (!IsOnline(invited))
            throw new Refusal("对方不在线");
        // The guild itself is stored, so that the answer can be checked against the list of guilds
        // later.
        invited.Part(() => new Invitations()).By[player.Id] = guild;
        Server.Push(new GuildInvitaDto
        {
            invitaPlayerId = player.Id,
            invitaNickName = player.Record.nickname,
            beInvitaPlayerId = invited.Id,
            invitaGuildId = guild.Id,
            guildName = guild.Record.guildName,
        }, invited);
    }

    public void inviteCallBack(Player player, string invitePlayerId, bool isReceive)
    {
        // Remove takes the invitation out whatever the answer, so each can be answered once. The
        // second test catches a guild that has gone since the invitation.
        if (!player.Part(() => new Invitations()).By.Remove(invitePlayerId, out var guild) || !_guilds.Contains(guild))
            throw new Refusal("邀请已经失效");
        // Join comes before the push, so the inviter hears of an acceptance only after it has
        // succeeded.
        if (isReceive)
            Join(guild, player, GuildPosition.GuildPositionEnum_Masses);
        Server.Push(new GuildInvitaResultDto
        {
            invitaPlayerId = invitePlayerId,
            beInvitaPlayerId = player.Id,
            beInvitaNickName = player.Record.nickname,
            receive = isReceive,
            guildId = guild.Id,
            guildName = guild.Record.guildName,
        }, Server.WithId(invitePlayerId));
    }

    /// <summary>A member as a friend would see him.</summary>
    public FriendRelationDto getFriendRelation(Player player, string playerId) => Server.Module<FriendModule>().Relation(Server.WithId(playerId));

    public SceneDto corpsEnter(Player player) =>
        Server.Module<SceneModule>().enter(player, (GuildOf(player) ?? throw new Refusal("您当前没有加入帮会")).Record.guildSceneId);

    public SceneDto leaveGuildScene(Player player) =>
        Server.Module<SceneModule>().enter(player, Tables.Setting(QVStaticConfigs.LEAVE_GUILD_SCENE_ID));

    /// <summary>
    /// Checks neither grade, name nor price; createNewGuild does that before calling. The counter
    /// is raised before use, so from its initial value of 9000 the first id is 9001.
    /// </summary>
    public Guild Found(Player boss, string name)
    {
        var record = new GuildDto
        {
            guildId = (++_lastGuild).ToString(CultureInfo.InvariantCulture),
            guildName = name,
            grade = 1,
            capacity = Tables.Find<GuildUpGrade>(1)!.capacity,
            notice = "",
            bossId = boss.Id,
            bossNickName = boss.Record.nickname,
            guildSceneId = Tables.Setting(QVStaticConfigs.GUILD_SCENE_ID),
            players = [],
            approvalPlayers = [],
            alliances = [],
            approvalAlliances = [],
            applyAllianceIds = [],
        };
        var guild = new Guild { Record = record };
        // GuildOf searches this list, so the guild has to be in it before its boss can be found as
        // a member.
        _guilds.Add(guild);
        Join(guild, boss, GuildPosition.GuildPositionEnum_Boss);
        Rank();
        return guild;
    }

    /// <summary>Who waits for the player's answer to an invitation.</summary>
    public static List<string> InvitersOf(Player player) => [.. player.Part(() => new Invitations()).By.Keys];

    /// <summary>
    /// Does not look for an earlier application or a waiting period; applyJoin checks those first.
    /// Only members whose position has the approval right are told.
    /// </summary>
    public void Ask(Guild guild, Player player)
    {
        var asking = new GuildApprovalPlayerDto
        {
            playerId = player.Id,
            nickName = player.Record.nickname,
            grade = player.Record.grade,
            approvalTime = Now,
        };
        // Who plays comes before the server's own people.
        guild.Record.approvalPlayers.Insert(player.Client is null ? guild.Record.approvalPlayers.Count : 0, asking);
        Tell(guild, asking, static rights => rights.isApproval);
    }

    /// <summary>
    /// The one place here that adds a member. It keeps the player's record and the guild's entries
    /// in step, so do not add to players directly.
    /// </summary>
    public void Join(Guild guild, Player player, int position)
    {
        // Checked again here because the player may have joined another guild between the
        // invitation or application and its acceptance.
        if (GuildOf(player) is not null)
            throw new Refusal("该玩家已经加入其他帮会", ErrorResponse.RequestIsGone);
        if (guild.Record.players.Count >= guild.Record.capacity)
            throw new Refusal("帮会成员已满");
        // Merit kept from his time without a guild becomes his starting contribution.
        var entry = new GuildPlayerDto { playerId = player.Id, position = position, lastLoginTime = Now, contributionTotal = Of(player).Merit };
        Update(entry, player);
        guild.Record.players.Add(entry);
        (player.Record.guildId, player.Record.guildName) = (guild.Id, guild.Record.guildName);
        // Applications end in every guild, this one included, so nobody can approve a player who
        // is already placed.
        foreach (var other in _guilds)
            other.Record.approvalPlayers.RemoveAll(asking => asking.playerId == player.Id);
        // The new member is in the list by now, so he receives this notice as well.
        Tell(guild, new GuildAddPlayerNotify { guildId = guild.Id, newPlayerDto = entry });
        Entitle(player, TitleNotify.TitleNotifyOpType_Add);
    }

    public void Logon(Player player)
    {
        if (GuildOf(player) is not { } guild)
            return;
        // Relies on both sides of membership agreeing: a player whose guild is found must have an
        // entry in it.
        EntryOf(player)!.lastLoginTime = Now;
        Tell(guild, new PlayerLogonNotify { logonPlayerId = player.Id });
    }

    /// <summary>
    /// Concerns leaving the server, not the guild: members hear of the logout and the membership
    /// stays.
    /// </summary>
    protected internal override void Left(Player player)
    {
        if (GuildOf(player) is { } guild)
            Tell(guild, new PlayerLogoutNotify { logoutPlayerId = player.Id });
    }

    protected internal override void Restored()
    {
        // Iterates over a copy, because the loop may remove guilds from the list itself.
        foreach (var guild in _guilds.ToList())
        {
            guild.Record.players.RemoveAll(member => !Server.IsKnown(member.playerId));
            guild.Record.approvalPlayers.RemoveAll(asking => !Server.IsKnown(asking.playerId));
            // Unknown members are already gone by now, so an heir chosen below is a known player.
            if (Server.IsKnown(guild.Record.bossId))
                continue;
            // The lowest position number inherits, and the earlier entry wins a tie. A guild
            // without members yields null and is removed.
            if (guild.Record.players.MinBy(static member => member.position) is not { } heir)
            {
                _guilds.Remove(guild);
                continue;
            }
            // The boss is noted in two places, the member's position and the guild's record, and
            // both must change together.
            heir.position = GuildPosition.GuildPositionEnum_Boss;
            (guild.Record.bossId, guild.Record.bossNickName) = (heir.playerId, heir.nickName);
        }
    }

    /// <summary>
    /// The part is made on first use, so callers need no null check and a new player starts with
    /// zeros.
    /// </summary>
    static Membership Of(Player player) => player.Part(() => new Membership());

    /// <summary>
    /// Without a Left time there is no wait. Otherwise it ends 24 hours after: who left at 10:00
    /// may join from 10:00 the next day.
    /// </summary>
    bool IsResting(Player player) => Of(player).Left is { } left && Server.TimeTo(left + Rest, Rest) > TimeSpan.Zero;

    long Now => Server.Time.GetUtcNow().ToUnixTimeMilliseconds();

    /// <summary>
    /// Players without a client count as online while they are in the world.
    /// </summary>
    bool IsOnline(Player player) => player.Client is not null || Server.Module<SceneModule>().IsInWorld(player);

    /// <summary>
    /// Copies only what belongs to the player; position, contribution and login time are the
    /// entry's own and stay.
    /// </summary>
    void Update(GuildPlayerDto entry, Player player)
    {
        entry.nickName = player.Record.nickname;
        entry.grade = player.Record.grade;
        entry.gender = player.Record.gender;
        entry.hasOnline = IsOnline(player);
    }

    /// <summary>
    /// Throws for an unknown id, whereas GuildOf returns null; use it for ids that come with a
    /// request.
    /// </summary>
    Guild Find(string guildId) => _guilds.Find(guild => guild.Id == guildId) ?? throw new Refusal("找不到这个帮会");

    /// <summary>The best first.</summary>
    void Rank()
    {
        // Higher grade first, then more assets, then the id in ordinal order. At equal grade, 80
        // assets come before 50. The id settles full ties, as List.Sort does not keep the order of
        // equals.
        _guilds.Sort(static (one, other) => other.Record.grade != one.Record.grade
            ? other.Record.grade.CompareTo(one.Record.grade)
            : other.Record.assets != one.Record.assets ? other.Record.assets.CompareTo(one.Record.assets) : string.CompareOrdinal(one.Id, other.Id));
        for (var i = 0; i < _guilds.Count; i++)
            _guilds[i].Record.rank = i + 1;
    }

    /// <summary>The player's guild, if his rank has that right there.</summary>
    Guild Allowed(Player player, Func<GuildPosition, int> right)
    {
        // Two different refusals: one for having no guild, one for a position whose right is not
        // above 0.
        var guild = GuildOf(player) ?? throw new Refusal("您当前没有加入帮会");
        return right(RightsOf(EntryOf(player)!)) > 0 ? guild : throw new Refusal("您的职位没有这个权限");
    }

    /// <summary>
    /// An entry's position is the key of its row of rights, so each position in use needs a row in
    /// the table.
    /// </summary>
    GuildPosition RightsOf(GuildPlayerDto entry) => Tables.Find<GuildPosition>(entry.position)!;

    /// <summary>
    /// Without a right the record goes to every member; with one, only to those whose position has
    /// it.
    /// </summary>
    void Tell(Guild guild, object record, Func<GuildPosition, int>? right = null) =>
        Server.Push(record, guild.Record.players.Where(member => right is null || right(RightsOf(member)) > 0).Select(member => Server.WithId(member.playerId)));
}
