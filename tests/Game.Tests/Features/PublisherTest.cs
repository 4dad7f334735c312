using System.Text;
using System.Text.Json.Nodes;
using PracticeServer;
using PracticeServer.Modules;
using PracticeServer.Web;

namespace Game.Tests.Features;

/// <summary>A player whose client knows the channel's web files, as the practice server has them.</summary>
public abstract class PublisherTest : PetScreenTest
{
    protected PublisherTest()
    {
        PayInfoModel.instance.OnPayInfoGot(JsonPayInfoVOParser.DeserializeJson_PayInfoVO(WebFile("payconfig")));
        ShowLabels(WebFile("activitylabels"));
    }

    private protected Player Me => Server.Player(Collector.Account);

    protected static int Gold => PlayerModel.Instance.GetWealth().gold;

    /// <summary>Puts them on the channel's web, from where the client has them at once.</summary>
    protected void ShowLabels(JsonObject labels)
    {
        using var web = new WebServer(0);
        _ = web.Run(_ => Encoding.UTF8.GetBytes(labels.ToJsonString()));
        GameInfo.CHANNEL_ROOT = web.Address;
        ServiceProviderManager.ResetForRelogin();
        var isThere = false;
        ServiceProviderManager.RequestActivitylabels(_ => isThere = true);
        Await(() => isThere);
        GameInfo.CHANNEL_ROOT = "";
    }

    protected JsonObject WebFile(string name) => JsonNode.Parse(new WebFiles(Server, "http://localhost", 0).Get($"/test/{name}?t=1")!)!.AsObject();

    /// <summary>The one that the player sees.</summary>
    protected T Shown<T>() where T : Component => Layer.GetAllBelow<T>(withInactive: false)[^1];

    protected string Texts<T>(Func<T, string> text) where T : Component => string.Join(' ', Layer.GetAllBelow<T>(withInactive: false).Select(text));
}
