using System.Reflection;

[assembly: AssemblyFileVersion(Game.Core.Version.sp_version)]
[assembly: AssemblyInformationalVersion(Game.Core.Version.sp_version)]

namespace Game.Core;

/// <summary>What this build is. The packaged settings may replace its channel, release flag and version code.</summary>
public sealed class Version
{
    int _clientMode;
    bool _isRelease;
    int _code = 18914;
    bool _sellsGold;
    string _origin = "";

    static Version Current => Lifetime.Get<Version>();

    /// <summary>The version that players see.</summary>
    public const string sp_version = "1.0.1";

    /// <summary>The channel that the build was made for; 0 is the test channel.</summary>
    public static int ClientMode { get => Current._clientMode; set => Current._clientMode = value; }

    /// <summary>The build belongs to a channel, which has to log its players in.</summary>
    public static bool HasChannel => ClientMode is not (AgencyPlatform.ClientMode_test or AgencyPlatform.ClientMode_gmtest);

    /// <summary>From where the channel's players have got the game; "" when its kit doesn't tell.</summary>
    public static string Origin { get => Current._origin; set => Current._origin = value; }

    /// <summary>Players get it: no shortcuts for developers.</summary>
    public static bool Release { get => Current._isRelease; set => Current._isRelease = value; }

    /// <summary>Screens offer to buy gold and what it pays for when a player has too little.</summary>
    public static bool IsInAppPurchase { get => Current._sellsGold; set => Current._sellsGold = value; }

    /// <summary>The version as servers and update checks compare it.</summary>
    public static int ver { get => Current._code; set => Current._code = value; }

    /// <summary>The code of the build's channel.</summary>
    public static string GetComeFrom() => AgencyPlatform.GetComeFrom(ClientMode);

    /// <summary>For the player, who may be asked for it.</summary>
    public static string GetShowVersion() => $"v{sp_version}_{GetComeFrom()}{(HasChannel && Origin != "" ? "_" + Origin : "")}";
}
