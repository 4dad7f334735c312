/*
 * Holds the messages at the bottom of the codec: the typed envelope, the map entry, the carriers
 * of plain values under ids 1 to 6, and two for schema options. The envelope and the field options
 * spell out their own Write and Read. Both keep unknown fields while reading and, since a writer
 * fills up from the back, write them first so that they end up last.
 */
namespace com.zevazozadu.qv.proto;

/// <summary>The envelope around every record and every value of open type.</summary>
[Message]
public sealed partial class GameObjectTypedMessage : WireMessage
{
    /// <summary>What has come so far of a value in several pieces.</summary>
    List<byte>? _pieces;

    [Field(1)] public int message_type_id { get; set; }

    [Field(2)]
    public byte[]? message_data
    {
        get
        {
            // Joins the pieces on the first access and drops the list, so later reads return the
            // same array until another piece arrives.
            if (_pieces is not null)
                (field, _pieces) = ([.. _pieces], null);
            return field;
        }
        // Pieces collected earlier must go, or the getter would put them in place of the new
        // value.
        set => (field, _pieces) = (value, null);
    }

    public override void Write(ref WireWriter writer)
    {
        // Back to front: the id is written last to stand first in the bytes, the order that
        // RecordSerializer.ReadEnvelope insists on.
        writer.Write(GetExtensionObject(false));
        writer.Write(2, message_data);
        // The step through long widens a negative id to 64 bits, the ten-byte form that WireReader
        // accepts for an int.
        writer.Number(1, (ulong)(long)message_type_id); // the one field that travels even when it is 0
    }

    public override void Read(ref WireReader reader)
    {
        while (reader.Next())
            switch (reader.Number)
            {
                case 1: message_type_id = reader.Int32(); break;
                // _pieces is tested first because the getter would otherwise join the list anew
                // for every further block.
                case 2 when _pieces is null && message_data is null: message_data = reader.Block().ToArray(); break;
                // Blocks of 2, 3 and 4 bytes: the first becomes message_data, the second starts
                // the list and brings it to 5 bytes, the third to 9.
                case 2: (_pieces ??= [.. message_data!]).AddRange(reader.Block()); break;
                default: reader.Skip(GetExtensionObject(true)); break;
            }
    }
}

/// <summary>One entry of a map between numbers.</summary>
[Message]
public sealed partial class MapObjectMessage
{
    [Field(1)] public GameObjectTypedMessage? key { get; set; }
    [Field(2)] public GameObjectTypedMessage? value { get; set; }
}

[Message(1)]
public sealed partial class BooleanMessage
{
    [Field(1)] public bool value { get; set; }
}

[Message(2)]
public sealed partial class DoubleMessage
{
    [Field(1)] public double value { get; set; }
}

[Message(3)]
public sealed partial class FloatMessage
{
    [Field(1)] public float value { get; set; }
}

[Message(4)]
public sealed partial class Int32Message
{
    [Field(1)] public int value { get; set; }
}

[Message(5)]
public sealed partial class Int64Message
{
    [Field(1)] public long value { get; set; }
}

[Message(6)]
public sealed partial class StringMessage
{
    [Field(1)] public string value { get; set; } = "";
}

/// <summary>How the schema marks a message with its number.</summary>
[Message]
public sealed partial class GameObjectMessageOptions
{
    [Field(1)] public int message_type_id { get; set; }
}

/// <summary>How the schema marks a field with its part in the message.</summary>
[Message]
public sealed partial class GameObjectFieldOptions : WireMessage
{
    public enum FieldRoleType
    {
        FIELD_ROLE_IS_NORMAL = 0,
        FIELD_ROLE_AS_PARENT_CLASS = 1,
        FIELD_ROLE_IS_TARGET_POLYMORPHISM = 2,
    }

    [Field(1)] public FieldRoleType role_type { get; set; }

    public override void Write(ref WireWriter writer)
    {
        writer.Write(GetExtensionObject(false));
        // Role 0 is left out, as a new message has it anyway. A bare role that NoxModelSerializer
        // hands to WriteRole is written even when it is 0.
        if (role_type != 0)
            WriteRole(role_type, ref writer);
    }

    public override void Read(ref WireReader reader)
    {
        while (reader.Next())
            if (reader.Number == 1)
                role_type = ReadRole(ref reader);
            else
                reader.Skip(GetExtensionObject(true));
    }

    internal static void WriteRole(FieldRoleType role, ref WireWriter writer) => writer.Number(1, (ulong)Known(role));

    internal static FieldRoleType ReadRole(ref WireReader reader) => Known((FieldRoleType)reader.Int32());

    /// <summary>
    /// Holds for both directions: an undefined number can neither be written nor read.
    /// </summary>
    static FieldRoleType Known(FieldRoleType role) =>
        Enum.IsDefined(role) ? role : throw new InvalidDataException($"FieldRoleType has no member {(int)role}.");
}
