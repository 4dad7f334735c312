namespace Game.Model;

/// <content>What the server's pushes change.</content>
public sealed partial class PlayerModel
{
    /// <summary>Where he is, with the players whom he meets there.</summary>
    public SceneDto? Scene { get; set; }

    public void UpDateWealth(WealthNotify notify)
    {
        GetPlayer().wealth = notify;
        OnWealthChanged?.Invoke(notify);
    }

    public void UpdateExp(PlayerExpNotify notify)
    {
        var player = GetPlayer();
        player.grade = notify.grade;
        player.expGrade = DataCache.getDtoByCls<ExpGrade>(notify.grade);
        player.exp = notify.exp;
        OnPlayerDtoInit?.Invoke(player);
    }

    /// <summary>Tells of the level that the record holds now.</summary>
    public void UpdateGrade(int oldGrade) => OnPlayerUpgrade?.Invoke(GetPlayer(), oldGrade);

    public void UpdateVip(VipDto dto)
    {
        GetPlayer().vip = dto;
        OnVipChanged?.Invoke(dto);
    }

    public void UpdateOtherPlayerVip(VipDto dto) => OnOtherPlayerVipChanged?.Invoke(dto);

    public void UpdateDayNight(bool night) => GetPlayer().night = night;

    /// <summary>The link was lost, and nobody has told what became of the player meanwhile. The scene's fresh record of him does.</summary>
    public void CatchUp(SimpleQVPlayerDto me)
    {
        var own = GetPlayer();
        (own.titleId, own.title, own.titleIds) = (me.titleId, me.title, [.. me.titleIds]);
        (own.dress, own.charm) = (me.dress, me.charm);
        if (own.nickname != me.nickname)
            UpdatePlayerName(own.id, me.nickname);
        if (me.vip is { } vip && vip.vipId != own.vip?.vipId)
            UpdateVip(vip);
        if ((own.guildId ?? "") != (me.guildId ?? ""))
            GuildChangedMeanwhile?.Invoke(me.guildId ?? "", me.guildName);
    }

    /// <summary>Takes a new name of any player.</summary>
    public void UpdatePlayerName(string playerId, string newNickName)
    {
        if (playerId == GetPlayerId())
            GetPlayer().nickname = newNickName;
        ChangeInScene(playerId, player => player.nickname = newNickName);
        OnPlayerChangeName?.Invoke(playerId, newNickName);
    }

    /// <summary>Takes a buff of the hero, or takes it off him.</summary>
    public void UpdateBuff(PlayerBuffNotify notify)
    {
        var buffs = GetBuffs();
        var place = buffs.FindIndex(buff => buff.buffId == notify.buffId);
        buffs.RemoveAll(buff => buff.buffId == notify.buffId);
        if (notify.opType == PlayerBuffNotify.PlayerBuffOpType_AddOrUpdate)
            buffs.Insert(place < 0 ? buffs.Count : place, notify);
        BuffChanged?.Invoke(notify);
    }

    /// <summary>Writes into the scene's record of a player what has become of him; nothing when he is elsewhere.</summary>
    public void ChangeInScene(string playerId, Action<SimpleQVPlayerDto> change)
    {
        if (InScene(playerId) is not { } player)
            return;
        change(player);
        OnScenePlayerChange?.Invoke(player);
    }

    /// <summary>What he sees of a player, perhaps himself, in the scene; null when nobody of this id is there.</summary>
    public SimpleQVPlayerDto? InScene(string playerId) => Scene?.playerDtos.Find(player => player.id == playerId);
}
