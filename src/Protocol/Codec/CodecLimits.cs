namespace com.zevazozadu.qv.proto;

/// <summary>
/// What the bytes of one record may make of themselves: two bytes are enough to ask for another message, and typed values
/// nest as deep as the sender likes. Counted for a thread, since a typed value is read by a reader of its own.
/// </summary>
static class CodecLimits
{
    public const int MaxDepth = 64;
    const int MaxMessages = 1_000_000;

    [ThreadStatic] static int _messagesLeft;
    [ThreadStatic] static int _depth;

    /// <summary>The messages that may still be made; a record of its own starts anew.</summary>
    public static ref int Messages
    {
        get
        {
            if (_depth == 0)
                _messagesLeft = MaxMessages;
            return ref _messagesLeft;
        }
    }

    /// <summary>Enters a typed value; dispose of the result when it is done.</summary>
    public static Level Enter() =>
        _depth < MaxDepth ? new Level(++_depth) : throw new InvalidDataException("Typed values nest too deep.");

    public readonly ref struct Level(int entered)
    {
        public void Dispose() => _depth = entered - 1;
    }
}
