namespace Game.Model;

/// <summary>A buff of the hero begins or ends; two of them change how fast he walks.</summary>
sealed class PlayerBuffNotifyListener : PushListener<PlayerBuffNotify>
{
    const int Escort = Known.Buffer.Escort;
    const int Haste = 1009;
    const float EffectUnit = 10000;

    protected override void process(PlayerBuffNotify record)
    {
        if (record.opType is not (PlayerBuffNotify.PlayerBuffOpType_AddOrUpdate or PlayerBuffNotify.PlayerBuffOpType_Remove))
            return;
        var begins = record.opType == PlayerBuffNotify.PlayerBuffOpType_AddOrUpdate;
        if (record is { buffId: Escort or Haste, effect: not 0 })
            WorldManager.Instance.GetHeroView()?.Get<PlayerView>()?.ChangePlayerSpeed((begins ? record.effect : -record.effect) / EffectUnit);
        if (record.buffId == Escort)
            PlayerModel.Instance.InEscort = begins;
        PlayerModel.Instance.UpdateBuff(record);
    }
}
