using Game.Net;

namespace Game.Model;

/// <summary>A buff of the hero begins or ends.</summary>
sealed class PlayerBuffNotifyListener : PushListener<PlayerBuffNotify>
{
    const int Escort = Known.Buffer.Escort;

    protected override void process(PlayerBuffNotify record)
    {
        if (record.opType is not (PlayerBuffNotify.PlayerBuffOpType_AddOrUpdate or PlayerBuffNotify.PlayerBuffOpType_Remove))
            return;
        if (record.buffId == Escort)
            PlayerModel.Instance.InEscort = record.opType == PlayerBuffNotify.PlayerBuffOpType_AddOrUpdate;
        PlayerModel.Instance.UpdateBuff(record);
    }
}
