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

/// <summary>A place has less ore than before, or none.</summary>
sealed class ResourcePointUpdateNotifyListener : PushListener<ResourcePointUpdateNotify>
{
    protected override void process(ResourcePointUpdateNotify record)
    {
        var acted = GuildBattleModel.Instance.Deed != ResourceCollectUnit.Type_Null;
        GuildBattleModel.Instance.Note(record);
        (WorldManager.Instance.GetNpcView()?.GetNpcUnit(record.npcId) as ResourceCollectUnit)?.SetResourceBar();
        if (!acted || GuildBattleModel.Instance.Deed != ResourceCollectUnit.Type_Null)
            return;
        TipManager.AddRedTip(I18nMessagesManager.gettext("当前采集点的秋明石已经枯竭！"));
        GuildBattleModel.Instance.SetInAction(false);
    }
}

/// <summary>Somebody has taken a place at the ore or at a gate.</summary>
sealed class QueueInNotifyListener : PushListener<QueueInNotify>
{
    protected override void process(QueueInNotify record)
    {
        GuildBattleModel.Instance.Note(record);
        // Others may have been faster: then he has to fight first, and reads the report of that.
        if (record.playerInfo?.playerId != PlayerModel.Instance.GetPlayerId() || UIManager.Instance.UIMode == UIManager.UI_MODES.BATTLE)
            return;
        if (GuildBattleModel.Instance.Deed == ResourceCollectUnit.Type_Collect)
            TipManager.AddGreenTip(I18nMessagesManager.gettext("开始采集秋明石！"));
        else if (GuildBattleModel.Instance.Deed == ResourceCollectUnit.Type_Defence)
            TipManager.AddGreenTip(I18nMessagesManager.gettext("开始保护同盟采集秋明石！"));
    }
}

/// <summary>Somebody has left his place, or hasn't won it.</summary>
sealed class QueueOutNotifyListener : PushListener<QueueOutNotify>
{
    protected override void process(QueueOutNotify record)
    {
        GuildBattleModel.Instance.Note(record);
        if (record.playerInfo?.playerId == PlayerModel.Instance.GetPlayerId())
            GuildBattleModel.Instance.SetInAction(false);
    }
}
