using System.Text;

namespace Game.Assets;

/// <summary>Writes merged packages and resource indexes, low bytes first. This client only reads them; it is for whoever makes a release.</summary>
public sealed class AssetByteArray
{
    readonly MemoryStream _memoryStream;
    readonly BinaryWriter _writer;

    public AssetByteArray() : this(new MemoryStream())
    {
    }

    /// <summary>Writes over an array, which can't grow.</summary>
    public AssetByteArray(byte[] buffer) : this(new MemoryStream(buffer))
    {
    }

    AssetByteArray(MemoryStream stream) => (_memoryStream, _writer) = (stream, new BinaryWriter(stream));

    public long Length => _memoryStream.Length;

    /// <summary>Where the next bytes go.</summary>
    public long Position { get => _memoryStream.Position; set => _memoryStream.Position = value; }

    /// <summary>How many stand behind that place.</summary>
    public long BytesAvailable => Length - Position;

    public byte[] ToArray() => _memoryStream.ToArray();

    public void WriteByte(int value) => _writer.Write((byte)value);

    public void WriteNull() => WriteByte(0);

    public void WriteBoolean(bool value) => _writer.Write(value);

    public void WriteShort(int value) => _writer.Write((short)value);

    public void WriteInt(int value) => _writer.Write(value);

    public void WriteUnsignedInt(uint value) => _writer.Write(value);

    /// <summary>The one number whose high byte comes first.</summary>
    public void WriteUInt24(uint value) => WriteBytes([(byte)(value >> 16), (byte)(value >> 8), (byte)value]);

    public void WriteLong(long value) => _writer.Write(value);

    public void WriteFloat(float value) => _writer.Write(value);

    public void WriteDouble(double value) => _writer.Write(value);

    public void WriteBytes(byte[]? buffer) => _writer.Write(buffer ?? []);

    /// <summary>All that a file holds.</summary>
    public void ReadFile(string filePath) => WriteBytes(File.ReadAllBytes(filePath));

    /// <summary>The bytes with their number before them.</summary>
    public void WriteBytesObject(byte[] buffer)
    {
        WriteInt(buffer.Length);
        WriteBytes(buffer);
    }

    public void WriteData(AssetByteArray data) => WriteBytes(data.ToArray());

    public void WriteDataObject(AssetByteArray data) => WriteBytesObject(data.ToArray());

    public void WriteUTFBytes(string value) => WriteBytes(Encoding.UTF8.GetBytes(value));

    /// <summary>The text with the number of its bytes before it, in one byte.</summary>
    public void WriteUTFTiny(string value)
    {
        WriteByte(Encoding.UTF8.GetByteCount(value));
        WriteUTFBytes(value);
    }

    /// <inheritdoc cref="WriteUTFTiny"/>
    /// <remarks>In two bytes.</remarks>
    public void WriteUTFShort(string value)
    {
        WriteShort(Encoding.UTF8.GetByteCount(value));
        WriteUTFBytes(value);
    }

    /// <inheritdoc cref="WriteUTFTiny"/>
    /// <remarks>In four bytes.</remarks>
    public void WriteUTFLong(string value) => WriteBytesObject(Encoding.UTF8.GetBytes(value));
}
