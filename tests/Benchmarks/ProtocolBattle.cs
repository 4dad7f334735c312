/*
 * Compares the game's own protocol code with Google's library on one battle, for encoding and for
 * decoding. The constructor derives all inputs from a single record, so both sides work on the
 * same content. The plain categories leave actions and hits as packed bytes inside the message;
 * the "all" categories also pack or unpack each of them. Google's method is the baseline of its
 * category.
 */
using BenchmarkDotNet.Attributes;
using BenchmarkDotNet.Configs;
using com.zevazozadu.qv.proto;
using Google.Protobuf;
using Google.Protobuf.Collections;

namespace Benchmarks;

/// <summary>A finished battle. Its actions and hits keep their classes, so they travel in envelopes of their own.</summary>
[MemoryDiagnoser, GroupBenchmarksBy(BenchmarkLogicalGroupRule.ByCategory)]
public class ProtocolBattle
{
    readonly com.zevazozadu.qv.modules.game.dto.GameVideo record = ProtocolSamples.Battle();
    /// <summary>
    /// The whole record inside its outer envelope, which is what DecodeRecord reads.
    /// </summary>
    readonly byte[] packed;
    /// <summary>
    /// Only the content of that envelope, for the parsers that are told the message type.
    /// </summary>
    readonly byte[] bytes;
    readonly GameVideo message;
    readonly Google.GameVideo google;
    /// <summary>
    /// Every round with its actions and their states already parsed, so that EncodeGoogleAll
    /// measures packing and no parsing. The rounds are the same objects as in google, and changing
    /// them changes that message.
    /// </summary>
    readonly (Google.GameVideoRound Round, (Google.GameVideoGeneralAction Action, Google.ActionState[] States)[] Actions)[] googleValues;

    public ProtocolBattle()
    {
        packed = ProtobufUtilsNet.packIntoData(record)!;
        // The message and both Google fields are parsed from these bytes, so this line has to come
        // before them.
        bytes = ProtobufUtilsNet.packInto(record)!.message_data!;
        message = ProtobufUtilsNet.DeserializeProtobuf<GameVideo>(bytes)!;
        google = Google.GameVideo.Parser.ParseFrom(bytes);
        googleValues = [.. google.Proccess.GameVideoRounds.Select(round => (round, round.Actions
            .Select(value => Google.GameVideoGeneralAction.Parser.ParseFrom(value.MessageData))
            .Select(action => (action, States(action).Select(state => Google.ActionState.Parser.ParseFrom(state.MessageData)).ToArray()))
            .ToArray()))];
    }

    [Benchmark(Baseline = true), BenchmarkCategory("Encode")]
    public byte[] EncodeGoogle() => google.ToByteArray();

    [Benchmark, BenchmarkCategory("Encode")]
    public byte[] EncodeMessage() => ProtobufUtilsNet.GetByteFromProtoBuf(message);

    [Benchmark(Baseline = true), BenchmarkCategory("Decode")]
    public object DecodeGoogle() => Google.GameVideo.Parser.ParseFrom(bytes);

    [Benchmark, BenchmarkCategory("Decode")]
    public object? DecodeMessage() => ProtobufUtilsNet.DeserializeProtobuf<GameVideo>(bytes);

    // The same with every action and every hit unpacked, as the game needs them.

    [Benchmark(Baseline = true), BenchmarkCategory("Encode all")]
    public byte[] EncodeGoogleAll()
    {
        foreach (var (round, actions) in googleValues)
        {
            // The messages are reused from call to call. Without clearing, each call would add
            // another 12 actions to the round and the result would keep growing.
            round.Actions.Clear();
            foreach (var (action, states) in actions)
            {
                // Work goes from the inside out: Pack turns a message into bytes at once, so an
                // action must hold its states before it is packed itself. The states come from the
                // array made in the constructor, so clearing the field loses none.
                States(action).Clear();
                States(action).Add(states.Select(state => Pack(159, state)));
                round.Actions.Add(Pack(179, action));
            }
        }

        return google.ToByteArray();
    }

    [Benchmark, BenchmarkCategory("Encode all")]
    public byte[]? EncodeRecord() => ProtobufUtilsNet.packIntoData(record);

    [Benchmark(Baseline = true), BenchmarkCategory("Decode all")]
    public object DecodeGoogleAll()
    {
        Google.GameVideo video = Google.GameVideo.Parser.ParseFrom(bytes);
        // Each envelope is opened by hand: 15 rounds of 12 actions with 2 states make 180 actions
        // and 360 states. The parsed values are dropped, since only the time to make them counts.
        foreach (Google.GameVideoRound round in video.Proccess.GameVideoRounds)
            foreach (Google.GameObjectTypedMessage value in round.Actions)
                foreach (Google.GameObjectTypedMessage state in States(Google.GameVideoGeneralAction.Parser.ParseFrom(value.MessageData)))
                    Google.ActionState.Parser.ParseFrom(state.MessageData);
        return video;
    }

    [Benchmark, BenchmarkCategory("Decode all")]
    public object? DecodeRecord() => ProtobufUtilsNet.parseTypedMessageFrom(packed);

    /// <summary>
    /// The states lie two levels up, because the message holds its base classes as nested parent
    /// messages.
    /// </summary>
    static RepeatedField<Google.GameObjectTypedMessage> States(Google.GameVideoGeneralAction action) =>
        action.ParentGameVideoGeneralAction.ParentGameVideoStateAction.AllTargetState;

    static Google.GameObjectTypedMessage Pack(int id, IMessage value) => new() { MessageTypeId = id, MessageData = value.ToByteString() };
}
