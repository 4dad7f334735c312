namespace Game.Net;

/// <summary>How a request treats its connection.</summary>
public enum ConnectionType
{
    Continued_Connect,

    /// <summary>Asks the server to close it after the answer.</summary>
    Short_Connect,
}

/// <summary>
/// Fetches and posts web resources. Every transfer ends in exactly one of its callbacks, on the game's thread; a failing
/// download is tried ten times, unless the server says that there is no such file.
/// </summary>
public sealed class HttpController
{
    HttpTransfers? _transfers;

    public static HttpController Instance => Lifetime.Get<HttpController>();

    HttpTransfers Transfers => _transfers.IsAlive()
        ? _transfers
        : _transfers = new SceneObject("SimpleWWW") { SurvivesSceneLoads = true }.Add<HttpTransfers>();

    /// <summary>Gets a web address, or a packaged file when it is none.</summary>
    /// <param name="progressCallBack">From 0 to 1.</param>
    /// <param name="isPackage">It may be large, and take as long as the line needs. Anything else is given up after a minute.</param>
    public void DownLoad(string uri, Action<byte[]> downLoadFinishCallBack, Action<float>? progressCallBack = null,
        Action<Exception>? errorCallBack = null, ConnectionType type = ConnectionType.Continued_Connect, bool isPackage = false)
    {
        if (HttpTransfers.IsWebAddress(uri))
            Transfers.Get(uri, type, downLoadFinishCallBack, progressCallBack,
                error => errorCallBack?.Invoke(new HttpRequestException("网络请求失败: " + error.Message, error)), mayBeEmpty: false,
                isPackage ? HttpLimits.Package : HttpLimits.Answer);
        else
            Transfers.Read(uri, downLoadFinishCallBack, progressCallBack, errorCallBack);
    }

    /// <summary>Gets web addresses only; anything else is an error.</summary>
    public void DownLoadAnyThread(string uri, Action<byte[]> downLoadFinishCallBack, Action<float>? progressCallBack = null,
        Action<Exception>? errorCallBack = null, ConnectionType type = ConnectionType.Continued_Connect) =>
        Transfers.Get(uri, type, downLoadFinishCallBack, progressCallBack, errorCallBack, mayBeEmpty: true, HttpLimits.Answer);

    /// <summary>Gets a web address for a caller who takes its bytes in pieces.</summary>
    /// <param name="dataReciveCallBack">Gets the bytes, and whether they are the last. So far they come in one piece.</param>
    /// <inheritdoc cref="DownLoad"/>
    public void DownLoadFragments(string uri, Action? downLoadFinishCallBack, Action<byte[], bool> dataReciveCallBack,
        Action<float>? progressCallBack = null, Action<Exception>? errorCallBack = null, ConnectionType type = ConnectionType.Continued_Connect) =>
        Transfers.Get(uri, type, body =>
        {
            dataReciveCallBack(body, true);
            downLoadFinishCallBack?.Invoke();
        }, progressCallBack, errorCallBack, mayBeEmpty: true, HttpLimits.Package);

    /// <summary>Posts bytes, once.</summary>
    public void UpLoad(string url, byte[] dataString, Action? uploadFinishCallBack = null, Action<Exception>? errorCallBack = null)
    {
        if (HttpTransfers.IsWebAddress(url))
        {
            Transfers.Post(url, dataString, "application/octet-stream", _ => uploadFinishCallBack?.Invoke(), errorCallBack);
            return;
        }
        var error = new ArgumentException("No web address to post to: " + url);
        ErrorManager.Debug_Exception(error);
        errorCallBack?.Invoke(error);
    }

    /// <summary>Posts a JSON text to a web address, once.</summary>
    /// <param name="finish">Gets the answer's body.</param>
    public void PostJson(string url, byte[] json, Action<byte[]> finish, Action<Exception> error) =>
        Transfers.Post(url, json, "application/json", finish, error);
}
