using PracticeServer.Battles;

namespace PracticeServer.Modules;

/// <summary>Battles against players of other servers, whom <see cref="Rivals"/> makes up. The score decides who meets whom.</summary>
sealed class CrossModule : Module
{
    const int FirstScore = 1000, LeastScore = 600, Stake = 25;

    sealed class Career
    {
        /// <summary>The battles of this week.</summary>
        public int Joined;

        public int Score;
    }

    /// <summary>Who looks for an opponent, and since when.</summary>
    readonly Dictionary<Player, DateTimeOffset> _searching = [];

    /// <summary>Large pets are worth no more than small ones without their masters' care, and would fight alone.</summary>
    Rivals Rivals => field ??= new(Server.IsEnglish, [.. Tables.All<Pet>().Where(static species => species is { population: 1, guideOrder: not 0 }).Select(static species => species.id)]);

    public CrossLobby enter(Player player)
    {
        var career = CareerOf(player);
        return new CrossLobby
        {
            stairId = StairOf(career.Score),
            localRank = career.Joined == 0 ? 0 : 1 + Server.Players.Count(other => CareerOf(other) is { Joined: > 0 } rival && rival.Score > career.Score),
            joinCount = career.Joined,
            score = career.Score,
            crossStatus = _searching.ContainsKey(player),
        };
    }

    /// <summary>A battle that still runs is the reply.</summary>
    public GeneralResponse signup(Player player)
    {
        if (Server.Arena.Of(player) is { Record: CrossPvpGameVideo })
            return Server.Arena.Seen(player)!;
        if (!_searching.TryAdd(player, Server.Time.GetUtcNow()))
            throw new Refusal("您已经报名了", ErrorResponse.SignedUpAlready);
        return new SuccessResponse();
    }

    public void cancel(Player player)
    {
        if (!_searching.Remove(player))
            throw new Refusal("您还没有报名");
    }

    public CrossPlayerScoreRankList scoreRank(Player player) => new CrossPlayerScoreRankList
    {
        rankList =
        [
            .. Rivals.All.Select(static rival => (rival.Record, rival.Score))
                .Concat(Server.Players.Where(other => CareerOf(other).Joined > 0).Select(other => (PlayerModule.Short(other), CareerOf(other).Score)))
                .OrderByDescending(static entry => entry.Score).Take(100)
                .Select((entry, place) => new CrossPlayerScoreRankDto { rank = place + 1, playerDto = entry.Item1, stairId = StairOf(entry.Score), score = entry.Score }),
        ],
    };

    protected internal override void Left(Player player) => _searching.Remove(player);

    protected internal override void Start() => Server.Every(TimeSpan.FromSeconds(1), () =>
    {
        var wait = TimeSpan.FromSeconds(Tables.Setting(QVStaticConfigs.CROSS_MAX_WAIT_TIME));
        while (_searching.FirstOrDefault(entry => IsFree(entry.Key) && Server.TimeTo(entry.Value + wait, wait) == TimeSpan.Zero).Key is { } player)
        {
            _searching.Remove(player);
            Begin(player, _searching.Keys.FirstOrDefault(IsFree));
        }
    });

    /// <summary>Somebody may have set on him while he waits.</summary>
    bool IsFree(Player player) => Server.Arena.Of(player) is not { Record: PvpGameVideo };

    /// <param name="other">Null when nobody else looks for an opponent here.</param>
    void Begin(Player player, Player? other)
    {
        var recruits = new Recruits(Tables);
        var duel = Server.Arena.Open(new CrossPvpGameVideo
        {
            gameMapId = Tables.Setting(QVStaticConfigs.PVP_GAME_MAP_ID),
            maxRound = Tables.Setting(QVStaticConfigs.CROSS_GAME_PVP_MAX_ROUND),
            commandTime = Tables.Setting(QVStaticConfigs.GAME_COMMAND_OPTTIME),
        }, recruits.TeamOf(player), other is null ? TeamOf(Rivals.Near(CareerOf(player).Score, Server.Dice), player, recruits) : recruits.TeamOf(other), Settle);
        var picture = duel.Picture();
        foreach (var side in (ReadOnlySpan<ContingentDto?>)[picture.AContingent, picture.BContingent])
            if (duel.Players.FirstOrDefault(fighter => fighter.Id == side!.playerId) is { } fighter)
                (side!.score, side.stairId) = (CareerOf(fighter).Score, StairOf(CareerOf(fighter).Score));
        foreach (var fighter in duel.Players)
        {
            _searching.Remove(fighter);
            Server.Push(picture, fighter);
        }
    }

    /// <summary>A rival brings pets no older than those whom they meet.</summary>
    Team TeamOf(Rival rival, Player player, Recruits recruits)
    {
        var grade = Math.Min(rival.Record.grade, player.Record.lineupDto!.first.Max(static place => place.petDto!.grade));
        return new Team(new ContingentDto
        {
            playerId = rival.Record.id,
            nickname = rival.Record.nickname,
            grade = rival.Record.grade,
            gender = rival.Record.gender,
            style = Tables.All<Hero>().First(hero => hero.gender == rival.Record.gender).style,
            score = rival.Score,
            stairId = StairOf(rival.Score),
            benchs = [],
        }, null, [.. rival.Pets.Select(pet => recruits.Of(pet, grade))], []);
    }

    GameReport Settle(Battle duel) => new() { reports = [.. duel.Players.Select(player => Settle(player, duel.Winner?.Player == player))], allTargetState = [] };

    PlayerGameReport Settle(Player player, bool hasWon)
    {
        var career = CareerOf(player);
        career.Joined++;
        career.Score = Math.Clamp(career.Score + (hasWon ? Stake : -Stake), LeastScore, Tables.Setting(QVStaticConfigs.CROSS_MAX_SCORE));
        ShowStair(player);
        List<ItemDto> items =
        [
            new() { itemId = QVVirtualItem.VirtualItemEnum_COPPER, itemCount = Tables.Setting(hasWon ? QVStaticConfigs.CROSS_WIN_COPPER : QVStaticConfigs.CROSS_FAIL_COPPER) },
        ];
        Server.Module<BackpackModule>().Give(player, items, Trace.Arena);
        return Spoils.ReportOf(player, items);
    }

    /// <summary>Some goods are only for those who have climbed high enough, so the player's own record tells his stair.</summary>
    internal void ShowStair(Player player) => player.Record.stairId = StairOf(CareerOf(player).Score);

    int StairOf(int score) => Tables.All<Stair>().Last(stair => stair.minScore <= score).id;

    /// <summary>There is no stair for less.</summary>
    protected internal override void Restored(Player player)
    {
        if (player.Known<Career>() is { } career)
            career.Score = Math.Max(career.Score, LeastScore);
    }

    /// <summary>Each week begins with a reward for those who have fought enough in the last one. Whom the server plays has only pretended to.</summary>
    protected internal override void NewDay(Player player, DateOnly last)
    {
        if (last == default || GameServer.MondayOf(last) == GameServer.MondayOf(Today))
            return;
        var career = CareerOf(player);
        if (!Society.ActsByHimself(player) && career.Joined >= Tables.Find<Stair>(StairOf(career.Score))!.minJoinCount && Tables.Find<Score>(career.Score) is { } reward)
            Server.Module<MailModule>().Deliver(player, new()
            {
                type = MailDto.MailType_System,
                fromName = "云阶使者",
                subject = "凭虚舞周奖励",
                body = "山河辽阔，你的名字已经传到了远方。这是上周的奖励，请收下。",
                attachment = [.. reward.itemConfigId.SelectMany(Tables.ItemsOf).Select(static item => new MailAttachmentDto { itemId = item.itemId, count = item.itemCount })],
            });
        career.Joined = BattlesBefore(player);
    }

    static Career CareerOf(Player player) => player.Part(() => new Career
    {
        Score = Society.ActsByHimself(player) ? (FirstScore + player.Record.grade * 12) / Stake * Stake : FirstScore,
        Joined = BattlesBefore(player),
    });

    /// <summary>With how many battles somebody begins his week. Most of those whom the server plays have some, so that a player has neighbours in the ranking.</summary>
    static int BattlesBefore(Player player) => Society.ActsByHimself(player) ? player.Record.grade % 5 : 0;
}
