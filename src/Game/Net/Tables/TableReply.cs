using ProtobufMap = com.zevazozadu.qv.proto.ProtobufMap;
using WireReader = com.zevazozadu.qv.proto.WireReader;

namespace Game.Net;

/// <summary>Looks at the blocks that hold the static tables, which are too large to be decoded just to know them.</summary>
static class TableReply
{
    static readonly int TableType = ProtobufMap.getType(typeof(DataList));

    /// <summary>The serial of a table that the server has sent; null when the block is none.</summary>
    public static int? SerialOf(ReadOnlySpan<byte> block)
    {
        try
        {
            var reader = new WireReader(block);
            if (!IsTable(ref reader))
                return null;
            reader.Open();
            if (!reader.Next() || reader.Number != 1)
                return null;
            reader.Open();
            return reader.Next() && reader.Number == 1 ? reader.Int32() : null;
        }
        catch (InvalidDataException)
        {
            return null;
        }
    }

    /// <summary>Whether a table has arrived from its first byte to its last.</summary>
    public static bool IsWhole(ReadOnlySpan<byte> block)
    {
        try
        {
            var reader = new WireReader(block);
            return IsTable(ref reader) && !reader.Block().IsEmpty && !reader.Next();
        }
        catch (InvalidDataException)
        {
            return false;
        }
    }

    static bool IsTable(ref WireReader reader) =>
        reader.Next() && reader.Number == 1 && reader.Int32() == TableType && reader.Next() && reader.Number == 2;
}
