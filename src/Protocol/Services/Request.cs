namespace com.zevazozadu.qv.services;

/// <summary>
/// A request that knows what answers it when all goes well. Where that differs from time to time or tells nothing,
/// <typeparamref name="TReply"/> is <see cref="GeneralResponse"/>.
/// </summary>
public readonly struct Request<TReply>(GeneralRequest request) where TReply : GeneralResponse
{
    // Only a GeneralRequest itself can travel.
    public static implicit operator GeneralRequest(Request<TReply> request) => request._request;

    readonly GeneralRequest _request = request;
}
