/*
 * Offers the platform's account page, the clearing of local data, the downloads and a new login.
 * Clearing and logging in again go through Ask, which puts a question first.
 */
using Game.Features.Downloads;
using Game.Net;
using Game.Platform;
using Game.UI;

namespace Game.Features.Players;

/// <summary>What the game keeps on this machine, and the way back to the login.</summary>
public sealed class SystemAccountContentPane : BaseTabContentView
{
    [FromFile] public SceneObject accountGroup;

    protected override void OnCreated() => accountGroup.Active = ServiceProviderManager.GetSP()?.AccountManager is not null;

    /// <summary>
    /// Does nothing without an account manager, the same condition under which OnCreated hides the
    /// group.
    /// </summary>
    void OnAccountClick() => ServiceProviderManager.GetSP()?.AccountManager?.Invoke();

    void OnCleanDataClick() => Ask("确认要清除本地数据么？(下次进入游戏需要重新加载数据，约300KB)", static () => DataManager.Instance.CleanData());

    void OnDownloadClick() => ProxyDownloadPanel.Open();

    void OnChangeAccountClick() => Ask("确认要重新登录游戏吗？", ExitGameScript.Instance.HanderRelogin);

    /// <summary>
    /// Translates the question and hands the action to the confirm window instead of running it
    /// here.
    /// </summary>
    static void Ask(string question, Action yes) =>
        WindowManager.openConfirmWindowUserDefault(I18nMessagesManager.gettext("提示", "question"), I18nMessagesManager.gettext(question), null, yes);
}
