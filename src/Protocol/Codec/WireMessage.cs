namespace com.zevazozadu.qv.proto;

/// <summary>A message as it travels: plain fields, and whatever a newer server sent that this client doesn't know.</summary>
public abstract class WireMessage
{
    UnknownFields? _extensionObject;

    public UnknownFields? GetExtensionObject(bool createIfMissing) =>
        createIfMissing ? _extensionObject ??= new UnknownFields() : _extensionObject;

    /// <summary>Writes the fields in front of what the writer holds, the last one first.</summary>
    public abstract void Write(ref WireWriter writer);

    /// <summary>Reads fields to the end of the message. What is there already is merged, not replaced.</summary>
    public abstract void Read(ref WireReader reader);
}
