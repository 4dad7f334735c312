using Game.Features.MainWindow;
using Game.Model;
using Game.UI;

namespace Game.Features.Activities;

/// <summary>The arena.</summary>
public static class ProxyChallengeModule
{
    internal static readonly Screen<ChallengeController> Arena = new("Prefabs/Module/Challenge/ChallengePrefab");

    public static void Open()
    {
        if (!FunctionPermissionConst.challenge(true) || ProxyEscortModule.RefuseDuringEscort() || PlayerModel.Instance.CheckAutoHangUp())
            return;
        if (Arena.OpenFull() is null)
            return;
        ProxyMainModule.Hide();
    }

    public static void Close() => Arena.Found?.Quit();

    public static void CloseView()
    {
        ProxyMainModule.resume();
        Arena.CloseFull();
    }
}
