/*
 * Shows one star as locked, ready to open or opened, and sends a click where that state leads.
 * RefreshStatus works the state out from the manager, and SwitchLock repaints only when it differs
 * from the last one. OnHoldButtonClicked acts on the state last painted, so a change in the
 * manager reaches the click only after a refresh. While the hole gathers, its countdown drives the
 * ring and the label through OnUpdate and OnFinished.
 */
namespace Game.Features.Pets;

/// <summary>One of the seven stars, each of which leads to the next.</summary>
public sealed class LingxiBeidouNormalHole : LingxiBeidouHole
{
    const string ParticleTemplatePath = "Prefabs/Module/MainView/TabView/TabIntensifyContent/Eff_UI_intensify_002_NormalHole";
    const int NotYet = -2;

    public enum LockStatus
    {
        Locked = 1,

        /// <summary>The player can open it.</summary>
        Unlocked,
        Opened,
    }

    /// <summary>
    /// Starts at 0, which is no LockStatus, so the first SwitchLock gets past its comparison and
    /// paints even a locked star.
    /// </summary>
    LockStatus mCurrentStatus;

    [FromFile] public Sprite lockSprite;

    /// <summary>Closes around the star as it fills.</summary>
    [FromFile] public Sprite cdRingSprite;

    /// <summary>The way from the star before, broken or whole. The first star has none.</summary>
    [FromFile] public SceneObject? linkToLockSprite;

    [FromFile] public SceneObject? linkCompleteSprite;

    public Action<int>? onOpenPetGrowthHole { get; set; }

    public override void RefreshStatus()
    {
        // HasOpen is asked first because CanOpen looks only at the condition for opening and can
        // stay true for a star that is open already.
        SwitchLock(Manager.HasOpen(HoleID) ? LockStatus.Opened : Manager.CanOpen(HoleID) ? LockStatus.Unlocked : LockStatus.Locked);
        var isLinked = Manager.NextHoleOpen(HoleID);
        linkToLockSprite?.Active = !isLinked;
        linkCompleteSprite?.Active = isLinked;
    }

    protected override void OnHoldButtonClicked()
    {
        if (mCurrentStatus == LockStatus.Unlocked)
            onOpenPetGrowthHole?.Invoke(HoleID);
        else if (mCurrentStatus == LockStatus.Opened)
            onOpenedHoleClicked?.Invoke(HoleID);
        else
            ExplainLock();
    }

    protected override void OnUpdate(long remainTime)
    {
        // With a cdTime of 100 seconds and 25000 ms left, the ring is filled to 1 - 0.25 = 0.75.
        cdRingSprite.FillAmount = ShareOf(remainTime);
        base.OnUpdate(remainTime);
    }

    protected override void OnFinished()
    {
        cdRingSprite.FillAmount = 0;
        GetOrCreateParticleSystem(ParticleTemplatePath)?.Play();
        base.OnFinished();
    }

    void SwitchLock(LockStatus status)
    {
        if (status == mCurrentStatus)
            return;
        mCurrentStatus = status;
        var isOpen = status == LockStatus.Opened;
        lockSprite.Node.Active = !isOpen;
        lockSprite.SpriteName = status == LockStatus.Locked ? "locked" : "unlocked";
        cdRingSprite.Node.Active = isOpen;
        msgbox.Active = status != LockStatus.Locked;
        if (status == LockStatus.Unlocked && LingxiBeidouManager.RowOf(HoleID) is { } row)
        {
            // The next one to open calls, and names its price.
            statusLabel.Text = $"{I18nMessagesManager.gettext("开启")}\n{row.openConsumeGold}{I18nMessagesManager.gettext("元宝", "sum")}";
            GetOrCreateParticleSystem(ParticleTemplatePath)?.Play();
        }
        // No countdown will report a star that is open and full already, so its light and label
        // are set here.
        if (isOpen && !isCoolDowning)
            OnFinished();
    }

    /// <summary>
    /// A preHoleId of 0 or -1, or a star before that is open by now, gets no message.
    /// </summary>
    void ExplainLock()
    {
        if (LingxiBeidouManager.RowOf(HoleID) is not { preHoleId: var before })
            Log.Error($"hole == null , HoleID = {HoleID}");
        else if (before == NotYet)
            TipManager.AddRedTip(I18nMessagesManager.gettext("暂未开放"));
        else if (before < 1 || Manager.HasOpen(before))
            return;
        else if (LingxiBeidouManager.RowOf(before) is { } row)
            TipManager.AddRedTip(I18nMessagesManager.gettext("需先开启{0}").Replace("{0}", I18nMessagesManager.gettext(row.desc)));
        else
            Log.Error($"preHole == null , HoleID = {before}");
    }
}
