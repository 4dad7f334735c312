/*
 * Compares Google's library with the game's record code on a table whose rows are packed one by
 * one. The constructor packs the table once and lets DecodeGoogle make the rows that EncodeGoogle
 * starts from. Both directions include the work on each row, not just on the list.
 */
using BenchmarkDotNet.Attributes;
using BenchmarkDotNet.Configs;
using com.zevazozadu.qv.proto;
using Google.Protobuf;

namespace Benchmarks;

/// <summary>A static table of 5,000 rows, each in an envelope of its own.</summary>
[MemoryDiagnoser, GroupBenchmarksBy(BenchmarkLogicalGroupRule.ByCategory)]
public class ProtocolTable
{
    readonly com.zevazozadu.qv.modules.DataList record = ProtocolSamples.Table();
    readonly byte[] packed;
    readonly byte[] bytes;
    readonly List<Google.Pet> googleRows;

    public ProtocolTable()
    {
        packed = ProtobufUtilsNet.packIntoData(record)!;
        bytes = ProtobufUtilsNet.packInto(record)!.message_data!;
        // Reads bytes, so it has to stay after the line that sets them.
        googleRows = DecodeGoogle();
    }

    [Benchmark(Baseline = true), BenchmarkCategory("Encode")]
    public byte[] EncodeGoogle()
    {
        // A new list for each call, so the rows of earlier calls do not pile up.
        Google.DataList list = new();
        foreach (Google.Pet row in googleRows)
            list.Items.Add(new Google.GameObjectTypedMessage { MessageTypeId = 261, MessageData = row.ToByteString() });
        return list.ToByteArray();
    }

    [Benchmark, BenchmarkCategory("Encode")]
    public byte[]? EncodeRecord() => ProtobufUtilsNet.packIntoData(record);

    /// <summary>
    /// The collection expression runs the query to its end; a bare Select would return before a
    /// single row was parsed.
    /// </summary>
    [Benchmark(Baseline = true), BenchmarkCategory("Decode")]
    public List<Google.Pet> DecodeGoogle() =>
        [.. Google.DataList.Parser.ParseFrom(bytes).Items.Select(row => Google.Pet.Parser.ParseFrom(row.MessageData))];

    [Benchmark, BenchmarkCategory("Decode")]
    public object? DecodeRecord() => ProtobufUtilsNet.parseTypedMessageFrom(packed);
}
