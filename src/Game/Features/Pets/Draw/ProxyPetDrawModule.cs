using Game.Features.MainWindow;
using Game.Model;
using Game.UI;

namespace Game.Features.Pets;

/// <summary>The gate through which new pets come.</summary>
public sealed class ProxyPetDrawModule : IPlayerState
{
    static readonly Screen<PetDrawEx2Controller> Window = new("Prefabs/Module/PetDrawModule/PetDrawEx2Prefab");

    Action? _closed;

    static ProxyPetDrawModule Current => Lifetime.Get<ProxyPetDrawModule>();

    /// <param name="_callback">Called whenever the window closes, until it is opened with another one.</param>
    public static void Open(Action? _callback = null)
    {
        Current._closed = _callback;
        if (PlayerModel.Instance.CheckAutoHangUp() || !FunctionPermissionConst.liangYiMen(true) || Window.OpenFull() is not { } gate)
            return;
        ProxyMainModule.Hide();
        gate.Enter();
    }

    public static void Close()
    {
        ProxyMainModule.resume();
        Window.Close();
        Current._closed?.Invoke();
    }

    /// <summary>Makes room for the window in which gold is bought.</summary>
    public static void CloseWhenPay()
    {
        ProxyMainModule.Close();
        Window.Close();
    }
}
