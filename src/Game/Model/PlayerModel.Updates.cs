namespace Game.Model;

/// <content>What the server's pushes change.</content>
public sealed partial class PlayerModel
{
    /// <summary>Where he is, with the players whom he meets there.</summary>
    public SceneDto? Scene { get; set; }

    public void UpDateWealth(WealthNotify notify)
    {
        GetPlayer().wealth = notify;
        TellWealth();
    }

    /// <summary>Lets everybody look again who shows money, or what goes with it.</summary>
    public void TellWealth() => OnWealthChanged?.Invoke(GetWealth());

    public void UpdateExp(PlayerExpNotify notify)
    {
        var player = GetPlayer();
        player.grade = notify.grade;
        player.expGrade = DataCache.getDtoByCls<ExpGrade>(notify.grade);
        player.exp = notify.exp;
        OnPlayerDtoInit?.Invoke(player);
    }

    public void UpdateCharm(int charm)
    {
        GetPlayer().charm = charm;
        OnPlayerDtoInit?.Invoke(GetPlayer());
    }

    /// <summary>Tells of the level that the record holds now.</summary>
    public void UpdateGrade(int oldGrade)
    {
        OnPlayerUpgrade?.Invoke(GetPlayer(), oldGrade);
        UmengAnalyticsHelper.onEvent($"{I18nMessagesManager.gettext("人物等级")} Lv_{GetPlayerGrade()}");
        IllustrationModel.Instance.UnlockPets(isNew: true);
    }

    public void UpdateVip(VipDto dto)
    {
        // A server may tell it again with each answer.
        if (dto.vipId == GetVip()?.vipId)
            return;
        GetPlayer().vip = dto;
        ChangeInScene(GetPlayerId(), player => player.vip = dto);
        OnVipChanged?.Invoke(dto);
    }

    public void UpdateOtherPlayerVip(VipDto dto) => OnOtherPlayerVipChanged?.Invoke(dto);

    public void UpdateDayNight(bool night) => GetPlayer().night = night;

    /// <summary>
    /// The server tells all that it knows of the player, as at his login: the link or an answer was lost, and he has missed what
    /// became of him meanwhile, or a day has begun. Somebody else's record makes nobody of him.
    /// </summary>
    public void CatchUp(QVPlayerDto me)
    {
        if (dto is not { } own || me.id != own.id)
            return;
        setDeposit(new() { depositTotal = me.deposit, newDepositTotal = me.newDepositTotal });
        TellChanges(me.nickname, me.vip, me.guildId, me.guildName);
        foreach (var buff in own.buffs.Where(buff => !me.buffs.Exists(other => other.buffId == buff.buffId)).ToList())
            UpdateBuff(new() { buffId = buff.buffId, opType = PlayerBuffNotify.PlayerBuffOpType_Remove, remainTime = buff.remainTime, effect = buff.effect });
        foreach (var buff in me.buffs.Where(buff => !own.buffs.Exists(other => other.buffId == buff.buffId)).ToList())
            UpdateBuff(buff);
        // The list goes on: others hold it and add to it.
        own.playerPlots.AddRange(me.playerPlots.Except(own.playerPlots));
        me.playerPlots = own.playerPlots;
        UpdateDto(me);
        if (InScene(me.id) is { } shown)
        {
            (shown.titleId, shown.title, shown.titleIds) = (me.titleId, me.title, [.. me.titleIds]);
            (shown.dress, shown.charm, shown.mountDto) = (me.dress, me.charm, me.mountDto);
            CaughtUp?.Invoke(shown);
        }
        OnLineupUpdate?.Invoke();
        if (me.grade != own.grade)
            UpdateGrade(own.grade);
    }

    /// <summary>The same from the scene's record of him: not every server tells more.</summary>
    public void CatchUp(SimpleQVPlayerDto me)
    {
        var own = GetPlayer();
        own.titleId = me.titleId;
        own.title = me.title;
        own.titleIds = [.. me.titleIds];
        (own.dress, own.charm) = (me.dress, me.charm);
        TellChanges(me.nickname, me.vip, me.guildId, me.guildName);
    }

    void TellChanges(string nickname, VipDto? vip, string? guildId, string guildName)
    {
        var own = GetPlayer();
        if (own.nickname != nickname)
            UpdatePlayerName(own.id, nickname);
        if (vip is not null)
            UpdateVip(vip);
        if ((own.guildId ?? "") != (guildId ?? ""))
            GuildChangedMeanwhile?.Invoke(guildId ?? "", guildName);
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
        var (buffs, isOn) = (GetBuffs(), notify.opType == PlayerBuffNotify.PlayerBuffOpType_AddOrUpdate);
        var place = buffs.FindIndex(buff => buff.buffId == notify.buffId);
        // Its time may have run out here before the server says so.
        if (place < 0 && !isOn)
            return;
        buffs.RemoveAll(buff => buff.buffId == notify.buffId);
        if (isOn)
            buffs.Insert(place < 0 ? buffs.Count : place, notify);
        if (notify.buffId == Known.Buffer.Escort)
        {
            InEscort = isOn;
            if (!isOn)
                ChangeInScene(GetPlayerId(), static player => player.escortId = 0);
        }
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
