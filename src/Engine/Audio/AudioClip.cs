using System.Buffers.Binary;
using System.Globalization;
using NVorbis;

namespace Engine;

/// <summary>A recorded sound. It is decoded while it plays.</summary>
public sealed class AudioClip
{
    AudioClip(string name, string extension, byte[] bytes, (float Length, float[] Entries) facts)
    {
        (Name, Extension) = (name, extension);
        (Length, Entries) = facts;
        // The decoder keeps reading from this place in memory.
        Bytes = GC.AllocateUninitializedArray<byte>(bytes.Length, pinned: true);
        bytes.CopyTo(Bytes, 0);
    }

    public string Name { get; }

    /// <summary>In seconds.</summary>
    public float Length { get; }

    /// <summary>Seconds at which a piece of music can begin when it is wanted at once; its file names each as an "ENTRY".</summary>
    public IReadOnlyList<float> Entries { get; }

    internal string Extension { get; }

    internal byte[] Bytes { get; }

    /// <summary>The device doesn't understand it, and need not be asked again in each frame.</summary>
    internal bool IsBroken { get; set; }

    /// <summary>What the device has of a short clip, from the first time that it is heard.</summary>
    internal ShortVoice.Samples? Samples { get; set; }

    /// <param name="extension">".ogg" or ".wav".</param>
    public static AudioClip Read(string name, string extension, byte[] bytes) =>
        new(name, extension, bytes, extension == ".wav" ? (LengthOfWave(bytes), []) : ReadVorbis(bytes));

    static (float Length, float[] Entries) ReadVorbis(byte[] bytes)
    {
        using var reader = new VorbisReader(new MemoryStream(bytes));
        var entries = reader.Tags.GetTagMulti("ENTRY").Select(static entry => float.TryParse(entry, CultureInfo.InvariantCulture, out var seconds) ? seconds : 0);
        return ((float)reader.TotalTime.TotalSeconds, [.. entries]);
    }

    static float LengthOfWave(ReadOnlySpan<byte> bytes)
    {
        if (bytes.Length < 12 || !bytes.StartsWith("RIFF"u8) || !bytes[8..].StartsWith("WAVE"u8))
            throw new InvalidDataException("No WAVE file");
        uint rate = 0;
        for (var rest = bytes[12..]; rest.Length >= 8;)
        {
            var size = BinaryPrimitives.ReadUInt32LittleEndian(rest[4..]);
            var content = rest[8..];
            if (rest.StartsWith("fmt "u8) && content.Length >= 16)
                rate = BinaryPrimitives.ReadUInt32LittleEndian(content[8..]);
            if (rest.StartsWith("data"u8) && rate > 0)
                return Math.Min(size, (uint)content.Length) / (float)rate;
            if (size >= content.Length)
                break;
            // Chunks begin at even places.
            rest = content[(int)Math.Min(size + (size & 1), (uint)content.Length)..];
        }
        throw new InvalidDataException("A WAVE file without sound");
    }

    sealed class Loader : IAssetLoader
    {
        public IReadOnlyList<string> Extensions => [".ogg", ".wav"];

        public object Load(AssetFile file) => Read(file.Name, file.Extension, file.Bytes);
    }
}
