namespace com.zevazozadu.qv.services;

/// <summary>
/// A request. It names a record only where its caller can do nothing without it: any other reply is a failure then. All
/// others take <see cref="GeneralResponse"/>: what is done is done, whatever record says so, and the caller looks at what has come.
/// </summary>
/// <param name="deed">What becomes of it when it is sent twice or its answer gets lost, as its declaration says.</param>
/// <param name="movesHero">It is declared so.</param>
public readonly struct Request<TReply>(GeneralRequest request, DeedKind deed = DeedKind.None, bool movesHero = false) where TReply : GeneralResponse
{
    // Only a GeneralRequest itself can travel.
    public static implicit operator GeneralRequest(Request<TReply> request) => request._request;

    readonly GeneralRequest _request = request;

    public DeedKind Deed { get; } = deed;

    /// <summary>The hero may be elsewhere afterwards, or on another mount, and only the answer tells.</summary>
    public bool MovesHero { get; } = movesHero || typeof(TReply) == typeof(SceneDto);
}
