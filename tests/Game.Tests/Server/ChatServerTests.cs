/*
 * Exercises the chat from a client's side: its limits on pace and repetition, the showing of pets
 * and goods, and the talk of the players that the server runs itself. Folk and Gossip are built
 * for their effect on the server and not kept, and must be there before the steps in which they
 * are to speak. Time moves only by stepping, so the numbers of steps decide what may be said and
 * what has been heard. Pushes pile up in the Caller, which is why some tests clear them before
 * they count.
 */
using PracticeServer.Modules;

namespace Game.Tests.Server;

public class ChatServerTests : ServerTest
{
    const int World = ChannelTalk.ChannelType_WorldChannel, Private = ChannelTalk.ChannelType_PrivalChannel;

    [Fact]
    public void Those_who_overdo_it_have_to_be_quiet()
    {
        var anna = Enter("安娜");
        Assert.Equal("消息不能为空", anna.Refused(ChatService.talk(World, "", """{"content":[{"type":1,"text":" "}]}""")));
        // Each round has one message accepted and another refused for haste, though its words
        // differ. The 40 steps then let the hero speak again. Three equal messages pass in this
        // way, and the fourth brings the silence.
        for (var i = 0; i < 3; i++)
        {
            anna.Do(ChatService.talk(World, "", "收蓝宝石"));
            Assert.Equal("说得太快了，歇一歇吧", anna.Refused(ChatService.talk(World, "", "收红宝石")));
            Play.Step(40);
        }
        Assert.Equal("别刷屏了，安静一分钟吧", anna.Refused(ChatService.talk(World, "", "收蓝宝石")));
        Play.Step(40);
        // Other words after the same pause are refused too, so it is the silence that holds here
        // and neither haste nor repetition.
        Assert.StartsWith("您已被禁言", anna.Refused(ChatService.talk(World, "", "对不起")));
        // 60 * 30 steps make up the minute at thirty steps a second.
        Play.Step(60 * 30);
        anna.Do(ChatService.talk(World, "", "对不起"));
    }

    [Fact]
    public void Who_says_something_else_or_to_others_or_later_may_go_on()
    {
        var anna = Enter("安娜");
        string[] friends = ["波波", "程寻", "陆行", "谢墨"];
        for (var i = 0; i < friends.Length; i++)
        {
            Enter(friends[i]);
            // The second argument changes with each round, so no two of these messages are equal
            // although their text is.
            Say(World, "", ChatModule.Words("", "e0" + i), seconds: 2);
            // The words stay the same here and only the listener changes. Each friend has entered
            // first, as a private message to somebody who is away is refused.
            Say(Private, Server.Player(friends[i]).Id, "在吗", seconds: 2);
        }
        // Four equal messages pass when 61 seconds lie between them, while the fourth in quick
        // succession is punished.
        foreach (var _ in friends)
            Say(World, "", "收蓝宝石", seconds: 61);

        void Say(int channel, string toId, string words, int seconds)
        {
            anna.Do(ChatService.talk(channel, toId, words));
            Pass(TimeSpan.FromSeconds(seconds));
        }
    }

    [Fact]
    public void What_is_shown_must_be_there()
    {
        var anna = Enter("安娜");
        var pet = Server.Player("安娜").Record.lineupDto!.first[0].petDto!;
        anna.Do(ChatService.channelShow(World, ChannelShowProp.ChannelShowType_Pet, pet.id, ""));
        Assert.Equal((pet.petId, "安娜"), (anna.Heard<ChannelShowPet>().petId, anna.Heard<ChannelShowPet>().ct!.sayerName));
        Assert.Equal("找不到这件物品", anna.Refused(ChatService.channelShow(World, ChannelShowProp.ChannelShowType_Props, "99999", "")));
        Assert.Equal("找不到这件装备", anna.Refused(ChatService.channelShow(World, ChannelShowProp.ChannelShowType_Equipment, "no", "")));
        var bo = Server.Player("波波");
        // Nobody has entered as this player, so he can't be reached and the reply carries an error
        // code that the test pins.
        Assert.Equal(120, anna.Ask<ErrorResponse>(ChatService.talk(Private, bo.Id, "在吗")).errorCode);
        Assert.Equal("", anna.Ask<PlayerIdDto>(PlayerService.convertPlayerId("没有这个人")).id);
    }

    [Fact]
    public void What_news_tell_of_can_be_bought_and_found()
    {
        _ = new Folk(Server, "苏小满", "顾听澜");
        _ = new Gossip(Server, "苏小满", "顾听澜");
        var anna = Enter("安娜");
        for (var second = 0; second < 60 * 7; second++)
        {
            Loop.Step(1f / GameLoop.FramesPerSecond, 1);
            Play.Step();
        }
        // Heard takes the last push of its class and throws if there was none, so both kinds of
        // news must have come up during the loop.
        var (bought, found) = (anna.Heard<SystemNoticeNotify_16>(), anna.Heard<SystemNoticeNotify_17>());
        Assert.Contains(Server.Tables.All<RandomShopItem>(), offer => offer.shopId == bought.shopId && offer.itemId == bought.itemId);
        // The news names the box and what was in it. The box leads to its contents by way of
        // itemConfigId, and the item must be among them.
        var box = (PropsParam_18)Server.Tables.Find<Props>(found.propId)!.propsParam!;
        Assert.Contains(found.itemId, Server.Tables.Find<ItemConfig>(box.itemConfigId)!.itemId);
        var climbed = anna.Heard<SystemNoticeNotify_8>();
        Assert.Equal(Server.Module<TowerModule>().TopOf(Server.WithId($"{climbed.playerInfo!.playerId}")), climbed.level);
    }

    /// <summary>A newcomer hears everything once. Then they take their time, and say it in another order.</summary>
    [Fact]
    public void Who_has_heard_it_all_hears_less_of_it()
    {
        const int Hour = 3600;
        Server.Dice = new Random(1);
        _ = new Gossip(Server, "苏小满", "顾听澜", "云舟");
        var anna = Enter("安娜");
        List<(int Second, string Words)> lines = [];
        for (var second = 0; second < Hour; second++)
        {
            Loop.Step(1f / GameLoop.FramesPerSecond, 1);
            Play.Step();
            lines.AddRange(anna.Pushes.OfType<ChannelTalk>().Select(talk => (second, talk.message)));
            // Emptied in each turn, so that no line is collected twice and each keeps the turn in
            // which it came.
            anna.Pushes.Clear();
        }
        var all = lines.DistinctBy(static line => line.Words).Count();
        // With 40 different lines these are the first 40 and the next 40 that were heard. The
        // slice throws if the hour brought fewer than two rounds.
        var (first, again) = (lines[..all], lines[all..(2 * all)]);
        // Sorted, both rounds must hold the same words; unsorted, they must differ.
        Assert.Equal(first.Select(static line => line.Words).Order(), again.Select(static line => line.Words).Order());
        Assert.NotEqual(first.Select(static line => line.Words), again.Select(static line => line.Words));
        // If the first round ended at turn 500, the second has to stretch over more than 1500.
        Assert.True(again[^1].Second - again[0].Second > 3 * first[^1].Second, "They go on as before");
    }

    [Theory]
    [InlineData(false, "苏小满", "你好，在吗", "你好呀")]
    [InlineData(true, "云舟", "Hello there", "New in the village?")]
    public void The_servers_own_players_talk_and_answer(bool isEnglish, string name, string words, string answer)
    {
        (Server.IsEnglish, Server.Dice) = (isEnglish, new Random(7));
        // The third name belongs to Folk but not to Gossip, so the English case shows that also
        // somebody who spreads no news answers.
        _ = new Folk(Server, "苏小满", "顾听澜", "云舟");
        _ = new Gossip(Server, "苏小满", "顾听澜");
        var anna = Enter("安娜");
        Play.Step(12 * 30);
        anna.Do(ChatService.talk(Private, Server.Player(name).Id, ChatModule.Words(words)));
        Play.Step(6 * 30);
        Assert.Equal((name, "安娜"), (anna.Heard<ChannelTalk>().sayerName, anna.Heard<ChannelTalk>().listenerName));
        Assert.Contains(answer, anna.Heard<ChannelTalk>().message);
        anna.Pushes.Clear();
        // They leave the chat to whoever has written, and go on later.
        Play.Step(110 * 30);
        Assert.DoesNotContain(anna.Pushes, static push => push is ChannelTalk or ChannelShowPet or SystemNotify);
        // Together with the 110 seconds before, this makes 190 since the pushes were cleared, and
        // by then talk, shown pets and notices must all have come again.
        Play.Step(80 * 30);
        Assert.NotEmpty(anna.Pushes.OfType<ChannelShowPet>());
        Assert.NotEmpty(anna.Pushes.OfType<SystemNotify>());
        Assert.True(anna.Pushes.OfType<ChannelTalk>().Count() > 5);
    }
}
