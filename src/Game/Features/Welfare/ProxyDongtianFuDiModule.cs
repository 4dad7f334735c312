using Game.Model;
using Game.UI;

namespace Game.Features.Welfare;

/// <summary>The hunt for treasure in the fairyland, a tab of the newcomers' window.</summary>
public static class ProxyDongtianFuDiModule
{
    static readonly Screen<DongTianFuDIController> Tab = new("Prefabs/Module/JuBaoPot/DongTianFudiPrefab");

    /// <summary>Shows what the server has told last, and asks it again for the time that is left.</summary>
    public static void Open()
    {
        if (Tab.Found is { } open)
            open.OpenSetData();
        else
            Tab.Open();
        PlayerModel.Instance.UpdateDongtianFd(isAwaited: true);
    }

    public static void Close() => Tab.Close();
}
