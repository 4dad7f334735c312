using System.Text;

namespace Game.Battle;

/// <summary>Reads texts of one byte a character.</summary>
public sealed class PetSkillBinaryReader(Stream input, Encoding? encoding = null) : BinaryReader(input, encoding ?? Encoding.UTF8)
{
    /// <summary>A text of so many letters. Nothing in this client has one.</summary>
    /// <exception cref="EndOfStreamException">The stream has fewer.</exception>
    public string ReadString(int length)
    {
        var letters = new byte[length];
        ReadExactly(letters);
        return Encoding.ASCII.GetString(letters);
    }

    /// <exception cref="EndOfStreamException">The text has no end.</exception>
    public string ReadNullTerminatedString()
    {
        var text = new StringBuilder();
        while (ReadByte() is not 0 and var letter)
            text.Append((char)letter);
        return text.ToString();
    }
}

/// <summary>Writes what <see cref="PetSkillBinaryReader"/> reads.</summary>
public sealed class PetSkillBinaryWriter(Stream output, Encoding? encoding = null) : BinaryWriter(output, encoding ?? Encoding.UTF8)
{
    public void WriteNullTerminatedString(string value)
    {
        foreach (var letter in value)
            Write((byte)letter);
        Write((byte)0);
    }
}
