using Protocol.Gateway;

namespace Game.Net;

/// <summary>How the client reaches the gateway and what both know of each other. It outlives every connection.</summary>
public sealed class HaConfiguration
{
    public const uint Version = 0x10000;

    /// <summary>The kind of service that runs the game.</summary>
    public const string ServiceType = "vid/uzuvedizuz/er";

    public const string ClientName = "aclient";
    public const string Loopback = "127.0.0.1";

    public static readonly IReadOnlyDictionary<string, string> ClientProperties = new Dictionary<string, string> { ["name"] = ClientName };

    public static HaConfiguration Instance => Lifetime.Get<HaConfiguration>();

    /// <summary>TCP, unless somebody puts links of another kind here.</summary>
    public ILinkMaker Links { get; set; } = new TcpLinkMaker();

    /// <summary>The machine's, so that the link is kept alive while a frame takes long.</summary>
    public TimeProvider Time { get; set; } = TimeProvider.System;

    public string Host { get; set; } = "";

    public int Port { get; set; } = 443;

    /// <summary>The client's address as the gateway has told it.</summary>
    public string LocalIp { get; set; } = "";

    public int LocalPort { get; set; }

    /// <summary>Given by the gateway, 0 before the first connection.</summary>
    public uint ClientId { get; set; }

    public uint GateId { get; set; }

    /// <summary>How long the gateway may take to answer each step until the session stands.</summary>
    public TimeSpan ConnectTimeout { get; set; } = TimeSpan.FromSeconds(5);

    public TimeSpan IdleInterval { get; set; } = TimeSpan.FromSeconds(20);

    /// <summary>What the client offers as its own part of the link's cipher; a deployment sets the one its gateway expects.</summary>
    public string EncryptKey { get; set; } = "7F3C9E1B5D0A8264";
}
