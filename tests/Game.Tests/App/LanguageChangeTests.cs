/*
 * Changes the language under a running game and reads the labels to see whether the screen
 * follows. TextsIn sets a language, logs in and takes a snapshot, and Texts maps the path of each
 * visible label to its text. The tests compare such snapshots by path, count a name that must not
 * be translated, or search for leftover English words. A few frames are stepped after each change
 * so that the labels can catch up.
 */
using System.Text.RegularExpressions;
using PracticeServer.Modules;

namespace Game.Tests.App;

/// <summary>The player changes the language while he is in the world.</summary>
public class LanguageChangeTests : RoadTest
{
    public LanguageChangeTests() => WalksOn = true;

    [Fact]
    public void What_stays_on_the_screen_reads_as_if_it_had_always_been_Chinese()
    {
        Begin(makesHeroes: true);
        // The reference comes from a login that was Chinese from the start. The second login is
        // English and is switched only afterwards, so a label that ignores the change keeps its
        // English text and shows up in the comparison.
        var chinese = TextsIn("zh-CN");
        Leave();
        TextsIn("en");
        I18nMessagesManager.SetLanguage("zh-CN");
        Play.Step(5);
        var now = Texts();
        // The first login had some news of its own.
        Assert.Equal("", string.Join('\n', now.Where(text => chinese.GetValueOrDefault(text.Key) != text.Value)));
        // Without a lower bound an empty screen would pass, as there would be nothing to differ.
        Assert.InRange(now.Count, 40, int.MaxValue);
    }

    [Fact]
    public void A_hero_who_is_called_like_a_flower_keeps_his_name()
    {
        Begin(makesHeroes: true);
        LogIn();
        StepUntil(static () => IsInWorld);
        // The new name is an ordinary word that a translation could take for its own. It must stay
        // as it is under both languages.
        Play.Server.Push(new PlayerUpdateNicknameNotify { playerId = PlayerModel.Instance.GetPlayerId(), newNickname = "玫瑰" });
        ProxyMainModule.OpenPlayerInfo();
        Play.Step(5);
        foreach (var language in (string[])["en", "zh-CN"])
        {
            I18nMessagesManager.SetLanguage(language);
            Play.Step(5);
            // On the main screen, above his head and on his own page.
            Assert.Equal(3, GameLoop.Current.Roots.SelectMany(static root => root.GetAllBelow<Label>()).Count(static label => label.Text.EndsWith("玫瑰", StringComparison.Ordinal)));
        }
    }

    [Fact]
    public void What_a_dungeon_and_the_boss_add_to_the_screen_follows_too()
    {
        const int Dungeon = 10101, Lair = 1600;
        Begin(makesHeroes: true);
        LogIn("百灵");
        StepUntil(static () => IsInWorld);
        var (server, player) = (Play.Server, Play.Server.Player("百灵"));
        // Finds the entry whose easy list holds the dungeon and challenges it before the player is
        // brought there.
        server.Module<CopyModule>().challenge(player, server.Tables.All<Copy>().First(static copy => copy.easy.Contains(Dungeon)).id, Copy.CopyDifficultyType_Easy);
        server.Module<BossActivityModule>().Open();
        foreach (var land in (int[])[Dungeon, Lair])
        {
            // Each land is entered in English, so what it adds to the screen is first written in
            // English and has to change when Chinese is set.
            I18nMessagesManager.SetLanguage("en");
            WorldManager.Instance.EnterWithSceneDto(server.Module<SceneModule>().Bring(player, land, 0, 0), 0);
            Play.Step(5);
            StepUntil(static () => IsInWorld);
            if (land == Lair)
                server.Module<BossActivityModule>().inspire(player);
            Play.Step(5);
            I18nMessagesManager.SetLanguage("zh-CN");
            Play.Step(5);
            // A capital followed by a small letter betrays leftover English: "Boss" is caught,
            // "HP" is not. Joining the finds makes a failure list the labels with their paths.
            Assert.Equal("", string.Join('\n', Texts().Where(static text => text.Key.Contains("/MainUIObject/") && Regex.IsMatch(text.Value, "[A-Z][a-z]"))));
        }
    }

    Dictionary<string, string> TextsIn(string language)
    {
        I18nMessagesManager.SetLanguage(language);
        LogIn("百灵");
        StepUntil(static () => IsInWorld);
        Play.Step(90);
        // Sends both snapshots' mission guide the same message, so they are taken in the same
        // state. A missing guide throws here.
        SceneObject.FindAny<MissionGuideController>()!.Node.Send("OnShowAcceptable");
        Play.Step(5);
        return Texts();
    }

    static Dictionary<string, string> Texts()
    {
        Dictionary<string, string> texts = [];
        foreach (var root in GameLoop.Current.Roots)
            foreach (var label in root.GetAllBelow<Label>(withInactive: false))
                if (label.Text != "" && !I18nMessagesManager.IsNumericValue(label.Text))
                    texts[label.Node.Path] = label.Text;
        return texts;
    }
}
