/*
 * Ties the events of BattleManager to the screens that answer them. GameStarts subscribes them
 * all, and ShowSpoils decides what the player gets to see before goOn lets the battle end.
 */
using Game.Battle;
using Game.Features.Pets;
using Game.Features.Recharge;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Battles;

/// <summary>What the player sees beside a battle and after it: tactics, spoils and reports.</summary>
sealed class BattleScreensFeature : IFeature
{
    /// <summary>
    /// Must run once, since a second call would subscribe each handler again.
    /// </summary>
    public void GameStarts()
    {
        var battles = BattleManager.Instance;
        battles.SpoilsLeft += ShowSpoils;
        battles.ReportDue += static end => ProxyBattleReportModule.Open(end.Report, end.Outcome, end.Battle, end.Draw, end.Caught, end.Words);
        battles.Replaced += ProxyBattleReportModule.Close;
        battles.Replaced += ProxyPetGetModule.Close;
        battles.TacticsWanted += ProxyBattleAIModule.Open;
        battles.ExchangeWanted += ProxyBattleChangeModule.Open;
        battles.ExchangeOver += ProxyBattleChangeModule.Close;
        battles.PrivilegesWanted += static () => ProxyVipModule.Open(LayerManager.Layer_FourModule);
        battles.CommandsClosed += ProxyBattleChangeModule.Close;
        battles.CommandsClosed += ProxyBattleAIModule.Close;
    }

    static void ShowSpoils(BattleEnd end, Action goOn)
    {
        // A caught pet goes first: its screen receives goOn, and neither the report's pets nor the
        // draw is shown from here.
        if (end.Caught?.pet is { } caught)
        {
            ProxyPetGetModule.OpenAndStart(caught, goOn);
            return;
        }
        // Without an entry for this player the queue is empty, and Show turns to the draw or calls
        // goOn.
        var own = end.Report?.reports.Find(static entry => entry.playerDto?.id == PlayerModel.Instance.GetPlayerId());
        BattleSpoils.Show(end.Battle, new Queue<int>(own?.petIds ?? []), end.Draw, goOn);
    }
}
