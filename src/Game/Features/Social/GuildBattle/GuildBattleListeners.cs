using Game.Model;
using Game.Net;
using Game.UI;
using Game.World;

namespace Game.Features.Social;

sealed class GuildBattleForecastListener() : PushAction<GuildBattleForecast>(static record => GuildBattleModel.Instance.Announce(record));

sealed class GuildBattleEnterNotifyListener() : PushAction<GuildBattleEnterNotify>(static _ => GuildBattleModel.Instance.Open());

sealed class GuildBattleBeginNotifyListener() : PushAction<GuildBattleBeginNotify>(static record =>
    GuildBattleModel.Instance.Begin(record.remainTime));

sealed class GuildBattleEndNotifyListener() : PushAction<GuildBattleEndNotify>(static _ => GuildBattleModel.Instance.End());

sealed class GuildBattleCleanNotifyListener() : PushAction<GuildBattleCleanNotify>(static _ => GuildBattleModel.Instance.Clean());

sealed class PlayerGuildBattleInfoDtoListener() : PushAction<PlayerGuildBattleInfoDto>(static record =>
    GuildBattleModel.Instance.playerInfo = record);

/// <summary>What the player has dug up, or earned as a guard.</summary>
sealed class PlayerCollectResultNotifyListener : PushListener<PlayerCollectResultNotify>
{
    protected override void process(PlayerCollectResultNotify record)
    {
        var text = record.resource != 0
            ? Texts.toText(I18nMessagesManager.gettext("秋明石+{}，帮贡+{}"), $"{record.resource}", $"{record.contribution}")
            : Texts.toText(I18nMessagesManager.gettext("帮贡+{}"), $"{record.contribution}");
        // Over the report of a fight for his place it would look like the prize.
        if (UIManager.Instance.UIMode == UIManager.UI_MODES.BATTLE)
            TipManager.AddNews(text);
        else
            TipManager.AddGreenTip(text);
    }
}

/// <summary>A place has less ore than before. Where none is left nobody stays.</summary>
sealed class ResourcePointUpdateNotifyListener : PushListener<ResourcePointUpdateNotify>
{
    protected override void process(ResourcePointUpdateNotify record)
    {
        if (WorldManager.Instance.GetNpcView()?.GetNpcUnit(record.npcId) is not ResourceCollectUnit point)
            return;
        point.UpdateResource(record);
        if (record.remainResource != 0)
            return;
        if (point.isHere())
        {
            GuildBattleRightController.Shown?.HideActionBtn();
            TipManager.AddRedTip(I18nMessagesManager.gettext("当前采集点的秋明石已经枯竭！"));
            GuildBattleModel.Instance.SetInAction(false);
        }
        point.ClearSeats();
        ProxyGuildModule.RenewGuildBattleOpts();
    }
}

/// <summary>Somebody has taken a place at the ore or at a gate.</summary>
sealed class QueueInNotifyListener : PushListener<QueueInNotify>
{
    protected override void process(QueueInNotify record)
    {
        var action = ResourceCollectUnit.Type_Null;
        if (WorldManager.Instance.GetNpcView() is not { } people)
            return;
        switch (people.GetNpcUnit(record.npcId))
        {
            case ResourceCollectUnit point:
                action = point.PlayerQueueIn(record);
                break;
            case GateUnit gate:
                foreach (var part in people.GetNpcGatesByGroup(((NpcGate)gate.GetNpc()).groupId))
                    action = part.PlayerQueueIn(record);
                break;
        }
        ProxyGuildModule.RenewGuildBattleOpts();
        if (record.playerInfo?.playerId != PlayerModel.Instance.GetPlayerId() || GuildBattleRightController.Shown is not { } panel)
            return;
        if (action > ResourceCollectUnit.Type_Null)
            panel.ShowActionBtn(action);
        else
            panel.HideActionBtn();
    }
}

sealed class QueueOutNotifyListener : PushListener<QueueOutNotify>
{
    protected override void process(QueueOutNotify record)
    {
        if (WorldManager.Instance.GetNpcView() is not { } people)
            return;
        switch (people.GetNpcUnit(record.npcId))
        {
            case ResourceCollectUnit point:
                point.PlayerQueueOut(record);
                break;
            case GateUnit gate:
                people.GetNpcGatesByGroup(((NpcGate)gate.GetNpc()).groupId).ForEach(part => part.PlayerQueueOut(record));
                break;
        }
        ProxyGuildModule.RenewGuildBattleOpts();
        if (record.playerInfo?.playerId != PlayerModel.Instance.GetPlayerId())
            return;
        GuildBattleRightController.Shown?.HideActionBtn();
        GuildBattleModel.Instance.SetInAction(false);
    }
}
