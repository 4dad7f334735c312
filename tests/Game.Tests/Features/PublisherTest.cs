using System.Text.Json.Nodes;
using Game.App;
using Game.Features.OperatingActivities;
using Game.Features.Recharge;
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
        ShowLabels(JsonActivityLogicTypeVOListParser.DeserializeJson_ActivityLogicTypeVOList(WebFile("activitylabels")));
    }

    private protected Player Me => Server.Player(Collector.Account);

    protected static int Gold => PlayerModel.Instance.GetWealth().gold;

    protected static void ShowLabels(ActivityLogicTypeVOList labels) => Surroundings.Current.RequestActivitylabels = answer => answer(labels);

    protected JsonObject WebFile(string name) => JsonNode.Parse(new WebFiles(Server, "http://localhost", 0).Get($"/test/{name}?t=1")!)!.AsObject();

    /// <summary>The one that the player sees.</summary>
    protected T Shown<T>() where T : Component => Layer.GetAllBelow<T>(withInactive: false)[^1];

    protected string Texts<T>(Func<T, string> text) where T : Component => string.Join(' ', Layer.GetAllBelow<T>(withInactive: false).Select(text));
}
