using Game.Model;
using Game.UI;

namespace Game.Features.Welfare;

/// <summary>The hunt for treasure in the fairyland, a tab of the newcomers' window.</summary>
public static class ProxyDongtianFuDiModule
{
    static readonly Screen<DongTianFuDIController> Tab = new("Prefabs/Module/JuBaoPot/DongTianFudiPrefab");

    public static void Open()
    {
        if (Tab.Open() is { } hunt)
            PlayerModel.Instance.UpdateDongtianFd(hunt.OpenSetData);
    }

    public static void Close() => Tab.Close();
}
