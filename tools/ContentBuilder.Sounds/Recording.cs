using System.Globalization;
using OggVorbisEncoder;

namespace ContentBuilder.Sounds;

/// <summary>Stereo samples.</summary>
record Recording(float[] Left, float[] Right)
{
    public const int Rate = 44100;

    const float Quality = 0.5f;

    /// <summary>How many samples are swallowed at the beginning, and how many after the end colour the last ones.</summary>
    const int Lead = 1024, Tail = 4096;

    public Recording Times(float gain) => new([.. Left.Select(sample => sample * gain)], [.. Right.Select(sample => sample * gain)]);

    /// <summary>Holds single strokes back that would be louder than a device can play.</summary>
    public Recording Held()
    {
        const float most = 0.8f, ahead = 0.004f;
        var (window, gain) = ((int)(ahead * Rate), new float[Left.Length]);
        Array.Fill(gain, 1);
        for (var i = 0; i < gain.Length; i++)
            if (Math.Max(Math.Abs(Left[i]), Math.Abs(Right[i])) is var peak and > most)
                for (var at = Math.Max(0, i - window); at < Math.Min(gain.Length, i + window * 8); at++)
                    gain[at] = Math.Min(gain[at], 1 - (1 - most / peak) * (at < i ? 1 - (i - at) / (float)window : 1 - (at - i) / (window * 8f)));
        return new([.. Left.Zip(gain, static (sample, part) => sample * part)], [.. Right.Zip(gain, static (sample, part) => sample * part)]);
    }

    /// <summary>Without the silence at the end.</summary>
    public Recording Trimmed()
    {
        const float silence = 1e-3f;
        var end = Left.Length;
        while (end > 1 && Math.Abs(Left[end - 1]) + Math.Abs(Right[end - 1]) < silence)
            end--;
        var fade = Math.Min(end, Rate / 20);
        return new(Cut(Left), Cut(Right));

        float[] Cut(float[] side) => [.. side.Take(end).Select((sample, at) => sample * Math.Min(1, (end - at - 1f) / fade))];
    }

    /// <summary>Writes an Ogg Vorbis file of exactly this length.</summary>
    /// <param name="loops">Before the beginning comes the end, and the beginning after it, so that the seam is like any other place.</param>
    /// <param name="entries">Seconds at which it may begin; the file tells them to the engine.</param>
    public void Save(string path, bool loops, IEnumerable<float> entries)
    {
        var comments = new Comments();
        foreach (var entry in entries)
            comments.AddTag("ENTRY", entry.ToString("0.000", CultureInfo.InvariantCulture));
        var info = VorbisInfo.InitVariableBitRate(2, Rate, Quality);
        var stream = new OggStream(1);
        using var file = File.Create(path);
        stream.PacketIn(HeaderPacketBuilder.BuildInfoPacket(info));
        stream.PacketIn(HeaderPacketBuilder.BuildCommentsPacket(comments));
        stream.PacketIn(HeaderPacketBuilder.BuildBooksPacket(info));
        WritePages(isAll: true);
        var state = ProcessingState.Create(info);
        float[][] sides = [Lengthen(Left), Lengthen(Right)];
        for (var at = 0; !stream.Finished; at += Lead)
        {
            if (at < sides[0].Length)
                state.WriteData(sides, Math.Min(Lead, sides[0].Length - at), at);
            else
                state.WriteEndOfStream();
            while (!stream.Finished && state.PacketOut(out var packet))
            {
                stream.PacketIn(packet.GranulePosition < Left.Length ? packet : new OggPacket(packet.PacketData, true, Left.Length, packet.PacketNumber));
                WritePages(isAll: false);
            }
        }
        WritePages(isAll: true);

        float[] Lengthen(float[] side)
        {
            var longer = new float[Lead + side.Length + Tail];
            for (var i = 0; i < longer.Length; i++)
            {
                var at = i - Lead;
                if (loops || at >= 0 && at < side.Length)
                    longer[i] = side[(at % side.Length + side.Length) % side.Length];
            }
            return longer;
        }

        void WritePages(bool isAll)
        {
            while (stream.PageOut(out var page, isAll))
            {
                file.Write(page.Header);
                file.Write(page.Body);
            }
        }
    }
}
