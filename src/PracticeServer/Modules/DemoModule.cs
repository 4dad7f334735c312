/*
 * Opens practice battles from two written line-ups and fights them when asked by game id; the pets
 * of both sides are made with the asking player's grade.
 */
using PracticeServer.Battles;

namespace PracticeServer.Modules;

/// <summary>Battles for practice, between pets of any species.</summary>
sealed class DemoModule : Module
{
    /// <summary>Each side names species, "front:front,behind:behind".</summary>
    public GameVideo ready(Player player, string playerLineup, string enemyLineup)
    {
        var recruits = new Recruits(Tables);
        return Server.Arena.Open(new DemoGameVideo
        {
            gameMapId = Tables.Setting(QVStaticConfigs.DEMO_GAME_MAP_ID),
            maxRound = Tables.Setting(QVStaticConfigs.GAME_MAX_ROUND),
        }, Side(playerLineup, player), Side(enemyLineup, null)).Picture();

        Team Side(string lineup, Player? leader)
        {
            // "3:4,5" gives a front of 3 and 4 and a bench of 5; an id that isn't a number becomes
            // species 0.
            var rows = Array.ConvertAll(lineup.Split(','), row => row.Split(':', StringSplitOptions.RemoveEmptyEntries)
                .Select(id => recruits.Of(int.TryParse(id, out var species) ? species : 0, player.Record.grade)).ToList());
            // Exactly one comma is needed and the front must have an entry, while the bench may be
            // empty, as in "3:4,".
            return rows is [{ Count: > 0 } front, var bench]
                ? new Team(leader is null ? new ContingentDto { playerId = "0", benchs = [], nickname = "", style = "" } : recruits.Banner(leader), leader, front, bench)
                : throw new Refusal("阵容信息错误");
        }
    }

    public GameVideoRound start(Player player, string gameId) => Server.Arena.Fight(Server.Arena.Of(player, gameId));
}
