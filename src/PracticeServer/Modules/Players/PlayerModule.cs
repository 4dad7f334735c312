using PracticeServer.Web;

namespace PracticeServer.Modules;

/// <summary>Logging in, the making of the hero and his name.</summary>
sealed partial class PlayerModule : Module
{
    const int First = 100, DewGourd = 20003;

    [Spoken] static readonly string[] Surnames = ["云", "沈", "苏", "顾", "江", "白", "叶", "楚"];
    [Spoken] static readonly string[][] GivenNames = [["晚", "青萝", "如是", "念", "小满", "采苓"], ["舟", "长风", "既白", "野", "听澜", "山海"]];
    static readonly string[] EnglishNames = ["Apple", "Bean", "Cocoa", "Hazel", "Maple", "Peach", "Reed", "Sage", "Willow"];

    static readonly DateTimeOffset Epoch = new(2020, 1, 1, 0, 0, 0, TimeSpan.Zero);

    /// <summary>The highest number of a player; his id is made of it.</summary>
    int _last;

    /// <summary>They have come back over a new link and know all.</summary>
    readonly HashSet<Player> _informed = [];

    static PlayerConfigDto UsualSettings => new() { challengeInviteEnable = true, followPetVisible = true, pvpInviteEnable = true };

    protected internal override void Start()
    {
        Server.Every(TimeSpan.FromMinutes(1), () => Server.Push(Now()));
        Server.EverySecond(PassTime);
    }

    protected internal override void Restored(Player player)
    {
        var record = player.Record;
        _last = Math.Max(_last, record.uid);
        record.grade = Math.Clamp(record.grade, 1, Tables.All<ExpGrade>().Max(static row => row.id));
        if (Tables.Find<Vip>(record.vip?.vipId ?? -1) is null)
            record.vip = new();
        // A damaged file may have lost them.
        record.wealth ??= new();
        record.gameOnHookDto ??= new();
        record.configDto ??= UsualSettings;
    }

    protected internal override void Left(Player player)
    {
        OfflineExperience.Begin(Server, player);
        Server.Arena.Leave(player);
    }

    protected internal override void NewDay(Player player, DateOnly last)
    {
        player.Record.boughtPointTime = 0;
        player.Record.gameOverTimes = 0;
        player.Record.gameOnHookDto!.lastAutoGameTimes = 0;
    }

    /// <summary>A player who has yet to make his hero.</summary>
    public Player New(string token) => new(token, new QVPlayerDto
    {
        // Scene pushes carry an id as two numbers, so the second part may not begin with a 0.
        id = $"7{NextNumber()}",
        uid = _last,
        nickname = "",
        grade = 1,
        gender = QVPlayerDto.Gender_Unknown,
        serviceId = WebFiles.ServiceId,
        titleIds = [],
        equipmentDtos = [],
        buffs = [],
        playerPlots = [],
        guildId = "",
        guildName = "",
        wealth = new() { gold = 100, silver = 1000, point = Tables.Find<ExpGrade>(1)!.maxPoint, pact = Tables.Setting(QVStaticConfigs.PLAYER_MAX_PACT) },
        vip = new(),
        lineupDto = new() { first = [], bench = [] },
        mountDto = new() { riddenPetIds = [] },
        dress = new() { dress = [] },
        configDto = UsualSettings,
        gameOnHookDto = new(),
    });

    /// <summary>Clients keep settings by a player's id, so a new world begins with numbers that none before it has had.</summary>
    int NextNumber() => _last = 1 + (_last > 0 ? _last : First + (int)Math.Max(0, (Server.Time.GetUtcNow() - Epoch).TotalSeconds));

    /// <summary>Makes a hero without asking, named like the token if that is a name.</summary>
    public void MakeHero(Player player)
    {
        var gender = player.Record.uid % 2;
        var name = Server.IsEnglish && player.Token == Collector.Account ? Collector.EnglishAccount : player.Token;
        alter(player, Fault(name) is null ? name : NewName(gender), gender, Tables.All<Hero>().First(hero => hero.gender == gender).id, 0);
        // He is no beginner, to whom stories have yet to be told.
        Server.Module<BackpackModule>().Equip(player);
        var wealth = player.Record.wealth!;
        wealth.gold = 1280;
        wealth.silver = 5000;
        wealth.copper = 600;
        wealth.letter = 40;
        if (player.Token == Collector.Account)
            Collector.Welcome(Server, player);
        player.Record.playerPlots.AddRange(Tables.All<Plot>().Select(static plot => plot.id));
    }

    public GeneralResponse newLogin(Client client, string token, string ip)
    {
        var player = LogIn(client, token);
        Server.Module<SceneModule>().ComeOut(player);
        Server.Module<GameOnHookModule>().stopOnHook(player);
        Server.Module<MailModule>().Remind(player);
        Server.Arena.AwaitLogon(player);
        _informed.Remove(player);
        return player.Record;
    }

    Player LogIn(Client client, string token)
    {
        if (!GameServer.IsAccount(token))
            throw new Refusal("用户无效");
        var player = Server.Player(token);
        Honour(player, isTold: false);
        Server.Connect(player, client);
        Server.Module<CrossModule>().ShowStair(player);
        OfflineExperience.End(Server, player);
        return player;
    }

    public GeneralResponse uidLogin(Client client, string token, int uid, string ip) =>
        newLogin(client, Server.Players.FirstOrDefault(player => player.Record.uid == uid)?.Token ?? throw new Refusal("用户无效"), ip);

    /// <summary>Takes a lost connection up again, in the scene where the player was.</summary>
    public SceneDto relogin(Client client, string token, string ip)
    {
        // Whom his client shows may be of another world. A new one has only his name, and he has to log in.
        if (GameServer.IsAccount(token) && !OfflineExperience.HasPlayed(Server.Player(token)))
            throw new Refusal("用户无效");
        var player = LogIn(client, token);
        // His client has missed what was said while the link was broken. It has to know before it is told where he is.
        TellAll(player);
        _informed.Add(player);
        Server.PushNow();
        if (Server.Arena.Awaiting(player) is null)
            // He may still stand in one that has ended meanwhile, or look on at one.
            Server.Push(new GameDestroyNotify(), player);
        return Server.Module<SceneModule>().Return(player);
    }

    /// <summary>As much as a login says. The time comes first: with a new day his client begins to count anew.</summary>
    public void TellAll(Player player)
    {
        Server.Push(Now(), player);
        Server.Push(player.Record, player);
    }

    /// <summary>Gold for stamina; each time of a day costs more, and only VIPs have any.</summary>
    public void buyPoint(Player player)
    {
        var record = player.Record;
        if (Tables.Find<Vip>(record.vip!.vipId) is not { } vip || record.boughtPointTime >= vip.buyPointTime)
            throw new Refusal("VIP购买次数已满");
        Purse.Pay(Server, player, QVVirtualItem.VirtualItemEnum_GOLD, Tables.Setting(QVStaticConfigs.VIP_SPECIAL_BUY_PLAYER_POINT_FACTOR_A)
            + Tables.Setting(QVStaticConfigs.VIP_SPECIAL_BUY_PLAYER_POINT_FACTOR_B) * (record.boughtPointTime + 1), Trace.Shop);
        record.boughtPointTime++;
        Gain(player, QVVirtualItem.VirtualItemEnum_POINT, vip.buyAddPoint, Trace.Shop);
    }

    public void logon(Player player)
    {
        // His client has heard nothing while it was loading, or doesn't know what has become of a request.
        if (_informed.Remove(player))
            Server.Push(Now(), player);
        else
            TellAll(player);
        Server.Arena.Resume(player);
        Server.Module<PvpModule>().Return(player);
        Server.Module<GuildModule>().Logon(player);
        Server.Push(new LogonNotify { challengeRankReward = Server.Module<ChallengeModule>().HasReward(player) }, player);
    }

    public void logout(Player player)
    {
        Server.Module<PvpModule>().Leave(player);
        Server.Disconnect(player);
    }

    public void receiveFreeExp(Player player) => OfflineExperience.Claim(Server, player, isTriple: false);

    public void receiveFree3Exp(Player player) => OfflineExperience.Claim(Server, player, isTriple: true);

    public PlayerNickNameDto random(Player player, int gender) => new PlayerNickNameDto { nickname = NewName(gender) };

    public void isNickNameAvailable(Player player, string nickname)
    {
        if (Fault(nickname) is { } fault)
            throw new Refusal(fault);
    }

    /// <summary>Makes the hero, with the first of his pets.</summary>
    public void alter(Player player, string nickname, int gender, int heroId, int index)
    {
        if (player.Record.type != QVPlayerDto.QVPlayerType_Mysterious)
            throw new Refusal("角色已经创建");
        isNickNameAvailable(player, nickname);
        if (Tables.Find<Hero>(heroId) is not { } hero || hero.gender != gender || index < 0 || index >= hero.petId.Count)
            throw new Refusal("请重新选择角色");
        var record = player.Record;
        record.type = QVPlayerDto.QVPlayerType_Certified;
        record.nickname = nickname;
        record.gender = gender;
        record.heroId = heroId;
        record.sceneId = hero.sceneId;
        record.x = hero.x;
        record.y = hero.y;
        record.moveSpeed = hero.moveSpeed;
        Server.Module<PetModule>().Give(player, hero.petId[index], Trace.Start);
        Server.Module<MailModule>().Deliver(player, Welcome());
    }

    /// <summary>The story is told; the village elder knows what else there is to do.</summary>
    public void SeeOn(Player player) => Server.Module<MailModule>().Deliver(player, FromElder(
        "明天的路",
        "睡够了？一张图画不完山河。月白湖三十二级开门；等你三十六级，无瑕境里还有几只装成你的狸在等。延维塔越往上，风越好。夜里帮会争石脉，记得带凳子。你的碗，阿墩先用着。",
        (DewGourd, 10)));

    /// <summary>At his next login the player makes a hero, and hears the first story again. What he owns stays his.</summary>
    public void BeginAnew(Player player)
    {
        var record = player.Record;
        record.type = QVPlayerDto.QVPlayerType_Mysterious;
        record.nickname = "";
        record.grade = 1;
        record.exp = 0;
        record.playerPlots.Clear();
        MissionModule.Forget(player);
    }

    public PlayerNickNameDto modify(Player player, string nickname)
    {
        isNickNameAvailable(player, nickname);
        Purse.Pay(Server, player, Trace.Use, Purse.OrGold(Server, player, Tables.Setting(QVStaticConfigs.PLAYER_MODIFY_NICKNAME)));
        player.Record.nickname = nickname;
        Server.Module<GuildModule>().Rename(player);
        Server.Module<MailModule>().Rename(player);
        Server.Push(new PlayerUpdateNicknameNotify { playerId = player.Id, newNickname = nickname });
        return new PlayerNickNameDto { nickname = nickname };
    }

    /// <summary>The id is empty when nobody has that name.</summary>
    public PlayerIdDto convertPlayerId(Player player, string nickname) =>
        new PlayerIdDto { id = Server.Players.FirstOrDefault(other => other.Record.nickname == nickname)?.Id ?? "" };

    /// <summary>Adds to a currency or to the experience; ids are those of the currencies' rows.</summary>
    public void Gain(Player player, int currency, long count, int trace)
    {
        var wealth = player.Record.wealth!;
        switch (currency)
        {
            case QVVirtualItem.VirtualItemEnum_EXP:
                GainExp(player, count, trace);
                return;
            case QVVirtualItem.VirtualItemEnum_PETEXP:
                Server.Module<PetModule>().GainExp(player, (int)count);
                return;
            case QVVirtualItem.VirtualItemEnum_GUILD_CONTRIBUTION:
                Server.Module<GuildModule>().Contribute(player, count);
                return;
            case QVVirtualItem.VirtualItemEnum_GUILD_ASSETS:
                if (Server.Module<GuildModule>().GuildOf(player) is { } guild)
                    Server.Module<GuildModule>().Earn(guild, count);
                return;
            case QVVirtualItem.VirtualItemEnum_GOLD: wealth.gold = Purse.Add(wealth.gold, count); break;
            case QVVirtualItem.VirtualItemEnum_SLIVER: wealth.silver = Purse.Add(wealth.silver, count); break;
            case QVVirtualItem.VirtualItemEnum_POINT: wealth.point = Purse.Add(wealth.point, count); break;
            case QVVirtualItem.VirtualItemEnum_COPPER: wealth.copper = Purse.Add(wealth.copper, count); break;
            case QVVirtualItem.VirtualItemEnum_PACT: wealth.pact = Purse.Add(wealth.pact, count); break;
            case QVVirtualItem.VirtualItemEnum_LETTER: wealth.letter = Purse.Add(wealth.letter, count); break;
            default: throw new ArgumentException($"{currency} is no currency of a player");
        }
        wealth.traceTypeId = trace;
        Server.Push(wealth, player);
        if (currency == QVVirtualItem.VirtualItemEnum_GOLD && count < 0)
            Server.Module<ActivityModule>().Spend(player, -count);
    }

    /// <summary>How many pills do any good: with the last level there is nothing more to learn.</summary>
    public int PortionsFor(Player player, int exp, int count)
    {
        var room = -player.Record.exp;
        for (var grade = player.Record.grade; Tables.Find<ExpGrade>(grade) is { needExp: > 0 and var need }; grade++)
            room += need;
        return (int)Math.Clamp((room + exp - 1) / exp, 1, count);
    }

    void GainExp(Player player, long count, int trace)
    {
        var record = player.Record;
        var oldGrade = record.grade;
        record.exp += count;
        while (Tables.Find<ExpGrade>(record.grade) is { needExp: > 0 } grade && record.exp >= grade.needExp && Tables.Find<ExpGrade>(record.grade + 1) is not null)
        {
            record.exp -= grade.needExp;
            record.grade++;
        }
        // The client lists all that a mission pays but this, which it tells as a prize.
        var told = trace is Trace.Mission or Trace.HandedIn ? Trace.Prize : trace;
        var news = new PlayerExpNotify { exp = record.exp, grade = record.grade, oldGrade = oldGrade, playerId = player.Id, traceTypeId = told };
        Server.Push(news, player);
        if (record.grade == oldGrade)
            return;
        // Their lists name his level.
        foreach (var other in Server.Players.Where(other => other != player && (other.Record.sceneId == record.sceneId || record.guildId != "" && other.Record.guildId == record.guildId)))
            Server.Push(news, other);
        Server.Module<MissionModule>().Look(player);
        Honour(player);
        // The missions that lead into what a level opens may wait for long.
        foreach (var opened in Tables.All<FunctionOpen>().Where(row => row.grade > oldGrade && row.grade <= record.grade && !string.IsNullOrEmpty(row.description)))
            Server.Push(new TextNotify { content = opened.description }, player);
    }

    /// <summary>How strong his first row is; rankings show it.</summary>
    public int PowerOf(Player player) => player.Record.lineupDto!.first.Sum(place => Server.Module<PetModule>().PowerOf(place.petDto!));

    public static ShortQVPlayerDto Short(Player player) => new()
    {
        id = player.Id,
        nickname = player.Record.nickname,
        grade = player.Record.grade,
        gender = player.Record.gender,
        charm = player.Record.charm,
    };

    static MailDto Welcome() => FromElder(
        "欢迎来到青溪村", "年轻的契印师，山河万里，妖灵为伴。这点盘缠请收下。走累了就回来，桥头的灯认得你。", (QVVirtualItem.VirtualItemEnum_SLIVER, 1000), (DewGourd, 5));

    internal static MailDto FromElder(string subject, string body, params (int Item, int Count)[] things) => MailModule.From("村长柏翁", subject, body, things);

    ServerTimeDto Now() => new() { time = Server.Time.GetUtcNow().ToUnixTimeMilliseconds() };

    /// <summary>Chinese characters weigh 2, letters and digits 1.</summary>
    string? Fault(string nickname)
    {
        var weight = nickname.Sum(letter => letter > 127 ? 2 : 1);
        return weight is < 4 or > 8 || !nickname.All(static letter => char.IsAsciiLetterOrDigit(letter) || letter is >= '一' and <= '龥') ? "名字要2到4个汉字，或4到8个字母数字"
            : Server.Players.Any(player => player.Record.nickname == nickname) ? "这个名字已经有人用了"
            : null;
    }

    /// <summary>With a number where somebody else has it. Not by the server's dice: where these always fall alike, it would come again and again.</summary>
    string NewName(int gender)
    {
        var name = Draw();
        while (Fault(name) is not null)
            name = Draw() + Random.Shared.Next(1, 100);
        return name;

        string Draw() => Server.IsEnglish ? Pick(EnglishNames) : Pick(Surnames) + Pick(GivenNames[gender == QVPlayerDto.Gender_Male ? 1 : 0]);
    }

    static string Pick(string[] parts) => parts[Random.Shared.Next(parts.Length)];
}
