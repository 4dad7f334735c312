using Game.Features.MainWindow;
using Game.Model;
using Game.UI;

namespace Game.Features.Activities;

/// <summary>The arena.</summary>
public sealed class ProxyChallengeModule : IPlayerState
{
    internal static readonly Screen<ChallengeController> Arena = new("Prefabs/Module/Challenge/ChallengePrefab");

    bool _isFromWindow;

    /// <summary>The player came from the main window, and is back there when he leaves, also after fights.</summary>
    internal static bool IsFromWindow => Lifetime.Get<ProxyChallengeModule>()._isFromWindow;

    public static void Open()
    {
        Lifetime.Get<ProxyChallengeModule>()._isFromWindow = ProxyMainModule.IsThere;
        Enter();
    }

    /// <summary>A fight is over. Who was challenged by somebody else didn't come from here, and stays where he is.</summary>
    internal static void Return(GameVideo battle)
    {
        if (battle.createId == "" || battle.createId == PlayerModel.Instance.GetPlayerId())
            Enter();
    }

    static void Enter()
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
        Arena.Close();
    }
}
