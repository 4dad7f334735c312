/*
 * Checks the static tables, the records that look rows up in them, and the requests that services
 * build. DataCache.setup takes rows that are ready, setup2 takes packed bytes that are parsed
 * later, and both name a table by the full name of its row type. The cache is static, so each test
 * that needs a table fills it first.
 */
using cn.corvel.broadcast;
using cn.corvel.player.data;
using cn.corvel.player.msg;
using com.zevazozadu.qv.modules;
using com.zevazozadu.qv.modules.player.data;
using com.zevazozadu.qv.modules.scene.data;
using com.zevazozadu.qv.services;
using Protocol.Declarations;
using Codec = com.zevazozadu.qv.proto.ProtobufUtilsNet;

namespace Protocol.Tests;

/// <summary>The static tables are shared by the process, so all tests that fill them stand here.</summary>
public class DataTests
{
    /// <summary>
    /// The table is named after T, but its rows may be of other classes, as QVVirtualItem under
    /// GeneralItem. Without rows the table becomes empty.
    /// </summary>
    static void Load<T>(params object[] rows) =>
        DataCache.setup(new() { [typeof(T).FullName!] = new DataList { items = [.. rows] } });

    [Fact]
    public void A_table_is_parsed_at_its_first_lookup_in_place_of_the_rows_it_had()
    {
        Load<Npc>(new Npc { id = 1 });
        // Two rows share the id 7. The array keeps all three in order, while the dictionary has
        // the keys 7 and 8 and holds the last row with 7, the one at index 2.
        var bytes = Codec.packIntoData(new DataList { items = [new NpcMonster { id = 7, scale = 2 }, new Npc { id = 8 }, new Npc { id = 7 }] })!;
        // Bytes that cannot be parsed and a table name without a class must not disturb the table
        // beside them.
        DataCache.setup2(new() { [typeof(Npc).FullName!] = bytes, [typeof(Hero).FullName!] = [1, 2, 3], ["no.such.Table"] = bytes });

        Assert.Null(DataCache.getDtoByCls<Npc>(1));
        Assert.Equal([7, 8, 7], DataCache.getArrayByCls<Npc>()!.Select(n => n.id));
        Assert.Equal([7, 8], DataCache.getDicByCls<Npc>()!.Keys);
        Assert.Same(DataCache.getArrayByCls<Npc>()![2], DataCache.getDtoByCls<Npc>(7));
        Assert.Null(DataCache.getDtoByCls<NpcMonster>(7)); // rows are found through their table only

        Assert.Null(DataCache.getDicByCls<Hero>()); // what did not parse is absent
        Assert.Empty(DataCache.getArrayByCls<Hero>()!);
    }

    /// <summary>
    /// The id is compared as a number after quotes are dropped, so 37.0 finds row 37. Text that is
    /// no whole number, empty or null finds nothing and does not throw.
    /// </summary>
    [Theory]
    [InlineData("37", true)]
    [InlineData("'37'", true)]
    [InlineData("37.0", true)]
    [InlineData("37.5", false)]
    [InlineData("x", false)]
    [InlineData("", false)]
    [InlineData(null, false)]
    public void A_row_is_found_by_the_text_of_its_id(string? id, bool found)
    {
        Load<Tollgate>(new Tollgate { id = 37 });
        Assert.Equal(found, new Monster { tollgateId = id! }.tollgate is not null);
    }

    [Fact]
    public void A_record_looks_its_row_up_until_it_is_there_and_then_keeps_it()
    {
        var slot = new PackItemDto { itemId = 5 };
        Load<GeneralItem>(new QVVirtualItem { id = 5 });
        Assert.Null(slot.item); // a currency is no item of the backpack

        var props = new Props { id = 5 };
        Load<GeneralItem>(props);
        Assert.Same(props, slot.item);
        // The table is emptied to show that the record now answers from the row it kept. Once that
        // is set to null, nothing is left to find.
        Load<GeneralItem>();
        Assert.Same(props, slot.item);

        slot.item = null;
        Assert.Null(slot.item);
    }

    [Fact]
    public void The_tables_load_in_order_each_by_a_request_of_its_own()
    {
        var services = DataCacheMap.services();
        // The order of the keys is the order of loading, with the version list in front.
        Assert.Equal([typeof(DataListVersion), typeof(Hero)], services.Keys.Take(2));
        Assert.Equal("/staticData/andomTollgateMonster", services[typeof(RandomTollgateMonster)]().action);
        // Each call of a factory builds a new argument list, so changing one request leaves the
        // next untouched.
        Assert.NotSame(services[typeof(Hero)]().xparams, services[typeof(Hero)]().xparams);
    }

    [Fact]
    public void Requests_carry_their_path_and_their_arguments_as_given()
    {
        GeneralRequest walk = SceneService.planWalk(1, 2.5f, -0f);
        Assert.Equal("/scene/planWalk", walk.action);
        Assert.Equal([1, 2.5f, -0f], walk.xparams);
        // A null argument still takes its place in the list; it must not turn into a missing one.
        Assert.Null(Assert.Single(((GeneralRequest)DressService.dressOn(null!)).xparams));
        Assert.Equal([false], ((GeneralRequest)PlayerConfigService.surrenderMonster(false)).xparams);
        Assert.Equal((DeedKind.Once, DeedKind.Speech, DeedKind.None), (DressService.dressOn("").Deed, ChatService.talk(1, "", "").Deed, PetService.enterCage().Deed));
        Assert.Equal("/pve/GMready", ((GeneralRequest)PveService.GMready(default!)).action);
        Assert.Equal("/sorcenBattle/start", ((GeneralRequest)SorcenCommandService.start(default!)).action);
    }

    [Fact]
    public void Scenes_stay_marked_until_the_next_login()
    {
        DataCache.MarkSceneAsLoaded(3);
        DataCache.MarkSceneAsDepenceLoaded("lake");
        Assert.True(DataCache.IsSceneLoaded(3) && DataCache.IsSceneDepenceLoaded("lake"));
        // One reset clears both kinds of mark, those by scene number and those by name.
        DataCache.ResetSceneLoadedCache();
        Assert.False(DataCache.IsSceneLoaded(3) || DataCache.IsSceneDepenceLoaded("lake"));
    }
}
