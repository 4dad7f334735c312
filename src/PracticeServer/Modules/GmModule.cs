/*
 * Splits a typed command into words, finds the case that fits its name and its number of words,
 * and hands the work to the module in charge. Words that stand for numbers go through Number, or
 * through GuildNumber where a guild is needed, and whatever doesn't fit ends in a Refusal.
 */
namespace PracticeServer.Modules;

/// <summary>Does what developers type into their console; here everybody may.</summary>
sealed class GmModule : Module
{
    /// <summary>
    /// The most that one command hands out; larger counts are cut down to these and not refused.
    /// </summary>
    const int MostPets = 10, MostItems = 999;

    public void execute(Player player, string command)
    {
        // Several spaces in a row count as one, and an empty command becomes an empty array, which
        // ends in the default case.
        var words = command.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var wealth = Server.Module<PlayerModule>();
        switch (words)
        {
            // A pattern fits only with exactly this many words, so a command that lacks its count
            // is refused as unknown.
            case ["#add_pet", var id, var count]:
                if (Tables.Find<Pet>(Number(id)) is null)
                    throw new Refusal("没有这种妖灵");
                // Give hands over one pet per call. A count of 25 gives 10 pets, and 0 gives none.
                for (var left = Math.Min(Number(count), MostPets); left > 0; left--)
                    Server.Module<PetModule>().Give(player, Number(id), Trace.Present);
                break;
            case ["#add_gold", var count]: wealth.Gain(player, QVVirtualItem.VirtualItemEnum_GOLD, Number(count), Trace.Present); break;
            case ["#add_silver", var count]: wealth.Gain(player, QVVirtualItem.VirtualItemEnum_SLIVER, Number(count), Trace.Present); break;
            case ["#add_copper", var count]: wealth.Gain(player, QVVirtualItem.VirtualItemEnum_COPPER, Number(count), Trace.Present); break;
            case ["#add_point", var count]: wealth.Gain(player, QVVirtualItem.VirtualItemEnum_POINT, Number(count), Trace.Present); break;
            case ["#add_player_exp", var exp]: wealth.Gain(player, QVVirtualItem.VirtualItemEnum_EXP, Number(exp), Trace.Present); break;
            // The word for the pet is passed on as text; only the amount has to be a number.
            case ["#add_pet_exp", var pet, var exp]: Server.Module<PetModule>().GainExp(player, pet, Number(exp)); break;
            case ["#add_pet_intimate", var pet, var count]: Server.Module<PetModule>().Befriend(player, pet, Number(count)); break;
            case ["#add_item", var id, var count]:
                if (Tables.Find<RealItem>(Number(id)) is null)
                    throw new Refusal("没有这种物品");
                // The id has been looked up by now, so an unknown item is refused before the
                // backpack changes. A count of 5000 becomes 999.
                Server.Module<BackpackModule>().Give(player, [new ItemDto { itemId = Number(id), itemCount = Math.Min(Number(count), MostItems) }], Trace.Present);
                break;
            // GuildNumber runs before Gain, so a player without a guild is refused before anything
            // is credited.
            case ["#add_guild_cont", var count]: wealth.Gain(player, QVVirtualItem.VirtualItemEnum_GUILD_CONTRIBUTION, GuildNumber(player, count), Trace.Present); break;
            case ["#add_guild_assets", var count]: wealth.Gain(player, QVVirtualItem.VirtualItemEnum_GUILD_ASSETS, GuildNumber(player, count), Trace.Present); break;
            case ["#pve_battle", var id]:
                // A command has no answer of its own, so what Begin returns reaches the client as
                // a push. The same goes for accept and enter below.
                Server.Push(Server.Module<PveModule>().Begin(player, Tables.Find<NpcMonster>(Number(id)) ?? throw new Refusal("没有这个怪物")), player);
                break;
            case ["#new_guy"]: wealth.BeginAnew(player); break;
            case ["#accept_mission", var id]:
                Server.Module<MissionModule>().Reach(player, Number(id));
                Server.Push(Server.Module<MissionModule>().accept(player, Number(id)), player);
                break;
            case ["#goto_scene", var id]: Server.Push(Server.Module<SceneModule>().enter(player, Number(id)), player); break;
            case ["#scene_weather", var id]:
                if (Tables.Find<SceneWeather>(Number(id)) is null)
                    throw new Refusal("没有这种天气");
                Server.Module<SceneModule>().ChangeWeather(Number(id));
                break;
            // Needs at least one word of text. The words are joined again with single spaces, so
            // wider gaps in the message are lost.
            case ["#system_channel", .. { Length: > 0 } text]:
                Server.Push(new ChannelTalk
                {
                    sayerId = "",
                    sayerName = "",
                    listenerId = "",
                    listenerName = "",
                    message = ChatModule.Words(string.Join(' ', text)),
                    channelType = ChannelTalk.ChannelType_SystemChannel,
                });
                break;
            // A client without a publishing channel buys its gold like this.
            case ["#deposit", _, var count, ..]: Server.Module<ActivityModule>().Pay(player, Number(count)); break;
            default: throw new Refusal("没有这条命令");
        }
    }

    /// <summary>
    /// Asks for the guild first: without one the player hears of that, even if his number is wrong
    /// too.
    /// </summary>
    int GuildNumber(Player player, string word) =>
        Server.Module<GuildModule>().GuildOf(player) is null ? throw new Refusal("您当前没有加入帮会") : Number(word);

    /// <summary>
    /// NumberStyles.None allows digits only, so "-5", "+5" and "1,000" are refused, as is anything
    /// above 2147483647. Callers can therefore count on a number that is zero or more.
    /// </summary>
    static int Number(string word) =>
        int.TryParse(word, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : throw new Refusal("这里要一个整数：" + word);
}
