using Game.Net;

namespace Game.Model;

/// <summary>Sets the clock, and the light of the world by it.</summary>
sealed class SystemTimeDtoListener : PushListener<ServerTimeDto>
{
    protected override void process(ServerTimeDto record)
    {
        SystemTimeManager.UpdateTime(record.time);
        PlayerModel.Instance.UpdateDayNightIndexWithDateTime(DateUtil.getDateTime(record.time));
    }
}

/// <summary>The server tells all of the player that a login would.</summary>
sealed class PlayerListener() : PushAction<QVPlayerDto>(static record => PlayerModel.Instance.CatchUp(record));

/// <summary>A player, perhaps this one, has another VIP level.</summary>
sealed class VipNotifyListener : PushListener<VipDto>
{
    protected override void process(VipDto record)
    {
        if (record.playerId == PlayerModel.Instance.GetPlayerId())
            PlayerModel.Instance.UpdateVip(record);
        else if (PlayerModel.Instance.InScene(record.playerId) is not null)
        {
            PlayerModel.Instance.ChangeInScene(record.playerId, player => player.vip = record);
            PlayerModel.Instance.UpdateOtherPlayerVip(record);
        }
    }
}

/// <summary>The player has paid.</summary>
sealed class DepositNotifyListener() : PushAction<DepositNotify>(static record => PlayerModel.Instance.setDeposit(record));

/// <summary>A player has won, changed or lost a title.</summary>
sealed class PlayerTitleNotifyListener : PushListener<TitleNotify>
{
    protected override void process(TitleNotify record)
    {
        var title = record.title;
        if (title is null && record.otType != TitleNotify.TitleNotifyOpType_Remove)
            return;
        if (title is not null && record.otType == TitleNotify.TitleNotifyOpType_Add && record.playerId == PlayerModel.Instance.GetPlayerId())
            TipManager.AddNews($"{I18nMessagesManager.gettext("获得新称号：【")}{I18nMessagesManager.gettext(title.name)}{I18nMessagesManager.gettext("】")}");
        PlayerModel.Instance.UpdatePlayerTitle(record.playerId, title, record.otType);
        PlayerModel.Instance.ChangeTitleDelegate(record.playerId, title, record.otType);
    }
}

/// <summary>A player has another name.</summary>
sealed class PlayerUpdateNicknameNotifyListener() : PushAction<PlayerUpdateNicknameNotify>(static record =>
    PlayerModel.Instance.UpdatePlayerName(record.playerId, record.newNickname));

/// <summary>Gifts that nobody has claimed are gone.</summary>
sealed class PlayerGoodsExpiredNotifyListener() : PushAction<PlayerGoodsExpiredNotify>(static record =>
    record.ids.ForEach(PlayerGoodsModel.Instance.RemoveGoodsDto));

/// <summary>A gift waits for the player.</summary>
sealed class PlayerGoodsDtoListener() : PushAction<PlayerGoodsDto>(static record => PlayerGoodsModel.Instance.AddGoodsDto(record));

/// <summary>The line-up has changed on the server, such as after a fight that it led by itself.</summary>
sealed class PlayerLineupDtoListener : PushListener<LineupDto>
{
    protected override void process(LineupDto record)
    {
        PetCageModel.Instance.UpdatePetDtoWhenTowerInAutoGame(record);
        PlayerModel.Instance.ResetPlayerLineupDto(record);
    }
}

/// <summary>Night falls over the scene, or the day breaks.</summary>
sealed class DayNightNotifyListener() : PushAction<DayNightNotify>(static record => PlayerModel.Instance.UpdateDayNight(record.night));

/// <summary>Flowers have made the player more charming.</summary>
sealed class CharmUpdateNotifyListener() : PushAction<CharmUpdateNotify>(static record => PlayerModel.Instance.UpdateCharm(record.charm));
