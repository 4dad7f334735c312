using com.zevazozadu.qv.services;

namespace Game.Tests.Server;

public class GmTests : ServerTest
{
    [Fact]
    public void Developers_get_what_they_type()
    {
        var anna = Enter("安娜");
        var record = Server.Player("安娜").Record;
        anna.Do(GmService.execute("#add_pet 1002 2"));
        Assert.Equal(3, record.lineupDto!.first.Count);
        anna.Do(GmService.execute("#add_item 20003 4"));
        Assert.Contains(anna.Heard<PackItemNotify>().updateItems, stack => stack is { itemId: 20003, count: >= 4 });
        var exp = record.lineupDto.first[0].petDto!.exp;
        anna.Do(GmService.execute($"#add_pet_exp {record.lineupDto.first[0].petDto!.id} 1"));
        Assert.Equal(exp + 1, record.lineupDto.first[0].petDto!.exp);
        var gold = record.wealth!.gold;
        anna.Do(GmService.execute("#deposit 638 60 False"));
        Assert.Equal(gold + 60, anna.Heard<WealthNotify>().gold);
        anna.Do(GmService.execute("#system_channel 今晚 有雨"));
        Assert.Equal("""{"content":[{"type":1,"text":"今晚 有雨"}]}""", anna.Heard<ChannelTalk>().message);
    }

    [Theory]
    [InlineData("#add_gold -5", "这里要一个整数：-5")]
    [InlineData("#add_pet 1 1", "没有这种妖灵")]
    [InlineData("#add_item 99999 1", "没有这种物品")]
    [InlineData("#goto_scene 9", "此路不通")]
    [InlineData("#fly", "没有这条命令")]
    public void What_makes_no_sense_is_refused(string command, string reason) => Assert.Equal(reason, Enter("安娜").Refused(GmService.execute(command)));
}
