using System.Globalization;
using System.Text;
using System.Text.Json.Nodes;
using Game.Net;

namespace Game.Platform;

/// <summary>Asks the pay service for the text with which some kits pay for an order. It is there for them: the client itself needs none.</summary>
public static class AliAppPayHttpPost
{
    /// <param name="amount">In yuan; what is less than one is not charged.</param>
    /// <param name="callback">Gets the answer as it is, or null when there is none.</param>
    public static void SendTest(float amount, Action<string?> callback)
    {
        var servers = ServerManager.Instance;
        var server = servers.GetServerInfo();
        var order = new JsonObject
        {
            ["subject"] = $"{servers.GetUid()}_{server?.serviceId}_{server?.name}_{ServiceProviderManager.GetOrigin()}_1",
            ["totalAmount"] = ((int)amount).ToString(CultureInfo.InvariantCulture),
        };
        HttpController.Instance.PostJson(GameInfo.PAY_ROOT + "/common/aliAppPay", Encoding.UTF8.GetBytes(order.ToJsonString()),
            answer => callback(Encoding.UTF8.GetString(answer)),
            error =>
            {
                Log.Warning("aliAppPay: " + error.Message);
                callback(null);
            });
    }
}
