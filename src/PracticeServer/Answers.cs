namespace PracticeServer;

/// <summary>What a test has the server do with a request in place of its module.</summary>
public delegate void Answer(Client client, GeneralRequest request);

/// <summary>The answers that tests want most.</summary>
public static class Answers
{
    /// <summary>None at all.</summary>
    public static Answer Silence { get; } = (_, _) => { };

    /// <summary>A packet that breaks off in the middle; whatever comes next is taken for its rest.</summary>
    public static Answer HalfAPacket { get; } = (client, request) => client.ReplyHalf(request, new SuccessResponse());

    /// <summary>The link ends.</summary>
    public static Answer CutLink { get; } = (client, _) => client.Cut();

    public static Answer Error(string message, int code = 1) =>
        Reply(() => new ErrorResponse { errorCode = code, message = message });

    public static Answer Reply(Func<GeneralResponse> reply) => (client, request) => client.Reply(request, reply());
}
