/*
 * Runs the screen of the growth holes. A click on a closed star asks for gold to open it; a click
 * on an open one leads to the choice of a pet and a tool, or, during a cool-down, to an offer to
 * end it for gold. LingxiBeidouManager sends the requests, and the holes redraw themselves when
 * told. From sending until the answer mLocked is set and the holes take no clicks, so only one
 * request is under way.
 */
using Game.Features.MainWindow;
using Game.Model;
using Game.UI;

namespace Game.Features.Pets;

/// <summary>The growth holes: seven stars of the dipper and one for VIPs. A click does what the star is ready for.</summary>
public sealed class LingxiBeidouController : Component
{
    /// <summary>
    /// The step in which the price of a reset is counted, in the same unit as the remaining time.
    /// </summary>
    const int Period = 300_000;
    const float RestoreTime = 2;

    /// <summary>The stars from the end of the handle on, as the tutorial looks for them.</summary>
    static readonly string[] Places = ["Hole1", "Hole2", "Hole3", "Hole4", "Hole5", "Hole6", "Hole7"];

    readonly Dictionary<int, LingxiBeidouNormalHole> mHoleDict = [];

    /// <summary>An answer is awaited.</summary>
    bool mLocked;

    [FromFile] public LingxiBeidouVipHole VipSlot;

    static LingxiBeidouManager Manager => LingxiBeidouManager.Instance;

    protected override void OnCreated()
    {
        for (var i = 0; i < Places.Length; i++)
            if (Node.FindChild(Places[i])?.Get<LingxiBeidouNormalHole>() is { } hole)
            {
                // The ids run against the names: Hole1 gets HoleCount, Hole2 one less, and so on.
                // A place that isn't found is left out, and its id is then missing from the
                // dictionary.
                hole.HoleID = LingxiBeidouManager.HoleCount - i;
                (hole.onOpenPetGrowthHole, hole.onOpenedHoleClicked) = (OnOpenGrowthHole, OnOpenedHoleClicked);
                mHoleDict.Add(hole.HoleID, hole);
            }
        VipSlot.HoleID = LingxiBeidouManager.VipHole;
        VipSlot.onOpenedHoleClicked = OnOpenedHoleClicked;
        // Taken back in OnDestroyed; otherwise the player model would go on calling a destroyed
        // window.
        PlayerModel.Instance.OnVipChanged += OnVipChangedDelegate;
    }

    protected override void OnStart()
    {
        Manager.Inquiry.Tell(this, () =>
        {
            foreach (var hole in AllHoles)
            {
                hole.RefreshStatus();
                hole.StartToCharge();
            }
        });
        Manager.TellOpened();
    }

    protected override void OnDestroyed() => PlayerModel.Instance.OnVipChanged -= OnVipChangedDelegate;

    IEnumerable<LingxiBeidouHole> AllHoles => [.. mHoleDict.Values, VipSlot];

    void OnVipChangedDelegate(VipDto vip)
    {
        // Without VIP status the cool-down of the VIP hole is dropped before the hole is redrawn.
        if (!PlayerModel.Instance.isVip())
            Manager.CancelCoolDown(LingxiBeidouManager.VipHole);
        VipSlot.RefreshStatus();
    }

    void OnOpenGrowthHole(int holeId)
    {
        if (mLocked || LingxiBeidouManager.RowOf(holeId) is not { } row)
            return;
        Ask(
            I18nMessagesManager.gettext("开启{0}需要消耗{1}元宝, 是否确认开启?").Replace("{0}", I18nMessagesManager.gettext(row.desc)).Replace("{1}", Texts.Number(row.openConsumeGold)),
            "开启", "取消", () => Manager.RequestOpenPetGrowthHole(holeId, () =>
            {
                // The next star can be opened now, and the way from the one before is whole.
                foreach (var id in new[] { holeId + 1, holeId, holeId - 1 })
                    if (!IsDestroyed)
                        mHoleDict.GetValueOrDefault(id)?.RefreshStatus();
            }, Unlock));
    }

    void OnOpenedHoleClicked(int holeId)
    {
        if (mLocked)
            return;
        // Without a cool-down the hole is free: the player picks a pet, then a tool in the next
        // window, which reports to OnUsePetGrowthUsed. Closing the choice gives null and ends it.
        if (!Manager.IsCoolDownExist(holeId))
        {
            ProxyChosePet.Open(LingxiBeidouPetController.GrowingPets(), (pet, _) =>
            {
                if (pet is not null && !IsDestroyed)
                    ProxyLingxiBeidouPetModule.Open(holeId, pet, OnUsePetGrowthUsed);
            }, true);
            return;
        }
        // Ends for a hole without a row, and for a negative remaining time.
        if (LingxiBeidouManager.RowOf(holeId) is not { } row || Manager.GetRemainTime(holeId) is not (>= 0 and var remaining))
            return;
        // Each period that has begun costs resetGold: with 700,000 remaining, 2.33 periods are
        // rounded up to 3, so a resetGold of 10 makes 30. With 0 remaining it costs nothing.
        var price = row.resetGold * (int)MathF.Ceiling((float)remaining / Period);
        Ask(
            I18nMessagesManager.gettext("现阶段立即恢复灵气需要花费\n{0}元宝，是否立即恢复").Replace("{0}", Texts.Number(price)), "立即恢复", "关闭窗口",
            () => Manager.RequestResetPetGrowthHole(holeId, () =>
            {
                if (!IsDestroyed)
                    ProxyPlayEffectModule.PlayEff("Common/Eff_game/eff_UI_IconEffects_010", static () => { }, HoleOf(holeId)?.Node, false, RestoreTime, 1);
            }, Unlock));
    }

    /// <param name="petDto">Null when the player has thought better of it.</param>
    void OnUsePetGrowthUsed(PetDto? petDto, int holeId, int toolId, long exp, int intimacy)
    {
        // The window may have closed or another request begun while the tool was being chosen, so
        // both are checked again.
        if (petDto is null || holeId == 0 || toolId == 0 || mLocked || IsDestroyed)
            return;
        Lock(true);
        // Pet, experience and intimacy are handed to the manager before the request goes out, so
        // they are there when the answer comes.
        Manager.AddGrowthingData(holeId, petDto.id, exp, intimacy);
        Manager.RequestUsePetGrowthHole(petDto.id, holeId, toolId, () =>
        {
            if (!IsDestroyed)
                HoleOf(holeId)?.StartToCharge();
        }, Unlock);
    }

    /// <summary>
    /// Locks only after the player says yes, so saying no leaves nothing to undo. The lock is
    /// tested again at that moment because the question may have stood open for a while; what is
    /// sent must end in Unlock.
    /// </summary>
    void Ask(string question, string yes, string no, Action send) => WindowManager.openConfirmWindowUserDefault(
        question, I18nMessagesManager.gettext(yes), () =>
        {
            if (mLocked || IsDestroyed)
                return;
            Lock(true);
            send();
        }, I18nMessagesManager.gettext(no), level: WINDOW_LEVEL.MIDDLE_LEVEL);

    LingxiBeidouHole? HoleOf(int holeId) => holeId == LingxiBeidouManager.VipHole ? VipSlot : mHoleDict.GetValueOrDefault(holeId);

    void Unlock() => Lock(false);

    void Lock(bool isLocked)
    {
        // Answers can arrive after the window is gone, and its holes may not be touched then.
        if (IsDestroyed)
            return;
        mLocked = isLocked;
        foreach (var hole in AllHoles)
            hole.IsColliderDisable = isLocked;
    }

    void OnShowHelp() => AppUtils.ShowHelpWindow(Known.HelpDesc.Holes);

    void OnCloseButtonClicked() => ProxyLingxiBeidouModule.Close();
}

/// <summary>The screen of the growth holes.</summary>
public static class ProxyLingxiBeidouModule
{
    static readonly Screen<LingxiBeidouController> Window = new("Prefabs/Module/LingxiBeidouPrefab/LingxiBeidouContainer");

    public static void Open()
    {
        // The main window is hidden only once this one is really open, so a refusal leaves the
        // player where he was.
        if (FunctionPermissionConst.lingXiBeiDou(true) && !PlayerModel.Instance.CheckAutoHangUp() && Window.OpenFull() is not null)
            ProxyMainModule.Hide();
    }

    /// <summary>Takes the place of the main window.</summary>
    public static void OpenLingxiBeidou()
    {
        // Asked before the main window closes, although Open asks again; otherwise a player
        // without the permission would lose the main window and get nothing for it.
        if (!FunctionPermissionConst.lingXiBeiDou(true))
            return;
        ProxyMainModule.Close();
        Open();
    }

    public static void Close()
    {
        ProxyMainModule.resume();
        Window.Close();
    }
}
