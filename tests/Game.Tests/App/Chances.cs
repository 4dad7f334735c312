using PracticeServer;
using PracticeServer.Battles;
using PracticeServer.Modules;
using Match = PracticeServer.Battles.Battle;

namespace Game.Tests.App;

/// <summary>How often a player wins a battle.</summary>
/// <param name="Auto">He only looks on.</param>
/// <param name="Commanded">He helps who is low and strikes the weakest with what hurts it most.</param>
/// <param name="Neglected">He looks on, and his pets wear nothing and have learnt nothing.</param>
/// <param name="Rounds">How long it takes on Auto.</param>
readonly record struct Chances(double Auto, double Commanded, double Neglected, double Rounds)
{
    /// <summary>Fights a battle that has begun again and again, from its beginning and with other luck each time.</summary>
    public static Chances Of(Match battle, Player player, Tables tables, int tries)
    {
        var recruits = new Recruits(tables);
        var (auto, rounds) = Try(recruits.TeamOf);
        return new(auto, Try(recruits.TeamOf, new Commander(tables).Command).Won, Try(Neglected).Won, rounds);

        (double Won, double Rounds) Try(Func<Player, Team> recruit, Action<Team, Team, int>? command = null) =>
            Chances.Try(tables, battle.Record.maxRound, tries, () => recruit(player), () => Again(battle.Other, recruits, tables), command);

        // The same pets as if nobody had ever looked after them.
        Team Neglected(Player player)
        {
            var (lineup, talents) = (player.Record.lineupDto!, player.Known<PlayerTalentDto>()?.talents ?? []);
            List<PlayerTalentBodyDto> learned = [.. talents];
            try
            {
                player.Record.lineupDto = Records.Copy(lineup);
                talents.Clear();
                foreach (var pet in player.Record.lineupDto.first.Concat(player.Record.lineupDto.bench).Select(static place => place.petDto!))
                {
                    NewPet.SetStrength(pet, tables);
                    pet.petSkillDto!.skillSeriesDtos.ForEach(static series => series.skillPoint = 1);
                }
                return recruits.TeamOf(player);
            }
            finally
            {
                player.Record.lineupDto = lineup;
                talents.AddRange(learned);
            }
        }
    }

    /// <summary>How often he wins a battle that has begun, if he commands his pets.</summary>
    public static double OfCommander(Match battle, Player player, Tables tables, int tries)
    {
        var recruits = new Recruits(tables);
        return Try(tables, battle.Record.maxRound, tries, () => recruits.TeamOf(player), () => Again(battle.Other, recruits, tables), new Commander(tables).Command).Won;
    }

    /// <summary>How often one team beats another, and how long it takes.</summary>
    public static (double Won, double Rounds) Try(Tables tables, int maxRound, int tries, Func<Team> one, Func<Team> other, Action<Team, Team, int>? command = null)
    {
        var (won, rounds) = (0, 0);
        for (var seed = 0; seed < tries; seed++)
        {
            var (own, enemies) = (one(), other());
            var game = new Match(new GameVideo { id = "", maxRound = maxRound }, own, enemies, tables, new Random(seed));
            while (!game.IsOver)
            {
                command?.Invoke(own, enemies, game.Count + 1);
                game.Fight();
            }
            won += game.Winner == own ? 1 : 0;
            rounds += game.Count;
        }
        return ((double)won / tries, (double)rounds / tries);
    }

    /// <summary>The same monsters, unhurt.</summary>
    static Team Again(Team monsters, Recruits recruits, Tables tables)
    {
        return new Team(new() { playerId = "0", benchs = [] }, null, Row(monsters.Front), Row(monsters.Bench));

        List<Fighter> Row(List<Fighter> row) => row.ConvertAll(fighter =>
        {
            var monster = tables.Find<Monster>(fighter.Record.monsterId)!;
            return recruits.Of(monster, fighter.Record.seat, fighter.Record.grade - monster.grade);
        });
    }

    public override string ToString() => $"{Auto:P0} on Auto, {Commanded:P0} commanded, {Neglected:P0} neglected";
}
