using Game.Model;
using Game.UI;

namespace Game.Features.Welfare;

/// <summary>The treasure bowl, a tab of the newcomers' window.</summary>
public static class ProxyJuBaoPotModule
{
    static readonly Screen<JuBaoPotController> Tab = new("Prefabs/Module/JuBaoPot/JuBaoPotPrefab");

    public static void Open()
    {
        if (Tab.Open() is not null)
            PlayerModel.Instance.UpdateCornucopia(isAwaited: true);
    }

    public static void Close() => Tab.Close();
}
