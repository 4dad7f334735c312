/*
 * Carries out the console's small tools: opening modules, flipping developer switches, logging
 * data and preparing a player for tests. Many go through CloseAnd, which hides the console and
 * then runs the work; the others leave it open. The switches are shared static state, flipped by
 * one call and flipped back by the next, and ShowModes puts two of them on their buttons.
 */
using System.Globalization;
using Game.Features.Activities;
using Game.Features.Battles;
using Game.Features.Guides;
using Game.Features.Pets;
using Game.Features.Shop;
using Game.Model;
using Game.Net;
using Game.UI;
using Game.World;

namespace Game.Features.Developers;

/// <content>The small tools below the commands. Most of them close the console, so that one sees what they do.</content>
public sealed partial class TestWinController
{
    /// <summary>With these behind him a player finds nearly every function open.</summary>
    static readonly int[] OpeningPlots = [1101134, 1102092, 1101063, 2101005, 2102005];

    public void onBattleReady() => CloseAnd(ProxyBattleReady.Open);

    public void onBattleConfig() => CloseAnd(ProxyBattleConfigTool.Open);

    public void OnHandBookView() => CloseAnd(ProxyHandBookModule.Open);

    public void ShowModelViewer() => CloseAnd(ProxyModelViewerModule.Open);

    /// <summary>
    /// Opens the guild's shop, not a message window.
    /// </summary>
    public void onMsgWinView() => CloseAnd(static () => ProxyShopModule.Open(Known.Shop.Guild, LayerManager.Layer_Module));

    public void OnPetMix() => CloseAnd(ProxyPetMixModule.Open);

    /// <summary>
    /// The names are put in after the translation, so a translated text must keep {N} and {V} as
    /// they are.
    /// </summary>
    public void onAuthcodeModule() => CloseAnd(static () => Log.Info(I18nMessagesManager.gettext("游戏名字:{N},模块名字:{V},只能有1个模块名字")
        .Replace("{N}", GameInfo.GameName).Replace("{V}", I18nMessagesManager.gettext("模块"))));

    public void onWindowView() => CloseAnd(static () => WindowManager.openConfirmWindowUserDefault(
        I18nMessagesManager.gettext("点击各种按钮关闭窗口"), "ok", static () => Log.Info("OK Handle"), "canal", SecondButton.Leaves(static () => Log.Info("Canal Handle"))));

    public void OnChallenge() => TipManager.AddGreenTip("1111111111");

    public void OnOpenDebugMode() => DeveloperSwitches.DebugMode = !DeveloperSwitches.DebugMode;

    public void OpenTestMode() => CloseAnd(static () => DeveloperSwitches.TestMode = !DeveloperSwitches.TestMode);

    public void OpenSkillConfigMode() => CloseAnd(static () => DeveloperSwitches.SkillConfigMode = !DeveloperSwitches.SkillConfigMode);

    /// <summary>
    /// Only turns the fog off; BattleCameraEditController turns it on again when it is disabled.
    /// </summary>
    public void CloseFogSetting() => CloseAnd(static () => SceneLook.Current.Fog = false);

    public void ShowDataVersion() => CloseAnd(static () =>
    {
        Log.Info(I18nMessagesManager.gettext("数据版本:"));
        foreach (var table in DataCache.getArrayByCls<DataListVersion>() ?? [])
            Log.Info($"{table.type} ver={table.ver}");
    });

    /// <summary>Shows where the hero stands and copies it, for people who place things on a map.</summary>
    public void GetHeroPosition() => CloseAnd(static () =>
    {
        // Without a hero in the world there is nothing to show, and the console is closed all the
        // same.
        if (WorldManager.Instance.GetHeroView() is not { LocalPosition: var place })
            return;
        // The invariant culture keeps the decimal point: X 12.5 and Z -3 give "12.5:-3". The
        // height is left out.
        var (point, camera) = (string.Create(CultureInfo.InvariantCulture, $"{place.X}:{place.Z}"), WorldView.CurrentHeroCameraId);
        var text = I18nMessagesManager.gettext("当前坐标 ") + point + I18nMessagesManager.gettext(" 摄像机:") + camera;
        GameDebuger.Log(text);
        WindowManager.showMessageBox(text);
        // Copies the bare values, without the words of the message.
        GameLoop.Current.Host.Clipboard = $"{point} {camera}";
    });

    public void OpenFunTestMode()
    {
        FunctionPermissionConst.TEST_MODE = !FunctionPermissionConst.TEST_MODE;
        // The records are requested on each call, whichever way the flag has just flipped.
        foreach (var plot in OpeningPlots)
            ServiceRequestAction.requestServer(PlotService.record(plot));
    }

    /// <summary>Marks every pet of the handbook as met, until the next login.</summary>
    public void OpenAllPetIsMet() => IllustrationManager.Instance.OpenAllPets();

    public void PrintAllPetInfo() => IllustrationManager.Instance.PrintAllPetInfo();

    public void ShowResourcePools() => CloseAnd(ProxyTestModule.OpenPools);

    /// <summary>Lets go of what nobody needs, for a look at what the rest takes.</summary>
    public void Clean() => Resources.UnloadUnused();

    public void TestData() => StaticDataCheck.Run();

    public void SpeedUp() => CloseAnd(static () => SystemSetting.IsSpedUp = !SystemSetting.IsSpedUp);

    /// <summary>
    /// TowerModel.Instance is read before the console closes; only the click itself runs after.
    /// </summary>
    public void OpenTowerView() => CloseAnd(TowerModel.Instance.OnClickTowerBtn);

    public void SignupCross() => CloseAnd(static () => GuideManager.Instance.ActiveAcceptMissionGuide(Known.Mission.TravelPearl.ToString(CultureInfo.InvariantCulture)));

    static void CloseAnd(Action work)
    {
        // The console goes first, so it is out of the way when the work opens a window, and it
        // stays closed if the work throws.
        ProxyTestModule.Close();
        work();
    }

    void ShowModes()
    {
        // The caption names what the next click does, not the present state: while test mode is on
        // it reads CloseTestMode.
        testModeBtn.Caption!.Text = DeveloperSwitches.TestMode ? "CloseTestMode" : "OpenTestMode";
        skillModeBtn.Caption!.Text = DeveloperSwitches.SkillConfigMode ? "CloseSkillMode" : "OpenSkillMode";
    }
}
