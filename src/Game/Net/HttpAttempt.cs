namespace Game.Net;

/// <summary>What an answer may take at most: bytes, and real seconds in which it could come.</summary>
readonly record struct HttpLimits(int Bytes, double Seconds)
{
    /// <summary>For lists, notices and pictures.</summary>
    public static HttpLimits Answer => new(8 << 20, 60);

    /// <summary>More than any package, and less than would hurt the machine. Over a slow line it takes its time.</summary>
    public static HttpLimits Package => new(512 << 20, double.PositiveInfinity);
}

/// <summary>The answer is more than anybody would send who means it. Another one would be no better.</summary>
sealed class EndlessAnswerException() : HttpRequestException("The answer is too long");

/// <summary>One request on its way. It works beside the game, which looks at it in each frame.</summary>
sealed class HttpAttempt : IDisposable
{
    /// <summary>Such seconds for which the server may be silent.</summary>
    const double Silence = 30;

    readonly CancellationTokenSource _cancel = new();
    readonly Task<byte[]> _answer;
    readonly HttpLimits _limits;
    readonly double _start = GameLoop.Current.Clock.AwakeNow;
    double _lastSign = GameLoop.Current.Clock.AwakeNow;
    long _seen;
    long _length;
    long _received;
    bool _isEndless;

    public HttpAttempt(HttpClient client, Func<HttpRequestMessage> request, HttpLimits limits)
    {
        _limits = limits;
        _answer = Task.Run(() => Send(client, request));
    }

    /// <summary>From 0 to 1; it stays 0 when the server does not tell the length.</summary>
    public float Progress => _length > 0 ? (float)_seen / _length : 0;

    /// <summary>Looks at the request; false when it has ended.</summary>
    public bool GoesOn()
    {
        var now = GameLoop.Current.Clock.AwakeNow;
        var received = Interlocked.Read(ref _received);
        if (received != _seen)
            (_seen, _lastSign) = (received, now);
        _isEndless = now - _start > _limits.Seconds;
        if (_isEndless || now - _lastSign > Silence)
            _cancel.Cancel();
        return !_answer.IsCompleted;
    }

    /// <summary>Why it failed; null when it went well.</summary>
    public Exception? Error => _answer.IsCanceled ? _isEndless ? new EndlessAnswerException() : new TimeoutException("Request timeout") : _answer.Exception?.InnerException;

    /// <summary>The answer's body, once it has arrived without an error.</summary>
    public byte[] Body => _answer.Result;

    public void Dispose() => _cancel.Cancel();

    async Task<byte[]> Send(HttpClient client, Func<HttpRequestMessage> makeRequest)
    {
        using var request = makeRequest();
        using var answer = await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, _cancel.Token);
        if (!answer.IsSuccessStatusCode)
            throw new HttpRequestException($"HTTP Error: {(int)answer.StatusCode} - {answer.ReasonPhrase}", null, answer.StatusCode);
        _length = answer.Content.Headers.ContentLength ?? 0;
        await using var stream = await answer.Content.ReadAsStreamAsync(_cancel.Token);
        // The length is only what the server says: memory is taken as the bytes arrive.
        using var body = new MemoryStream();
        var chunk = new byte[81920];
        for (int count; (count = await stream.ReadAsync(chunk, _cancel.Token)) > 0; Interlocked.Add(ref _received, count))
            if (body.Length + count <= _limits.Bytes)
                body.Write(chunk, 0, count);
            else
                throw new EndlessAnswerException();
        return body.ToArray();
    }
}
