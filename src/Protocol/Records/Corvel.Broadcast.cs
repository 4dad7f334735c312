namespace cn.corvel.broadcast;

/// <summary>A line of chat.</summary>
[Message(101)]
public partial class ChannelMessage
{
    [Field(1)] public string message;
    [Field(2)] public int channelType;
}

/// <summary>The server turned a request down, or the connection did on its behalf.</summary>
[Message(102)]
public partial class ErrorResponse : GeneralResponse
{
    /// <summary>The player waits for a rival already, and goes on waiting.</summary>
    public const int SignedUpAlready = 19;

    public const int ListenerIsAway = 120;
    public const int PetIsGone = 1011;

    /// <summary>The client leaves a battle of which it hears this.</summary>
    public const int BattleIsOver = 1063;

    /// <inheritdoc cref="BattleIsOver"/>
    public const int BattleIsGone = 1064;

    /// <summary>The request to join a guild was answered by somebody else, or its player is in another guild.</summary>
    public const int RequestIsGone = 1113;

    [Field(2)] public int errorCode;
    [Field(3)] public int serialCode;
    [Field(4)] public string message; // for the player's eyes
}

/// <summary>Everything that the client asks of a server.</summary>
[Message(103)]
public partial class GeneralRequest
{
    [Field(1)] public int serial; // 0 when nobody waits for the reply
    [Field(2)] public int sid;
    [Field(3)] public string action; // "/module/method"
    [Field(4)] public List<object> xparams; // texts, ints, bools and floats
}

/// <summary>What every reply begins with.</summary>
[Message(104)]
public partial class GeneralResponse
{
    [Field(1)] public int serial; // that of the request answered; below 1 nobody asked, and it is a push
}

/// <summary>Done, and nothing more to say.</summary>
[Message(105)]
public partial class SuccessResponse : GeneralResponse;
