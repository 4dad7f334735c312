/*
 * Checks how the JSON of maps becomes records and goes back to text. The first and last tests put
 * bytes into Files under the path that MapLoader reads, while the two between them call MapJson
 * and JsonModelCheckDataParser on JSON nodes directly. Together they draw the line between a value
 * that is quietly replaced or dropped and one that makes the whole read fail.
 */
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Game.Tests.World;

public class MapFileTests : GameTest
{
    [Fact]
    public void What_a_file_leaves_out_or_gets_wrong_has_its_usual_value()
    {
        // An element of the wrong kind in a list is dropped: the 3 among storys, and the 3 and the
        // null among hideEffects. The 5 for lookAtPosition costs only that value, so its camera
        // stays, with a zero vector.
        Files["ConfigFiles/MapData/7_data.json.txt"] = """
            { "id": 7, "storys": [3, { "radius": 3 }], "cameras": [{ "tiltAngle": 60, "lookAtPosition": 5 }],
              "renderSettingInfos": [{ "fog": true, "fogColor": { "r": 1, "g": 1, "b": 1 }, "hideEffects": ["rain", 3, null, "mist"] }] }
            """u8.ToArray();
        Files["ConfigFiles/MapData/7_info.json.txt"] = """{ "npc": [{ "id": 5, "defaultAnim": 4, "findPathPoints": [{ "x": 2.5 }] }], "rotationY": 1 }"""u8.ToArray();
        var data = MapLoader.Instance.loadData("7")!;
        Assert.Equal(3, Assert.Single(data.storys).radius);
        Assert.Equal((60, 50, Vector3.Zero, false), (data.cameras[0].tiltAngle, data.cameras[0].distance, data.cameras[0].lookAtPosition, data.cameras[0].init));
        // The colour in the file has no alpha, and the missing part is read as 0, not as opaque.
        Assert.Equal(new Colour(1, 1, 1, 0), data.renderSettingInfos[0].fogColor);
        Assert.Equal(["rain", "mist"], data.renderSettingInfos[0].hideEffects);
        var npc = Assert.Single(MapLoader.Instance.loadInfo("7")!.npc);
        // The number given for defaultAnim isn't turned into text but read as null, while x and
        // scale, which are absent, come out as 100 and 1.
        Assert.Equal((5, 100, 1, null), (npc.id, npc.x, npc.scale, npc.defaultAnim));
        Assert.Equal((2.5f, 1), (npc.findPathPoints[0].x, npc.findPathPoints[0].stopTime));
    }

    [Fact]
    public void A_map_s_record_reads_back_as_it_was_written()
    {
        var info = new MapInfo { id = 7, x = 2.5f, y = -1e-5f, npc = [new() { id = 5, popoMsg = "茶", findPathPoints = [new() { x = 1e10f / 3 }] }] };
        var json = MapJson.Write(info);
        Assert.False(json.ContainsKey("grids"));
        // Small numbers are written in plain decimals, not as -1E-05. Defaults and empty lists are
        // written too, though the record above never sets them; only grids is left out.
        Assert.Equal("2.5 -0.00001 10 []", $"{json["x"]} {json["y"]} {json["radius"]} {json["randomTollgateInfo"]!.ToJsonString()}");
        Assert.Equivalent(info, Copy(info), strict: true);
        var data = new MapDataInfo
        {
            cameras = [new() { lookAtPosition = new(1, 2, 3), init = true }],
            renderSettingInfos = [new() { fogColor = new(0.1f, 0.2f, 0.3f, 0), skyBoxMaterialPath = "sky", hideEffects = ["rain"] }],
        };
        Assert.Equivalent(data, Copy(data), strict: true);

        // Goes through text, not just through nodes, so that a digit lost in writing, as in 1e10f
        // / 3, would show.
        static T Copy<T>(T record) where T : class, new() => MapJson.Read<T>(JsonNode.Parse(MapJson.Write(record).ToJsonString())!.AsObject());
    }

    /// <summary>
    /// A whole entry of the wrong kind is dropped. A modelName of the wrong kind vanishes from the
    /// output, whereas a missing one is written as an empty string. A null for isCheck is not
    /// forgiven.
    /// </summary>
    [Theory]
    [InlineData("""{"modelCheckDataDic":{"a":{"modelName":"x"},"b":3}}""", """{"modelCheckDataDic":{"a":{"modelName":"x","isCheck":false}}}""")]
    [InlineData("""{"modelCheckDataDic":{"a":{"modelName":4,"isCheck":true},"b":{}}}""", """{"modelCheckDataDic":{"a":{"isCheck":true},"b":{"modelName":"","isCheck":false}}}""")]
    [InlineData("""{"modelCheckDataDic":[]}""", "{}")]
    [InlineData("""{"modelCheckDataDic":{"a":{"isCheck":null}}}""", null)]
    public void A_list_of_checked_models_is_written_as_it_was_read(string json, string? written)
    {
        // Kept as a delegate so that a failure happens inside Assert.Throws, which accepts exactly
        // JsonException and no derived type.
        var read = () => JsonModelCheckDataParser.DeserializeJson_ModelCheckData(JsonNode.Parse(json)!.AsObject());
        if (written is null)
            Assert.Throws<JsonException>(read);
        else
            Assert.Equal(written, JsonModelCheckDataParser.SerializeJson_ModelCheckData(read())!.ToJsonString());
    }

    /// <summary>
    /// Unlike the slips in the first test, these spoil the whole file: 3.0 for a whole number, a
    /// number for a list, and text for a number inside a list.
    /// </summary>
    [Theory]
    [InlineData("""{ "id": 3.0 }""")]
    [InlineData("""{ "cameras": 3 }""")]
    [InlineData("""{ "cameras": [{ "distance": "far" }] }""")]
    public void A_malformed_file_counts_as_none(string json)
    {
        Files["ConfigFiles/MapData/7_data.json.txt"] = System.Text.Encoding.UTF8.GetBytes(json);
        Assert.Null(MapLoader.Instance.loadData("7"));
        Assert.Single(TakeErrors());
    }
}
