using PracticeServer.Battles;

namespace PracticeServer.Modules;

/// <summary>The battle that every new player begins with: three great pets of an old master against those who come for the seal.</summary>
sealed class ExampleModule : Module
{
    const int MastersGrade = 20, RobbersGrade = 15;

    public GameVideo ready(Player player)
    {
        var recruits = new Recruits(Tables);
        return Server.Arena.Open(new ExampleGameVideo
        {
            gameMapId = Tables.Setting(QVStaticConfigs.DEMO_GAME_MAP_ID),
            maxRound = Tables.Setting(QVStaticConfigs.GAME_EXAMPLE_MAX_ROUND),
        },
        new Team(recruits.Banner(player), player, [recruits.Of(1004, MastersGrade, "赤羽"), recruits.Of(1001, MastersGrade, "墨染"), recruits.Of(1002, MastersGrade, "听雨")], []),
        new Team(new ContingentDto { playerId = "0", nickname = "夺印人", style = "", benchs = [] }, null,
            [recruits.Of(1007, RobbersGrade, "夜行灯蛾"), recruits.Of(1001, RobbersGrade, "影狸"), recruits.Of(1005, RobbersGrade, "枯参")], [])).Picture();
    }

    public GameVideoRound start(Player player, string gameId) => Server.Arena.Fight(Server.Arena.Of(player, gameId));
}
