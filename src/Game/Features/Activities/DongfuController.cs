/*
 * Shows which places of the valley are open to the player, marks those where something waits and
 * opens the module behind a clicked one. Access is worked out in ShowAccess when the screen is
 * created and again at every level gained. Marks come from the activity models, which report
 * changes through callbacks; Follow and ShowGrowth combine such a report with the player's
 * permission. The callbacks are attached in OnCreated and have to be detached in OnDestroyed.
 * Clicks go through Go, which records them before it opens anything.
 */
using Game.Features.Pets;
using Game.Model;
using Game.UI;

namespace Game.Features.Activities;

/// <summary>The valley from which the player goes to what he does every day. A mark calls him where something waits.</summary>
public sealed class DongfuController : Component
{
    /// <summary>
    /// Holds the very delegates that Follow attached. Each is a closure made inside that call, so
    /// OnDestroyed could not name it again to detach it.
    /// </summary>
    readonly List<(BaseUIInfo Activity, Action<bool> Show)> _marks = [];

    [FromFile] public DongfuPlace syt_button;
    [FromFile] public DongfuPlace dyc_button;
    [FromFile] public DongfuPlace lldt_button;
    [FromFile] public DongfuPlace tj_button;
    [FromFile] public DongfuPlace lxbd_button;
    [FromFile] public DongfuPlace qlt_button;
    [FromFile] public DongfuPlace bxw_button;

    /// <summary>The gate where pets are drawn.</summary>
    [FromFile] public DongfuPlace lym_button;

    /// <summary>A pet has grown up in one of the holes.</summary>
    [FromFile] public SceneObject lxbd_button_effects;

    [FromFile] public SceneObject _sytTipMark;
    [FromFile] public SceneObject _dycTipMark;
    [FromFile] public SceneObject _lxbdTipMark;
    [FromFile] public SceneObject _bxwTipMark;
    [FromFile] public SceneObject _lymTipMark;

    protected override void OnCreated()
    {
        // A setting of 0 takes the gate away entirely, mist and level label included, whatever
        // ShowAccess finds for it.
        lym_button.Node.Active = GameRules.GetStaticConfigValue(QVStaticConfigs.MI_OPEN, 0) != 0;
        ShowAccess();
        PlayerModel.Instance.OnPlayerUpgrade += OnPlayerUpgrade;
        Follow(TowerUIInfoModel.Instance, _sytTipMark, static () => FunctionPermissionConst.tower(false));
        Follow(ChallengeUIInfoModel.Instance, _dycTipMark, static () => FunctionPermissionConst.challenge(false));
        Follow(CrossLobbyUIInfoModel.Instance, _bxwTipMark, static () => FunctionPermissionConst.crossPvp(false));
        Follow(PetDrawExUIInfoModel.Instance, _lymTipMark, static () => FunctionPermissionConst.liangYiMen(false));
        LingxiBeidouManager.Instance._callBackTipMarkState += ShowGrowth;
        // Attaching only brings later changes, so the present state is applied by hand.
        ShowGrowth(LingxiBeidouManager.Instance.showTipMark);
    }

    /// <summary>
    /// The models are reached through their Instance and not owned by this screen. A callback left
    /// behind would go on setting marks of a destroyed screen.
    /// </summary>
    protected override void OnDestroyed()
    {
        PlayerModel.Instance.OnPlayerUpgrade -= OnPlayerUpgrade;
        LingxiBeidouManager.Instance._callBackTipMarkState -= ShowGrowth;
        foreach (var (activity, show) in _marks)
            activity.callBackTipMarkState -= show;
    }

    void OnPlayerUpgrade(QVPlayerDto dto, int oldGrade) => ShowAccess();

    void ShowAccess()
    {
        syt_button.ShowAccess(FunctionPermissionConst.Fun_Tower_Id);
        dyc_button.ShowAccess(FunctionPermissionConst.Fun_Challenge_Id);
        lldt_button.ShowAccess(FunctionPermissionConst.Fun_PetMix_Id);
        tj_button.ShowAccess(FunctionPermissionConst.Fun_HandBook_Id);
        lxbd_button.ShowAccess(FunctionPermissionConst.Fun_LingXiBeiDou_Id);
        qlt_button.ShowAccess(FunctionPermissionConst.Fun_GodAltar);
        bxw_button.ShowAccess(FunctionPermissionConst.Fun_CrossPvp);
        lym_button.ShowAccess(FunctionPermissionConst.Fun_LiangYiMen_Id);
    }

    /// <summary>
    /// Shows the present state at once, then follows the changes. The permission is passed as a
    /// function because it can change while the screen is open: it is asked anew at each report.
    /// </summary>
    void Follow(BaseUIInfo activity, SceneObject mark, Func<bool> isOpen)
    {
        void Show(bool isMarked) => mark.Active = isMarked && isOpen();
        Show(activity.showTipMark);
        activity.callBackTipMarkState += Show;
        _marks.Add((activity, Show));
    }

    /// <summary>
    /// Sets the mark and the effect to the same value, so they cannot differ. With two objects to
    /// switch, it does not fit Follow, which takes one.
    /// </summary>
    void ShowGrowth(bool isMarked) => lxbd_button_effects.Active = _lxbdTipMark.Active = isMarked && FunctionPermissionConst.lingXiBeiDouWithoutTip();

    /// <summary>
    /// The place name becomes part of the recorded event's name, so rewording it starts a separate
    /// count in the statistics.
    /// </summary>
    static void Go(string place, Action open)
    {
        UmengAnalyticsHelper.onEvent($"主菜单 入口—洞府界面的{place}入口按钮");
        open();
    }

    void OnSYTButtonClicked() => Go("延维塔", TowerModel.Instance.OnClickTowerBtn);

    void OnDYCButtonClicked() => Go("乾坤斗阵", ProxyChallengeModule.Open);

    void OnLLDTButtonClicked() => Go("玲珑洞天", static () => ProxyPetMixModule.Open());

    void OnTJButtonClicked() => Go("图鉴", static () => ProxyPetHandbookModule.Open());

    void OnLiangYiMen() => Go("两仪门", static () => ProxyPetDrawModule.Open());

    void OnLingxibeidouButtonClicked() => Go("灵息北斗", ProxyLingxiBeidouModule.Open);

    void OnQiLingTai() => Go("祈灵台", static () => ProxyGodAltarModule.Open());

    void OnBxw() => Go("凭虚舞", static () => ProxyCrossPvPModuel.Open());
}
