namespace PracticeServer.Modules;

/// <content>Who they are, and what they have built before the player comes.</content>
sealed partial class Society
{
    /// <summary>So many of them belong to the collector's guild, which has more than a page of members.</summary>
    const int Comrades = 26;

    /// <summary>So many have no guild, and may want one.</summary>
    const int Loners = 14;

    const int FirstPet = 1001, PetKinds = 15;

    const int LeastGrade = 12, MostGrade = 60;

    /// <summary>So many the most experienced of them have been given for each of their levels.</summary>
    const int Flowers = 99;

    /// <summary>One in so many can be met in the village. More would hide each other, and the player's friends with them.</summary>
    const int Distance = 8;

    static readonly string[] Surnames = ["林", "谢", "程", "陆", "裴", "温", "秦", "宋", "萧", "欧阳", "慕容"];
    static readonly string[] GivenNames = ["知秋", "青禾", "砚", "暮雪", "怀瑾", "寻", "月白", "归舟", "见山", "蘅"];

    static readonly string[] GuildNames =
    [
        "听松阁", "云阶茶盟", "镇灵堂", "山海居", "踏歌行", "浮生半日", "万卷楼", "青衫旧友", "渡口", "长风镖局", "百草堂", "观星台",
        "竹里馆", "醉花阴", "铁马冰河", "归鸿", "三千里", "采薇", "一苇渡江", "QINGXI", "星河入梦", "烟雨楼", "不系舟",
    ];

    static readonly string[] Replies =
    [
        "来信收到。山里的杜鹃开了，改日一起来看。",
        "正在镇灵塔下打坐，回信迟了，见谅。要组队的话喊我一声。",
        "哈哈，好！带上你最得意的妖灵，老地方见。",
        "多谢挂念。最近在攒升星石，等我出关再叙。",
    ];

    static readonly string[] EnglishReplies =
    [
        "Got your letter. The azaleas are out on the hill, come and see them with me.",
        "Sorry for the late answer, I was deep in thought below the tower. Call me when you need company.",
        "Haha, good! Bring your proudest pet, the usual place.",
        "Kind of you to ask. I'm saving Star Stones just now. Let's talk when I'm done.",
    ];

    void Populate()
    {
        string[] names = [.. Surnames.SelectMany(static surname => GivenNames.Select(name => surname + name))];
        var isOld = _server.Knows(names[0]);
        foreach (var name in names)
        {
            _people.Add(isOld && _server.Knows(name) ? _server.Player(name) : New(name));
            if (_dice.Next(3) > 0)
                _server.Module<SceneModule>().Settle(_people[^1], isFar: _places.Next(Distance) > 0);
        }
        if (!isOld)
            BuildUp();
    }

    /// <summary>What they have had together before anybody else came.</summary>
    void BuildUp()
    {
        var collector = _server.Player(Collector.Account);
        Found(collector, "青溪会", 5, 58_600, _people.Take(Comrades));
        Guilds.GuildOf(collector)!.Record.notice = "每晚八点浇灌圣树，周六帮战集合。新来的朋友先去找林知秋报到，有空多带带小号。青溪不涸，山河同行！";
        var others = _people.Skip(Comrades).SkipLast(Loners).ToList();
        for (var i = 0; i < GuildNames.Length; i++)
            Found(others[i], GuildNames[i], 1 + _dice.Next(5), _dice.Next(40_000), others.Where((_, place) => place >= GuildNames.Length && place % GuildNames.Length == i));
        Befriend(collector);
    }

    Player New(string name)
    {
        var player = _server.Player(name);
        if (player.Record.type == QVPlayerDto.QVPlayerType_Mysterious)
            _server.Module<PlayerModule>().MakeHero(player);
        (player.Record.x, player.Record.y) = Folk.Target(_server, player, _places);
        player.Record.grade = _dice.Next(LeastGrade, MostGrade + 1);
        player.Record.charm = player.Record.grade * player.Record.grade * Flowers / MostGrade;
        for (var pets = _dice.Next(5); pets > 0; pets--)
            _server.Module<PetModule>().Give(player, FirstPet + _dice.Next(PetKinds), Trace.Start);
        // They have grown up with their master.
        foreach (var place in player.Record.lineupDto!.first)
            NewPet.SetGrade(place.petDto!, player.Record.grade, _server.Tables);
        MailModule.Box(player).Clear();
        return player;
    }

    void Found(Player boss, string name, int grade, int assets, IEnumerable<Player> members)
    {
        var guild = Guilds.Found(boss, name);
        var level = _server.Tables.Find<GuildUpGrade>(grade)!;
        (guild.Record.grade, guild.Record.capacity, guild.Record.assets, guild.Record.notice) = (grade, level.capacity, assets, $"欢迎来到{name}。");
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
        foreach (var friend in _people.SkipLast(Loners).Where(static (_, place) => place % 5 == 0))
            Friends.Befriend(collector, friend);
        foreach (var loner in _people.TakeLast(Loners).Take(7))
            Guilds.Ask(guild, loner);
        var others = Guilds.Guilds.Where(other => other != guild).ToList();
        Guilds.Unite(guild, others[0]);
        Guilds.Unite(guild, others[4]);
        Guilds.AskForAlliance(others[2], guild);
        Guilds.AskForAlliance(others[7], guild);
        foreach (var (sender, subject, body) in Letters)
            Mail.send(_server.Named(sender), collector.Record.nickname, subject, body);
        foreach (var stranger in _people.TakeLast(2))
            Friends.inviteByNickname(stranger, collector.Record.nickname);
        foreach (var letter in Notices)
            Mail.Deliver(collector, letter());
    }

    static readonly (string Sender, string Subject, string Body)[] Letters =
    [
        ("林知秋", "好友信件", "上次说的听松林，我又去了一趟。雾散之后能看见整片山谷，那只鹿还在原来的地方。"),
        ("谢暮雪", "帮战", "周六的帮战别迟到！我带治疗，你带那只会喷火的。集合地点在渡口，过时不候。"),
        ("欧阳月白", "好友信件", "云中谁寄锦书来？是我。\n\n这几日在云阶茶山帮婆婆采茶，学会了辨认明前的芽尖。山上的夜很静，能听见瀑布底下灵鲤翻身的声音。"
            + "我把新采的茶托行商带下山了，你到茶馆报我的名字就能喝到。\n\n另外，你上次问的进化材料，铁匠石火那里偶尔会有，不过要赶早。"
            + "他脾气不好，见面先夸他的炉子。\n\n等雨停了，我们一起去看海吧。听说翻过第三座山，就能闻到盐的味道。\n\n纸短情长，先写到这里。妖灵们都好，勿念。"),
    ];

    static readonly Func<MailDto>[] Notices =
    [
        static () => NewsOf("镇灵塔维护补偿", "塔中灵气紊乱，今晨闭关修整了片刻。给各位契灵师添麻烦了，请收下这份心意。",
            (QVVirtualItem.VirtualItemEnum_GOLD, 100), (QVVirtualItem.VirtualItemEnum_SLIVER, 50_000), (24103, 10), (20003, 5), (24101, 1)),
        static () => NewsOf("斗阵周榜奖励", "恭喜您在上周的斗阵中位列第三十七名。", (QVVirtualItem.VirtualItemEnum_COPPER, 600)),
        static () => NewsOf("山河公告", "近日有人冒充执事索要契印。请记住：结社执事绝不会向任何人讨要契印与口令。"),
    ];

    static MailDto NewsOf(string subject, string body, params (int Item, int Count)[] things) => new()
    {
        type = MailDto.MailType_System,
        fromName = "山河驿站",
        subject = subject,
        body = body,
        attachment = [.. things.Select(static thing => new MailAttachmentDto { itemId = thing.Item, count = thing.Count })],
    };
}
