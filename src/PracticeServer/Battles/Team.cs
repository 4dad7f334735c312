namespace PracticeServer.Battles;

/// <summary>One side of a battle: a row that fights, and those who wait behind it.</summary>
/// <param name="record">The side without its fighters.</param>
/// <param name="player">Null for monsters.</param>
sealed class Team(ContingentDto record, Player? player, List<Fighter> front, List<Fighter> bench)
{
    /// <summary>What the fighters of a row may take of its room together.</summary>
    const int Room = 6;

    int _wave;
    bool _hasChanged;

    public Player? Player => player;

    /// <summary>Wins battles.</summary>
    public string Id => record.playerId;

    public List<Fighter> Front { get; private set; } = front;

    public List<Fighter> Bench { get; private set; } = bench;

    public IEnumerable<Fighter> All => Front.Concat(Bench);

    public List<Fighter> Standing => Front.FindAll(static fighter => fighter.IsUp);

    public Fighter? Find(string id) => All.FirstOrDefault(fighter => fighter.Id == id);

    /// <summary>When the row has fallen, the next one takes its place: monsters wave by wave, pets all at once.</summary>
    /// <returns>Whether anybody stands there then.</returns>
    public bool FillRow()
    {
        if (Standing.Count > 0)
            return true;
        _wave++;
        var next = Bench.FindAll(fighter => fighter.IsUp && (fighter.Record.seat == 0 || fighter.Record.seat == _wave));
        (Front, Bench) = (next, [.. Bench.Except(next), .. Front]);
        return next.Count > 0;
    }

    /// <summary>The player sends others to the front. The rows are named as "a:b:c,d:e:f", with gaps for free places.</summary>
    public void Exchange(string rows)
    {
        var lines = Array.ConvertAll(rows.Split(','), line => line.Split(':', StringSplitOptions.RemoveEmptyEntries).Select(Find).ToList());
        // Nobody else in the battle knows what they are.
        if (lines.Any(static line => line.Contains(null)))
            throw new Refusal("只有一起来的妖灵能上场");
        if (lines is not [var first, var second] || !first.Concat(second).OfType<Fighter>().ToHashSet().SetEquals(All) || first.Count + second.Count != All.Count())
            throw new Refusal("阵容信息错误");
        if (!first.Exists(static fighter => fighter!.IsUp))
            throw new Refusal("至少要有一只妖灵能够出战");
        if (first.Sum(static fighter => fighter!.Size) > Room)
            throw new Refusal("场上站不下这么多妖灵");
        PassThreat(first!);
        // He gives his orders anew.
        foreach (var fighter in All)
            fighter.Order = null;
        Front = first!;
        Bench = second!;
        _hasChanged = true;
    }

    /// <summary>Whoever comes up for a pet that is to be struck takes the blow. Clients know the same rule.</summary>
    void PassThreat(List<Fighter> row)
    {
        if (Front.Except(row).FirstOrDefault(static fighter => fighter.Has(Known.Buffer.Threatened)) is not { } threatened)
            return;
        var threat = threatened.Record.buffStates.Find(static state => state.buffId == Known.Buffer.Threatened)!;
        var next = row.Find(fighter => fighter.IsUp && !Front.Contains(fighter)) ?? row.Find(static fighter => fighter.IsUp)!;
        threatened.Record.buffStates.Remove(threat);
        threat.id = next.Id;
        next.Record.buffStates.Add(threat);
    }

    /// <summary>What the others have not seen yet: who stands in front since the player has changed his rows. Null when he hasn't.</summary>
    public GameVideoLineupAction? Exchanged =>
        _hasChanged ? new() { shortContingent = new() { playerId = Id, first = Short(Front), benchs = [Short(Bench)] }, allTargetState = [] } : null;

    /// <summary>Tells it to everybody.</summary>
    public GameVideoLineupAction? TellExchange()
    {
        var told = Exchanged;
        _hasChanged = false;
        return told;
    }

    static ShortRoundSoldierDto Short(List<Fighter> row) => new() { soldiers = row.ConvertAll(static fighter => new ShortSoldierDto { id = fighter.Id }) };

    /// <summary>The side as it stands now. Waves count from here on for whoever sees it for the first time.</summary>
    public ContingentDto Picture()
    {
        var picture = Records.Copy(record);
        picture.first = Row(Front, static _ => 0);
        picture.benchs = Bench.Count == 0 ? [] : [Row(Bench, seat => Math.Max(0, seat - _wave))];
        return picture;

        static RoundSoldierDto Row(List<Fighter> fighters, Func<int, int> seat) => new()
        {
            soldiers = fighters.ConvertAll(fighter =>
            {
                var soldier = Records.Copy(fighter.Record);
                soldier.seat = seat(soldier.seat);
                return soldier;
            }),
        };
    }
}
