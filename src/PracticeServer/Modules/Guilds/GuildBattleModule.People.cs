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

    /// <summary>How far before the gate they wait, as a share of the way through it.</summary>
    const float Before = 0.2f;

    List<Player> _people = [];

    /// <summary>Who has set out for the gate, and the seat that he has seen behind it.</summary>
    (Player Player, Post Seat)? _errand;

    /// <summary>A new field, and the first guilds on it.</summary>
    void Prepare()
    {
        _ore.Clear();
        _gates.Clear();
        _guilds.Clear();
        _fighters.Clear();
        _stones.Clear();
        _errand = null;
        var grade = Tables.Find<SceneMap>(Scene)!.grade;
        var able = _people.Where(player => player.Client is null && player.Record.grade >= grade && Server.Module<GuildModule>().GuildOf(player) is not null);
        foreach (var player in able.GroupBy(static player => player.Record.guildId).SelectMany(static guild => guild.Take(OfOneGuild)).Take(MostPeople).ToList())
        {
            Server.Module<SceneModule>().Send(player, Scene);
            Server.Module<SceneModule>().Lead(player, player.Record.x, player.Record.y, room: 3);
        }
    }

    /// <summary>One of them looks for something better to do: those who stand about come first, and nobody leaves the gate as long as he may guard it.</summary>
    void Stir()
    {
        foreach (var guard in Guards.Where(guard => guard.Client is null && !MayGuard(guard)).ToList())
            Forget(guard);
        var rested = _fighters.Where(fighter => fighter.Key.Client is null && fighter.Value.reliveCd == 0 && IsHere(fighter.Key)
                && Server.Module<GuildModule>().GuildOf(fighter.Key) is not null && Server.Arena.Of(fighter.Key) is null)
            .Select(static fighter => fighter.Key).Except(Guards).ToList();
        var errand = _errand;
        _errand = null;
        if (errand is var (comer, free) && rested.Contains(comer) && free.Queue.Count == 0 && IsOpen(FaceAt(comer), comer))
        {
            // By now he has got there.
            passGate(comer, FaceAt(comer).id);
            Take(comer, free);
            return;
        }
        var idle = rested.FindAll(player => !_ore.Values.Any(state => state.seats.Exists(seat => Holds(seat.playerInfos, player))));
        if ((idle.Count > 0 ? idle : rested) is not { Count: > 0 } able)
            return;
        var (player, isBold) = (able[Server.Dice.Next(able.Count)], Server.Dice.Next(Peaceful) == 0);
        var (face, mayGuard) = (FaceAt(player), MayGuard(player));
        var gate = new Post(face, 0, QueueAt(face));
        List<Post> seats =
        [
            .. from vein in Tables.All<NpcResourceCollect>()
               where OreOf(vein).remainResources > 0
               from seat in OreOf(vein).seats
               select new Post(vein, seat.pos, seat.playerInfos),
        ];
        var wanted = mayGuard && gate.Queue.Count == 0 ? [gate]
            : isBold ? [.. (mayGuard ? seats.Append(gate) : seats).Where(post => IsOnSide(post) && GuardOf(post.Queue, player) is { } holder && IsMatch(player, holder))]
            : idle.Count > 0 ? seats.FindAll(seat => seat.Queue.Count == 0 && (IsOnSide(seat) || IsOpen(face, player)))
            : [];
        if (wanted.Count == 0)
            return;
        var aim = wanted[Server.Dice.Next(wanted.Count)];
        if (IsOnSide(aim))
            Take(player, aim);
        else
        {
            GoTo(player, face);
            _errand = (player, aim);
        }

        bool IsOnSide(Post post) => FaceAt(post.Place.x, post.Place.z) == face;
    }

    void Take(Player player, Post post)
    {
        if (post.Place is NpcGate gate)
        {
            GoTo(player, gate);
            defenceGate(player, gate.id);
        }
        else
        {
            Server.Module<SceneModule>().Lead(player, post.Place.x, post.Place.z, room: 1.3f);
            collect(player, post.Place.id, post.Pos);
        }
    }

    void GoTo(Player player, NpcGate gate) =>
        Server.Module<SceneModule>().Lead(player, float.Lerp(gate.x, gate.toX, -Before), float.Lerp(gate.z, gate.toY, -Before), room: 0.7f);

    /// <summary>The face of the gate that one sees from a place.</summary>
    NpcGate FaceAt(float x, float z) => Tables.All<NpcGate>().MinBy(gate => float.Hypot(gate.x - x, gate.z - z))!;

    NpcGate FaceAt(Player player) => FaceAt(player.Record.x, player.Record.y);

    /// <summary>He gets through without a fight.</summary>
    bool IsOpen(NpcGate gate, Player player) => LeadsOut(gate) || GuardOf(QueueAt(gate), player) is null;

    /// <summary>Somebody far stronger would hold it against the players until the end.</summary>
    bool MayGuard(Player player) => Server.Module<SceneModule>().Present(Scene).All(other => other.Client is null || IsNear(player, other));

    bool IsMatch(Player player, Player other) => IsNear(player, other) && Server.Arena.Of(other) is null;

    static bool IsNear(Player player, Player other) => Math.Abs(player.Record.grade - other.Record.grade) <= Match;

    static bool Holds(List<SeatPlayerInfoDto> queue, Player player) => queue.Exists(info => info.playerId == player.Id);

    /// <summary>Where somebody can stand: a seat at a vein, or a gate.</summary>
    readonly record struct Post(NpcVariable Place, int Pos, List<SeatPlayerInfoDto> Queue);
}
