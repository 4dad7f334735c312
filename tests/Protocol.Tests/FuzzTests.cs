/*
 * Packs random records, damages the bytes and reads them in two ways: straight through
 * parseTypedMessageFrom, and through the wire messages in ByMessages. Whatever the damage, both
 * must show the same result.
 */
using com.zevazozadu.qv.proto;

namespace Protocol.Tests;

/// <summary>Hostile input: sound bytes that were cut, changed, repeated or mixed. FUZZ_INPUTS sets how many.</summary>
public class FuzzTests
{
    /// <summary>
    /// The count is divided by 1000 to give the seeds, so a rest is dropped and a value below 1000
    /// tests nothing.
    /// </summary>
    static readonly int Inputs = int.TryParse(Environment.GetEnvironmentVariable("FUZZ_INPUTS"), out var inputs) ? inputs : 20_000;

    [Fact]
    public void Whatever_comes_in_both_roads_make_the_same_of_it() =>
        Parallel.For(0, Inputs / 1000, seed =>
        {
            // Each seed has its own generator, as Random is not thread-safe and a failure must be
            // repeatable.
            var random = new Random(seed);
            var samples = new Samples(seed);
            byte[] other = [];
            for (var i = 0; i < 1000; i++)
            {
                samples.Density = random.NextDouble() / 2;
                var envelope = ProtobufUtilsNet.packInto(samples.Make(Samples.Records[random.Next(Samples.Records.Length)]))!;
                var inside = envelope.message_data!;
                // The damage is done inside a sound envelope so that it reaches the record's own
                // reader; one time in four the envelope is damaged too.
                envelope.message_data = Break(inside, other, random);
                var broken = ProtobufUtilsNet.GetByteFromProtoBuf(envelope);
                if (random.Next(4) == 0)
                    broken = Break(broken, other, random);
                other = inside;
                var quick = Samples.Show(ProtobufUtilsNet.parseTypedMessageFrom(broken));
                Assert.True(Samples.Show(ByMessages(broken)) == quick, Convert.ToHexString(broken));
            }
        });

    static object? ByMessages(byte[] bytes)
    {
        try
        {
            var envelope = ProtobufUtilsNet.DeserializeProtobuf<GameObjectTypedMessage>(bytes)!;
            return ProtobufUtilsNet.parseFrom(envelope.message_type_id, envelope.message_data);
        }
        catch (Exception e) when (e is InvalidDataException or ArgumentNullException)
        {
            // A refusal counts as null, which is what the direct way returns for broken input.
            return null;
        }
    }

    static byte[] Break(byte[] bytes, byte[] other, Random random)
    {
        // at may equal the length, so empty input works. With 1 2 3 4, at = 1 and to = 3,
        // repeating gives 1 2 3 2 3 4 and removing gives 1 4.
        var at = random.Next(bytes.Length + 1);
        var to = random.Next(at, bytes.Length + 1);
        var broken = random.Next(6) switch
        {
            0 => bytes[..at],
            1 => [.. bytes[..to], .. bytes[at..]],
            2 => [.. bytes[..at], .. bytes[to..]],
            3 => [.. bytes, .. bytes],
            4 => [.. bytes[..at], .. other.AsSpan(other.Length / 2)],
            _ => [.. bytes],
        };
        // Up to three bytes are overwritten, two thirds of them with values below 32, which often
        // make plausible tags and short lengths.
        for (var i = random.Next(4); i > 0 && broken.Length > 0; i--)
            broken[random.Next(broken.Length)] = (byte)(random.Next(3) == 0 ? random.Next(256) : random.Next(32));
        return broken;
    }
}
