namespace PracticeServer.Modules;

/// <content>Who stands where, and who may challenge whom.</content>
sealed partial class ChallengeModule
{
    const int Heroes = 10, Elite = 3;

    /// <summary>Nobody challenges a player who is more levels away from him.</summary>
    const int Reach = 5;

    /// <summary>Where the collector stood last week.</summary>
    const int CollectorsPlace = 37;

    /// <summary>Ids of players.</summary>
    [Kept] readonly List<string> _ladder = [];

    /// <summary>
    /// From the best to the worst. Whoever has come since somebody looked last stands at its foot; of several the strongest comes first.
    /// </summary>
    List<string> Ladder
    {
        get
        {
            var known = _ladder.ToHashSet();
            _ladder.AddRange(Server.Players.Where(player => !known.Contains(player.Id) && player.Record.lineupDto!.first.Count > 0)
                .OrderByDescending(Server.Module<PlayerModule>().PowerOf).Select(static player => player.Id));
            if (known.Count == 0 && Server.Players.FirstOrDefault(static player => player.Token == Collector.Account) is { } collector && _ladder.Remove(collector.Id))
                _ladder.Insert(Math.Min(_ladder.Count, CollectorsPlace - 1), collector.Id);
            return _ladder;
        }
    }

    int RankOf(Player player) => Ladder.IndexOf(player.Id) + 1;

    bool MayLeap(Player player) => RankOf(player) > Tables.Setting(QVStaticConfigs.CHALLENGE_HUNDRED_PLAYER_COUNT)
        && ContestOf(player).Streak >= Tables.Setting(QVStaticConfigs.CHALLENGE_ONOFF_COUNT);

    /// <summary>The next one above him and others, farther apart the lower he stands. Whoever has too few of them looks down too.</summary>
    IEnumerable<string> OpponentsOf(Player player)
    {
        var (ladder, count) = (Ladder, Tables.Setting(QVStaticConfigs.CHALLENGE_OPPONENT));
        var own = ladder.IndexOf(player.Id);
        var step = Math.Max(1, own / 10);
        return ladder.Where((_, place) => place < own && (own - 1 - place) % step == 0).TakeLast(count).Concat(ladder.Skip(own + 1)).Take(count);
    }

    ChallengeList Offer(Player player, IEnumerable<string> opponents)
    {
        var offered = opponents.ToList();
        ContestOf(player).Offered.UnionWith(offered);
        return new ChallengeList { playerDtos = offered.ConvertAll(Seen) };
    }

    ChallengePlayerDto Seen(string playerId)
    {
        var player = Server.WithId(playerId);
        return new()
        {
            rank = _ladder.IndexOf(playerId) + 1,
            protectTime = ProtectionOf(player),
            player = PlayerModule.Short(player),
            fighting = Server.Module<PlayerModule>().PowerOf(player),
        };
    }

    /// <summary>He takes the place of whom he has beaten, who is left in peace for a while.</summary>
    void Climb(Player player, Player beaten)
    {
        var (from, to) = (_ladder.IndexOf(player.Id), _ladder.IndexOf(beaten.Id));
        ContestOf(beaten).SafeUntil = Now.AddSeconds(Tables.Setting(QVStaticConfigs.CHALLENGE_PROTECT_TIME));
        if (from > to)
        {
            // Both are paid for the rank that the day found them at, whenever they come for it.
            _ = (AwardOf(player), AwardOf(beaten));
            (_ladder[from], _ladder[to]) = (beaten.Id, player.Id);
        }
        foreach (var place in (ReadOnlySpan<int>)[to, from])
            Server.Push(new ChallengeNotify { rank = place + 1 }, _visitors);
    }

    /// <summary>While somebody looks, the others don't sleep: now and then one of them challenges the next one above him.</summary>
    void Stir()
    {
        if (_visitors.Count == 0 || _ladder.Count < 2)
            return;
        var place = Server.Dice.Next(1, _ladder.Count);
        var (challenger, opponent) = (Server.WithId(_ladder[place]), Server.WithId(_ladder[place - 1]));
        if (challenger.Client is null && AreNear(challenger, opponent) && ProtectionOf(opponent) == 0)
            Fight(challenger, opponent);
    }

    static bool AreNear(Player one, Player other) => Math.Abs(one.Record.grade - other.Record.grade) <= Reach;

    /// <summary>Somebody who stands below a player on the ladder wants to fight him, if he likes to be asked.</summary>
    void Invite()
    {
        var opens = Tables.Find<FunctionOpen>(Known.FunctionOpen.Arena)!.grade;
        foreach (var player in Server.Players.Where(player => player is { Client: not null, Record.configDto.challengeInviteEnable: true } && player.Record.grade >= opens
            && Server.Arena.Of(player) is null && Server.Module<SceneModule>().IsInWorld(player)))
        {
            if (Ladder.Skip(RankOf(player)).Select(Server.WithId).FirstOrDefault(other => other.Client is null && other.Record.lineupDto!.first.Count > 0 && AreNear(other, player)) is not { } challenger)
                continue;
            var seconds = Tables.Setting(QVStaticConfigs.CHALLENGE_INVITE_WAIT);
            _invited[player] = (challenger, Now.AddSeconds(seconds));
            Server.Push(new ChallengeInviteNotify { inviter = PlayerModule.Short(challenger), remainTime = seconds }, player);
        }
    }

    int AwardOf(Player player) => ContestOf(player).Award ??= RankOf(player) switch
    {
        <= 10 and var rank => rank,
        <= 20 => 11,
        <= 50 => 12,
        <= 100 => 13,
        _ => 0,
    };
}
