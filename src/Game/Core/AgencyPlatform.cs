namespace Game.Core;

/// <summary>The publishing channels that a build can be made for. A build carries the number of its own.</summary>
public static class AgencyPlatform
{
    /// <summary>For developers: the name that is typed in is the login token.</summary>
    public const int ClientMode_test = 0;

    /// <summary>For game masters, who log in with a name and a password.</summary>
    public const int ClientMode_gmtest = 10;

    const string NullComeFrom = "NULL";

    /// <summary>Names are as a channel writes itself.</summary>
    static readonly (string Code, string Name, string Suffix)[] Channels =
    [
        ("test", "test", "dev"),
        ("9game", "UC", "uc"),
        ("xiaomi", "小米", "mi"),
        ("zevazozadu", "zevazozadu", "ondrix"),
        ("360", "360", "qh360"),
        ("91", "91", "nd91"),
        ("duoku", "百度多酷", "duoku"),
        ("downjoy", "当乐", "downjoy"),
        ("appchina", "应用汇", "appchina"),
        ("wandoujia", "豌豆荚", "wandoujia"),
        ("gmtest", "GM", "gmtest"),
        ("appstore", NullComeFrom, "appstore"),
        ("yayawan", "丫丫玩", "yayawan"),
        ("pipaw", "琵琶网", "pipaw"),
        ("baoruan", "宝软", "baoruan"),
        ("10086", "移动MM", "mm10086"),
        ("shoumeng", "手盟", "shoumeng"),
        ("anzhi", "安智", "anzhi"),
        ("zhidian3g", "指点", "zhidian3g"),
        ("shoumeng360", "手盟360", "shoumeng360"),
        ("gfan", "机锋", "gfan"),
        ("jb2324", "久邦2324", "jb2324"),
        ("mumayi", "木蚂蚁", "mumayi"),
        ("samsung", "三星", "samsung"),
        ("uucun", "悠悠村", "uucun"),
        ("huawei", "华为", "huawei"),
        ("oppo", "Oppo", "oppo"),
        ("360other", "360other", "360other"),
        ("googleplay", "Google Play", "googleplay"),
        ("official", "official", "official"),
        ("ios", "iOS", "ios"),
        ("zhidianwandoujia", "zhidianwandoujia", "zhidianwandoujia"),
        ("openqq", "腾讯开放平台", "openqq"),
        ("steam", "Steam", "steam"),
    ];

    /// <summary>The channel's code, which web addresses and login requests carry.</summary>
    public static string GetComeFrom(int index) => At(index).Code;

    /// <summary>The channel of a code, or the test channel. Nothing in this client asks for it.</summary>
    public static int GetComeFromIndex(string comeFrom) => Math.Max(0, Array.FindIndex(Channels, channel => channel.Code == comeFrom));

    /// <summary>What the folder of the channel's build is called. Nothing in this client makes one.</summary>
    public static string GetBuildDir(int index) => At(index).Name;

    /// <summary>What the name of the channel's build ends with. Nothing in this client makes one.</summary>
    public static string GetBuildSuffix(int index) => At(index).Suffix;

    static (string Code, string Name, string Suffix) At(int index) =>
        Channels.ElementAtOrDefault(index) is { Code: not null } channel ? channel : (NullComeFrom, NullComeFrom, NullComeFrom);
}
