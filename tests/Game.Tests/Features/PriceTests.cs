/*
 * Checks that open screens with prices follow a change of money. Screens holds for each name how
 * to open and close it, Names feeds those names to the theory, and Have and Look set the purse and
 * read the visible labels. The screen is opened poor, made rich while open, then closed and opened
 * afresh as the yardstick.
 */
namespace Game.Tests.Features;

/// <summary>The player gets money while he looks at a price.</summary>
public class PriceTests : PetScreenTest
{
    /// <summary>
    /// Opening gets the test itself, since some screens show their price only after pets have been
    /// tapped into place.
    /// </summary>
    static readonly Dictionary<string, (Action<PriceTests> Open, Action Close)> Screens = new()
    {
        ["founding of a guild"] = (static _ => ProxyGuildModule.Open(), ProxyGuildModule.Close),
        ["goods to be brought"] = (static _ => ProxyEscortModule.Open(), ProxyEscortModule.Close),
        ["room in the cage"] = (static _ => ProxyShopModule.OpenExpandPetCage(1, "", null), ProxyShopModule.CloseExpand),
        ["stars for a piece"] = (static _ => LayerManager.AddScreen("Prefabs/Module/MainView/TabView/TabIntensifyContent/RisingStarContainer", -10)!.Get<RisingStarController>()!.piece = ForgedPiece.First(),
            static () => SceneObject.FindAny<RisingStarController>()!.Node.Destroy()),
        ["altar"] = (static test =>
        {
            ProxyGodAltarModule.Open();
            test.Step();
            test.Tap("godBgSprite");
            test.TapPet("墨尾狸");
            test.Tap("Auto");
        }, ProxyGodAltarModule.Close),
        ["mixing cave"] = (static test =>
        {
            ProxyPetMixModule.Open();
            test.Step();
            test.Tap("PositiveSpriteBg");
            test.TapPet("丹羽鹤");
            test.Tap("NegativeSpriteBg");
            test.TapPet("梅角羊");
        }, ProxyPetMixModule.Close),
        ["star that makes pets grow"] = (static _ => ProxyLingxiBeidouPetModule.Open(8, Named("梅角羊"), static (_, _, _, _, _) => { }), ProxyLingxiBeidouPetModule.Close),
        ["goods in a shop"] = (static _ => ProxyShopModule.OpenBuy(DataCache.getArrayByCls<ShopItem>()!.First(static goods => goods.item is not null)), ProxyShopModule.CloseBuyOrSell),
        ["silver"] = (static _ => ProxyShopModule.OpenBuySilver(1000), ProxyShopModule.CloseBuySilver),
    };

    public static TheoryData<string> Names => [.. Screens.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void A_price_follows_the_purse(string name)
    {
        var (open, close) = Screens[name];
        Have(0);
        open(this);
        var poor = Look();
        Have(1_000_000);
        var rich = Look();
        close();
        Step();
        open(this);
        // The first check proves that something on the screen depends on money at all; without it
        // a screen that never changes would pass. The second finds a label that stayed behind,
        // because a fresh screen would show it differently.
        Assert.NotEqual(poor, rich);
        Assert.Equal(Look(), rich);
    }

    void Have(int sum)
    {
        // Gold, silver and points get the same sum, so it doesn't matter which of them a price is
        // in.
        PlayerModel.Instance.UpDateWealth(new() { gold = sum, silver = sum, point = sum });
        Step();
    }

    string Look()
    {
        // Gives the screen a second to catch up before it is read.
        StepSeconds(1);
        // Starts from the parent of Layer, so labels in neighbouring layers count too.
        return string.Join('\n', Layer.Parent!.GetAllBelow<Label>().Where(static label => label.Node.ActiveInHierarchy).Select(static label => label.Text));
    }
}
