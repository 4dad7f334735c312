/*
 * Shows what CopyModel says about the layer and passes the player's presses on to it, to AutoHunt
 * or to the server. SetPetCount starts each layer and the wait for a hint; after that the model's
 * Changed event keeps the label up to date. Leaving either pauses the visit or gives it up, and
 * the scene in the reply takes the hero out. The end of this component also makes the model forget
 * the dungeon.
 */
using Game.Model;
using Game.Net;
using Game.UI;
using Game.World;

namespace Game.Features.Activities;

/// <summary>On the main screen while the hero is in a dungeon: who is left there, the hunt, and the way out.</summary>
public sealed class CopyLeaveEvent : Component
{
    /// <summary>
    /// Named after what a press will do: the stop sprite is shown while the hunt is on.
    /// </summary>
    const string stopAutoHangUpStr = "autoHangUpStop", onAutoHangUpStr = "autoHangUpStart";

    /// <summary>Seconds after which the player may need a hint.</summary>
    const double Patience = 20;

    [FromFile] public Label remainPetLbl;
    [FromFile] public Button leaveBtn;
    [FromFile] public Sprite runBtnSprite;

    static CopyModel Model => CopyModel.Instance;

    /// <summary>The hero has come into a layer.</summary>
    public void SetPetCount(SceneDto sceneDto)
    {
        Model.SetPetCount(sceneDto);
        // The wait of the last layer may still be running. Without this it would go on beside the
        // new one, and the hint could come too early.
        CancelCalls(nameof(GuideFindMonster));
        CallLater(GuideFindMonster, Patience, Patience);
    }

    protected override void OnCreated()
    {
        Model.Changed += ShowRemaining;
        PlayerModel.Instance.OnPlayerAutoHangUp += UpdateRunBtnSprite;
        I18nMessagesManager.LabelsTranslated += Translate;
    }

    protected override void OnDestroyed()
    {
        Model.Changed -= ShowRemaining;
        PlayerModel.Instance.OnPlayerAutoHangUp -= UpdateRunBtnSprite;
        I18nMessagesManager.LabelsTranslated -= Translate;
        // Last, so that nothing the model changes while forgetting reaches the widgets here.
        Model.Forget();
    }

    /// <summary>Once in each layer.</summary>
    void GuideFindMonster()
    {
        // No hint while the layer has nothing left to do, the hero hunts or walks, or another mode
        // than the world is on. A hero without a view counts as standing. The call stays planned,
        // so the next turn tries again.
        if (!Model.HasNext || PlayerModel.Instance.IsAutoHangUp() || UIManager.Instance.UIMode != UIManager.UI_MODES.WORLD
            || WorldManager.Instance.GetHeroView()?.Get<PlayerView>()?.IsStop() is false)
            return;
        CancelCalls(nameof(GuideFindMonster));
        Model.TellIdle();
    }

    void ShowRemaining() => remainPetLbl.Text = Model.Remaining;

    /// <summary>
    /// The model keeps its text already translated, so it has to be built anew; Changed then brings
    /// it to the label.
    /// </summary>
    static void Translate() => Model.UpdatePetCount();

    void UpdateRunBtnSprite(bool isAutoHangUp) => runBtnSprite.SpriteName = isAutoHangUp ? stopAutoHangUpStr : onAutoHangUpStr;

    void OnFindMonster()
    {
        if (!PlayerModel.Instance.CheckAutoHangUp())
            Model.LeadOn();
    }

    void ClickRunBtn() => AutoHunt.Switch();

    void ClickLeaveBtn()
    {
        if (PlayerModel.Instance.CheckAutoHangUp())
            return;
        // Else he might walk on to his goal while the question is open or the request is out.
        AutoHunt.StopHero();
        // A passed dungeon has no progress to lose, so nothing is asked.
        if (Model.isCopyPassed)
        {
            Leave(CopyService.pauseCopy(), "离开副本");
            return;
        }
        // The first button gives the visit up, the second pauses it and keeps the progress;
        // closing the window does neither.
        var question = WindowManager.openConfirmWindowUserDefault(
            I18nMessagesManager.gettext("选择放弃副本本次的挑战进度将会消失，选择暂离副本系统将为你保存本次的挑战进度"),
            I18nMessagesManager.gettext("放弃副本"), () => Leave(CopyService.quitCopySchedule(), "放弃副本"),
            I18nMessagesManager.gettext("暂时离开"), SecondButton.Leads(() => Leave(CopyService.pauseCopy(), "暂时离开副本")),
            isThreeBtnCount: true, callBackClose: MissionGuidePathFinder.Instance.StayHere);
        WindowManager.HoldWhileOpen(question, NpcView.Attention.Take("dungeon question"));
    }

    void Leave(Request<GeneralResponse> request, string waitText)
    {
        leaveBtn.IsUsable = false;
        var attention = NpcView.Attention.Take("way out of a dungeon");
        ServiceRequestAction.requestServer(
            request,
            I18nMessagesManager.gettext(waitText),
            static reply => WorldManager.Instance.EnterWithSceneDto(reply as SceneDto, -1),
            refused: TipManager.ShowError,
            ended: () =>
            {
                // Given back before the check below, because the new scene may already have
                // destroyed this component.
                attention.Dispose();
                if (!IsDestroyed)
                    leaveBtn.IsUsable = true;
            });
    }
}
