using System.Reflection;
using System.Text.RegularExpressions;
using Game.App;

namespace Game.Tests.App;

/// <summary>A way to a screen.</summary>
/// <param name="IsPlain">It needs to be told nothing.</param>
sealed record Opener(string Name, Type Facade, Action Open, bool IsPlain = false);

/// <summary>All screens, as the game's own code has them: a new one is in here by itself.</summary>
static partial class AllScreens
{
    /// <summary>What the game calls to open one.</summary>
    public static IEnumerable<Opener> Facades =>
        from facade in typeof(AppManager).Assembly.GetTypes()
        where facade.Name.StartsWith("Proxy", StringComparison.Ordinal)
        from method in facade.GetMethods(BindingFlags.Static | BindingFlags.Public)
        where method.Name.StartsWith("Open", StringComparison.OrdinalIgnoreCase)
        let arguments = method.GetParameters().Select(ArgumentFor).ToList()
        where !arguments.Contains(null)
        select new Opener($"{Ornament().Replace(facade.Name, "")} {method.Name[4..]}".Trim(), facade,
            () => method.Invoke(null, [.. arguments.Select(static argument => argument!())]), method.GetParameters().All(static parameter => parameter.IsOptional));

    /// <summary>The tabs of the main window, as the features have them.</summary>
    public static IEnumerable<Opener> Tabs =>
    [
        // The server says how the backpack is sorted.
        new(UITabViewController.Tab_Packet_All, typeof(ProxyMainModule), ProxyMainModule.OpenPacket, IsPlain: true),
        .. from feature in typeof(IMainTabs).Assembly.GetTypes()
           where feature.IsClass && feature.IsAssignableTo(typeof(IMainTabs))
           from tab in ((IMainTabs)Activator.CreateInstance(feature)!).Tabs
           where tab.Function != UITabViewController.FUN_PACKET && tab.Type != UITabViewController.Tab_Sys_Display
           select new Opener(tab.Type.Replace("Fun_Intensify_Pet_", "Forge ", StringComparison.Ordinal), typeof(ProxyMainModule), () => ProxyMainModule.OpenTab(tab.Function, tab.Type), IsPlain: true),
    ];

    /// <summary>With those that depend on a row, or on a click in another one.</summary>
    public static IEnumerable<Opener> Everywhere =>
    [
        .. Tabs, .. Facades,
        new("Tower", typeof(ProxyTowerModule), TowerModel.Instance.OnClickTowerBtn, IsPlain: true),
        new("Bosses", typeof(ProxySingleDailyMissionContent), static () => ProxySingleDailyMissionContent.OpenDailyContent(ProxySingleDailyMissionContent.type_bossList), IsPlain: true),
        .. from shop in DataCache.getArrayByCls<com.zevazozadu.qv.modules.player.data.Shop>()
           select new Opener("Shop " + shop.id, typeof(ProxyShopModule), () => ProxyShopModule.Open(shop.id, LayerManager.Layer_Module), IsPlain: true),
    ];

    /// <summary>Without those of developers.</summary>
    public static IEnumerable<Opener> OfPlayers =>
        Everywhere.Where(static opener => opener.Facade.Namespace != typeof(ProxyTestModule).Namespace && opener.Facade != typeof(ProxyBattleReady) && opener.Facade != typeof(ProxyHandBookModule));

    /// <summary>Those that are open, but for the main screen.</summary>
    public static IEnumerable<SceneObject> Open => LayerManager.getUILayer()!.Children.Where(static screen => screen.ActiveInHierarchy && SceneObject.FindAny<AppManager>()?.Node != screen);

    /// <summary>What the player can press there.</summary>
    public static List<Button> Buttons => [.. Open.SelectMany(static screen => screen.GetAllBelow<Button>(withInactive: false)).Where(static button => button.IsUsable)];

    /// <summary>Many deeds want to be confirmed.</summary>
    public static SceneObject? Confirmation => Buttons.FindLast(static button => button.Node.Name.ToUpperInvariant() is "OK" or "OKBTN")?.Node;

    /// <summary>Closes everything, and stops the hero whom a button has sent somewhere.</summary>
    public static void TakeAway()
    {
        WorldManager.Instance.GiveUpWay();
        WorldManager.Instance.StopHero();
        UIManager.Instance.CloseOtherModule();
        ModuleManager.Instance.ClearAllModules();
        WindowManager.ClostAllTheConfirmView();
    }

    /// <summary>Null when a screen wants something that can't be made up.</summary>
    static Func<object?>? ArgumentFor(ParameterInfo parameter) => parameter switch
    {
        { IsOptional: true } => () => parameter.DefaultValue,
        { Name: "depth" or "depath" } => static () => LayerManager.Layer_Module,
        { Name: "_type", Member.Name: nameof(ProxySingleDailyMissionContent.OpenMissionContent) } => static () => ProxySingleDailyMissionContent.type_accepted,
        { Name: "_type" } => static () => ProxySingleDailyMissionContent.type_active,
        { Name: "copyId" } => static () => 1010,
        { Name: "fighting" } => static () => new PetStrength(PetCageModel.Instance.getPets()[0]).Total,
        { Name: "shopId" } => static () => Known.Shop.Guild,
        { ParameterType: var type } when type == typeof(int) => static () => 1,
        { ParameterType: var type } when type == typeof(string) => static () => "",
        { ParameterType: var type } when type == typeof(Action) => static () => static () => { }
        ,
        { ParameterType: var type } when type == typeof(PetDto) => static () => PetCageModel.Instance.getPets()[0],
        { ParameterType: var type } when type == typeof(TowerDto) => static () => new TowerDto { towerId = 1, difficultyType = 1, historyTop = [1, 1], tower = DataCache.getDtoByCls<Tower>(1) },
        _ => null,
    };

    [GeneratedRegex("^Proxy|Mod(ule|uel)|Moudle")]
    private static partial Regex Ornament();
}
