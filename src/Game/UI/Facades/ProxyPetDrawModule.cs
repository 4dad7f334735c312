namespace Game.UI;

/// <summary>The gate through which new pets come.</summary>
public sealed class ProxyPetDrawModule : IPlayerState
{
    const string NAME = "Prefabs/Module/PetDrawModule/PetDrawEx2Prefab";

    Action? _closed;

    static ProxyPetDrawModule Current => Lifetime.Get<ProxyPetDrawModule>();

    /// <param name="_callback">Called whenever the window closes, until it is opened with another one.</param>
    public static void Open(Action? _callback = null)
    {
        Current._closed = _callback;
        if (PlayerModel.Instance.CheckAutoHangUp() || !FunctionPermissionConst.liangYiMen(true) || Screens.OpenFull(NAME) is not { } screen)
            return;
        ProxyMainModule.Hide();
        screen.GetBelow<IPetDrawEx2Controller>()?.Enter();
    }

    public static void Close()
    {
        ProxyMainModule.resume();
        Screens.CloseFull(NAME);
        Current._closed?.Invoke();
    }

    /// <summary>Makes room for the window in which gold is bought.</summary>
    public static void CloseWhenPay()
    {
        UIManager.Instance.ShowOrHideWorldLayer(true);
        UIManager.Instance.StartWorldTrigger();
        UIManager.Instance.ShowMainUI();
        Screens.CloseFull(NAME);
    }
}

interface IPetDrawEx2Controller
{
    void Enter();
}
