using Game.Net;

namespace Game.Model;

/// <summary>A player has gained experience and perhaps a level.</summary>
sealed class PlayerExpNotifyListener : PushListener<PlayerExpNotify>
{
    protected override void process(PlayerExpNotify record)
    {
        var model = PlayerModel.Instance;
        if (record.playerId != model.GetPlayerId())
        {
            model.ChangeInScene(record.playerId, player => player.grade = record.grade);
            return;
        }
        if (!model.IsAtTopGrade && record is { traceType.opt: 0, traceTypeId: 107 or 502 or 2303 or 6305 })
            TellGain(record, model.GetPlayer());
        // Not the push's: levels gained while the link was lost are news too, and a server may tell the last one again.
        var oldGrade = model.GetPlayerGrade();
        model.UpdateExp(record);
        if (DeveloperSwitches.DebugMode)
            TipManager.AddGreenTip($"PlayerExpNotify {record.exp}");
        if (record.grade == oldGrade)
            return;
        if (DeveloperSwitches.DebugMode)
            TipManager.AddGreenTip($"PlayerUpgradeNotify {oldGrade}->{record.grade}");
        model.UpdateGrade(oldGrade);
    }

    /// <summary>Counts from the level that the player knows of: he may have risen while the link was lost.</summary>
    static void TellGain(PlayerExpNotify record, QVPlayerDto player)
    {
        var gain = record.exp - player.exp;
        foreach (var level in DataCache.getArrayByCls<ExpGrade>() ?? [])
            if (level.id >= player.grade && level.id < record.grade)
                gain += level.needExp;
        // A server may tell the last gain again.
        if (gain != 0 && (record.grade <= player.grade || gain != player.expGrade?.needExp))
            TipManager.AddGreenTip(I18nMessagesManager.gettext("获得角色经验：") + gain);
    }
}
