using Game.Model;
using Game.UI;

namespace Game.Features.Welfare;

/// <summary>Offers experience for the time in which the player was away.</summary>
public static class ProxyOfflineExpModule
{
    static readonly Screen<OfflineExp> Window = new("Prefabs/Module/OfflineExpModule/OfflineExpPrefab");

    /// <summary>Opens only for those who have been away long enough and still need it.</summary>
    public static void Open(int depth)
    {
        Log.Info($"离线时间：{PlayerModel.Instance.GetPlayer().offlineTime}");
        if (FunctionPermissionConst.checkFunctionPermission(Known.FunctionOpen.OfflineExp)
            && PlayerModel.Instance.GetPlayerGrade() < (int)GameRules.getBaseFactor(QVStaticConfigs.OFFLINE_EXP_MAX_GRADE, 0)
            && PlayerModel.Instance.GetPlayer().offlineTime >= (int)GameRules.getBaseFactor(QVStaticConfigs.OFFLINE_EXP_CON_TIME, 0))
            Window.OpenFull(depth, comesAgain: true);
    }

    public static void Close() => Window.Close();
}
