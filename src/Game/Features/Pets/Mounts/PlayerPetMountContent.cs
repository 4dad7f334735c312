/*
 * Shows one pet at a time as a mount and lets the player ride it, get off or pay for the first
 * ride. The page controller reports a selection, OnPetItemSelected fills the right side from it,
 * and petRidingBtn then acts on mCurPetMount, the state that the handlers share. When that is
 * null, the tip stands in place of the details. Who is ridden or owned isn't kept here but asked
 * of the riding model at each redraw, so its events only have to call UpdateViewInfo.
 */
using System.Globalization;
using Game.Features.MainWindow;
using Game.Features.Recharge;
using Game.Model;
using Game.UI;
using Game.World;

namespace Game.Features.Pets;

/// <summary>Lets the player ride his pets. The first ride on a species costs gold, all others are free.</summary>
public sealed class PlayerPetMountContent : Component
{
    const string White = "FFFFFF", Speed = "B47DF2";

    PetMount? mCurPetMount;

    /// <summary>The hero behind the window takes his seat.</summary>
    IDisposable? _figures;

    [FromFile] public PetMountPageController _pageController;
    [FromFile] public Label _petNameLabel;
    [FromFile] public Label _petDetailLabel;

    /// <summary>The hero on the chosen mount.</summary>
    [FromFile] public ModelPicture rider;

    /// <summary>Shows the chosen mount.</summary>
    [FromFile] public SceneObject _curPetInfoAnchor;

    /// <summary>In its place when there is none.</summary>
    [FromFile] public Label _tipsLabel;

    [FromFile] public Button petRidingBtn;

    /// <summary>What the first ride costs, until it is paid for.</summary>
    [FromFile] public SceneObject firstRide;

    [FromFile] public Label priceLabel;

    static PetRidingModel Riding => PetRidingModel.Instance;

    /// <summary>
    /// False while nothing is selected. Being on some mount isn't enough; it has to be the selected
    /// one.
    /// </summary>
    bool IsRidingIt => mCurPetMount is { } mount && Riding.isRiding && Riding.isPetRiding(mount.id);

    protected override void OnCreated()
    {
        // A plain event holds on to this component, so OnDestroyed has to take the handler off
        // again.
        Riding.onSuccessRequest += UpdateViewInfo;
        IllustrationModel.Instance.Inquiry.Tell(this, UpdateViewInfo);
        (_pageController.onPetItemSelected, _pageController.onPetReset) = (OnPetItemSelected, ResetRightCotent);
        _tipsLabel.Text = I18nMessagesManager.gettext("您尚未获得可作为坐骑的妖灵");
        ResetRightCotent();
    }

    /// <summary>
    /// Relies on the callbacks set in OnCreated, so that a selection reported during InitView finds
    /// its handler.
    /// </summary>
    protected override void OnStart() => _pageController.InitView();

    protected override void OnEnabled() => _figures = WorldStage.Current.FiguresNeeded.Take(nameof(PlayerPetMountContent));

    protected override void OnDisabled() => _figures?.Dispose();

    protected override void OnDestroyed() => Riding.onSuccessRequest -= UpdateViewInfo;

    /// <summary>
    /// The same id looks up both the species and its mount data. If either is missing, the view
    /// goes back to its empty state instead of showing half of the details.
    /// </summary>
    void OnPetItemSelected(int petId)
    {
        if (DataCache.getDtoByCls<Pet>(petId) is not { } pet || DataCache.getDtoByCls<PetMount>(petId) is not { } mount)
        {
            ResetRightCotent();
            return;
        }
        mCurPetMount = mount;
        (_curPetInfoAnchor.Active, _tipsLabel.Node.Active) = (true, false);
        var me = PlayerModel.Instance.GetPlayer();
        rider.ShowRider(me.gender, me.dress, pet, mount);
        _petNameLabel.Text = I18nMessagesManager.gettext(pet.name);
        // A pet without a race gets an empty value. The speed is divided as a float to keep
        // fractions: a rideSpeed of 1250 reads "+12.5%".
        _petDetailLabel.Text = Value("种族:", I18nMessagesManager.gettext(pet.race?.name ?? "")) + "\n" + Value("品阶:", pet.level.ToString(CultureInfo.InvariantCulture)) + "\n"
            + Value("体型:", AppUtils.getPopulation(pet.population)) + "\n"
            + $"[{AppUtils.TermColour}]{I18nMessagesManager.gettext("坐骑属性:"),-10}[-]\n"
            + Texts.createColorText(I18nMessagesManager.gettext("角色移动速度"), White)
            + Texts.createColorText(string.Create(CultureInfo.InvariantCulture, $"+{pet.rideSpeed / 100f}%"), Speed) + "\n"
            + Riding.GetMountPropertyTips(petId);
        SwitchRidingBtnState();
    }

    /// <summary>
    /// Adds a space and pads to five characters, so that short entries line up: "12" becomes "12"
    /// and three spaces. Longer texts aren't cut.
    /// </summary>
    static string Value(string caption, string? value) => $"[{AppUtils.TermColour}]{I18nMessagesManager.gettext(caption) + " ",-5}[-][{White}]{value + " ",-5}[-]";

    void ResetRightCotent()
    {
        mCurPetMount = null;
        (_curPetInfoAnchor.Active, _tipsLabel.Node.Active) = (false, true);
    }

    /// <summary>
    /// Needs a selection, since it reads mCurPetMount without a check. OnPetItemSelected has just
    /// set it, and UpdateViewInfo tests it first.
    /// </summary>
    void SwitchRidingBtnState()
    {
        var (mount, isOwned) = (mCurPetMount!, Riding.isOwnedMount(mCurPetMount!.id));
        petRidingBtn.Node.Means(IsRidingIt);
        petRidingBtn.Caption!.Text = I18nMessagesManager.gettext(IsRidingIt ? "下坐骑" : isOwned ? "骑乘" : "购买");
        firstRide.Active = !isOwned;
        priceLabel.Text = AppUtils.SumText(mount.ridePrice);
    }

    void UpdateViewInfo()
    {
        // News may come while nothing is selected; the page is still redrawn then.
        if (mCurPetMount is not null)
            SwitchRidingBtnState();
        _pageController.UpdatePageViewInfo();
    }

    void OnPetRiding()
    {
        if (mCurPetMount is not { } mount)
            return;
        // Tests in the same order as the caption in SwitchRidingBtnState, so that a press does
        // what the button says. The question captures the mount, so the one paid for is the one
        // whose price was named, even if the selection changes meanwhile.
        if (IsRidingIt)
            PetRiding.SetRideOffPetDateToService();
        else if (Riding.isOwnedMount(mount.id))
            PetRiding.SetRidingPetDataToService(mount.id);
        else
            WindowManager.openConfirmWindowUserDefault(
                I18nMessagesManager.gettext("骑乘"),
                Texts.toText(I18nMessagesManager.gettext("您是第一次骑乘该妖灵，需要花费{}元宝，骑乘1次以后可永久免费骑乘。"), mount.ridePrice.ToString(CultureInfo.InvariantCulture)),
                I18nMessagesManager.gettext("骑乘"), () => Buy(mount), I18nMessagesManager.gettext("取消"));
    }

    /// <summary>
    /// There is no separate purchase request: the first ride is sent just like a free one, once the
    /// gold check has passed.
    /// </summary>
    static void Buy(PetMount mount)
    {
        if (GoldCheck.Covers(mount.ridePrice, I18nMessagesManager.gettext("元宝不足，请先充值"), OpenReChargePannel))
            PetRiding.SetRidingPetDataToService(mount.id);
    }

    static void OpenReChargePannel() => ProxyPayModule.OpenShop(ProxyMainModule.Close);

    void OnShowHelp() => AppUtils.ShowHelpWindow(Known.HelpDesc.Mounts);
}
