/*
 * Runs the JSON parsers for the server list, the version data and other web files on literal texts
 * and checks what they keep, drop, convert or refuse. Most tests parse a text, let the parser make
 * an object of it, write that object back and compare the result with the expected JSON, so that
 * reader and writer are tested as a pair. The others look at the fields of the object or at the
 * exception. Nothing is shared between the tests but the small helper that reads a server list and
 * the table of web files.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Game.Tests.Net;

public class ServerListTests : GameTest
{
    /// <summary>
    /// The root of the text has to be an object, as the cast fails on anything else before the
    /// parser is reached. The text has to be valid JSON too, or the exception comes from
    /// JsonNode.Parse and says nothing about the parser.
    /// </summary>
    static ServerMessageList Read(string json) =>
        JsonServerMessageListParser.DeserializeJson_ServerMessageList((JsonObject)JsonNode.Parse(json)!);

    /// <summary>
    /// In the first case null and 7 are dropped from the list, the number 7 becomes the text "7",
    /// and the host, being no text, is left out. Numbers that are missing come out as 0, but
    /// dboState as 1. In the second case large numbers keep their low 32 bits: 4294967297 is 2^32 +
    /// 1 and gives 1, while 2147483648 is 2^31 and gives -2147483648. A gservice of null becomes
    /// "", but one that is missing stays missing.
    /// </summary>
    [Theory]
    [InlineData("""{"gservice":7,"list":[null,7,{"name":"青溪","port":8080,"host":5}]}""", """{"gservice":"7","list":[{"name":"青溪","accessId":0,"serviceId":0,"runState":0,"dboState":1,"recommend":0,"port":8080,"limitVer":0,"limitMaxVer":0}]}""")]
    [InlineData("""{"gservice":null,"list":[{"dboState":0,"accessId":4294967297,"serviceId":2147483648,"node":"n"}]}""", """{"gservice":"","list":[{"accessId":1,"serviceId":-2147483648,"runState":0,"dboState":0,"recommend":0,"port":0,"node":"n","limitVer":0,"limitMaxVer":0}]}""")]
    [InlineData("""{"list":[]}""", """{"list":[]}""")]
    public void A_list_is_read_leniently_and_written_in_order(string json, string written)
    {
        var again = JsonServerMessageListParser.SerializeJson_ServerMessageList(Read(json));
        // DeepEquals does not look at the order of properties, so this finds wrong values only;
        // the text that came out is shown if it fails.
        Assert.True(JsonNode.DeepEquals(JsonNode.Parse(written), again), again.ToJsonString());
        // Compares texts, in which the order of properties counts. Both sides are parsed and
        // written in the same way first, so that escapes such as those for 青溪 can't make a
        // difference.
        Assert.Equal(JsonNode.Parse(written)!.ToJsonString(), JsonNode.Parse(again.ToJsonString())!.ToJsonString());
    }

    /// <summary>
    /// The port is read strictly: a fraction, null or a quoted number throws and costs the whole
    /// list, although a port that is missing is just 0 and a host of the wrong kind is just
    /// dropped.
    /// </summary>
    [Theory]
    [InlineData("8080.0")]
    [InlineData("null")]
    [InlineData("\"8080\"")]
    public void A_number_that_is_none_fails_the_list(string port) =>
        Assert.Throws<JsonException>(() => Read($$"""{"list":[{"port":{{port}}}]}"""));

    [Fact]
    public void A_list_of_another_kind_is_no_list()
    {
        // A missing list and one that is an object both end as null, but only the object is
        // reported: the errors taken below hold one message after both reads. Writing such a
        // result throws, since null is not treated like an empty list.
        Assert.Null(Read("{}").list);
        var none = Read("""{"list":{}}""");
        Assert.Null(none.list);
        Assert.Throws<ArgumentException>(() => JsonServerMessageListParser.SerializeJson_ServerMessageList(none));
        Assert.Equal(["Unexpected list type: Object"], TakeErrors());
    }

    /// <summary>
    /// Unlike the port of a server, a bad number here becomes 0 and the rest is still read: 1.5,
    /// "7", null, [] and true all do. An id of 4294967297 wraps to 1, while resDataVer keeps
    /// 4294967296 and so needs 64 bits. A text that is missing is written as "", but one of the
    /// wrong kind, such as a showVer of 5, is not written at all.
    /// </summary>
    [Theory]
    [InlineData("""{"ver":18920,"limitVer":18900,"type":0,"sizes":35.5,"showVer":"1.2"}""", """{"id":0,"channelId":0,"ver":18920,"limitVer":18900,"showVer":"1.2","type":0,"sizes":35.5,"appPath":"","resDataVer":0}""")]
    [InlineData("""{"id":4294967297,"sizes":12,"appPath":"a","resDataVer":4294967296}""", """{"id":1,"channelId":0,"ver":0,"limitVer":0,"showVer":"","type":0,"sizes":12,"appPath":"a","resDataVer":4294967296}""")]
    [InlineData("""{"id":1.5,"ver":"7","type":null,"sizes":[],"resDataVer":true,"showVer":5,"appPath":null}""", """{"id":0,"channelId":0,"ver":0,"limitVer":0,"type":0,"sizes":0,"resDataVer":0}""")]
    public void A_version_is_read_but_for_what_is_wrong_in_it(string json, string written)
    {
        var version = JsonVersionCheckDataParser.DeserializeJson_VersionCheckData((JsonObject)JsonNode.Parse(json)!);
        var again = JsonVersionCheckDataParser.SerializeJson_VersionCheckData(version);
        Assert.True(JsonNode.DeepEquals(JsonNode.Parse(written), again), again.ToJsonString());
    }

    /// <summary>
    /// Each text stands beside a function that reads and writes it with one parser. As the text is
    /// also the expected result, it has to name whatever the writer puts out, defaults included.
    /// The startTime of 4294967296 would come back as 0 if it were cut to 32 bits, and the empty
    /// disableSocialOrigins has to stay an empty array.
    /// </summary>
    public static TheoryData<string, Func<JsonObject, JsonObject>> WebFiles => new()
    {
        { """{"list":[{"id":1,"activityTypeId":2,"name":"a","lable":"b","subject":"c","summary":"d","prefabPath":"e"}]}""", static json => JsonActivityLogicTypeVOListParser.SerializeJson_ActivityLogicTypeVOList(JsonActivityLogicTypeVOListParser.DeserializeJson_ActivityLogicTypeVOList(json)) },
        { """{"list":[{"id":1,"subject":"a","body":"b<br>"}]}""", static json => JsonNoticeVOListParser.SerializeJson_NoticeVOList(JsonNoticeVOListParser.DeserializeJson_NoticeVOList(json)) },
        { """{"id":1,"channelId":"a","adContent":"b","floorContent":"c","returnRate":2,"body":"6:60:1:icon"}""", static json => JsonPayInfoVOParser.SerializeJson_PayInfoVO(JsonPayInfoVOParser.DeserializeJson_PayInfoVO(json)) },
        { """{"list":[{"id":1,"subject":"a","body":"b","signature":"c","remark":"d","startTime":4294967296,"endTime":5}]}""", static json => JsonAnnouncementDataParser.SerializeJson_AnnouncementData(JsonAnnouncementDataParser.DeserializeJson_AnnouncementData(json)) },
        { """{"players":[{"id":"7","grade":12,"gender":1,"serviceId":3}]}""", static json => JsonServerPlayerMessageListParser.SerializeJson_ServerPlayerMessageList(JsonServerPlayerMessageListParser.DeserializeJson_ServerPlayerMessageList(json)) },
        { """{"shareGoURL":"a","channelQQGroups":[{"groupNumber":"1","name":"茶会","joinCode":"a"}],"disableSocialChannels":["b"],"disableSocialOrigins":[],"shareTemplates":[{"id":1,"title":"c","summaryTemplate":"d","clientIden":"PVP"}]}""", static json => JsonSocialFileDtoParser.SerializeJson_SocialFileDto(JsonSocialFileDtoParser.DeserializeJson_SocialFileDto(json)) },
    };

    [Theory]
    [MemberData(nameof(WebFiles))]
    public void A_web_file_is_written_as_it_was_read(string json, Func<JsonObject, JsonObject> copy)
    {
        var again = copy((JsonObject)JsonNode.Parse(json)!);
        Assert.True(JsonNode.DeepEquals(JsonNode.Parse(json), again), again.ToJsonString());
    }

    [Fact]
    public void Characters_are_read()
    {
        // A new object has no players yet, and writing it is refused just as for a server list
        // without its list.
        Assert.Throws<ArgumentException>(static () => JsonServerPlayerMessageListParser.SerializeJson_ServerPlayerMessageList(new()));
        var json = (JsonObject)JsonNode.Parse("""{"players":[{"id":"7","nickname":"云","grade":12,"gender":1,"serviceId":3},1]}""")!;
        // The 1 behind the player is no object and is skipped, so exactly one player is left.
        var player = Assert.Single(JsonServerPlayerMessageListParser.DeserializeJson_ServerPlayerMessageList(json).players!);
        Assert.Equal(("7", "云", 12, 1, 3), (player.id, player.nickname, player.grade, player.gender, player.serviceId));
    }

    /// <summary>
    /// The joinCode of 5 is no text and leaves nothing between its two separators, hence the double
    /// space before "test". The 7 is skipped, and shareTemplates of the wrong kind does not spoil
    /// the groups.
    /// </summary>
    [Theory]
    [InlineData("""{"qqGroupJoinURL":"https://a/","channelQQGroups":[{"groupNumber":"318","name":"茶会","joinCode":5,"channelIden":"test"},7],"shareTemplates":{}}""", "https://a/ 318 茶会  test")]
    [InlineData("""{"qqGroupJoinURL":5}""", "")]
    public void Chat_groups_are_read(string json, string read)
    {
        var file = JsonSocialFileDtoParser.DeserializeJson_SocialFileDto((JsonObject)JsonNode.Parse(json)!);
        // Joins five fields for each group, null counting as empty. Without groups the result is
        // "", so the second case shows that a bad address throws nothing, not what became of it.
        Assert.Equal(read, string.Join(' ', file.channelQQGroups?.SelectMany(group => (string?[])[file.qqGroupJoinURL, group.groupNumber, group.name, group.joinCode, group.channelIden]) ?? []));
    }
}
