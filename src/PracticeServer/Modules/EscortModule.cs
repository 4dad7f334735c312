namespace PracticeServer.Modules;

/// <summary>Goods that players bring to somebody far away. The better they are, the more it pays; whoever is late gets nothing.</summary>
sealed partial class EscortModule : Module
{
    const int Receiving = 7, Percent = 100, Milliseconds = 1000;

    sealed class Trade
    {
        /// <summary>Those of the day.</summary>
        public int Done, Robbed;

        /// <summary>All that have ever gone well.</summary>
        public int Deliveries, Robberies;

        public int ExtraChance, Load = EscortTools.EscortToolsEnum_FORAGE;
        public bool IsInsured;

        /// <summary>When the goods are due; null while he carries none.</summary>
        public DateTimeOffset? Due;
    }

    /// <summary>What the player carries where others see it; 0 for nothing.</summary>
    public static int LoadOf(Player player) => player.Part(static () => new Trade()) is { Due: not null } trade ? trade.Load : 0;

    public static int DeliveriesOf(Player player) => TradeOf(player).Deliveries;

    public static int RobberiesOf(Player player) => TradeOf(player).Robberies;

    /// <summary>Goods that he can still hand over today, with those on his back.</summary>
    public int RemainingOf(Player player) => Tables.Setting(QVStaticConfigs.ESCORT_DAILY_TIMES_LIMIT) - TradeOf(player).Done + (TradeOf(player).Due is null ? 0 : 1);

    public EscortDto getEscortDto(Player player) => Record(TradeOf(player));

    /// <summary>Other goods, perhaps better ones. Each failure makes the next try more likely to succeed.</summary>
    public EscortDto refershTools(Player player)
    {
        var trade = TradeOf(player);
        if (trade.Due is not null || Tables.Find<EscortTools>(trade.Load + 1) is not { } better)
            throw new Refusal("不能再换货物了");
        Purse.Pay(Server, player, Trace.Use, PriceOf(player, QVStaticConfigs.ESCORT_REFRESH_TOOLS_PROP));
        if (Server.Dice.Next(Percent) < better.successRate + trade.ExtraChance)
            (trade.Load, trade.ExtraChance) = (better.id, 0);
        else
            trade.ExtraChance += better.failAddRate;
        return Record(trade);
    }

    public void startEscort(Player player, bool isSecure)
    {
        var (trade, goods) = (TradeOf(player), Tables.Find<EscortTools>(TradeOf(player).Load)!);
        if (trade.Due is not null)
            throw new Refusal("您正在问途中，无法重复问途");
        if (player.Record.grade < Tables.Setting(QVStaticConfigs.ESCORT_PLAYER_GRDE_LIMIT))
            throw new Refusal($"{Tables.Setting(QVStaticConfigs.ESCORT_PLAYER_GRDE_LIMIT)}级才能问途");
        if (trade.Done >= Tables.Setting(QVStaticConfigs.ESCORT_DAILY_TIMES_LIMIT))
            throw new Refusal("今天的问途次数已用完");
        Purse.Pay(Server, player, Trace.Use, [(QVVirtualItem.VirtualItemEnum_POINT, goods.point), .. isSecure ? PriceOf(player, QVStaticConfigs.ESCORT_SECURE_PROP) : []]);
        trade.Done++;
        (trade.IsInsured, trade.Due) = (isSecure, Server.Time.GetUtcNow().AddSeconds(goods.excortTime));
        var buff = new PlayerBuffNotify
        {
            buffId = Known.Buffer.Escort,
            opType = PlayerBuffNotify.PlayerBuffOpType_AddOrUpdate,
            remainTime = goods.excortTime * Milliseconds,
            effect = Tables.Setting(QVStaticConfigs.ESCORT_BUFF_VALUE),
        };
        player.Record.buffs.Add(buff);
        Server.Push(buff, player);
    }

    /// <summary>The player hands the goods over, if he stands before the one who waits for them.</summary>
    public EscortResultDto stopEscort(Player player)
    {
        var trade = TradeOf(player);
        if (trade.Due is not { } due)
            throw new Refusal("您目前没有在押镖");
        Server.Arena.CheckFree(player);
        if (Tables.All<NpcGeneral>().Last(static npc => npc.npcFunctionId.Contains(Receiving)).sceneId != player.Record.sceneId)
            throw new Refusal("收货的人不在这里");
        var goods = Tables.Find<EscortTools>(trade.Load)!;
        var share = Percent + (IsBusyHour(due.AddSeconds(-goods.excortTime)) ? goods.specialAddRate : 0);
        List<ItemDto> items =
        [
            new() { itemId = QVVirtualItem.VirtualItemEnum_SLIVER, itemCount = PriceOf(player, goods) * share / Percent },
            new() { itemId = QVVirtualItem.VirtualItemEnum_EXP, itemCount = (goods.expFactor2 + player.Record.grade * goods.expFactor1) * share / Percent },
        ];
        Server.Module<BackpackModule>().Give(player, items, Trace.Mission);
        // The client tells of tokens as soon as it has them; in the list it would tell of them again.
        Server.Module<PlayerModule>().Gain(player, QVVirtualItem.VirtualItemEnum_COPPER, goods.copper, Trace.Mission);
        End(player, trade);
        Server.Module<ActiveModule>().Count(player, ActiveModule.Escort);
        Server.Module<MissionModule>().Delivered(player);
        trade.Deliveries++;
        Server.Module<PlayerModule>().Honour(player);
        return new EscortResultDto { success = true, items = items };
    }

    public void abandonEscort(Player player)
    {
        if (TradeOf(player) is not { Due: not null } trade)
            throw new Refusal("您目前没有在押镖");
        Server.Arena.CheckFree(player);
        End(player, trade);
    }

    protected internal override void Start() => Server.Every(TimeSpan.FromSeconds(1), () =>
    {
        foreach (var player in Server.Players)
        {
            if (player.Record.buffs.Find(static buff => buff.buffId == Known.Buffer.Escort) is not { } buff || TradeOf(player) is not { Due: { } due } trade)
                continue;
            buff.remainTime = Math.Max(0, (long)(due - Server.Time.GetUtcNow()).TotalMilliseconds);
            if (buff.remainTime == 0)
                Lose(player, trade);
        }
    });

    /// <summary>The goods have spoilt, or somebody else has them now. A letter tells of it; an insurance pays half of them.</summary>
    void Lose(Player player, Trade trade, bool isRobbed = false)
    {
        if (!_carriers.Contains(player))
            Server.Module<MailModule>().Deliver(player, new()
            {
                type = MailDto.MailType_System,
                fromName = "问途商会",
                subject = trade.IsInsured ? "问途保险赔付" : "货物没有送到",
                body = (isRobbed, trade.IsInsured) switch
                {
                    (true, true) => "您的货物在路上被人劫走了。您买过保险，商会照章赔付一半货款，请查收。",
                    (true, false) => "您的货物在路上被人劫走了。下次上路之前，不妨买一份保险。",
                    (false, true) => "货物未能按时送达。您买过保险，商会照章赔付一半货款，请查收。",
                    _ => "货物未能按时送达，收货的人已经回家了。下次上路之前，不妨买一份保险。",
                },
                attachment = trade.IsInsured ? [new() { itemId = QVVirtualItem.VirtualItemEnum_SLIVER, count = PriceOf(player, Tables.Find<EscortTools>(trade.Load)!) / 2 }] : [],
            });
        End(player, trade);
    }

    void End(Player player, Trade trade)
    {
        var buff = player.Record.buffs.Find(static buff => buff.buffId == Known.Buffer.Escort)!;
        player.Record.buffs.Remove(buff);
        trade.Due = null;
        trade.Load = EscortTools.EscortToolsEnum_FORAGE;
        trade.ExtraChance = 0;
        Server.Push(new PlayerBuffNotify { buffId = Known.Buffer.Escort, opType = PlayerBuffNotify.PlayerBuffOpType_Remove, remainTime = buff.remainTime, effect = buff.effect }, player);
        Server.Module<SceneModule>().Tell(player, new EscortBuffNotify { playerId = player.Id }, himself: false);
    }

    /// <summary>The item that a rule names, or what it costs.</summary>
    (int, long)[] PriceOf(Player player, int rule) => Purse.OrGold(Server, player, Tables.Setting(rule));

    protected internal override void NewDay(Player player, DateOnly last) => (TradeOf(player).Done, TradeOf(player).Robbed) = (0, 0);

    static int PriceOf(Player player, EscortTools goods) => goods.sliverFactor2 + player.Record.grade * goods.sliverFactor1;

    /// <summary>Twice a day whoever sets out is paid better: from the full hour to the minute that the rule names, as "12-30&amp;19-30".</summary>
    bool IsBusyHour(DateTimeOffset begin)
    {
        var time = TimeZoneInfo.ConvertTime(begin, Server.Time.LocalTimeZone);
        return Tables.Find<StaticConfig>(QVStaticConfigs.ESCORT_START_ADDRATE_TIME)!.value.Split('&').Select(static span => span.Split('-'))
            .Any(span => time.Hour == int.Parse(span[0], CultureInfo.InvariantCulture) && time.Minute < int.Parse(span[1], CultureInfo.InvariantCulture));
    }

    EscortDto Record(Trade trade) => new()
    {
        toolIds = trade.Load,
        failAddRate = trade.ExtraChance,
        lastEscortTimes = Tables.Setting(QVStaticConfigs.ESCORT_DAILY_TIMES_LIMIT) - trade.Done,
        lastRobTimes = Tables.Setting(QVStaticConfigs.ESCORT_ROB_DAILY_TIMES_LIMIT) - trade.Robbed,
    };

    static Trade TradeOf(Player player) => player.Part(static () => new Trade());
}
