namespace Game.Core;

/// <summary>The publishing channels that a build can be made for. A build carries the number of its own.</summary>
public static class AgencyPlatform
{
    /// <summary>For developers: the name that is typed in is the login token.</summary>
    public const int ClientMode_test = 0;

    /// <summary>For game masters, who log in with a name and a password.</summary>
    public const int ClientMode_gmtest = 10;

    const string NullComeFrom = "NULL";

    static readonly string[] Codes =
    [
        "test", "9game", "xiaomi", "zevazozadu", "360", "91", "duoku", "downjoy", "appchina", "wandoujia",
        "gmtest", "appstore", "yayawan", "pipaw", "baoruan", "10086", "shoumeng", "anzhi", "zhidian3g", "shoumeng360",
        "gfan", "jb2324", "mumayi", "samsung", "uucun", "huawei", "oppo", "360other", "googleplay", "official",
        "ios", "zhidianwandoujia", "openqq", "steam",
    ];

    /// <summary>The channel's code, which web addresses and login requests carry.</summary>
    public static string GetComeFrom(int index) => index >= 0 && index < Codes.Length ? Codes[index] : NullComeFrom;
}
