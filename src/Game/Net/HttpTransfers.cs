using System.Net;
using System.Net.Sockets;

namespace Game.Net;

/// <summary>Runs the transfers of the <see cref="HttpController"/>, any number side by side.</summary>
sealed class HttpTransfers : Component
{
    const int Attempts = 10;

    /// <summary>A display that fails must not cost the download.</summary>
    const string ProgressFailed = "下载进度回调异常，已忽略并继续处理资源数据";

    /// <summary>Real seconds between two attempts.</summary>
    const double Pause = 3;

    readonly HttpClient _client = new(new SocketsHttpHandler { Proxy = new DirectToOwnMachine(), ConnectCallback = Connect }) { Timeout = Timeout.InfiniteTimeSpan };

    public static bool IsWebAddress(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps);

    /// <param name="mayBeEmpty">An answer without a body is one too.</param>
    public void Get(string address, ConnectionType type, Action<byte[]> finish, Action<float>? progress, Action<Exception>? error, bool mayBeEmpty, HttpLimits limits) =>
        StartRoutine(GetSteps(address, type, finish, progress, error, mayBeEmpty, limits));

    /// <summary>Reads a file that is packaged with the program.</summary>
    public void Read(string path, Action<byte[]> finish, Action<float>? progress, Action<Exception>? error) =>
        StartRoutine(ReadSteps(path, finish, progress, error));

    public void Post(string address, byte[] content, string type, Action<byte[]> finish, Action<Exception>? error) =>
        StartRoutine(PostSteps(address, content, type, finish, error));

    protected override void OnDestroyed() => _client.Dispose();

    IEnumerator<Wait?> GetSteps(
        string address, ConnectionType type, Action<byte[]> finish, Action<float>? progress, Action<Exception>? error, bool mayBeEmpty, HttpLimits limits)
    {
        for (var tried = 1; ; tried++)
        {
            using var attempt = new HttpAttempt(_client, () => Request(HttpMethod.Get, address, type), limits);
            // However fast the answer is, whoever asks has gone on by then.
            do
            {
                Guard.Run(ProgressFailed, progress, attempt.Progress);
                yield return null;
            }
            while (attempt.GoesOn());
            var failure = attempt.Error ?? (attempt.Body.Length == 0 && !mayBeEmpty ? new HttpRequestException("The answer is empty") : null);
            if (failure is null)
            {
                Guard.Run(ProgressFailed, progress, 1);
                Deliver(address, attempt.Body, finish, error);
                yield break;
            }
            if (tried == Attempts || IsFinal(failure) || !IsWebAddress(address))
            {
                error?.Invoke(failure);
                yield break;
            }
            Log.Info($"Try again Link url : {WithoutQuery(address)} , time : {tried}");
            yield return Wait.RealSeconds(Pause);
        }
    }

    static IEnumerator<Wait?> ReadSteps(string path, Action<byte[]> finish, Action<float>? progress, Action<Exception>? error)
    {
        var head = path.IndexOf("GameResources/", StringComparison.Ordinal);
        var file = Folders.FindPackaged(head < 0 ? path : path[head..]);
        yield return Wait.EndOfFrame;
        if (file is null || Utility.GetFileBytes(file) is not { Length: > 0 } content)
        {
            error?.Invoke(new FileNotFoundException("SimpleWWW Get Asset Error : " + WithoutQuery(path)));
            yield break;
        }
        Guard.Run(ProgressFailed, progress, 1);
        Deliver(path, content, finish, error);
    }

    IEnumerator<Wait?> PostSteps(string address, byte[] content, string type, Action<byte[]> finish, Action<Exception>? error)
    {
        using var attempt = new HttpAttempt(_client, MakeRequest, HttpLimits.Answer);
        do
            yield return null;
        while (attempt.GoesOn());
        if (attempt.Error is { } failure)
            error?.Invoke(failure is HttpRequestException { StatusCode: not null } ? failure : new HttpRequestException("HTTP Error: 0 - " + failure.Message, failure));
        else
            Deliver(address, attempt.Body, finish, error);

        HttpRequestMessage MakeRequest()
        {
            var request = Request(HttpMethod.Post, address, ConnectionType.Continued_Connect);
            request.Headers.Add("X-Custom-Header", "close");
            request.Content = new ByteArrayContent(content) { Headers = { ContentType = new(type) } };
            return request;
        }
    }

    /// <summary>A server may recover, but a file that is not there does not appear within half a minute.</summary>
    static bool IsFinal(Exception failure) => failure is EndlessAnswerException or HttpRequestException { StatusCode: HttpStatusCode.NotFound or HttpStatusCode.Gone };

    /// <summary>Who can't take the answer has failed like one who got none, and must hear so: somebody waits for him.</summary>
    static void Deliver(string address, byte[] body, Action<byte[]> finish, Action<Exception>? error)
    {
        try
        {
            finish(body);
        }
        catch (Exception failure)
        {
            Log.Error("The answer can't be taken: " + WithoutQuery(address), failure);
            error?.Invoke(failure);
        }
    }

    static HttpRequestMessage Request(HttpMethod method, string address, ConnectionType type)
    {
        var request = new HttpRequestMessage(method, address);
        request.Headers.ConnectionClose = type == ConnectionType.Short_Connect;
        return request;
    }

    /// <summary>By IPv4 where there is a choice: on many machines IPv6 leads nowhere, and the other address would never get its turn.</summary>
    static async ValueTask<Stream> Connect(SocketsHttpConnectionContext context, CancellationToken cancel)
    {
        var addresses = await Dns.GetHostAddressesAsync(context.DnsEndPoint.Host, cancel);
        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        try
        {
            await socket.ConnectAsync([.. addresses.OrderBy(static address => address.AddressFamily == AddressFamily.InterNetworkV6)], context.DnsEndPoint.Port, cancel);
            return new NetworkStream(socket, ownsSocket: true);
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }

    /// <summary>What follows the address may be a secret.</summary>
    static string WithoutQuery(string address) => address.Split('?')[0];
}
