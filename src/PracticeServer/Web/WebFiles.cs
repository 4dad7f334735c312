using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Web;
using PracticeServer.Gateway;

namespace PracticeServer.Web;

/// <summary>What a channel's web service answers: the server list, login tokens, and the files that lie beside the program.</summary>
public sealed class WebFiles(GameServer server, string address, int gatewayPort)
{
    /// <summary>The world that the players live in.</summary>
    public const int ServiceId = 1;

    static readonly JsonSerializerOptions Plain = new() { Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
    static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "web");

    /// <summary>The body for a path with its query; null when there is no such file.</summary>
    public byte[]? Get(string target)
    {
        if (!Uri.TryCreate(new Uri(address), target, out var uri))
            return null;
        var query = HttpUtility.ParseQueryString(uri.Query);
        string Value(string key) => query[key] ?? "";
        return uri.Segments[^1] switch
        {
            "gameservers" => Json(Servers()),
            "login" => Json(Token(Value("sid") is { Length: > 0 } session ? session : Value("name"), Value("uid"))),
            "players.json" => Json(Characters(Value("uid"))),
            "id" => Json(new() { ["orderId"] = Guid.NewGuid().ToString("N") }),
            var name => Read(name + ".json") ?? Read(name),
        };
    }

    /// <summary>Prepares a payment. Nobody can pay with what comes back.</summary>
    /// <returns>Null for any other path, and for an order that is none.</returns>
    public static byte[]? Order(string path, byte[] body)
    {
        if (path != "/common/aliAppPay")
            return null;
        try
        {
            var order = JsonNode.Parse(body) as JsonObject;
            return order?["subject"] is JsonValue subject && order["totalAmount"] is JsonValue amount
                ? Encoding.UTF8.GetBytes($"subject={Uri.EscapeDataString(subject.ToString())}&total_amount={amount}")
                : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>The gold that comes with the packages for sale, by the gold that they hold. A package is "price:gold:…:gift:…".</summary>
    public static Dictionary<int, int> Gifts() => JsonNode.Parse(Read("payconfig.json")!)!["body"]!.GetValue<string>().Split(',')
        .Select(static package => package.Split(':')).ToDictionary(static package => Number(package[1]), static package => Number(package[5]));

    static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    JsonObject Servers() => new()
    {
        ["gservice"] = "practice",
        ["list"] = new JsonArray(new JsonObject
        {
            ["name"] = "青溪村",
            ["accessId"] = (int)GatewaySession.ServiceId,
            ["serviceId"] = ServiceId,
            ["recommend"] = 1,
            ["host"] = "127.0.0.1",
            ["port"] = gatewayPort,
            ["loginUrl"] = address + "/login",
            ["payUrl"] = address + "/pay",
            ["limitMaxVer"] = int.MaxValue,
        }),
    };

    /// <summary>The channel's session is the token: here everybody is who he says he is.</summary>
    /// <param name="account">The player's with the channel; "" without one.</param>
    JsonObject Token(string session, string account)
    {
        if (!GameServer.IsAccount(session))
            return new() { ["msg"] = "请先登录渠道账号" };
        var player = server.Player(session);
        if (account != "")
            server.Do(() => player.Part(static () => new Account()).Id = account);
        return new() { ["token"] = session, ["uid"] = NumberOf(player) };
    }

    /// <param name="uid">The server's own number of the player, which his client learns with the token, or his account with the channel.</param>
    JsonObject Characters(string uid)
    {
        var characters = new JsonArray();
        server.Do(() =>
        {
            foreach (var player in server.Players.Where(player => NumberOf(player) == uid || player.Known<Account>()?.Id == uid))
                if (player.Record is { type: not 0 } record)
                    characters.Add(new JsonObject
                    {
                        ["id"] = record.id,
                        ["nickname"] = record.nickname,
                        ["grade"] = record.grade,
                        ["gender"] = record.gender,
                        ["serviceId"] = record.serviceId,
                    });
        });
        return new() { ["players"] = characters };
    }

    static string NumberOf(Player player) => player.Record.uid.ToString(CultureInfo.InvariantCulture);

    static byte[]? Read(string name) => File.Exists(Path.Combine(Folder, name)) ? File.ReadAllBytes(Path.Combine(Folder, name)) : null;

    static byte[] Json(JsonObject body) => JsonSerializer.SerializeToUtf8Bytes(body, Plain);

    /// <summary>A player's account with his channel, by which his client knows him until it has a token.</summary>
    sealed class Account
    {
        public string Id = "";
    }
}
