/*
 * Sends randomly filled samples through ProtobufUtilsNet and checks that nothing is lost on the
 * way. Samples finds the types by reflection and fills them from a fixed seed, once for each
 * density. Records are compared as text, since parsing makes a new object; messages are compared
 * as bytes, so that fields without a declared place count too.
 */
using com.zevazozadu.qv.proto;

namespace Protocol.Tests;

public class RoundTripTests
{
    /// <summary>None of the fields set, all of them, and mixtures.</summary>
    static readonly double[] Densities = [0, 1, .. Enumerable.Repeat(0.3, 10), .. Enumerable.Repeat(0.7, 10)];

    [Fact]
    public void Every_record_comes_back_as_it_was_sent_on_the_short_road_and_on_the_long_one()
    {
        // An empty list would skip both loops and let the test pass without a check.
        Assert.NotEmpty(Samples.Records);
        var samples = new Samples(1);
        foreach (var type in Samples.Records)
            foreach (var density in Densities)
            {
                samples.Density = density;
                var record = samples.Make(type);
                var bytes = ProtobufUtilsNet.packIntoData(record)!;
                var envelope = ProtobufUtilsNet.packInto(record)!;
                // The short way to bytes must agree with serializing the envelope, so both parses
                // below start from the same content.
                Assert.Equal(ProtobufUtilsNet.GetByteFromProtoBuf(envelope), bytes);

                var sent = Samples.Show(record);
                Assert.Equal(sent, Samples.Show(ProtobufUtilsNet.parseTypedMessageFrom(bytes)));
                Assert.Equal(sent, Samples.Show(ProtobufUtilsNet.parseFrom(envelope.message_type_id, envelope.message_data)));
            }
    }

    [Fact]
    public void Every_message_comes_back_byte_for_byte_with_the_fields_that_it_does_not_know()
    {
        Assert.NotEmpty(Samples.Messages);
        var samples = new Samples(2);
        foreach (var type in Samples.Messages)
            foreach (var density in Densities)
            {
                samples.Density = density;
                // The extra bytes stand behind the known fields, so the equality also demands that
                // they are kept in order and written last.
                byte[] bytes = [.. ProtobufUtilsNet.GetByteFromProtoBuf(samples.Make(type)), .. Unknown];
                Assert.Equal(bytes, ProtobufUtilsNet.GetByteFromProtoBuf(ProtobufUtilsNet.DeserializeProtobuf(bytes, type)!));
            }
    }

    /// <summary>Field 500 in every form, the last one a group that holds two of the others.</summary>
    static readonly byte[] Unknown = Convert.FromHexString("A01F01" + "A11F0102030405060708" + "A21F020102" + "A51F01020304" + "A31F" + "A01F05" + "A21F00" + "A41F");
}
