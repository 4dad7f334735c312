namespace Game.Net;

/// <summary>One game server of the list. The fields are named as in the list's JSON.</summary>
public sealed class ServerInfo
{
    public const int Open = 1, Maintenance = 2;

    public string? name;
    public int accessId; // the id of its service behind the gateway
    public int serviceId; // the world
    public int runState; // 0 smooth, 1 hot, else busy
    public int dboState = Open;
    public int recommend; // 1 new
    public string? host;
    public int port;
    public string? loginUrl;
    public string? payUrl;
    public string? node;
    public int limitVer;
    public int limitMaxVer;

    /// <summary>What the client remembers a server by.</summary>
    public string GetServerUID() => $"{host}|{accessId}|{serviceId}";
}

/// <summary>The game servers that players can choose from.</summary>
public sealed class ServerMessageList
{
    public string? gservice;
    public List<ServerInfo>? list;
}

/// <summary>A character that the account has on a server.</summary>
public sealed class ServerPlayerMessage
{
    public string? id;
    public string? nickname;
    public int grade;
    public int gender; // 1 male
    public int serviceId;
}

/// <summary>The account's characters on all servers.</summary>
public sealed class ServerPlayerMessageList
{
    public List<ServerPlayerMessage>? players;
}
