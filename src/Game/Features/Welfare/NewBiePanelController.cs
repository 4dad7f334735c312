using Game.Model;
using Game.UI;

namespace Game.Features.Welfare;

/// <summary>The window with all that a player gets in his first days. Each tab is a screen of its own that lies on it.</summary>
public sealed class NewBiePanelController : Component
{
    internal const string Benefits = "1", Aims = "2", Fairyland = "3", Bowl = "4";

    string _shown = "";

    [FromFile] public UITabBar tabBar;

    protected override void OnStart()
    {
        var player = PlayerModel.Instance;
        tabBar.Init(OnTabSelectCallback);
        player.NewGuyInquiry.Tell(this, () =>
        {
            // The player may have gone on meanwhile.
            if (_shown == Benefits)
                ProxyNewGuyModule.Show();
        });
        UITabButton? calling = null;
        Add("福利", Benefits, FunctionPermissionConst.NewGuyTabToggle() && ProxyNewBiePanel.newGuyTabToggle, ProxyNewBiePanel.rewardFlags[0]);
        Add("目标", Aims, FunctionPermissionConst.SevenDayTabToggle() && ProxyNewBiePanel.sevenDayTabToggle, ProxyNewBiePanel.rewardFlags[1]);
        Add("洞天福地", Fairyland, FunctionPermissionConst.DongTianFd() && player is { DongTianFuDid: > 0, remainTime: > 0 }, false);
        Add("聚宝盆", Bowl, FunctionPermissionConst.JuBaoPotTabToggle() && (player.isBuyCornucopia() || !player.IsCornucopiaOverdue), ProxyNewBiePanel.rewardFlags[2]);
        tabBar.SetSelectTab(calling ?? tabBar.GetDefaultTabButton(""));

        void Add(string name, string type, bool isOffered, bool calls)
        {
            if (isOffered && tabBar.AddTab(name, type) is { } tab && calls)
                calling ??= tab;
        }
    }

    void OnTabSelectCallback(string tabType)
    {
        // Touched again, a tab asks the server anew: it may not have answered.
        if (tabType != _shown)
            ProxyNewBiePanel.CloseTabs();
        _shown = tabType;
        switch (tabType)
        {
            case Benefits:
                ProxyNewGuyModule.Open();
                break;
            case Aims:
                ProxySevenDayActivityModule.Open();
                break;
            case Fairyland:
                ProxyDongtianFuDiModule.Open();
                break;
            case Bowl:
                ProxyJuBaoPotModule.Open();
                break;
        }
    }

    void OnClose() => ProxyNewBiePanel.Close();
}
