/*
 * Compares three ways to encode and to decode one player record: Google's library, the game's
 * message class and the game's record class. The constructor packs the record once and derives the
 * other inputs from it, so all methods carry the same content. Google's method is the baseline in
 * both categories.
 */
using BenchmarkDotNet.Attributes;
using BenchmarkDotNet.Configs;
using com.zevazozadu.qv.proto;
using Google.Protobuf;

namespace Benchmarks;

/// <summary>The player's own record, as it comes at every login.</summary>
[MemoryDiagnoser, GroupBenchmarksBy(BenchmarkLogicalGroupRule.ByCategory)]
public class ProtocolPlayer
{
    readonly com.zevazozadu.qv.modules.player.dto.QVPlayerDto record = ProtocolSamples.Player();
    /// <summary>
    /// Has the envelope around the content, as DecodeRecord needs it.
    /// </summary>
    readonly byte[] packed;
    /// <summary>
    /// The content alone. DecodeGoogle and DecodeMessage read it, so they do not pay for an
    /// envelope, while DecodeRecord does.
    /// </summary>
    readonly byte[] bytes;
    readonly QVPlayerDto message;
    readonly Google.QVPlayerDto google;

    public ProtocolPlayer()
    {
        packed = ProtobufUtilsNet.packIntoData(record)!;
        bytes = ProtobufUtilsNet.packInto(record)!.message_data!;
        message = ProtobufUtilsNet.DeserializeProtobuf<QVPlayerDto>(bytes)!;
        google = Google.QVPlayerDto.Parser.ParseFrom(bytes);
    }

    [Benchmark(Baseline = true), BenchmarkCategory("Encode")]
    public byte[] EncodeGoogle() => google.ToByteArray();

    [Benchmark, BenchmarkCategory("Encode")]
    public byte[] EncodeMessage() => ProtobufUtilsNet.GetByteFromProtoBuf(message);

    /// <summary>
    /// Starts from the record and includes the envelope, so it does more than the two encoders
    /// above.
    /// </summary>
    [Benchmark, BenchmarkCategory("Encode")]
    public byte[]? EncodeRecord() => ProtobufUtilsNet.packIntoData(record);

    [Benchmark(Baseline = true), BenchmarkCategory("Decode")]
    public object DecodeGoogle() => Google.QVPlayerDto.Parser.ParseFrom(bytes);

    [Benchmark, BenchmarkCategory("Decode")]
    public object? DecodeMessage() => ProtobufUtilsNet.DeserializeProtobuf<QVPlayerDto>(bytes);

    [Benchmark, BenchmarkCategory("Decode")]
    public object? DecodeRecord() => ProtobufUtilsNet.parseTypedMessageFrom(packed);
}
