using PracticeServer.Battles;

namespace PracticeServer.Modules;

/// <summary>The battle that every new player begins with: three great pets of an old master against the bear that has forgotten its name.</summary>
sealed class ExampleModule : Module
{
    const int MastersGrade = 20, BearsGrade = 15;

    /// <summary>Its health, in that of others of its kind: the tutorial has something to say before each of the first three rounds.</summary>
    const double Toughness = 3.25;

    public GameVideo ready(Player player)
    {
        var recruits = new Recruits(Tables);
        var bear = recruits.Of(1003, BearsGrade, "失印的山熊");
        bear.Record.hp = bear.Record.maxHp = (long)(bear.Record.maxHp * Toughness);
        return Server.Arena.Open(new ExampleGameVideo
        {
            gameMapId = Tables.Setting(QVStaticConfigs.DEMO_GAME_MAP_ID),
            maxRound = Tables.Setting(QVStaticConfigs.GAME_EXAMPLE_MAX_ROUND),
        },
        new Team(recruits.Banner(player), player, [recruits.Of(1004, MastersGrade, "赤羽"), recruits.Of(1001, MastersGrade, "墨染"), recruits.Of(1002, MastersGrade, "听雨")], []),
        new Team(new ContingentDto { playerId = "0", nickname = bear.Record.name, style = "", benchs = [] }, null, [bear], [])).Picture();
    }

    public GameVideoRound start(Player player, string gameId) => Server.Arena.Fight(Server.Arena.Of(player, gameId));
}
