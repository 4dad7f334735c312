/*
 * Sends typed console commands through GmService.execute as an ordinary logged-in player. A
 * command is one string, its name first and its arguments after it, and its effect is read from
 * the player's or guild's record, from the news pushed to the caller, or from the reason of a
 * refusal. Amounts that may start above zero are read before the command and compared as a
 * difference.
 */
using PracticeServer.Modules;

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
        // Some of the item may have been in the bag before, so the stack holds at least the four.
        Assert.Contains(anna.Heard<PackItemNotify>().updateItems, stack => stack is { itemId: 20003, count: >= 4 });
        var exp = record.lineupDto.first[0].petDto!.exp;
        anna.Do(GmService.execute($"#add_pet_exp {record.lineupDto.first[0].petDto!.id} 1"));
        Assert.Equal(exp + 1, record.lineupDto.first[0].petDto!.exp);
        var gold = record.wealth!.gold;
        anna.Do(GmService.execute("#deposit 638 60 False"));
        Assert.Equal(gold + 66, anna.Heard<WealthNotify>().gold);
        // The text has a space in it and must arrive whole, not cut at the second word.
        anna.Do(GmService.execute("#system_channel 今晚 有雨"));
        Assert.Equal("""{"content":[{"type":1,"text":"今晚 有雨"}]}""", anna.Heard<ChannelTalk>().message);
    }

    [Fact]
    public void Everything_that_the_console_offers_is_known()
    {
        var anna = Enter("安娜");
        var player = Server.Player("安娜");
        // The guild has to be there before the two commands that add to it. It starts from
        // nothing, so 70 and 30 are the full sums.
        var guild = Server.Module<GuildModule>().Found(player, "青溪会");
        anna.Do(GmService.execute("#add_guild_assets 70"));
        anna.Do(GmService.execute("#add_guild_cont 30"));
        Assert.Equal((70, 30), ((int)guild.Record.assets, (int)Server.Module<GuildModule>().EntryOf(player)!.contributionTotal));
        var pet = player.Record.lineupDto!.first[0].petDto!;
        anna.Do(GmService.execute($"#add_pet_intimate {pet.id} 12"));
        Assert.Equal(12, anna.Heard<PetIntimateNotify>().intimate);
        anna.Do(GmService.execute("#pve_battle 13406001"));
        Assert.Equal(13406001, anna.Heard<PveGameVideo>().npcMonsterId);
        anna.Do(GmService.execute("#new_guy"));
        // The new type is read through a second connection, from the answer to a fresh login.
        Assert.Equal(QVPlayerDto.QVPlayerType_Mysterious, Connect().LogIn("安娜").type);
    }

    /// <summary>The recharge screen promises 10 per cent more, and a level for each sum.</summary>
    [Theory]
    [InlineData(60, 66, 1)]
    [InlineData(300, 330, 2)]
    [InlineData(980, 1100, 3)]
    public void Gold_comes_with_its_gift_and_makes_a_VIP(int paid, int comes, int level)
    {
        var anna = Enter("安娜");
        var record = Server.Player("安娜").Record;
        var gold = record.wealth!.gold;
        anna.Do(GmService.execute($"#deposit 638 {paid} False"));
        // The total counts what was paid, without the gift: 300 paid brings 330 gold but adds 300
        // to the total. For 980 the gift is 120.
        Assert.Equal((gold + comes, paid, level), (record.wealth.gold, anna.Heard<DepositNotify>().newDepositTotal, record.vip!.vipId));
    }

    [Fact]
    public void Nobody_has_more_than_can_be_counted()
    {
        var anna = Enter("安娜");
        var wealth = Server.Player("安娜").Record.wealth!;
        // Each purse already holds what it started with, so adding int.MaxValue would overflow a
        // plain int. The sum has to stop at the limit.
        foreach (var currency in (string[])["gold", "silver", "copper", "point"])
            anna.Do(GmService.execute($"#add_{currency} {int.MaxValue}"));
        // Buying for 10 gold shows that a full purse can still be spent from: only gold drops
        // below the limit.
        anna.Do(ShopService.buyAndSold(1));
        Assert.Equal((int.MaxValue - 10, int.MaxValue, int.MaxValue, int.MaxValue), (wealth.gold, wealth.silver, wealth.copper, wealth.point));
    }

    /// <summary>
    /// The rows cover an amount the bag cannot hold, a negative number, unknown pets, items and
    /// scenes, and an unknown command. The number's refusal repeats the word that was typed.
    /// </summary>
    [Theory]
    [InlineData("#add_item 22013 10000000", "背包已满")]
    [InlineData("#add_gold -5", "这里要一个整数：-5")]
    [InlineData("#add_pet 1 1", "没有这种妖灵")]
    [InlineData("#add_item 99999 1", "没有这种物品")]
    [InlineData("#goto_scene 9", "此路不通")]
    [InlineData("#fly", "没有这条命令")]
    public void What_makes_no_sense_is_refused(string command, string reason) => Assert.Equal(reason, Enter("安娜").Refused(GmService.execute(command)));
}
