/*
 * Lets the server give items, gold, experience and a pet while the client's link is cut, then
 * reconnects and compares the client's models with the server's records.
 */
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.World;

public class MissedNewsTests : WorldTest
{
    const int Letter = 20003;

    [Fact]
    public void What_happened_behind_a_broken_link_is_known_after_it()
    {
        EnterVillage();
        var (server, me) = (Play.Server, Play.Server.WithId(PlayerModel.Instance.GetPlayerId()));
        Cut();
        // Reconnect is there once the client has noticed the break, so nothing given below can
        // reach it over the old link.
        StepUntil(() => Reconnect is not null);
        server.Module<BackpackModule>().Give(me, [new ItemDto { itemId = Letter, itemCount = 3 }], Trace.Mail);
        server.Module<PlayerModule>().Gain(me, QVVirtualItem.VirtualItemEnum_GOLD, 77, Trace.Mail);
        server.Module<PlayerModule>().Gain(me, QVVirtualItem.VirtualItemEnum_EXP, 5, Trace.Mail);
        var pet = server.Module<PetModule>().Give(me, server.Tables.All<Pet>().First().id, Trace.Mail);
        Reconnect!();
        StepUntil(() => PetCageModel.Instance.GetPetDto(pet.id) is not null);
        Play.Step(5);
        var player = PlayerModel.Instance.GetPlayer();
        // The expected values are read from the server instead of being written out, so what the
        // player owned beforehand doesn't matter.
        Assert.Equal(
            (server.Module<BackpackModule>().Count(me, Letter), me.Record.wealth!.gold, me.Record.exp, true),
            (PacketModel.Instance.getPropNumByID(Letter), player.wealth!.gold, player.exp, PlayerModel.Instance.isPetInBattleLine(pet.id)));
    }
}
