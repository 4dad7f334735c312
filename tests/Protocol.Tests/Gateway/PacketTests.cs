/*
 * Checks the gateway's packets from single fields to the byte stream. Instructions write
 * themselves with toBytes, PacketReader reads the header and then the fields in the order they
 * were written, and PacketFramer cuts a stream into packets by the size at their front. Numbers
 * are big-endian. Input that contradicts itself has to throw.
 */
using System.Text;
using Protocol.Gateway;

namespace Protocol.Tests.Gateway;

public class PacketTests
{
    static readonly Dictionary<string, string> Name = new() { ["name"] = "aclient" };

    [Fact]
    public void Packets_have_the_bytes_that_the_gateway_expects()
    {
        // The first number, 0x1C = 28, is the size of the whole packet including itself: a header
        // of 16 bytes and 12 bytes of fields. The two arguments of toBytes follow as Oid and Eid,
        // then the type.
        Assert.Equal("0000001C" + "00000007" + "00000003" + "0024" + "00" + "00" + "00000000" + "0000000000000000",
            Convert.ToHexString(new KeepaliveInstruction().toBytes(7, 3)));
        Assert.Equal(67, new SSLOpenRequestInstruction(Name, [1], 0, "7F3C9E1B5D0A8264"u8.ToArray()).toBytes(0, 0).Length);
        Assert.Equal(45, new VerInstruction("pormik.ha2.internal", 0x10000, 0x10000).toBytes(1, 2).Length);
        Assert.Equal(74, new JoinInstruction(Name, 5, "aclient", ["127.0.0.1"], "127.0.0.1").toBytes(1, 2).Length);
        // A message adds 28 bytes to its payload.
        Assert.Equal(28 + 3, new DirectMessageInstruction(7, 0, [1, 2, 3]).toBytes(1).Length);
    }

    [Fact]
    public void A_service_list_reads_back_and_may_be_empty()
    {
        var service = new ServiceInfo { type = "type", id = "7", name = "甲", version = 2, access = 1, doc = "one" };
        var reader = new PacketReader(new ServiceQueryResponseInstruction(Name, 0, [service]).toBytes(3, 7));
        var read = Assert.Single(ServiceQueryResponseInstruction.fromBytes(ref reader).services);
        Assert.Equal((service.id, service.name, service.doc), (read.id, read.name, read.doc));
        Assert.Equal((3u, 7u, InstructionDefine.SERVICE_QUERY_RES), (reader.Header.Oid, reader.Header.Eid, reader.Header.Type));
        // An empty list must still be written so that the reader finds zero services and does not
        // run past the end.
        reader = new PacketReader(new ServiceQueryResponseInstruction(Name, 0, []).toBytes(3, 7));
        Assert.Empty(ServiceQueryResponseInstruction.fromBytes(ref reader).services);
    }

    [Fact]
    public void A_group_s_id_travels_as_a_floating_number()
    {
        var bytes = new GroupMessageInstruction(5, 0, [9], [1]).toBytes(1, 2);
        // The id stands right behind the 16 bytes of header as a double: 0x401 is the exponent 2
        // and the next digit 4 makes 1.25, so 1.25 * 4 = 5.
        Assert.Equal("4014000000000000", Convert.ToHexString(bytes, 16, 8));
        var reader = new PacketReader(bytes);
        Assert.Equal(5, GroupMessageInstruction.fromBytes(ref reader).gid);
    }

    [Fact]
    public void Fields_of_other_kinds_read_back()
    {
        var bytes = new PacketWriter(1, 0, 0).putInt16(-2).putInt32(-3).putFloat(1).putBoolean(true).putUnsignedInt8(2).putBytesWithoutLen([7, 8]).ToBytes();
        Assert.Equal("FFFE" + "FFFFFFFD" + "3F800000" + "01" + "02" + "0708", Convert.ToHexString(bytes[PacketHeader.headersize..]));
        var reader = new PacketReader(bytes);
        // A tuple is evaluated from left to right, so these reads follow the order of the writes.
        // The byte 2 is read as a boolean and gives false: 1 is true, but not just any other
        // number.
        Assert.Equal((-2, -3, 1f, true, false), (reader.readInt16(), reader.readInt32(), reader.readFloat(), reader.readBoolean(), reader.readBoolean()));
        Assert.Equal([7, 8], reader.readBytesWhitoutLen(2).ToArray());
    }

    [Fact]
    public void Fields_that_claim_more_than_the_packet_holds_are_refused()
    {
        // The count claims over four billion entries and nothing follows. It must be checked
        // against what is left before it is used.
        var map = new PacketWriter(1, 0, 0).putUnsignedInt32(uint.MaxValue).ToBytes();
        Assert.Throws<InvalidDataException>(() => new PacketReader(map).readMap());
        Assert.Throws<InvalidDataException>(() => new PacketReader(map).readArrayString());
        Assert.Throws<InvalidDataException>(() => new PacketReader(map).readBytes().Length);
        // The length 2 is honest here, but FF FF is not valid UTF-8, so decoding has to throw
        // instead of putting in replacement characters.
        var text = new PacketWriter(1, 0, 0).putUnsignedInt16(2).putUnsignedInt16(0xffff).ToBytes();
        Assert.Throws<DecoderFallbackException>(() => new PacketReader(text).readString());
        // The length of a text has 16 bits, so 70000 characters exceed its limit of 65535.
        Assert.Throws<ArgumentException>(() => new PacketWriter(1, 0, 0).putString(new string('x', 70000)));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(5)]
    [InlineData(100)]
    public void Packets_are_found_however_the_bytes_arrive(int chunk)
    {
        // The packets have 28, 20028 and 16 bytes. Pieces of one byte split even the size field,
        // while the first piece of 100 holds a whole packet and 72 bytes of the next.
        byte[] stream = [.. new KeepaliveInstruction().toBytes(1, 2), .. new DirectMessageInstruction(7, 0, new byte[20000]).toBytes(1), .. new LeaveInstruction().toBytes(1, 2)];
        var framer = new PacketFramer();
        var sizes = new List<int>();
        for (var i = 0; i < stream.Length; i += chunk)
        {
            framer.Add(stream.AsSpan(i, Math.Min(chunk, stream.Length - i)));
            // One piece can complete more than one packet, so packets are taken until none is
            // left.
            while (framer.TryTake(out var packet))
                sizes.Add(packet.Length);
        }
        Assert.Equal([28, 20028, 16], sizes);
    }

    /// <summary>
    /// A size below the header's 16 bytes or above the framer's limit of 1000 is refused. The four
    /// size bytes are enough for that; the framer must not wait for the rest.
    /// </summary>
    [Theory]
    [InlineData(0u)]
    [InlineData(15u)]
    [InlineData(1001u)]
    [InlineData(0xffffffffu)]
    public void Impossible_sizes_end_the_stream(uint size)
    {
        var framer = new PacketFramer(1000);
        framer.Add([(byte)(size >> 24), (byte)(size >> 16), (byte)(size >> 8), (byte)size]);
        Assert.Throws<InvalidDataException>(() => framer.TryTake(out _));
    }

    [Fact]
    public void The_cipher_is_the_published_one_and_runs_on_from_block_to_block()
    {
        // A known test vector of RC4. The text is encrypted in place in parts of 4 and 5 bytes,
        // and the result matches only if the key stream continues where the first call stopped.
        var block = Encoding.ASCII.GetBytes("Plaintext");
        var cipher = new ARC4("Key"u8);
        cipher.encrypt(block.AsSpan(0, 4));
        cipher.encrypt(block.AsSpan(4));
        Assert.Equal("BBF316E8D940AF0AD3", Convert.ToHexString(block));
    }
}
