/*
 * Stores two channels as a WAV file of 16-bit PCM, and sets the sample rate by which the
 * instruments turn seconds into samples.
 */
namespace ContentBuilder.Sounds;

static class Wave
{
    public const int Rate = 32000;

    /// <summary>Writes stereo samples, as loud as they go without clipping if they are too loud.</summary>
    public static void Write(string path, (float[] Left, float[] Right) sound)
    {
        var peak = Math.Max(sound.Left.Max(MathF.Abs), sound.Right.Max(MathF.Abs));
        // One gain for both channels keeps the balance between them: a peak of 1.9 gives 0.5,
        // while a quiet sound isn't raised.
        var gain = peak > 0.95f ? 0.95f / peak : 1;
        using var writer = new BinaryWriter(File.Create(path));
        // Two channels of two bytes each make four bytes for every moment.
        var bytes = sound.Left.Length * 4;
        writer.Write("RIFF"u8);
        writer.Write(36 + bytes);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)2);
        writer.Write(Rate);
        writer.Write(Rate * 4);
        writer.Write((short)4);
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(bytes);
        for (var i = 0; i < sound.Left.Length; i++)
        {
            writer.Write((short)(sound.Left[i] * gain * short.MaxValue));
            writer.Write((short)(sound.Right[i] * gain * short.MaxValue));
        }
    }
}
