/*
 * Ties app-wide events to their handlers and brings shared state back to a known start, in four
 * steps of the game's life. GameStarts adds handlers that nothing here removes, so it must run
 * only once. SessionBegins clears what static managers hold over from an earlier login.
 * PlayerEnters and PlayerLeaves form a pair around one character's play.
 */
using Game.Assets;
using Game.Model;
using Game.Net;
using Game.Platform;
using Game.UI;
using Game.World;
using ProtobufUtilsNet = com.zevazozadu.qv.proto.ProtobufUtilsNet;

namespace Game.App;

/// <summary>What goes on behind every screen: settings, sounds and the ways out of the game.</summary>
sealed class ShellFeature : IFeature
{
    public void GameStarts()
    {
        ProtobufUtilsNet.OnException = static fault => Log.Error("A part of a record is lost", fault);
        ExitGameScript.HookIn();
        ExitGameScript.Instance.LoggedOut += AppManager.GotoLoginScene;
        ExitGameScript.Instance.GameEnds += static () => ServiceProviderManager.GetSP()?.Exit();
        LinkLoss.Current.HasPlace = static () => !AppManager.IsMakingHero;
        AssetbundleManager.Instance.OnSkybox += MapLook.SetSkyboxBasicInfo;
        I18nMessagesManager.LabelsTranslated += static () => GameLoop.Current.Host.Title = I18nMessagesManager.gettext(GameInfo.GameName);
    }

    public void SessionBegins()
    {
        AssetbundeMsgSyn.ResetStaticBundlesForRelogin();
        LocalAssetbundleDownLoader.ResetForRelogin();
        TimerManager.ResetForRelogin();
        ErrorManager.ResetForRelogin();
        RequestLoadingTip.ForceStopAll(nameof(SessionBegins));
        ServiceProviderManager.ResetForRelogin();
        I18nMessagesManager.ResetForRelogin();
        LightmapManager.ResetForRelogin();
        GameSetting.ResetVersionFlags();
        FunctionPermissionConst.TEST_MODE = false;
    }

    public void PlayerEnters()
    {
        // OriginMain.Begin has already run this, but the choices are kept for each character, so
        // they are read again.
        SystemSetting.Setup();
        // With false the clock's scale becomes 1, which ends a speed left over from a battle.
        SystemSetting.SetTimeScale(false, 1);
        AudioManager.Instance.Setup();
        Preferences.Lost += TellLost;
    }

    public void PlayerLeaves()
    {
        RewardAdManager.Instance.DisposeRewardAd();
        // Without this, a second character's entry would add the handler again and each loss would
        // be told twice.
        Preferences.Lost -= TellLost;
    }

    static void TellLost() => TipManager.AddRedTip(I18nMessagesManager.gettext("设置无法保存，请检查磁盘空间和文件夹的权限"));
}
