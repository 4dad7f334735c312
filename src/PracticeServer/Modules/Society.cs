namespace PracticeServer.Modules;

/// <summary>
/// Other players with lives of their own: they lead guilds, come and go, answer letters and invitations, and sometimes ask
/// the player first. Each answer takes them a moment.
/// </summary>
sealed partial class Society
{
    static readonly TimeSpan Breath = TimeSpan.FromSeconds(5);

    /// <summary>How many breaths lie between two who come up with something by themselves.</summary>
    const int Patience = 24;

    /// <summary>One in so many says no.</summary>
    const int Reserve = 5;

    /// <summary>One in so many who could ask for the player's friendship dares to, and none while so many others wait for his answer.</summary>
    const int Shyness = 5, MostAsking = 2;

    /// <summary>The level from which strangers have heard of somebody; newcomers are left to their story.</summary>
    const int KnownFrom = 5;

    /// <summary>Which request for his friendship a player gets next. He has had all others before one comes again.</summary>
    sealed class Requests
    {
        public int Next;
    }

    readonly GameServer _server;
    readonly List<Player> _people = [];

    /// <summary>They answer like all others, but live their own lives.</summary>
    readonly List<Player> _neighbours;

    /// <summary>Each new world begins with the same people. How they live then is left to the server's dice.</summary>
    readonly Random _dice = new(7), _places = new(3);

    int _breaths;

    /// <param name="neighbours">Names of players who are in the world already.</param>
    public Society(GameServer server, params IEnumerable<string> neighbours)
    {
        _server = server;
        _neighbours = [.. neighbours.Select(name => Folk.Person(server, name))];
        Populate();
        Friends.Donated += Admire;
        server.Every(Breath, Live);
        server.Module<GuildBattleModule>().Rise(_people);
        server.Module<BossActivityModule>().Rouse(_people);
        server.Module<EscortModule>().Employ(_people.TakeLast(Loners));
    }

    /// <summary>What they speak now. Their names stay as they are.</summary>
    Tongue Speech => _server.IsEnglish ? English : Chinese;

    GuildModule Guilds => _server.Module<GuildModule>();

    MailModule Mail => _server.Module<MailModule>();

    FriendModule Friends => _server.Module<FriendModule>();

    void Live()
    {
        // Whom somebody has played answers for himself, and finds his letters when he comes back.
        foreach (var player in _people.Concat(_neighbours).Where(ActsByHimself))
        {
            AnswerLetters(player);
            AnswerGuilds(player);
            AnswerFlowers(player);
        }
        WelcomeNewcomers();
        if (++_breaths % Patience != 0)
            return;
        if (_server.Dice.Pick(_people) is { Client: null } restless && !_server.Module<SceneModule>().IsApart(restless))
            ComeOrGo(restless);
        foreach (var player in _server.Players.Where(player => player is { Client: not null, Record.grade: >= KnownFrom } && _server.Module<SceneModule>().IsInWorld(player)))
            Approach(player);
    }

    void AnswerLetters(Player player)
    {
        foreach (var letter in MailModule.Box(player).Where(static mail => mail.type != MailDto.MailType_System).ToList())
        {
            // A damaged world may have lost whoever wrote.
            var isAnswerable = _server.IsKnown(letter.fromId);
            if (isAnswerable && letter.type == MailDto.MailType_Invite && !SaysNo())
            {
                Friends.agree(player, letter.id);
                continue;
            }
            Mail.remove(player, letter.id);
            if (!isAnswerable)
                continue;
            var isInvitation = letter.type == MailDto.MailType_Invite;
            var answer = letter.subject.StartsWith(Speech.Answer, StringComparison.Ordinal) ? letter.subject : Speech.Answer + letter.subject;
            var (subject, body) = isInvitation ? Speech.Excuse : (answer, _server.Dice.Pick(Speech.Replies));
            // Whoever wrote may have another name by now.
            Mail.send(player, _server.WithId(letter.fromId).Record.nickname, subject, body);
        }
    }

    void AnswerGuilds(Player player)
    {
        foreach (var inviter in GuildModule.InvitersOf(player))
            Try(() => Guilds.inviteCallBack(player, inviter, !SaysNo()));
        if (Guilds.GuildOf(player) is not { } guild || guild.Record.bossId != player.Id)
            return;
        if (guild.Record.approvalPlayers is [var asking, ..])
            Try(() => Guilds.approval(player, !SaysNo(), asking.playerId));
        if (guild.Record.approvalAlliances is [var other, ..])
            Try(() => Guilds.approvalAlliance(player, !SaysNo(), other.guildId));
    }

    void Admire(Player admirer, Player player, int flowers)
    {
        if (_people.Contains(player) || _neighbours.Contains(player))
            FlowersOf(player)[admirer.Id] = Purse.Add(FlowersOf(player).GetValueOrDefault(admirer.Id), flowers);
    }

    /// <summary>Whoever gives flowers gets as many back.</summary>
    void AnswerFlowers(Player player)
    {
        var flowers = FlowersOf(player);
        foreach (var (admirer, count) in flowers)
            if (_server.IsKnown(admirer))
                Friends.Charm(player, _server.WithId(admirer), count);
        flowers.Clear();
    }

    /// <summary>While the collector is away, his elders take in whoever comes from outside. His own people wait for him.</summary>
    void WelcomeNewcomers()
    {
        var collector = _server.Player(Collector.Account);
        if (collector.Client is null
            && Guilds.GuildOf(collector)?.Record.approvalPlayers.Find(asking => !_people.Exists(player => player.Id == asking.playerId)) is { } newcomer)
            Try(() => Guilds.approval(collector, true, newcomer.playerId));
    }

    /// <summary>Somebody who doesn't know the player yet writes to him, or wants to join his guild; or a guild wants his for an ally.</summary>
    void Approach(Player player)
    {
        var stranger = _server.Dice.Pick(_people);
        if (!ActsByHimself(stranger))
            return;
        if (Guilds.GuildOf(player) is { } guild && _server.Dice.Next(2) == 0)
        {
            if (Guilds.GuildOf(stranger) is not { } other)
                Try(() => Guilds.applyJoin(stranger, guild.Id));
            else if (_people.Find(person => person.Id == other.Record.bossId) is { } boss && ActsByHimself(boss))
                Try(() => Guilds.ally(boss, guild.Id));
        }
        else if (_server.Dice.Next(Shyness) == 0 && MailModule.Box(player).Count(static mail => mail.type == MailDto.MailType_Invite) < MostAsking && AdmirerOf(player) is { } admirer)
        {
            var requests = player.Part(() => new Requests { Next = _server.Dice.Next(Speech.Requests.Length) });
            Try(() => Friends.Invite(admirer, player, Speech.Requests[requests.Next++ % Speech.Requests.Length]));
        }
    }

    /// <summary>Somebody who has yet to write to the player: one whom he meets if he can, or who is there to talk to at least.</summary>
    Player? AdmirerOf(Player player)
    {
        var scenes = _server.Module<SceneModule>();
        var letters = MailModule.Box(player);
        var strangers = _people.FindAll(other => ActsByHimself(other) && FriendModule.Find(player, other.Id) is null && !letters.Exists(letter => letter.fromId == other.Id));
        List<Player>[] choices = [[.. strangers.Intersect(scenes.Present(player.Record.sceneId))], strangers.FindAll(scenes.IsInWorld), strangers];
        return Array.Find(choices, static people => people.Count > 0) is { } closest ? _server.Dice.Pick(closest) : null;
    }

    void ComeOrGo(Player player)
    {
        var scenes = _server.Module<SceneModule>();
        if (scenes.IsInWorld(player))
            scenes.Left(player);
        else
            scenes.Settle(player, isFar: true);
        if (scenes.IsInWorld(player))
            Guilds.Logon(player);
        else
            Guilds.Left(player);
    }

    /// <summary>Whom somebody has played decides for himself, also while he is away.</summary>
    internal static bool ActsByHimself(Player player) => player.Client is null && !OfflineExperience.HasPlayed(player);

    bool SaysNo() => _server.Dice.Next(Reserve) == 0;

    /// <summary>What the rules forbid has been settled by somebody else.</summary>
    static void Try(Action action)
    {
        try
        {
            action();
        }
        catch (Refusal) { }
    }
}
