namespace PracticeServer.Modules;

/// <content>How those get up again who have lost a battle.</content>
sealed partial class SceneModule
{
    /// <summary>Wakes up where the defeated are brought.</summary>
    public GeneralResponse relive(Player player)
    {
        var place = Server.Module<PveModule>().TakeDefeat(player);
        // Whoever jumps out at the hero has done so where he is: those who guard a treasure are met in any land.
        if (IsMetByChance(place) && Tables.Find<SceneMap>(player.Record.sceneId) is { } here && !IsApart(here))
            return Bring(player, here.id, here.x, here.y);
        return Tables.Find<SceneMap>(place.reliveSceneId) is { } scene ? Bring(player, scene.id, place.reliveX, place.reliveY) : new SuccessResponse();
    }

    bool IsMetByChance(Tollgate place) =>
        Tables.All<RandomTollgateMonster>().Any(group => group.npcMonsterId.Exists(id => Tables.Find<NpcMonster>(id)!.tollgateId == place.id));

    /// <summary>Gets up again at once, with a pill for it or the gold that one costs.</summary>
    public void advancedRelive(Player player)
    {
        Server.Module<PveModule>().DefeatOf(player);
        Purse.Pay(Server, player, Trace.Revival, Purse.OrGold(Server, player, Tables.Setting(QVStaticConfigs.RELIVE_ADVANCED)));
        Server.Module<PveModule>().TakeDefeat(player);
    }
}
