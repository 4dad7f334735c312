namespace PracticeServer.Modules;

/// <content>How those get up again who have lost a battle.</content>
sealed partial class SceneModule
{
    /// <summary>Wakes up where the defeated are brought.</summary>
    public GeneralResponse relive(Player player)
    {
        var place = Server.Module<PveModule>().TakeDefeat(player);
        return Tables.Find<SceneMap>(place.reliveSceneId) is { } scene ? Bring(player, scene.id, place.reliveX, place.reliveY) : new SuccessResponse();
    }

    /// <summary>Gets up again at once, with a pill for it or the gold that one costs.</summary>
    public void advancedRelive(Player player)
    {
        var bag = Server.Module<BackpackModule>();
        var pill = Tables.Find<RealItem>(Tables.Setting(QVStaticConfigs.RELIVE_ADVANCED))!;
        if (bag.Count(player, pill.id) > 0)
            bag.Take(player, pill.id, 1, Trace.Revival);
        else if (player.Record.wealth!.gold >= pill.buyPrice)
            Server.Module<PlayerModule>().Gain(player, QVVirtualItem.VirtualItemEnum_GOLD, -pill.buyPrice, Trace.Revival);
        else
            throw new Refusal("元宝不足");
        Server.Module<PveModule>().TakeDefeat(player);
    }
}
