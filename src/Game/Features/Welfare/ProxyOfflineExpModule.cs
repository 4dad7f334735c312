using Game.Model;
using Game.UI;

namespace Game.Features.Welfare;

/// <summary>Offers experience for the time in which the player was away.</summary>
public static class ProxyOfflineExpModule
{
    const int OfflineExpFunction = 55, LeastOfflineTime = 1483, GradeLimit = 1485;

    static readonly Screen<OfflineExp> Window = new("Prefabs/Module/OfflineExpModule/OfflineExpPrefab");

    /// <summary>Opens only for those who have been away long enough and still need it.</summary>
    public static void Open(int depth)
    {
        Log.Info($"离线时间：{PlayerModel.Instance.GetPlayer().offlineTime}");
        if (FunctionPermissionConst.checkFunctionPermission(OfflineExpFunction)
            && PlayerModel.Instance.GetPlayerGrade() < (int)GameRules.getBaseFactor(GradeLimit, 0)
            && PlayerModel.Instance.GetPlayer().offlineTime >= (int)GameRules.getBaseFactor(LeastOfflineTime, 0))
            Window.OpenFull(depth);
    }

    public static void Close() => Window.CloseFull();
}
