/*
 * Turns the gateway's packets into bytes and back. Each toBytes starts a PacketWriter with the
 * packet type and the two ids, adds the fields and ends with ToBytes. Each fromBytes reads neither
 * type nor ids, so the caller must have picked the record by its type and passed a reader that
 * stands at the first field. The order and width of the fields are the format: every put needs its
 * matching read at the same place. The reader goes by reference, so that its position moves on for
 * the caller too.
 */
namespace Protocol.Gateway;

// Each packet of the gateway's protocol as a record that knows its own bytes. The client builds some and takes others
// apart, the server the other way round; "oid" and "eid" are the ids of sender and receiver.

/// <summary>The first packet: the client offers its ciphers.</summary>
public sealed record SSLOpenRequestInstruction(IReadOnlyDictionary<string, string> properties, IReadOnlyCollection<uint> methods, uint allowedMethod, byte[] encryptkey)
{
    public byte[] toBytes(uint oid, uint eid) => new PacketWriter(InstructionDefine.SSL_OPEN_REQ, oid, eid)
        .putMap(properties).putArrayUnsignedInt32(methods).putUnsignedInt32(allowedMethod).putBytes(encryptkey).ToBytes();

    /// <summary>
    /// Arguments are evaluated from left to right, so the order of the constructor's parameters is
    /// also the order of reading, and swapping two of them breaks the parsing. ToArray gives the
    /// record its own copy of the key bytes.
    /// </summary>
    public static SSLOpenRequestInstruction fromBytes(ref PacketReader reader) =>
        new(reader.readMap(), reader.readArrayUnsignedInt32(), reader.readUnsignedInt32(), reader.readBytes().ToArray());
}

/// <param name="method">The cipher that the gateway has switched on; 0 for none.</param>
public sealed record SSLOpenResponseInstruction(IReadOnlyDictionary<string, string> properties, uint result, uint method, byte[] encryptkey)
{
    public byte[] toBytes(uint oid, uint eid) => new PacketWriter(InstructionDefine.SSL_OPEN_RES, oid, eid)
        .putMap(properties).putUnsignedInt32(result).putUnsignedInt32(method).putBytes(encryptkey).ToBytes();

    public static SSLOpenResponseInstruction fromBytes(ref PacketReader reader) =>
        new(reader.readMap(), reader.readUnsignedInt32(), reader.readUnsignedInt32(), reader.readBytes().ToArray());
}

/// <summary>Asked by the client and answered in the same form.</summary>
public sealed record VerInstruction(string family, uint currentVersion, uint leastVersion)
{
    /// <summary>
    /// Has no map of properties in front, unlike the opening and join packets. One type number
    /// serves both ways, so only the direction tells a question from an answer.
    /// </summary>
    public byte[] toBytes(uint oid, uint eid) => new PacketWriter(InstructionDefine.VER, oid, eid)
        .putString(family).putUnsignedInt32(currentVersion).putUnsignedInt32(leastVersion).ToBytes();

    public static VerInstruction fromBytes(ref PacketReader reader) =>
        new(reader.readString(), reader.readUnsignedInt32(), reader.readUnsignedInt32());
}

/// <summary>
/// Answered by JoinAckInstruction. The fields travel in the order of the parameters, so a new one
/// in the middle shifts all that follow it for the other side.
/// </summary>
public sealed record JoinInstruction(IReadOnlyDictionary<string, string> properties, uint clientId, string name, IReadOnlyCollection<string> localIps, string host)
{
    public byte[] toBytes(uint oid, uint eid) => new PacketWriter(InstructionDefine.JOIN_REQ, oid, eid)
        .putMap(properties).putUnsignedInt32(clientId).putString(name).putArrayString(localIps).putString(host).ToBytes();

    public static JoinInstruction fromBytes(ref PacketReader reader) =>
        new(reader.readMap(), reader.readUnsignedInt32(), reader.readString(), reader.readArrayString(), reader.readString());
}

/// <param name="stage">One of <see cref="HaStage"/>.</param>
/// <param name="externalAddress">The client's host and port as the gateway sees them, with a colon between.</param>
public sealed record JoinAckInstruction(IReadOnlyDictionary<string, string> properties, uint result, uint gateid, int stage, string externalAddress, IReadOnlyCollection<string> gates)
{
    /// <summary>
    /// The stage goes into one unsigned byte: 0 to 2 fit, but HaStage.DISCONNECT, which is -1, has
    /// no place in it.
    /// </summary>
    public byte[] toBytes(uint oid, uint eid) => new PacketWriter(InstructionDefine.JOIN_RES, oid, eid)
        .putMap(properties).putUnsignedInt32(result).putUnsignedInt32(gateid).putUnsignedInt8(stage).putString(externalAddress).putArrayString(gates).ToBytes();

    public static JoinAckInstruction fromBytes(ref PacketReader reader) =>
        new(reader.readMap(), reader.readUnsignedInt32(), reader.readUnsignedInt32(), reader.readUnsignedInt8(), reader.readString(), reader.readArrayString());
}

/// <summary>
/// Has no fields, so the packet is just its type and the two ids.
/// </summary>
public sealed record LeaveInstruction
{
    public byte[] toBytes(uint oid, uint eid) => new PacketWriter(InstructionDefine.LEAVE, oid, eid).ToBytes();
}

/// <summary>The gateway ends the session.</summary>
public sealed record LeaveEventInstruction(uint result, string reason)
{
    public byte[] toBytes(uint oid, uint eid) => new PacketWriter(InstructionDefine.LEAVE_EVENT, oid, eid)
        .putUnsignedInt32(result).putString(reason).ToBytes();

    public static LeaveEventInstruction fromBytes(ref PacketReader reader) => new(reader.readUnsignedInt32(), reader.readString());
}

public sealed record KeepaliveInstruction
{
    /// <summary>
    /// Shared by all calls and must stay empty: whatever was added would travel in every keepalive.
    /// </summary>
    static readonly Dictionary<string, string> NoProperties = [];

    public byte[] toBytes(uint oid, uint eid) => new PacketWriter(InstructionDefine.KEEPALIVE, oid, eid)
        .putMap(NoProperties).putDouble(0).ToBytes();
}

public sealed record KeepaliveAckInstruction
{
    public byte[] toBytes(uint oid, uint eid) => new PacketWriter(InstructionDefine.KEEPALIVE_ACK, oid, eid).ToBytes();
}

/// <summary>The session has reached another stage.</summary>
public sealed record StateEventNotifyInstruction(int stage, string reason)
{
    /// <summary>
    /// The stage is held to one byte, as in JoinAckInstruction. A 32-bit 0 stands between it and
    /// the reason, and the record has no member for it.
    /// </summary>
    public byte[] toBytes(uint oid, uint eid) => new PacketWriter(InstructionDefine.STATE_EVENT, oid, eid)
        .putUnsignedInt8(stage).putUnsignedInt32(0).putString(reason).ToBytes();

    public static StateEventNotifyInstruction fromBytes(ref PacketReader reader)
    {
        var stage = reader.readUnsignedInt8();
        // The value is dropped, but the read must stay: it moves the reader past the number to the
        // start of the reason.
        reader.readUnsignedInt32();
        return new StateEventNotifyInstruction(stage, reader.readString());
    }
}

public sealed record ServiceQueryRequestInstruction(IReadOnlyDictionary<string, string> properties, string type)
{
    public byte[] toBytes(uint oid, uint eid) => new PacketWriter(InstructionDefine.SERVICE_QUERY_REQ, oid, eid)
        .putMap(properties).putString(type).ToBytes();

    public static ServiceQueryRequestInstruction fromBytes(ref PacketReader reader) => new(reader.readMap(), reader.readString());
}

public sealed record ServiceQueryResponseInstruction(IReadOnlyDictionary<string, string> properties, uint result, IReadOnlyList<ServiceInfo> services)
{
    /// <summary>What a service without any text takes: a map, four texts and counts, and five numbers.</summary>
    const int LeastServiceBytes = 28;

    public byte[] toBytes(uint oid, uint eid)
    {
        // The count has to stand before the services, because fromBytes sizes its array by it.
        var writer = new PacketWriter(InstructionDefine.SERVICE_QUERY_RES, oid, eid)
            .putMap(properties).putUnsignedInt32(result).putUnsignedInt32((uint)services.Count);
        // The result of each chain is dropped, so the puts must act on this writer itself. The id
        // is text in ServiceInfo but a 32-bit number here: uint.Parse throws on the default empty
        // id and on anything outside 0 to 4294967295, and "007" comes back as "7". The fields
        // access and query get one byte each, so they must not exceed 255.
        foreach (var service in services)
            writer.putMap(service.properties).putString(service.type).putUnsignedInt32(uint.Parse(service.id)).putString(service.name)
                .putUnsignedInt32(service.version).putUnsignedInt32(service.leastVersion).putUnsignedInt32(service.highestVersion)
                .putUnsignedInt8((int)service.access).putUnsignedInt8((int)service.query).putString(service.doc);
        return writer.ToBytes();
    }

    public static ServiceQueryResponseInstruction fromBytes(ref PacketReader reader)
    {
        var properties = reader.readMap();
        var result = reader.readUnsignedInt32();
        // Count takes the number of services and is given the fewest bytes that one can fill; the
        // constant has to follow when the layout changes.
        var services = new ServiceInfo[reader.Count(LeastServiceBytes)];
        // Initialisers run in the order they are written, so these lines must keep the order of
        // the puts in toBytes, though any order would build.
        for (var i = 0; i < services.Length; i++)
            services[i] = new ServiceInfo
            {
                properties = reader.readMap(),
                type = reader.readString(),
                id = reader.readUnsignedInt32().ToString(),
                name = reader.readString(),
                version = reader.readUnsignedInt32(),
                leastVersion = reader.readUnsignedInt32(),
                highestVersion = reader.readUnsignedInt32(),
                access = reader.readUnsignedInt8(),
                query = reader.readUnsignedInt8(),
                doc = reader.readString(),
            };
        return new ServiceQueryResponseInstruction(properties, result, services);
    }
}

/// <summary>A message block for one service or one client; what comes from a service is a zlib stream.</summary>
public sealed record DirectMessageInstruction(uint targetId, uint routeType, byte[] message)
{
    /// <summary>
    /// The target is written twice, as the receiver in the packet's head and as the first field,
    /// which is why no eid is asked for. On the way back it is taken from the field.
    /// </summary>
    public byte[] toBytes(uint oid) => new PacketWriter(InstructionDefine.DIRECT_MESSAGE, oid, targetId)
        .putUnsignedInt32(targetId).putUnsignedInt32(routeType).putBytes(message).ToBytes();

    /// <summary>
    /// The message is copied as it came; a zlib stream is not unpacked here.
    /// </summary>
    public static DirectMessageInstruction fromBytes(ref PacketReader reader) =>
        new(reader.readUnsignedInt32(), reader.readUnsignedInt32(), reader.readBytes().ToArray());
}

/// <summary>A message block for all clients of a group; the group's id travels as a floating number.</summary>
public sealed record GroupMessageInstruction(long gid, uint routeType, IReadOnlyCollection<uint> excludeIds, byte[] message)
{
    /// <summary>
    /// A double holds every whole number exactly only up to 9007199254740992, 2 to the power of 53;
    /// a group id of 9007199254740993 would arrive as 9007199254740992.
    /// </summary>
    public byte[] toBytes(uint oid, uint eid) => new PacketWriter(InstructionDefine.GROUP_MESSAGE, oid, eid)
        .putDouble(gid).putUnsignedInt32(routeType).putArrayUnsignedInt32(excludeIds).putBytes(message).ToBytes();

    public static GroupMessageInstruction fromBytes(ref PacketReader reader) =>
        new((long)reader.readDouble(), reader.readUnsignedInt32(), reader.readArrayUnsignedInt32(), reader.readBytes().ToArray());
}
