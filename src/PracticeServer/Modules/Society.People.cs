namespace PracticeServer.Modules;

/// <content>Who they are, and what they have built before the player comes.</content>
sealed partial class Society
{
    /// <summary>How many of them belong to the collector's guild, which has more than a page of members.</summary>
    const int Comrades = 26;

    /// <summary>One in so many is the collector's friend.</summary>
    const int CloseFriends = 5;

    /// <summary>How many have no guild, and may want one.</summary>
    const int Loners = 14;

    const int LeastGrade = 12, MostGrade = 60;

    /// <summary>How many the most experienced of them have been given for each of their levels.</summary>
    const int Flowers = 3;

    /// <summary>One in so many can be met in the village. More would hide each other, and the player's friends with them.</summary>
    const int Distance = 8;

    /// <summary>Flowers that somebody has yet to answer, by who has given them.</summary>
    sealed class Bouquets
    {
        public readonly Dictionary<string, int> From = [];
    }

    void Populate()
    {
        // A world keeps the people that it began with.
        var known = new[] { English, Chinese }.FirstOrDefault(tongue => tongue.Names.Any(name => _server.Knows(Folk.AccountOf(name))));
        var isOld = known is not null;
        foreach (var name in (known ?? Speech).Names)
        {
            if (Taken.Contains(name) && !_server.Knows(Folk.AccountOf(name)))
                continue;
            _people.Add(isOld && _server.Knows(Folk.AccountOf(name)) ? Folk.Person(_server, name) : New(name));
            if (isOld)
                Folk.CatchUp(_server, _people[^1]);
            Adorn(_people[^1], _people[^1].Record.grade * _people[^1].Record.grade * Flowers / MostGrade);
            if (_dice.Next(3) == 0)
                continue;
            var (player, isFar) = (_people[^1], _places.Next(Distance) > 0);
            // Whoever can be met now may stand where somebody else was met before.
            if (isOld && !isFar)
                (player.Record.x, player.Record.y) = Folk.Target(_server, player, _places);
            _server.Module<SceneModule>().Settle(player, isFar);
        }
        Adorn(_server.Player(Collector.Account), Collector.Charm);
        // Some worlds began with them in another order.
        _people.Sort(static (one, other) => one.Record.uid.CompareTo(other.Record.uid));
        if (!isOld)
            BuildUp();
    }

    /// <summary>
    /// Somebody begins with so much charm. In older worlds they had far more, and no player came near them; whom somebody has
    /// played keeps it.
    /// </summary>
    static void Adorn(Player player, int charm)
    {
        if (player.Known<Bouquets>() is null && !OfflineExperience.HasPlayed(player))
            player.Record.charm = charm;
        FlowersOf(player);
    }

    static Dictionary<string, int> FlowersOf(Player player) => player.Part(static () => new Bouquets()).From;

    /// <summary>What they have had together before anybody else came.</summary>
    void BuildUp()
    {
        var collector = _server.Player(Collector.Account);
        Found(collector, Speech.CollectorsGuild, 5, 58_600, _people.Take(Comrades));
        Guilds.GuildOf(collector)!.Record.notice = Speech.CollectorsNotice;
        var others = _people.Skip(Comrades).SkipLast(Loners).ToList();
        var names = Speech.Guilds;
        for (var i = 0; i < names.Length; i++)
            Found(others[i], names[i], 1 + _dice.Next(5), _dice.Next(40_000), others.Where((_, place) => place >= names.Length && place % names.Length == i));
        Befriend(collector);
    }

    Player New(string name)
    {
        var player = Folk.Person(_server, name);
        player.Record.gender = Speech.Girls.Any(name.EndsWith) ? QVPlayerDto.Gender_Female : QVPlayerDto.Gender_Male;
        player.Record.heroId = _server.Tables.All<Hero>().First(hero => hero.gender == player.Record.gender).id;
        (player.Record.x, player.Record.y) = Folk.Target(_server, player, _places);
        Folk.Raise(_server, player, _dice.Next(LeastGrade, MostGrade + 1), _dice);
        MailModule.Box(player).Clear();
        return player;
    }

    void Found(Player boss, string name, int grade, int assets, IEnumerable<Player> members)
    {
        var guild = Guilds.Found(boss, name);
        var level = _server.Tables.Find<GuildUpGrade>(grade)!;
        guild.Record.grade = grade;
        guild.Record.capacity = level.capacity;
        guild.Record.assets = assets;
        guild.Record.notice = string.Format(CultureInfo.InvariantCulture, Speech.Welcome, name);
        foreach (var member in members)
            Guilds.Join(guild, member, NextRank(guild));
        foreach (var member in guild.Record.players)
        {
            member.weekContribution = _dice.Next(600);
            member.dayContribution = member.weekContribution / 5;
            member.contributionTotal = member.weekContribution + _dice.Next(9000);
            member.lastLoginTime -= _dice.Next(600_000_000);
        }
        Guilds.Ripen(guild, _dice.Next(500));
    }

    /// <summary>The highest rank that has room, but one place in each stays free.</summary>
    int NextRank(Guild guild)
    {
        for (var rank = GuildPosition.GuildPositionEnum_Elder; rank < GuildPosition.GuildPositionEnum_Masses; rank++)
            if (guild.Record.players.Count(member => member.position == rank) < _server.Tables.Find<GuildPosition>(rank)!.playersLimit - 1)
                return rank;
        return GuildPosition.GuildPositionEnum_Masses;
    }

    /// <summary>The collector has friends, letters and guilds that want something of him.</summary>
    void Befriend(Player collector)
    {
        var guild = Guilds.GuildOf(collector)!;
        foreach (var friend in _people.SkipLast(Loners).Where(static (_, place) => place % CloseFriends == 0))
            Friends.Befriend(collector, friend);
        foreach (var loner in _people.TakeLast(Loners).Take(7))
            Guilds.Ask(guild, loner);
        var others = Guilds.Guilds.Where(other => other != guild).ToList();
        Guilds.Unite(guild, others[0]);
        Guilds.Unite(guild, others[4]);
        Guilds.AskForAlliance(others[2], guild);
        Guilds.AskForAlliance(others[7], guild);
        foreach (var (sender, subject, body) in Speech.Letters)
            Mail.send(_server.Named(sender), collector.Record.nickname, subject, body);
        foreach (var stranger in _people.TakeLast(2))
            Friends.inviteByNickname(stranger, collector.Record.nickname);
        foreach (var letter in Notices)
            Mail.Deliver(collector, letter());
    }

    static readonly Func<MailDto>[] Notices =
    [
        static () => MailModule.FromPostHouse("延维塔修整致歉", "塔中灵气紊乱，今晨闭塔修整了片刻。给各位契印师添麻烦了，请收下这份心意。",
            (QVVirtualItem.VirtualItemEnum_GOLD, 100), (QVVirtualItem.VirtualItemEnum_SLIVER, 50_000), (24103, 10), (20003, 5), (24101, 1)),
        static () => MailModule.FromPostHouse("斗阵周榜奖励", "恭喜您在上周的斗阵中位列第三十七名。", (QVVirtualItem.VirtualItemEnum_COPPER, 600)),
        static () => MailModule.FromPostHouse("山河公告", "近日有人冒充执事索要契印。请记住：帮会执事绝不会向任何人讨要契印与口令。"),
    ];
}
