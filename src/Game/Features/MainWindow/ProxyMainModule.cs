using Game.Model;
using Game.UI;

namespace Game.Features.MainWindow;

/// <summary>
/// Opens the main window and brings the player to its tabs. While it is open the world behind it is a still picture.
/// </summary>
public static partial class ProxyMainModule
{
    static readonly Screen<UITabViewController> Window = new("Prefabs/Module/MainView/NewMainModulePrefab");

    static State Current => Lifetime.Get<State>();

    /// <summary>The window has closed; gets the function and the tab that it showed last.</summary>
    public static event Action<string, string>? MainModuleCloseEvent
    {
        add => Current.Closed += value;
        remove => Current.Closed -= value;
    }

    /// <summary>The key of the function chosen last; the window comes back to it.</summary>
    public static string CurrFunType { get => Current.Function; set => Current.Function = value; }

    /// <summary>The key of the tab chosen last.</summary>
    public static string CurrTabType { get => Current.Tab; set => Current.Tab = value; }

    /// <summary>It is open, be it behind another screen.</summary>
    public static bool IsThere => Window.Found is not null;

    /// <param name="isNew">False brings back the tab that was open last.</param>
    /// <returns>Null while the hero hunts by himself and while a battle or a story begins.</returns>
    public static UITabViewController? Open(bool isNew)
    {
        if (PlayerModel.Instance.CheckAutoHangUp() || UIManager.UILOCK)
            return null;
        if (Window.Found is not { } known)
            return Show(Window.OpenFull(), isNew);
        known.Node.Active = true;
        return known;
    }

    public static void Close()
    {
        if (Window.Found is not { } window)
            return;
        Hide();
        window.Destroy();
        Window.Close();
        Current.Closed?.Invoke(CurrFunType, CurrTabType);
    }

    /// <summary>Puts the window aside for a screen in front of it, under which the world can be seen.</summary>
    public static void Hide()
    {
        if (Window.Found is not { } window)
            return;
        Afterimage.Leave(window.Node);
        window.Node.Active = false;
    }

    /// <summary>Shows the window again that was put aside.</summary>
    public static void resume() => Window.Found?.Node.Active = true;

    /// <summary>What the player may do has changed: tabs of the function come or go, if it is open.</summary>
    public static void RenewTabs(string function)
    {
        if (CurrFunType == function)
            Window.Found?.RenewTabs();
    }

    /// <summary>Opens the window over the rewards of a battle, whatever the player is doing.</summary>
    public static UITabViewController? OpenMainViewInPremiumView(bool isNew) => Show(Window.Open(), isNew);

    public static void ResetForRelogin() => Lifetime.Drop<State>();

    static UITabViewController? Show(UITabViewController? window, bool isNew)
    {
        // He may have lost what the tab was for, such as a rank in his guild.
        if (!isNew && CurrFunType != "" && CurrTabType != "")
            window?.OpenSubTab(CurrFunType, MainTabs.Current.Of(CurrFunType).Any(static tab => tab.Type == CurrTabType) ? CurrTabType : "");
        return window;
    }

    sealed class State : IPlayerState
    {
        public string Function = "", Tab = "";
        public Action<string, string>? Closed;
    }
}
