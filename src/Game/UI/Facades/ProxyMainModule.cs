namespace Game.UI;

/// <summary>
/// Opens the main window and brings the player to its tabs. While it is open the world behind it is a still picture.
/// </summary>
public static partial class ProxyMainModule
{
    public const string NAME = "Prefabs/Module/MainView/NewMainModulePrefab";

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

    static UITabViewController? Window => Screens.Find<UITabViewController>(NAME);

    /// <param name="isNew">False brings back the tab that was open last.</param>
    /// <returns>Null while the hero hunts by himself and while a battle or a story begins.</returns>
    public static SceneObject? Open(bool isNew)
    {
        if (PlayerModel.Instance.CheckAutoHangUp() || UIManager.UILOCK)
            return null;
        if (ModuleManager.Instance.GetModule(NAME) is not { } known)
            return Show(Screens.OpenFull(NAME), isNew);
        known.Active = true;
        return known;
    }

    public static void Close()
    {
        if (!ModuleManager.Instance.ContainsModule(NAME))
            return;
        Window?.Destroy();
        Hide();
        Screens.CloseFull(NAME);
        Current.Closed?.Invoke(CurrFunType, CurrTabType);
    }

    /// <summary>Puts the window aside for a screen in front of it, under which the world can be seen.</summary>
    public static void Hide() => ModuleManager.Instance.GetModule(NAME)?.Active = false;

    /// <summary>Shows the window again that was put aside.</summary>
    public static void resume() => ModuleManager.Instance.GetModule(NAME)?.Active = true;

    /// <summary>Opens the window over the rewards of a battle, whatever the player is doing.</summary>
    public static SceneObject? OpenMainViewInPremiumView(bool isNew) => Show(Screens.Open(NAME), isNew);

    public static void ResetForRelogin() => Lifetime.Drop<State>();

    static SceneObject? Show(SceneObject? window, bool isNew)
    {
        if (!isNew && CurrFunType != "" && CurrTabType != "")
            Window?.OpenSubTab(CurrFunType, CurrTabType);
        return window;
    }

    sealed class State : IPlayerState
    {
        public string Function = "", Tab = "";
        public Action<string, string>? Closed;
    }
}
