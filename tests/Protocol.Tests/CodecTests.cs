/*
 * Pins the codec to exact bytes, written as hex text that Bytes and Hex convert. A value travels
 * in an envelope: field 1 is its type id and field 2 its data. Typed tests go through packIntoData
 * and parseTypedMessageFrom, which give null or a partial result and log the fault; tests of bare
 * messages use DeserializeProtobuf, which throws InvalidDataException. Faults.During gathers what
 * was logged while its action runs, so the codec call has to stand inside that action.
 */
using cn.corvel.player.msg;
using com.zevazozadu.qv.modules.debris.data;
using com.zevazozadu.qv.modules.player.data.props;
using com.zevazozadu.qv.modules.player.dto;
using com.zevazozadu.qv.modules.sorcenbattle.dto;
using Codec = com.zevazozadu.qv.proto.ProtobufUtilsNet;
using Records = cn.corvel.broadcast;
using Wire = com.zevazozadu.qv.proto;

namespace Protocol.Tests;

public class CodecTests
{
    /// <summary>
    /// In the row for 5, 08 04 is type id 4 and 12 02 announces two bytes of data, 08 05. A zero,
    /// false or empty text leaves the data empty, yet the envelope still has its 12 00. An
    /// inherited part is a message of its own in field 1: serial = 5 of ErrorResponse becomes 0A 02
    /// 08 05. Map keys and values are typed envelopes too.
    /// </summary>
    public static TheoryData<object, string> Sound => new()
    {
        { 5, "08 04 12 02 08 05" },
        { 0, "08 04 12 00" },
        { 5L, "08 05 12 02 08 05" },
        { false, "08 01 12 00" },
        { true, "08 01 12 02 08 01" },
        { 1f, "08 03 12 05 0D 00 00 80 3F" },
        { 0.5, "08 02 12 09 09 00 00 00 00 00 00 E0 3F" },
        { "", "08 06 12 00" },
        { "abc", "08 06 12 05 0A 03 61 62 63" },
        { new DuplicateLoginNotify(), "08 71 12 00" },
        { new Records.GeneralRequest { serial = 3, xparams = [7] }, "08 67 12 0A 08 03 22 06 08 04 12 02 08 07" },
        { new Records.ErrorResponse { serial = 5, errorCode = -1, message = "x" }, "08 66 12 12 0A 02 08 05 10 FF FF FF FF FF FF FF FF FF 01 22 01 78" },
        { new ItemDto { itemId = 300, itemCount = 1 }, "08 FE 02 12 07 08 AC 02 10 01 1A 00" },
        { new DebrisItem { id = 1, debrisId = [0, 300] }, "08 90 01 12 07 08 01 18 00 18 AC 02" },
        { new PropsParam_20 { gradeMap = new() { [5] = 7 } }, "08 D0 02 12 16 0A 02 0A 00 12 10 0A 06 08 04 12 02 08 05 12 06 08 04 12 02 08 07" },
    };

    [Theory, MemberData(nameof(Sound))]
    public void Values_and_records_travel_as_agreed_with_the_servers(object value, string bytes)
    {
        Assert.Equal(bytes, Hex(Codec.packIntoData(value)));
        // Both sides are compared as the text that Samples.Show makes of them, so the bytes must
        // give back an equal picture of the value that was packed.
        Assert.Equal(Samples.Show(value), Samples.Show(Codec.parseTypedMessageFrom(Bytes(bytes))));
    }

    /// <summary>
    /// Each row is read and written again, and the output is the one form the codec writes. FF FF
    /// FF FF 0F is -1 in 32 bits, so it comes back sign-extended to ten bytes. Repeated numbers
    /// leave unpacked, a tag before each. An envelope writes its id even when that is 0, hence 08
    /// 00 from no input.
    /// </summary>
    [Theory]
    [InlineData(typeof(Wire.DebrisItem), "08 01 1A 03 00 AC 02", "08 01 18 00 18 AC 02")] // packed
    [InlineData(typeof(Wire.DebrisItem), "18 05 08 01 1A 01 06", "08 01 18 05 18 06")] // in two pieces
    [InlineData(typeof(Wire.ErrorResponse), "10 01 10 02", "10 02")] // the last one counts
    [InlineData(typeof(Wire.ErrorResponse), "0A 02 08 07 0A 00", "0A 02 08 07")] // merged
    [InlineData(typeof(Wire.GeneralResponse), "08 FF FF FF FF 0F", "08 FF FF FF FF FF FF FF FF FF 01")]
    [InlineData(typeof(Wire.DayNightNotify), "50 87 00 08 01", "08 01 50 07")] // an unknown field goes behind, shortened
    [InlineData(typeof(Wire.GameObjectTypedMessage), "08 04 12 01 01 12 01 02", "08 04 12 02 01 02")]
    [InlineData(typeof(Wire.GameObjectTypedMessage), "", "08 00")]
    [InlineData(typeof(Wire.QVPlayerDto), "35 00 00 00 80", "")] // a negative zero
    [InlineData(typeof(Wire.QVPlayerDto), "35 00 00 C0 7F", "35 00 00 C0 7F")] // no number at all
    public void Messages_are_read_in_every_form_and_written_in_one(Type type, string input, string output) =>
        Assert.Equal(output, Hex(Codec.GetByteFromProtoBuf(Codec.DeserializeProtobuf(Bytes(input), type)!)));

    /// <summary>
    /// The refusal has to begin with the name of the message type that was asked for. The limits
    /// are exact: 80 80 80 80 10 is 2^32, one more than the FF FF FF FF 0F that is accepted above,
    /// and nine FF followed by 02 no longer fits in 64 bits.
    /// </summary>
    [Theory]
    [InlineData(typeof(Wire.GeneralResponse), "08")]
    [InlineData(typeof(Wire.GeneralResponse), "08 80 80 80 80 10")] // beyond 32 bits
    [InlineData(typeof(Wire.GeneralResponse), "08 FF FF FF FF FF FF FF FF FF 02")]
    [InlineData(typeof(Wire.GeneralResponse), "00 07")] // number 0
    [InlineData(typeof(Wire.GeneralResponse), "0A 01 07")] // a block for a number
    [InlineData(typeof(Wire.GeneralResponse), "14")] // the end of no group
    [InlineData(typeof(Wire.GeneralResponse), "13 1C")] // the end of another
    [InlineData(typeof(Wire.GeneralResponse), "13 13 14")] // one end for two
    [InlineData(typeof(Wire.GeneralResponse), "16 00")]
    [InlineData(typeof(Wire.GeneralResponse), "12 FF FF FF FF 0F")]
    [InlineData(typeof(Wire.ErrorResponse), "0A 02 08")]
    [InlineData(typeof(Wire.ErrorResponse), "0A 01 08 01")] // the value lies outside its message
    [InlineData(typeof(Wire.DayNightNotify), "08 02")]
    [InlineData(typeof(Wire.StringMessage), "0A 05 61")]
    [InlineData(typeof(Wire.DebrisItem), "1A 01 80")]
    [InlineData(typeof(Wire.GameObjectFieldOptions), "08 03")]
    public void Broken_messages_are_refused_by_name(Type type, string input) =>
        Assert.StartsWith($"{type.Name}: ", Assert.Throws<InvalidDataException>(() => Codec.DeserializeProtobuf(Bytes(input), type)).Message);

    [Fact]
    public void A_few_bytes_cannot_ask_for_endless_messages_or_groups()
    {
        // Two bytes, 12 00, ask for one empty message, so two megabytes of input would create more
        // than a million objects.
        byte[] slots = [.. Enumerable.Repeat(Bytes("12 00"), 1_000_001).SelectMany(b => b)];
        Assert.Throws<InvalidDataException>(() => Codec.DeserializeProtobuf<Wire.BackpackDto>(slots));
        // 0x7B is 15 * 8 + 3, the start of a group with number 15. None is closed, so the input is
        // a nesting 100,000 deep.
        byte[] groups = [.. Enumerable.Repeat((byte)0x7B, 100_000)];
        Assert.Throws<InvalidDataException>(() => Codec.DeserializeProtobuf<Wire.BackpackDto>(groups));
    }

    [Fact]
    public void What_is_refused_costs_no_more_for_being_longer()
    {
        // Both inputs are refused. If reading went on past the point of refusal, or space were
        // reserved by counting entries first, nine million more entries would show as far more
        // than a megabyte.
        Assert.InRange(Cost(10_000_000) - Cost(1_100_000), -1_000_000, 1_000_000);

        static long Cost(int entries)
        {
            // The input is allocated before the counter is read, so its own size stays out of the
            // measurement. With 0x12 at the even places and 0 between them it is a run of 12 00.
            var slots = new byte[2 * entries];
            for (var i = 0; i < slots.Length; i += 2)
                slots[i] = 0x12;
            var before = GC.GetAllocatedBytesForCurrentThread();
            Assert.Throws<InvalidDataException>(() => Codec.DeserializeProtobuf<Wire.BackpackDto>(slots));
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
    }

    /// <summary>
    /// Pieces of one bytes field are joined. Copying all earlier pieces for each new one would
    /// allocate about 20,000 * 20,000 / 2 = 200 million bytes, far above the limit of one million.
    /// </summary>
    [Theory]
    [InlineData(typeof(Wire.GameObjectTypedMessage), "12 01 00")]
    [InlineData(typeof(Wire.MapObjectMessage), "0A 03 12 01 00")] // each in an envelope of its own
    public void A_value_costs_no_more_for_coming_in_many_pieces(Type type, string piece)
    {
        byte[] pieces = [.. Enumerable.Repeat(Bytes(piece), 20_000).SelectMany(static bytes => bytes)];
        var before = GC.GetAllocatedBytesForCurrentThread();
        var message = Codec.DeserializeProtobuf(pieces, type)!;
        // The second row repeats the key field of a MapObjectMessage, so its pieces must be merged
        // through the nested envelope before they are joined.
        var value = message as Wire.GameObjectTypedMessage ?? ((Wire.MapObjectMessage)message).key!;
        Assert.Equal(20_000, value.message_data!.Length);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1_000_000);
    }

    /// <summary>
    /// The result is null in each row; the difference is the log. An unknown id such as 230 (E6 01)
    /// is passed over silently, while a known id without data, or bytes that end too early, logs
    /// one fault.
    /// </summary>
    [Theory]
    [InlineData("", 0)]
    [InlineData("08 64 12 00", 0)] // ids that stand for nothing
    [InlineData("08 E6 01 12 00", 0)]
    [InlineData("08 FF 7F 12 00", 0)]
    [InlineData("08 FF FF FF FF FF FF FF FF FF 01", 0)]
    [InlineData("08 04", 1)] // no value
    [InlineData("08 65", 1)]
    [InlineData("80", 1)]
    [InlineData("08 65 12 05 08", 1)]
    [InlineData("08 65 12 01 08", 1)]
    public void What_cannot_be_parsed_gives_nothing_and_is_logged_when_it_is_broken(string bytes, int faults) =>
        Assert.Equal(faults, Faults.During(() => Assert.Null(Codec.parseTypedMessageFrom(Bytes(bytes)))).Count);

    [Fact]
    public void What_has_no_place_on_the_wire_is_not_packed()
    {
        // Types without an id give null, which a caller has to check for. A null value is
        // different: it throws.
        foreach (var value in (object[])[(byte)1, 1u, 'c', DayOfWeek.Monday, new List<int>(), new SorcenBattleContextDto()])
            Assert.Null(Codec.packIntoData(value));
        Assert.Throws<NullReferenceException>(() => Codec.packIntoData(null!));
    }

    [Fact]
    public void A_record_keeps_what_was_read_before_a_value_that_nobody_knows()
    {
        // The 26 bytes of data hold a 9 in the inherited part, then the items 1, a value of
        // unknown type 7, and 2. Reading stops at the unknown one, so the later 2 is lost as well.
        object? list = null;
        var faults = Faults.During(() => list = Codec.parseTypedMessageFrom(Bytes(
            "08 77 12 1A 0A 02 08 09 12 06 08 04 12 02 08 01 12 04 08 07 12 00 12 06 08 04 12 02 08 02")));
        Assert.Equal("DataList([1I],9I)", Samples.Show(list));
        Assert.Equal(["parse data error"], faults);
    }

    [Fact]
    public void A_request_with_a_value_that_cannot_travel_goes_out_up_to_there()
    {
        // The second argument cannot be packed, so neither it nor the 8 is written. The bytes
        // equal those of a request with the argument 7 alone.
        var request = new Records.GeneralRequest { serial = 3, xparams = [7, new SorcenBattleDamageDto(), 8] };
        byte[]? bytes = null;
        Assert.Equal(["pack data error"], Faults.During(() => bytes = Codec.packIntoData(request)));
        Assert.Equal("08 67 12 0A 08 03 22 06 08 04 12 02 08 07", Hex(bytes));
    }

    [Fact]
    public void Typed_values_nest_64_deep_and_no_deeper()
    {
        // The text is level 1 and the loop adds 63 requests around it, which makes 64.
        object nested = "core";
        for (var depth = 2; depth <= 64; depth++)
            nested = new Records.GeneralRequest { xparams = [nested] };
        Assert.Equal(Samples.Show(nested), Samples.Show(Codec.parseTypedMessageFrom(Codec.packIntoData(nested)!)));

        // Input deeper than the limit is built from wire messages, level by level, because
        // packIntoData would itself stop at the limit. 103 is the type id of GeneralRequest.
        var bytes = Codec.packIntoData("core")!;
        for (var depth = 2; depth <= 1000; depth++)
            bytes = Codec.GetByteFromProtoBuf(new Wire.GameObjectTypedMessage
            {
                message_type_id = 103,
                message_data = Codec.GetByteFromProtoBuf(new Wire.GeneralRequest { xparams = { Codec.DeserializeProtobuf<Wire.GameObjectTypedMessage>(bytes)! } }),
            });
        object? cut = null;
        Assert.Single(Faults.During(() => cut = Codec.parseTypedMessageFrom(bytes)));
        Assert.DoesNotContain("core", Samples.Show(cut));

        // A request that contains itself would never end without the depth limit. Packing it still
        // returns bytes and logs a single fault.
        var ring = new Records.GeneralRequest();
        ring.xparams = [ring];
        Assert.Single(Faults.During(() => Assert.NotNull(Codec.packIntoData(ring))));
    }

    [Fact]
    public void Converters_take_the_records_of_their_id_and_log_all_others()
    {
        // fillFrom copies from the message into the record. Id 104 stands for GeneralResponse, so
        // serial is taken over while errorCode, which belongs to ErrorResponse, keeps its 1.
        var record = new Records.ErrorResponse { errorCode = 1 };
        var message = new Wire.GeneralResponse { serial = 7 };
        Assert.Empty(Faults.During(() => Wire.ProtobufConverterNet.fillFrom(104, record, message)));
        Assert.Equal((7, 1), (record.serial, record.errorCode));

        (int Id, object? Record, object? Message, string? Fault)[] cases =
        [
            (102, record, message, "source == null"),
            (104, null, message, "target == null"),
            (104, null, null, "source == null"),
            (113, null, null, null),
            (230, record, message, null),
            (6, record, message, null),
        ];
        // A message of the wrong class counts as a missing source: id 102 wants an ErrorResponse
        // and gets a GeneralResponse. The source is checked before the target, as the row with two
        // nulls shows. Ids 113, 230 and 6 log nothing.
        foreach (var (id, target, source, fault) in cases)
        {
            var faults = Faults.During(() => Wire.ProtobufConverterNet.fillFrom(id, target, source));
            Assert.Equal(fault is null ? 0 : 1, faults.Count);
            Assert.All(faults, f => Assert.Contains(fault!, f));
        }
    }

    [Fact]
    public void A_map_entry_without_a_value_counts_as_zero_and_one_without_a_key_spoils_the_map()
    {
        const string Five = "0A 06 08 04 12 02 08 05";
        // length is the byte count of the entry. The outer length is two more, for the tag 12 and
        // the length byte; both are written as one byte, so an entry must stay small.
        object? Parse(string entry, int length) => Codec.parseTypedMessageFrom(Bytes($"08 D0 02 12 {length + 2:X2} 12 {length:X2} {entry}"));
        Assert.Equal(0, ((PropsParam_20)Parse(Five, 8)!).gradeMap![5]);
        Assert.Equal(["parse data error"], Faults.During(() => Assert.Null(((PropsParam_20)Parse("", 0)!).gradeMap)));
    }

    [Fact]
    public void Each_class_has_its_id_and_its_key()
    {
        Assert.Equal(typeof(Records.ChannelMessage), Wire.ProtobufMap.getClass(101));
        Assert.Equal(typeof(Wire.PropsParam_45), Wire.ProtobufMapX.getClass(834));
        Assert.Null(Wire.ProtobufMap.getClass(230));
        // One above the highest id in use must give null and not fail.
        Assert.Null(Wire.ProtobufMap.getClass(Samples.Records.Max(Wire.ProtobufMap.getType) + 1));
        // Ids belong to the record classes; the wire class of the same name has none and gives 0.
        Assert.Equal(0, Wire.ProtobufMap.getType(typeof(Wire.ChannelMessage)));
        Assert.All(Samples.Records, type => Assert.Equal(type, Wire.ProtobufMap.getClass(Wire.ProtobufMap.getType(type))));

        // Keys are a numbering of the wire messages apart from the type ids. They must be distinct
        // and not negative, since -1 means that a type is unknown.
        var keys = Samples.Messages.Select(Codec.serializer.GetKeyImpl).ToList();
        Assert.Equal((keys.Count, true), (keys.Distinct().Count(), keys.TrueForAll(static key => key >= 0)));
        Assert.Equal(-1, Codec.serializer.GetKeyImpl(typeof(string)));
    }

    [Fact]
    public void An_enumeration_is_written_and_read_by_its_key_as_well()
    {
        const Wire.GameObjectFieldOptions.FieldRoleType Role = Wire.GameObjectFieldOptions.FieldRoleType.FIELD_ROLE_IS_TARGET_POLYMORPHISM;
        var key = Codec.serializer.GetKeyImpl(Role.GetType());
        var writer = new Wire.WireWriter();
        Codec.serializer.Serialize(key, Role, ref writer);
        // The bytes are copied out before the writer is disposed, and Next has to find the field
        // before its value can be read.
        var reader = new Wire.WireReader(writer.ToArray());
        writer.Dispose();
        Assert.True(reader.Next());
        Assert.Equal(Role, Codec.serializer.Deserialize(key, null, ref reader));
    }

    static byte[] Bytes(string hex) => Convert.FromHexString(hex.Replace(" ", ""));

    /// <summary>
    /// Null bytes make Select throw, so a value that was unexpectedly not packed fails its test
    /// here.
    /// </summary>
    static string Hex(byte[]? bytes) => string.Join(' ', bytes!.Select(b => b.ToString("X2")));
}
