namespace PracticeServer.Battles;

/// <summary>A battle from its first picture to its last round.</summary>
/// <param name="record">What clients get of it, without its sides.</param>
sealed class Battle(GameVideo record, Team one, Team other, Tables tables, Random dice)
{
    GameVideo _before = new();

    public string Id => record.id;

    public GameVideo Record => record;

    public Team One => one;

    public Team Other => other;

    /// <summary>The round that was fought last; 0 before the first.</summary>
    public int Count { get; private set; }

    public bool IsOver { get; private set; }

    /// <summary>Null when nobody has won.</summary>
    public Team? Winner { get; private set; }

    /// <summary>Makes out what everybody takes home; null where nothing is won.</summary>
    public Func<Battle, GameReport?>? Settle { get; init; }

    /// <summary>Covered prizes for the winner, laid out when the battle is settled.</summary>
    public DrawAction? Prizes { get; set; }

    /// <summary>Those who look on.</summary>
    public HashSet<Player> Watchers { get; } = [];

    /// <summary>The last round; null before the first.</summary>
    public GameVideoRound? Last => _before.proccess?.gameVideoRounds[0];

    /// <summary>Those who wait for the next round.</summary>
    public HashSet<Player> Ready { get; } = [];

    /// <summary>Who has lost his link in this battle or looking on, and when. He may be back.</summary>
    public Dictionary<Player, DateTimeOffset> Cut { get; } = [];

    /// <summary>When the next round begins without being asked for, or the last one has been shown; null where there is time.</summary>
    public DateTimeOffset? Due { get; set; }

    /// <summary>How far the monsters are from letting nobody near them; in ten-thousandths.</summary>
    public int Alarm { get; set; }

    public IEnumerable<Player> Players => new[] { one.Player, other.Player }.OfType<Player>();

    /// <summary>Across servers there is no draw.</summary>
    Team Healthier => one.All.Sum(static fighter => fighter.Health) >= other.All.Sum(static fighter => fighter.Health) ? one : other;

    public Team? TeamOf(Player player) => one.Player == player ? one : other.Player == player ? other : null;

    /// <summary>He is expected back. The server's own people never have a client, and fight without one.</summary>
    public bool IsAway(Player player) => player.Client is null && Cut.ContainsKey(player);

    /// <summary>Fights the next round.</summary>
    public GameVideoRound Fight()
    {
        _before = Picture();
        Ready.Clear();
        foreach (var fighter in other.Standing)
            fighter.Order ??= Nature.Plan(fighter, Count + 1, one.Standing, tables, dice);
        List<GameVideoAction> exchanges = [.. new[] { one.TellExchange(), other.TellExchange() }.OfType<GameVideoAction>()];
        var round = new GameVideoRound { count = ++Count, actions = [.. exchanges, .. new Round(one, other, tables, dice).Play()], winId = "" };
        _before.proccess = new() { gameVideoRounds = [round] };
        var row = one.Front;
        var (isFirstUp, isSecondUp) = (one.FillRow(), other.FillRow());
        if (!isFirstUp || !isSecondUp)
            End(isFirstUp ? one : isSecondUp ? other : null);
        else if (Count >= record.maxRound)
            End(record is CrossPvpGameVideo ? Healthier : null);
        if (!IsOver && Nature.VictimIn(other.Standing, Count + 1, one.Standing, tables) is { } threatened)
            round.actions.Add(Threaten(threatened, hasFought: row.Contains(threatened)));
        (round.over, round.winId) = (IsOver, Winner?.Id ?? "");
        return round;
    }

    /// <summary>The player sees whom to protect in the next round.</summary>
    static GameVideoBuffAction Threaten(Fighter fighter, bool hasFought)
    {
        var mark = new RoundBuffState { id = fighter.Id, buffId = Known.Buffer.Threatened };
        fighter.Record.buffStates.Add(mark);
        var told = Records.Copy(mark);
        // Clients have yet to count this round.
        if (hasFought)
            told.round++;
        return new GameVideoBuffAction { allTargetState = [told] };
    }

    /// <summary>Ends it without another blow.</summary>
    public GameVideoRound Break(Team? winner)
    {
        End(winner);
        _before = Picture();
        var last = new GameVideoRound { count = Count + 1, over = true, winId = winner?.Id ?? "", actions = [] };
        _before.proccess = new() { gameVideoRounds = [last] };
        return last;
    }

    void End(Team? winner) => (IsOver, Winner) = (true, winner);

    /// <summary>The battle for whoever comes to it now: as it was before the last round, and that round.</summary>
    /// <param name="player">One of the fighters, who also sees how he has changed his rows and tactics since. Others see it with the next round.</param>
    public GameVideo LastSeen(Player? player = null)
    {
        if (Last is null)
            return Picture();
        var seen = Records.Copy(_before);
        if (player is null || TeamOf(player) is not { } team)
            return seen;
        if (team.Exchanged is { } exchange)
            seen.proccess!.gameVideoRounds[0].actions.Add(exchange);
        var side = team == one ? seen.AContingent! : seen.BContingent!;
        foreach (var pet in side.benchs.Prepend(side.first!).SelectMany(static row => row.soldiers))
            pet.gameAiId = team.Find(pet.id)!.Record.gameAiId;
        return seen;
    }

    public GameVideo Picture()
    {
        var picture = Records.Copy(record);
        (picture.AContingent, picture.BContingent) = (one.Picture(), other.Picture());
        return picture;
    }
}
