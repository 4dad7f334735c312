/*
 * Checks when the share button appears and which words it puts on the clipboard. Each test first
 * loads a social file through Share, which replaces the one kept in SocialFileModel for all. The
 * templates in it are chosen by occasion, filled in and followed by an address.
 */
using System.Text.Json.Nodes;

namespace Game.Tests.Features;

public class ShareTests : PetScreenTest
{
    /// <summary>
    /// Has no outer braces, so that a test can put further keys in front; Share adds them. PVP has
    /// two templates, and BOSS_BATTLE is limited to the values 1001 and 1002.
    /// </summary>
    const string Templates = """
        "shareGoURL":"https://a/?from=","shareTemplates":[
          {"clientIden":"GOT_PET","summaryTemplate":"我在{N}遇见了{V}！"},
          {"clientIden":"PVP","summaryTemplate":"我是第{V}名","hardURL":"https://b"},{"clientIden":"PVP","summaryTemplate":"来战！"},
          {"clientIden":"INTERCEPT","summaryTemplate":"此路是我开"},
          {"clientIden":"BOSS_BATTLE","summaryTemplate":"{V}倒下了","clientParams":"1001,1002"}]
        """;

    static string Copied => GameLoop.Current.Host.Clipboard;

    [Theory]
    [InlineData(1003, "我在契印山河遇见了5阶蕈山熊！ https://a/?from=test")]
    [InlineData(1010, "我在契印山河遇见了弦月照影鹿！ https://a/?from=test")]
    public void A_new_pet_is_told_in_the_channels_words(int pet, string words)
    {
        Share(Templates);
        ProxyPetGetModule.OpenAndStart(DataCache.getDtoByCls<Pet>(pet)!, null);
        // The pet's entrance has to play before the button can be tapped.
        Step(70);
        Tap("SNSShare");
        Assert.Equal(words, Copied);
        Tap("PetGetPrefab/Background");
        Assert.True(Reads("已复制"));
    }

    [Fact]
    public void Only_who_has_won_a_duel_or_a_robbery_has_something_to_tell()
    {
        Share(Templates);
        var me = PlayerModel.Instance.GetPlayerId();
        // Both PVP templates are copied, one to a line. The first has a hardURL, which is used as
        // it stands; the second gets shareGoURL with the channel "test" behind it.
        Assert.Equal("我是第7名 https://b\n来战！ https://a/?from=test", WordsAfter(new ChallengeGameVideo(), Outcome.Won));
        Assert.Equal("此路是我开 https://a/?from=test", WordsAfter(new EscortRobPvpGameVideo { createId = me }, Outcome.Won));
        Assert.Null(WordsAfter(new ChallengeGameVideo(), Outcome.Lost));
        Assert.Null(WordsAfter(new PvpInviteGameVideo(), Outcome.Won));

        // Yields null when the report offers no sharing, so that a loss or a friendly duel can be
        // told from an empty text.
        string? WordsAfter(GameVideo battle, Outcome result)
        {
            var report = LayerManager.AddScreen("Prefabs/Module/BattleReport/PvPGameReportPrefab", -10)!.Get<PvPGameReportController>()!;
            report.setData(new GameReport { reports = [new() { playerDto = new() { id = me }, items = [], challengeRank = 7 }] }, result, battle);
            if (!report.SNSShare.Node.Active)
                return null;
            Step();
            Tap("SNSShare");
            return Copied;
        }
    }

    /// <summary>
    /// The button needs a template for its occasion and a channel that isn't disabled. For
    /// BOSS_BATTLE the value must also be listed: 1002 is, 1003 isn't.
    /// </summary>
    [Theory]
    [InlineData("", "GOT_PET", "", false)]
    [InlineData(Templates, "GOT_PET", "", true)]
    [InlineData("\"disableSocialChannels\":[\"test\"]," + Templates, "GOT_PET", "", false)]
    [InlineData("\"disableSocialOrigins\":[\"\"]," + Templates, "GOT_PET", "", false)]
    [InlineData(Templates, "BOSS_BATTLE", "1002", true)]
    [InlineData(Templates, "BOSS_BATTLE", "1003", false)]
    public void The_button_shows_where_the_channel_wants_it(string file, string occasion, string value, bool isShown)
    {
        Share(file);
        var button = new SceneObject("share").Add<SNSShareController>();
        button.SetClientIden(occasion, value);
        Assert.Equal(isShown, button.Node.Active);
    }

    /// <summary>
    /// In the interpolated string doubled braces stand for single ones, so the text a:1 would
    /// become {a:1} and no text at all an empty object.
    /// </summary>
    static void Share(string file) => SocialFileModel.SocialFile = JsonSocialFileDtoParser.DeserializeJson_SocialFileDto((JsonObject)JsonNode.Parse($"{{{file}}}")!);
}
