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
        Server.Module<PveModule>().DefeatOf(player);
        Purse.Pay(Server, player, Trace.Revival, Purse.OrGold(Server, player, Tables.Setting(QVStaticConfigs.RELIVE_ADVANCED)));
        Server.Module<PveModule>().TakeDefeat(player);
    }
}
