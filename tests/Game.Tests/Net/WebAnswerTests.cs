/*
 * Gives one and the same answer to every kind of web request and checks that each callback comes
 * exactly once, even if the answer is broken. The requests stand in a table, so a new kind needs
 * only an entry there. Each test points the client at the test server, asks, and steps frames
 * until the answers are in.
 */
using System.Text;
using Game.Tests.Assets;

namespace Game.Tests.Net;

/// <summary>Whatever a web server answers, whoever has asked is called back, and once.</summary>
public class WebAnswerTests : AssetTest
{
    /// <summary>
    /// Reduces each request to a callback with one value. The name tells in a failure which of them
    /// answered wrongly; the second value of token and order requests is not looked at.
    /// </summary>
    static readonly (string Name, Action<Action<object?>> Ask)[] Requests =
    [
        ("servers", static done => ServiceProviderManager.RequestServerList(done)),
        ("characters", static done => ServiceProviderManager.RequestPlayerMessage(done)),
        ("announcements", static done => ServiceProviderManager.RequestAnnouncements(done)),
        ("groups", static done => ServiceProviderManager.RequestSocial(done)),
        ("picture", static done => ServiceProviderManager.RequestGameLoadingPic(done)),
        ("activities", static done => ServiceProviderManager.RequestActivitylabels(done)),
        ("prices", static done => ServiceProviderManager.RequestPayconfig(done)),
        ("promotions", static done => ServiceProviderManager.RequestActivityTipsMessageList(done)),
        ("notices", static done => ServiceProviderManager.RequestNotices(done)),
        ("token", static done => ServerManager.Instance.RequestToken((token, _) => done(token))),
        ("master's token", static done => ServerManager.Instance.RequestGmToken((token, _) => done(token), "master", "digest")),
        ("order", static done => ServerManager.Instance.RequestOrderId((order, _) => done(order))),
    ];

    /// <summary>
    /// The first five answers can't be read as a whole: repeated keys, half a surrogate pair in a
    /// value or a key, a text cut short, and no JSON. Each request has to give null for them. The
    /// last two are sound JSON with numbers too large or values of the wrong kind; there isNone is
    /// false, as some requests may still make something of them, and only the number of calls
    /// counts.
    /// </summary>
    [Theory]
    [InlineData("""{"list":[],"list":[],"token":"a","token":"b","files":[],"files":[],"orderId":"1","orderId":"2"}""")]
    [InlineData("""{"list":[{"name":"\ud800","body":"\ud800"}],"token":"\ud800","msg":"\ud800","files":["\ud800"],"orderId":"\ud800"}""")]
    [InlineData("""{"\ud800":1}""")]
    [InlineData("""{"list":""")]
    [InlineData("<html>")]
    [InlineData("""{"list":[{"id":1e999,"port":1e999,"order":-1}],"players":[{"grade":1e999}],"body":1e999,"files":[1e999],"channelQQGroups":1e999}""", false)]
    [InlineData("""{"list":[[],{},"a",{"id":[],"port":{},"name":7}],"players":[[],{"id":{}}],"body":[{}],"files":{},"token":{},"msg":[],"orderId":7}""", false)]
    public void Who_asks_is_answered_once_and_by_nothing_that_can_t_be_read(string answer, bool isNone = true)
    {
        Server.Rest = Encoding.UTF8.GetBytes(answer);
        // These addresses are static and would reach other tests, so they are emptied again at the
        // end, even after a failure.
        var root = Server.Root.TrimEnd('/');
        (GameInfo.CHANNEL_ROOT, GameInfo.SERVICE_ROOT) = (root, root);
        try
        {
            ServerManager.Instance.SetServerInfo(new ServerInfo { loginUrl = root + "/login", payUrl = root });
            ServerManager.Instance.SetLoginInfo("", "5");
            PlayerModel.Instance.UpdateDto(new QVPlayerDto { id = "" });
            List<string> answered = [];
            // A value where none is allowed is added to the name, so that the comparison below
            // fails and shows it.
            foreach (var (name, ask) in Requests)
                ask(got => answered.Add(got is null || !isNone ? name : $"{name}: {got}"));
            StepUntil(() => answered.Count >= Requests.Length);
            // Time for a callback that comes twice; it would make the list longer than the
            // requests.
            Step(30);
            // Answers may come in any order, hence both sides are sorted.
            Assert.Equal(Requests.Select(static request => request.Name).Order(), answered.Order());
            Assert.False(RequestLoadingTip.Current.IsShown);
        }
        finally
        {
            (GameInfo.CHANNEL_ROOT, GameInfo.SERVICE_ROOT) = ("", "");
        }
    }

    [Fact]
    public void A_login_server_that_says_nothing_refuses_at_once()
    {
        Server.Rest = [];
        ServerManager.Instance.SetServerInfo(new ServerInfo { loginUrl = Server.Root + "login" });
        (string?, string?)? answer = null;
        ServerManager.Instance.RequestGmToken((token, reason) => answer = (token, reason), "master", "digest");
        StepUntil(() => answer is not null);
        // An empty answer gives no token and an empty reason, not null.
        Assert.Equal((null, ""), answer);
        // One request in all, so the refusal is not tried again.
        Assert.Single(Server.Requests);
    }
}
