/*
 * Opens and closes many screens in turn and checks that the main screen is free again each time.
 * Screens pairs the opening of each with its closing; Names hands only the keys to the theory,
 * which looks the pair up again. One test body serves all: open twice, close at once, then open
 * again and let UIManager close everything, as a battle does.
 */
using PracticeServer;

namespace Game.Tests.Features;

/// <summary>Screens that the player opens twice, leaves while their requests are out, and in which a battle surprises him.</summary>
public class ScreenRoundTests : GuideTest
{
    /// <summary>
    /// An entry needs a closing that undoes its own opening. Several screens share one, such as the
    /// four that end with ProxyMainModule.Close.
    /// </summary>
    static readonly Dictionary<string, (Action Open, Action Close)> Screens = new()
    {
        ["shop"] = (static () => ProxyShopModule.Open(100011, LayerManager.Layer_Module), ProxyShopModule.Close),
        ["purchase"] = (static () => ProxyShopModule.OpenBuy(Tables.Sample.All<ShopItem>().First()), ProxyShopModule.CloseBuyOrSell),
        ["room in the backpack"] = (ProxyShopModule.OpenExpandBackpack, ProxyShopModule.CloseExpand),
        ["room in the cage"] = (static () => ProxyShopModule.OpenExpandPetCage(1, "", null), ProxyShopModule.CloseExpand),
        ["silver"] = (static () => ProxyShopModule.OpenBuySilver(1000), ProxyShopModule.CloseBuySilver),
        ["mall"] = (ProxySingleMallNavigatorContent.Open, ProxySingleMallNavigatorContent.Close),
        ["gold"] = (static () => ProxyPayModule.Open(LayerManager.Layer_Module), ProxyPayModule.Close),
        ["rewards for gold"] = (ProxyPayWelfareMoudle.OpenPayWelfareMoudle, PayWelfareContro.Close),
        ["privileges"] = (static () => ProxyVipModule.Open(LayerManager.Layer_Module), ProxyVipModule.Close),
        ["new name"] = (ProxyPlayerChangeName.Open, ProxyPlayerChangeName.Close),
        ["chat"] = (static () => ProxyChatPanelModule.Open("", ""), ProxyChatPanelModule.Close),
        ["letter"] = (static () => ProxyFriendInfoModuel.OpenSendMail("苏小满", "3"), ProxyFriendInfoModuel.Close),
        ["founding of a guild"] = (ProxyGuildModule.Open, ProxyGuildModule.Close),
        ["guilds"] = (ProxyGuildModule.OpenRank, ProxyGuildModule.CloseRank),
        ["ranking of the guilds' battle"] = (ProxyGuildModule.OpenGuildBattleRank, ProxyGuildModule.CloseGuildBattleRank),
        ["backpack"] = (ProxyMainModule.OpenPacket, ProxyMainModule.Close),
        ["hero"] = (ProxyMainModule.OpenPlayerInfo, ProxyMainModule.Close),
        ["talents"] = (ProxyMainModule.OpenTalent, ProxyMainModule.Close),
        ["mail"] = (static () => ProxyMainModule.openMail(1), ProxyMainModule.Close),
    };

    public static TheoryData<string> Names => [.. Screens.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void The_main_screen_is_back_whichever_way_a_screen_goes(string name)
    {
        PayInfoModel.instance.OnPayInfoGot(new() { body = "6:60" });
        var (open, close) = Screens[name];
        // Counting the layer's children before and after proves that something opened; otherwise
        // the checks for a clear screen would pass without testing anything.
        var before = Layer.ChildCount;
        open();
        Assert.True(Layer.ChildCount > before, "It does not open");
        // Opened a second time while open, the screen must still go with a single closing.
        open();
        // Its requests are under way.
        close();
        // Answers to the requests arrive only now, after the closing, and must not bring the
        // screen or its cover back.
        Step();
        Check();
        // This time the step comes first, so the screen is complete when it is closed from outside
        // and not by its own method.
        open();
        Step();
        UIManager.Instance.CloseOtherModule();
        Step();
        Check();

        // Both texts list what still covers the main screen. A cover left behind would keep the
        // Hud hidden although no module is open, so all three are compared.
        void Check()
        {
            Assert.False(ModuleManager.Instance.IsAndModuleOpen());
            Assert.Equal(("", "", true), (ModuleManager.Instance.FullScreens.ToString(), UIManager.Instance.HudCover.ToString(), Hud.Active));
        }
    }
}
