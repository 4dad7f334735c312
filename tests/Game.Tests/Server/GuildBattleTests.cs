using com.zevazozadu.qv.services;
using PracticeServer.Modules;

namespace Game.Tests.Server;

public class GuildBattleTests : ServerTest
{
    const int Vein = 13605001, Gate = 13606001;

    [Fact]
    public void Guilds_gather_dig_and_drive_each_other_away()
    {
        var (one, other, loner) = (Enter("云舟"), Enter("苏小满"), Enter("江疏影"));
        foreach (var player in Server.Players)
            player.Record.grade = 40;
        Server.Module<GuildModule>().Found(Server.Player("云舟"), "青溪会");
        Server.Module<GuildModule>().Found(Server.Player("苏小满"), "听松阁");
        var battle = Server.Module<GuildBattleModule>();
        battle.Rise([]);
        Assert.IsType<SuccessResponse>(one.Ask(GuildBattleService.hasActivity()));
        Until<GuildBattleForecast>(one);
        var field = one.Ask<GuildBattleForecast>(GuildBattleService.hasActivity()).sceneId;
        Assert.Equal("帮战入口尚未开放", one.Refused(SceneService.enter(field)));
        Until<GuildBattleEnterNotify>(one);
        Assert.Equal("您还没有加入帮会", loner.Refused(SceneService.enter(field)));
        Assert.Equal(GuildBattleSceneDto.GuildBattleStateEnum_READY, one.Ask<GuildBattleSceneDto>(SceneService.enter(field)).state);
        other.Ask<GuildBattleSceneDto>(SceneService.enter(field));
        Assert.Equal("帮战开始后才可以行动", one.Refused(GuildBattleService.collect(Vein, 0)));

        Until<GuildBattleBeginNotify>(one);
        one.Do(GuildBattleService.collect(Vein, 0));
        Assert.Equal(Server.Player("云舟").Id, other.Heard<QueueInNotify>().playerInfo!.playerId);
        Until<PlayerCollectResultNotify>(one);
        Assert.Equal(10, one.Heard<PlayerCollectResultNotify>().resource);
        Assert.Equal(590, other.Heard<ResourcePointUpdateNotify>().remainResource);
        // A seat that others hold has to be won.
        other.Do(GuildBattleService.collect(Vein, 0));
        Assert.Equal(Server.Player("苏小满").Id, one.Heard<GuildBattlePvpGameVideo>().createId);
        other.Do(GuildBattleService.passGate(Gate));
        Assert.Equal(-7, other.Heard<PointResetNotify>().x);

        // Who is cut off wakes up at home.
        Server.Disconnect(Server.Player("苏小满"));
        Assert.Equal(1340, Server.Player("苏小满").Record.sceneId);
        Assert.Equal("青溪会", Assert.IsType<GuildBattleInfoDto>(one.Ask<DataList>(GuildBattleService.guildRankList()).items[0]).guildName);
    }

    void Until<T>(Caller caller)
    {
        for (var i = 0; i < 20_000 && !caller.Pushes.OfType<T>().Any(); i++)
            Play.Step();
        Assert.Contains(caller.Pushes, static push => push is T);
    }
}
