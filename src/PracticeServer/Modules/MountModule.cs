/*
 * Lets a player mount and dismount: each call updates the mountDto in his record, sends a notice
 * through SceneModule and has PetModule strengthen him anew.
 */
namespace PracticeServer.Modules;

/// <summary>Riding pets. The first ride on a species is to be paid for.</summary>
sealed class MountModule : Module
{
    const int Mounts = 1, Dismounts = 2;

    public void rideOn(Player player, int petId)
    {
        if (Tables.Find<PetMount>(petId) is not { } mount || !Server.Module<IllustrationModule>().Owns(player, petId))
            throw new Refusal("这只妖灵不能骑乘");
        var ridden = player.Record.mountDto ??= new() { riddenPetIds = [] };
        if (!ridden.riddenPetIds.Contains(petId))
        {
            // Paid before the species is noted, so if Pay throws, the next attempt asks for the
            // price again.
            Purse.Pay(Server, player, QVVirtualItem.VirtualItemEnum_GOLD, mount.ridePrice, Trace.Use);
            ridden.riddenPetIds.Add(petId);
        }
        ridden.ridingPetId = petId;
        Tell(player, Mounts, petId);
        Server.Module<PetModule>().Strengthen(player);
    }

    public void rideOff(Player player)
    {
        // Clears just the current ride; riddenPetIds stays, so the species costs nothing the next
        // time.
        player.Record.mountDto?.ridingPetId = 0;
        Tell(player, Dismounts, 0);
        Server.Module<PetModule>().Strengthen(player);
    }

    void Tell(Player player, int what, int petId) =>
        Server.Module<SceneModule>().Tell(player, new MountNotify { playerId = player.Id, opType = what, ridingPetId = petId }, himself: false);
}
