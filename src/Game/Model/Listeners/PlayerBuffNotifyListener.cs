using Game.Net;

namespace Game.Model;

/// <summary>A buff of the hero begins or ends.</summary>
sealed class PlayerBuffNotifyListener : PushListener<PlayerBuffNotify>
{
    protected override void process(PlayerBuffNotify record)
    {
        if (record.opType is PlayerBuffNotify.PlayerBuffOpType_AddOrUpdate or PlayerBuffNotify.PlayerBuffOpType_Remove)
            PlayerModel.Instance.UpdateBuff(record);
    }
}
