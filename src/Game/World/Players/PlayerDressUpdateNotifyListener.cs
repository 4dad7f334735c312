using Game.Model;
using Game.Net;

namespace Game.World;

/// <summary>Another player in the scene has changed his clothes.</summary>
sealed class PlayerDressUpdateNotifyListener : PushListener<DressUpdateNotify>
{
    protected override void process(DressUpdateNotify record)
    {
        var world = WorldManager.Instance;
        if (record.playerId == PlayerModel.Instance.GetPlayerId()
            || record.dress is not { } dress
            || world.worldModel?.GetSimpleQVPlayerDto(record.playerId) is not { } player
            || world.worldView?.GetPlayerObject(record.playerId)?.Get<PlayerView>() is not { } view)
            return;
        if (record.opType == DressUpdateNotify.OP_ON)
            Wardrobe.UpdatePlayerDressDtoByDressDtoWhenDressOn(player, dress);
        else
            Wardrobe.UpdatePlayerDressDtoByDressDtoWhenDressOff(player, dress);
        view.WearDress(player.dress, player.gender);
    }
}
