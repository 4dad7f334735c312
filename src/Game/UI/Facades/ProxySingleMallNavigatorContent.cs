/*
 * Opens the mall if the player may use it and hides the main UI meanwhile; both ways of closing
 * bring the main UI back.
 */
namespace Game.UI;

/// <summary>The mall.</summary>
public static class ProxySingleMallNavigatorContent
{
    const string NAME = "Prefabs/Module/MainView/TabView/TabMallContent/SingleMallNavigatorPanel";

    public static void Open()
    {
        if (!FunctionPermissionConst.mall() || Screens.OpenFull(NAME) is not { } mall)
            return;
        // Runs only once the screen is open, and before InitMainView, so the view is set up after
        // the forgetting.
        Surroundings.Current.ForgetMall?.Invoke();
        UIManager.Instance.HideMainUI();
        mall.GetBelow<ISingleMallNavigatorContent>()?.InitMainView();
    }

    public static void Close()
    {
        Screens.CloseFull(NAME);
        UIManager.Instance.ShowMainUI();
    }

    /// <summary>The world stays still, for another window that covers it.</summary>
    public static void CloseModule()
    {
        // Screens.Close in place of CloseFull is all that sets this apart from Close.
        Screens.Close(NAME);
        UIManager.Instance.ShowMainUI();
    }
}

interface ISingleMallNavigatorContent
{
    void InitMainView();
}
