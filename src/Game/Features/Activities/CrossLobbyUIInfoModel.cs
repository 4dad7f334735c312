using Game.UI;

namespace Game.Features.Activities;

/// <summary>The lobby for battles between the servers. Marked until the player has taken part.</summary>
public sealed class CrossLobbyUIInfoModel : BaseUIInfo<CrossLobby>
{
    public static CrossLobbyUIInfoModel Instance => Lifetime.Get<CrossLobbyUIInfoModel>();

    protected override string WaitText => "玩家进入跨服大厅";

    protected override bool Waits(CrossLobby record) => record.joinCount < 1;

    protected override bool IsOpen(bool showTip) => FunctionPermissionConst.crossPvp(showTip);

    protected override Request<CrossLobby> MakeRequest() => CrossService.enter();
}
