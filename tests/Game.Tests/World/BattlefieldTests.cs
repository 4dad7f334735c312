/*
 * Puts a second player next to the hero, turns the village into a guild battlefield and checks the
 * colour of that player's name. The constructor does the staging; the test then changes guilds and
 * alliances on the practice server and steps, so that the news reaches the client before the label
 * is read.
 */
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.World;

/// <summary>Where the guilds fight for ore.</summary>
public class BattlefieldTests : WorldTest
{
    static readonly Colour Friend = Colour.Parse("7fe0bd"), Enemy = Colour.Parse("ff8168");

    readonly Player _other;

    public BattlefieldTests()
    {
        EnterVillage();
        _other = Folk.Person(Play.Server, "云舟");
        Play.Server.Module<SceneModule>().Bring(_other, Scene.id, Hero.Position.X + 2, Hero.Position.Z);
        // The other player's name must exist before the scene changes, as the update below hands
        // on the same players.
        StepUntil(() => World.worldView!.GetPlayerObject(_other.Id)?.Get<PlayerNameAndTitle>() is not null);
        Scene.sceneMap!.sceneType = SceneMap.SceneType_GuildBattlefield;
        World.UpdateSceneDto(new GuildBattleSceneDto
        {
            id = Scene.id,
            name = Scene.name,
            playerDtos = Scene.playerDtos,
            commonNpcStates = [],
            personalNpcStates = [],
            state = GuildBattleSceneDto.GuildBattleStateEnum_IN_PROGRESS,
        });
        Play.Step(3);
    }

    static SceneDto Scene => World.worldModel!.sceneDto!;

    Player Me => Play.Server.WithId(PlayerModel.Instance.GetPlayerId());

    [Fact]
    public void A_name_tells_who_is_a_friend_now()
    {
        var guilds = Play.Server.Module<GuildModule>();
        var (own, theirs) = (guilds.Found(Me, "青溪会"), guilds.Found(_other, "听松阁"));
        Play.Step(5);
        Assert.Equal(Enemy, Name());
        guilds.Unite(own, theirs);
        Play.Step(5);
        Assert.Equal(Friend, Name());
        guilds.dismissAlliance(Me, theirs.Id);
        Play.Step(5);
        Assert.Equal(Enemy, Name());
        // The second guild is dissolved first, so that its founder is free to join the hero's.
        guilds.dismiss(_other);
        guilds.Join(own, _other, GuildPosition.GuildPositionEnum_Masses);
        Play.Step(5);
        Assert.Equal(Friend, Name());

        // Looks the label up afresh on each call, so a rebuilt name is read too.
        Colour Name() => World.worldView!.GetPlayerObject(_other.Id)!.FindBelow("Mark_1")!.GetBelow<Label>()!.Colour;
    }
}
