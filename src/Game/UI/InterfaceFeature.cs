/*
 * Connects the start, the connection and the tips with the windows that speak for them. GameStarts
 * hands out the callbacks, PlayerEnters prepares the tips and the main screen's refresh for a
 * stay, and PlayerLeaves ends that stay.
 */
using Game.Model;
using Game.Net;

namespace Game.UI;

/// <summary>The main screen, and what the start and the connection have to tell the player.</summary>
sealed class InterfaceFeature : IFeature
{
    public void GameStarts()
    {
        // When the caller gives no way to go on, the button asks the host to close the game.
        ErrorManager.ShowErrorTipsAndQuit = static (text, goOn) =>
            WindowManager.openRoundWindowUserDefault(I18nMessagesManager.gettext("提示信息"), text, goOn ?? GameLoop.Current.Host.AskToClose);
        // The mode is read at each call, not now; in a mode other than these two, both answers are
        // no.
        LinkLoss.Current.IsInBattle = static () => UIManager.Instance.UIMode == UIManager.UI_MODES.BATTLE;
        LinkLoss.Current.IsInWorld = static () => UIManager.Instance.UIMode == UIManager.UI_MODES.WORLD;
        TipManager.Current.Told += FloatingTips.Show;
        TipManager.Current.Withdrawn += FloatingTips.Withdraw;
        UIManager.Instance.RoomNeeded += WindowManager.CloseAllTheConfirmViewExceptTopLevel;
        var session = SessionScreens.Current;
        // At the top level, which the handler of RoomNeeded above spares by its name.
        session.MessageBox = static (text, ok) => WindowManager.showMessageBox(text, ok, isShowCloseBtn: false, WINDOW_LEVEL.TOP_LEVEL);
        session.Question = static (text, first, second) => WindowManager.openConfirmWindowUserDefault(
            I18nMessagesManager.gettext("提示信息"), text, first.Label, first.Run, second.Label, SecondButton.Acts(second.Run), WINDOW_LEVEL.TOP_LEVEL);
    }

    public void PlayerEnters()
    {
        FloatingTips.Setup();
        PlayerModel.Instance.HeroGuided += static _ => UIManager.Instance.Refresh();
    }

    public void PlayerLeaves()
    {
        UIManager.Instance.EndStay();
        // What he was waiting for may still be on its way.
        RequestLoadingTip.ForceStopAll(nameof(PlayerLeaves));
    }
}
