/*
 * Runs HttpController's downloads and uploads against a practice server that each test first tells
 * how to behave: which files it has, how many answers it cuts or leaves out, whether it is
 * overloaded. A test starts a transfer, then steps the game loop until a callback has written to
 * _log. It then compares that text with the requests the server has counted. Success and failure
 * write to the same list, so a wait ends whichever of them comes, and a wrong outcome shows up as
 * wrong text instead of a test that hangs.
 */
using System.Net;
using System.Net.Sockets;
using Game.Tests.Assets;

namespace Game.Tests.Net;

public class HttpTests : AssetTest
{
    /// <summary>
    /// xUnit makes a new instance for each test, so the list starts empty and Count &gt; 0 means
    /// that a callback of this very test has run.
    /// </summary>
    readonly List<string> _log = [];

    void Get(string address) => HttpController.Instance.DownLoad(
        address, body => _log.Add($"{body.Length} bytes"), null, error => _log.Add(error.Message), ConnectionType.Short_Connect);

    [Fact]
    public void A_download_is_tried_until_the_server_answers_in_full()
    {
        Server.Files["a"] = new byte[1_000_000];
        // Two answers are cut off, so the third request is the first that can succeed: three
        // requests and two "Try again" lines.
        Server.Cuts = 2;
        var shares = new List<float>();
        // The scheme in capitals must still count as a web address, and the token in the query
        // must not reach the log lines. The progress callback throws whenever it is called, which
        // must not stop the download.
        HttpController.Instance.DownLoad(Server.Root.Replace("http", "HTTP") + "a?token=secret", body => _log.Add($"{body.Length} bytes"), share =>
        {
            shares.Add(share);
            throw new InvalidOperationException("A display that fails");
        });
        StepUntil(() => _log.Count > 0);
        Assert.Equal(["1000000 bytes"], _log);
        Assert.Equal(3, Server.Requests.Count);
        Assert.Equal(2, Lines.Count(line => line.StartsWith("Try again Link url")));
        Assert.DoesNotContain(Lines, line => line.Contains("secret"));
        // The last share must be exactly 1, but the shares needn't grow, since a new attempt may
        // start again from a lower one.
        Assert.True(shares[^1] == 1 && shares.TrueForAll(share => share is >= 0 and <= 1));
        // Two pauses, and nobody has waited for a dead line to speak.
        Assert.InRange(GameLoop.Current.Clock.RealNow, 6, 60);
        TakeErrors();
    }

    [Fact]
    public void After_ten_attempts_the_caller_hears_why()
    {
        Server.Overload = "busy";
        Get(Server.Root + "busy");
        StepUntil(() => _log.Count > 0);
        Assert.Equal(["网络请求失败: HTTP Error: 503 - Service Unavailable"], _log);
        Assert.Equal(10, Server.Requests.Count);
        // Get asks for a short connection. The header is read from the tenth request, so repeated
        // attempts must carry it too.
        Assert.Contains("Connection: close", Server.LastRequest);
    }

    [Fact]
    public void A_file_that_does_not_exist_is_asked_for_once()
    {
        Get(Server.Root + "missing");
        StepUntil(() => _log.Count > 0);
        // Unlike the 503 above, a 404 is taken as final, with one request and no pause.
        Assert.Equal(["网络请求失败: HTTP Error: 404 - Not Found"], _log);
        Assert.Single(Server.Requests);
        Assert.DoesNotContain(Lines, static line => line.StartsWith("Try again"));
    }

    [Fact]
    public void A_server_on_this_machine_is_found_behind_a_proxy_that_is_not()
    {
        // The default proxy belongs to the whole process, so it is put back even if the test
        // fails. Else later tests would be sent to a proxy that doesn't answer.
        var usual = HttpClient.DefaultProxy;
        HttpClient.DefaultProxy = new WebProxy("http://127.0.0.1:9");
        try
        {
            Server.Files["a"] = [1];
            Get(Server.Root + "a");
            StepUntil(() => _log.Count > 0);
            Assert.Equal(["1 bytes"], _log);
        }
        finally
        {
            HttpClient.DefaultProxy = usual;
        }
    }

    /// <summary>On most machines "localhost" has an address of each kind.</summary>
    [Fact]
    public void A_server_that_has_addresses_of_both_kinds_is_asked_by_IPv4()
    {
        // The listener takes IPv6 and IPv4 on a free port, so both ways would succeed and only the
        // caller's address tells which was used.
        using var server = TcpListener.Create(0);
        server.Start();
        Get($"http://localhost:{((IPEndPoint)server.LocalEndpoint).Port}/a");
        StepUntil(server.Pending);
        using var caller = server.AcceptSocket();
        Assert.Equal(IPAddress.Loopback, ((IPEndPoint)caller.RemoteEndPoint!).Address.MapToIPv4());
    }

    [Fact]
    public void Who_can_t_take_the_answer_hears_that_there_is_none()
    {
        Server.Files["a"] = [1];
        // The exception of the success callback is passed on to the error callback, and is logged
        // once as well.
        HttpController.Instance.DownLoad(Server.Root + "a", _ => throw new InvalidOperationException("No use"), null, error => _log.Add(error.Message));
        StepUntil(() => _log.Count > 0);
        Assert.Equal(["网络请求失败: No use"], _log);
        Assert.Single(TakeErrors());
    }

    [Fact]
    public void A_silent_server_is_asked_again_after_half_a_minute()
    {
        Server.Files["a"] = [1];
        Server.Silences = 1;
        Get(Server.Root + "a");
        StepUntil(() => Server.Requests.Count == 1);
        // After 29 steps of one second nothing may have happened. The two seconds that follow make
        // 31 and lead to the second request.
        for (var i = 0; i < 29; i++)
            GameLoop.Current.Step(1);
        Assert.Empty(_log);
        GameLoop.Current.Step(2);
        StepUntil(() => _log.Count > 0);
        Assert.Equal(("1 bytes", 2), (_log[0], Server.Requests.Count));
    }

    [Theory]
    [InlineData(1 << 20)]
    [InlineData(1)]
    public void An_answer_without_end_is_given_up_for_good(int bytes)
    {
        Server.Endless = ("list", bytes);
        Get(Server.Root + "list");
        StepUntil(() => Server.Requests.Count == 1);
        for (var seconds = 0; _log.Count == 0 && seconds < 70; seconds++)
        {
            // The game clock runs a second per step, but the bytes come over a real socket, so
            // each step leaves the network some real time.
            Thread.Sleep(10);
            GameLoop.Current.Step(1);
        }
        // These further steps would show a second request if giving up were followed by another
        // attempt.
        Step(10);
        Assert.Equal(["网络请求失败: The answer is too long"], _log);
        Assert.Single(Server.Requests);
    }

    [Fact]
    public void What_is_no_web_address_is_a_packaged_file_or_an_error()
    {
        Folders.Packaged = Folder;
        Directory.CreateDirectory(Path.Combine(Folder, "GameResources"));
        File.WriteAllText(Path.Combine(Folder, "GameResources/a.txt"), "12345");
        File.WriteAllText(Path.Combine(Folder, "empty"), "");
        // The jar address leads to a.txt and its 5 bytes. A file without content, a path that
        // climbs out of the folder and an empty path end as errors.
        foreach (var path in (string[])["jar:file://x!/assets/GameResources/a.txt", "empty", "../a", ""])
            Get(path);
        HttpController.Instance.DownLoadAnyThread("empty", _ => Assert.Fail(), null, _ => _log.Add("no address"));
        HttpController.Instance.DownLoadAnyThread("http://", _ => Assert.Fail(), null, _ => _log.Add("no address"));
        StepUntil(() => _log.Count == 6);
        // The order in which the six end isn't fixed, so they are sorted by character code:
        // digits, capitals, then small letters.
        Assert.Equal(["5 bytes", "SimpleWWW Get Asset Error : ", "SimpleWWW Get Asset Error : ../a", "SimpleWWW Get Asset Error : empty", "no address", "no address"], _log.Order(StringComparer.Ordinal));
    }

    [Fact]
    public void Who_takes_pieces_gets_them_before_the_end()
    {
        Server.Files["a"] = new byte[3_000_000];
        HttpController.Instance.DownLoadFragments(Server.Root + "a", () => _log.Add("end"), (bytes, isLast) => _log.Add($"{bytes.Length} {isLast}"));
        HttpController.Instance.DownLoadFragments("nowhere", () => Assert.Fail(), (_, _) => Assert.Fail(), null, _ => _log.Add("no address"));
        StepUntil(() => _log.Count == 3);
        Assert.Equal(["3000000 True", "end", "no address"], _log.Order(StringComparer.Ordinal));
    }

    [Fact]
    public void Bytes_are_posted_once()
    {
        HttpController.Instance.UpLoad(Server.Root + "report", [65, 66], () => _log.Add("sent"));
        StepUntil(() => _log.Count > 0);
        // 65 and 66 are "AB", and the blank line before them ends the headers, so the body is
        // exactly these two bytes.
        Assert.EndsWith("\r\n\r\nAB", Server.LastRequest);
        Server.Dispose();
        // The first 15 characters end with the dash. What follows is left out of the comparison.
        HttpController.Instance.UpLoad(Server.Root + "report", [65], () => Assert.Fail(), error => _log.Add(error.Message[..15]));
        StepUntil(() => _log.Count > 1);
        // Without a web address the error callback runs within the call, so nothing is stepped
        // before the check.
        HttpController.Instance.UpLoad("nowhere", [65], () => Assert.Fail(), _ => _log.Add("no address"));
        Assert.Equal(["sent", "HTTP Error: 0 -", "no address"], _log);
    }
}
