namespace Protocol.Gateway;

/// <summary>The packet types of the gateway that either side uses.</summary>
public static class InstructionDefine
{
    public const int SSL_OPEN_REQ = 1;
    public const int SSL_OPEN_RES = 2;
    public const int PING_ACK = 6;

    /// <summary>The version, asked and answered under one number.</summary>
    public const int VER = 16;

    public const int JOIN_REQ = 32;
    public const int JOIN_RES = 33;
    public const int LEAVE = 34;

    /// <summary>The gateway ends the session.</summary>
    public const int LEAVE_EVENT = 35;

    public const int KEEPALIVE = 36;
    public const int KEEPALIVE_ACK = 37;
    public const int STATE_EVENT = 39;
    public const int SERVICE_QUERY_REQ = 51;
    public const int SERVICE_QUERY_RES = 52;

    /// <summary>A message block to or from one service.</summary>
    public const int DIRECT_MESSAGE = 80;

    public const int GROUP_MESSAGE = 82;
    public const int GET_PROPERTY_RES = 113;
    public const int SET_PROPERTY_RES = 116;
}

/// <summary>How far a session with the gateway is.</summary>
public static class HaStage
{
    public const int DISCONNECT = -1;
    public const int CONNECTED = 0;
    public const int JOINED = 1;
    public const int LOGINED = 2;
}

/// <summary>An application service as the gateway describes it.</summary>
public sealed record ServiceInfo
{
    public Dictionary<string, string> properties { get; init; } = [];
    public string type { get; init; } = "";
    public string id { get; init; } = "";
    public string name { get; init; } = "";
    public uint version { get; init; }
    public uint leastVersion { get; init; }
    public uint highestVersion { get; init; }
    public uint access { get; init; }
    public uint query { get; init; }

    /// <summary>What the service says of itself; a server can be chosen by it.</summary>
    public string doc { get; init; } = "";
}
