/*
 * Keeps the state of the search for an opponent: the button, the clock and the turning rings.
 * OnSignupCross asks the server to sign up or to cancel, depending on _inSearch; the answers lead
 * to Search, to CancelSignup or straight into a battle. Search and CancelSignup are the two ends
 * of the state and set flag, texts and clock together, so change them as a pair. The other half of
 * the class calls both when the lobby's data or a notice from the server demands it.
 */
using System.Numerics;
using Game.Battle;
using Game.Features.MainWindow;
using Game.Net;

namespace Game.Features.Activities;

/// <content>The player signs up and waits for an opponent, or changes his mind.</content>
public sealed partial class CrossPvpController
{
    const float Turn = 3, FullTurn = 360;

    int time;
    float _effectRotateZ;

    /// <summary>Looks for an opponent, or ends the search. It takes no second click before the server has answered.</summary>
    [FromFile] public Button signupBtn;

    [FromFile] public Label runTipsLbl;

    /// <summary>What is shown while nobody is looked for.</summary>
    [FromFile] public SceneObject tipsGroup;

    [FromFile] public SceneObject outSide;
    [FromFile] public SceneObject inSideB;
    [FromFile] public SceneObject inSideW;
    [FromFile] public Label timelbl;

    /// <summary>
    /// The setter passes the state on to the button as well, so nobody who changes it needs to
    /// update the button separately.
    /// </summary>
    bool _inSearch
    {
        get;
        set
        {
            field = value;
            signupBtn.Node.Means(value);
        }
    }

    /// <summary>Nobody is looked for any more.</summary>
    public void CancelSignup()
    {
        // Runs as an answer to requests too, and these may come back after the lobby is gone.
        if (IsDestroyed)
            return;
        CancelCalls();
        _inSearch = false;
        timelbl.Text = runTipsLbl.Text = "";
        tipsGroup.Active = true;
        // Needed here because ExcuteDto locks the button and names this method, not Unlock, as the
        // end of its request.
        signupBtn.TakesClicks = true;
    }

    /// <summary>The rings turn against each other while he waits.</summary>
    protected override void OnUpdate()
    {
        if (!_inSearch)
            return;
        // Three degrees per update, so 120 updates make a full turn. The angle runs from 0 down to
        // -357 and the remainder then brings it back to 0, which keeps it from growing for as long
        // as he waits.
        _effectRotateZ = (_effectRotateZ - Turn) % FullTurn;
        outSide.LocalAngles = new Vector3(0, 0, -_effectRotateZ);
        inSideB.LocalAngles = inSideW.LocalAngles = new Vector3(0, 0, _effectRotateZ);
    }

    void OnSignupCross()
    {
        if (!signupBtn.TakesClicks)
            return;
        signupBtn.TakesClicks = false;
        if (_inSearch)
            ServiceRequestAction.requestServer(CrossService.cancel(), I18nMessagesManager.gettext("取消报名"), _ => CancelSignup(), refused: TipManager.ShowError, ended: Unlock);
        else
            ServiceRequestAction.requestServer(CrossService.signup(), I18nMessagesManager.gettext("玩家报名"), SignedUp, refused: error =>
            {
                TipManager.ShowError(error);
                // The server counts him as signed up already, so the search is shown after all and
                // the next click can cancel it. Other refusals leave the lobby as it was.
                if (error.errorCode == ErrorResponse.SignedUpAlready)
                    Search();
            }, ended: Unlock);
    }

    /// <summary>
    /// The reply to a sign-up may be a battle that is still going on. Then both the main window and
    /// the lobby close before it is played; any other reply means waiting.
    /// </summary>
    void SignedUp(GeneralResponse reply)
    {
        if (reply is not CrossPvpGameVideo battle)
        {
            Search();
            return;
        }
        TipManager.AddGreenTip(I18nMessagesManager.gettext("重新进入跨服战斗"));
        ProxyMainModule.Close();
        ProxyCrossPvPModuel.Close(false);
        BattleManager.Instance.ForcePlayBattle(battle);
    }

    void Search()
    {
        if (IsDestroyed)
            return;
        // Stops a clock that may still run; two of them would count each second twice.
        CancelCalls();
        _inSearch = true;
        runTipsLbl.Text = I18nMessagesManager.gettext("点击按钮取消匹配");
        tipsGroup.Active = false;
        time = 0;
        ShowTime();
        CallEverySecond(OnTime, atOnce: true);
    }

    void OnTime()
    {
        time++;
        ShowTime();
    }

    void ShowTime() => timelbl.Text = I18nMessagesManager.gettext("匹配中 ") + DateUtil.getTimeString(time, false);

    void Unlock()
    {
        if (!IsDestroyed)
            signupBtn.TakesClicks = true;
    }
}
