namespace PracticeServer.Modules;

/// <content>The server's own people, who fight for their guilds like everybody else.</content>
sealed partial class GuildBattleModule
{
    const int MostPeople = 10, OfOneGuild = 3;

    /// <summary>How many seconds pass until one of them does something again.</summary>
    const int Patience = 6;

    /// <summary>One in so many would rather drive somebody away than sit in peace.</summary>
    const int Peaceful = 4;

    /// <summary>How many levels below or above him people are on whom nobody picks.</summary>
    const int Match = 10;

    List<Player> _people = [];

    /// <summary>A new field, and the first guilds on it.</summary>
    void Prepare()
    {
        _ore.Clear();
        _gates.Clear();
        _guilds.Clear();
        _fighters.Clear();
        _stones.Clear();
        var grade = Tables.Find<SceneMap>(Scene)!.grade;
        var able = _people.Where(player => player.Client is null && player.Record.grade >= grade && Server.Module<GuildModule>().GuildOf(player) is not null);
        foreach (var player in able.GroupBy(static player => player.Record.guildId).SelectMany(static guild => guild.Take(OfOneGuild)).Take(MostPeople).ToList())
        {
            Server.Module<SceneModule>().Send(player, Scene);
            Server.Module<SceneModule>().Lead(player, player.Record.x, player.Record.y, room: 3);
        }
    }

    /// <summary>One of them looks for something better to do: those who stand about come first, and nobody leaves a gate.</summary>
    void Stir()
    {
        var rested = _fighters.Where(fighter => fighter.Key.Client is null && fighter.Value.reliveCd == 0 && IsHere(fighter.Key)
                && Server.Module<GuildModule>().GuildOf(fighter.Key) is not null && Server.Arena.Of(fighter.Key) is null)
            .Select(static fighter => fighter.Key).Where(player => !_gates.Values.Any(queue => Holds(queue, player))).ToList();
        var idle = rested.FindAll(player => !_ore.Values.Any(state => state.seats.Exists(seat => Holds(seat.playerInfos, player))));
        if ((idle.Count > 0 ? idle : rested) is not { Count: > 0 } able)
            return;
        var (player, isBold) = (able[Server.Dice.Next(able.Count)], Server.Dice.Next(Peaceful) == 0);
        var home = new Post(HomeOf(player), 0, QueueAt(HomeOf(player)));
        List<Post> seats =
        [
            .. from vein in Tables.All<NpcResourceCollect>()
               where OreOf(vein).remainResources > 0
               from seat in OreOf(vein).seats
               select new Post(vein, seat.pos, seat.playerInfos),
        ];
        var wanted = !home.Queue.Exists(info => info.guildId == player.Record.guildId) && GuardOf(home.Queue, player) is null ? [home]
            : isBold ? [.. seats.Append(home).Where(post => GuardOf(post.Queue, player) is { } holder && IsMatch(player, holder))]
            : idle.Count > 0 ? seats.FindAll(static seat => seat.Queue.Count == 0)
            : [];
        if (wanted.Count == 0)
            return;
        var (place, pos, _) = wanted[Server.Dice.Next(wanted.Count)];
        Server.Module<SceneModule>().Lead(player, place.x, place.z, room: 1.3f);
        if (place is NpcGate)
            defenceGate(player, place.id);
        else
            collect(player, place.id, pos);
    }

    /// <summary>The gate that a guild holds, each the next one in the order in which they came.</summary>
    NpcGate HomeOf(Player player)
    {
        var gates = Tables.All<NpcGate>().DistinctBy(static gate => gate.groupId).ToList();
        return gates[_fighters.Keys.Select(static fighter => fighter.Record.guildId).Distinct().ToList().IndexOf(player.Record.guildId) % gates.Count];
    }

    bool IsMatch(Player player, Player other) => Math.Abs(player.Record.grade - other.Record.grade) <= Match && Server.Arena.Of(other) is null;

    static bool Holds(List<SeatPlayerInfoDto> queue, Player player) => queue.Exists(info => info.playerId == player.Id);

    /// <summary>Where somebody can stand: a seat at a vein, or a gate.</summary>
    readonly record struct Post(NpcVariable Place, int Pos, List<SeatPlayerInfoDto> Queue);
}
