/*
 * Opens and closes the reward window through one shared Screen, at a fixed depth and with the
 * request to give room.
 */
using Game.UI;

namespace Game.Features.Recharge;

/// <summary>Rewards for gold that was bought.</summary>
public static class ProxyPayWelfareMoudle
{
    const int Depth = -20;

    static readonly Screen<PayWelfareContro> Frame = new("Prefabs/Module/PayWelfarePrefab/PayWelfareMoudle");

    public static void OpenPayWelfareMoudle() => Frame.Open(Depth, givesRoom: true);

    public static void OnClose() => Frame.Close();
}
