/*
 * Makes sets of tables whose edition can be read back from their content, and saves them either
 * once or endlessly in a process of its own. Start launches this assembly with "save-tables", a
 * folder and a first edition; Run is the endless loop, which prints "saved" after each complete
 * set so that the caller can time its kill.
 */
using System.Diagnostics;
using ProtobufUtilsNet = com.zevazozadu.qv.proto.ProtobufUtilsNet;

namespace Game.Tests.Net;

/// <summary>Saves one edition of all tables after the other, until somebody kills it.</summary>
static class TableSaver
{
    static readonly string Filling = new('x', 5000);

    public static Process Start(string folder, int edition) => Process.Start(new ProcessStartInfo("dotnet",
        [typeof(TableSaver).Assembly.Location, "save-tables", folder, edition.ToString()])
    { RedirectStandardOutput = true })!;

    public static void Run(string folder, int edition)
    {
        while (true)
        {
            Save(folder, edition++);
            Console.WriteLine("saved");
        }
    }

    public static void Save(string folder, int edition)
    {
        // The first service gets no table and no version here. All others get the same bytes,
        // whatever their type, and a version of the same edition.
        var types = DataCacheMap.services().Keys.Skip(1).ToList();
        var tables = types.ToDictionary(type => type.FullName!, _ => Table(edition));
        TableFiles.Save(folder, tables, new DataList { items = [.. types.Select(type => new DataListVersion { type = type.Name, ver = edition.ToString() })] });
    }

    public static byte[] Table(int edition) => Pack(new DataList { items = [new StaticConfig { id = edition, value = Filling }] });

    public static byte[] Pack(object record) => ProtobufUtilsNet.packIntoData(record)!;

    /// <summary>
    /// Undoes Table by reading the id of the first item, so it takes only tables whose first item
    /// is a StaticConfig.
    /// </summary>
    public static int EditionOf(byte[] table) =>
        ((StaticConfig)((DataList)ProtobufUtilsNet.parseTypedMessageFrom(table)!).items[0]).id;
}
