/*
 * Applies a pushed change of clothes to the player's record in the scene first, then dresses his
 * figure from that record.
 */
using Game.Model;
using Game.Net;

namespace Game.World;

/// <summary>Another player in the scene has changed his clothes.</summary>
sealed class PlayerDressUpdateNotifyListener : PushListener<DressUpdateNotify>
{
    protected override void process(DressUpdateNotify record)
    {
        if (record.playerId == PlayerModel.Instance.GetPlayerId()
            || record.dress is not { } dress
            || PlayerModel.Instance.InScene(record.playerId) is not { } player)
            return;
        // Any opType other than OP_ON is handled as taking the clothes off.
        if (record.opType == DressUpdateNotify.OP_ON)
            Wardrobe.UpdatePlayerDressDtoByDressDtoWhenDressOn(player, dress);
        else
            Wardrobe.UpdatePlayerDressDtoByDressDtoWhenDressOff(player, dress);
        // Where he has no figure to dress, the change to his record still stands.
        WorldManager.Instance.worldView?.GetPlayerObject(record.playerId)?.Get<PlayerView>()?.WearDress(player.dress, player.gender);
    }
}
