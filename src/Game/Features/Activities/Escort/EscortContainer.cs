using Game.World;

namespace Game.Features.Activities;

/// <summary>On the main screen: how long the goods may still be on their way, and the way to the one who waits for them.</summary>
public sealed class EscortContainer : Component
{
    PlayerBuffNotify? notify;
    Npc? npc;

    [FromFile] public Label remainTimeLbl;

    string Countdown => "buff" + notify?.buffId;

    public void SetNotify(PlayerBuffNotify notify, Npc npc)
    {
        (this.notify, this.npc) = (notify, npc);
        Node.Active = true;
        UpdateEscortRemainTime(notify.remainTime);
        // The icon of the buff counts down. It may only come after this.
        CallLater(() => CoolDownManager.Instance.AddUpdateHandler(Countdown, UpdateEscortRemainTime), 0);
    }

    public void Hide()
    {
        StopFollowing();
        Node.Active = false;
    }

    protected override void OnDestroyed() => StopFollowing();

    void StopFollowing()
    {
        CancelCalls();
        CoolDownManager.Instance.RemoveUpdateHandler(Countdown, UpdateEscortRemainTime);
    }

    void UpdateEscortRemainTime(long milliseconds) => remainTimeLbl.Text = $"{DateUtil.getTimeSpan(milliseconds):hh\\:mm\\:ss}";

    void OnGuidClick()
    {
        MissionGuidePathFinder.Instance.InMovingEscort = true;
        MissionGuidePathFinder.Instance.JudgeMissionOrEscort(true);
        MissionGuidePathFinder.Instance.FindNpc(npc, false);
    }

    void OnClickBtn()
    {
        if (npc is null)
            TipManager.AddRedTip(I18nMessagesManager.gettext("暂时无法获取运镖数据，请稍后重试"));
        else
            MissionGuidePathFinder.Instance.FindNpc(npc, false);
    }
}
