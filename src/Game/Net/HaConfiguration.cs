namespace Game.Net;

/// <summary>How the client reaches the gateway and what both know of each other. It outlives every connection.</summary>
public sealed class HaConfiguration
{
    public const uint Version = 0x10000;
    public const string ClientName = "aclient";
    public const string Loopback = "127.0.0.1";

    public static readonly IReadOnlyDictionary<string, string> ClientProperties = new Dictionary<string, string> { ["name"] = ClientName };

    public string Host { get; set; } = "";

    public int Port { get; set; } = 443;

    /// <summary>The client's address as the gateway has told it.</summary>
    public string LocalIp { get; set; } = "";

    public int LocalPort { get; set; }

    /// <summary>Given by the gateway, 0 before the first connection.</summary>
    public uint ClientId { get; set; }

    public uint GateId { get; set; }

    public TimeSpan ConnectTimeout { get; set; } = TimeSpan.FromSeconds(5);

    public TimeSpan IdleInterval { get; set; } = TimeSpan.FromSeconds(20);

    /// <summary>What the client offers as its own part of the link's cipher; a deployment sets the one its gateway expects.</summary>
    public string EncryptKey { get; set; } = "7F3C9E1B5D0A8264";
}
