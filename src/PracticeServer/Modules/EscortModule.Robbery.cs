using PracticeServer.Battles;

namespace PracticeServer.Modules;

/// <content>Those who carry goods through the mountains, and those who wait for them there.</content>
sealed partial class EscortModule
{
    const int Carriers = 4;

    static readonly TimeSpan Rest = TimeSpan.FromSeconds(20);

    List<Player> _carriers = [];

    /// <summary>Some of the server's own people carry goods up and down the road from now on.</summary>
    public void Employ(IEnumerable<Player> carriers)
    {
        var road = Tables.All<SceneMap>().First(static scene => scene.sceneType == SceneMap.SceneType_Escort);
        _carriers = [.. carriers.Where(player => player.Record.grade >= road.grade).Take(Carriers)];
        foreach (var player in _carriers)
        {
            player.Record.sceneId = road.id;
            (player.Record.x, player.Record.y) = Folk.Target(Server, player, Server.Dice);
            Server.Module<SceneModule>().Settle(player);
        }
        Server.Every(Rest, () =>
        {
            // Somebody may play one of them.
            foreach (var player in _carriers.Where(player => player.Client is null && player.Record.sceneId == road.id && Server.Arena.Of(player) is null))
                Travel(player);
        });
    }

    /// <summary>A robber who wins takes a part of what the goods are worth. He is free to try a few times a day.</summary>
    public GameVideo rob(Player player, string strBeRobPlayerId)
    {
        var (victim, own) = (Server.WithId(strBeRobPlayerId), TradeOf(player));
        if (TradeOf(victim) is not { Due: not null } trade || victim.Record.sceneId != player.Record.sceneId)
            throw new Refusal("对方现在没有运送货物");
        if (own.Due is not null)
            throw new Refusal("问途中无法进行盗途");
        if (own.Robbed >= Tables.Setting(QVStaticConfigs.ESCORT_ROB_DAILY_TIMES_LIMIT))
            throw new Refusal("今天的盗途次数已用完");
        var goods = Tables.Find<EscortTools>(trade.Load)!;
        Purse.Check(Server, player, (QVVirtualItem.VirtualItemEnum_POINT, goods.robPoint));
        var battle = Server.Module<PvpModule>().Open(player, victim, new EscortRobPvpGameVideo(), battle => Settle(battle, player, victim, goods));
        own.Robbed++;
        Purse.Pay(Server, player, QVVirtualItem.VirtualItemEnum_POINT, goods.robPoint, Trace.Use);
        return battle;
    }

    GameReport Settle(Battle battle, Player robber, Player victim, EscortTools goods)
    {
        List<ItemDto> loot = [];
        if (battle.Winner?.Player == robber && TradeOf(victim) is { Due: not null } trade)
        {
            loot.Add(new() { itemId = QVVirtualItem.VirtualItemEnum_SLIVER, itemCount = (int)(PriceOf(victim, goods) * goods.robSilverRate / Fighter.Whole) });
            Server.Module<BackpackModule>().Give(robber, loot, Trace.Battle);
            Lose(victim, trade, isRobbed: true);
            TradeOf(robber).Robberies++;
            Server.Module<PlayerModule>().Honour(robber);
        }
        return new()
        {
            reports = [.. battle.Players.Select(fighter => Spoils.ReportOf(fighter, fighter == robber ? loot : []))],
            allTargetState = [],
        };
    }

    void Travel(Player player)
    {
        var trade = TradeOf(player);
        if (trade.Due is null)
        {
            trade.Load = Server.Dice.Next(Tables.All<EscortTools>().Count()) + 1;
            trade.Due = Server.Time.GetUtcNow().AddSeconds(Tables.Find<EscortTools>(trade.Load)!.excortTime);
            player.Record.buffs.Add(new() { buffId = Known.Buffer.Escort, opType = PlayerBuffNotify.PlayerBuffOpType_AddOrUpdate });
            // Others see a load only on those who come with it.
            Server.Module<SceneModule>().Left(player);
            Server.Module<SceneModule>().enter(player, player.Record.sceneId);
        }
        Folk.Stroll(Server, player, Server.Dice);
    }
}
