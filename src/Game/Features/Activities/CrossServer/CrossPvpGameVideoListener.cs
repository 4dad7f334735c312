using Game.Battle;

namespace Game.Features.Activities;

/// <summary>An opponent from another server has been found; both are shown before it begins.</summary>
public sealed class CrossPvpGameVideoListener : BattleListener<CrossPvpGameVideo>
{
    protected override void Begin(CrossPvpGameVideo record) => ProxyCrossPvPModuel.OpenGameReady(record);
}
